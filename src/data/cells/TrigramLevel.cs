namespace Lantern;

/// <summary>A trigram at one of its levels. The array of the wings and that of the divine weapons have a table each.</summary>
/// <param name="Slot">Its place in the array, from 1.</param>
/// <param name="Bonus">In hundredths of a percent.</param>
/// <param name="Needs">The experience that fills the level: a kind and an amount for each bar.</param>
/// <param name="Cost">Of the next level.</param>
/// <param name="Icons">Locked, open and lit.</param>
public sealed record TrigramLevel(int Id, string Name, int Slot, int OpenLevel, string Bonus, string Needs, string Cost, string Icons)
{
    /// <summary>The kind of experience that yang feeds; all others are yin.</summary>
    public const int Yang = 100;

    /// <summary>The key of a row is the trigram times this, plus the level.</summary>
    public const int Levels = 1000;

    public static TrigramLevel? Of(GossipArrayDB? row) => row is null ? null
        : new(row._id, row._name, row._posId, row._open_level, row._attributes, row._level_exp, row._level_cost, row._stateIcon);

    public static TrigramLevel? Of(godWeapon_gossipArrayDB? row) => row is null ? null
        : new(row._id, row._name, row._posId, row._open_level, row._attributes, row._level_exp, row._level_cost, row._stateIcon);

    /// <summary>The entries of a cell that are two numbers, with the place that each has in it.</summary>
    public static IEnumerable<(int Index, int Kind, int Amount)> Pairs(string cell)
    {
        foreach (var (i, entry) in cell.Split('|').Index())
        {
            if (entry.Split(';') is [var kind, var amount, ..] && int.TryParse(kind, out var first) && int.TryParse(amount, out var second))
            {
                yield return (i, first, second);
            }
        }
    }
}
