using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>The palace: the next hall and the one behind it, each with its guardian.</summary>
public sealed partial class PalacePanelData : SweptLadderPage
{
    /// <summary>The halls that the arrows lead through.</summary>
    public List<int> showLayer = [];

    public int currentShowLayerIndex;

    protected override int Type => ExperiencePanelLogic.EXPERIENCE_SELF_PALACE;

    protected override int Help => 114;

    /// <summary>For scripts.</summary>
    public void InitItem() { }

    public void UpdateBriefInfo(copy.S_C_Brief_Info? state)
    {
        if (state is not null)
        {
            Keep(state);
            SetPalaceItem(todayMaxLayer);
            ranking.Show(state.rank, fill: true);
            SetSweep(sweepParam);
            if (logic.GetCommonCopyConfigDb(Type, logic.GetChallengeLayer(todayMaxLayer, Type)) is not null)
            {
                sweepRedPoint_go.SetActive(sweepParam > 0);
            }
        }
        else SetRankMsg(infoList, !showRank);
        highestScoreValue_lbl.Text = Global.Counted(state?.nFinishMaxLayer ?? 0, ExperiencePanelLogic.UNIT_PALACE);
        todayScoreValue_lbl.Text = Global.Counted(state?.nDailyFinishMaxLayer ?? 0, ExperiencePanelLogic.UNIT_PALACE);
        challengeRedPoint_go.SetActive(false);
    }

    /// <summary>The hall behind the next one can be seen as long as another follows it.</summary>
    public void SetPalaceItem(int maxLayer)
    {
        var next = logic.GetChallengeLayer(maxLayer, Type);
        showLayer = logic.GetChallengeLayer(next + 1, Type) > next + 1 ? [next, next + 1] : [next];
        ShowHall(Math.Min(currentShowLayerIndex, showLayer.Count - 1));
    }

    public void OnClickLeftArrow()
    {
        if (currentShowLayerIndex > 0) ShowHall(currentShowLayerIndex - 1);
    }

    public void OnClickRightArrow()
    {
        if (currentShowLayerIndex + 1 < showLayer.Count) ShowHall(currentShowLayerIndex + 1);
    }

    protected override void OnCreate()
    {
        this.Listen<copy.S_C_Brief_Info?>(ExperiencePanelLogic.Palace_PalacePanelData_UpdateBriefInfo, UpdateBriefInfo);
        GuideToChallenge(Step.GuidePanelPalace, Step.GuideExperienceSelfInPalaceChallenge);
    }

    private void ShowHall(int index)
    {
        currentShowLayerIndex = index;
        palaceItemList.Init(showLayer[index], allMaxLayer);
        left_go.SetActive(index > 0);
        right_go.SetActive(index + 1 < showLayer.Count);
    }
}
