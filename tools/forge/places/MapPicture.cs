using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>The picture of a map for its panel: everything seen straight from above, north at the top.</summary>
public static class MapPicture
{
    public const int Size = 640;

    /// <summary>Drawn finer and reduced, for smooth edges.</summary>
    private const int Fine = 2;

    private static readonly Vector3 Grass = Hex(0x8DAA62), Meadow = Hex(0xA3B56E), Wood = Hex(0x7D9C77), Earth = Hex(0xD9C59C),
        Stone = Hex(0xCDC5B3), Deep = Hex(0x5E97A0), Shallow = Hex(0x9CC7C2), Ink = Hex(0x3B3F3A), Paper = Hex(0xE9DFC4);

    public static Image Draw(MapPlan plan)
    {
        plan.Painted();
        const int side = Size * Fine;
        const float scale = side / MapPlan.Side;
        var look = new Matrix4x4(scale, 0, 0, 0, 0, 0, 1, 0, 0, -scale, 0, 0, 0, side, 0, 1);
        var canvas = new Canvas(side, side, look);
        foreach (var (model, spot) in plan.Things) canvas.Draw(model.Plain, plan.Matrix(spot), spot.Shade);
        var colours = new Vector3[side * side];
        var sun = Vector3.Normalize(plan.Air.Sun);
        Parallel.For(0, side, row =>
        {
            for (var column = 0; column < side; column++)
            {
                var i = row * side + column;
                float x = (column + 0.5f) / scale, z = MapPlan.Side - (row + 0.5f) / scale, ground = plan.Land.Height(x, z);
                colours[i] = canvas.Depth[i] > ground + 0.05f
                    ? canvas.Colours[i] * (0.72f + 0.38f * MathF.Max(0, Vector3.Dot(Vector3.Normalize(canvas.Normals[i]), sun)))
                    : Ground(plan, x, z, ground);
                // A pen draws round what stands out.
                if (column > 0 && row > 0 && (Stands(i, i - 1) || Stands(i, i - side))) colours[i] = Vector3.Lerp(colours[i], Ink, 0.55f);
                colours[i] = Vector3.Lerp(colours[i], Paper, 0.12f + 0.5f * Border(column, row, side));
            }

            bool Stands(int a, int b) => MathF.Abs(MathF.Max(canvas.Depth[a], -3) - MathF.Max(canvas.Depth[b], -3)) > 1.1f;
        });
        return Reduce(colours, side);
    }

    private static Vector3 Ground(MapPlan plan, float x, float z, float height)
    {
        var land = plan.Land;
        var (shallow, deep) = plan.Air.WaterGlow > 0 ? (Rgb(plan.Air.Shallow), Rgb(plan.Air.Deep)) : (Shallow, Deep);
        if (plan.Water is { } level && height < level) return Vector3.Lerp(shallow, deep, Math.Clamp((level - height) / 1.1f, 0, 1));
        var (earth, stone) = plan.Soil is var (road, paving, _) ? (Hex(road), Hex(paving)) : (Earth, Stone);
        var (grass, meadow, wood) = plan.Season is var (low, light, high) ? (Hex(low), Hex(light), Hex(high)) : (Grass, Meadow, Wood);
        var green = Vector3.Lerp(grass, meadow, 0.5f + 0.5f * MathF.Sin(x * 0.23f + MathF.Sin(z * 0.31f) * 2));
        green = Vector3.Lerp(green, wood, Math.Clamp((height - 1.5f) / 7, 0, 1));
        var colour = Vector3.Lerp(green, earth, land.PaintAt(x, z, 0));
        colour = Vector3.Lerp(colour, stone, land.PaintAt(x, z, 1));
        // Hills are shaded like on old maps.
        var slope = land.Height(x + 1, z - 1) - land.Height(x - 1, z + 1);
        var rise = new Vector2(land.Height(x + 0.5f, z) - land.Height(x - 0.5f, z), land.Height(x, z + 0.5f) - land.Height(x, z - 0.5f));
        colour = Vector3.Lerp(colour, stone * 0.8f, Math.Clamp((rise.Length() - 1.1f) * 3, 0, 1));
        return colour * (0.78f + 0.22f * land.PaintAt(x, z, 3)) * Math.Clamp(1 - slope * 0.1f, 0.75f, 1.15f);
    }

    /// <summary>1 at the edge, where the picture runs out into paper.</summary>
    private static float Border(int column, int row, int side)
    {
        var inside = MathF.Min(MathF.Min(column, side - column), MathF.Min(row, side - row)) / (side * 0.05f);
        return Math.Clamp(1 - inside, 0, 1);
    }

    private static Image Reduce(Vector3[] colours, int side)
    {
        var pixels = new byte[Size * Size * 4];
        for (var i = 0; i < Size * Size; i++)
        {
            var sum = Vector3.Zero;
            for (var k = 0; k < Fine * Fine; k++) sum += colours[(i / Size * Fine + k / Fine) * side + i % Size * Fine + k % Fine];
            sum = Vector3.Clamp(sum / (Fine * Fine), Vector3.Zero, Vector3.One) * 255;
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)sum.X, (byte)sum.Y, (byte)sum.Z, 255);
        }
        return new Image(Size, Size, pixels);
    }

    private static Vector3 Rgb(Colour colour) => new(colour.R, colour.G, colour.B);

    private static Vector3 Hex(string rgb) => Hex(Convert.ToInt32(rgb, 16));

    private static Vector3 Hex(int rgb) => Paint.Of(rgb).Rgb;
}
