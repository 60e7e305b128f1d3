using DataLibrary;

namespace Lantern;

/// <summary>The personal shops by their number: silver, honour, fashion, secret arts and prestige.</summary>
public enum SuiShenShopType
{
    YinZi = 1,
    RongYu,
    Fashion,
    MiShu,
    WeiWang,
}

/// <summary>The pedlar's pack: the personal shops in a panel of their own.</summary>
public sealed partial class SuiShenShopPanelView : CustomBehavior
{
    public const string panelName = "suishenshoppanel";

    public SuiShenShopTagView? curSelectTagView;
    public GoodsGrid shopItem_grid = null!;
    public int defaultShopType;

    private PersonalShop shop = null!;

    public shopsystem.s_c_pShop_base_data? panelData => shop.Data;

    public int leftMoneyId => shop.Row?._show_cost_id ?? 0;

    public int rightMoneyId => shop.Row?._refresh_cost_id ?? 0;

    /// <summary>Without a word the server takes the shop that was last asked for.</summary>
    public static void ReqPanelData() => My.Session.LuaMsg("shop", 201, "");

    public override void Init(object? param)
    {
        defaultShopType = param as int? ?? (int)SuiShenShopType.YinZi;
        CreateTag();
        ReqPanelData();
    }

    public void CreateTag()
    {
        Rows.Fill<SuiShenShopTagView, personal_shop_baseDB>(tag_grid, SuiShenShopTag_pref, PersonalShop.Tagged,
            (tag, row) => tag.InitData(row));
        tag_sv.ResetPosition();
        curSelectTagView = null;
        tag_grid.Node.GetAllBelow<SuiShenShopTagView>(inactive: false)
            .Find(tag => tag.PersonalShopDB?._shop_type == defaultShopType).OrNull()?.ItemClick();
    }

    public void RefreshClick() => shop.Refresh();

    protected override void OnCreate()
    {
        shop = new PersonalShop(this, refreshTime_lbl, readFirst, RefreshPanel, shopItem_grid.Refill) { TimeOver = ReqPanelData };
        cardMarket_go.SetActive(SystemOpenUtil.Exists(ShopNewPanelView.CardMarket));
        this.Listen<SuiShenShopTagView>(SuiShenShopPanelViewData.ClickTagItem, ClickTagItem);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, MoneyChange);
        this.Listen(InterProtocol.cNotifyItemChange, MoneyChange);
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg("ArenaPanel_SettingModeShow", 1);

    private void CloseClick() => UIManager.GetInstance().Close(panelName);

    private void CardMarketClick() => SystemOpenUtil.OpenPanel(ShopNewPanelView.CardMarket);

    private void LeftMoneyClick()
    {
        if (leftMoneyId != 0) Global.ShowItemTips(leftMoneyId);
    }

    private void RightMoneyClick()
    {
        if (rightMoneyId != 0) Global.ShowItemTips(rightMoneyId);
    }

    private void ClickTagItem(SuiShenShopTagView tag)
    {
        if (tag == curSelectTagView) return;
        curSelectTagView.OrNull()?.SetSelect(false);
        (curSelectTagView = tag).SetSelect(true);
        shopItem_grid.Clear();
        shop.Choose(tag.PersonalShopDB);
    }

    private void RefreshPanel()
    {
        if (!shop.HasCurrency) return;
        MoneyChange();
        refreshPanel_go.SetActive(shop.CanRefresh);
        PriceTag.Show(refreshNeedMoney_spr, refreshNeedMoney_lbl, shop.Row!._refresh_cost_id, shop.Data!.refreshCostNum);
        shopItem_grid.Show<SuiShenShopItemView>(SuiShenShopItem_pref, shop.Slots.Count, (cell, index) => cell.InitData(shop.Slots[index]));
    }

    private void MoneyChange()
    {
        if (shop.Row is not { } row) return;
        PriceTag.Show(hasConsumeMoney_spr, hasConsumeMoney_lbl, row._show_cost_id, InterItemDef.GetItemNumInBag(row._show_cost_id));
        PriceTag.Show(hasRefreshMoney_spr, hasRefreshMoney_lbl, row._refresh_cost_id, InterItemDef.GetItemNumInBag(row._refresh_cost_id));
    }
}
