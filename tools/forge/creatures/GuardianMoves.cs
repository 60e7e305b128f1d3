/*
 * Holds the key poses and clips of a slow, heavy creature. Poses are written as changes to one
 * standing pose, and the clips string them together with times, easings and, for the two blows, a
 * moment of impact. Static fields are filled from top to bottom, so a pose must stand above
 * whatever is made from it, and the clip table must stay last.
 */
namespace Lantern.Forge;

/// <summary>Stone moves slowly, until it strikes.</summary>
public static class GuardianMoves
{
    private static readonly Pose Stand = new()
    {
        Hips = new(0, -0.05f, 0), Back = new(12, 0, 0), Head = new(-8, 0, 0),
        HandL = new(55, -52, 0.86f), HandR = new(55, -52, 0.86f), Elbows = new(0.5f, 0.5f), FootL = new(0.2f, 0, 0), FootR = new(0.2f, 0, 0),
    };

    /// <summary>
    /// One half of the stride; the run clip gets the other half from its mirror image.
    /// </summary>
    private static readonly Pose Stride = Stand with
    {
        Hips = new(0.06f, -0.1f, 0), HipTurn = new(4, -10, -5), Back = new(14, 14, 4),
        HandL = new(110, -55, 0.86f), HandR = new(30, -46, 0.86f), FootL = new(0.14f, 0, 0.42f), FootR = new(0.14f, 0.04f, -0.34f),
        StepL = new(8, 8, 6), StepR = new(-24, 8, 6),
    };

    /// <summary>
    /// FootR is in the air here: it goes from z -0.34 in the stride, over 0.1 at a height of 0.24,
    /// to the front place that the mirrored stride gives it.
    /// </summary>
    private static readonly Pose Passing = Stand with { Hips = new(0.1f, -0.02f, 0), HipTurn = new(2, 0, -8), FootL = new(0.12f, 0, 0), FootR = new(0.12f, 0.24f, 0.1f) };

    private static readonly Pose Lifted = Stand with
    {
        Hips = new(0, 0.02f, -0.06f), HipTurn = new(-6, 0, 0), Back = new(-18, 0, 0), Head = new(10, 0, 0),
        HandL = new(20, 80, 0.92f), HandR = new(20, 80, 0.92f),
    };

    private static readonly Pose Smashed = Stand with
    {
        Hips = new(0, -0.3f, 0.16f), HipTurn = new(26, 0, 0), Back = new(34, 0, 0), Head = new(-30, 0, 0),
        HandL = new(6, -34, 0.98f), HandR = new(6, -34, 0.98f), FootL = new(0.24f, 0, 0.2f), FootR = new(0.24f, 0, -0.2f),
    };

    /// <summary>
    /// Starts from a new pose and not from Stand, so later changes to Stand do not reach it.
    /// </summary>
    private static readonly Pose Down = new()
    {
        Hips = new(0, -0.62f, -0.1f), HipTurn = new(24, 0, 0), Back = new(46, 10, 0), Head = new(34, 10, 0), Eyes = 0.1f,
        HandL = new(40, -70, 0.98f), HandR = new(40, -70, 0.98f),
        FootL = new(0.24f, 0, 0.16f), FootR = new(0.26f, 0.06f, -0.4f), StepL = new(0, 10, 20), StepR = new(-60, 10, 10),
    };

    /// <summary>
    /// Looping clips have no key at their full length, while the others end with one exactly there.
    /// Impact lies a little before the struck key, 0.48 against 0.5 and 0.65 against 0.66. The last
    /// key of "die" and both of "quickdie" are Down, so the two end alike.
    /// </summary>
    public static readonly Clip[] All =
    [
        new("idle", 3.2f, true, new(0, Stand), new(1.6f, Stand with { Hips = new(0, -0.07f, 0), Back = new(16, 0, 0) })),
        new("run", 1.1f, true, new(0, Stride), new(0.28f, Passing), new(0.55f, Stride.Mirrored()), new(0.83f, Passing.Mirrored())),
        new("attack1", 1.1f, false, new(0, Stand),
            new(0.34f, Stand with { HipTurn = new(0, -34, 0), Back = new(0, -30, 0), Head = new(0, 50, 0), HandR = new(130, 10, 0.9f) }, Ease.Settle),
            new(0.5f, Stand with
            {
                Hips = new(0, -0.14f, 0.2f), HipTurn = new(12, 30, 0), Back = new(16, 26, 0), Head = new(-10, -40, 0),
                HandR = new(-16, -10, 1), FootR = new(0.2f, 0, 0.3f),
            }, Ease.Strike),
            new(0.68f, Stand with
            {
                Hips = new(0, -0.14f, 0.2f), HipTurn = new(12, 40, 0), Back = new(16, 34, 0), Head = new(-10, -50, 0),
                HandR = new(-44, -20, 0.9f), FootR = new(0.2f, 0, 0.3f),
            }, Ease.Settle),
            new(1.1f, Stand, Ease.Settle)) { Impact = 0.48f },
        new("skill1", 1.4f, false, new(0, Stand), new(0.5f, Lifted, Ease.Settle), new(0.66f, Smashed, Ease.Strike),
            new(0.95f, Smashed, Ease.Settle), new(1.4f, Stand, Ease.Settle)) { Impact = 0.65f },
        new("injure", 0.3f, false, new(0, Stand), new(0.08f, Stand with { Back = new(0, 12, 5), Head = new(-14, 10, 0) }, Ease.Settle), new(0.3f, Stand, Ease.Settle)),
        new("die", 1.8f, false, new(0, Stand), new(0.5f, Lifted with { Head = new(-24, 0, 0) }, Ease.Settle), new(1.1f, Down, Ease.Strike),
            new(1.2f, Down with { Hips = new(0, -0.58f, -0.1f) }, Ease.Settle), new(1.8f, Down, Ease.Settle)),
        new("quickdie", 0.1f, false, new(0, Down), new(0.1f, Down)),
    ];
}
