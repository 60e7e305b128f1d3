using FuBenDisplayInfo;
using lxmk;

namespace Lantern.Practice;

/// <summary>Six floors on which everybody fights everybody. Three victories lead one floor deeper; the clock ends it.</summary>
public sealed partial class RiftCave : Service
{
    private const string Name = "rift", Maps = "lxmk";
    private const int Chart = 148, Floors = 6, NeededVictories = 3, ForVictory = 10, ForFall = 5;
    private const int Window = 47, FloorTalk = 1, Block = 4;

    /// <summary>Seconds for the scores; milliseconds until the fallen rise, and from the third victory to the next floor.</summary>
    private const int Reading = 20, Mourning = 5000, Breath = 1500;

    private const int Quietly = 0;

    private readonly Dictionary<int, Place> floors = [];

    /// <summary>Where the scores of the last event are read.</summary>
    private readonly List<Place> closing = [];

    /// <summary>Everybody in the present event, by role id.</summary>
    private readonly Dictionary<long, Runner> runners = [];

    /// <summary>Who has seen the page since the rift opened.</summary>
    private readonly HashSet<long> informed = [];

    public override int Function => Functions.RiftCave;

    private TimedEvents Timetable => World.Get<TimedEvents>();

    private bool IsOpen => Timetable[Name].Runs;

