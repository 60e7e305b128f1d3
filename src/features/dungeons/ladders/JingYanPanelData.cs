namespace Lantern;

/// <summary>The dream.</summary>
public sealed partial class JingYanPanelData : Component
{
    /// <summary>Its entry was chosen.</summary>
    public void Init()
    {
    }
}
