namespace Lantern.Practice;

/// <summary>A range of places. A feature hands its own to <see cref="Bags.Add"/> when it starts.</summary>
/// <param name="Holds">The things that come here in place of the bag, and are counted and taken here; none for a mere store.</param>
public sealed record SideBag(int First, int Size, Func<itemdefDB, bool>? Holds = null)
{
    /// <summary>Its own things lie in piles; otherwise each lies alone.</summary>
    public bool Piles { get; init; }

    /// <summary>The number by which clients ask to have it sorted.</summary>
    public int? SortFlag { get; init; }

    public IEnumerable<int> Places => Enumerable.Range(First, Size);

    public bool Has(int position) => position >= First && position < First + Size;

    public IEnumerable<KeyValuePair<int, Item>> Of(Player player) =>
        player.Role.Items.SkipWhile(place => place.Key < First).TakeWhile(place => place.Key < First + Size);

    public int Room(Player player) => Size - Of(player).Count();

    /// <summary>The first empty place.</summary>
    public int? Free(Player player) => Places.Where(place => !player.Role.Items.ContainsKey(place)).Cast<int?>().FirstOrDefault();
}
