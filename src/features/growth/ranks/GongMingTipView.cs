namespace Lantern;

/// <summary>A help text in a small window, for scripts.</summary>
public sealed partial class GongMingTipView : Component
{
    public void InitShowInfo(HelpDB help) => (title_lbl.Text, content_lbl.Text) = (help._module, help._content.Replace('#', '\n'));

    private void CloseClick() => Node.SetActive(false);
}
