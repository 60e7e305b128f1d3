using GuildWineShop;
using LogicLibrary;

namespace Lantern;

/// <summary>The guild's wine shop. All members share its goods; officers can have more of them brought.</summary>
public sealed partial class BangPaiShopPanelView : CustomBehavior
{
    private const int helpTipId = 234;

    /// <summary>The goods that are shown, by the thing.</summary>
    private readonly Dictionary<int, GangShopItemView> allItemInfos = [];

    /// <summary>Marks the usual amount of goods, twice and three times as many.</summary>
    public List<Sprite> chanJiuEffSpr = [];

    public int nWineLevel;
    public int nMult = -1;

    private static BangPaiShopPanelLogic panelLogic => ModelManager.Instance.Get<BangPaiShopPanelLogic>();

    public void RefreshShowInfo(S_C_WineShopPanelInfo news)
    {
        RefreshGoldInfo();
        buyTimes_lbl.Text = Global.GetTip("BpShop_Tip_1", news.nPlyRemainTotalBuyTimes);
        // A question that stands open names the price of the old level.
        if (nWineLevel > 0 && nWineLevel != news.nWineLevel) Confirm.Close();
        nWineLevel = news.nWineLevel;
        ShowMultiple(news.nRefreshMult);
        allItemInfos.Clear();
        Rows.Fill<GangShopItemView, GoodsNode>(middleItem_grid, middleItemPrefab, news.goodsList, (cell, goods) =>
        {
            allItemInfos[goods.nItemID] = cell;
            cell.InitShowInfo(goods);
        });
        middleItem_sv.ResetPosition();
        SettingNoneTipState();
        RefreshTimeShow();
        if (nMult < 1) ToServer.GuildWineShop.SetRefreshMultiple(new() { nMult = 1 });
    }

    public void BuySuccessRefresh(C_S_BuySucc news)
    {
        buyTimes_lbl.Text = Global.GetTip("BpShop_Tip_1", news.nPlyRemainTotalBuyTimes);
        if (news.goods is not { } goods || !allItemInfos.TryGetValue(goods.nItemID, out var cell)) return;
        if (goods.nRemainNum < 1) Remove(cell);
        else cell.RefreshShowInfo(goods);
    }

    /// <summary>Somebody else has bought.</summary>
    public void UpdateGoodsData(S_C_UpdateGoodsData news)
    {
        if (!allItemInfos.TryGetValue(news.nItemID, out var cell)) return;
        if (news.nRemainNum < 1) Remove(cell);
        else cell.RefreshShowInfo(news.nRemainNum);
    }

    public void RefreshChanJiuSelectState(S_C_SetWineShopRefreshMult news) => ShowMultiple(news.nMult);

    public void RefreshGoldInfo()
    {
        huoBiNum1_lbl.Text = StringHelper.GetMoneyShortNum(InterItemDef.GetItemNumInBag(Money.Silver), 0);
        huoBiNum2_lbl.Text = StringHelper.GetMoneyShortNum(InterItemDef.GetItemNumInBag(Money.Contribution), 0);
    }

    public void RefreshTimeShow()
    {
        var now = Clock.Wall.GetLocalNow();
        refreshTime_lbl.Text = Global.GetTip("BpShop_Tip_3", panelLogic.GetNextRefreshTime(now.Hour, now.Minute, now.Second));
    }

    public void SettingNoneTipState()
    {
        var any = middleItem_grid.GetChildList().Count > 0;
        none_tf.SetActive(!any);
        middleItems_go.SetActive(any);
    }

    /// <param name="indexInfo">0 for the usual amount, 1 for twice, 2 for three times as much.</param>
    public void SettingChanJiuSelectState(string indexInfo)
    {
        if (!int.TryParse(indexInfo, out var index) || index + 1 == nMult) return;
        var times = index + 1;
        Confirm.Ask(
            Global.GetTip("BpShop_Tip_4", StringHelper.NumberToCharacter(times), panelLogic.GetSettingChanJiuCost(nWineLevel, times)),
            () => ToServer.GuildWineShop.SetRefreshMultiple(new() { nMult = times }));
    }

    public void HelpTipClick() => Global.ShowHelp(helpTipId);

    protected override void OnCreate()
    {
        Icon.Set(huoBiIcon1_spr, $"{Money.Silver}");
        Icon.Set(huoBiIcon2_spr, $"{Money.Contribution}");
        this.Listen(InterProtocol.cNotifyGameMoneyChange, RefreshGoldInfo);
        this.Listen<S_C_WineShopPanelInfo>(BangPaiShopPanelLogic.BpShop_RefreshPanelInfo, RefreshShowInfo);
        this.Listen<C_S_BuySucc>(BangPaiShopPanelLogic.BpShop_BuySuccessRefresh, BuySuccessRefresh);
        this.Listen<S_C_UpdateGoodsData>(BangPaiShopPanelLogic.BpShop_UpdateGoodsData, UpdateGoodsData);
        this.Listen<S_C_SetWineShopRefreshMult>(BangPaiShopPanelLogic.BpShop_RefreshChanJiuSelectState, RefreshChanJiuSelectState);
        RefreshGoldInfo();
        ToServer.GuildWineShop.GuildShop();
    }

    private void ShowMultiple(int times)
    {
        nMult = times;
        for (var i = 0; i < chanJiuEffSpr.Count; i++) chanJiuEffSpr[i].Node.SetActive(i == times - 1);
    }

    private void Remove(GangShopItemView cell)
    {
        cell.Node.SetActive(false);
        middleItem_grid.Reposition();
        middleItem_sv.ResetPosition();
        SettingNoneTipState();
    }

    private void CloseClick()
    {
        Global.OpenCloseSound();
        ToServer.GuildWineShop.GuildShopClosed();
        UIManager.GetInstance().Close("bangpaishoppanel");
    }
}
