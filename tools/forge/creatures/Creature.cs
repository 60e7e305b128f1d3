using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Four legs follow from Legs on, three bones each: fore left, fore right, hind left, hind right.</summary>
public enum BeastBone { Root, Rump, Chest, Neck, Head, TailTop, TailEnd, Legs, Count = Legs + 12 }

/// <summary>Builds an animal from its table. Head and harness are in CreatureHead.cs.</summary>
public sealed partial class Creature
{
    public Beast Beast { get; }
    public MeshBuilder Mesh { get; }
    public Vector3[] Rest { get; } = new Vector3[(int)BeastBone.Count];

    // What things can be laid on
    public Hide Body { get; private set; } = null!;
    public Hide Throat { get; private set; } = null!;
    public Hide Skull { get; private set; } = null!;
    private readonly List<Hide> legs = [];

    private Vector3 tailTip;

    // Where the neck leaves the body, and where it carries the head.
    private readonly Vector3 neck, skull;

    public Creature(Beast beast, int coarse = 1)
    {
        Mesh = new MeshBuilder { Coarse = coarse };
        Beast = beast;
        neck = new(0, beast.Shoulder - beast.Chest * 0.3f, beast.Length * 0.5f + beast.Chest * 0.25f);
        skull = new(0, beast.Shoulder + beast.Neck.X, beast.Length * 0.5f + beast.Neck.Y);
        SetJoints();
        Trunk();
        Neck();
        Head();
        for (int leg = 0; leg < 4; leg++) Leg(leg);
        Tail();
        for (var seat = 0; seat < beast.Harness?.Seats; seat++) Saddle(beast.Harness, seat);
        if (beast.Stripes is { } stripes) Stripes(stripes);
        beast.Finery?.Invoke(this);
        Mesh.Rig = null;
        Occlusion.Bake(Mesh, beast.Shoulder * 0.035f, 0.5f);
    }

    /// <summary>The bone that carries each bone.</summary>
    public static readonly int[] Parents = Enumerable.Range(0, (int)BeastBone.Count).Select(bone => (BeastBone)bone switch
    {
        BeastBone.Root => -1,
        BeastBone.TailTop => (int)BeastBone.Rump,
        BeastBone.Legs or BeastBone.Legs + 3 => (int)BeastBone.Chest,
        BeastBone.Legs + 6 or BeastBone.Legs + 9 => (int)BeastBone.Rump,
        _ => bone - 1,
    }).ToArray();

    public Skeleton ToSkeleton()
    {
        string Name(int bone) => bone < (int)BeastBone.Legs
            ? ((BeastBone)bone).ToString().ToLowerInvariant() : $"leg{bone - (int)BeastBone.Legs}";
        var tail = Handedness.Mirror(Rest[(int)BeastBone.TailEnd] - Rest[(int)BeastBone.TailTop]);
        return new Skeleton([.. Rest.Select((rest, bone) => new Bone(Name(bone), Parents[bone], Handedness.Mirror(rest)))],
        [
            new Swing((int)BeastBone.TailTop, tail, 120, 9, -Vector3.UnitZ, (int)BeastBone.Rump),
            new Swing((int)BeastBone.TailEnd, tail, 80, 7, -Vector3.UnitZ, (int)BeastBone.Rump),
        ]);
    }

    private void SetJoints()
    {
        var b = Beast;
        float half = b.Length / 2, hip = b.Shoulder * 0.94f;
        void Set(BeastBone bone, Vector3 at) => Rest[(int)bone] = at;
        Set(BeastBone.Rump, new(0, hip, -half));
        Set(BeastBone.Chest, new(0, b.Shoulder * 0.95f, half * 0.2f));
        Set(BeastBone.Neck, neck);
        Set(BeastBone.Head, skull);
        var tail = new Vector3(0, hip + b.Rump * 0.35f, -half - b.Rump * 0.9f);
        Set(BeastBone.TailTop, tail);
        Set(BeastBone.TailEnd, tail + new Vector3(0, -0.5f, -0.35f) * b.Tail);
        for (int leg = 0; leg < 4; leg++)
        {
            bool fore = leg < 2;
            float x = (leg % 2 == 0 ? 1 : -1) * b.Chest * 0.5f, z = fore ? half : -half;
            var top = BeastBone.Legs + leg * 3;
            // The middle joint is set off a little, which gives the leg its side to bend to.
            Set(top, new(x, b.Shoulder * 0.62f, z));
            Set(top + 1, new(x, b.Shoulder * (fore ? 0.36f : 0.38f), z + b.Shoulder * (fore ? 0.03f : -0.09f)));
            Set(top + 2, new(x, b.Shoulder * 0.07f, z + b.Shoulder * (fore ? 0 : -0.035f)));
        }
    }

