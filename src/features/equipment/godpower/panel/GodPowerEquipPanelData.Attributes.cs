/*
 * Fills the attribute list of the chosen system and draws the box of a suit, both with two
 * attributes to a row through the same Fill. The attributes come from a server answer, are put in
 * the order of the table and cut into pairs. A suit takes its names and gains from its table row,
 * and which members are worn from the phases handed in.
 */
using GodPowerEquip;

namespace Lantern;

// What the chosen system gives.
public sealed partial class GodPowerEquipPanelData
{
    private void UpdateGodPowerEquipPanelData(S_C_GodPowerPanelData given)
    {
        // Drops an answer for a system that is not the chosen one; a late answer would otherwise
        // cover the newer choice.
        if (!lastSelectTypeItemData || given.nSystemId != SystemId) return;
        // An attribute without a table row sorts as 0, and equal ones keep the order in which they
        // came.
        var sorted = given.attrList.OrderBy(attribute => JsonDB.Get_character_attributeDB(attribute.nAttrType)?._sort ?? 0)
            .Select(attribute => new CommonAttrData(attribute.nAttrType, attribute.nValue)).Where(attribute => attribute.attrValue != 0);
        GodPowerEquipSuitItemData.Fill(attrItem_grid, CommonAttrItem_pref, sorted.Chunk(2));
        basicAttrNoTips_tf.SetActive(given.attrList.Count == 0);
        values_table.Reposition();
        attrAll_sv.ResetPosition();
    }
}

/// <summary>A suit: how many of its members are worn, which, and what all together give.</summary>
public sealed partial class GodPowerEquipSuitItemData : Component
{
    public List<Label> memberNameLblList = [];
    public Colour enoughSuitColor, notEnoughSuitColor;

    /// <summary>Two attributes to a row.</summary>
    public static void Fill(Grid grid, Node template, IEnumerable<CommonAttrData[]> pairs) =>
        Rows.Fill<CommonAttrItemData, CommonAttrData[]>(grid, template, pairs, (row, pair) =>
            row.InitData(pair[0], pair.ElementAtOrDefault(1), true));

    /// <param name="phases">Of the worn members; 0 for a missing one.</param>
    public void Show(GodPowerEquipSuitDB? suit, int[] phases)
    {
        if (suit is null) return;
        var names = suit._suitMemberName.Split(';');
        // Label, name and phase are matched by place, so phases must follow the order of
        // _suitMemberName. The shortest of the three ends the loop.
        foreach (var ((label, name), phase) in memberNameLblList.Zip(names).Zip(phases))
        {
            (label.Text, label.Colour) = (name, phase > 0 ? enoughSuitColor : notEnoughSuitColor);
        }
        var worn = phases.Take(names.Length).Count(phase => phase > 0);
        suitName_lbl.Text = $"{suit._suitName} ({worn}/{phases.Length})";
        suitName_lbl.Colour = worn < phases.Length ? notEnoughSuitColor : enoughSuitColor;
        // The bonus text gets a row to itself: three attributes and a bonus make rows of two, one
        // and one.
        var rows = suit._fixedAttr.Select(pair => new CommonAttrData(pair._key, pair._value)).Chunk(2);
        Fill(suitAttr_grid, row_pref, suit._addBaseAttrScale > 0 ? rows.Append([new(suit._addBaseAttrScaleDesc)]) : rows);
    }
}
