using LogicLibrary;

namespace Lantern;

/// <summary>The trial: all its floors above each other, from the next one up.</summary>
public sealed partial class TrialPanelData : Component
{
    private const int Type = ExperiencePanelLogic.EXPERIENCE_SELF_TRAIL, Help = 111;

    public TrialWrapContent trialPanelItem_wrap = null!;

    /// <summary>The highest floor that he has won.</summary>
    public int maxLayer;

    public ExperiencePanelLogic logic = ExperiencePanelLogic.Instance;

    public List<copy.RankRoleInfo>? infoList => ranking.infoList;

    public bool showRank => ranking.showRank;

    public int showRankLength => LadderRankingView.showRankLength;

    public int MaxTrialPanelItemListCount { get; private set; } = 3;

    /// <summary>Those in sight.</summary>
    public List<TrialPanelItemData> TrialPanelItemList => [.. trialPanelItem_wrap.Cells.Select(cell => cell.Get<TrialPanelItemData>()!)];

    public void SetMaxTrialPanelItemListCount(int count) => MaxTrialPanelItemListCount = count;

    /// <summary>Its entry was chosen.</summary>
    public void Init() => logic.GetBriefInfo(Type);

    public void UpdateBirefInfo(object? param)
    {
        if (param is not copy.S_C_Brief_Info state) return;
        maxLayer = state.nFinishMaxLayer;
        trialPanelItem_wrap.Show(TrialPanelItem, logic.GetCommonCopyConfigDb(Type, 1)?._max_layer ?? 0, OnInitializeItem);
        trialPanelItem_wrap.StandAt(maxLayer);
        ranking.Show(state.rank, fill: true);
    }

    /// <summary>Fills a cell of the list.</summary>
    /// <param name="realIndex">Counted from the lowest floor.</param>
    public void OnInitializeItem(Node cell, int index, int realIndex)
    {
        if (logic.GetCommonCopyConfigDb(Type, realIndex + 1) is { } row) cell.Get<TrialPanelItemData>()!.SetData(new(row, maxLayer, logic));
    }

    public void SetRankMsg(List<copy.RankRoleInfo>? list, bool resetZero) => ranking.SetRankMsg(list, resetZero);

    public void OnRankClick() => ranking.OnRankClick();

    public void ChallengeClick() => LadderPage.EnterFloor(Type, maxLayer);

    public void HelpClick() => logic.ShowHelp(Help);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() =>
        this.Listen<object?>(ExperiencePanelLogic.Trail_TrailPanelData_UpdateBriefInfo, UpdateBirefInfo);
}
