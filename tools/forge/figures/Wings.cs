using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Ornaments;

namespace Lantern.Forge;

/// <summary>
/// Wings that beat slowly behind whoever wears them, and lie back when he runs. They keep to the sides, so that a cloak has room
/// between them.
/// </summary>
/// <param name="root">Colour near the body.</param>
/// <param name="tip">Colour of the long feathers' ends.</param>
/// <param name="glow">How much the ends shine by themselves.</param>
public sealed class WingsRecipe(int root, int tip, float glow) : ModelRecipe
{
    private const float Elbow = 0.42f;

    private readonly Paint inside = Paint.Of(root, 0.4f, glow * 0.3f, 0.5f), end = Paint.Of(tip, 0.6f, glow, 0.6f);

    public float Span { get; init; } = 1;

    /// <summary>One pair, or three.</summary>
    public bool Six { get; init; }

    /// <summary>Those of a moth, in place of feathers.</summary>
    public bool Sails { get; init; }

    /// <summary>Streamers that hang from the ends.</summary>
    public bool Plumes { get; init; }

    /// <summary>Whom they have grown on, and where; he is a part of the model.</summary>
    public (Action<MeshBuilder> Draw, Vector3 Back)? Owner { get; init; }

    protected override float Spot => 0;

    protected override bool IsWorn => true;

    protected override int Far => FarPeople;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph =>
        (OtherGraphs.CompanionParameters, OtherGraphs.Companion, []);

    private Vector3 Back => Owner?.Back ?? Vector3.Zero;

    protected override MeshBuilder Mesh(int coarse)
    {
        var mesh = new MeshBuilder { Coarse = coarse };
        Owner?.Draw(mesh);
        (float Roll, float Size, float Behind)[] pairs = Six ? [(0.62f, 0.72f, 0.07f), (0.1f, 1, 0), (-0.36f, 0.74f, 0.1f)] : [(0, 1, 0)];
        foreach (var side in Sides)
        {
            var inner = (byte)(side > 0 ? 1 : 3);
            mesh.Rig = place => new Skin(inner, (byte)(inner + 1),
                BodyFrame.Smooth(Math.Clamp((place.X - Arm(Elbow).X) / 0.3f + 0.5f, 0, 1)));
            foreach (var (roll, size, behind) in pairs)
            {
                mesh.Place = Matrix4x4.CreateScale(Span * size) * Matrix4x4.CreateRotationZ(roll) * Matrix4x4.CreateScale(side, 1, 1)
                    * Matrix4x4.CreateTranslation(Back - new Vector3(0, 0, behind * Span));
                if (Sails) Moth(mesh);
                else Bird(mesh, roll < 0 ? 0.8f : 0.42f);
            }
        }
        return mesh;
    }

    protected override Skeleton Bones() => MakePuppet().ToSkeleton();

    protected override AnimationClip[] Moves()
    {
        var pair = MakePuppet();
        // The ends follow the roots.
        Action<float> Beat(float lift, float sweep, float back) => round =>
        {
            foreach (var side in Sides)
            {
                var bone = side > 0 ? 1 : 3;
                pair.Turn(bone, side * back, roll: side * (lift + sweep * MathF.Sin(round)));
                pair.Turn(bone + 1, side * back * 0.5f, roll: side * sweep * 0.7f * MathF.Sin(round - 0.9f));
            }
        };
        return [pair.Bake("idle", 2.8f, Beat(1, 8, 10)), pair.Bake("run", 0.8f, Beat(3, 9, 26)), pair.Bake("skill1", 1, Beat(18, 26, 0))];
    }

    private Puppet MakePuppet()
    {
        Vector3 At(float along, int side) => Back + Arm(along) * new Vector3(side, 1, 1) * Span;
        return new(("root", -1, default), ("innerl", 0, At(0, 1)), ("outerl", 1, At(Elbow, 1)), ("innerr", 0, At(0, -1)),
            ("outerr", 3, At(Elbow, -1)));
    }

    /// <summary>The line that carries the feathers.</summary>
    private static Vector3 Arm(float along) => new(0.05f + along * 0.82f, 0.08f + 0.42f * MathF.Sin(along * 2.1f), -0.07f - 0.1f * along);

