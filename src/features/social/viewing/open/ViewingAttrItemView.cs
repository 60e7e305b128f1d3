namespace Lantern;

/// <summary>An attribute of another player, on the pages that show what he rides, wears and keeps.</summary>
public sealed partial class ViewingAttrItemView : Component
{
    private const int AttackLow = 2, AttackHigh = 3;

    /// <summary>A line for each attribute, in the order given; both ends of the attack share one.</summary>
    public static void Fill(Grid grid, Node template, IReadOnlyCollection<(int Type, double Value)> values)
    {
        var high = values.Where(value => value.Type == AttackHigh).Select(Text).FirstOrDefault();
        var isRange = high is not null && values.Any(value => value.Type == AttackLow);
        var lines = values.Where(value => !isRange || value.Type != AttackHigh);
        Rows.Fill<ViewingAttrItemView, (int Type, double Value)>(grid, template, lines, (line, value) =>
            line.InitInfo(value.Type, Text(value), isRange && value.Type == AttackLow ? high! : ""));

        static string Text((int Type, double Value) value) => Global.GetAttributeNum(value.Type, value.Value);
    }

    /// <param name="attrValue2">The upper end, where there is one.</param>
    public void InitInfo(int attrId, string attrValue1, string attrValue2 = "")
    {
        if (JsonDB.Get_character_attributeDB(attrId) is null) return;
        attrName_lbl.Text = Global.GetAttributeName(attrId, false, 0, false);
        attrValue_lbl.Text = attrValue2.Length > 0 ? $"{attrValue1}-{attrValue2}" : attrValue1;
    }
}
