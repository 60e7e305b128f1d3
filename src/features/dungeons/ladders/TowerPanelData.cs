namespace Lantern;

/// <summary>The tower, as one of the ladders.</summary>
public sealed partial class TowerPanelData : Component
{
    /// <summary>Its entry was chosen.</summary>
    public void Init()
    {
    }
}
