namespace Lantern.Practice;

/// <summary>A pile of things in one place, or a single piece with a state of its own.</summary>
public sealed class Item
{
    public int Type { get; set; }

    public int Count { get; set; } = 1;

    public bool Bound { get; set; }

    /// <summary>Seconds since 1970.</summary>
    public int Created { get; set; }

    public Kept Kept { get; set; } = new();

    /// <summary>What a feature keeps of this very piece. It goes wherever the piece goes, and the piece joins no pile any more.</summary>
    public T Keep<T>() where T : class, new() => Kept.Get<T>();

    /// <summary>The same without making one: for looking at pieces that may be anybody's.</summary>
    public T? Peek<T>() where T : class, new() => Kept.Has<T>() ? Kept.Get<T>() : null;

    public bool Joins(Item other) => Type == other.Type && Bound == other.Bound && Kept.IsEmpty && other.Kept.IsEmpty;

    /// <summary>So many of its kind, without its state.</summary>
    public Item Plain(int count) => new() { Type = Type, Count = count, Bound = Bound, Created = Created };
}
