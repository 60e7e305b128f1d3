namespace Lantern.Practice;

/// <summary>Puts people, monsters and plants where they belong, and brings back what was slain or gathered.</summary>
public sealed class Population : Service
{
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
        World.After(stays, () => place.Remove(thing));
        World.After(stays + spawn.Respawn * 1000L, () => place.Add(Make(spawn)!));
    }

    private Thing? Make(Spawn spawn) => spawn.Type switch
    {
        ThingKind.Person when JsonDB.Get_npcdefDB(spawn.Kind) is { } row => new Person(spawn, row),
        ThingKind.Monster when JsonDB.Get_mondefDB(spawn.Kind) is { } row => new Monster(World, spawn, row),
        ThingKind.Plant => new Plant(spawn),
        _ => null,
    };
}
