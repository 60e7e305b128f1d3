namespace Lantern.Forge;

/// <summary>Through the water, through the air, and on the back of something.</summary>
public static class TravelPoses
{
    /// <summary>The surface is at the height of the node, so the body hangs below it up to the chest.</summary>
    private const float Afloat = -1.32f;

    private static readonly Pose Tread = new()
    {
        Hips = new(0, Afloat, 0), HipTurn = new(6, 0, 0), Back = new(-2, 0, 0), Head = new(-4, 0, 0),
        HandL = new(62, -14, 0.82f), HandR = new(62, -14, 0.82f), Elbows = new(0.5f, 0.5f),
        FootL = new(0.06f, Afloat + 0.22f, 0.1f), FootR = new(0.06f, Afloat + 0.08f, -0.16f), StepL = new(-40, 5, 10), StepR = new(-50, 5, 10),
    };

    public static readonly Clip SwimIdle = new("swimidle", 2, true,
        new(0, Tread),
        new(1, Tread with
        {
            Hips = new(0, Afloat + 0.04f, 0), HandL = new(24, -20, 0.86f), HandR = new(24, -20, 0.86f),
            FootL = new(0.06f, Afloat + 0.08f, -0.16f), FootR = new(0.06f, Afloat + 0.22f, 0.1f), StepL = new(-50, 5, 10), StepR = new(-40, 5, 10),
        }));

    private static readonly Pose Glide = new()
    {
        Hips = new(0, Afloat + 0.28f, 0), HipTurn = new(72, 0, 0), Back = new(-6, 0, 0), Head = new(-62, 0, 0),
        HandL = new(4, 84, 0.98f), HandR = new(4, 84, 0.98f),
        FootL = new(0.02f, Afloat + 1.1f, -0.86f), FootR = new(0.02f, Afloat + 1.1f, -0.86f), StepL = new(-95, 5, 4), StepR = new(-95, 5, 4),
    };

    /// <summary>Arms forward, out and back; the legs draw up and push.</summary>
    public static readonly Clip SwimRun = new("swimrun", 0.9f, true,
        new(0, Glide),
        new(0.3f, Glide with
        {
            Hips = new(0, Afloat + 0.36f, 0), HipTurn = new(60, 0, 0), Head = new(-52, 0, 0), HandL = new(82, 46, 0.92f), HandR = new(82, 46, 0.92f),
            FootL = new(0.1f, Afloat + 0.94f, -0.7f), FootR = new(0.1f, Afloat + 0.94f, -0.7f),
        }),
        new(0.55f, Glide with
        {
            HipTurn = new(64, 0, 0), Head = new(-54, 0, 0), HandL = new(50, -10, 0.5f), HandR = new(50, -10, 0.5f),
            FootL = new(0.26f, Afloat + 0.9f, -0.5f), FootR = new(0.26f, Afloat + 0.9f, -0.5f), StepL = new(-70, 30, 40), StepR = new(-70, 30, 40),
        }));

    private static readonly Pose Crouch = PeacePoses.Stand with
    {
        Hips = new(0, -0.38f, -0.06f), HipTurn = new(24, 0, 0), Back = new(20, 0, 0), Head = new(-26, 0, 0),
        HandL = new(150, -50, 0.9f), HandR = new(150, -50, 0.9f), FootL = new(0.04f, 0, 0.08f), FootR = new(0.04f, 0, -0.1f),
    };

    /// <summary>One knee up, the arms like wings.</summary>
    private static readonly Pose Soar = new()
    {
        Hips = new(0, 0.1f, 0), HipTurn = new(16, 0, 0), Back = new(-8, 0, 0), Head = new(-6, 0, 0),
        HandL = new(112, 4, 0.96f), HandR = new(112, 4, 0.96f), Elbows = new(0.3f, 0.3f),
        FootL = new(0, 0.62f, 0.16f), FootR = new(0, 0.26f, -0.42f), StepL = new(-40, 5, 6), StepR = new(-70, 5, 4),
    };

    private static readonly Pose Ball = new()
    {
        Hips = new(0, 0.2f, 0), HipTurn = new(34, 0, 0), Back = new(30, 0, 0), Head = new(10, 0, 0),
        HandL = new(10, -40, 0.7f), HandR = new(10, -40, 0.7f), Elbows = new(0.5f, 0.5f),
        FootL = new(0.02f, 0.78f, 0.1f), FootR = new(0.02f, 0.74f, 0.06f), StepL = new(-50, 5, 10), StepR = new(-50, 5, 10),
    };

    private static readonly Pose Dive = Soar with
    {
        HipTurn = new(44, 0, 0), Back = new(-14, 0, 0), Head = new(-34, 0, 0), HandL = new(150, -20, 0.98f), HandR = new(0, 16, 0.98f),
        FootL = new(0, 0.62f, -0.6f), FootR = new(0, 0.5f, -0.66f), StepL = new(-80, 5, 4), StepR = new(-80, 5, 4),
    };

