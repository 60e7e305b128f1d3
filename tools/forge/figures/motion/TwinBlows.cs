namespace Lantern.Forge;

/// <summary>Two short blades: low, fast, one hand following the other.</summary>
public static class TwinBlows
{
    private static readonly Pose Guard = PeacePoses.Stand with
    {
        Hips = new(0, -0.16f, 0), HipTurn = new(10, 18, 0), Back = new(10, -6, 0), Head = new(-14, -10, 0),
        HandL = new(18, -22, 0.72f), HandR = new(62, -34, 0.7f), BladeL = new(-14, 34, 1), BladeR = new(20, 20, 1), Elbows = new(0.4f, 0.4f),
        FootL = new(0.1f, 0, 0.32f), FootR = new(0.12f, 0, -0.28f), StepL = new(0, 0, 8), StepR = new(-8, 45, 28),
    };

    private static readonly Pose Low = Guard with { Hips = new(0, -0.24f, 0.12f), FootL = new(0.1f, 0, 0.5f) };

    private static readonly Clip CutRight = new("attack1", 0.45f, false,
        new(0, Guard),
        new(0.1f, Guard with
        {
            Hips = new(0, -0.12f, -0.04f), HipTurn = new(4, -24, 0), Back = new(2, -30, 0), Head = new(-4, 44, 0),
            HandL = new(25, -30, 0.6f), HandR = new(95, 22, 0.85f), BladeL = new(-10, 40, 1), BladeR = new(120, 40, 1),
        }, Ease.Settle),
        new(0.19f, Low with
        {
            HipTurn = new(14, 26, 0), Back = new(14, 24, 0), Head = new(-16, -36, 0),
            HandL = new(80, -30, 0.8f), HandR = new(-22, -12, 0.95f), BladeL = new(100, -10, 1), BladeR = new(-50, -8, 1),
        }, Ease.Strike),
        new(0.28f, Low with
        {
            HipTurn = new(14, 32, 0), Back = new(14, 30, 0), Head = new(-16, -44, 0),
            HandL = new(92, -28, 0.85f), HandR = new(-40, -28, 0.82f), BladeL = new(112, -6, 1), BladeR = new(-95, -16, 1),
        }, Ease.Settle),
        new(0.45f, Guard, Ease.Settle)) { Impact = 0.18f };

    private static readonly Clip CutLeft = new("attack2", 0.45f, false,
        new(0, Guard),
        new(0.1f, Guard with
        {
            Hips = new(0, -0.14f, 0), HipTurn = new(6, 34, 0), Back = new(6, 32, 0), Head = new(-8, -50, 0),
            HandL = new(95, 20, 0.88f), HandR = new(-10, -30, 0.6f), BladeL = new(122, 38, 1), BladeR = new(-40, 10, 1),
        }, Ease.Settle),
        new(0.19f, Low with
        {
            HipTurn = new(14, -22, 0), Back = new(14, -26, 0), Head = new(-16, 36, 0),
            HandL = new(-24, -10, 0.96f), HandR = new(80, -24, 0.85f), BladeL = new(-52, -6, 1), BladeR = new(96, -8, 1),
            FootL = new(0.1f, 0, -0.1f), FootR = new(0.1f, 0, 0.45f), StepL = new(-20, 30, 16), StepR = new(0, 0, 6),
        }, Ease.Strike),
        new(0.28f, Low with
        {
            HipTurn = new(14, -28, 0), Back = new(14, -32, 0), Head = new(-16, 44, 0),
            HandL = new(-42, -26, 0.84f), HandR = new(94, -20, 0.88f), BladeL = new(-96, -14, 1), BladeR = new(112, -4, 1),
            FootL = new(0.1f, 0, -0.1f), FootR = new(0.1f, 0, 0.45f), StepL = new(-20, 30, 16), StepR = new(0, 0, 6),
        }, Ease.Settle),
        new(0.45f, Guard, Ease.Settle)) { Impact = 0.18f };

