namespace Lantern;

/// <summary>What a cape gives back when it is taken apart: shown by the client, paid by the practice server.</summary>
internal static class CapeRefund
{
    /// <summary>The fixed return first, then all that training took.</summary>
    /// <param name="columns">The levels of its trained values.</param>
    public static IEnumerable<(int Item, int Count)> Of(IReadOnlyList<int> columns)
    {
        var always = from entry in JsonDB.Get_EquipPublicDB(1)?._capeDecomposeItem ?? []
                     from pair in CellPair.WholeOf(entry)
                     select (Item: pair.Id, Count: pair.Amount);
        var trained = from row in JsonDB.EquipCapeCultureDBDict.Values.DistinctBy(row => (row._attrColumnId, row._attrColumnLevel))
                      where row._attrColumnLevel >= 1 && row._attrColumnLevel < columns.ElementAtOrDefault(row._attrColumnId - 1)
                      orderby row._attrColumnId, row._attrColumnLevel
                      from cost in row._consume
                      select (Item: cost._key, Count: cost._value);
        return always.Concat(trained).GroupBy(pile => pile.Item, (item, piles) => (item, piles.Sum(pile => pile.Count)));
    }
}