    /// <param name="hang">Angle of the innermost feather against the plumb line.</param>
    private void Bird(MeshBuilder mesh, float hang)
    {
        void Feathers(int count, float length, float width, float depth, Func<float, Paint> paint)
        {
            for (var i = 0; i < count; i++)
            {
                // Near the body they hang down, at the end they reach out.
                var along = i / (count - 1f);
                var (outward, down) = MathF.SinCos(float.Lerp(hang - 0.3f, 1.6f, along));
                var way = new Vector3(outward, -down, -0.12f) * length * (0.62f + 0.38f * MathF.Sin(along * 2.4f));
                var from = Arm(0.24f + along * 0.76f) - new Vector3(0, 0, depth + i % 2 * 0.004f);
                mesh.Leaf(width, Vector3.UnitZ, paint, from, from + way * 0.5f + Up(-0.015f), from + way);
            }
        }
        // The long ones, and rows of cover that lie on both their sides.
        Feathers(12, 0.86f, 0.07f, 0, along => Paint.Mix(inside, end, along * along * 1.1f));
        foreach (var side in Sides)
        {
            if (mesh.Coarse == 1 || side > 0 && !Six)
                Feathers(10, 0.48f, 0.06f, side * 0.016f, along => Paint.Mix(inside, end, along * 0.3f));
            if (mesh.Coarse == 1 && !Six) Feathers(9, 0.24f, 0.052f, side * 0.028f, _ => inside);
        }
        mesh.Strand(0.04f, 0.034f, Vector3.UnitZ, Plumes ? end : inside, Arm(0), Arm(0.3f), Arm(0.65f), Arm(1));
        for (var i = 0; i < 3 && Plumes && !Six; i++)
        {
            Vector3 from = Arm(0.35f + i * 0.2f) + new Vector3(0, 0, 0.01f),
                to = from + new Vector3(0.2f + i * 0.16f, -1.1f + i * 0.06f, -0.1f);
            mesh.Rope(0.011f, end, from, (from + to) / 2 + new Vector3(-0.05f, 0, 0), to);
            mesh.Leaf(0.06f, Vector3.UnitZ, Paints.Fade(inside, end, 0, 0.6f), to + Up(0.03f), to + new Vector3(0.09f, -0.2f, 0));
            mesh.Flame(Arm(0.6f + i * 0.19f), Arm(0.6f + i * 0.19f) + new Vector3(0.12f + i * 0.05f, 0.2f + i * 0.04f, 0), 0.04f, inside,
                end);
        }
    }

    private void Moth(MeshBuilder mesh)
    {
        Paint rim = Paint.Of(0x7A4A78, 0.4f), moon = Paints.Light(0xFFF2B0);
        // An oval that is drawn together towards its root, shaded in rings.
        void Sail(Vector3 from, Vector3 to, float width)
        {
            Vector3 way = to - from, across = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitZ)) * width, heart = from + way * 0.62f;
            var edge = Enumerable.Range(0, 24).Select(i => Dial(i / 24f, 1)).Select((p, i) =>
                from + way * (0.5f + 0.5f * p.Y) * (1 - i % 2 * 0.02f) + across * p.X * (0.78f + 0.3f * p.Y)).ToArray();
            (float Share, Paint Paint)[] rings =
                [(0, moon), (0.17f, moon), (0.17f, rim), (0.24f, rim), (0.24f, end), (0.5f, inside), (0.9f, end), (0.9f, rim), (1, rim)];
            foreach (var face in Sides)
            {
                mesh.Sheet([.. rings.Select(ring => new Row([.. (face > 0 ? edge : edge.Reverse()).Select(point =>
                    Vector3.Lerp(heart, point, ring.Share) + new Vector3(0, 0, face * 0.012f * (1 - ring.Share)))], ring.Paint))],
                    thin: false);
            }
        }
        Sail(Arm(0), new(1.15f, 0.66f, -0.16f), 0.5f);
        Sail(Arm(0.1f) - new Vector3(0, 0, 0.03f), new(0.98f, -0.36f, -0.2f), 0.34f);
        Vector3 tail = new(0.8f, -0.38f, -0.19f), tailEnd = new(0.8f, -1, -0.24f);
        mesh.Strand(0.055f, 0.008f, Vector3.UnitZ, Paints.Fade(end, rim, 0.5f), tail, new(0.86f, -0.6f, -0.2f), new(0.78f, -0.82f, -0.22f),
            tailEnd);
        mesh.Leaf(0.06f, Vector3.UnitZ, _ => moon, tailEnd + Up(0.06f), tailEnd + new Vector3(0.08f, -0.16f, 0));
    }
}
