namespace Lantern;

/// <summary>The values of a piece on the paper of <c>equip-gains</c>, each with what the work at hand would add.</summary>
public static class GainRows
{
    private const int AttackMin = 2, AttackMax = 3;
    private const int TextWidth = 232;

    /// <param name="gain">By attribute. Both ends of the attack share a row, which asks for the upper one.</param>
    /// <param name="bonus">What it has gained so far; follows the value in the same ink, since only what comes next is green.</param>
    public static void Fill(Grid grid, int typeId, Func<int, long> gain, Func<int, long>? bonus = null)
    {
        var values = Global.GetBasicAttribute(typeId);
        var joined = values.ContainsKey(AttackMin) && values.ContainsKey(AttackMax);
        var shown = values.Keys.Where(attribute => !joined || attribute != AttackMin);
        Rows.Fill<CommonSingleAttrItemData, int>(grid, grid.Node.Children[0], shown, (row, attribute) =>
        {
            var text = joined && attribute == AttackMax
                ? $"{Global.GetAttributeName(AttackMin)}  {StringHelper.GetAttackValueString(Number(AttackMin), Number(AttackMax))}"
                : $"{Global.GetAttributeName(attribute)}  {Number(attribute)}";
            if (bonus is not null) text += $" +{Global.GetAttributeNum(attribute, bonus(attribute))}";
            row.InitData(new(text), true, gain(attribute), TextWidth, false, "", "");
            // The row would round a small percentage to nothing.
            row.addAttr_lbl!.Text = Global.GetTip("EQUIP_GAIN", Global.GetAttributeNum(attribute, gain(attribute)));
        });

        string Number(int attribute) => Global.GetAttributeNum(attribute, values[attribute]);
    }
}
