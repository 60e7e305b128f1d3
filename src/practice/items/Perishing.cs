namespace Lantern.Practice;

/// <summary>Things of <c>lifetimes.csv</c> last so many seconds from when they were made, also while their owner is away.</summary>
public sealed class Perishing : Service
{
    private const int TimeLimit = 16;

    /// <summary>The client shows the time that it was last told.</summary>
    private const int RetoldEvery = 60;

    private Dictionary<int, int> lifetimes = [];

    protected internal override void Start() =>
        lifetimes = Starter.Rows("lifetimes.csv").ToDictionary(row => Parse.Number(row["item"]), row => Parse.Number(row["seconds"]));

    protected internal override void Made(Item piece)
    {
        if (lifetimes.TryGetValue(piece.Type, out var seconds)) piece.Keep<Lifetime>().Ends = World.Seconds + seconds;
    }

    protected internal override void Describe(Player owner, Item piece, item.SingleItemData entry)
    {
        if (piece.Peek<Lifetime>() is not { } lifetime) return;
        entry.baseData!.remainTime = Math.Max(1, lifetime.Ends - World.Seconds);
        entry.baseData.itemFlags |= TimeLimit;
        lifetime.ToldAt = World.Seconds;
    }

    protected internal override void EverySecond(Player player)
    {
        foreach (var (position, piece) in player.Role.Items.Where(place => place.Value.Peek<Lifetime>() is not null).ToArray())
        {
            var lifetime = piece.Keep<Lifetime>();
            if (lifetime.Ends <= World.Seconds) Perish(player, position, piece);
            else if (World.Seconds - lifetime.ToldAt >= RetoldEvery) World.Get<Bags>().Tell(player, position);
        }
    }

    private void Perish(Player player, int position, Item piece)
    {
        World.Get<Bags>().TakeFrom(player, position, piece.Count);
        player.Alert(Starter.Say("ITEMS_PERISHED", JsonDB.Get_itemdefDB(piece.Type)?._name ?? ""));
        if (!Bags.IsWorn(position)) return;
        player.Renew();
        player.ShowLooks();
    }

    public sealed class Lifetime
    {
        public int Ends { get; set; }

        /// <summary>The second in which a client last heard of it.</summary>
        internal int ToldAt { get; set; }
    }
}
