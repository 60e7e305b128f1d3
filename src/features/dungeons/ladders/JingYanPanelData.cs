namespace Lantern;

/// <summary>The dream.</summary>
public sealed partial class JingYanPanelData : Component
{
    /// <summary>Its entry was chosen.</summary>
    public void Init()
    {
    }

    /// <summary>A chest was tapped.</summary>
    public void ShowTipPanel(string type, int state, string rewerdData)
    {
    }
}
