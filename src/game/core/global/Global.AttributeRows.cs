namespace Lantern;

public static partial class Global
{
    /// <summary>
    /// One row an attribute below the grid, with lines between them; rows that are there are used again, those left over are
    /// hidden. Both ends of the attack may share the first row.
    /// </summary>
    /// <param name="attr_dic">The two ends of the attack are taken out of it when they share a row.</param>
    public static void SetCommonAttributeItem(
        Dictionary<int, long> attr_dic, List<CommonSingleAttrItemData>? item_list, Grid item_grid, ScrollView? item_sv,
        bool show_special_attack) =>
        FillAttributeRows(attr_dic, show_special_attack, item_list ?? [], item_grid, line: true);

    /// <summary>The same from a column of a table, without lines and from the top; of a repeated attribute the first holds.</summary>
    public static void SetCommonAttributeItem(
        DBVectorL2[] attr_arry, List<CommonSingleAttrItemData>? item_list, Grid item_grid, ScrollView? item_sv, bool show_special_attack)
    {
        var attributes = new Dictionary<int, long>();
        foreach (var attribute in attr_arry) attributes.TryAdd(attribute._key, attribute._value);
        FillAttributeRows(attributes, show_special_attack, item_list ?? [], item_grid, line: false);
        if (item_sv) item_sv.ResetPosition();
    }

    private static void FillAttributeRows(
        Dictionary<int, long> attributes, bool joinAttack, List<CommonSingleAttrItemData> items, Grid grid, bool line)
    {
        List<CommonAttrData> rows = [];
        if (joinAttack && attributes.TryGetValue(AttackMin, out var min) && attributes.TryGetValue(AttackMax, out var max))
        {
            attributes.Remove(AttackMin);
            attributes.Remove(AttackMax);
            rows.Add(new CommonAttrData(line ? BothEnds(min, max) : StringHelper.GetAttackValue(min, max, 4)));
        }
        rows.AddRange(attributes.Select(attribute => new CommonAttrData(attribute.Key, attribute.Value)));
        for (var i = 0; i < rows.Count; i++)
        {
            if (i == items.Count)
            {
                if (!uiMsgReceive || !uiMsgReceive.commonSingleAttrPrefab) return;
                if (AddWidget<CommonSingleAttrItemData>(grid.Node, uiMsgReceive.commonSingleAttrPrefab) is not { } made) return;
                items.Add(made);
            }
            items[i].Node.QXShow();
            items[i].InitData(rows[i], line, 0, 0, false, "[45BC55]", "");
        }
        for (var i = rows.Count; i < items.Count; i++) items[i].Node.QXHide();
        grid.Reposition();
    }

    private static string BothEnds(long min, long max) =>
        $"{ColorFormatHelper.GetAttrTypeColorHex()}{GetAttributeName(AttackMin)}:[-]    {ColorFormatHelper.GetAttrValueColorHex()}"
        + $"{GetAttributeNum(AttackMin, min)}-{GetAttributeNum(AttackMin, max)}";
}
