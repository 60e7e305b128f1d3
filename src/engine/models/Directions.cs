using System.Numerics;

namespace Lantern.Engine;

public static class Directions
{
    /// <summary>The shortest turn from one direction to another, both of length 1.</summary>
    public static Quaternion Shortest(Vector3 from, Vector3 to)
    {
        var cosine = Vector3.Dot(from, to);
        return cosine < -0.9999f
            ? Quaternion.CreateFromAxisAngle(Across(from, Vector3.UnitX), MathF.PI)
            : Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + cosine));
    }

    /// <summary>The part of a direction that lies at right angles to an axis.</summary>
    public static Vector3 Across(Vector3 axis, Vector3 direction)
    {
        var across = direction - axis * Vector3.Dot(axis, direction);
        return Vector3.Normalize(across.LengthSquared() < 1e-8f ? Vector3.Cross(axis, new Vector3(0.3f, 0.5f, 0.8f)) : across);
    }
}
