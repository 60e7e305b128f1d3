namespace Lantern.Practice;

/// <summary>Dungeons that a leader calls his team into: raids, mine, isles, the garden for two, and the extreme bosses.</summary>
public sealed partial class TeamDungeons : CopyKind, IBossPage
{
    private const int Isles = 1000, Mine = 1002, Garden = 1003, Den = 1004, Barrow = 1005;
    private const int EntriesADay = 2, HelpsADay = 3;

    /// <summary>What somebody gets who went along without an entry.</summary>
    private const int HelperAwards = 40053;

    public override int Function => 113110;

    protected internal override bool Has(int type) => type is Isles or Mine or Garden or Den or Barrow;

    /// <summary>The isles and the garden are asked for by their type, the others by their row.</summary>
    protected internal override void Enter(Player player, int type, int layer)
    {
        if (Trips().FirstOrDefault(trip => trip.Type == type) is { } trip) Call(player, trip);
    }

    protected internal override copy.S_C_Brief_Info? Brief(Player player, int type)
    {
        if (Trips().FirstOrDefault(trip => trip.Type == type) is not { } trip) return null;
        var brief = new copy.S_C_Brief_Info
        {
            nCopyTypeID = type, nRemainEnterCount = EntriesLeft(player, trip), nRemainAssistCount = HelpsLeft(player, trip),
        };
        if (type == Garden) (brief.nMateState, brief.bBuyGainScale) = (MateOf(player), HasDoubleGain(player));
        return brief;
    }

    /// <summary>Whoever has a page open sees the new entries.</summary>
    protected internal override void NewDay(Player player, int days)
    {
        ShowRaids(player);
        ShowMine(player);
        Show(player);
        foreach (var type in new[] { Isles, Garden }) player.Tell(Brief(player, type)!);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        foreach (var group in Trips().GroupBy(trip => trip.Function))
        {
            var open = group.Where(trip => player.Level >= trip.Level && Before(player, trip) is null);
            points[group.Key] = open.Sum(trip => EntriesLeft(player, trip));
        }
    }

    protected internal override void Furnish(Player player) =>
        player.Keep<TeamDungeonsWon>().Ids.Add(Trips().First(trip => trip.Type == Mine).Id);

    private static IEnumerable<Trip> Trips() =>
    [
        .. JsonDB.group_copy_configDBDict.Values.Select(row => row._copy_type == 1
            ? new Trip(Den, row._id, 113111, row._name, row._map_id, row._map_id, row._need_level, row._front_awards)
            : new Trip(Barrow, row._id, 113112, row._name, row._map_id, row._map_id, row._need_level, row._front_awards)),
        .. JsonDB.zdfb_configDBDict.Values.OrderBy(row => row._id).Select((row, i) =>
            new Trip(Mine, row._id, 1003, row._name, "deepmine", "deepmine" + (i + 1), row._need_level, row._front_awards)),
        Common(Isles, 1172, "hermitage"), Common(Garden, 1174, "twolamps"),
        .. ExtremeBosses.Select(row => new Trip(Extreme, row._fb_index, 1336, row._name, row._boss_map, "extreme" + row._fb_index,
            row._level, ExtremeAwards)),
    ];

    private static Trip Common(int type, int function, string map)
    {
        var row = JsonDB.Get_copy_common_configDB(type * 10000 + 1)!;
        return new(type, type * 10000 + 1, function, row._copy_name, map, map, row._limit_level, row._front_daily_finish_awards);
    }

    private static int EntriesLeft(Player player, Trip trip) => EntriesADay
        + player.Today<TeamEntriesBought>().GetValueOrDefault(trip.Id) - player.Today<TeamEntries>().GetValueOrDefault(trip.Counted);

    /// <summary>In the mine, on the isles and against extreme bosses one may go along without an entry, for a smaller thanks.</summary>
    private static int HelpsLeft(Player player, Trip trip) =>
        trip.Type is Mine or Isles or Extreme ? HelpsADay - player.Today<TeamHelps>().GetValueOrDefault(trip.Type) : 0;

    private static void Count(Dictionary<int, int> times, int id) => times[id] = times.GetValueOrDefault(id) + 1;

    /// <summary>Everybody has said yes.</summary>
    private void SetOut(Trip trip, List<Player> party)
    {
        var real = party.FindAll(player => !player.IsCompany);
        var helpers = real.FindAll(player => EntriesLeft(player, trip) < 1);
        var instances = World.Get<Instances>();
        var friends = party.FindAll(player => player.IsCompany);
        var run = new Run(helpers, friends)
        {
            Map = trip.Map, Type = trip.Type, Id = trip.Id, Function = trip.Function, Seconds = 600, TakesBack = true, Name = trip.Name,
            Rewards = Previews.For(real[0], trip.Awards),
            Waves = instances.Waves(trip.Waves, trip.KeepsLevel ? trip.Level : Math.Max(trip.Level, real.Max(player => player.Level))),
            OnWin = winner => winner.Keep<TeamDungeonsWon>().Ids.Add(trip.Id),
        };
        if (!instances.Enter(real[0], run, party)) return;
        foreach (var player in real)
        {
            if (helpers.Contains(player)) Count(player.Today<TeamHelps>(), trip.Type);
            else Count(player.Today<TeamEntries>(), trip.Counted);
        }
        foreach (var friend in friends) World.Get<Company>().Follow(friend, real[0]);
    }

    /// <param name="Id">Its row, by which entries are counted.</param>
    /// <param name="Waves">Their name in <c>waves.csv</c>.</param>
    private sealed record Trip(int Type, int Id, int Function, string Name, string Map, string Waves, int Level, int Awards)
    {
        /// <summary>An extreme boss is as strong as its page says; all others grow with whoever comes.</summary>
        public bool KeepsLevel => Type == Extreme;

        /// <summary>The extreme bosses share their entries.</summary>
        public int Counted => Type == Extreme ? Type : Id;
    }

    private sealed class Run(List<Player> helpers, List<Player> friends) : Instance
    {
        public List<Player> Friends => friends;

        protected internal override void Left(Player player) => Place.World.Get<TeamDungeons>().SendHome(this, player);

        protected internal override IEnumerable<Pile> Promised(Player player)
        {
            if (helpers.Exists(helper => helper.Role == player.Role)) return Previews.For(player, HelperAwards);
            return Type == Garden && HasDoubleGain(player) ? Rewards.Select(pile => pile * GainPrice().Scale) : Rewards;
        }
    }

    public sealed class TeamEntries : Daily;

    public sealed class TeamEntriesBought : Daily;

    public sealed class TeamHelps : Daily;

    public sealed class TeamDungeonsWon
    {
        public HashSet<int> Ids { get; set; } = [];
    }
}
