using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Ornaments;

namespace Lantern.Forge;

/// <summary>Cloth from the shoulders to the calves, which streams behind whoever runs.</summary>
/// <param name="rays">Of the emblem on its back.</param>
public sealed class CloakRecipe(int cloth, int hem, int rays) : ModelRecipe
{
    private const int Folds = 4;
    private const float Length = 0.98f;
    private const float Top = 0.13f;

    protected override float Spot => 0;

    protected override bool IsWorn => true;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph =>
        (OtherGraphs.CompanionParameters, OtherGraphs.Companion, []);

    protected override MeshBuilder Mesh(int coarse)
    {
        const int columns = 25;
        var mesh = new MeshBuilder { Coarse = coarse, Rig = SkinOf };
        Paint wool = Paint.Of(cloth, 0.3f), trim = Paint.Of(hem, 0.6f);
        // Both sides are seen, and each has light of its own.
        void Weave(int rows, float top, float bottom, float left, float right, float lift, Func<float, Paint> paint)
        {
            var across = Math.Max(2, (int)((right - left) / 2 * columns) / coarse + 1);
            foreach (var inside in new[] { false, true })
            {
                mesh.Sheet([.. Enumerable.Range(0, rows).Select(row => float.Lerp(top, bottom, row / (rows - 1f))).Select(down =>
                {
                    var points = Enumerable.Range(0, across).Select(column =>
                        Point(down, float.Lerp(left, right, column / (across - 1f)), inside ? 0.008f + lift : -lift));
                    return inside ? new Row([.. points.Reverse()], paint(down).Shade(0.7f) with { Ink = 0 }) : new Row([.. points],
                        paint(down));
                })], around: false, thin: false);
            }
        }
        Weave(13, 0, 0.93f, -1, 1, 0, down => wool.Shade(1.1f - 0.3f * down));
        Weave(2, 0.93f, 1, -1, 1, 0, _ => trim);
        Weave(2, 0.885f, 0.9f, -1, 1, 0.004f, _ => trim with { Ink = 0 });
        foreach (var side in Sides)
        {
            Weave(13, 0, 0.93f, side * 0.96f - 0.04f, side * 0.96f + 0.04f, 0.004f, _ => trim with { Ink = 0 });
            mesh.Ball(Point(0, side * 0.97f, 0.02f), 0.034f, trim, 10);
            mesh.Tassel(Point(0.98f, side * 0.97f, 0), 0.13f, trim);
        }
        // A collar of fur, and the emblem below where hair reaches.
        for (var i = -4; i <= 4; i++)
        {
            var root = Point(0, i / 4f, 0);
            mesh.Strand(0.05f, 0.03f, -Vector3.UnitZ, Paints.Ivory, root + new Vector3(0, 0.05f, 0.03f), root - new Vector3(0, 0, 0.03f),
                Point(0.13f + (i & 1) * 0.03f, i / 3.7f, -0.025f));
        }
        Vector3 emblem = Point(0.6f, 0, -0.012f), face = new(0, 0.2f, -1);
        mesh.Hoop(emblem, Vector3.Normalize(face), 0.115f, 0.009f, trim, 20);
        mesh.Star(emblem, face, 0.1f, trim, rays, rays > 6 ? 0.55f : 0.3f);
        mesh.Rig = null;
        return mesh;
    }

    protected override Skeleton Bones()
    {
        var bones = Enumerable.Range(0,
            Folds + 1).Select(i => new Bone(i == 0 ? "root" : $"fold{i}", i - 1, Handedness.Mirror(i == 0 ? Vector3.Zero : Joint(i - 1))));
        var swings = Enumerable.Range(1,
            Folds).Select(i => new Swing(i, Handedness.Mirror(Joint(i) - Joint(i - 1)), 130 - i * 22, 9, -Vector3.UnitZ, 0));
        return new Skeleton([.. bones], [.. swings]);
    }

    protected override AnimationClip[] Moves() =>
        [.. new[] { ("idle", 3f), ("run", 1f), ("skill1", 1f) }.Select(move => new AnimationClip(move.Item1, move.Item2, true, Folds + 1,
            [.. Enumerable.Repeat(Quaternion.Identity, Folds + 1)], [new Vector4(0, 0, 0, 1)]))];

    private static Vector3 Joint(int fold) => Point(fold / (float)Folds, 0, 0);

    /// <param name="across">From -1 to 1.</param>
    private static Vector3 Point(float down, float across, float forward)
    {
        float wide = 0.2f + 0.19f * down, wave = 0.022f * down * MathF.Cos(across * 9.4f + MathF.PI);
        // Around the shoulders above, and clear of the robe below.
        float behind = -0.035f - 0.18f * MathF.Sqrt(down) - 0.08f * down * down + 0.11f * across * across * (1 - 0.35f * down);
        return new Vector3(across * wide, Top - down * Length * (1.06f - 0.12f * MathF.Abs(across)) - 0.035f * across * across * (1 - down),
            behind + wave + forward);
    }

    private static Skin SkinOf(Vector3 place)
    {
        float fold = Math.Clamp((Top - place.Y) / Length * Folds, 0, Folds - 0.001f);
        int above = (int)fold;
        // Each bone leads the cloth below it; in between they share.
        return above == 0 ? new Skin(1) : new Skin((byte)above, (byte)(above + 1), BodyFrame.Smooth(Math.Clamp((fold - above) * 2, 0, 1)));
    }
}
