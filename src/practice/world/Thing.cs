namespace Lantern.Practice;

/// <summary>What a thing on a map is, as the client knows it.</summary>
public enum ThingKind
{
    Person = 500,
    Player = 501,
    Monster = 502,
    Drop = 503,
    General = 504,
    Plant = 507,
    Light = 509,
}

/// <summary>Anything that stands or lies on a map.</summary>
public abstract class Thing
{
    /// <summary>Names this thing among all that ever stood in this world; given when it first enters a map.</summary>
    public uint Id { get; internal set; }

    public abstract ThingKind Kind { get; }

    public string Name { get; set; } = "";

    /// <summary>The map it is on; none between two maps.</summary>
    public Place? Place { get; internal set; }

    public float X { get; set; }

    public float Y { get; set; }

    /// <summary>0 south, 2 east, 4 north, 6 west, odd numbers between.</summary>
    public int Direction { get; set; }

    /// <summary>The same for messages that make a body look somewhere: clients count these from the north.</summary>
    public int Facing => (4 - Direction) & 7;

    /// <summary>The messages that make it appear, in the order in which a client needs them.</summary>
    public abstract IEnumerable<BinaryMessage> Introduce();

    public float Distance(Thing other) => Distance(other.X, other.Y);

    public float Distance(float x, float y) => MathF.Sqrt((x - X) * (x - X) + (y - Y) * (y - Y));

    /// <summary>The direction from here to a point.</summary>
    public int DirectionTo(float x, float y) => (x, y) == (X, Y) ? Direction : Travel.Towards(X, Y, x, y);

    /// <summary>The direction of somebody who came from a point.</summary>
    public int DirectionFrom((float X, float Y) point) => point == (X, Y) ? Direction : (DirectionTo(point.X, point.Y) + 4) % 8;

    protected cNotifyMapMeet Meet() => new()
    {
        mID = Id,
        mType = (int)Kind,
        mName = Name,
        mX = X,
        mY = Y,
        mDir = Facing,
    };

    public override string ToString() => $"{Name} ({Kind} {Id})";
}
