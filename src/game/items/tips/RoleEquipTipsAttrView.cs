namespace Lantern;

/// <summary>An attribute of a piece of equipment: its value, and how much better or worse it is.</summary>
public sealed partial class RoleEquipTipsAttrView : Component
{
    private const int ForDifference = 80;

    public void InitData(string str) => Show(new TipLine(str, ""));

    /// <param name="add">Against the piece that is worn.</param>
    /// <param name="str_add">What strengthening gives.</param>
    public void InitData(int key, long value, long add, long str_add, int job) => Show(TipLine.Of(key, value, add, str_add, job));

    public void InitSpecialData(string desc, long add) => Show(new TipLine(desc, "", add, Math.Abs(add).ToString()));

    /// <param name="compared">A line beside it shows a difference: all values stand in one column.</param>
    public void Show(TipLine line, bool compared = false)
    {
        var differs = line.More != 0;
        (attr_lbl.Text, value_lbl.Text) = (line.Name, line.Value);
        // The name has the room that the value leaves.
        var right = -attr_lbl.Node.LocalPosition.X - (differs || compared ? ForDifference : 0);
        value_lbl.Node.QXSetX(right);
        attr_lbl.Width = (int)(right - value_lbl.Width - attr_lbl.Node.LocalPosition.X) - 8;
        tag_spr.Node.SetActive(differs);
        tag_spr.SpriteName = line.More > 0 ? "img_jiantou3" : "img_jiantou4";
        addAttr_lbl.Node.SetActive(differs);
        addAttr_lbl.Text = (line.More > 0 ? TipParts.Good : TipParts.Bad) + line.MoreText;
    }

    public void PlaySound() => Global.OpenCloseSound();
}
