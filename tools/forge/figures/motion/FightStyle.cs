namespace Lantern.Forge;

/// <summary>How somebody fights: how he waits, four blows that flow into each other, and the gestures of his skills.</summary>
public sealed record FightStyle(Pose Guard, Clip[] Blows, Func<Pose, Pose> Hold)
{
    /// <summary>Gestures of the eight skills, in their order.</summary>
    public required Func<FightStyle, Clip>[] Skills { get; init; }

    public static FightStyle Of(WeaponKind weapon) => weapon switch
    {
        WeaponKind.TwinBlades => TwinBlows.Style,
        WeaponKind.Staff => StaffBlows.Style,
        WeaponKind.GreatBlade => GreatBlows.Style,
        WeaponKind.Spear => StaffBlows.Spear,
        _ => SwordBlows.Style,
    };

    /// <summary>Ready, breathing, the weight going from one foot to the other.</summary>
    public Clip Ready => new("fightidle", 1.6f, true, new(0, Guard), new(0.8f, Guard with
    {
        Hips = Guard.Hips + new System.Numerics.Vector3(0.01f, -0.02f, 0.01f), Back = Guard.Back + new System.Numerics.Vector3(3, 0, 0),
        HandL = Guard.HandL + new System.Numerics.Vector3(2, -3, 0), HandR = Guard.HandR + new System.Numerics.Vector3(2, -3, 0),
    }));
}
