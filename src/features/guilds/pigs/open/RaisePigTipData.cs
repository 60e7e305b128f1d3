namespace Lantern;

/// <summary>A notice about the guild's pig: up to three buttons, of which the right one may cost something.</summary>
public sealed class RaisePigTipData
{
    public string Title = "";
    public string Text = "";

    /// <summary>An empty caption hides its button.</summary>
    public string LButtonFont = "";
    public string MButtonFont = "";
    public string RButtonFont = "";

    /// <summary>The icon and the amount of what the right button costs.</summary>
    public string RCostIconName = "";
    public int RCostNum;

    public PigTipPanelView.ButtonClick? LCallBack;
    public PigTipPanelView.ButtonClick? MCallBack;
    public PigTipPanelView.ButtonClick? RCallBack;
}
