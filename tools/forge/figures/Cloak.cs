using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Cloth from the shoulders to the calves, which streams behind whoever runs.</summary>
public sealed class CloakRecipe(int cloth, int hem) : ModelRecipe
{
    private const int Folds = 4;
    private const float Length = 0.98f;
    private const float Top = 0.13f;

    protected override float Spot => 0;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph => (OtherGraphs.CompanionParameters, OtherGraphs.Companion, []);

    protected override MeshBuilder Mesh(int coarse)
    {
        const int rows = 15, columns = 13;
        var mesh = new MeshBuilder { Coarse = coarse, Rig = SkinOf };
        Paint wool = Paint.Of(cloth, 0.25f), trim = Paint.Of(hem, 0.5f);
        // Both sides are seen, and each has light of its own.
        foreach (var inside in new[] { false, true })
        {
            mesh.Sheet([.. Enumerable.Range(0, rows).Select(row =>
            {
                float down = row / (rows - 1f);
                var points = Enumerable.Range(0, columns).Select(column => Point(down, column / (columns - 1f) * 2 - 1, inside ? 0.008f : 0));
                return new Row([.. inside ? points : points.Reverse()], row >= rows - 2 ? trim : wool.Shade(inside ? 0.62f : 1.04f - 0.16f * down));
            })], around: false, thin: false);
        }
        for (int side = -1; side <= 1; side += 2) mesh.Ball(Point(0, side * 0.97f, 0.02f), 0.03f, trim, 10);
        mesh.Rig = null;
        return mesh;
    }

    protected override Skeleton Bones()
    {
        var bones = Enumerable.Range(0, Folds + 1).Select(i => new Bone(i == 0 ? "root" : $"fold{i}", i - 1, Handedness.Mirror(i == 0 ? Vector3.Zero : Joint(i - 1))));
        var swings = Enumerable.Range(1, Folds).Select(i => new Swing(i, Handedness.Mirror(Joint(i) - Joint(i - 1)), 130 - i * 22, 9, -Vector3.UnitZ, 0));
        return new Skeleton([.. bones], [.. swings]);
    }

    protected override AnimationClip[] Moves() =>
        [.. new[] { ("idle", 3f), ("run", 1f), ("skill1", 1f) }.Select(move => new AnimationClip(move.Item1, move.Item2, true, Folds + 1, [.. Enumerable.Repeat(Quaternion.Identity, Folds + 1)], [new Vector4(0, 0, 0, 1)]))];

    private static Vector3 Joint(int fold) => Point(fold / (float)Folds, 0, 0);

    /// <param name="across">From -1 to 1.</param>
    private static Vector3 Point(float down, float across, float forward)
    {
        float wide = 0.19f + 0.2f * down, wave = 0.022f * down * MathF.Sin(across * 9);
        // Around the shoulders above, and clear of the robe below.
        float behind = -0.035f - 0.15f * MathF.Sqrt(down) + 0.11f * across * across * (1 - 0.35f * down);
        return new Vector3(across * wide, Top - down * Length - 0.035f * across * across * (1 - down), behind + wave + forward);
    }

    private static Skin SkinOf(Vector3 place)
    {
        float fold = Math.Clamp((Top - place.Y) / Length * Folds, 0, Folds - 0.001f);
        int above = (int)fold;
        // Each bone leads the cloth below it; in between they share.
        return above == 0 ? new Skin(1) : new Skin((byte)above, (byte)(above + 1), BodyFrame.Smooth(Math.Clamp((fold - above) * 2, 0, 1)));
    }
}
