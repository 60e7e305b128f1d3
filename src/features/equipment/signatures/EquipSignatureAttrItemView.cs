namespace Lantern;

/// <summary>A line of what a soul card or its suit gives.</summary>
public sealed partial class EquipSignatureAttrItemView : Component
{
    public void InitData(TipLine line) => (attrType_lbl.Text, attrValue_lbl.Text) = (line.Name, line.Value);

    /// <param name="type_desp">Stands for the name of the attribute, unless it is empty.</param>
    /// <param name="attack_max">From 1 on, the value is the lower end of a range.</param>
    public void InitData(int attr_type, long attr_value, string type_desp, long attack_max) => InitData(new TipLine(
        type_desp.Length > 0 ? type_desp : Global.GetAttributeName(attr_type),
        attack_max < 1
            ? Global.GetAttributeNum(attr_type, attr_value)
            : StringHelper.GetAttackValueString(attr_value.ToString(), attack_max.ToString())));

    /// <summary>For a dark ground, where the name is light.</summary>
    public void InitData2(int attr_type, long attr_value, string type_desp, long attack_max) => InitData(
        attr_type,
        attr_value,
        type_desp.Length > 0 ? type_desp : Global.GetTip("SIGNATURE_LIGHT", Global.GetAttributeName(attr_type)),
        attack_max);

    /// <summary>Where the value ends.</summary>
    public void SetPos(float _x) => attrValue_lbl.Node.QXSetX(_x);
}
