/*
 * Shows one or two attributes in a row. A single one lets the left label grow as its text needs;
 * with two it is held at a width of 200 and its text shrinks, to leave room for the right one,
 * which is emptied when there is no second attribute.
 */
namespace Lantern;

/// <summary>A row with one or two attributes.</summary>
public sealed partial class CommonAttrItemData : Component
{
    private const int Half = 200;

    public void InitData(CommonAttrData left, CommonAttrData? right, bool show_line)
    {
        attrLeft_lbl.Overflow = right is null ? Overflow.ResizeFreely : Overflow.ShrinkContent;
        if (right is not null) attrLeft_lbl.Width = Half;
        attrLeft_lbl.Text = left.Text;
        attrRight_lbl.Text = right?.Text ?? "";
        line_go.SetActive(show_line);
    }

    public void PlaySound() => Global.OpenCloseSound();
}
