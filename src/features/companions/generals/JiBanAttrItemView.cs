namespace Lantern;

/// <summary>A value of a bond or of a formation. The template <c>generals-fact</c>.</summary>
public sealed partial class JiBanAttrItemView : Component
{
    public void SetInfo(int type, int value) => NextSetInfo(type, value);

    public void NextSetInfo(int type, long value)
    {
        attrName_lbl.Text = Global.GetAttributeName(type);
        attrValue_lbl.Text = "+" + Global.GetAttributeNum(type, value);
    }
}
