/*
 * Shows the goods of shops and exchanges. Choosing a kind makes the tabs, the current shop's page
 * is asked for, and TakePage turns the answer into entries for the grid, while TakeCounts changes
 * only counts. The static middleItemDataList joins window and cells, which read their entry from
 * it by index; personal and god power shops fill it through CreateShopItem as well.
 */
using LogicLibrary;
using shopsystem;

namespace Lantern;

// Shops and exchanges, whose goods are rows of shop_item.
public sealed partial class ShopNewPanelView
{
    /// <summary>What the cells show, each by its number.</summary>
    public static List<ShopMiddleItemData> middleItemDataList = [];

    /// <summary>
    /// From the shop's id to the key of the goods to their row; for a shop missing here TakePage
    /// shows nothing.
    /// </summary>
    public Dictionary<int, Dictionary<int, shop_itemDB>> ItemJsonDic = [];

    /// <summary>The last page.</summary>
    public shopitem? msg1;

    /// <summary>
    /// Keeps out answers that come after the player has gone over to another kind of shop.
    /// </summary>
    private bool ShowsPages => curShopType is ShopType.Shop or ShopType.Change;

    public void LeftMenuButtonEvents(ShopType kind)
    {
        curShopType = kind;
        SetPUI(null);
        InitPanelShowInfo();
    }

    private void InitPanelShowInfo()
    {
        var shops = JsonDB.shopDBDict.Values
            .Where(shop => ShopNewPanelLogic.GetShopType(shop._shopid, curShopType))
            .Where(shop => SystemOpenUtil.CheckUIDOpen(shop._systemUID.ToString()));
        ShowTabs(shops, (tab, shop) => tab.InitInfo(shop));
        // A tab has asked by itself; a second answer would undo the scroll to the wanted thing.
        if (!curSelectTagView || !ItemJsonDic.ContainsKey(curShopId)) AskForPage();
    }

    private void SetNormalUI()
    {
        if (ItemJsonDic.ContainsKey(curShopId)) AskForPage();
        else Global.Alert(Global.GetTip("Function_OpenTip"));
        if (Shop is { } shop) tipInfo_go.SetActive(shop._helpID > 0);
    }

    private void AskForPage()
    {
        if (Shop is { } shop) tipInfo_go.SetActive(shop._helpID > 0);
        // The price of new stock is not known before the answer, so 0 hides restock_go until
        // TakePage passes resetmoney.
        RefreshChongZhiBtnLable(0);
        SetNowShopJsonData();
        ToServer.shop.GoodsOfShop(new() { nshopid = curShopId });
    }

    private void SetNowShopJsonData()
    {
        moneyid = Shop?._moneyid ?? moneyid;
        SetMoneyId();
    }

    /// <summary>New stock is bought without a question, so its button says what it costs.</summary>
    private void RefreshChongZhiBtnLable(int resetmoney)
    {
        if (Shop is not { } shop) return;
        chongZhiBtn_lbl.Text = ShopButton.Caption(shop);
        chongZhi_go.SetActive(ShopButton.IsThere(shop));
        restock_go.SetActive(ShopButton.IsRestock(shop) && resetmoney > 0);
        PriceTag.Show(restockIcon_spr, restockNum_lbl, UtilCurrencyItemID.DiamondBind, resetmoney);
    }

    private void TakePage(shopitem page)
    {
        if (!ShowsPages || !ItemJsonDic.TryGetValue(curShopId, out var rows)) return;
        msg1 = page;
        RefreshChongZhiBtnLable(page.resetmoney);
        // Keys that are not of the current shop are left out; the rest keep the order in which
        // they were sent.
        CreateShopItem(
            from goods in page.listInfo
            where rows.ContainsKey(goods.itemkey) && ShopNewPanelLogic.GetShopType(curShopId, curShopType)
            select Entry(goods.itemkey, rows[goods.itemkey]._itemid) with { haveTimes = goods.countleft, sumTimes = goods.countright });
    }

    private void TakeCounts(shopitem page)
    {
        if (!ShowsPages) return;
        foreach (var goods in page.listInfo) SetCounts(goods.itemkey, goods.countleft, goods.countright);
    }

    private void SetCounts(int key, int left, int limit)
    {
        // The entry is changed in place, so the cell finds the new counts when it is refilled; a
        // key that is not listed is passed over.
        var index = middleItemDataList.FindIndex(entry => entry.itemKey == key);
        if (index < 0) return;
        (middleItemDataList[index].haveTimes, middleItemDataList[index].sumTimes) = (left, limit);
        middleItem_grid.Refill(index);
    }

    /// <summary>
    /// Counts start at 0, which means no limit until the caller or SetCounts fills them in.
    /// </summary>
    private ShopMiddleItemData Entry(int key, int item) =>
        new() { itemKey = key, itemId = item, shopId = curShopId, shopType = curShopType };

    private void CreateShopItem(IEnumerable<ShopMiddleItemData> entries)
    {
        // Must be replaced before Show, as each cell reads its entry by index.
        middleItemDataList = [.. entries];
        middleItem_grid.Show<ShopMiddleItemView>(shopMiddleItem, middleItemDataList.Count, (cell, index) => cell.DataConfig(index));
        if (initItemId > 0 && middleItemDataList.FindIndex(entry => entry.itemId == initItemId) is >= 0 and var wanted)
        {
            // Cleared once found, so later pages do not scroll again; if this page lacks the
            // thing, the wish stays for the next.
            initItemId = 0;
            middleItem_grid.ScrollTo(wanted);
        }
        if (ModelManager.Instance.Get<GuideManagerLogic>().CheckIsGuideInPanel(GuideManagerLogic.GuideIdentify.ShopPanelIcon)) InitGuide();
    }
}
