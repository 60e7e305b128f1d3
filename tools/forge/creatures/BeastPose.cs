using System.Numerics;

namespace Lantern.Forge;

/// <summary>How an animal stands. Lengths are shares of its shoulder's height, angles degrees.</summary>
public record struct BeastPose()
{
    /// <summary>Shift of the body: left, up, forward.</summary>
    public Vector3 Body = Vector3.Zero;
    /// <summary>Nose of the rump, of the chest, and of the head down.</summary>
    public float Rump, Chest, Nod;
    /// <summary>Head to the left.</summary>
    public float Look;
    public float Tail;
    /// <summary>Shifts of the feet, and how far they are folded up.</summary>
    public Vector3 ForeL = Vector3.Zero, ForeR = Vector3.Zero, HindL = Vector3.Zero, HindR = Vector3.Zero;
    public float FoldFore, FoldHind;
    /// <summary>The whole animal falls on its left side.</summary>
    public float Fall;
}

/// <summary>What animals do: functions for what goes round, tables for what happens once.</summary>
public static class BeastMoves
{
    // When each foot lands, as a share of the round. The hind legs push one after the other, the fore legs catch.
    private static readonly float[] Landing = [0.5f, 0.62f, 0, 0.12f];

    // How long a foot stays on the ground.
    private const float Stance = 0.36f;

    private static readonly BeastPose Stand = new();

    private static readonly BeastPose Coil = new()
    {
        Body = new(0, -0.12f, -0.16f), Rump = -4, Chest = 8, Nod = 14, Tail = -20,
        ForeL = new(0, 0, 0.06f), ForeR = new(0, 0, 0.02f), HindL = new(0, 0, 0.1f), HindR = new(0, 0, 0.06f),
    };

    public static readonly Motion<BeastPose>[] Once =
    [
        new("attack1", 0.8f, false, new(0, Stand), new(0.24f, Coil, Ease.Settle),
            new(0.36f, Stand with
            {
                Body = new(0, 0.02f, 0.5f), Rump = 6, Chest = -10, Nod = -18, Tail = 40,
                ForeL = new(0, 0.1f, 0.62f), ForeR = new(0, 0.16f, 0.56f), HindL = new(0, 0, 0.08f), HindR = new(0, 0, 0), FoldFore = 20,
            }, Ease.Strike),
            new(0.48f, Stand with
            {
                Body = new(0, -0.06f, 0.5f), Rump = 2, Chest = 4, Nod = 10, Look = 16, Tail = 20,
                ForeL = new(0, 0, 0.6f), ForeR = new(0, 0, 0.5f), HindL = new(0, 0, 0.3f), HindR = new(0, 0, 0.24f),
            }),
            new(0.8f, Stand, Ease.Settle)) { Impact = 0.36f },
        new("skill1", 1.1f, false, new(0, Stand), new(0.26f, Coil, Ease.Settle),
            new(0.5f, Stand with
            {
                Body = new(0, 0.26f, 0.06f), Rump = -34, Chest = -16, Nod = 6, Tail = 30,
                ForeL = new(0, 0.62f, 0.24f), ForeR = new(0, 0.5f, 0.2f), FoldFore = 60,
            }, Ease.Settle),
            new(0.64f, Stand with
            {
                Body = new(0, -0.1f, 0.36f), Rump = 12, Chest = 10, Nod = 8, Tail = 30,
                ForeL = new(0, 0, 0.5f), ForeR = new(0, 0, 0.4f), HindL = new(0, 0.1f, 0.1f), HindR = new(0, 0.06f, 0.1f),
            }, Ease.Strike),
            new(1.1f, Stand, Ease.Settle)) { Impact = 0.62f },
        new("injure", 0.3f, false, new(0, Stand),
            new(0.07f, Stand with { Body = new(0.03f, -0.05f, -0.14f), Chest = -8, Nod = -16, Look = 24, Tail = -30 }, Ease.Settle), new(0.3f, Stand, Ease.Settle)),
        new("die", 1.1f, false, new(0, Stand),
            new(0.18f, Stand with { Body = new(0, 0.04f, -0.1f), Chest = -14, Nod = -30, Look = 20, Tail = -20 }, Ease.Settle),
            new(0.45f, Stand with
            {
                Body = new(0, -0.34f, 0), Chest = 10, Nod = 24, Fall = 8, ForeL = new(0, 0, 0.14f), ForeR = new(0, 0, -0.1f), Tail = -10,
            }),
            new(0.8f, Dead, Ease.Strike), new(0.88f, Dead with { Fall = 80 }, Ease.Settle), new(1.1f, Dead, Ease.Settle)),
        new("quickdie", 0.1f, false, new(0, Dead), new(0.1f, Dead)),
    ];

    private static BeastPose Dead => new()
    {
        Body = new(-0.1f, -0.12f, 0), Nod = 20, Tail = -10, Fall = 86,
        ForeL = new(0, 0.14f, 0.2f), ForeR = new(0, 0.1f, 0.3f), HindL = new(0, 0.12f, -0.16f), HindR = new(0, 0.08f, -0.26f), FoldFore = 40, FoldHind = 40,
    };

    public static BeastPose Idle(float round)
    {
        float breath = MathF.Sin(round * MathF.Tau * 2), slow = MathF.Sin(round * MathF.Tau);
        return new BeastPose { Body = new(0, breath * 0.005f, 0), Chest = breath * 0.6f, Nod = breath * 2, Look = 10 * slow, Tail = 12 * MathF.Sin(round * MathF.Tau * 3) };
    }

    /// <param name="round">From 0 to 1 for one gallop.</param>
    public static BeastPose Run(float round)
    {
        const float reach = 0.36f;
        var (wave, other) = MathF.SinCos(round * MathF.Tau);
        var pose = new BeastPose { Body = new(0, 0.045f * other + 0.03f, 0), Rump = -8 * wave, Chest = 10 * wave, Nod = -8 * other, Tail = 30 };
        Vector3 Foot(int leg)
        {
            float t = round - Landing[leg];
            t -= MathF.Floor(t);
            // On the ground the foot sweeps back; in the air it is folded up and thrown forward.
            float swing = (t - Stance) / (1 - Stance), lift = t < Stance ? 0 : MathF.Sin(swing * MathF.PI);
            float z = t < Stance ? float.Lerp(reach, -reach, t / Stance) : float.Lerp(-reach, reach, BodyFrame.Smooth(swing));
            return new Vector3(0, lift * 0.26f, z);
        }
        return pose with { ForeL = Foot(0), ForeR = Foot(1), HindL = Foot(2), HindR = Foot(3) };
    }
}
