namespace Lantern.Forge;

/// <summary>The movements of a fight. A class of its own, because its tables build on <see cref="Poses"/> and must come later.</summary>
public static class FightPoses
{
    private static readonly Pose Stand = Poses.Stand;

    /// <summary>Ready to strike: low, sideways, the blade between oneself and the enemy.</summary>
    private static readonly Pose Guard = Stand with
    {
        Hips = new(0, -0.09f, 0), HipTurn = new(4, 25, 0), Back = new(6, -5, 0), Head = new(-4, -18, 0),
        HandL = new(70, -25, 0.6f), HandR = new(15, -32, 0.72f), BladeR = new(-8, 42, 1), Elbows = new(0.3f, 0.1f),
        FootL = new(0.1f, 0, -0.25f), FootR = new(0.1f, 0, 0.3f), StepL = new(0, 45, 25), StepR = new(0, 0, 5),
    };

    // Every blow has the same beat: draw back gently, hit at full speed, swing through, return.

    static readonly Clip CutDown = new("attack1", 0.62f, false,
        new(0, Guard),
        new(0.16f, Guard with
        {
            Hips = new(0, -0.05f, -0.08f), HipTurn = new(0, -30, 0), Back = new(-4, -32, 0), Head = new(0, 45, 0),
            HandL = new(5, -5, 0.75f), HandR = new(78, 48, 0.8f), BladeR = new(110, 62, 1),
        }, Ease.Settle),
        new(0.28f, Guard with
        {
            Hips = new(0, -0.14f, 0.14f), HipTurn = new(10, 18, 0), Back = new(16, 16, 0), Head = new(-10, -24, 0),
            HandL = new(110, -30, 0.8f), HandR = new(-18, -22, 0.97f), BladeR = new(-42, -18, 1),
        }, Ease.Strike),
        new(0.40f, Guard with
        {
            Hips = new(0, -0.15f, 0.15f), HipTurn = new(12, 24, 0), Back = new(18, 22, 0), Head = new(-10, -34, 0),
            HandL = new(120, -25, 0.8f), HandR = new(-42, -42, 0.85f), BladeR = new(-95, -28, 1),
        }, Ease.Settle),
        new(0.62f, Guard)) { Impact = 0.27f };

    static readonly Clip CutBack = new("attack2", 0.6f, false,
        new(0, Guard),
        new(0.15f, Guard with
        {
            Hips = new(0, -0.1f, -0.04f), HipTurn = new(4, 26, 0), Back = new(6, 26, 0), Head = new(0, -42, 0),
            HandL = new(30, -30, 0.5f), HandR = new(-48, -2, 0.62f), BladeR = new(-120, 12, 1),
        }, Ease.Settle),
        new(0.28f, Guard with
        {
            Hips = new(0, -0.13f, 0.1f), HipTurn = new(4, -20, 0), Back = new(4, -30, 0), Head = new(0, 30, 0),
            HandL = new(100, -15, 0.8f), HandR = new(48, -2, 0.98f), BladeR = new(62, 2, 1),
        }, Ease.Strike),
        new(0.38f, Guard with
        {
            Hips = new(0, -0.13f, 0.1f), HipTurn = new(4, -30, 0), Back = new(2, -38, 0), Head = new(0, 40, 0),
            HandL = new(105, -18, 0.8f), HandR = new(82, 2, 0.92f), BladeR = new(118, 8, 1),
        }, Ease.Settle),
        new(0.6f, Guard)) { Impact = 0.26f };

    static readonly Clip CutUp = new("attack3", 0.66f, false,
        new(0, Guard),
        new(0.18f, Guard with
        {
            Hips = new(0, -0.26f, 0), HipTurn = new(20, -25, 0), Back = new(18, -30, 0), Head = new(-20, 40, 0),
            HandL = new(10, -20, 0.7f), HandR = new(95, -52, 0.85f), BladeR = new(130, -30, 1),
        }, Ease.Settle),
        new(0.31f, Guard with
        {
            Hips = new(0, 0.02f, 0.1f), HipTurn = new(-6, 16, 0), Back = new(-12, 12, 0), Head = new(6, -22, 0),
            HandL = new(100, -40, 0.85f), HandR = new(-2, 52, 0.98f), BladeR = new(-10, 70, 1),
            FootL = new(0.08f, 0.06f, -0.22f), StepL = new(-35, 30, 15),
        }, Ease.Strike),
        new(0.42f, Guard with
        {
            Hips = new(0, 0.01f, 0.1f), HipTurn = new(-8, 24, 0), Back = new(-14, 16, 0), Head = new(8, -30, 0),
            HandL = new(105, -40, 0.85f), HandR = new(-30, 72, 0.9f), BladeR = new(-120, 55, 1),
            FootL = new(0.08f, 0.06f, -0.22f), StepL = new(-35, 30, 15),
        }, Ease.Settle),
        new(0.66f, Guard)) { Impact = 0.3f };

