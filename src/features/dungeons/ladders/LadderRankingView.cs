using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>Who climbed highest: a button, and under it a board that slides out.</summary>
public sealed partial class LadderRankingView : Component
{
    public const int showRankLength = 3;

    private const float SlideTime = 0.3f;
    private const int RowHeight = 60, Edges = 16;

    /// <summary>None until the server has told them.</summary>
    public List<copy.RankRoleInfo>? infoList;

    public bool showRank;

    /// <summary>What the numbers count.</summary>
    public string Unit { get; set; } = ExperiencePanelLogic.UNIT_PALACE;

    private int Height => (infoList?.Count ?? 0) * RowHeight + Edges;

    /// <param name="fill">An open board shows them at once, not at the next tap.</param>
    public void Show(IEnumerable<copy.RankRoleInfo> rank, bool fill)
    {
        infoList = [.. rank.Take(showRankLength)];
        rankBg.Height = Height;
        if (fill) SetRankMsg(infoList, !showRank);
    }

    public void OnRankClick()
    {
        if (infoList is null) return;
        var wasShown = showRank;
        showRank = !showRank;
        SetRankMsg(infoList, wasShown);
        SetRankBg();
    }

    public void SetRankMsg(List<copy.RankRoleInfo>? list, bool reset) => ExperiencePanelLogic.Instance.SetRankItemList(
        rankGrid_tb.Node.Get<UITableAdapter>()!, rankPlayerItem_pref, list, rank_go, Unit, reset);

    protected override void OnCreate() => rankBg.Alpha = 0;

    private void SetRankBg()
    {
        rankBg.Alpha = 1;
        TweenPosition.Begin(rankBg.Node, SlideTime, showRank ? Vector3.Zero : new Vector3(0, Height, 0));
    }
}
