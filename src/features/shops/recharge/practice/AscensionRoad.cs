using Misc;

namespace Lantern.Practice;

/// <summary>A road that is bought once and walked by deeds, within a month from the day when it opens.</summary>
public sealed class AscensionRoad : Service
{
    private const int ForSale = 0, Bought = 1, Over = 2;
    private const int Grade = 3801, Month = 30 * 24 * 60 * 60;

    public override int Function => 2221;

    private Dictionary<int, Goal> Goals => field ??=
        Starter.Rows("road.csv").ToDictionary(row => Parse.Number(row["task"]), row => Goal.Read(row["goal"]));

    protected internal override void Opened(Player player, int function)
    {
        if (function != Function) return;
        var ascent = player.Keep<Ascent>();
        ascent.Until = World.Seconds + Month;
        // He has come on this day, too.
        foreach (var (task, goal) in Goals.Where(task => task.Value.Deed == Deed.Came)) ascent.Done[task] = (int)Deeds.Today(player, goal);
    }

    protected internal override void Greet(Player player) =>
        player.Tell(new s_c_flyUpRoad_cd { cd = StateOf(player) == Over ? 0 : SecondsLeft(player) });

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (StateOf(player) == Over) return;
        var tasks = Goals.Where(task => task.Value.Counts(deed, of) && !IsDone(player, task.Key)).Select(task => task.Key).ToList();
        if (tasks.Count == 0) return;
        foreach (var task in tasks) player.Keep<Ascent>().Done[task] = (int)Math.Min(Needs(task), DoneOf(player, task) + count);
        // The panel may lie open below the window of the task.
        Tell(player);
    }

    protected internal override void Paying(Player player, Payment payment)
    {
        if (payment.Type != Grade || StateOf(player) == ForSale) return;
        payment.Refusal = player.Keep<Ascent>().IsBought ? "ROAD_BOUGHT" : "ROAD_OVER";
    }

    protected internal override void Paid(Player player, Payment payment)
    {
        if (payment.Type != Grade) return;
        player.Keep<Ascent>().IsBought = true;
        player.Alert(Starter.Say(payment.Receipt));
        Greet(player);
        Tell(player);
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        if (player.Keep<Ascent>().IsClaimed) traits.Add(Starter.Setting("FlyUpRoad_Attr"));
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = StateOf(player) == Bought && IsDone(player) ? 1 : 0;

    protected internal override void Furnish(Player player)
    {
        foreach (var task in Goals.Keys) player.Keep<Ascent>().Done[task] = Needs(task) / (task + 1);
    }

    [Answer("misc", 125)]
    private void Tell(Player player) => player.Tell(new s_c_flyUpRoad_data
    {
        state = StateOf(player), cd = SecondsLeft(player),
        finishList = [.. JsonDB.flyUpRoad_confDBDict.Keys.Order().Select(task => DoneOf(player, task))],
    });

    [Answer("misc", 126)]
    private void Claim(Player player)
    {
        if (StateOf(player) != Bought) player.Refuse(player.Keep<Ascent>().IsClaimed ? "OFFER_CLAIMED" : "OFFER_BUY_FIRST");
        else if (!IsDone(player)) player.Refuse("ROAD_NOT_DONE");
        else
        {
            player.Keep<Ascent>().IsClaimed = true;
            player.Reward(Parse.Piles(Starter.Setting("FlyUpRoad_Award")));
            player.Did(Deed.Played, Function);
            player.Renew();
            Greet(player);
        }
        Tell(player);
    }

    private static int Needs(int task) => JsonDB.Get_flyUpRoad_confDB(task)?._param ?? 0;

    private static int DoneOf(Player player, int task) => player.Keep<Ascent>().Done.GetValueOrDefault(task);

    private static bool IsDone(Player player, int task) => DoneOf(player, task) >= Needs(task);

    private bool IsDone(Player player) => Goals.Keys.All(task => IsDone(player, task));

    /// <summary>Whoever has bought it may take his time.</summary>
    private int StateOf(Player player)
    {
        var ascent = player.Keep<Ascent>();
        return ascent.IsClaimed ? Over : ascent.IsBought ? Bought : ascent.Until > World.Seconds ? ForSale : Over;
    }

    private int SecondsLeft(Player player)
    {
        var ascent = player.Keep<Ascent>();
        return ascent.IsBought ? Month : (int)Math.Max(0, ascent.Until - World.Seconds);
    }

    public sealed class Ascent
    {
        /// <summary>Until when it is for sale.</summary>
        public long Until { get; set; }

        public bool IsBought { get; set; }

        public bool IsClaimed { get; set; }

        /// <summary>What was done, by task.</summary>
        public Dictionary<int, int> Done { get; set; } = [];
    }
}
