using Lantern.Engine;

namespace Lantern;

/// <summary>An attribute of a piece of equipment: its value, and how much better or worse it is.</summary>
public sealed partial class RoleEquipTipsAttrView : Component
{
    public void InitData(string str)
    {
        attr_lbl.Text = str;
        value_lbl.Text = "";
    }

    /// <param name="add">Against the piece that is worn.</param>
    /// <param name="str_add">What strengthening gives.</param>
    public void InitData(int key, long value, long add, long str_add, int job)
    {
        InitSpecialData(Global.GetAttributeName(key, false, job), add);
        SetValue(Global.GetAttributeNum(key, value) + (str_add > 0 ? $" [8FDC9A]+{str_add}[-]" : ""));
    }

    public void InitSpecialData(string desc, long add)
    {
        InitData(desc);
        value_lbl.Node.QXSetX(add == 0 ? 184 : 102);
        tag_spr.Node.SetActive(add != 0);
        tag_spr.SpriteName = add > 0 ? "arrow-better" : "arrow-worse";
        addAttr_lbl.Node.SetActive(add != 0);
        addAttr_lbl.Text = (add > 0 ? "[8FDC9A]" : "[FF8A70]") + Math.Abs(add);
    }

    public void SetValue(string value) => value_lbl.Text = value;

    public void PlaySound() => Global.OpenCloseSound();
}
