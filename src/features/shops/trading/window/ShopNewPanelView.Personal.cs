/*
 * Adds two kinds of shop to the same window: personal shops, whose slots and purses come from
 * PersonalShop, and god power shops, whose goods are grouped by shop from GodPowerShop. A click on
 * either sets curShopType, makes the tabs and shows the recharge button. RefreshPanel lists
 * personal goods from the data that PersonalShop holds; god power goods are listed at once and get
 * their counts from a later answer.
 */
using System.Collections;
using LogicLibrary;

namespace Lantern;

// Personal shops, and those of the god power.
public sealed partial class ShopNewPanelView
{
    public const int CardMarket = 221606;
    private const int GodPowerPoints = 19033;

    private PersonalShop personal = null!;
    private ILookup<int, GodPowerShopDB>? shopDBDic;

    public void SuiShenShopClick() => SuiShenClick();

    public void SuiShenClick()
    {
        if (curShopType == ShopType.pShop) return;
        curShopType = ShopType.pShop;
        tipInfo_go.SetActive(false);
        get_go.SetActive(SystemOpenUtil.Exists(CardMarket));
        CreateTag();
        ShowRecharge();
    }

    public void RefreshClick() => personal.Refresh();

    public void GetClick() => SystemOpenUtil.OpenPanel(CardMarket);

    public void GodPowerClick()
    {
        // Grouped once, at the first click; CreateTagItem and SetGodPowerUI take it to be there.
        shopDBDic ??= JsonDB.GodPowerShopDBDict.Values.ToLookup(goods => goods._shopId);
        moneyid = GodPowerPoints;
        SetMoneyId();
        // The purse is set before this, so a second click still renews it but leaves the tabs
        // alone.
        if (curShopType == ShopType.GodPower) return;
        curShopType = ShopType.GodPower;
        CreateTagItem();
        ShowRecharge();
    }

    private void CreateTag() => ShowTabs(PersonalShop.Tagged, (tab, shop) => tab.InitData(shop));

    private void CreateTagItem()
    {
        // Each says shop;power needed;name.
        var listed = (JsonDB.Get_GodPowerEquipPublicDB(1)?._shopOpen ?? "").Split('|').Select(shop => shop.Split(';'))
            .Where(fields => fields.Length > 2).Select(fields => (Id: fields[0].QXToInt(), Power: fields[1].QXToInt(), Name: fields[2]))
            .ToList();
        // A text of 7;100;Gear|8;300 gives only shop 7, as the second has too few fields. With
        // nothing listed, FirstOrDefault gives an empty tuple and so the id 0.
        if (initShopId < 1) initShopId = listed.FirstOrDefault().Id;
        ShowTabs(listed.Where(shop => shopDBDic!.Contains(shop.Id)).OrderBy(shop => shop.Id),
            (tab, shop) => tab.InitGodPowerInfo(shop.Id, shop.Power, shop.Name));
    }

    private void SetSuiShenAndGodPower(IDictionary given)
    {
        // Read before the clicks, since CreateTagItem looks at it.
        initShopId = BusParam.Get<int>(given, "tagType");
        // The kind may come as the enum or as its number, and a boxed enum does not match an int,
        // so both are tested.
        switch (given["ShopType"])
        {
            case ShopType.pShop or (int)ShopType.pShop: SuiShenClick(); break;
            case ShopType.GodPower or (int)ShopType.GodPower: GodPowerClick(); break;
            default: ResetLeftMenuBtnState(); break;
        }
    }

    private void ShowRecharge()
    {
        chongZhiBtn_lbl.Text = Global.GetTip("T_L_P_P_2");
        chongZhi_go.SetActive(true);
        restock_go.SetActive(false);
    }

    /// <summary>Shows the purses of that personal shop and asks for its goods; for none, the purse of the other kinds.</summary>
    private void SetPUI(personal_shop_baseDB? shop)
    {
        cardShop_go.SetActive(shop is not null);
        shopMoney_go.SetActive(shop is null);
        refreshUI_go.SetActive(false);
        // Chosen before ShowPersonalMoney, which reads Row and does nothing if there is none.
        personal.Choose(shop);
        ShowPersonalMoney();
    }

    private void ShowPersonalMoney()
    {
        if (personal.Row is not { } shop) return;
        PriceTag.Show(priceIcon1_spr, priceNum1_lbl, shop._show_cost_id, InterItemDef.GetItemNumInBag(shop._show_cost_id));
        PriceTag.Show(priceIcon2_spr, priceNum2_lbl, shop._refresh_cost_id, InterItemDef.GetItemNumInBag(shop._refresh_cost_id));
    }

    private void RefreshPanel()
    {
        // A shop must be chosen and its data there by now, as Row and Data are used without a
        // check.
        refreshUI_go.SetActive(personal.CanRefresh);
        PriceTag.Show(refreshPriceIcon_spr, refreshPriceNum_lbl, personal.Row!._refresh_cost_id, personal.Data!.refreshCostNum);
        // One entry for each slot, in their order; ResultSuiShen relies on that to use one index
        // for both. Without the currency the list is empty.
        CreateShopItem(
            from slot in personal.Slots
            where personal.HasCurrency
            let item = JsonDB.Get_personal_shop_itemDB(slot.itemIndex)!._item_id
            select Entry(slot.itemIndex, item) with { nState = slot.state, extState = slot.extState });
    }

    private void ResultSuiShen(int index)
    {
        if (middleItemDataList.ElementAtOrDefault(index) is not { } entry) return;
        (entry.nState, entry.extState) = (personal.Slots[index].state, personal.Slots[index].extState);
        middleItem_grid.Refill(index);
    }

    private void SetGodPowerUI()
    {
        CreateShopItem(shopDBDic![curShopId].Select(goods => Entry(goods._goodsId, goods._itemId)));
        // Asked for after the list is made, because SetCounts finds only listed keys. Goods that
        // the answer leaves out keep 0, which means no limit.
        ToServer.GodPowerEquip.PurchasesLeftInGodPowerShop(new() { nShopId = curShopId });
    }

    private void UpdateShopPanelData(GodPowerEquip.S_C_GodPowerShopPanel counts)
    {
        // The keys of other kinds may be the same numbers.
        if (curShopType != ShopType.GodPower) return;
        foreach (var goods in counts.shopList) SetCounts(goods.nGoodsId, goods.nRemainBuyCount, goods.nTotalBuyCount);
    }
}
