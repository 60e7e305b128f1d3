using System.Numerics;

namespace Lantern.Forge;

/// <summary>
/// The peaceful movements of people as tables of key poses.
/// See <see cref="Pose"/> for what the numbers mean. Each table gives the trunk first, then hands, then feet.
/// </summary>
public static class PeacePoses
{
    internal static readonly Pose Stand = new()
    {
        Hips = new(0, -0.012f, 0),
        HandL = new(48, -72, 0.95f), HandR = new(48, -72, 0.95f),
        FootL = new(0.05f, 0, 0.03f), FootR = new(0.06f, 0, -0.04f), StepL = new(0, 14, 10), StepR = new(0, 20, 12),
    };

    /// <summary>The hands meet before the belly.</summary>
    public static readonly Pose Folded = Stand with
    {
        Head = new(5, 0, 0), HandL = new(-16, -58, 0.74f), HandR = new(-16, -55, 0.74f), Elbows = new(0.35f, 0.35f),
    };

    /// <summary>The hands lie in the back.</summary>
    public static readonly Pose Behind = Stand with
    {
        Back = new(-5, 0, 0), Head = new(3, 0, 0), HandL = new(170, -62, 0.78f), HandR = new(170, -60, 0.78f), Elbows = new(0.4f, 0.4f),
    };

    /// <summary>A hand on the hip, the weight on one leg.</summary>
    public static readonly Pose Easy = Stand with
    {
        Hips = new(0.05f, -0.02f, 0), HipTurn = new(0, 0, -4), Back = new(-3, 0, 8), Head = new(0, 8, -5),
        HandL = new(60, -76, 0.6f), Elbows = new(1, 0.1f),
    };

    /// <summary>Both hands on the hips.</summary>
    public static readonly Pose Firm = Stand with
    {
        Back = new(-4, 0, 0), HandL = new(60, -76, 0.6f), HandR = new(60, -76, 0.6f), Elbows = new(1, 1),
        FootL = new(0.12f, 0, 0.03f), FootR = new(0.12f, 0, -0.03f),
    };

    /// <summary>An open hand shows what there is.</summary>
    public static readonly Pose Offering = Stand with
    {
        HipTurn = new(4, 0, 0), Back = new(6, 0, 0), Head = new(-6, 0, 5),
        HandL = new(28, -30, 0.72f), HandR = new(-10, -60, 0.72f), Elbows = new(0.1f, 0.3f),
    };

    /// <summary>Breathing, and a blink every three seconds. How one stands depends on what one carries.</summary>
    public static Clip Idle(WeaponKind weapon, Pose? stance = null)
    {
        var pose = stance ?? weapon switch
        {
            WeaponKind.Sword or WeaponKind.Sabre => Stand with
            {
                Hips = new(0.035f, -0.018f, 0), HipTurn = new(0, -8, -4), Back = new(-2, 2, 7), Head = new(0, 6, -5),
                HandL = new(35, -52, 0.62f), HandR = new(58, -56, 0.9f), BladeR = new(40, -56, 1), Elbows = new(0.1f, 0.1f),
            },
            WeaponKind.TwinBlades => Stand with
            {
                Hips = new(0, -0.05f, 0), Back = new(4, 0, 0), Head = new(-3, 0, 0),
                HandL = new(62, -46, 0.84f), HandR = new(62, -46, 0.84f), BladeL = new(48, -34, 1), BladeR = new(48, -34, 1), Elbows = new(0.3f, 0.3f),
                FootL = new(0.14f, 0, 0.08f), FootR = new(0.14f, 0, -0.08f),
            },
            WeaponKind.Staff or WeaponKind.Spear => Stand with
            {
                Hips = new(0.03f, -0.015f, 0), HipTurn = new(0, 0, -3), Back = new(-2, 0, 5), Head = new(2, -6, -5),
                HandL = new(30, -50, 0.68f), HandR = new(62, -30, 0.66f), BladeR = new(90, 88, 1),
            },
            WeaponKind.GreatBlade => Stand with
            {
                Hips = new(0, -0.035f, 0), HipTurn = new(0, -6, -2), Back = new(-5, -4, 3), Head = new(2, 8, -3),
                HandL = new(72, -52, 0.62f), HandR = new(38, -28, 0.5f), BladeR = new(122, 58, 1), Elbows = new(0.8f, 0.35f),
                FootL = new(0.16f, 0, 0.06f), FootR = new(0.16f, 0, -0.06f),
            },
            _ => Stand,
        };
        var breath = pose with
        {
            Hips = pose.Hips + new Vector3(0.004f, 0.006f, 0), Back = pose.Back - new Vector3(2.5f, 0, 0), Head = pose.Head + new Vector3(1.5f, 0, 0),
            HandL = pose.HandL + new Vector3(2, 1.5f, 0), HandR = pose.HandR + new Vector3(2, 1, 0),
        };
        return new Clip("idle", 3.2f, true, new(0, pose), new(1.5f, breath), new(2.9f, pose), new(3.0f, pose with { Eyes = 0 }, Ease.Even));
    }

