using System.Numerics;

namespace Lantern.Forge;

public sealed partial class Figure
{
    /// <summary>A pair of curls, the oldest ornament there is.</summary>
    private void Cloud(Form form, float angle, float y, float lift, float size)
    {
        var middle = form.Point(angle, y);
        float radius = MathF.Sqrt(middle.X * middle.X + middle.Z * middle.Z);
        for (int side = -1; side <= 1; side += 2)
        {
            var curl = Enumerable.Range(0, 14).Select(i =>
            {
                float t = i / 13f, turn = t * 5.2f, r = size * (1 - t * 0.72f);
                return new Vector2(angle + side * (size * 0.95f - MathF.Cos(turn) * r) / radius, y + MathF.Sin(turn) * r * 0.8f);
            }).ToArray();
            Mesh.Band(form, curl, size * 0.2f, lift, look.Trim with { Ink = 0 });
        }
    }

    /// <summary>Rows of small plates around the chest, longer ones over the hips, three on each shoulder.</summary>
    private void Armour()
    {
        const int rows = 5, sides = 32;
        float low = Frame.Waist + 0.04f, high = Frame.Shoulder - 0.075f;
        Mesh.Rig = Frame.Trunk;
        // Every second point hangs lower: that makes the teeth of the scales.
        Vector3[] Scales(float y, float lift) =>
            Enumerable.Range(0, sides).Select(i => torso.Point(i * MathF.Tau / sides, y - (i % 2 == 0 ? 0.012f : 0), lift)).ToArray();
        for (int row = 0; row < rows; row++)
        {
            float bottom = float.Lerp(low, high, row / (float)rows), top = float.Lerp(low, high, (row + 1.25f) / rows);
            var plate = look.Metal.Shade(row % 2 == 0 ? 0.8f : 0.9f);
            Mesh.Sheet([
                new(Scales(bottom, 0.008f), plate), new(Scales(bottom, 0.022f), plate),
                new(Scales(bottom + 0.012f, 0.024f), plate), new(Scales(top, 0.01f), plate.Shade(0.7f))]);
        }
        Mesh.Belt(torso, high, high + 0.02f, 24, 0.024f, look.Trim);

        Mesh.Rig = Frame.Robe;
        float waist = Frame.Waist - 0.02f, length = MathF.Min(0.27f, (waist - skirt.Bottom) * 0.62f) / 3;
        foreach (float angle in new[] { -0.62f, 0.62f, -1.35f, 1.35f, -2.1f, 2.1f })
            for (int row = 2; row >= 0; row--)
            {
                float top = waist - length * row;
                Mesh.Panel(skirt, top - length * 1.2f, top, _ => (angle - 0.3f, angle + 0.3f), 2, 4, 0.028f - row * 0.007f, 0.012f,
                    row == 2 ? look.Trim : look.Metal.Shade(0.85f), look.Metal.Shade(0.7f));
            }
        for (int side = 0; side < 2; side++) ShoulderPlates(side);
    }

    private void ShoulderPlates(int side)
    {
        float g = body.Girth;
        Mesh.Place = Frame.ArmPlace(side);
        Mesh.Rig = BodyFrame.Fixed(BodyBone.UpperArmL + side * 4);
        for (int plate = 2; plate >= 0; plate--)
        {
            float y = 0.06f - plate * 0.052f, r = (0.086f + plate * 0.013f) * g;
            var form = new Form(new(y - 0.07f, r * 1.13f), new(y - 0.02f, r), new(y + 0.02f, r * 0.72f), new(y + 0.035f, 0.01f));
            Mesh.Body(form, 5, 14, look.Metal.Shade(0.95f));
            Mesh.Belt(form, form.Bottom - 0.004f, form.Bottom + 0.013f, 14, 0.007f, look.Trim);
        }
        Mesh.Ball(new Vector3(0.05f * g, 0.075f, 0), 0.026f * g, look.Trim, 8);
        Mesh.Place = Matrix4x4.Identity;
    }

