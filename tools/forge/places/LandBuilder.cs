using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Makes the ground of a plan: its heights, and the picture of how it is painted, with shadows that never move.</summary>
public static class LandBuilder
{
    private const int PaintSize = 1024;
    private const int SunSize = 2048;

    public static LandData Shape(MapPlan plan)
    {
        const float whole = MapPlan.Side + 2 * MapPlan.Margin;
        var corner = new Vector2(-MapPlan.Margin);
        const int columns = (int)(whole / MapPlan.Cell) + 1;
        var heights = new short[columns * columns];
        Parallel.For(0, columns, row =>
        {
            for (var column = 0; column < columns; column++)
            {
                var height = plan.Height(corner.X + column * MapPlan.Cell, corner.Y + row * MapPlan.Cell);
                heights[row * columns + column] = (short)Math.Clamp(height * 1000, short.MinValue, short.MaxValue);
            }
        });
        return new LandData(corner, MapPlan.Cell, columns, columns, heights, PaintSize, new byte[PaintSize * PaintSize * 4]);
    }

    public static void Paint(MapPlan plan)
    {
        var land = plan.Land;
        var sun = LookFromSun(plan, land);
        var open = Openness(plan, land);
        var point = land.Width / PaintSize;
        Parallel.For(0, PaintSize, row =>
        {
            for (var column = 0; column < PaintSize; column++)
            {
                float x = land.Corner.X + (column + 0.5f) * point, z = land.Corner.Y + (row + 0.5f) * point;
                var paint = land.Paint.AsSpan((row * PaintSize + column) * 4, 4);
                paint[0] = Byte(plan.Trodden(x, z));
                paint[1] = Byte(plan.Paved(x, z));
                paint[2] = Byte(open[row * PaintSize + column]);
                paint[3] = Byte(Sunlight(sun, new Vector3(x, land.Height(x, z) + 0.08f, z)));
            }
        });
    }

    private static Canvas LookFromSun(MapPlan plan, LandData land)
    {
        var way = Vector3.Normalize(plan.Air.Sun);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        var up = Vector3.Cross(way, right);
        var scale = SunSize / (land.Width * 1.35f);
        var middle = new Vector3(MapPlan.Side / 2, 0, MapPlan.Side / 2);
        var turn = new Matrix4x4(right.X, up.X, way.X, 0, right.Y, up.Y, way.Y, 0, right.Z, up.Z, way.Z, 0, 0, 0, 0, 1);
        var look = Matrix4x4.CreateTranslation(-middle) * turn * Matrix4x4.CreateScale(scale, scale, 1)
            * Matrix4x4.CreateTranslation(SunSize / 2f, SunSize / 2f, 0);
        var canvas = new Canvas(SunSize, SunSize, look, coloured: false);
        foreach (var (model, spot) in plan.Things.Where(thing => !thing.Model.IsFloor)) canvas.Draw(model.Plain, plan.Matrix(spot));
        return canvas;
    }

    /// <summary>The share of nine neighbouring points that the sun reaches.</summary>
    private static float Sunlight(Canvas sun, Vector3 place)
    {
        var seen = sun.Place(place);
        var lit = 0;
        for (var i = 0; i < 9; i++)
        {
            int x = (int)seen.X + i % 3 - 1, y = (int)seen.Y + i / 3 - 1;
            if (x < 0 || y < 0 || x >= sun.Width || y >= sun.Height || sun.Depth[y * sun.Width + x] <= seen.Z + 0.1f) lit++;
        }
        return lit / 9f;
    }

    /// <summary>Darker beside walls and under eaves: the lower something hangs above a point, the less sky it sees.</summary>
    private static float[] Openness(MapPlan plan, LandData land)
    {
        // Seen from below, so that the nearest surface is the lowest one.
        var scale = PaintSize / land.Width;
        var look = Matrix4x4.CreateTranslation(-land.Corner.X, 0, -land.Corner.Y)
            * new Matrix4x4(scale, 0, 0, 0, 0, 0, -1, 0, 0, scale, 0, 0, 0, 0, 0, 1);
        var below = new Canvas(PaintSize, PaintSize, look, coloured: false);
        foreach (var (model, spot) in plan.Things.Where(thing => !thing.Model.IsFloor)) below.Draw(model.Plain, plan.Matrix(spot));
        var open = new float[PaintSize * PaintSize];
        for (var i = 0; i < open.Length; i++)
        {
            float x = land.Corner.X + (i % PaintSize + 0.5f) / scale, z = land.Corner.Y + (i / PaintSize + 0.5f) / scale;
            open[i] = below.Depth[i] == float.MinValue ? 1 : Math.Clamp((-below.Depth[i] - land.Height(x, z)) / 4f + 0.1f, 0, 1);
        }
        for (var pass = 0; pass < 3; pass++) open = Blur(Blur(open, 1), PaintSize);
        return open;
    }

    private static float[] Blur(float[] values, int step)
    {
        const int reach = 3;
        var result = new float[values.Length];
        Parallel.For(0, PaintSize, line =>
        {
            var start = step == 1 ? line * PaintSize : line;
            for (var i = 0; i < PaintSize; i++)
            {
                float sum = 0;
                for (var k = -reach; k <= reach; k++) sum += values[start + Math.Clamp(i + k, 0, PaintSize - 1) * step];
                result[start + i * step] = sum / (2 * reach + 1);
            }
        });
        return result;
    }

    private static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