    // Half a stride: the left foot lands, takes the weight, passes below the body and pushes off.
    private static readonly Pose Contact = new()
    {
        Hips = new(0, -0.05f, 0), HipTurn = new(12, -10, 0), Back = new(4, 18, 0), Head = new(-12, -8, 0),
        HandL = new(140, -42, 0.66f), HandR = new(5, -28, 0.6f), Elbows = new(0.15f, 0.1f),
        FootL = new(-0.05f, 0.05f, 0.46f), FootR = new(-0.05f, 0.2f, -0.5f), StepL = new(18, 4, 2), StepR = new(-62, 4, 2),
    };
    private static readonly Pose Down = Contact with
    {
        Hips = new(0, -0.1f, 0), HipTurn = new(13, -5, 0), Back = new(5, 9, 0),
        HandL = new(110, -60, 0.68f), HandR = new(12, -45, 0.62f),
        FootL = new(-0.05f, 0, 0.14f), FootR = new(-0.05f, 0.44f, -0.4f), StepL = new(0, 4, 2), StepR = new(-75, 4, 2),
    };
    private static readonly Pose Pass = Contact with
    {
        Hips = new(0, -0.05f, 0), HipTurn = new(12, 2, 0), Back = new(5, -3, 0),
        HandL = new(60, -72, 0.7f), HandR = new(60, -70, 0.68f),
        FootL = new(-0.05f, 0, -0.18f), FootR = new(-0.05f, 0.38f, 0.12f), StepL = new(-8, 4, 2), StepR = new(-30, 4, 2),
    };
    private static readonly Pose Push = Contact with
    {
        Hips = new(0, 0.03f, 0), HipTurn = new(11, 8, 0), Back = new(4, -14, 0),
        HandL = new(14, -42, 0.62f), HandR = new(115, -55, 0.68f),
        FootL = new(-0.05f, 0.08f, -0.46f), FootR = new(-0.05f, 0.26f, 0.4f), StepL = new(-42, 4, 2), StepR = new(6, 4, 2),
    };

    public static readonly Clip Run = new("run", 0.64f, true,
        new(0, Contact), new(0.08f, Down), new(0.16f, Pass), new(0.24f, Push),
        new(0.32f, Contact.Mirrored()), new(0.4f, Down.Mirrored()), new(0.48f, Pass.Mirrored()), new(0.56f, Push.Mirrored()));

    /// <summary>Weapons are carried low and behind; only empty hands swing.</summary>
    public static Clip RunWith(WeaponKind weapon) => weapon switch
    {
        WeaponKind.None => Run,
        WeaponKind.TwinBlades => Run.With(p => p with
        {
            HandL = new(128, -42, 0.9f), HandR = new(128, -42, 0.9f), BladeL = new(140, -8, 1), BladeR = new(140, -8, 1),
        }),
        WeaponKind.GreatBlade => Run.With(p => p with { HandR = new(38, -28, 0.5f), BladeR = new(135, 48, 1), Elbows = new(0.1f, 0.35f) }),
        _ => Run.With(p => p with { HandR = new(118, -48, 0.88f), BladeR = new(138, -12, 1) }),
    };

    /// <summary>Cross-legged, hands on the knees: the way to meditate.</summary>
    private static readonly Pose Lotus = new()
    {
        Hips = new(0, -0.97f, 0), Back = new(2, 0, 0), Head = new(4, 0, 0), Eyes = 0,
        // What he carries lies across his knees.
        HandL = new(24, -36, 0.72f), HandR = new(24, -36, 0.72f), Elbows = new(0.3f, 0.3f), BladeL = new(-78, -4, 1), BladeR = new(-78, 4, 1),
        FootL = new(-0.16f, 0.01f, 0.36f), FootR = new(-0.14f, 0.02f, 0.44f), StepL = new(-20, -60, 88), StepR = new(-20, -60, 88),
    };

    public static readonly Clip Sit = new("sitdown", 4, true,
        new(0, Lotus), new(2, Lotus with { Hips = new(0, -0.965f, 0), Back = new(-2, 0, 0), Head = new(6, 0, 0) }));

    /// <summary>Fist in palm before the chest, and a bow.</summary>
    private static readonly Pose Salute = Stand with
    {
        HandL = new(-24, -10, 0.8f), HandR = new(-26, -12, 0.78f), Elbows = new(0.45f, 0.45f), FootL = new(0.02f, 0, 0), FootR = new(0.02f, 0, 0),
    };
    private static readonly Pose Bow = Salute with { Hips = new(0, -0.01f, -0.05f), HipTurn = new(12, 0, 0), Back = new(24, 0, 0),
        Head = new(14, 0, 0), Eyes = 0.2f };

    public static Clip Greet(Pose? stance = null) => new("greet", 1.9f, false,
        new(0, stance ?? Stand), new(0.4f, Salute, Ease.Settle), new(0.8f, Bow), new(1.2f, Bow), new(1.55f, Salute),
        new(1.9f, stance ?? Stand, Ease.Settle));

    private static readonly Pose Kneel = Stand with
    {
        Hips = new(0, -0.5f, 0), HipTurn = new(18, 0, 0), Back = new(26, 0, 0), Head = new(4, 0, 0),
        HandL = new(4, -52, 0.85f), HandR = new(10, -56, 0.85f),
        FootL = new(0.06f, 0, 0.22f), FootR = new(0.06f, 0.05f, -0.36f), StepL = new(0, 5, 14), StepR = new(-60, 5, 10),
    };

    /// <summary>On one knee, the hands busy close to the ground.</summary>
    public static readonly Clip Collect = new("collect", 1.6f, true,
        new(0, Kneel), new(0.4f, Kneel with { HandL = new(-10, -46, 0.95f), HandR = new(24, -60, 0.8f), Head = new(8, 8, 0) }),
        new(0.8f, Kneel with { Back = new(22, 0, 0), HandL = new(10, -56, 0.75f), HandR = new(-8, -48, 0.95f) }),
        new(1.2f, Kneel with { HandL = new(16, -60, 0.8f), HandR = new(-4, -50, 0.92f), Head = new(8, -8, 0) }));
}
