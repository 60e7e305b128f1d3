using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>One line of a plate: its node, how high it is, and how much closer it stands to the line below than usual.</summary>
public readonly record struct PlateRow(Node Node, bool Shown, float Height, float Closer = 0);

/// <summary>Stacks the lines that show, from the head upwards.</summary>
public static class PlateLayout
{
    private const float Gap = 2;

    /// <returns>How high the whole is.</returns>
    public static float Stack(ReadOnlySpan<PlateRow> rows)
    {
        var top = 0f;
        foreach (var row in rows)
        {
            if (!row.Shown) continue;
            top -= row.Closer;
            row.Node.LocalPosition = new Vector3(row.Node.LocalPosition.X, MathF.Round(top + row.Height / 2), 0);
            top += row.Height + Gap;
        }
        return top;
    }
}
