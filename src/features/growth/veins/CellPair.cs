namespace Lantern;

/// <summary>A cell such as <c>3402;1</c>: a thing or an attribute, and how much. What is no number counts as 0.</summary>
public readonly record struct CellPair(int Id, int Amount)
{
    public bool InBag => Amount > 0 && InterItemDef.GetItemNumInBag(Id) >= Amount;

    public string AttributeName => Global.GetDBAttriTypeName(Id, false);

    public string AttributeValue => Global.GetAttributeNum(Id, Amount);

    public static CellPair Of(string cell)
    {
        var parts = cell.Split(';');
        return new(parts[0].QXToInt(), parts.ElementAtOrDefault(1).QXToInt());
    }

    public static IEnumerable<CellPair> AllOf(string cell) => cell.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(Of);
}
