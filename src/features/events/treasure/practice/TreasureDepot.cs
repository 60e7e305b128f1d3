namespace Lantern.Practice;

/// <summary>Where the hunts lay what they find. Things leave it for the bag, and never come back.</summary>
public sealed class TreasureDepot : Service
{
    /// <summary>Clients ask by this number to have it sorted.</summary>
    private const int SortKind = 2;

    public static SideBag Store { get; } = new(2000, 120) { SortFlag = SortKind };

    protected internal override void Start() => World.Get<Bags>().Add(Store);

    protected internal override bool Move(Player player, int from, int to)
    {
        if (!Store.Has(from) || !World.Get<Bags>().Bag(player).Has(to)) return false;
        World.Get<Bags>().BringBack(player, from);
        return true;
    }
}
