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

    /// <summary>Only the entries that have an amount; <paramref name="broken"/> hears of the others.</summary>
    public static List<CellPair> WholeOf(string? cell, Action<string>? broken = null)
    {
        var entries = (cell ?? "").Split('|', StringSplitOptions.RemoveEmptyEntries).ToLookup(entry => entry.Contains(';'));
        foreach (var entry in entries[false]) broken?.Invoke(entry);
        return [.. entries[true].Select(Of)];
    }
}
