using System.Numerics;
using Lantern.Engine;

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
        return from + way * along + Directions.Across(way, pole) * MathF.Sqrt(MathF.Max(0, first * first - along * along));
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
}
