using System.Numerics;

namespace Lantern.Forge;

/// <summary>Struck, and struck down.</summary>
public static class HurtPoses
{
    private static readonly Pose Guard = SwordBlows.Guard;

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
        HandL = new(85, -35, 0.96f), HandR = new(88, -10, 0.97f), BladeL = new(80, -20, 1), BladeR = new(80, -30, 1),
        FootL = new(0.02f, -0.02f, 0.72f), FootR = new(0.07f, -0.02f, 0.72f), StepL = new(75, 25, 20), StepR = new(75, 35, 30),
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
