using Lantern.Engine;

namespace Lantern;

public static partial class Global
{
    /// <summary>
    /// One row an attribute below the grid; rows that are there are used again, those left over are hidden. Both ends of the
    /// attack may share the first row.
    /// </summary>
    /// <param name="attr_dic">The two ends of the attack are taken out of it when they share a row.</param>
    public static void SetCommonAttributeItem(
        Dictionary<int, long> attr_dic, List<CommonSingleAttrItemData>? item_list, Grid item_grid, ScrollView? item_sv, bool show_special_attack)
    {
        List<CommonAttrData> rows = [];
        if (show_special_attack && attr_dic.TryGetValue(AttackMin, out var min) && attr_dic.TryGetValue(AttackMax, out var max))
        {
            attr_dic.Remove(AttackMin);
            attr_dic.Remove(AttackMax);
            rows.Add(new CommonAttrData(StringHelper.GetAttackValue(min, max, 4)));
        }
        rows.AddRange(attr_dic.Select(attribute => new CommonAttrData(attribute.Key, attribute.Value)));
        FillAttributeRows(rows, item_list ?? [], item_grid);
        if (item_sv) item_sv.ResetPosition();
    }

    /// <summary>The same from a column of a table; of a repeated attribute the first holds.</summary>
    public static void SetCommonAttributeItem(
        DBVectorL2[] attr_arry, List<CommonSingleAttrItemData>? item_list, Grid item_grid, ScrollView? item_sv, bool show_special_attack)
    {
        var attributes = new Dictionary<int, long>();
        foreach (var attribute in attr_arry) attributes.TryAdd(attribute._key, attribute._value);
        SetCommonAttributeItem(attributes, item_list, item_grid, item_sv, show_special_attack);
    }

    private static void FillAttributeRows(List<CommonAttrData> rows, List<CommonSingleAttrItemData> items, Grid grid)
    {
        for (var i = 0; i < rows.Count; i++)
        {
            if (i == items.Count)
            {
                if (!uiMsgReceive || !uiMsgReceive.commonSingleAttrPrefab) return;
                if (AddWidget<CommonSingleAttrItemData>(grid.Node, uiMsgReceive.commonSingleAttrPrefab) is not { } made) return;
                items.Add(made);
            }
            items[i].Node.QXShow();
            items[i].InitData(rows[i], true, 0, 0, false, "[45BC55]", "");
        }
        for (var i = rows.Count; i < items.Count; i++) items[i].Node.QXHide();
        grid.Reposition();
    }
}
