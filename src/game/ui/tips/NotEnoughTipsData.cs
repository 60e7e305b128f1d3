namespace Lantern;

/// <summary>The line in place of an empty list.</summary>
public sealed partial class NotEnoughTipsData : Component
{
    public void SetTips(string tips, string tipsColor) =>
        tips_lbl.Text = $"{(string.IsNullOrEmpty(tipsColor) ? "[583e2c]" : tipsColor)}{tips}[-]";

    public void PlaySound() => Global.OpenCloseSound();
}
