/*
 * Describes sword fighting as data: a guard, four keyframed cuts that vary it, and Style, which
 * bundles them with skill gestures. Each cut leaves from Guard and comes back to it, and its last
 * key lies at the clip's full length, so a change of duration must touch both numbers. Hand and
 * blade angles are measured from the chest, which hips and back turn together; the swing seen from
 * outside is therefore larger than the arm values alone suggest.
 */
namespace Lantern.Forge;

/// <summary>The sword: cuts that follow each other like a brush, the free hand always opposite the blade.</summary>
public static class SwordBlows
{
    /// <summary>
    /// Guard takes from here whatever it doesn't set itself, such as Eyes, Ground and BladeL, and
    /// the cuts inherit it in turn. It has to stay above Guard, since static fields are set in
    /// textual order and Guard would otherwise copy an unset pose.
    /// </summary>
    private static readonly Pose Stand = PeacePoses.Stand;

    /// <summary>Ready to strike: low, sideways, the blade between oneself and the enemy.</summary>
    public static readonly Pose Guard = Stand with
    {
        Hips = new(0, -0.09f, 0), HipTurn = new(4, 25, 0), Back = new(6, -5, 0), Head = new(-4, -18, 0),
        HandL = new(70, -25, 0.6f), HandR = new(15, -32, 0.72f), BladeR = new(-8, 42, 1), Elbows = new(0.3f, 0.1f),
        FootL = new(0.1f, 0, -0.25f), FootR = new(0.1f, 0, 0.3f), StepL = new(0, 45, 25), StepR = new(0, 0, 5),
    };

    // Every blow has the same beat: draw back gently, hit at full speed, swing through, return.

    private static readonly Clip CutDown = new("attack1", 0.62f, false,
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

    /// <summary>
    /// Negative outward angles bring the right hand across the body. Chest and arm swing together:
    /// the hand goes from 48 left of a chest turned 52 left, about 100 degrees, to 48 right of a
    /// chest turned 50 right, about 98. The reach grows from 0.62 to 0.98, so the arm is nearly
    /// straight at the hit. No key names the feet, which therefore keep their place from Guard.
    /// Impact falls 0.02 before the key at 0.28, while the blade is still sweeping.
    /// </summary>
    private static readonly Clip CutBack = new("attack2", 0.6f, false,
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

    /// <summary>
    /// The force comes from the legs: the hips rise from -0.26 to 0.02 leg lengths while the hand
    /// climbs from 52 degrees below the chest's level to 52 above. By then the trunk leans back
    /// about 6 + 12 = 18, so the arm points some 70 degrees up. The rear left foot lifts its heel,
    /// with StepL.X at -35 and the ankle 0.06 higher, to follow the risen hips; the last key leaves
    /// both out and so sets it flat again.
    /// </summary>
    private static readonly Clip CutUp = new("attack3", 0.66f, false,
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

    /// <summary>
    /// Feet are placed from their rest position, not from the pelvis, so a leap must raise them
    /// along with the hips. At 0.36 hips and left foot are both 0.5 leg lengths up, while the right
    /// foot at 0.72 is tucked under the body. Raising the hips alone would stretch the legs towards
    /// the ground. BladeR at 142 degrees goes past upright and points back over the head. Impact
    /// lies exactly on the landing key at 0.5, where both feet are down again, so move the two
    /// together.
    /// </summary>
    private static readonly Clip LeapCut = new("attack4", 0.95f, false,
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
    public static readonly FightStyle Style = new(Guard, [CutDown, CutBack, CutUp, LeapCut], pose => pose)
    {
        Skills =
        [
            Gestures.Whirl, Gestures.Thrust, Gestures.Cast, Gestures.Bless, Gestures.Call, Gestures.Whirl, Gestures.Call, Gestures.Call,
        ],
    };
}
