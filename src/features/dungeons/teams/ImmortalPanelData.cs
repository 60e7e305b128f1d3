using LogicLibrary;

namespace Lantern;

/// <summary>The hermits' isles, for a team.</summary>
public sealed partial class ImmortalPanelData : ExpeditionPane
{
    public const string ImmortalTips = "TIP_TEAM_IMMORTAL";

    /// <summary>What a team is for that goes there.</summary>
    private const int Target = 19;

    public int selectTypeId => Type;

    protected override int Type => ExperiencePanelLogic.EXPERIENCE_TEAM_IMMORTAL;

    protected override int Help => 115;

    protected override string Tip => ImmortalTips;

    public void UpdateBirefInfo(copy.S_C_Brief_Info? state) =>
        SetRemainEnterCount(state?.nRemainEnterCount ?? 0, state?.nRemainAssistCount ?? 0);

    public void SetRemainEnterCount(int count, int help) => (todayCount_lbl.Text, helpGiftCount_lbl.Text) = (Left(count), Left(help));

    public void TeamButtonClick()
    {
        UIMsgReceive.instance!.mAutoGroupTypeID = selectTypeId;
        SystemOpenUtil.OpenPanel(FormTeam, Target);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<copy.S_C_Brief_Info?>(ExperiencePanelLogic.Immortal_ImmortalPanelData_UpdateBriefInfo, UpdateBirefInfo);
    }
}
