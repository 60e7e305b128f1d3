using System.Numerics;

namespace Lantern.Engine;

/// <summary>A rectangle in interface units, y up.</summary>
public readonly record struct Rectangle(float Left, float Bottom, float Width, float Height)
{
    public static readonly Rectangle Empty;

    public float Right => Left + Width;

    public float Top => Bottom + Height;

    public Vector2 Centre => new(Left + Width / 2, Bottom + Height / 2);

    public Vector2 Size => new(Width, Height);

    /// <summary>Also when its sizes are NaN, as seen from a node that is scaled to nothing.</summary>
    public bool IsEmpty => !(Width > 0 && Height > 0);

    public Vector2 PointAt(Pivot pivot) => PointAt(pivot.Share());

    /// <param name="share">From 0 at the left and the bottom to 1.</param>
    public Vector2 PointAt(Vector2 share) => new Vector2(Left, Bottom) + share * Size;

    public static Rectangle Around(Vector2 centre, Vector2 size) => new(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y);

    public static Rectangle FromEdges(float left, float bottom, float right, float top) => new(left, bottom, right - left, top - bottom);

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;

    public bool Holds(Rectangle other) =>
        other.Left >= Left && other.Right <= Right && other.Bottom >= Bottom && other.Top <= Top;

    public bool Overlaps(Rectangle other) =>
        Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;

    public Rectangle Intersect(Rectangle other)
    {
        var left = MathF.Max(Left, other.Left);
        var bottom = MathF.Max(Bottom, other.Bottom);
        return new(left, bottom, MathF.Max(0, MathF.Min(Right, other.Right) - left), MathF.Max(0, MathF.Min(Top, other.Top) - bottom));
    }

    /// <summary>The smallest one around both; an empty one adds nothing.</summary>
    public Rectangle Include(Rectangle other)
    {
        if (IsEmpty) return other;
        if (other.IsEmpty) return this;
        var (left, bottom) = (MathF.Min(Left, other.Left), MathF.Min(Bottom, other.Bottom));
        return FromEdges(left, bottom, MathF.Max(Right, other.Right), MathF.Max(Top, other.Top));
    }

    public Rectangle Move(Vector2 by) => this with { Left = Left + by.X, Bottom = Bottom + by.Y };

    /// <summary>With all places and sizes multiplied.</summary>
    public Rectangle Scale(float by) => new(Left * by, Bottom * by, Width * by, Height * by);

    public Rectangle Grow(float by) => new(Left - by, Bottom - by, Width + 2 * by, Height + 2 * by);
}