    private static readonly Clip Open = new("attack3", 0.5f, false,
        new(0, Guard),
        new(0.12f, Guard with
        {
            Hips = new(0, -0.28f, -0.02f), HipTurn = new(18, 0, 0), Back = new(20, 0, 0), Head = new(-26, 0, 0),
            HandL = new(-36, -14, 0.62f), HandR = new(-36, -18, 0.62f), BladeL = new(-70, 20, 1), BladeR = new(-70, 16, 1), Elbows = new(0.8f, 0.8f),
        }, Ease.Settle),
        new(0.22f, Low with
        {
            Hips = new(0, -0.1f, 0.18f), HipTurn = new(0, 0, 0), Back = new(-10, 0, 0), Head = new(0, 0, 0),
            HandL = new(84, 12, 1), HandR = new(84, 12, 1), BladeL = new(74, 8, 1), BladeR = new(74, 8, 1),
        }, Ease.Strike),
        new(0.32f, Low with
        {
            Hips = new(0, -0.1f, 0.18f), HipTurn = new(0, 0, 0), Back = new(-12, 0, 0), Head = new(0, 0, 0),
            HandL = new(108, 18, 0.95f), HandR = new(108, 18, 0.95f), BladeL = new(118, 14, 1), BladeR = new(118, 14, 1),
        }, Ease.Settle),
        new(0.5f, Guard, Ease.Settle)) { Impact = 0.21f };

    private static readonly Pose Rolled = Guard with
    {
        Hips = new(0, 0.34f, 0.2f), HipTurn = new(20, 0, 0), Back = new(20, 0, 0), Head = new(-10, 0, 0),
        HandL = new(96, 4, 0.96f), HandR = new(96, 4, 0.96f), BladeL = new(98, 2, 1), BladeR = new(98, 2, 1),
        FootL = new(0.1f, 0.7f, -0.2f), FootR = new(0.1f, 0.75f, 0), StepL = new(-50, 10, 14), StepR = new(-50, 10, 14),
    };

    private static readonly Clip Spin = new("attack4", 0.8f, false,
        new(0, Guard),
        new(0.1f, Guard with { Hips = new(0, -0.3f, 0), Back = new(20, 0, 0), Whirl = -25 }, Ease.Settle),
        new(0.24f, Rolled with { Whirl = 150 }, Ease.Strike), new(0.36f, Rolled with { Whirl = 360 }, Ease.Even),
        new(0.46f, Low with
        {
            Hips = new(0, -0.3f, 0.3f), HipTurn = new(22, 0, 0), Back = new(24, 0, 0), Head = new(-28, 0, 0),
            HandL = new(6, 0, 1), HandR = new(6, 0, 1), BladeL = new(4, 4, 1), BladeR = new(4, 4, 1),
            FootL = new(0.12f, 0, 0.62f), Whirl = 720,
        }, Ease.Strike),
        new(0.62f, Low with
        {
            Hips = new(0, -0.32f, 0.3f), HipTurn = new(22, 0, 0), Back = new(26, 0, 0), Head = new(-28, 0, 0),
            HandL = new(10, -6, 0.98f), HandR = new(10, -6, 0.98f), BladeL = new(10, -2, 1), BladeR = new(10, -2, 1),
            FootL = new(0.12f, 0, 0.62f), Whirl = 720,
        }, Ease.Settle),
        new(0.79f, Guard with { Whirl = 720 }, Ease.Settle), new(0.8f, Guard)) { Impact = 0.45f };

    public static readonly FightStyle Style = new(Guard, [CutRight, CutLeft, Open, Spin], Both)
    {
        Skills =
        [
            Gestures.Whirl, Gestures.Slam, Gestures.Call, Gestures.Bless, Gestures.Thrust, Gestures.Thrust, Gestures.Whirl, Gestures.Whirl,
        ],
    };

    /// <summary>What the right hand does the left one does too, on its own side.</summary>
    private static Pose Both(Pose pose) => pose with { HandL = pose.HandR, BladeL = pose.BladeR, Elbows = new(pose.Elbows.Y, pose.Elbows.Y) };
}
