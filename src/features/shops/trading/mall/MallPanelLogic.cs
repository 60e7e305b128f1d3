/*
 * Runs the page that lists the shops of one tab and the goods of the selected shop. Requestor
 * picks the tab and loads the goods table, Init builds the tags and taps the wanted one, and
 * ClickTagItem empties the grid and asks the server for the goods. The answer arrives in
 * CreateItem and later changes of counts in TakeCounts; both ignore a page whose shop id is not
 * showShopId.
 */
using Lantern;
using shopsystem;

namespace LogicLibrary;

/// <summary>The shops of one tab of the bazaar, and the goods of the chosen one.</summary>
public sealed class MallPanelLogic() : BoundLogic<MallPanelData>(nameof(MallPanelData))
{
    public ShopType curShopType;
    public Dictionary<int, Dictionary<int, shop_itemDB>> ItemJsonDic = [];
    public MallTagItemData? lastSelectTagItem;

    /// <summary>0 before the first choice.</summary>
    public int showShopId;
    public int moneyid;

    /// <summary>What new stock costs.</summary>
    public int resetmoney;

    /// <summary>
    /// The entry at an index belongs to the grid cell at the same index, so entries may be replaced
    /// in place but not reordered without showing the grid again.
    /// </summary>
    private List<itemInfo> goods = [];

    /// <summary>The cards that are seen, by the key of their goods.</summary>
    public Dictionary<int, MallPanelItemData> mMallItemDic =>
        DataClass.ItemGrid.Cells<MallPanelItemData>().ToDictionary(cell => cell.mItemKey);

    private shopDB? Shop => lastSelectTagItem.OrNull()?.GetShopDB();

    /// <summary>
    /// A menu id other than these three, or no menu at all, keeps the present tab.
    /// </summary>
    public void LoadItemJson(FullShieldWindowMsg? menu)
    {
        ItemJsonDic = ShopNewPanelLogic.GoodsByShop();
        curShopType = menu?.menuUid switch
        {
            "1026" => ShopType.Shop,
            "1033" => ShopType.Change,
            "102601" => ShopType.Score,
            _ => curShopType,
        };
    }

    /// <param name="shopId">The shop to choose; 0 for the first.</param>
    public void LoadShopJson(int shopId)
    {
        (lastSelectTagItem, showShopId) = (null, 0);
        // Stays hidden until a tag is chosen. The shop id was set back to 0 just before, or
        // tapping the same shop again would count as a repeat and load nothing.
        DataClass.ShowData.SetActive(false);
        var shops = JsonDB.shopDBDict.Values.Where(shop => shop._isopen == 1 && shop._mallType == (int)curShopType).ToList();
        // An id that is not among the open shops of this tab finds nothing; then no tag is tapped
        // and the goods stay hidden.
        var wanted = shops.Find(shop => shopId == 0 || shop._shopid == shopId);
        Rows.Fill<MallTagItemData, shopDB>(DataClass.tagItem_grid, DataClass.MallTagItem_pref, shops, (tag, shop) =>
        {
            tag.InitData(shop);
            // Takes the same path as a tap by the player. InitData must run first, because the
            // click handler reads the shop from the tag.
            if (shop == wanted) tag.ItemClick();
        });
        DataClass.tagItem_sv.ResetPosition();
    }

    public void ClickTagItem(object? param)
    {
        // Tags send this message without naming a page, so one that is destroyed or lies under
        // another page is dropped.
        if (param is not MallTagItemData { Destroyed: false } tag || !tag.Node.IsBelow(DataClass.Node)) return;
        if (lastSelectTagItem) lastSelectTagItem.Select = false;
        (lastSelectTagItem, tag.Select) = (tag, true);
        // A repeated tap on the chosen shop ends here, without clearing the grid or asking the
        // server again.
        if (Shop is not { } shop || shop._shopid == showShopId) return;
        (showShopId, moneyid, goods) = (shop._shopid, shop._moneyid, []);
        // The old goods go before the request is sent, so they are not seen under the new shop's
        // name while the answer is on its way.
        DataClass.ItemGrid.Clear();
        DataClass.ShowData.SetActive(true);
        DataClass.Button.SetActive(ShopButton.IsThere(shop));
        DataClass.buttonLabel.Text = ShopButton.Caption(shop);
        DataClass.despButton.SetActive(shop._helpID > 0);
        if (JsonDB.Get_itemdefDB(moneyid) is { } money) DataClass.mMoneyType.Text = money._name;
        SetMoneyId();
        ToServer.shop.GoodsOfShop(new() { nshopid = showShopId });
    }

