using System.Globalization;

namespace Lantern.Practice;

/// <summary>Reads what stands in the cells of tables: numbers, and lists of them parted by bars and semicolons.</summary>
public static class Parse
{
    public static int Number(string cell) =>
        int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static float Decimal(string cell) =>
        float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>The numbers between <paramref name="separator"/>.</summary>
    public static int[] Numbers(string cell, char separator = ';') =>
        cell.Length == 0 ? [] : Array.ConvertAll(cell.Split(separator), Number);

    /// <summary>Groups of numbers: <c>1201;3|19011;100</c>.</summary>
    public static int[][] Groups(string cell) =>
        cell.Length == 0 ? [] : Array.ConvertAll(cell.Split('|'), group => Numbers(group));

    /// <summary>Things and how many of each; "-1" and "0" stand for none. What selling yields is joined by ":".</summary>
    public static IEnumerable<Pile> Piles(string cell) => Groups(cell.Replace(':', '|'))
        .Where(group => group.Length > 0 && group[0] > 0).Select(group => new Pile(group[0], group.Length > 1 ? group[1] : 1));

    /// <summary>The same from a column of pairs.</summary>
    public static IEnumerable<Pile> Piles(IEnumerable<DBVector2> pairs) =>
        pairs.Where(pair => pair._key > 0).Select(pair => new Pile(pair._key, pair._value));
}

/// <summary>So many of one thing.</summary>
public readonly record struct Pile(int Item, int Count)
{
    /// <summary>Given, they belong to their receiver for good. A cost takes both kinds.</summary>
    public bool Bound { get; init; }

    /// <summary>Given, no line says so: the panel that shows how it was won names it.</summary>
    public bool Untold { get; init; }

    /// <summary>One pile of each kind.</summary>
    public static IEnumerable<Pile> Sum(IEnumerable<Pile> piles) => piles.GroupBy(pile => pile with { Count = 0 })
        .Select(same => same.Key with { Count = (int)Math.Min(same.Sum(pile => (long)pile.Count), int.MaxValue) });

    /// <summary>Never overflows into a small price: too much stays more than anybody has.</summary>
    public static Pile operator *(Pile pile, int times) =>
        pile with { Count = (int)Math.Clamp((long)pile.Count * times, -1, int.MaxValue) };
}
