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
        if (SecondsLeft(piece) is not { } left) return;
        entry.baseData!.remainTime = Math.Max(1, left);
        entry.baseData.itemFlags |= TimeLimit;
    }

    protected internal override void EverySecond()
    {
        var bags = World.Get<Bags>();
        foreach (var player in World.Players)
        {
            foreach (var (position, piece) in player.Role.Items.Where(place => SecondsLeft(place.Value) is not null).ToArray())
            {
                if (SecondsLeft(piece) <= 0)
                {
                    bags.TakeFrom(player, position, piece.Count);
                    player.Alert(Starter.Say("ITEMS_PERISHED", JsonDB.Get_itemdefDB(piece.Type)?._name ?? ""));
                    if (position < 0) player.Renew();
                }
                else if (SecondsLeft(piece) % RetoldEvery == 0)
                {
                    bags.Tell(player, position);
                }
            }
        }
    }

    private int? SecondsLeft(Item piece) => piece.Peek<Lifetime>()?.Ends - World.Seconds;

    public sealed class Lifetime
    {
        public int Ends { get; set; }
    }
}
