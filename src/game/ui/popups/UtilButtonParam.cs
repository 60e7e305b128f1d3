namespace Lantern;

/// <summary>One more button on the tip of an item.</summary>
public partial class UtilButtonParam
{
    /// <summary>The button shows the red point of this function; 0 for none.</summary>
    public int btnSystemId;
    public string ButtonFont = "";
    public Action? CallBack;
}
