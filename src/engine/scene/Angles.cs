using System.Numerics;

namespace Lantern.Engine;

/// <summary>Degrees as (pitch, yaw, roll) and what they mean as a rotation.</summary>
public static class Angles
{
    private const float ToRadians = MathF.PI / 180;
    private const float ToDegrees = 180 / MathF.PI;

    public static Quaternion ToRotation(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y * ToRadians, angles.X * ToRadians, angles.Z * ToRadians);

    /// <summary>Each angle from 0 to 360, as panels and scripts expect to read it back.</summary>
    public static Vector3 FromRotation(Quaternion q)
    {
        var sinPitch = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var pitch = MathF.Asin(sinPitch);
        float yaw, roll;
        if (MathF.Abs(sinPitch) > 0.99999f)
        {
            yaw = 2 * MathF.Atan2(q.Y, q.W);
            roll = 0;
        }
        else
        {
            yaw = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            roll = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Positive(pitch * ToDegrees), Positive(yaw * ToDegrees), Positive(roll * ToDegrees));
    }

    /// <summary>Turns forward into this direction, upright.</summary>
    public static Quaternion Looking(Vector3 direction)
    {
        direction = Vector3.Normalize(direction);
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), -MathF.Asin(Math.Clamp(direction.Y, -1, 1)), 0);
    }

    /// <summary>The same angle between 0 and 360.</summary>
    public static float Positive(float degrees)
    {
        var rest = degrees % 360;
        return rest < 0 ? rest + 360 : rest;
    }

    /// <summary>The short way from one angle to the other, from -180 to 180.</summary>
    public static float Difference(float from, float to)
    {
        var rest = Positive(to - from);
        return rest > 180 ? rest - 360 : rest;
    }

    public static float Lerp(float from, float to, float share) => from + Difference(from, to) * Math.Clamp(share, 0, 1);
}
