/*
 * Writes the name of an attribute and its two values into three labels; both numbers are formatted
 * under the same key, so they can be compared directly.
 */
namespace Lantern;

/// <summary>An attribute before and after.</summary>
public sealed partial class CommonLevelUpAttrItemView : Component
{
    public void InitData(int key, long value, long next_attr)
    {
        attrType_lbl.Text = Global.GetAttributeName(key, show_selfName: true);
        attrValue_lbl.Text = Global.GetAttributeNum(key, value);
        nextAttr_lbl.Text = Global.GetAttributeNum(key, next_attr);
    }

    public void PlaySound() => Global.OpenCloseSound();
}