    private void Trunk()
    {
        float half = Beast.Length / 2, s = Beast.Shoulder, chest = Beast.Chest, rump = Beast.Rump, belly = Beast.Belly;
        Mesh.Rig = p => new Skin((byte)BeastBone.Rump, (byte)BeastBone.Chest, BodyFrame.Smooth(Math.Clamp(p.Z / half + 0.5f, 0, 1)));
        Ring Rib(float y, float z, float width, float height) => new(new(0, s * y, z), width, height, Beast.Coat);
        int first = Mesh.Vertices.Length;
        Body = new Hide(Mesh, [
            Rib(0.9f, -half - rump * 0.95f, rump * 0.3f, rump * 0.32f), Rib(0.88f, -half - rump * 0.72f, rump * 0.68f, rump * 0.72f),
            Rib(0.86f, -half - rump * 0.1f, rump * 0.86f, rump * 1.02f), Rib(0.86f, -half * 0.35f, belly * 0.95f, belly * 1.04f),
            Rib(0.85f, half * 0.3f, chest * 0.88f, chest * 1.05f), Rib(0.85f, half * 0.85f, chest * 0.84f, chest * 1.12f),
            Rib(0.86f, half + chest * 0.5f, chest * 0.62f, chest * 0.88f), Rib(0.88f, half + chest * 0.85f, chest * 0.3f, chest * 0.46f)],
            18, Vector3.UnitY);
        // Pale below, as all animals are that hide from the light.
        foreach (ref var vertex in Mesh.Vertices[first..])
            vertex.Paint = Paint.Mix(vertex.Paint, Beast.Pale, Math.Clamp(-vertex.Normal.Y * 1.6f - 0.35f, 0, 1));
        if (Beast.Tusks == 0) return;
        for (int i = 0; i < 12; i++)
        {
            var root = new Vector3(0, s * 0.86f + chest * 1.02f - MathF.Abs(i - 5) * 0.008f, half * (1.15f - i * 0.17f));
            Bristle(root, chest * (0.66f - MathF.Abs(i - 4) * 0.04f));
        }
    }

    void Bristle(Vector3 root, float length) => Mesh.Strand(length * 0.28f, length * 0.2f, Vector3.UnitX, Beast.Dark,
        root + new Vector3(0, -0.25f, 0) * length, root + new Vector3(0, 0.35f, -0.2f) * length,
        root + new Vector3(0, 0.55f, -0.8f) * length);

    private void Neck()
    {
        float w = Beast.NeckWidth, chest = Beast.Chest;
        Vector3 way = skull - neck, back = Vector3.Normalize(new Vector3(0, 0.8f, -0.6f));
        Vector3 At(float t, float behind = 0) => neck + way * t + back * behind;
        Mesh.Rig = p =>
        {
            float t = Vector3.Dot(p - neck, way) / way.LengthSquared();
            return t < 0.35f
                ? new Skin((byte)BeastBone.Chest, (byte)BeastBone.Neck, BodyFrame.Smooth(Math.Clamp(t / 0.35f + 0.3f, 0, 1)))
                : new Skin((byte)BeastBone.Neck, (byte)BeastBone.Head, BodyFrame.Smooth(Math.Clamp((t - 0.65f) / 0.3f, 0, 1)));
        };
        // The first ring lies deep inside the chest, so that no collar shows where neck and body meet.
        Throat = new Hide(Mesh, [
            new(At(-0.5f), w * 0.6f, chest * 0.5f, Beast.Coat), new(At(-0.1f), w * 1.02f, chest * 0.8f, Beast.Coat),
            new(At(0.25f), w, MathF.Max(w * 1.1f, chest * 0.7f), Beast.Coat), new(At(0.62f, 0.02f), w * 0.84f, w * 1.18f, Beast.Coat),
            new(At(1), w * 0.72f, w * 0.95f, Beast.Coat)], 14, back);

        if (Beast.Ruff)
            for (int i = 0; i < 16; i++)
            {
                // Two rings of tufts; the throat is pale.
                bool upper = i < 8;
                var (x, z) = MathF.SinCos(i * MathF.Tau / 8 + (upper ? 0 : 0.4f));
                Vector3 outward = Vector3.UnitX * x + back * z, root = At(upper ? 0.62f : 0.3f) + outward * w * (upper ? 0.85f : 1);
                var size = MathF.Max(1, w / 0.14f);
                Mesh.Strand(0.075f * size, 0.035f * size, outward,
                    z < -0.2f || Beast.Muzzle == Muzzle.Cat ? Beast.Pale : Beast.Coat.Shade(0.88f + i % 2 * 0.1f),
                    root - outward * 0.04f, root + outward * 0.035f * size - way * 0.25f,
                    root + outward * 0.05f * size * size - way * 0.72f);
            }
        if (Beast.Mane)
            for (int i = 0; i < 12; i++)
            {
                // The mane falls to the left side, a few strands between the ears.
                var root = At(i / 10f, w * 1.14f);
                Mesh.Strand(0.07f, 0.03f, Vector3.UnitX, Beast.Dark.Shade(1 - i % 2 * 0.12f), root - new Vector3(0.03f, 0.02f, 0),
                    root + new Vector3(0.04f, 0.035f, -0.01f), root + new Vector3(w * 0.95f, -0.1f, 0),
                    root + new Vector3(w * 1.12f, -0.3f, 0.02f));
            }
    }

