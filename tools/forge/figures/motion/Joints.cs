using System.Numerics;

namespace Lantern.Forge;

/// <summary>The little geometry that posing needs, for people and animals alike.</summary>
public static class Joints
{
    /// <summary>Finds the middle joint of a limb of two parts. A goal out of reach is moved nearer.</summary>
    /// <param name="pole">The side to which elbow or knee points.</param>
    public static Vector3 Bend(Vector3 from, ref Vector3 to, float first, float second, Vector3 pole)
    {
        var way = to - from;
        float distance = Math.Clamp(way.Length(), MathF.Abs(first - second) + 0.02f, (first + second) * 0.9995f);
        way = Vector3.Normalize(way);
        to = from + way * distance;
        float along = (first * first - second * second + distance * distance) / (2 * distance);
        return from + way * along + Across(way, pole) * MathF.Sqrt(MathF.Max(0, first * first - along * along));
    }

    /// <summary>The part of a direction that lies at right angles to an axis.</summary>
    public static Vector3 Across(Vector3 axis, Vector3 direction)
    {
        var across = direction - axis * Vector3.Dot(axis, direction);
        return Vector3.Normalize(across.LengthSquared() < 1e-8f ? Vector3.Cross(axis, new Vector3(0.3f, 0.5f, 0.8f)) : across);
    }

    /// <summary>The turn that takes one pair of directions to another; the two of a pair are at right angles.</summary>
    public static Quaternion Between(Vector3 axis, Vector3 front, Vector3 toAxis, Vector3 toFront)
    {
        static Matrix4x4 Frame(Vector3 a, Vector3 f)
        {
            var side = Vector3.Cross(a, f);
            return new Matrix4x4(side.X, side.Y, side.Z, 0, a.X, a.Y, a.Z, 0, f.X, f.Y, f.Z, 0, 0, 0, 0, 1);
        }
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(Matrix4x4.Transpose(Frame(axis, front)) * Frame(toAxis, toFront)));
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Shortest(Vector3 from, Vector3 to)
    {
        float cosine = Vector3.Dot(from, to);
        return cosine < -0.9999f
            ? Quaternion.CreateFromAxisAngle(Across(from, Vector3.UnitX), MathF.PI)
            : Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + cosine));
    }
}
