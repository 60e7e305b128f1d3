using System.Numerics;

namespace Lantern.Forge;

/// <summary>A level meadow on which every place can be reached, for a ground that has no plan of its own yet.</summary>
public abstract class StandIn : MapPlan
{
    public override string Name => GetType().Name.ToLowerInvariant();

    public override (Vector3 From, Vector3 To) View => (new(60, 3, 40), new(60, 2, 60));

    protected override float Shape(float x, float z) => 0;

    protected override void Furnish() => Scatter(new Random(1), [Kit.Fir], 200, new(60, 60), 60, 90, (x, z) => !IsInside(x, z));
}

public sealed class Amberfields : StandIn;

public sealed class Snowmere : StandIn;

public sealed class Capital : StandIn;

public sealed class Guildyard : StandIn;

public sealed class Warfield : StandIn;

public sealed class Threeisles : StandIn;

public sealed class Cloudring : StandIn;

public sealed class Grotto : StandIn;

public sealed class Vault : StandIn;

public sealed class Springs : StandIn;

public sealed class Greenfields : StandIn;

public sealed class Embercave : StandIn;

public sealed class Starring : StandIn;
