namespace Lantern;

/// <summary>An attribute and its value, which is pale while it is locked. The template <c>attribute-line</c>.</summary>
public sealed partial class AttrItemView : Component
{
    /// <summary>Of a value that counts, and of a locked one.</summary>
    public Colour colo1 = Colour.FromBytes(204, 141, 99), colo2 = Colour.FromBytes(146, 122, 113);

    /// <param name="attrMaxValueInfo">The upper end, where there is one.</param>
    /// <param name="space">Stands before a single value.</param>
    /// <param name="valueColor">A colour tag that takes the place of both colours.</param>
    public void InitInfo(
        string attrTipInfo, string attrValueInfo, bool unLockIs, string attrMaxValueInfo, Pivot valuePivot, string space, string valueColor)
    {
        var isRange = attrMaxValueInfo.Length > 0;
        var value = isRange ? StringHelper.GetAttackValueString(attrValueInfo, attrMaxValueInfo) : space + attrValueInfo;
        attr_lbl.Text = attrTipInfo + ":";
        attrValue_lbl.Pivot = valuePivot;
        attrValue_lbl.Text = valueColor + value;
        attrValue_lbl.Colour = valueColor.Length > 0 ? Colour.White : unLockIs ? colo1 : colo2;
    }

    public void PlaySound() => Global.OpenCloseSound();
}
