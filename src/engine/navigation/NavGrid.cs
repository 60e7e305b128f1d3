using System.Numerics;

namespace Lantern.Engine;

/// <summary>Where a leap begins and ends, as places on the ground.</summary>
public readonly record struct NavLink(Vector2 From, Vector2 To, int Jump);

/// <summary>
/// The ground of a map as one layer of square cells. Each has a height at its middle and says whether one can walk there,
/// whether it is water, and which island it belongs to.
/// </summary>
public sealed class NavGrid
{
    public const byte Walkable = 1;
    public const byte Water = 2;
    public const int IslandShift = 2;

    /// <summary>Whoever is pushed off the ground by no more than this is put back onto it.</summary>
    public const float SnapReach = 0.6f;

    public required Vector3 Origin { get; init; }

    public required float Width { get; init; }

    /// <summary>From south to north, not upwards.</summary>
    public required float Height { get; init; }

    public required float Cell { get; init; }

    public required int Columns { get; init; }

    public required int Rows { get; init; }

    /// <summary>In hundredths above the origin; the real ground also where nobody can walk.</summary>
    public required short[] Heights { get; init; }

    public required byte[] Areas { get; init; }

    public NavLink[] Links { get; init; } = [];

    public bool IsWalkable(int column, int row) => (AreaAt(column, row) & Walkable) != 0;

    public byte AreaAt(int column, int row) =>
        (uint)column < (uint)Columns && (uint)row < (uint)Rows ? Areas[row * Columns + column] : (byte)0;

    public (int Column, int Row) CellAt(float x, float z) =>
        ((int)MathF.Floor((x - Origin.X) / Cell), (int)MathF.Floor((z - Origin.Z) / Cell));

    public Vector2 Middle(int cell) =>
        new(Origin.X + (cell % Columns + 0.5f) * Cell, Origin.Z + (cell / Columns + 0.5f) * Cell);

    public bool IsWater(float x, float z)
    {
        var (column, row) = CellAt(x, z);
        return (AreaAt(column, row) & Water) != 0;
    }

    /// <summary>
    /// The same place with the height of the ground where one can walk; else the nearest such place within reach, or none.
    /// </summary>
    public Vector3? Snap(float x, float z)
    {
        var (column, row) = CellAt(x, z);
        if (IsWalkable(column, row)) return new Vector3(x, WalkHeight(x, z), z);

        // A hair inside the cell, so that the result is found walkable when it is asked again.
        var inset = Cell / 256;
        var span = (int)MathF.Ceiling(SnapReach / Cell);
        Vector2? nearest = null;
        var best = SnapReach * SnapReach;
        for (var k = row - span; k <= row + span; k++)
        {
            for (var i = column - span; i <= column + span; i++)
            {
                if (!IsWalkable(i, k)) continue;
                var place = new Vector2(
                    Math.Clamp(x, Origin.X + i * Cell + inset, Origin.X + (i + 1) * Cell - inset),
                    Math.Clamp(z, Origin.Z + k * Cell + inset, Origin.Z + (k + 1) * Cell - inset));
                var away = Vector2.DistanceSquared(place, new Vector2(x, z));
                if (away <= best) (nearest, best) = (place, away);
            }
        }
        return nearest is { } found ? new Vector3(found.X, WalkHeight(found.X, found.Y), found.Y) : null;
    }

    /// <summary>Height of the ground anywhere on the map, walkable or not.</summary>
    public float Ground(float x, float z) => Blend(x, z, needed: 0);

    // The water beside a bridge must not pull down who walks along its edge.
    private float WalkHeight(float x, float z) => Blend(x, z, Walkable);

    private float Blend(float x, float z, byte needed)
    {
        var (u, v) = ((x - Origin.X) / Cell - 0.5f, (z - Origin.Z) / Cell - 0.5f);
        var (column, row) = ((int)MathF.Floor(u), (int)MathF.Floor(v));
        var (right, up) = (u - column, v - row);
        float sum = 0, weight = 0;
        for (var corner = 0; corner < 4; corner++)
        {
            var (i, k) = (Math.Clamp(column + (corner & 1), 0, Columns - 1), Math.Clamp(row + (corner >> 1), 0, Rows - 1));
            if ((Areas[k * Columns + i] & needed) != needed) continue;
            var share = ((corner & 1) == 0 ? 1 - right : right) * ((corner >> 1) == 0 ? 1 - up : up);
            sum += Heights[k * Columns + i] * share;
            weight += share;
        }
        return Origin.Y + (weight > 0 ? sum / weight / 100 : 0);
    }
}