    /// <summary>Wound twice around the neck, with two ends that stream behind.</summary>
    private void Scarf()
    {
        Mesh.Rig = Frame.Trunk;
        for (int layer = 0; layer < 2; layer++)
        {
            float wide = 1.12f - layer * 0.16f, y = Frame.Shoulder + 0.075f + layer * 0.034f;
            Mesh.Loft(Enumerable.Range(0, 17).Select(i =>
            {
                // The seam lies behind.
                var (x, z) = MathF.SinCos(MathF.PI + i * MathF.Tau / 16);
                return new Ring(new Vector3(x * 0.088f * wide, y - z * 0.016f, z * 0.08f * wide - 0.004f), 0.03f, 0.024f,
                    look.Sash.Shade(1 - layer * 0.04f));
            }).ToArray(), 8, Vector3.UnitY);
        }
        ScarfEnd(-0.07f, 0.78f);
        ScarfEnd(0.06f, 0.62f);
    }

    private Func<Vector3, Skin> DownTheBack => BodyFrame.Chain(0.09f, (BodyBone.TailTop, Frame.Waist - 0.05f), (BodyBone.TailEnd, 0));

    private void ScarfEnd(float x, float length)
    {
        Mesh.Rig = DownTheBack;
        float top = Frame.Shoulder + 0.07f;
        Mesh.Loft(Enumerable.Range(0, 9).Select(i =>
        {
            float t = i / 8f;
            var at = new Vector3(x * (1 + t * 1.4f), top - t * length, -0.1f - 0.08f * MathF.Sqrt(t));
            return new Ring(at, 0.03f + t * 0.03f, 0.005f, i == 8 ? look.Robe : look.Sash);
        }).ToArray(), 6, -Vector3.UnitZ);
    }

    private void Cape()
    {
        Mesh.Rig = DownTheBack;
        float top = Frame.Shoulder + 0.05f, low = Frame.Hip * 0.22f, s = body.Shoulders;
        // It falls clear of the hem, however wide that is, and has room for it to swing.
        var hem = skirt.Point(MathF.PI, MathF.Max(low, skirt.Bottom));
        float behind = MathF.Max(0.3f, 0.17f - hem.Z), wide = MathF.Max(s * 2.1f, 0.12f - hem.Z);
        var form = new Form(new(low, wide, 0.1f, behind), new(Frame.Waist, s * 1.45f, 0.1f, MathF.Max(0.2f, behind * 0.53f)),
            new(top - 0.05f, s * 1.08f, 0.1f, MathF.Max(0.13f, 0.115f * body.Girth)),
            new(top, s * 0.75f, 0.09f, 0.1f))
        {
            Folds = (9, 0.02f),
        };
        int first = Mesh.Vertices.Length;
        var cloth = look.Accent ?? look.Robe.Shade(0.88f);
        Mesh.Panel(form, low, top, _ => (1.7f, MathF.Tau - 1.7f), 8, 36, 0.01f, 0.008f, cloth.Shade(0.82f), cloth);
        Mesh.ShadeFolds(form, first, 0.3f);
    }

    /// <summary>A long strip of silk that floats in an arc behind head and arms: the sign of immortals.</summary>
    private void Shawl()
    {
        Mesh.Rig = BodyFrame.Fixed(BodyBone.Chest);
        float y = Frame.Shoulder, s = body.Shoulders;
        Vector3[] left =
        [
            new(-s * 3.3f, y - 0.75f, -0.24f), new(-s * 2.6f, y - 0.5f, -0.2f), new(-s * 2.9f, y - 0.22f, -0.2f),
            new(-s * 2.2f, y + 0.1f, -0.24f), new(-s * 1.2f, y + 0.42f, -0.3f),
        ];
        var right = left.Reverse().Select(p => p with { X = -p.X });
        var path = MeshBuilder.Curve([.. left, new(0, y + 0.54f, -0.33f), .. right], 41);
        Mesh.Loft(path.Select((p, i) =>
        {
            float taper = MathF.Min(1, 0.12f + MathF.Min(i, 40 - i) * 0.22f);
            return new Ring(p, (0.052f + 0.01f * MathF.Sin(i * 0.9f)) * taper, 0.006f, look.Accent ?? look.Trousers);
        }).ToArray(), 6, Vector3.UnitZ);
    }
}
