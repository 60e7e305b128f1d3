namespace Lantern.Forge;

/// <summary>A blade as long as its bearer: both hands, the whole body, and time to draw back.</summary>
public static class GreatBlows
{
    private static readonly Pose Guard = PeacePoses.Stand with
    {
        Hips = new(0, -0.12f, 0), HipTurn = new(4, -24, 0), Back = new(4, -12, 0), Head = new(-4, 34, 0),
        HandR = new(52, -46, 0.72f), BladeR = new(150, -6, 1), Both = new(1, -0.2f), Elbows = new(0.3f, 0.3f),
        FootL = new(0.14f, 0, 0.3f), FootR = new(0.16f, 0, -0.26f), StepL = new(0, 4, 10), StepR = new(0, 45, 25),
    };

    private static readonly Pose Stride = Guard with { FootL = new(0.14f, 0, -0.3f), FootR = new(0.14f, 0, 0.42f), StepL = new(-10, 50, 22), StepR = new(0, 0, 6) };

    private static readonly Clip Cleave = new("attack1", 0.5f, false,
        new(0, Guard),
        new(0.14f, Guard with
        {
            Hips = new(0, -0.12f, -0.08f), HipTurn = new(0, -50, 0), Back = new(-2, -34, 0), Head = new(0, 70, 0),
            HandR = new(96, -6, 0.75f), BladeR = new(158, 12, 1),
        }, Ease.Settle),
        new(0.24f, Stride with
        {
            Hips = new(0, -0.2f, 0.14f), HipTurn = new(10, 22, 0), Back = new(12, 16, 0), Head = new(-12, -30, 0),
            HandR = new(-4, -10, 0.94f), BladeR = new(-10, 2, 1),
        }, Ease.Strike),
        new(0.34f, Stride with
        {
            Hips = new(0, -0.2f, 0.14f), HipTurn = new(10, 44, 0), Back = new(12, 30, 0), Head = new(-12, -60, 0),
            HandR = new(-34, -14, 0.85f), BladeR = new(-84, -4, 1),
        }, Ease.Settle),
        new(0.5f, Guard, Ease.Settle)) { Impact = 0.23f };

    private static readonly Clip Fall = new("attack2", 0.5f, false,
        new(0, Guard),
        new(0.16f, Guard with
        {
            Hips = new(0, 0, -0.04f), HipTurn = new(-8, -8, 0), Back = new(-20, -6, 0), Head = new(6, 12, 0),
            HandR = new(6, 96, 0.82f), BladeR = new(0, 148, 1), Elbows = new(0.6f, 0.6f),
        }, Ease.Settle),
        new(0.26f, Stride with
        {
            Hips = new(0, -0.24f, 0.18f), HipTurn = new(18, 4, 0), Back = new(26, 4, 0), Head = new(-26, -8, 0),
            HandR = new(0, -18, 0.95f), BladeR = new(0, 20, 1),
        }, Ease.Strike),
        new(0.36f, Stride with
        {
            Hips = new(0, -0.27f, 0.18f), HipTurn = new(20, 4, 0), Back = new(28, 4, 0), Head = new(-26, -8, 0),
            HandR = new(0, -24, 0.92f), BladeR = new(0, 16, 1),
        }, Ease.Settle),
        new(0.5f, Guard, Ease.Settle)) { Impact = 0.25f };

    private static readonly Clip Rise = new("attack3", 0.55f, false,
        new(0, Guard),
        new(0.16f, Guard with
        {
            Hips = new(0, -0.32f, 0), HipTurn = new(20, -44, 0), Back = new(20, -26, 0), Head = new(-24, 62, 0),
            HandR = new(86, -46, 0.85f), BladeR = new(140, -22, 1),
        }, Ease.Settle),
        new(0.27f, Stride with
        {
            Hips = new(0, 0, 0.14f), HipTurn = new(-6, 16, 0), Back = new(-14, 10, 0), Head = new(6, -20, 0),
            HandR = new(-2, 36, 0.95f), BladeR = new(-6, 46, 1),
        }, Ease.Strike),
        new(0.38f, Stride with
        {
            Hips = new(0, 0.02f, 0.12f), HipTurn = new(-8, 30, 0), Back = new(-18, 22, 0), Head = new(8, -44, 0),
            HandR = new(-20, 70, 0.85f), BladeR = new(-60, 96, 1),
        }, Ease.Settle),
        new(0.55f, Guard, Ease.Settle)) { Impact = 0.26f };

    public static readonly FightStyle Style = new(Guard, [Cleave, Fall, Rise], TwoHands)
    {
        Skills =
        [
            Gestures.Whirl, Gestures.Thrust, Gestures.Cast, Gestures.Bless, Gestures.Bless, Gestures.Bless, Gestures.Slam, Gestures.Call,
        ],
    };

    private static Pose TwoHands(Pose pose) => pose with { Both = new(1, -0.2f) };
}
