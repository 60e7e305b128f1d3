namespace Lantern;

/// <summary>A line of what a soul card or its suit gives.</summary>
public sealed partial class EquipSignatureAttrItemView : Component
{
    public void InitData(TipLine line) => (attrType_lbl.Text, attrValue_lbl.Text) = (line.Name, line.Value);
}