    static readonly Clip LeapCut = new("attack4", 0.95f, false,
        new(0, Guard),
        new(0.14f, Guard with { Hips = new(0, -0.28f, 0), Back = new(20, 0, 0), HandR = new(40, -50, 0.8f), BladeR = new(0, 20, 1) }, Ease.Settle),
        new(0.36f, Guard with
        {
            Hips = new(0, 0.5f, 0.2f), HipTurn = new(-8, 0, 0), Back = new(-18, 0, 0), Head = new(10, 0, 0),
            HandL = new(30, 70, 0.7f), HandR = new(12, 98, 0.82f), BladeR = new(0, 142, 1),
            FootL = new(0.08f, 0.5f, -0.3f), FootR = new(0.1f, 0.72f, 0.18f), StepL = new(-60, 10, 10), StepR = new(-20, 5, 10),
        }, Ease.Settle),
        new(0.50f, Guard with
        {
            Hips = new(0, -0.24f, 0.35f), HipTurn = new(22, 8, 0), Back = new(28, 4, 0), Head = new(-24, -8, 0),
            HandL = new(70, 10, 0.8f), HandR = new(0, 20, 0.96f), BladeR = new(0, 36, 1),
            FootL = new(0.12f, 0, -0.3f), FootR = new(0.12f, 0, 0.62f),
        }, Ease.Strike),
        new(0.66f, Guard with
        {
            Hips = new(0, -0.27f, 0.35f), HipTurn = new(24, 8, 0), Back = new(30, 4, 0), Head = new(-26, -8, 0),
            HandL = new(80, 6, 0.8f), HandR = new(-3, 4, 0.92f), BladeR = new(-5, 20, 1),
            FootL = new(0.12f, 0, -0.3f), FootR = new(0.12f, 0, 0.62f),
        }, Ease.Settle),
        new(0.95f, Guard)) { Impact = 0.5f };

    /// <summary>Down from the right shoulder, back across, up from below, and a leap that ends it.</summary>
    public static readonly Clip[] Combo = [CutDown, CutBack, CutUp, LeapCut];

    private static readonly Pose Release = Stand with
    {
        Hips = new(0, -0.1f, 0.1f), HipTurn = new(8, 0, 0), Back = new(12, 12, 0), Head = new(-8, -8, 0),
        HandL = new(45, 20, 0.8f), HandR = new(2, 4, 0.97f), BladeR = new(20, 58, 1),
        FootL = new(0.08f, 0, -0.22f), FootR = new(0.06f, 0, 0.3f),
    };

    /// <summary>Gathers between the hands, rises, and is let go forward.</summary>
    public static readonly Clip Cast = new("cast", 1.1f, false,
        new(0, Stand),
        new(0.35f, Stand with
        {
            Hips = new(0, -0.05f, -0.03f), Back = new(-4, 0, 0), Head = new(8, 0, 0),
            HandL = new(-14, -8, 0.52f), HandR = new(-14, -8, 0.52f), BladeR = new(0, 85, 1), Elbows = new(0.5f, 0.5f),
        }, Ease.Settle),
        new(0.6f, Stand with
        {
            Hips = new(0, 0.02f, 0), Back = new(-14, 0, 0), Head = new(-8, 0, 0),
            HandL = new(40, 62, 0.95f), HandR = new(40, 62, 0.9f), BladeR = new(60, 80, 1), FootL = new(0.06f, 0.04f, 0.02f), StepL = new(-20, 10, 8),
        }, Ease.Settle),
        new(0.74f, Release, Ease.Strike),
        new(0.9f, Release with { HandL = new(50, 16, 0.8f) }),
        new(1.1f, Stand, Ease.Settle)) { Impact = 0.74f };

    public static readonly Clip Hit = new("hit", 0.45f, false,
        new(0, Guard),
        new(0.07f, Guard with
        {
            Hips = new(0.02f, -0.08f, -0.14f), HipTurn = new(-10, 10, 0), Back = new(-22, 22, 6), Head = new(-18, 14, 6), Eyes = 0,
            HandL = new(60, 5, 0.7f), HandR = new(75, -10, 0.75f), BladeR = new(80, 30, 0.7f),
        }, Ease.Settle),
        new(0.2f, Guard with
        {
            Hips = new(0, -0.13f, -0.1f), HipTurn = new(8, 20, 0), Back = new(18, 4, 0), Head = new(12, 0, 0), Eyes = 0.3f, HandL = new(30, -40, 0.6f),
        }),
        new(0.45f, Guard, Ease.Settle));

    private static readonly Pose Fallen = new()
    {
        Hips = new(0, -1.0f, -0.35f), HipTurn = new(-88, 0, 0), Back = new(-2, 6, 0), Head = new(4, 22, 0), Eyes = 0,
        HandL = new(85, -35, 0.96f), HandR = new(88, -10, 0.97f), BladeR = new(80, -30, 1),
        FootL = new(0.12f, -0.02f, 0.55f), FootR = new(0.2f, -0.02f, 0.62f), StepL = new(75, 25, 20), StepR = new(75, 35, 30),
    };

    /// <summary>Thrown back, down on the knees, onto the back.</summary>
    public static readonly Clip Die = new("die", 1.3f, false,
        new(0, Guard),
        new(0.18f, Guard with
        {
            Hips = new(0, -0.1f, -0.12f), Back = new(-24, 20, 8), Head = new(-22, 10, 0), Eyes = 0.2f, HandL = new(70, 20, 0.8f),
            HandR = new(80, 15, 0.85f),
        }, Ease.Settle),
        new(0.5f, Guard with
        {
            Hips = new(0, -0.45f, -0.15f), HipTurn = new(-10, 10, 0), Back = new(18, 0, 0), Head = new(24, 0, 0), Eyes = 0.1f,
            HandL = new(40, -60, 0.8f), HandR = new(50, -60, 0.85f), FootL = new(0.1f, 0, -0.1f), FootR = new(0.12f, 0, 0.2f),
        }),
        new(0.92f, Fallen, Ease.Strike),
        new(1.0f, Fallen with { Hips = new(0, -0.97f, -0.35f), Head = new(10, 22, 0) }, Ease.Settle),
        new(1.3f, Fallen, Ease.Settle));
}
