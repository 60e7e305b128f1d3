namespace Lantern.Practice;

/// <summary>
/// Everything that goes on. It moves only when it is stepped, so a game that plays by itself can lead client and server by
/// one clock.
/// </summary>
public sealed class World
{
    /// <summary>The <c>scene_type</c> of a map that exists only as private copies.</summary>
    private const int Dungeon = 1;

    private readonly Dictionary<Type, Service> services;
    private readonly List<Place> places;
    private readonly Dictionary<string, Footing> footings = [];
    private readonly Func<string, NavGrid?>? grounds;
    private readonly Timetable timetable = new();
    private DateTimeOffset start;
    private uint lastId;
    private long nextSecond = 1000;

    /// <param name="grounds">Gives the grid of a map by the name of its file; without it nothing stands in anybody's way.</param>
    /// <param name="moreServices">Classes of services from outside this project.</param>
    public World(
        Starter starter, Characters characters, Tickets tickets, Random chance, DateTimeOffset start,
        Func<string, NavGrid?>? grounds = null, IEnumerable<Type>? moreServices = null)
    {
        KeptNames.Check();
        (Starter, Characters, Tickets, Chance, this.start) = (starter, characters, tickets, chance, start);
        this.grounds = grounds;
        places = [.. JsonDB.mapinfoDBDict.Where(map => map.Value._scene_type != Dungeon).SelectMany(map =>
            Enumerable.Range(1, map.Value._show_line == 1 ? Rules.Lines : 1)
                .Select(line => new Place(this, map.Key, line, map.Value, FootingOf(map.Value))))];
        services = Service.CreateAll(this, moreServices ?? []).ToDictionary(service => service.GetType());
        foreach (var service in services.Values) service.Start();
    }

    public Starter Starter { get; }

    public Rules Rules => Starter.Rules;

    public Characters Characters { get; }

    public Tickets Tickets { get; }

    public Random Chance { get; }

    /// <summary>With the addresses that it really has; none in a world without a web side.</summary>
    public ServerSettings? Settings { get; set; }

    /// <summary>All maps, each line of a map a place of its own, and the private copies that are open now.</summary>
    public IReadOnlyList<Place> Places => places;

    public IEnumerable<Service> Services => services.Values;

    /// <summary>Everybody who is in the world, also on the way between two maps.</summary>
    public List<Player> Players { get; } = [];

    /// <summary>Milliseconds since the server began.</summary>
    public long Now => timetable.Now;

    public DateTimeOffset Time => start.AddMilliseconds(Now) + Keep<Days.Skipped>().Time;

    /// <summary>The time in seconds since 1970, as clients are told it and as it is kept.</summary>
    public int Seconds => (int)Time.ToUnixTimeSeconds();

    /// <summary>
    /// Goes by the machine's clock from now on; false when it did already. It is never put back, or what was given on a day or in an
    /// hour would be given again.
    /// </summary>
    internal bool SetClock(DateTimeOffset clock)
    {
        var right = clock.AddMilliseconds(-Now);
        if (right < start) right = start.ToOffset(clock.Offset);
        if (right.Offset == start.Offset && right - start < TimeSpan.FromSeconds(1)) return false;
        start = right;
        return true;
    }

    /// <summary>What a feature keeps of the world: guilds, the auction. It is saved in one step with the characters.</summary>
    public T Keep<T>() where T : class, new() => Characters.Kept.Get<T>();

    /// <summary>
    /// A character by its role id, to be read and written like any player. One who is away stands on no map and hears nothing;
    /// use him at once and do not hold on to him.
    /// </summary>
    public Player? Reach(long roleId)
    {
        if (Players.Find(player => player.Role.Id == roleId) is { } here) return here;
        return Characters.Find(roleId) is not { } role ? null
            : new Player(this, role) { Name = role.Name, Level = role.Level, Life = role.Life, Mana = role.Mana };
    }

    public T Get<T>() where T : Service => (T)services[typeof(T)];

    public Place? Find(string map, int line = 1) => places.Find(place => place.Id == map && place.Line == line && !place.IsPrivate);

    /// <summary>An empty copy of a map that no way leads to; it lasts until it is closed.</summary>
    public Place Open(string map)
    {
        var row = JsonDB.Get_mapinfoDB(map) ?? throw new ArgumentException($"There is no map {map}.");
        places.Add(new Place(this, map, 1, row, FootingOf(row)) { IsPrivate = true });
        return places[^1];
    }

    public void Close(Place place) => places.Remove(place);

    public uint NewId() => ++lastId;

    public bool Happens(double percent) => Chance.NextDouble() * 100 < percent;

    public void After(long milliseconds, Action action) => timetable.After(milliseconds, action);

    public void Step(long milliseconds)
    {
        var end = Now + milliseconds;
        while (nextSecond <= end)
        {
            timetable.RunUntil(nextSecond, Failed);
            Each(service => service.EverySecond());
            nextSecond += 1000;
        }
        timetable.RunUntil(end, Failed);
        foreach (var player in Players.Where(player => player.NextSecond <= Now).ToArray())
        {
            player.NextSecond = Now + 1000;
            Each(player, service => service.EverySecond(player));
        }
        Each(service => service.Step());
    }

    /// <summary>Tells every service; one that fails does not keep the others from hearing it.</summary>
    public void Each(Action<Service> action) => Each(services.Values, action);

    internal static void Each(IEnumerable<Service> some, Action<Service> action)
    {
        foreach (var service in some)
        {
            try
            {
                action(service);
            }
            catch (Exception error)
            {
                Log.Error(error);
            }
        }
    }

    /// <summary>Tells the services whose function is open to a character.</summary>
    public void Each(Player player, Action<Service> action) => Each(service =>
    {
        if (service.Serves(player)) action(service);
    });

    /// <summary>Asks them until one takes the matter on; false when none does.</summary>
    public bool First(Player player, Func<Service, bool> takes) => services.Values.Any(service => service.Serves(player) && takes(service));

    /// <summary>Says something to everybody in the world.</summary>
    public void Tell(BinaryMessage message, Player? except = null)
    {
        foreach (var player in Players)
        {
            if (player != except) player.Tell(message);
        }
    }

    private Footing FootingOf(mapinfoDB map) =>
        footings.GetValueOrDefault(map._vdm) ?? (footings[map._vdm] = new Footing(grounds?.Invoke(map._vdm)));

    private static void Failed(Exception error) => Log.Error(error);

    /// <summary>All traits of a player, and those without his blessings.</summary>
    internal (Traits All, Traits Lasting) TraitsOf(Player player)
    {
        var given = new Traits();
        Each(player, service => service.AddTraits(player, given));
        return (Sum(blessed: true), Sum(blessed: false));

        Traits Sum(bool blessed)
        {
            var traits = new Traits(given.All);
            if (player.IsCompany) Get<Company>().MakeUsual(player, traits, fighting: blessed);
            if (blessed) traits.Add(player.Buffs);
            traits[Trait.MostLife] += traits[Trait.Life];
            return traits;
        }
    }
}
