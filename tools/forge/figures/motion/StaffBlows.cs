/*
 * Holds the fighting moves of staff and spear as data: guard poses, keyframed clips that vary
 * them, and two finished FightStyle values, Style and Spear. The four staff clips start and end in
 * Guard, so one can follow another without a jump. Angles of hands and blade are outward and up in
 * degrees as seen from the chest, so a turn of hips or back carries the arms along. Static fields
 * are set from top to bottom, so a pose has to stand above the clips and styles that read it.
 */
namespace Lantern.Forge;

/// <summary>The staff of a mage sends its power out of the moon at its tip; a spear moves alike, but means its point.</summary>
public static class StaffBlows
{
    /// <summary>
    /// Hips and back turn the chest about 22 + 4 = 26 degrees to the left and the head turns 24
    /// back, which leaves the face some 2 degrees off straight ahead; change one of them and the
    /// head needs a new value. Keys made from this pose inherit what they don't name: Palm draws
    /// back with the feet and BladeR given here, so an edit reaches into the clips.
    /// </summary>
    private static readonly Pose Guard = PeacePoses.Stand with
    {
        Hips = new(0, -0.06f, 0), HipTurn = new(2, 22, 0), Back = new(2, 4, 0), Head = new(-2, -24, 0),
        HandL = new(6, -8, 0.7f), HandR = new(40, -32, 0.66f), BladeR = new(18, 66, 1), Elbows = new(0.3f, 0.2f),
        FootL = new(0.08f, 0, 0.18f), FootR = new(0.1f, 0, -0.2f), StepL = new(0, 4, 6), StepR = new(0, 40, 20),
    };

    /// <summary>The tip of the staff points at the goal; the free hand keeps the balance.</summary>
    private static readonly Clip Point = new("attack1", 0.45f, false,
        new(0, Guard),
        new(0.1f, Guard with
        {
            Hips = new(0, -0.06f, -0.08f), HipTurn = new(-2, -20, 0), Back = new(-8, -16, 0), Head = new(2, 32, 0),
            HandL = new(20, -10, 0.85f), HandR = new(100, 20, 0.75f), BladeR = new(70, 86, 1),
        }, Ease.Settle),
        new(0.18f, Guard with
        {
            Hips = new(0, -0.12f, 0.14f), HipTurn = new(8, 26, 0), Back = new(10, 18, 0), Head = new(-8, -38, 0),
            HandL = new(105, -20, 0.85f), HandR = new(2, 8, 0.95f), BladeR = new(-2, 22, 1),
            FootL = new(0.08f, 0, -0.22f), FootR = new(0.08f, 0, 0.34f), StepL = new(-10, 40, 16), StepR = new(0, 2, 4),
        }, Ease.Strike),
        new(0.28f, Guard with
        {
            Hips = new(0, -0.12f, 0.15f), HipTurn = new(8, 28, 0), Back = new(11, 19, 0), Head = new(-8, -40, 0),
            HandL = new(108, -24, 0.85f), HandR = new(0, 4, 0.94f), BladeR = new(-4, 16, 1),
            FootL = new(0.08f, 0, -0.22f), FootR = new(0.08f, 0, 0.34f), StepL = new(-10, 40, 16), StepR = new(0, 2, 4),
        }, Ease.Settle),
        new(0.45f, Guard, Ease.Settle)) { Impact = 0.18f };

    /// <summary>A push with the open hand.</summary>
    private static readonly Clip Palm = new("attack2", 0.45f, false,
        new(0, Guard),
        new(0.1f, Guard with
        {
            Hips = new(0, -0.08f, -0.06f), HipTurn = new(0, 40, 0), Back = new(-2, 24, 0), Head = new(0, -54, 0),
            HandL = new(90, -14, 0.5f), HandR = new(60, -26, 0.75f), Elbows = new(0.7f, 0.1f),
        }, Ease.Settle),
        new(0.18f, Guard with
        {
            Hips = new(0, -0.14f, 0.16f), HipTurn = new(8, -18, 0), Back = new(10, -16, 0), Head = new(-8, 30, 0),
            HandL = new(-2, 8, 1), HandR = new(100, -24, 0.85f), BladeR = new(80, 70, 1), FootL = new(0.08f, 0, 0.4f),
        }, Ease.Strike),
        new(0.28f, Guard with
        {
            Hips = new(0, -0.14f, 0.16f), HipTurn = new(8, -20, 0), Back = new(11, -17, 0), Head = new(-8, 32, 0),
            HandL = new(-2, 5, 1), HandR = new(104, -26, 0.85f), BladeR = new(82, 68, 1), FootL = new(0.08f, 0, 0.4f),
        }, Ease.Settle),
        new(0.45f, Guard, Ease.Settle)) { Impact = 0.18f };

