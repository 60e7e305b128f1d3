namespace Lantern.Practice;

/// <summary>Puts people, monsters and plants where they belong, and brings back what was slain or gathered.</summary>
public sealed class Population : Service
{
    private const int BossWindow = 64;

    /// <summary>When the things that are gone come back.</summary>
    private readonly Dictionary<(Place, Spawn), long> due = [];

    /// <summary>Bosses that their feature brings back, with the seconds until then; none while nobody knows when.</summary>
    public List<(Spawn Boss, Func<int?> SecondsAway)> LedByFeatures { get; } = [];

    protected internal override void Start()
    {
        foreach (var spawn in Starter.Spawns)
        {
            var places = World.Places.Where(place => place.Id == spawn.Map).ToArray();
            if (places.Length == 0 || Make(spawn) is null) Log.Error($"{spawn.Name} has no place or no row in the tables.");
            else foreach (var place in places) place.Add(Make(spawn)!);
        }
    }

    /// <summary>Takes a thing away and lets another of its kind come after its time.</summary>
    public void Replace(Thing thing, Spawn spawn, long stays)
    {
        var place = thing.Place!;
        // At once where it can be: a second request for the same thing would replace it twice.
        if (stays > 0) World.After(stays, () => place.Remove(thing));
        else place.Remove(thing);
        if (spawn.Once) return;
        var away = stays + spawn.Respawn * 1000L;
        due[(place, spawn)] = World.Now + away;
        World.After(away, () => place.Add(Make(spawn)!));
    }

    /// <summary>The request names no map, and he may look at any: he hears of all bosses, on his own line where there is one.</summary>
    [Answer("BossStateDis", 100)]
    private void TellBosses(Player player)
    {
        var answer = new BossStateDis.MapBoss();
        // As the map writes them, with their marks: it looks for a name within its lines, and one may begin like another.
        var names = JsonDB.handbook_seedeDBDict.Values.ToLookup(line => line._monid, line => line._name);
        var bosses = Starter.Spawns.Where(spawn => spawn.Type == ThingKind.Monster && JsonDB.Get_mondefDB(spawn.Kind)?._boss_type > 0);
        foreach (var spawn in bosses)
        {
            if ((player.Place?.Id == spawn.Map ? player.Place : World.Find(spawn.Map)) is not { } place) continue;
            Add(spawn, (int)Math.Max(0, (due.GetValueOrDefault((place, spawn)) - World.Now + 999) / 1000));
        }
        foreach (var (boss, secondsAway) in LedByFeatures)
        {
            if (secondsAway() is { } seconds) Add(boss, seconds);
        }
        player.Tell(BossWindow, 1, answer);

        void Add(Spawn boss, int seconds) => answer.listInfo.Add(new BossStateDis.BossReliveInfo
        {
            strBossName = names[$"{boss.Kind}"].FirstOrDefault(boss.Name), nReliveState = seconds > 0 ? 0 : 1, nReliveTime = seconds,
        });
    }

    private Thing? Make(Spawn spawn) => spawn.Type switch
    {
        ThingKind.Person when JsonDB.Get_npcdefDB(spawn.Kind) is { } row => new Person(spawn, row),
        ThingKind.Monster when JsonDB.Get_mondefDB(spawn.Kind) is { } row => new Monster(World, spawn, row),
        ThingKind.Plant => new Plant(spawn),
        ThingKind.Light => new MarshLight(spawn),
        _ => null,
    };
}
