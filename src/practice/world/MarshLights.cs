namespace Lantern.Practice;

/// <summary>Lights that drift over the ground. Whoever walks into one is carried on faster for a while, and it goes out.</summary>
public sealed class MarshLights : Service
{
    private const int Faster = 1004;

    [Answer]
    private void Enter(Player player, cReqTriggerGhostItem step)
    {
        if (player.Dead || player.Place?.Find<MarshLight>(step.srcID) is not { } light) return;
        if (player.Distance(light) > Rules.PickUpReach) return;
        World.Get<Blessings>().Give(player, Faster, 0, light.Spawn.Life * 1000L);
        World.Get<Population>().Replace(light, light.Spawn, 0);
    }
}

/// <summary>Its life is the seconds of its blessing, its sight how near one must come.</summary>
public sealed class MarshLight : Thing
{
    public MarshLight(Spawn spawn)
    {
        (Spawn, Name) = (spawn, spawn.Name);
        (X, Y, Direction) = (spawn.X, spawn.Y, spawn.Direction);
    }

    public override ThingKind Kind => ThingKind.Light;

    public Spawn Spawn { get; }

    public override IEnumerable<BinaryMessage> Introduce()
    {
        var meet = Meet();
        (meet.mCloth, meet.mHair) = (Spawn.Model, (int)Spawn.Sight);
        yield return meet;
    }
}
