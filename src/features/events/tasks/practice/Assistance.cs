namespace Lantern.Practice;

/// <summary>
/// The town helps whoever wants to grow. Its hub shows one thing after the other: three calls for help that run on a clock, what the
/// day before had left, and now and then a level for nothing. With nothing left it is gone.
/// </summary>
public sealed class Assistance : Service
{
    private const int Assistants = 1322, OpensAt = 20;
    private const int FreeLevel = 1, Missed = 2, Calls = 3, Nothing = 0;
    private const int Publish = 1, FinishNow = 2, Claim = 3;
    private const int Free = 0, Running = 1, Finished = 2, None = 3;

    /// <summary>Minutes of what a level earns in an hour, by the kind of the call.</summary>
    private static readonly int[] Minutes = [0, 2, 3, 5];

    /// <summary>Each ten levels give one for nothing.</summary>
    private const int Decade = 10;
    private static readonly Pile[] Gifts = [new(Money.Silver, 2000), new(1217, 3)];

    protected internal override void Greet(Player player) => ShowButton(player);

    protected internal override void Levelled(Player player) => ShowButton(player);

    protected internal override void NewDay(Player player, int days) => ShowButton(player);

    protected internal override void Furnish(Player player) => player.Keep<HelpBook>().LevelTakenAt = 0;

    /// <summary>A call is over and waits to be claimed, or there is a level for nothing.</summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Assistants] = player.Keep<HelpBook>().Ends.Values.Any(end => end <= World.Time.ToUnixTimeSeconds())
            || TypeFor(player) == FreeLevel ? 1 : 0;

    private static int Reward(Player player, int kind) =>
        player.World.Starter.ScaleAt(player.Level).Wage(Money.Experience, Minutes[kind]).Count;

    private static int Left(helpSystemXSCfgDB row, Player player) =>
        Math.Max(0, row._finish_num - player.Today<ClaimedCalls>().GetValueOrDefault(row._id));

    private void ShowButton(Player player) => player.Tell(new HelpSystem.S_C_ShowHelpSystem { isShow = TypeFor(player) != Nothing });

    private int TypeFor(Player player) => player.Level < OpensAt ? Nothing
        : JsonDB.helpSystemXSCfgDBDict.Values.Any(row => Left(row, player) > 0) ? Calls
        : World.Services.OfType<IRetrieval>().Any(service => service.HasMissed(player)) ? Missed
        : MayRise(player) ? FreeLevel
        : Nothing;

    private bool MayRise(Player player) => player.Keep<HelpBook>().LevelTakenAt / Decade < player.Level / Decade
        && World.Services.Min(service => service.MostLevel(player)) > player.Level && Starter.Levels.ContainsKey(player.Level + 1);

    private HelpSystem.xuanShangInfo State(Player player, helpSystemXSCfgDB row)
    {
        var (now, reward) = (World.Time.ToUnixTimeSeconds(), Reward(player, row._id));
        var ends = player.Keep<HelpBook>().Ends.TryGetValue(row._id, out var end) ? end : 0;
        return new HelpSystem.xuanShangInfo
        {
            xuanShangId = row._id, nPublishNum = Left(row, player), getExp = reward, nCountdown = (int)Math.Max(0, ends - now),
            canLevel = World.Get<Growth>().After(player, reward).Level.ToString(),
            xuanShangState = Left(row, player) == 0 ? None : ends == 0 ? Free : ends > now ? Running : Finished,
        };
    }

    [Answer("HelpSystem", 100)]
    private void Show(Player player)
    {
        var hub = new HelpSystem.S_C_OpenPanel { openType = TypeFor(player) };
        if (hub.openType == FreeLevel)
        {
            (hub.nCanLevelUp, hub.awardStr) = (player.Level + 1, string.Join('|', Gifts.Select(pile => $"{pile.Item};{pile.Count}")));
        }
        else if (hub.openType == Calls)
        {
            hub.xuanShangLish.AddRange(JsonDB.helpSystemXSCfgDBDict.Values.Select(row => State(player, row)));
            var all = JsonDB.helpSystemXSCfgDBDict.Values.Sum(row => (long)Reward(player, row._id) * Left(row, player));
            hub.xuanshangMaxLevelUp = World.Get<Growth>().After(player, all).Level;
        }
        player.Tell(hub);
        ShowButton(player);
    }

    [Answer("HelpSystem", 200)]
    private void Click(Player player, HelpSystem.C_S_ClickXsButton ask)
    {
        if (player.Level < OpensAt || JsonDB.Get_helpSystemXSCfgDB(ask.xuanShangId) is not { } row) return;
        var (state, ends) = (State(player, row), player.Keep<HelpBook>().Ends);
        if (state.xuanShangState != ask.clickType - 1) return;
        switch (ask.clickType)
        {
            case Publish when player.Pay(PriceOf(row, player)):
                ends[row._id] = World.Time.ToUnixTimeSeconds() + row._countdown;
                player.Did(Deed.Played, Assistants);
                break;
            case FinishNow when player.Pay(PriceOfHaste(row, state.nCountdown)):
                ends[row._id] = World.Time.ToUnixTimeSeconds();
                break;
            case Claim:
                ends.Remove(row._id);
                player.Today<ClaimedCalls>()[row._id] = player.Today<ClaimedCalls>().GetValueOrDefault(row._id) + 1;
                player.Reward(new Pile(Money.Experience, state.getExp));
                break;
        }
        player.Tell(State(player, row));
    }

    [Answer("HelpSystem", 300)]
    private void TakeLevel(Player player)
    {
        if (TypeFor(player) != FreeLevel) return;
        player.Keep<HelpBook>().LevelTakenAt = player.Level;
        World.Get<Growth>().Raise(player, player.Level + 1);
        player.Reward(Gifts);
        Show(player);
    }

    /// <summary>Each call of the day costs more than the one before.</summary>
    private static IEnumerable<Pile> PriceOf(helpSystemXSCfgDB row, Player player)
    {
        var more = row._publish_step * (row._finish_num - Left(row, player));
        var price = Parse.Piles(row._publish_consumeId).Select(first => first with { Count = first.Count + more });
        return price.Where(pile => pile.Count > 0);
    }

    /// <summary>Time is sold in whole units.</summary>
    private static IEnumerable<Pile> PriceOfHaste(helpSystemXSCfgDB row, int seconds)
    {
        var units = (seconds + row._second - 1) / row._second;
        return Parse.Piles(row._finish_consumeId).Select(unit => unit * units);
    }

    public sealed class ClaimedCalls : Daily;

    public sealed class HelpBook
    {
        /// <summary>When each running call ends, in seconds since 1970.</summary>
        public Dictionary<int, long> Ends { get; set; } = [];

        public int LevelTakenAt { get; set; }
    }
}

/// <summary>Whoever gives back what somebody missed.</summary>
public interface IRetrieval
{
    bool HasMissed(Player player);
}
