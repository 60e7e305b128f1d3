namespace Lantern;

/// <summary>A value, and what something adds to it. The template <c>generals-value</c>.</summary>
public sealed partial class ShenJiangAttrItemView : Component
{
    public int nameId;
    public long value;
    public long addvalue;

    public void SetInfo(int type, long now, long more)
    {
        (nameId, value, addvalue) = (type, now, more);
        attrName_lbl.Text = Global.GetAttributeNameWithSpace(type, false, 0, false, false);
        attrValue_lbl.Text = Global.GetAttributeNum(type, now);
        addValue_lbl.Text = "+" + Global.GetAttributeNum(type, more);
        HideAddValue(true);
    }

    public void HideAddValue(bool isShow)
    {
        add_go.SetActive(isShow && addvalue > 0);
        addValue_lbl.Node.SetActive(isShow && addvalue > 0);
    }
}
