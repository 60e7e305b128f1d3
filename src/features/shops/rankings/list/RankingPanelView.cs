/*
 * Builds the menu of charts from `ranking_base` and switches the list of rows when a chart is
 * clicked. `Init` settles group and chart, and `CreatPaiHangBang` makes one tab for each key and
 * clicks the wanted one. From there control comes back as messages that `OnCreate` subscribes to:
 * an opened group marks its tab, a clicked chart goes through `ClickTypeItem`. That method notes
 * the chart in the shared `Ranking3DPanelLogic` and leaves the switch itself to
 * `ClickTypeItem_operation` after a delay.
 */
using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>The rankings: a menu of charts, the rows of one with the player's own below, and the figure of the chosen row.</summary>
public sealed partial class RankingPanelView : CustomBehavior
{
    /// <summary>
    /// `SwitchDelay` lies between a click on a chart and the switch of the rows, `FoldDelay`
    /// between the two layouts after a fold.
    /// </summary>
    private const float SwitchDelay = 0.25f, FoldDelay = 0.2f;
    /// <summary>
    /// The menu scrolls by `MenuStep` for each chart, at most 10 × 60 = 600.
    /// </summary>
    private const int MenuStep = 60, MenuSteps = 10, ClipAbove = 5;

    public PaneInfiniteScroll scroll = null!;
    public Panel uipanel = null!;

    /// <summary>
    /// By key of `ranking_base`. Hidden tabs are in it too, so finding one here does not mean that
    /// it is visible.
    /// </summary>
    public Dictionary<int, RankingItemView> uid_rankType_pairs { get; } = [];

    /// <summary>
    /// Compared by reference in `ClickTypeItem`, so that a second click on the same entry does not
    /// switch again.
    /// </summary>
    public Ranking3DTypeItemData? curTypeItemData { get; private set; }

    private static Ranking3DPanelLogic mLogic => ModelManager.Instance.Get<Ranking3DPanelLogic>();

    public static int GetFatherID(int id) => ChartGroup.Holding(id);

    public override void Init(object? param)
    {
        CreatPaiHangBang(ChartGroup.Wanted(param), BusParam.Get<int>(param, "subID"));
        SettingNoneTip(Global.GetTip("NoRankData_Tip"), false);
        ShowTopMoneyInfo();
    }

    public void GuanBi() => SystemOpenUtil.ClosePanel(Functions.Rankings);

    protected override void OnCreate()
    {
        (scroll, uipanel) = (items_sv.Node.Need<PaneInfiniteScroll>(), items_sv.Panel);
        this.Listen<List<ChartRow>>((int)InterProtocol.cResGetChartInfo, OnGetChartInfo);
        this.Listen<cResChartPlayerFacade>((int)InterProtocol.cResChartPlayerFacade, OnResChartPlayerFacade);
        // Sent as plain objects; one of another type becomes null through `as`, which the handler
        // has to bear.
        this.Listen<object?>(GeRenItemView.Clicked, row => ClickDetailItem(row as GeRenItemView));
        this.Listen<object?>(Ranking3DTypeItemData.Clicked, entry => ClickTypeItem(entry as Ranking3DTypeItemData));
        this.Listen<int>(ChartGroup.Opened, ClickRankItem);
        this.Listen(RankingItemView.Folded, OnRepos);
        this.Listen(RankingItemView.LeftClosed, DesItems);
        this.Listen<guildpack.S_C_GuildInfo?>("Guild_OpenInfo", GetBangPai);
        SetModel();
    }

    protected override void OnFirstFrame()
    {
        (listPlace, listOffset) = (items_sv.Node.LocalPosition, uipanel.ClipOffset);
        // The order counts: the first call may lower this panel, and the second compares with the
        // depth that is left.
        StayBelow("guardianpanel");
        StayBelow("flowerpanel");
    }

    protected override void OnDestroy() => RankItemDataList = [];

