using SevenDayPacket;

namespace Lantern.Practice;

/// <summary>A tenth of the jade that somebody spends in seven days is put aside, and is his when they are over.</summary>
public sealed class RedPackets : Service
{
    private const int Length = 7, Share = 10;
    private const int ToShop = 1, ToClaim = 2, Over = 3;

    public override int Function => 10011;

    protected internal override void Opened(Player player, int function)
    {
        if (function == Function) player.Keep<SavedJade>().First = World.Get<Days>().Today;
    }

    protected internal override void Greet(Player player) => OfferIcons.Show(player, Function, StateOf(player) != Over);

    protected internal override void NewDay(Player player, int days)
    {
        Greet(player);
        Tell(player);
    }

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (deed != Deed.Spent || of != Money.Jade || StateOf(player) != ToShop) return;
        var (spent, day) = (player.Keep<SavedJade>().Spent, DayOf(player));
        spent[day] = (int)Math.Min(int.MaxValue, spent.GetValueOrDefault(day) + count);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = StateOf(player) == ToClaim ? 1 : 0;

    /// <summary>On his sixth day.</summary>
    protected internal override void Furnish(Player player)
    {
        var saved = player.Keep<SavedJade>();
        saved.First = World.Get<Days>().Today - 5;
        foreach (var (day, spent) in new[] { (1, 480), (2, 1260), (4, 300), (5, 2200) }) saved.Spent[day] = spent;
    }

    [Answer("SevenDayRedPacket", 100)]
    private void Tell(Player player)
    {
        var waits = Length + 1 - DayOf(player);
        var text = waits < 1 ? "RED_DAYS_DUE" : waits == 1 ? "RED_DAYS_LAST" : "RED_DAYS_SAYS";
        player.Tell(new PanelInfo
        {
            tabDiamond = [.. Enumerable.Range(1, Length).Select(day => SavedOn(player, day))], nSumDiamond = Sum(player),
            strDes = Starter.Say(text, waits), nButton = new() { nState = StateOf(player) },
        });
    }

    [Answer("SevenDayRedPacket", 200)]
    private void Claim(Player player)
    {
        if (StateOf(player) != ToClaim)
        {
            player.Refuse(StateOf(player) == Over ? "OFFER_CLAIMED" : "OFFER_LATER");
            return;
        }
        player.Keep<SavedJade>().IsClaimed = true;
        player.Reward(new Pile(Money.Jade, Sum(player)));
        player.Did(Deed.Played, Function);
        player.Tell(new ButtonState { nState = Over });
        Greet(player);
    }

    private int StateOf(Player player)
    {
        if (player.Keep<SavedJade>().IsClaimed) return Over;
        if (DayOf(player) <= Length) return ToShop;
        return Sum(player) > 0 ? ToClaim : Over;
    }

    private int DayOf(Player player) => World.Get<Days>().Today - player.Keep<SavedJade>().First + 1;

    /// <summary>A day that went by without a purchase has -1.</summary>
    private int SavedOn(Player player, int day)
    {
        if (player.Keep<SavedJade>().Spent.TryGetValue(day, out var spent)) return spent / Share;
        return day < DayOf(player) ? -1 : 0;
    }

    private static int Sum(Player player) => player.Keep<SavedJade>().Spent.Values.Sum(spent => spent / Share);

    public sealed class SavedJade
    {
        /// <summary>The first of the seven days.</summary>
        public int First { get; set; }

        /// <summary>By day, from 1 on.</summary>
        public Dictionary<int, int> Spent { get; set; } = [];

        public bool IsClaimed { get; set; }
    }
}
