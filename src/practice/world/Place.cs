namespace Lantern.Practice;

/// <summary>A map with everything that is on it. Whoever is here sees all of it.</summary>
public sealed class Place(World world, string id, int line, mapinfoDB row, Footing footing)
{
    /// <summary>Maps are squares of this size; nothing stands on their edge.</summary>
    public const float Size = 120;

    private readonly List<Thing> things = [];

    public World World { get; } = world;

    public string Id { get; } = id;

    /// <summary>Which of the copies of a map this is, from 1 on.</summary>
    public int Line { get; } = line;

    public mapinfoDB Row { get; } = row;

    public Footing Footing { get; } = footing;

    /// <summary>A copy for some players alone: whoever comes here remembers his way back.</summary>
    public bool IsPrivate { get; init; }

    /// <summary>The dead are offered no ways back to life here; whoever owns the place raises them.</summary>
    public bool RaisesItsDead { get; set; }

    /// <summary>Nobody here learns who the others are.</summary>
    public bool IsMasked { get; set; }

    /// <summary>What was fought for here is decided: nobody is hurt any more.</summary>
    public bool IsAtPeace { get; set; }

    public IReadOnlyList<Thing> Things => things;

    public IEnumerable<Player> Players => things.OfType<Player>();

    public bool NoDuels => Row._special.Split('|').Contains("pkprohibit");

    public bool NoRiding => Row._special.Split('|').Contains("nomount");

    /// <summary>What falls here comes to its owner by itself, however far away he stands.</summary>
    public bool HandsOver => Row._special.Split('|').Contains("autopickup");

    public static bool Holds(float x, float y) => x is >= 1 and <= Size - 1 && y is >= 1 and <= Size - 1;

    public T? Find<T>(uint id) where T : Thing => things.Find(thing => thing.Id == id) as T;

    /// <summary>The things of a kind within reach, nearest first.</summary>
    public IEnumerable<T> Around<T>(float x, float y, float reach) where T : Thing =>
        things.OfType<T>().Where(thing => thing.Distance(x, y) <= reach).OrderBy(thing => thing.Distance(x, y));

    /// <summary>The way out that begins at a point; none nearly everywhere.</summary>
    public mapconnectDB? ExitAt(float x, float y) => JsonDB.mapconnectDBDict.Values.FirstOrDefault(way =>
        way._srcmapid == Id && float.Hypot(way._srcmapx - x, way._srcmapy - y) <= way._point + World.Rules.ExitSlack);

    /// <summary>
    /// At a point where many arrive, or as near as nobody stands inside another or in the way out. The golden angle fills a disc evenly.
    /// </summary>
    public (float X, float Y) Beside(float x, float y)
    {
        const int Most = 60;
        const float Elbow = 1.5f, Turn = 2.4f;
        return Enumerable.Range(0, Most)
            .Select(turn => (Away: Elbow * MathF.Sqrt(turn), Angle: Turn * turn))
            .Select(spot => Footing.Stop(x, y, x + spot.Away * MathF.Cos(spot.Angle), y + spot.Away * MathF.Sin(spot.Angle)))
            .Where(spot => Players.All(player => player.Distance(spot.X, spot.Y) >= Elbow / 2) && ExitAt(spot.X, spot.Y) is null)
            .FirstOrDefault((x, y));
    }

    /// <summary>Puts a thing onto the map and shows it to everybody here.</summary>
    public void Add(Thing thing)
    {
        if (thing.Id == 0) thing.Id = World.NewId();
        thing.Place = this;
        foreach (var message in thing.Introduce()) Tell(message, thing as Player);
        things.Add(thing);
    }

    public void Remove(Thing thing)
    {
        if (!things.Remove(thing)) return;
        thing.Place = null;
        Tell(new cNotifyMapBye { id = thing.Id });
    }

    /// <summary>Says something to everybody here, or to everybody but one.</summary>
    public void Tell(BinaryMessage message, Player? except = null)
    {
        foreach (var thing in things)
        {
            if (thing is Player player && player != except) player.Tell(message);
        }
    }
}
