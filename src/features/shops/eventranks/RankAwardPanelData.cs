namespace Lantern;

/// <summary>What the places of a ranking are paid. Whoever opens it brings the bands and their awards.</summary>
public sealed partial class RankAwardPanelData : CustomBehavior
{
    public List<string> rankNameList = [];

    /// <summary>For each band its row of <c>common_front_award_show</c>.</summary>
    public List<int> rankAwardList = [];

    // Both layouts of the panel fill these.
    public Node close_go = null!, rTopClose_go = null!, rankAwardItem_pref = null!;
    public ScrollView award_sv = null!;
    public ScrollBar awardBar = null!;
    public Grid rank_grid = null!;

    public override void Init(object? param)
    {
        rankNameList = BusParam.Get(param, nameof(rankNameList)) as List<string> ?? [];
        rankAwardList = BusParam.Get(param, nameof(rankAwardList)) as List<int> ?? [];
        SetAward();
    }

    public void SetAward()
    {
        Rows.Fill(rank_grid, rankAwardItem_pref, rankNameList, (row, band, i) =>
            row.Get<RankAwardItemData>()!.Init(band, rankAwardList.ElementAtOrDefault(i), award_sv));
        award_sv.ResetPosition();
    }

    /// <summary>It is opened under two names.</summary>
    public void Close() => UIManager.GetInstance().Close(UIManager.GetInstance().GetPanelName(Node));

    public void CloseClick() => Close();

    public void RTopCloseClick()
    {
        Global.OpenCloseSound();
        Close();
    }

    protected override void OnCreate()
    {
        close_go.OnClick(CloseClick);
        rTopClose_go.OnClick(RTopCloseClick);
    }
}
