using System.Numerics;

namespace Lantern.Forge;

/// <summary>
/// A pose says where hands, feet and blade are; elbows and knees follow by themselves. Hands and blades are given
/// as directions from the shoulder (outward, up) in degrees, so that blending two poses swings them in an arc.
/// </summary>
public record struct Pose()
{
    /// <summary>Shift of the pelvis, as shares of the leg's length: left, up, forward.</summary>
    public Vector3 Hips = Vector3.Zero;
    /// <summary>Degrees: bowed forward, turned to the left, leaning to the left. The same for back and head.</summary>
    public Vector3 HipTurn = Vector3.Zero;
    public Vector3 Back = Vector3.Zero;
    public Vector3 Head = Vector3.Zero;

    /// <summary>Outward degrees (0 ahead, 90 aside), up degrees (-90 hanging), reach as a share of the arm.</summary>
    public Vector3 HandL = new(60, -78, 0.97f);
    public Vector3 HandR = new(60, -78, 0.97f);
    /// <summary>Where the blade points (outward, up) and how firmly the hand obeys it: 0 leaves the hand loose.</summary>
    public Vector3 BladeL = Vector3.Zero;
    public Vector3 BladeR = Vector3.Zero;
    /// <summary>Shift of the ankle from standing, as shares of the leg's length: outward, up, forward.</summary>
    public Vector3 FootL = Vector3.Zero;
    public Vector3 FootR = Vector3.Zero;
    /// <summary>Degrees: toes up, toes outward, knee outward.</summary>
    public Vector3 StepL = new(0, 12, 8);
    public Vector3 StepR = new(0, 12, 8);
    /// <summary>How far the elbows are lifted outwards: left, right.</summary>
    public Vector2 Elbows = Vector2.Zero;
    /// <summary>How firmly the left hand also holds the weapon of the right, and how far along the shaft.</summary>
    public Vector2 Both = Vector2.Zero;
    /// <summary>Degrees by which the whole body is turned to the left: 360 for a whirl.</summary>
    public float Whirl;
    /// <summary>Where the ground is, in metres; far below somebody who rides.</summary>
    public float Ground;
    /// <summary>1 open, 0 closed.</summary>
    public float Eyes = 1;

    /// <summary>The same pose with left and right exchanged: half a run cycle gives the other half.</summary>
    public readonly Pose Mirrored()
    {
        static Vector3 Flip(Vector3 turn) => turn with { Y = -turn.Y, Z = -turn.Z };
        return this with
        {
            Hips = Hips with { X = -Hips.X }, HipTurn = Flip(HipTurn), Back = Flip(Back), Head = Flip(Head),
            HandL = HandR, HandR = HandL, BladeL = BladeR, BladeR = BladeL, FootL = FootR, FootR = FootL,
            StepL = StepR, StepR = StepL, Elbows = new Vector2(Elbows.Y, Elbows.X), Whirl = -Whirl,
        };
    }
}
