namespace Lantern;

/// <summary>A help text beside talismans. The template <c>talisman-tip</c>.</summary>
public sealed partial class TalismanTipView : Component
{
    public void InitShowInfo(HelpDB row) => (title_lbl.Text, content_lbl.Text) = (row._module, row._content.Replace('#', '\n'));

    public void CloseClick()
    {
        Node.SetActive(false);
        LoggerHelper.Debug("关闭页面");
    }
}
