namespace Lantern.Practice;

/// <summary>Puts people, monsters and plants where they belong, and brings back what was slain or gathered.</summary>
public sealed class Population : Service
{
    protected internal override void Start()
    {
        foreach (var spawn in Starter.Spawns) Appear(spawn);
    }

    /// <summary>Takes a thing away and lets another of its kind come after its time.</summary>
    public void Replace(Thing thing, Spawn spawn, long stays)
    {
        World.After(stays, () => thing.Place?.Remove(thing));
        World.After(stays + spawn.Respawn * 1000L, () => Appear(spawn));
    }

    private void Appear(Spawn spawn)
    {
        if (!World.Places.TryGetValue(spawn.Map, out var place) || Make(spawn) is not { } thing)
        {
            Log.Error($"{spawn.Name} has no place or no row in the tables.");
            return;
        }
        place.Add(thing);
    }

    private Thing? Make(Spawn spawn) => spawn.Type switch
    {
        ThingKind.Person when JsonDB.Get_npcdefDB(spawn.Kind) is { } row => new Person(spawn, row),
        ThingKind.Monster when JsonDB.Get_mondefDB(spawn.Kind) is { } row => new Monster(World, spawn, row),
        ThingKind.Plant => new Plant(spawn),
        _ => null,
    };
}