    /// <summary>A wide sweep from the right to the left.</summary>
    private static readonly Clip Sweep = new("attack3", 0.5f, false,
        new(0, Guard),
        new(0.12f, Guard with
        {
            Hips = new(0, -0.1f, -0.04f), HipTurn = new(2, -38, 0), Back = new(4, -30, 0), Head = new(-2, 54, 0),
            HandL = new(10, -16, 0.8f), HandR = new(112, 0, 0.9f), BladeR = new(130, 14, 1),
        }, Ease.Settle),
        new(0.21f, Guard with
        {
            Hips = new(0, -0.16f, 0.1f), HipTurn = new(8, 24, 0), Back = new(8, 22, 0), Head = new(-10, -36, 0),
            HandL = new(112, -16, 0.9f), HandR = new(0, 2, 0.98f), BladeR = new(-24, 8, 1),
        }, Ease.Strike),
        new(0.31f, Guard with
        {
            Hips = new(0, -0.16f, 0.1f), HipTurn = new(8, 36, 0), Back = new(8, 34, 0), Head = new(-10, -52, 0),
            HandL = new(118, -18, 0.9f), HandR = new(-36, -6, 0.88f), BladeR = new(-88, 4, 1),
        }, Ease.Settle),
        new(0.5f, Guard, Ease.Settle)) { Impact = 0.2f };

    /// <summary>Once around over the head, and down before the feet.</summary>
    private static readonly Clip Strike = new("attack4", 0.8f, false,
        new(0, Guard),
        new(0.26f, Guard with
        {
            Hips = new(0, 0.04f, 0), HipTurn = new(-6, 0, 0), Back = new(-14, 0, 0), Head = new(-16, 0, 0),
            HandL = new(66, 40, 0.95f), HandR = new(26, 82, 0.98f), BladeR = new(80, 72, 1),
            FootL = new(0.08f, 0.05f, 0.06f), FootR = new(0.08f, 0.04f, -0.06f), StepL = new(-26, 10, 8), StepR = new(-26, 20, 8),
        }, Ease.Settle),
        new(0.4f, Guard with
        {
            Hips = new(0, -0.2f, 0.16f), HipTurn = new(14, 10, 0), Back = new(20, 6, 0), Head = new(-20, -12, 0),
            HandL = new(90, -10, 0.95f), HandR = new(6, -8, 0.95f), BladeR = new(2, 40, 1), FootL = new(0.1f, 0, 0.44f),
        }, Ease.Strike),
        new(0.56f, Guard with
        {
            Hips = new(0, -0.21f, 0.16f), HipTurn = new(15, 10, 0), Back = new(21, 6, 0), Head = new(-20, -12, 0),
            HandL = new(94, -14, 0.95f), HandR = new(6, -12, 0.94f), BladeR = new(0, 34, 1), FootL = new(0.1f, 0, 0.44f),
        }, Ease.Settle),
        new(0.8f, Guard, Ease.Settle)) { Impact = 0.39f };

    /// <summary>
    /// The pose function changes nothing, because the left hand stays free of the staff. Skills
    /// holds the gestures uncalled; as Stab shows with Thrust, such a gesture gets a FightStyle and
    /// gives a clip, so it can start from the guard of whoever uses it.
    /// </summary>
    public static readonly FightStyle Style = new(Guard, [Point, Palm, Sweep, Strike], pose => pose)
    {
        Skills =
        [
            Gestures.Bless, Gestures.Cast, Gestures.Cast, Gestures.Bless, Gestures.Bless, Gestures.Call, Gestures.Call, Gestures.Call,
        ],
    };

    /// <summary>
    /// Lowers the shaft from 66 degrees up to 6. The chest already leans about 2 + 2 = 4 degrees
    /// forward, so the spear ends up some 2 degrees above level. Stance and trunk remain those of
    /// Guard.
    /// </summary>
    private static readonly Pose Levelled = Guard with { HandR = new(46, -42, 0.6f), BladeR = new(0, 6, 1), Both = new(1, 0.38f) };

    /// <summary>
    /// Fills four blows, as many as Style has, with the same stab. Stab reads Levelled while this
    /// initialiser runs, so Levelled must be declared earlier.
    /// </summary>
    public static readonly FightStyle Spear = new(Levelled, [Stab, Stab, Stab, Stab], TwoHands)
    {
        Skills = [Gestures.Thrust, Gestures.Whirl],
    };

    /// <summary>
    /// Thrust needs a FightStyle, but Spear is still being built when this is read, so a small one
    /// with the same guard and grip stands in. Its list of blows is empty; naming Stab there would
    /// make the property call itself without end. Each read runs Thrust again.
    /// </summary>
    private static Clip Stab => Gestures.Thrust(new FightStyle(Levelled, [], TwoHands) { Skills = [] }).In(0.6f);

    /// <summary>
    /// With Both.X at 1 the left wrist goes wholly to the shaft, 0.38 along it from the right grip,
    /// and HandL no longer places it; its height only lifts the shoulder a little. Keep the numbers
    /// equal to those in Levelled, or the two poses hold the shaft at different spots.
    /// </summary>
    private static Pose TwoHands(Pose pose) => pose with { Both = new(1, 0.38f) };
}
