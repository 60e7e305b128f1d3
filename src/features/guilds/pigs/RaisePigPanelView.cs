/*
 * Offers two kinds of fodder for the guild's pig and shows how long until it may be fed again.
 * Opening only sends a request; the window fills when an S_C_FeedPanel message reaches
 * RefreshPanelInfoShow. That sets nFeedCD, which the CountDown routine then lowers second by
 * second. Showing and feeding both read their item through Fodder.
 */
using LogicLibrary;
using RaisePigs;

namespace Lantern;

/// <summary>Two kinds of fodder for the guild's pig, and when it may be fed again.</summary>
public sealed partial class RaisePigPanelView : CustomBehavior
{
    public const string panelName = "raisepigpanel";
    public const string RefreshRaisePanelInfo = "RefreshRaisePanelInfo";

    private const int AskFeeding = 107, Feed = 104, Minute = 60;

    public int nFeedCD { get; private set; }

    private static BangPaiActivityPanelLogic Logic => ModelManager.Instance.Get<BangPaiActivityPanelLogic>();

    public override void Init(object? param) => Logic.SendMsgGuildRaisePig([AskFeeding]);

    public void RefreshPanelInfoShow(S_C_FeedPanel? feeding)
    {
        if (feeding is null) return;
        nFeedCD = feeding.nFeedCD;
        ShowTime();
        ShowSide(0, nameL_lbl, addInfoL_lbl, leftItem_grid);
        ShowSide(1, nameR_lbl, addInfoR_lbl, rightItem_grid);
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        PopupFrame.Around(this, Global.GetTip("RaiseTip_Tip_17"), 560, 420);
        this.Listen<S_C_FeedPanel>(RefreshRaisePanelInfo, RefreshPanelInfoShow);
        raiseL_go.OnClick(() => FeedClick(0));
        raiseR_go.OnClick(() => FeedClick(1));
        StartRoutine(CountDown());
    }

    /// <summary>Its item and growth, and how many a feeding takes; none where the row says something else.</summary>
    private static (int Item, int Growth, int? Count)? Fodder(int side)
    {
        if (Logic.GetGuildRaisePigsPublicDB(1) is not { } terms) return null;
        // Side 0 is the left one, side 1 the right. With _fodder 11;5|12;9, side 1 gives item 12
        // and growth 9. A missing place, a single part or a part that is no whole number gives
        // null. If only the cost is unreadable, the fodder stands with a null count.
        if (PairOf(terms._fodder, side) is not var (item, growth)) return null;
        return (item, growth, PairOf(terms._fodderCost, side)?.Second);
    }

    /// <summary>From <c>1;2|3;4</c>.</summary>
    private static (int First, int Second)? PairOf(string cell, int place) =>
        cell.Split('|').ElementAtOrDefault(place)?.Split(';') is [var one, var other, ..]
        && int.TryParse(one, out var first) && int.TryParse(other, out var second) ? (first, second) : null;

    private static void ShowSide(int side, Label name, Label growth, Grid cell)
    {
        if (Fodder(side) is not var (item, by, count)) return;
        growth.Text = Global.GetTip("RaiseTip_Tip_12", by);
        // Without a count the growth is shown, but the name and the cost cell stay as they were.
        if (count is null) return;
        name.Text = JsonDB.Get_itemdefDB(item)?._name ?? "";
        ItemCell.ShowCost(cell.Node, item, count.Value);
    }

    private void FeedClick(int side)
    {
        PlaySound();
        // Nothing is redrawn here: a new wait shows once a further S_C_FeedPanel arrives.
        if (Fodder(side) is var (item, _, _)) Logic.SendMsgGuildRaisePig([Feed, item, 1]);
    }

    /// <summary>
    /// Minutes are rounded up, so 61 seconds show 2 and the last second still shows 1.
    /// </summary>
    private void ShowTime() => raiseTip_lbl.Text = nFeedCD < 1
        ? Global.GetTip("RaiseTip_Tip_27")
        : Global.GetTip("RaiseTip_Tip_13", (nFeedCD + Minute - 1) / Minute);

    private System.Collections.IEnumerator CountDown()
    {
        while (true)
        {
            yield return DelayWaitCache.Delay_1;
            // The routine idles instead of ending, because a later answer can set nFeedCD again.
            if (nFeedCD < 1) continue;
            nFeedCD--;
            ShowTime();
        }
    }
}
