namespace Lantern;

/// <summary>Awards as the tables of the shared server write them: <c>item;count|item;count</c>.</summary>
internal static class FarAwards
{
    /// <summary>What is not a pair is passed over; a count that is no number is 0.</summary>
    public static IEnumerable<(int Item, int Count)> Read(string awards) =>
        from part in StringHelper.SplitString(awards, '|')
        let pair = part.Split(';')
        where pair.Length == 2
        select (pair[0].QXToInt(), pair[1].QXToInt());
}