    public static readonly Clip[] Leaps =
    [
        new("leap", 0.35f, false, new(0, PeacePoses.Stand), new(0.14f, Crouch, Ease.Settle), new(0.35f, Soar, Ease.Strike)),
        new("flying1", 0.8f, true, new(0, Soar), new(0.4f, Soar with
        {
            Hips = new(0, 0.12f, 0), HandL = new(116, -6, 0.96f), HandR = new(116, -6, 0.96f), FootL = new(0, 0.58f, 0.12f),
        })),
        new("landing1", 0.3f, false, new(0, Soar), new(0.1f, Crouch, Ease.Strike), new(0.3f, PeacePoses.Stand, Ease.Settle)),
        new("leap2", 0.45f, false, new(0, PeacePoses.Stand), new(0.12f, Crouch, Ease.Settle), new(0.24f, Ball with { Whirl = 90 }, Ease.Strike),
            new(0.36f, Ball with { Whirl = 300 }, Ease.Even), new(0.449f, Dive with { Whirl = 360 }, Ease.Settle), new(0.45f, Dive)),
        new("flying2", 0.6f, true, new(0, Dive), new(0.3f, Dive with { HandL = new(146, -26, 0.98f), HandR = new(4, 10, 0.98f) })),
        new("landing2", 0.35f, false, new(0, Dive), new(0.12f, Crouch with { Hips = new(0, -0.5f, 0), HandR = new(20, -60, 0.95f) }, Ease.Strike),
            new(0.35f, PeacePoses.Stand, Ease.Settle)),
    ];

    /// <summary>
    /// The game puts the node of a rider onto the seat, so everything is lowered until the pelvis is there, as shares of the leg.
    /// </summary>
    private static Pose OnSeat(Pose pose)
    {
        var down = new System.Numerics.Vector3(0, 1.146f, 0);
        return pose with { Hips = pose.Hips - down, FootL = pose.FootL - down, FootR = pose.FootR - down, Ground = -9 };
    }

    private static readonly Pose Saddle = new()
    {
        Back = new(4, 0, 0), Head = new(-2, 0, 0),
        HandL = new(-5, -42, 0.68f), HandR = new(-5, -42, 0.68f), Elbows = new(0.1f, 0.1f),
        FootL = new(0.3f, 0.3f, 0.12f), FootR = new(0.3f, 0.3f, 0.12f), StepL = new(8, 10, 38), StepR = new(8, 10, 38),
    };

    /// <summary>Both legs on the left side of the saddle.</summary>
    private static readonly Pose Aside = new()
    {
        HipTurn = new(0, 58, 0), Back = new(2, -26, 0), Head = new(0, -26, 0),
        HandL = new(30, -50, 0.7f), HandR = new(30, -44, 0.8f),
        FootL = new(0.34f, 0.32f, 0.2f), FootR = new(-0.42f, 0.34f, 0.34f), StepL = new(-20, 50, 50), StepR = new(-20, -50, -50),
    };

    private static readonly Pose Upright = PeacePoses.Stand with
    {
        Hips = new(0, -0.06f, 0), HipTurn = new(2, -30, 0), Head = new(0, 26, 0), HandL = new(150, -62, 0.6f), HandR = new(48, -66, 0.95f),
        FootL = new(0.02f, 0, 0.14f), FootR = new(0.02f, 0, -0.12f), StepL = new(0, -20, 6), StepR = new(0, 50, 12),
    };

    public static readonly Clip[] Rides =
    [
        new Clip("mountup", 0.7f, false, new(0, Saddle with { Hips = new(0, 0.5f, -0.1f), HandL = new(30, -40, 0.8f), HandR = new(30, -40, 0.8f) }),
            new(0.4f, Saddle with { Hips = new(0, 0.14f, 0), Back = new(14, 0, 0) }, Ease.Strike), new(0.7f, Saddle, Ease.Settle)).With(OnSeat),
        Breathe("mountidle", Saddle).With(OnSeat), Trot("mountrun", Saddle).With(OnSeat),
        Breathe("mountidle1", Aside).With(OnSeat), Trot("mountrun1", Aside).With(OnSeat),
        Breathe("mountidle2", Upright), Glided("mountrun2", Upright),
    ];

    private static Clip Breathe(string name, Pose pose) =>
        new(name, 2.4f, true, new(0, pose), new(1.2f, pose with { Back = pose.Back - new System.Numerics.Vector3(2.5f, 0, 0) }));

    private static Clip Trot(string name, Pose pose) => new(name, 0.5f, true, new(0, pose), new(0.25f, pose with
    {
        Hips = new(0, 0.05f, 0), Back = pose.Back + new System.Numerics.Vector3(6, 0, 0), Head = pose.Head - new System.Numerics.Vector3(5, 0, 0),
    }));

    private static Clip Glided(string name, Pose pose) => new(name, 1.4f, true,
        new(0, pose with { Hips = new(0, -0.14f, 0), HipTurn = new(10, -40, 0), Back = new(6, -10, 0), Head = new(-10, 46, 0) }),
        new(0.7f, pose with { Hips = new(0, -0.12f, 0), HipTurn = new(12, -40, 2), Back = new(8, -10, 0), Head = new(-10, 46, 0) }));
}
