using System.Collections.Concurrent;

namespace Lantern.Practice;

/// <summary>
/// What a character did. Each is reported once, by <see cref="Player.Did"/>, with what it was done to and a count. Features
/// name their deeds by their function ids, so whoever counts them needs to know no class of theirs.
/// </summary>
public enum Deed
{
    /// <summary>Of a function or activity: one step, round, draw or entry, whatever came of it.</summary>
    Played,
    /// <summary>Of a function: the round or fight was won. Of the market: a lot was sold.</summary>
    Won,
    /// <summary>Of a function: the count is the level, grade, floor or number owned now. The highest is kept, not the sum.</summary>
    Reached,
    /// <summary>Of a recharge type: the count is the price.</summary>
    Recharged,
    /// <summary>Of a shop: the count is the number of goods.</summary>
    Bought,
    /// <summary>Of a quest.</summary>
    Finished,

    // The rest is reported for everybody.

    /// <summary>The count is the character's level; the highest is kept.</summary>
    Levelled,
    /// <summary>He was in the world on one more day.</summary>
    Came,
    /// <summary>Of a monster's row.</summary>
    Slew,
    /// <summary>Of a boss's row; it is also <see cref="Slew"/>.</summary>
    SlewBoss,
    Gathered,
    /// <summary>Of a thing or money.</summary>
    Got,
    /// <summary>Of a thing or money that was paid.</summary>
    Spent,
    /// <summary>Of a thing that was used from the bag.</summary>
    Used,
}

/// <summary>A deed as rows name it: <c>played;104803</c>, or <c>slew</c> for any monster.</summary>
public readonly record struct Goal(Deed Deed, int Of = 0)
{
    /// <summary>Red points read hundreds of them each second.</summary>
    private static readonly ConcurrentDictionary<string, Goal> Known = [];

    public static Goal Read(string cell) => Known.GetOrAdd(cell, Parsed);

    public bool Counts(Deed deed, int of) => deed == Deed && (Of == 0 || Of == of);

    private static Goal Parsed(string cell)
    {
        var parts = cell.Split(';');
        return new(Enum.Parse<Deed>(parts[0], ignoreCase: true), Parse.Number(parts.ElementAtOrDefault(1) ?? ""));
    }
}
