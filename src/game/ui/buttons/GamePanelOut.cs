namespace Lantern;

/// <summary>A button that old layouts carry; a click does nothing.</summary>
public sealed class GamePanelOut : Component
{
    public PanelName OutTarget;
    public UIMsgReceive? _UIMSG;

    public enum PanelName
    {
        QUITOTHERPANEL,
    }
}
