using EscortPrincess;

namespace Lantern;

/// <summary>The princess has set out.</summary>
public sealed partial class EscortPrincessBeginPanelView : CustomBehavior
{
    public const string panelName = "escortprincessbeginpanel";

    public override void Init(object? param)
    {
        if (param is not S_C_BeginFight sides) return;
        leftCountry_spr.SpriteName = Global.GetNationSprName((UtilCountryType)sides.offensiveCountryId);
        rightCountry_spr.SpriteName = Global.GetNationSprName((UtilCountryType)sides.defenderCountryId);
    }

    public void FlyClick()
    {
        ToServer.EscortPrincess.FlyToEscortFromStartPopUp();
        CancelClick();
    }

    public void CancelClick() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnFirstFrame() => PrincessFigure.Show(princess_spr);
}
