namespace Lantern;

/// <summary>For scripts: stands on the ground of the panel and does nothing by itself.</summary>
public sealed class InvitorPanelView : Component
{
    public void GuanBiClick() { }

    public void PlaySound() => Global.OpenCloseSound();
}