    private void Leg(int leg)
    {
        var top = BeastBone.Legs + leg * 3;
        Vector3 hip = Rest[(int)top], knee = Rest[(int)top + 1], foot = Rest[(int)top + 2];
        float r = Beast.Leg, s = Beast.Shoulder, mass = MathF.Max(r * 2.1f, leg < 2 ? Beast.Chest * 0.46f : Beast.Rump * 0.62f);
        Paint coat = Beast.Coat, sock = Paint.Mix(coat, Beast.Mane ? Beast.Dark : Beast.Pale, 0.55f);
        Mesh.Rig = p => new Skin((byte)(top + 1), (byte)top, BodyFrame.Smooth(Math.Clamp((p.Y - knee.Y) / (r * 2.8f) + 0.5f, 0, 1)));
        legs.Add(new Hide(Mesh, [
            new(hip + new Vector3(0, s * 0.2f, 0), mass * 0.6f, mass * 0.9f, coat),
            new(hip + new Vector3(0, s * 0.08f, 0), mass * 0.78f, mass * 1.2f, coat),
            new(Vector3.Lerp(hip, knee, 0.35f), mass * 0.58f, mass * 0.8f, coat),
            new(Vector3.Lerp(hip, knee, 0.8f), r * 1.05f, r * 1.3f, coat),
            new(knee, r * 0.95f, r * 1.2f, coat), new(Vector3.Lerp(knee, foot, 0.35f), r * 0.78f, r * 0.86f, sock),
            new(Vector3.Lerp(knee, foot, 0.85f), r * 0.74f, r * 0.8f, sock), new(foot, r * 0.95f, r, sock)], 10, Vector3.UnitZ));

        Mesh.Rig = BodyFrame.Fixed((BodyBone)(top + 2));
        if (Beast.Hooves)
        {
            Ring sole = new(foot with { Y = 0 }, r * 1.27f, r * 1.44f, Beast.Dark);
            Mesh.Loft([sole, sole, new(foot, r, r * 1.06f, Beast.Dark)], 10, Vector3.UnitZ);
        }
        else Mesh.Ball(foot with { Y = r * 0.69f, Z = foot.Z + r * 0.56f }, new Vector3(r * 1.25f, r * 0.75f, r * 1.75f), sock, 9);
    }

    private void Tail()
    {
        Vector3 top = Rest[(int)BeastBone.TailTop], end = Rest[(int)BeastBone.TailEnd];
        Mesh.Rig = p => new Skin((byte)BeastBone.TailTop, (byte)BeastBone.TailEnd,
            BodyFrame.Smooth(Math.Clamp((top.Y - p.Y) / (top.Y - end.Y) - 0.4f, 0, 1)));
        if (Beast.Tails > 0) FannedTails(top);
        else if (Beast.Muzzle == Muzzle.Cat) CatTail(top, end);
        else HangingTail(top, end);
    }

    private void HangingTail(Vector3 top, Vector3 end)
    {
        float length = Beast.Tail, width = Beast.TailWidth;
        var hair = Beast.Mane ? Beast.Dark : Beast.Coat;
        int strands = width > 0.03f ? 1 : 0;
        for (int i = -strands; i <= strands; i++)
            Mesh.Strand(width * 0.8f, width * 0.7f, -Vector3.UnitZ, i == 0 ? hair : hair.Shade(0.93f),
                top + new Vector3(0, 0, Beast.Rump * 0.3f),
                Vector3.Lerp(top, end, 0.5f) + new Vector3(i * width * 0.5f, 0.05f * length, -0.06f * length),
                end + new Vector3(i * width * 0.7f, 0, 0),
                end + new Vector3(i * width * 0.3f, -0.45f * length + MathF.Abs(i) * 0.06f, -0.1f * length));
    }
}
