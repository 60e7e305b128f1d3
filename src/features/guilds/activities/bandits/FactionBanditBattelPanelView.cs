namespace Lantern;

/// <summary>A small panel for the fight against bandits. Scripts fill it.</summary>
public sealed partial class FactionBanditBattelPanelView : CustomBehavior
{
    private const string panelName = "factionbanditbattelpanel";

    public void PlaySound() => Global.OpenCloseSound();

    private void TuiChuClick() => UIManager.GetInstance().Close(panelName);
}
