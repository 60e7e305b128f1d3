/*
 * Moves a floating spirit of six bones: it holds their rest places, the key poses of every clip
 * and the step from a pose to turns. Baking plays each move through Take, which fills the turns,
 * the shift and the whirl that the baker reads through IPosed. The skeleton is made separately
 * from the same rest places and parents, and adds the swinging of the rags.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// The order counts: Rest, Above and the turns are indexed by it, and the names in small letters
/// become the names of the bones. Count has to stay last, as it gives the number of bones.
/// </summary>
public enum GhostBone { Root, Body, ArmL, ArmR, RagTop, RagEnd, Count }

/// <summary>How a floating spirit hangs in the air; metres and degrees.</summary>
public record struct GhostPose()
{
    public Vector3 Body = Vector3.Zero;
    /// <summary>Bowed forward, turned to the left, leaning to the left.</summary>
    public Vector3 Tilt = Vector3.Zero;
    /// <summary>Both sleeves: up, and forward.</summary>
    public float Raise, Reach;
    /// <summary>
    /// Degrees around the upright axis. It turns the whole spirit and not a bone, and may go past
    /// 360 for several rounds.
    /// </summary>
    public float Whirl;
}

public sealed class PosedGhost : IPosed
{
    public static readonly Vector3[] Rest =
    [
        Vector3.Zero, new(0, 1.1f, 0), new(0.27f, 1.26f, 0.05f), new(-0.27f, 1.26f, 0.05f), new(0, 0.98f, 0), new(0, 0.62f, 0),
    ];

    private static readonly int[] Above = [-1, 0, 1, 1, 1, 4];
    private static readonly GhostPose Float = new();
    /// <summary>
    /// The body rests at 1.1, so a shift of -1.0 leaves it 0.1 above the ground.
    /// </summary>
    private static readonly GhostPose Fallen = Float with { Body = new(0, -1.0f, 0), Tilt = new(80, 10, 12), Raise = -50 };

    /// <summary>
    /// In "skill1" the whirl ends at 720, which looks the same as 0. The key at 1.199 holds it
    /// there, so the return to 0 happens within the last thousandth of a second and is not seen as
    /// spinning backwards.
    /// </summary>
    private static readonly Motion<GhostPose>[] Moves =
    [
        new("idle", 3, true, new(0, Float with { Tilt = new(0, 0, 3) }),
            new(1.5f, Float with { Body = new(0.03f, 0.09f, 0), Tilt = new(4, 0, -3), Raise = 16 })),
        new("run", 0.9f, true, new(0, Float with { Tilt = new(24, 0, 3), Raise = -10, Reach = 30 }),
            new(0.45f, Float with { Body = new(0, 0.05f, 0), Tilt = new(28, 0, -3), Raise = -20, Reach = 36 })),
        new("attack1", 0.8f, false, new(0, Float),
            new(0.26f, Float with { Body = new(0, 0.12f, -0.2f), Tilt = new(-18, 0, 0), Raise = 70 }, Ease.Settle),
            new(0.38f, Float with { Body = new(0, -0.08f, 0.55f), Tilt = new(34, 0, 0), Raise = -20, Reach = 60 }, Ease.Strike),
            new(0.8f, Float, Ease.Settle)) { Impact = 0.37f },
        new("skill1", 1.2f, false, new(0, Float), new(0.3f, Float with { Body = new(0, -0.16f, 0), Raise = -40 }, Ease.Settle),
            new(0.6f, Float with { Body = new(0, 0.34f, 0), Raise = 60, Whirl = 360 }, Ease.Strike),
            new(0.95f, Float with { Body = new(0, 0.28f, 0), Raise = 40, Whirl = 720 }, Ease.Settle),
            new(1.199f, Float with { Whirl = 720 }, Ease.Settle), new(1.2f, Float)) { Impact = 0.6f },
        new("injure", 0.3f, false, new(0, Float), new(0.08f, Float with { Body = new(0, 0, -0.2f), Tilt = new(-26, 14, 8), Raise = 40 }, Ease.Settle),
            new(0.3f, Float, Ease.Settle)),
        new("die", 1.2f, false, new(0, Float), new(0.3f, Float with { Body = new(0, 0.24f, -0.1f), Tilt = new(-20, 0, 16), Raise = 80 }, Ease.Settle),
            new(0.8f, Fallen, Ease.Strike), new(0.9f, Fallen with { Body = new(0, -0.93f, 0) }, Ease.Settle), new(1.2f, Fallen, Ease.Settle)),
        new("quickdie", 0.1f, false, new(0, Fallen), new(0.1f, Fallen)),
    ];

    private readonly Quaternion[] turns = new Quaternion[(int)GhostBone.Count];

    public IReadOnlyList<int> Parents => Above;

    public Quaternion Whole { get; private set; }

    public Vector3 Shift { get; private set; }

    public float Lids => 1;

    /// <summary>
    /// The first swing reaches down 0.36, just the way from RagTop at 0.98 to RagEnd at 0.62.
    /// </summary>
    public static Skeleton ToSkeleton() => new(
        [.. Rest.Select((rest, bone) => new Bone(((GhostBone)bone).ToString().ToLowerInvariant(), Above[bone], Handedness.Mirror(rest)))],
        [
            new Swing((int)GhostBone.RagTop, new Vector3(0, -0.36f, 0), 40, 5, Vector3.Zero, 0),
            new Swing((int)GhostBone.RagEnd, new Vector3(0, -0.4f, 0), 24, 4, Vector3.Zero, 0),
        ]);

    public Quaternion TurnOf(int bone) => turns[bone];

    public AnimationClip[] Bake() =>
        [.. Moves.Select(move => MotionBaker.Bake(move.Name, move.Length, move.Loops, move.Impact, this, time => Take(move.At(time))))];

    /// <summary>
    /// Sets everything the baker reads, so no pose depends on the one before it.
    /// </summary>
    private void Take(in GhostPose pose)
    {
        Whole = Turn(new(0, pose.Whirl, 0));
        Shift = pose.Body;
        var body = Turn(pose.Tilt);
        (turns[0], turns[1]) = (Quaternion.Identity, body);
        // The sleeves point to opposite sides, so the same raise needs opposite signs: 70 rolls
        // the left one by 70 and the right one by -70. Multiplying by the body's turn first makes
        // them follow its tilt.
        turns[2] = body * Turn(new(-pose.Reach, 0, -pose.Raise));
        turns[3] = body * Turn(new(-pose.Reach, 0, pose.Raise));
        // Rags hang down, however the lantern is tilted.
        turns[4] = Quaternion.Slerp(body, Quaternion.Identity, 0.6f);
        // The end keeps a tenth of the body's tilt and the top four tenths: leaning by 34 degrees
        // leaves 3.4 and 13.6.
        turns[5] = Quaternion.Slerp(body, Quaternion.Identity, 0.9f);
    }

    /// <summary>
    /// The sign of Z is changed so that a positive value leans to the left, towards +X, as the
    /// poses count it.
    /// </summary>
    private static Quaternion Turn(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * MathF.PI / 180, degrees.X * MathF.PI / 180, -degrees.Z * MathF.PI / 180);
}
