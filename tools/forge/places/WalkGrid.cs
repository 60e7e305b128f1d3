using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Finds out where one can walk on a plan, and how high it is there.</summary>
public static class WalkGrid
{
    /// <summary>Half the width of a body.</summary>
    private const float Body = 0.3f;

    /// <summary>More than this from one cell to the next is a wall or a cliff.</summary>
    private const float HighestStep = 0.52f;

    /// <summary>Deeper water is swum through, or stops who cannot.</summary>
    private const float Wading = 0.45f;

    /// <summary>How near to the edge of the map one may come.</summary>
    private const float Border = 1.5f;

    public static NavGrid Build(MapPlan plan)
    {
        var land = plan.Land;
        const int columns = (int)(MapPlan.Side / MapPlan.Cell);
        var heights = new float[columns * columns];
        var areas = new byte[heights.Length];
        for (var i = 0; i < heights.Length; i++)
        {
            var (x, z) = Middle(i);
            heights[i] = land.Height(x, z);
            areas[i] = MathF.Min(MathF.Min(x, MapPlan.Side - x), MathF.Min(z, MapPlan.Side - z)) > Border ? NavGrid.Walkable : (byte)0;
            if (!plan.Carries(x, z)) areas[i] = 0;
            if (plan.Water is not { } level || heights[i] > level - Wading) continue;
            areas[i] &= (byte)(plan.Swims ? 0xFF : 0);
            if (!plan.Swims) continue;
            areas[i] |= NavGrid.Water;
            heights[i] = level;
        }
        foreach (var (model, spot) in plan.Things) Place(model, plan.Stand(spot), heights, areas);
        BlockCliffs(heights, areas, columns);
        NavIslands.Number(areas, columns);
        // Ledges and corners that nobody can get to would only catch who is pushed onto them.
        for (var i = 0; i < areas.Length; i++)
        {
            if (areas[i] >> NavGrid.IslandShift != 1) areas[i] = 0;
        }
        return new NavGrid
        {
            Origin = Vector3.Zero,
            Cell = MapPlan.Cell,
            Columns = columns,
            Rows = columns,
            Width = MapPlan.Side,
            Height = MapPlan.Side,
            Areas = areas,
            Heights = [.. heights.Select(height => (short)MathF.Round(height * 100))],
        };

        static (float X, float Z) Middle(int cell) => ((cell % columns + 0.5f) * MapPlan.Cell, (cell / columns + 0.5f) * MapPlan.Cell);
    }

    private static void Place(Model model, Spot spot, float[] heights, byte[] areas)
    {
        const int columns = (int)(MapPlan.Side / MapPlan.Cell);
        var (sin, cos) = MathF.SinCos(spot.Turn * MathF.PI / 180);
        // What one walks on first: a column stands on its floor.
        foreach (var part in model.Parts.OrderBy(part => part.Top is null))
        {
            var reach = (part.Middle.Length() + part.Half.Length() + 0.7f) * spot.Scale;
            for (var row = First(spot.At.Z - reach); row <= Last(spot.At.Z + reach); row++)
            {
                for (var column = First(spot.At.X - reach); column <= Last(spot.At.X + reach); column++)
                {
                    float x = (column + 0.5f) * MapPlan.Cell - spot.At.X, z = (row + 0.5f) * MapPlan.Cell - spot.At.Z;
                    var local = new Vector2(x * cos - z * sin, x * sin + z * cos) / spot.Scale;
                    if (!part.Holds(local, part.Top is null ? Body / spot.Scale : 0)) continue;
                    var cell = row * columns + column;
                    if (part.Top is null)
                    {
                        areas[cell] = 0;
                        continue;
                    }
                    areas[cell] = NavGrid.Walkable;
                    heights[cell] = MathF.Max(heights[cell], spot.At.Y + part.Top(local) * spot.Scale);
                }
            }
        }

        static int First(float at) => Math.Clamp((int)(at / MapPlan.Cell), 0, columns - 1);
        static int Last(float at) => Math.Clamp((int)(at / MapPlan.Cell) + 1, 0, columns - 1);
    }

    /// <summary>The upper cell is closed, so that nobody steps off an edge nor up a wall.</summary>
    private static void BlockCliffs(float[] heights, byte[] areas, int columns)
    {
        var closed = new List<int>();
        for (var i = 0; i < heights.Length; i++)
        {
            if ((areas[i] & NavGrid.Water) != 0) continue;
            int column = i % columns, row = i / columns;
            if (column > 0 && Drops(i, i - 1) || column < columns - 1 && Drops(i, i + 1)
                || row > 0 && Drops(i, i - columns) || row < columns - 1 && Drops(i, i + columns)) closed.Add(i);
        }
        foreach (var cell in closed) areas[cell] = 0;

        bool Drops(int from, int to) => heights[from] - heights[to] > HighestStep;
    }
}
