using LogicLibrary;

namespace Lantern;

/// <summary>The garden of two lamps, for a pair. The married may buy more of its rewards.</summary>
public sealed partial class MarryPanelData : ExpeditionPane
{
    public const string MarryTips = "TIP_TEAM_MARRY";
    public const string MarryOnline = "TIP_TEAM_MARRY_ONLINE", MarryOffLine = "TIP_TEAM_MARRY_OFFLINE";
    public const string MarryInCopy = "TIP_TEAM_MARRY_IN_COPY";

    protected override int Type => ExperiencePanelLogic.EXPERIENCE_TEAM_COUPLE;

    protected override int Help => 143;

    protected override string Tip => MarryTips;

    public void UpdateBirefInfo(copy.S_C_Brief_Info? state)
    {
        if (state is null) return;
        normalCount_lbl.Text = Left(state.nRemainEnterCount);
        doubleSelect_go.SetActive(state.bBuyGainScale);
        challengeTip_lbl.Text = state.nMateState switch
        {
            copy.MateState.enOnline => Global.GetTip(MarryOnline),
            copy.MateState.enOffline => Global.GetTip(MarryOffLine),
            copy.MateState.enInCopy => Global.GetTip(MarryInCopy),
            _ => "",
        };
    }

    public void UpdateScaleResult() => doubleSelect_go.SetActive(true);

    public void DoubleClick()
    {
        if (!doubleSelect_go.ActiveSelf && CoupleGain.IsForHim()) CoupleGain.Offer();
    }

    public void TeamButtonClick() => SystemOpenUtil.OpenPanel(FormTeam);

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<copy.S_C_Brief_Info?>(ExperiencePanelLogic.Couple_CouplePanelData_UpdateBriefInfo, UpdateBirefInfo);
        this.Listen(ExperiencePanelLogic.Couple_CouplePanelData_UpdateScaleResult, UpdateScaleResult);
    }
}
