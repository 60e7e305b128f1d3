namespace Lantern;

/// <summary>The palace.</summary>
public sealed partial class PalacePanelData : Component
{
    /// <summary>Its entry was chosen.</summary>
    public void Init()
    {
    }
}
