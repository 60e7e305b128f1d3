using Lantern.Engine;

namespace Lantern;

/// <summary>The line in place of an empty list.</summary>
public partial class NotEnoughTipsData : Component
{
    public Label? label;

    public void SetTips(string tips, string tipsColor)
    {
        if (label) label.Text = $"{(tipsColor.Length == 0 ? "[583e2c]" : tipsColor)}{tips}[-]";
    }
}

/// <summary>One more button on the tip of an item.</summary>
public partial class UtilButtonParam
{
    /// <summary>The function whose red point it shows.</summary>
    public int btnSystemId;
    public string ButtonFont = "";
    public Action? CallBack;
}