    /// <summary>Builds the menu and opens one of its tabs.</summary>
    private void CreatPaiHangBang(int UID, int subID)
    {
        foreach (var old in rankTale_tb.Node.Children.ToArray()) old.Destroy();
        uid_rankType_pairs.Clear();
        // True sorts before false when descending, so the groups that lead away come first; within
        // both halves the order of the table stays, as the sort is stable.
        foreach (var key in JsonDB.ranking_baseDBDict.Keys.OrderByDescending(RankingItemView.LeadsAway))
        {
            var made = uid_rankType_pairs[key] = Global.AddWidget<RankingItemView>(rankTale_tb.Node, RankItem_pref)!;
            made.Node.SetActive(true);
            made.SetData(key, paiHangBang_sv);
            // Decided after `SetData`. A group without charts is hidden unless it leads away.
            made.Node.SetActive(made.HasCharts || RankingItemView.LeadsAway(key));
        }
        rankTale_tb.Reposition();
        // With an unknown group the menu stands, but no tab is opened.
        if (!uid_rankType_pairs.TryGetValue(UID, out var tab)) return;
        tab.SetClick(subID);
        PaiHangMove(subID);
    }

    /// <summary>Scrolls the menu towards a chart, but never beyond its ends.</summary>
    private void PaiHangMove(int index)
    {
        // The last two digits give the place: 105 moves 4 steps, or 240; 115 would be 14 and is
        // held at 10, or 600. For 100 or 0 the result is -60, which `KeepMenuInSight` takes back.
        paiHangBang_sv.MoveRelative(new Vector2(0, MenuStep * Math.Min(index % 100 - 1, MenuSteps)));
        KeepMenuInSight();
    }

    private void KeepMenuInSight()
    {
        // A menu that fits whole returns to its start; a longer one is only drawn back within its
        // ends.
        if (paiHangBang_sv.Bounds.Height <= paiHangBang_sv.Panel.Area.Height) paiHangBang_sv.ResetPosition();
        else paiHangBang_sv.RestrictWithinBounds(true);
    }

    private void ClickRankItem(int id)
    {
        foreach (var (key, tab) in uid_rankType_pairs) tab.onChangeBtnSelectState(key == id);
        DelayRepos();
    }

    private void OnRepos()
    {
        // One layout is asked for at once, another follows after `FoldDelay`, and that one also
        // brings the menu back into sight.
        rankTale_tb.RepositionNow = true;
        After(FoldDelay, DelayRepos);
    }

    private void DelayRepos()
    {
        rankTale_tb.Reposition();
        KeepMenuInSight();
    }

    private void DesItems() => mitems_grid.RepositionNow = true;

    private void ClickTypeItem(Ranking3DTypeItemData? entry)
    {
        if (!entry) return;
        // Set before the check for a repeated click, so the shared model has the id even when
        // nothing is switched.
        mLogic.GetClickRankTypeTagId = entry.mID;
        LoggerHelper.Debug("RankTypeId------>" + entry.mID);
        if (entry == curTypeItemData) return;
        (curTypeItemData, isCanMove) = (entry, false);
        items_sv.ResetPosition();
        After(SwitchDelay, ClickTypeItem_operation);
    }

    private void ShowTopMoneyInfo()
    {
        // Copied only into an empty holder, so a further `Init` does not stack a second one.
        if (moneyInfo_tf.ChildCount == 0) moneyInfoPre.Copy(moneyInfo_tf).SetActive(true);
    }

    /// <summary>The rankings of flowers and guardians are opened from here, so they belong above.</summary>
    private void StayBelow(string name)
    {
        var other = Node.Parent!.Children.FirstOrDefault(panel => UIManager.GetInstance().GetPanelName(panel) == name);
        if (!other || other.Get<Panel>() is not { } theirs || Node.Get<Panel>() is not { } own || theirs.Depth >= own.Depth) return;
        // Taken before the loops change any depth. With 20 here and 12 there it is 8: the other's
        // panels rise by 8, these sink by 8.
        var gap = own.Depth - theirs.Depth;
        foreach (var panel in other.GetAllBelow<Panel>(inactive: true)) panel.Depth += gap;
        foreach (var panel in Node.GetAllBelow<Panel>(inactive: true)) panel.Depth -= gap;
        // Set last, from the depth that now holds, so both scrolling panels lie 5 above it
        // whatever the loop made of them.
        uipanel.Depth = paiHangBang_sv.Panel.Depth = own.Depth + ClipAbove;
    }
}