    /// <summary>The chart is one across servers, so each row names its own.</summary>
    protected internal override void Start() => World.Get<Charts>().Add(Chart, BestScore, _ => World.Settings?.ServerId ?? 1);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = IsOpen && !informed.Contains(player.Role.Id) ? 1 : 0;

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Name) return;
        // Whoever still reads the last scores gets back how he fought outside.
        CloseFloors();
        runners.Clear();
        informed.Clear();
    }

    /// <summary>Everybody who has fought is paid, also when he has left.</summary>
    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name != Name) return;
        SendRivalsHome();
        var ranking = runners.Values.Where(runner => runner.Score > 0).OrderByDescending(runner => runner.Score).ToList();
        foreach (var runner in runners.Values.Where(runner => !runner.IsCompany)) Settle(runner, ranking);
        foreach (var place in floors.Values) place.IsAtPeace = true;
        closing.AddRange(floors.Values);
        floors.Clear();
        World.After((Reading + 3) * 1000, CloseFloors);
    }

    /// <summary>However he got out.</summary>
    protected internal override void Arrived(Player player)
    {
        if (player.IsCompany || !runners.TryGetValue(player.Role.Id, out var runner) || !runner.IsInside) return;
        if (player.Place!.Id.StartsWith(Maps, StringComparison.Ordinal)) return;
        runner.IsInside = false;
        // A war that he went to from here has given him its mode already.
        if (World.Get<Instances>().Of(player) is not Battle) World.Get<AttackModes>().Set(player, player.Role.OwnMode);
        FreeRivals();
    }

    protected internal override void Left(Player player)
    {
        World.After(0, FreeRivals);
        if (!player.IsCompany && runners.TryGetValue(player.Role.Id, out var runner)) runner.IsInside = false;
    }

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is not Player { Dead: true } fallen || FloorOf(fallen) is not { } floor) return;
        if (by.Master is { } victor && victor != fallen && FloorOf(victor) == floor) Win(victor, floor);
        if (fallen.IsCompany) return;
        var runner = RunnerOf(fallen);
        runner.Falls++;
        runner.Victories = 0;
        Describe(fallen);
        World.After(Mourning, () => Raise(fallen, floor));
    }

    [Answer("lxmk", 100)]
    private void Enter(Player player)
    {
        if (player.Dead || player.Place is null) return;
        if (FloorOf(player) is not null)
        {
            player.Refuse("WORLD_THERE_ALREADY");
            return;
        }
        if (!IsOpen)
        {
            player.Refuse("RIFT_CLOSED");
            return;
        }
        if (World.Get<Instances>().Of(player) is { IsOver: false })
        {
            player.Refuse("INSTANCE_INSIDE");
            return;
        }
        var isNew = !runners.ContainsKey(player.Role.Id);
        var runner = RunnerOf(player);
        runner.IsInside = true;
        informed.Add(player.Role.Id);
        GoTo(player, runner.Floor);
        if (isNew) player.Did(Deed.Played, Function);
    }

    [Answer("lxmk", 500)]
    private void Inform(Player player) => informed.Add(player.Role.Id);

    [Answer("lxmk", 600)]
    private void Preview(Player player)
    {
        if (FloorOf(player) is not null) Describe(player);
    }

    private static lieximoku_configDB Settings => JsonDB.Get_lieximoku_configDB(1)!;

    private static Pile? PrizeOf(int floor)
    {
        var text = floor switch
        {
            2 => Settings._rise_raward_2,
            3 => Settings._rise_raward_3,
            4 => Settings._rise_raward_4,
            5 => Settings._rise_raward_5,
            6 => Settings._rise_raward_6,
            _ => "",
        };
        return text.Split('*') is [_, var thing, ..] ? Parse.Piles(thing).First() : null;
    }

    private int? FloorOf(Player player) =>
        floors.Where(floor => floor.Value == player.Place).Select(floor => (int?)floor.Key).FirstOrDefault();

    private Runner RunnerOf(Player player)
    {
        if (runners.TryGetValue(player.Role.Id, out var runner)) return runner;
        return runners[player.Role.Id] = new(player.Role.Id, player.Name, player.IsCompany);
    }

    private void GoTo(Player player, int floor)
    {
        if (!floors.TryGetValue(floor, out var place))
        {
            floors[floor] = place = World.Open(Maps + floor);
            place.RaisesItsDead = place.IsMasked = true;
        }
        var (x, y) = place.Beside(place.Row._trans_x, place.Row._trans_y);
        World.Get<Travel>().Go(player, place, x, y, direction: Travel.Inwards(x, y));
        World.Get<AttackModes>().Set(player, AttackModes.All);
        World.Get<Healing>().Give(player, player.MostLife, player.MostMana);
        player.Tell(new cNotifyFBCountDown { limittime = Timetable.SecondsLeft(Name) });
        player.Tell(Window, FloorTalk, new FloorTips { nFloor = floor });
        Describe(player);
        FreeRivals();
        CallRivals(player, place);
    }

    private void Raise(Player player, int floor)
    {
        if (!player.Dead || FloorOf(player) != floor) return;
        // Whoever fought by himself goes on with it.
        World.Get<Revivals>().Rise(player, IsOpen ? Revivals.Here : Quietly);
        var (x, y) = player.Place!.Beside(player.Place.Row._trans_x, player.Place.Row._trans_y);
        World.Get<Walking>().Put(player, x, y);
    }

    private void Win(Player victor, int floor)
    {
        var runner = RunnerOf(victor);
        if (victor.IsCompany)
        {
            runner.Score += ForFall;
            return;
        }
        runner.Kills++;
        runner.Victories++;
        runner.Score += ForVictory * floor;
        // The next one is waiting already.
        World.Get<Healing>().Give(victor, victor.MostLife / 2);
        // Whoever left before he was taken down has more of them.
        if (runner.Victories >= NeededVictories && floor < Floors) World.After(Breath, () => Rise(victor, floor));
        foreach (var player in floors[floor].Players.ToArray()) Describe(player);
    }

    private void Rise(Player player, int floor)
    {
        var runner = RunnerOf(player);
        if (!IsOpen || player.Dead || FloorOf(player) != floor || runner.Victories < NeededVictories) return;
        (runner.Floor, runner.Victories) = (floor + 1, 0);
        if (player.Today<RiftPrizes>().TryAdd(runner.Floor, 1) && PrizeOf(runner.Floor) is { } prize) player.Reward(prize);
        GoTo(player, runner.Floor);
    }

    private void Settle(Runner runner, List<Runner> ranking)
    {
        if (World.Reach(runner.Id) is not { } player) return;
        var place = ranking.IndexOf(runner) + 1;
        var row = JsonDB.lieximoku_award_configDBDict.Values.FirstOrDefault(row => row._min_rank <= place && place <= row._max_rank);
        if (row is not null && player.Today<RiftPrizes>().TryAdd(0, place)) player.Reward(Previews.For(player, row._awards_front));
        var best = player.Today<RiftScores>();
        best[0] = Math.Max(best.GetValueOrDefault(0), runner.Score);
        if (FloorOf(player) is not { } floor) return;
        if (player.Dead) Raise(player, floor);
        var best10 = ranking.Take(10).ToArray();
        player.Tell(new AwardPanel
        {
            nSelfRank = place, nSelfScore = runner.Score, nCountDown = Reading,
            strName = [.. best10.Select(other => other.Name)], nScore = [.. best10.Select(other => other.Score)],
        });
    }

    private void CloseFloors()
    {
        foreach (var place in closing)
        {
            foreach (var player in place.Players.ToArray()) World.Get<Travel>().GoBack(player);
            World.Close(place);
        }
        closing.Clear();
    }

    /// <summary>The left panel: five lines, and what is paid for the places and the floors.</summary>
    private void Describe(Player player)
    {
        if (player.Client is null || FloorOf(player) is not { } floor) return;
        var runner = RunnerOf(player);
        var toGo = Math.Max(0, NeededVictories - runner.Victories);
        var next = floor == Floors ? Starter.Say("RIFT_LOWEST") : Starter.Say("RIFT_TO_GO", toGo);
        var best = runners.Values.Max(other => other.Score);
        var lines = Starter.Say("RIFT_LINES", floor, next, runner.Falls, runner.Kills, runner.Score, best);
        player.Tell(new RankInfos
        {
            iIndex = Block, mRankInfo = new() { stringDesp = lines },
            mRewardInfo = [.. Prizes(player).Select((prize, i) => Reward(i + 1, prize.Title, prize.Piles))],
        });
    }

    private static IEnumerable<(string Title, IEnumerable<Pile> Piles)> Prizes(Player player)
    {
        string[] places = ["RIFT_FIRST", "RIFT_SECOND", "RIFT_FOURTH", "RIFT_OTHERS"];
        foreach (var (title, row) in places.Zip(JsonDB.lieximoku_award_configDBDict.Values))
        {
            yield return (title, Previews.For(player, row._awards_front));
        }
        yield return ("RIFT_FLOORS", Pile.Sum(Enumerable.Range(2, Floors - 1).Select(PrizeOf).OfType<Pile>()));
    }

    private static otherReward Reward(int index, string title, IEnumerable<Pile> piles) => new()
    {
        mIndex = index, strAwardDes = Starter.Say(title),
        itemList = [.. piles.Select(pile => new CommonSpace.AwardItemNode { nItemID = pile.Item, nItemMinNum = pile.Count })],
    };

    /// <summary>The company has been down there as well, the strong ones deeper.</summary>
    private long BestScore(Player player)
    {
        if (!player.IsCompany) return player.Today<RiftScores>().GetValueOrDefault(0);
        return player.HasOpen(Function) ? player.Level * 4 + player.Role.Id % 7 * 10 : 0;
    }

    private sealed class Runner(long id, string name, bool isCompany)
    {
        public long Id { get; } = id;

        public string Name { get; } = name;

        public bool IsCompany { get; } = isCompany;

        public int Floor { get; set; } = 1;

        /// <summary>On this floor, since he last fell.</summary>
        public int Victories { get; set; }

        public int Kills { get; set; }

        public int Falls { get; set; }

        public int Score { get; set; }

        public bool IsInside { get; set; }
    }

    /// <summary>Floors that were paid today, and under 0 the place.</summary>
    public sealed class RiftPrizes : Daily;

    public sealed class RiftScores : Weekly;
}
