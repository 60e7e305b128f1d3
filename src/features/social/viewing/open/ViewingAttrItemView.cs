namespace Lantern;

/// <summary>An attribute of another player, on the pages that show what he rides, wears and keeps.</summary>
public sealed partial class ViewingAttrItemView : Component
{
    /// <param name="attrValue2">The upper end, where there is one.</param>
    public void InitInfo(int attrId, string attrValue1, string attrValue2 = "")
    {
        if (JsonDB.Get_character_attributeDB(attrId) is null) return;
        attrName_lbl.Text = Global.GetAttributeName(attrId, false, 0, false);
        attrValue_lbl.Text = attrValue2.Length > 0 ? $"{attrValue1}-{attrValue2}" : attrValue1;
    }
}
