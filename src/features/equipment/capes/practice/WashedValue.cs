namespace Lantern.Practice;

/// <summary>A value that washing has rolled.</summary>
public sealed record WashedValue(int Trait, int Amount, int Stars, bool Locked = false)
{
    /// <summary>As many new values as there are old ones, no trait twice; locked ones stay in their places.</summary>
    /// <param name="pool">The traits that may come, with what one star of each gives.</param>
    public static List<WashedValue> Roll(IReadOnlyList<WashedValue?> old, IEnumerable<Pile> pool, int mostStars, Random chance)
    {
        var open = new Queue<Pile>(pool.Where(each => !old.Any(kept => kept is { Locked: true } && kept.Trait == each.Item))
            .OrderBy(_ => chance.Next()));
        return [.. old.Select(value => value is { Locked: true } ? value : Fresh(open.Dequeue()))];

        WashedValue Fresh(Pile star)
        {
            // The lower of two throws: many stars are rare.
            var stars = 1 + Math.Min(chance.Next(mostStars), chance.Next(mostStars));
            return new(star.Item, star.Count * stars, stars);
        }
    }

    public static Traits Sum(IEnumerable<WashedValue> values)
    {
        var traits = new Traits();
        foreach (var value in values) traits.Add(value.Trait, value.Amount);
        return traits;
    }
}