    public void SetMoneyId()
    {
        // Money messages can come before a shop is chosen, when there is no currency to show.
        if (moneyid == 0) return;
        Icon.Set(DataClass.data_Icon, Global.GetMoneyTypeSpriteName(moneyid));
        DataClass.mVCoinData.Text = ItemUtil.CountItemNumber(moneyid).ToString();
    }

    public void ChongZhi() => ShopButton.Press(Shop, OfferRestock);

    public void ShowDespPanel()
    {
        if (lastSelectTagItem) MsgDispatch.SendMsg("PubHelp_ShowHelp", Shop?._helpID ?? 0, true);
    }

    protected override void Bind()
    {
        HearOwn("Requestor", given => LoadItemJson(BusParam.Get<FullShieldWindowMsg>(given, "menu")));
        HearOwn("Init", given => LoadShopJson(BusParam.Get(given, "param") as int? ?? 0));
        HearOwn("ChongZhi", _ => ChongZhi());
        HearOwn("ShowDespPanel", _ => ShowDespPanel());
        Hear(MallTagItemData.Clicked, ClickTagItem);
        Hear(InterProtocol.cNotifyGameMoneyChange, SetMoneyId);
        Hear(InterProtocol.cNotifyItemChange, SetMoneyId);
        DataClass.ListenRecord<shopitem>(ShopNewPanelLogic.Window, ShopNewPanelLogic.Page, CreateItem);
        DataClass.ListenRecord<shopitem>(ShopNewPanelLogic.Window, ShopNewPanelLogic.Counts, TakeCounts);
    }

    private void CreateItem(shopitem page)
    {
        // A late answer for the shop that was chosen before.
        if (page.shopid != showShopId) return;
        LoggerHelper.Debug("商城==物品实例化==1");
        resetmoney = page.resetmoney;
        var rows = ItemJsonDic.GetValueOrDefault(showShopId) ?? [];
        // Entries without a table row are dropped, as the lookup below would throw for them. A
        // repeated key keeps its first entry, because mMallItemDic cannot be built with
        // duplicates.
        goods = [.. page.listInfo.Where(entry => rows.ContainsKey(entry.itemkey)).DistinctBy(entry => entry.itemkey)];
        DataClass.ItemGrid.Show<MallPanelItemData>(DataClass.Item, goods.Count, (cell, index) =>
        {
            // The row goes first: it gives the cell its key, and counts for another key are
            // ignored by the cell's logic.
            cell.SetJsonData(rows[goods[index].itemkey], DataClass, curShopType);
            cell.SetSeverData(goods[index].countleft, goods[index].itemkey, goods[index].countright);
        });
        LoggerHelper.Debug("商城==物品实例化==2");
    }

    private void TakeCounts(shopitem page)
    {
        if (page.shopid != showShopId) return;
        resetmoney = page.resetmoney;
        foreach (var changed in page.listInfo)
        {
            if (goods.FindIndex(entry => entry.itemkey == changed.itemkey) is not (>= 0 and var index)) continue;
            // Stored even when no cell exists for this index at the moment, so that a cell filled
            // later reads the new counts.
            goods[index] = changed;
            DataClass.ItemGrid.CellOf<MallPanelItemData>(index).OrNull()?.ShowBuyTimes(changed.countleft, changed.countright);
        }
    }

    private void OfferRestock()
    {
        // Copied so that a confirmation given after a change of shop still renews the shop that
        // the question was about.
        var shop = showShopId;
        void Restock() => ToServer.shop.NewGoodsInShop(new() { nshopid = shop });
        // A cost below 1 sends the request at once; any other cost is first put to the player.
        if (resetmoney < 1) Restock();
        else Confirm.Ask(Global.GetTip("M_P_L_10804", resetmoney), Restock);
    }
}
