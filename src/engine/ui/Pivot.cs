using System.Numerics;

namespace Lantern.Engine;

/// <summary>The point of a rectangle that lies on its node. The numbers are those that tables and scripts use.</summary>
public enum Pivot
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Centre,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

public static class Pivots
{
    /// <summary>Its place as a share of width and height, from the lower left corner.</summary>
    public static Vector2 Share(this Pivot pivot) => new((int)pivot % 3 / 2f, 1 - (int)pivot / 3 / 2f);
}
