namespace Lantern;

/// <summary>The trial.</summary>
public sealed partial class TrialPanelData : Component
{
    /// <summary>Its entry was chosen.</summary>
    public void Init()
    {
    }
}
