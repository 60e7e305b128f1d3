namespace Lantern;

/// <summary>A row with one attribute and what it would gain.</summary>
public sealed partial class CommonSingleAttrItemData : Component
{
    public Label? attr_lbl;
    public Label? addAttr_lbl;
    public Node? line_go;

    /// <param name="lbl_limit_size">The text shrinks to this width; less than 1: it takes what it needs.</param>
    /// <param name="is_percent">The gain is in hundredths of a percent.</param>
    public void InitData(
        CommonAttrData attr_data, bool show_line, long add_attr, int lbl_limit_size, bool is_percent, string add_color, string space)
    {
        if (attr_lbl)
        {
            attr_lbl.Overflow = lbl_limit_size < 1 ? Overflow.ResizeFreely : Overflow.ShrinkContent;
            if (lbl_limit_size >= 1) attr_lbl.Width = lbl_limit_size;
            attr_lbl.Text = attr_data.Text;
        }
        if (line_go) line_go.SetActive(show_line);
        if (!addAttr_lbl) return;
        addAttr_lbl.Node.SetActive(add_attr >= 1);
        addAttr_lbl.Text = add_color + space + (is_percent ? $"{add_attr / 100f:0.0}%" : add_attr);
    }

    public void PlaySound() => Global.OpenCloseSound();
}
