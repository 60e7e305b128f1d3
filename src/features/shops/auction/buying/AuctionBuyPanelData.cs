using LogicLibrary;

namespace Lantern;

/// <summary>Goods on sale, on show or followed, by the tab that it lies in.</summary>
public sealed partial class AuctionBuyPanelData : CustomBehavior
{
    public AuctionBuyPanelLogic mLogic { get; private set; } = null!;

    public DataCallLogic? LogicStart, LogicOnDestroy, LogicClickRefreshBtn, LogicStartSearch, LogicSearchInputSubmit,
        LogicShowRetrievePanel, LogicCloseRetrievePanel, LogicReqMaxPriceGet, LogicCloseItemMsgPanel, LogicShowOneMatch, LogicShowTwoMatch,
        LogicShowHelp, LogicShowItemTips;

    /// <summary>A card has asked for the details of its good in order to show their tip.</summary>
    public static bool showTipsIs;

    public List<Node> mMatchBtnList = [], mMatchArrowList = [];
    public List<Label> mMatchBtnLabList = [];
    public AuctionUIPanelState uiPanelState;
    public int refreshCD = int.MaxValue;
    public int lastClickRefreshTime;

    private const string ShownTab = "1276", FollowedTab = "1277";
    private const int UsualRefreshCD = 10;
    public const int LongestSearch = 15;

    public override void Requestor(FullShieldWindowMsg menu) => uiPanelState = menu.menuUid switch
    {
        ShownTab => AuctionUIPanelState.PublicPanel,
        FollowedTab => AuctionUIPanelState.AttentionPanel,
        _ => uiPanelState,
    };

    public void ClickRefreshBtn()
    {
        // may be absent
        if (refreshCD == int.MaxValue) refreshCD = JsonDB.Get_global_configDB("global_config")?._var.QXToInt() ?? UsualRefreshCD;
        var now = TimerManager.GetCurrentTime();
        if (lastClickRefreshTime != 0 && now - lastClickRefreshTime < refreshCD)
        {
            Global.Alert(Global.GetTip("TIP_AUCTIONBUYPANEL_REFRESHCDTIPS", refreshCD + lastClickRefreshTime - now));
            return;
        }
        lastClickRefreshTime = now;
        LogicClickRefreshBtn?.Invoke(null);
    }

    public void Confirm_SearchInput()
    {
        const int Widest = 30;
        var text = mSearchInput.Value;
        mSearchInput.Value = Global.IsVietnam()
            ? StringHelper.GetCharNum(text) > Widest ? StringHelper.SubCNstring(text, Widest) : text
            : text[..Math.Min(text.Length, LongestSearch)];
    }

    public void StartSearch() => LogicStartSearch?.Invoke(null);

    public void SearchInputSubmit() => LogicSearchInputSubmit?.Invoke(null);

    public void ShowRetrievePanel() => LogicShowRetrievePanel?.Invoke(null);

    public void CloseRetrievePanel() => LogicCloseRetrievePanel?.Invoke(null);

    public void ReqMaxPriceGet() => LogicReqMaxPriceGet?.Invoke(null);

    public void CloseItemMsgPanel() => LogicCloseItemMsgPanel?.Invoke(null);

    public void ShowOneMatch() => LogicShowOneMatch?.Invoke(null);

    public void ShowTwoMatch() => LogicShowTwoMatch?.Invoke(null);

    public void ShowHelp() => LogicShowHelp?.Invoke(null);

    public void ShowItemTips() => LogicShowItemTips?.Invoke(null);

    protected override void OnFirstFrame() => LogicStart?.Invoke(null);

    protected override void OnDestroy() => LogicOnDestroy?.Invoke(null);

    protected override void OnCreate() => mLogic = AuctionBuyPanelLogic.Of<AuctionBuyPanelLogic>(this);
}
