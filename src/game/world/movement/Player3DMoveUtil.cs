using System.Numerics;

namespace Lantern;

/// <summary>Speeds, directions and angles on the ground, which is the plane of x and z.</summary>
public static class Player3DMoveUtil
{
    private const float StepLength = 44000;
    private const float Spare = 0.1f;
    private const float Least = 0.01f;

    /// <summary>The server says how long a step takes.</summary>
    public static float ConvertMoveSpeed(float serverValue) => StepLength / serverValue;

    public static float ConvertMainMoveSpeed(float serverValue) => serverValue <= 0 ? 0 : StepLength / serverValue;

    /// <summary>One of eight, 0 south, 2 east, 4 north, 6 west; -1 for no step at all.</summary>
    public static int GetDirection(float nowX, float nowY, float nextX, float nextY) =>
        (nextX.CompareTo(nowX), nextY.CompareTo(nowY)) switch
        {
            (0, < 0) => 0,
            ( > 0, < 0) => 1,
            ( > 0, 0) => 2,
            ( > 0, > 0) => 3,
            (0, > 0) => 4,
            ( < 0, > 0) => 5,
            ( < 0, 0) => 6,
            ( < 0, < 0) => 7,
            _ => -1,
        };

    /// <summary>How one is turned who looks from there at the target, in degrees.</summary>
    public static float GetAngle(Vector3 target, Vector3 self)
    {
        float x = target.X - self.X, z = target.Z - self.Z;
        var slope = MathCastHelper.RadToAngle(MathF.Atan(z / x));
        return x >= 0 ? -(90 + slope) : 90 - slope;
    }

    /// <summary>Whole degrees from 0 to 360.</summary>
    public static float FormatAngle(float angle)
    {
        if (!float.IsFinite(angle)) return 0;
        while (angle < 0) angle += 360;
        while (angle > 360) angle -= 360;
        return MathF.Truncate(angle);
    }

    public static Vector2 GetHitOutPosition(Vector2 center, float distance, float angle)
    {
        var (sin, cos) = MathF.SinCos(MathCastHelper.AngleToRad(angle));
        return center + new Vector2(cos, sin) * distance;
    }

    public static int FindMinIndex(List<float> dis) => dis.IndexOf(dis.Min());

    /// <summary>Where the player stops on his way to a place that he only has to come near.</summary>
    public static Vector3 LongDistanceAttackPointHandle(float x, float z, float range)
    {
        var swims = false;
        if (GameRecastManager._instance.Snap(new Vector3(x, 0, z), ref swims) is not { } end)
        {
            LoggerHelper.Warning($"LongDistanceAttackPointHandle无法寻路到指定地点！x;{x}y;{z}");
            return Vector3.Zero;
        }
        if (DisplayMap.mTarget is not { Destroyed: false } player)
        {
            LoggerHelper.Warning("LongDistanceAttackPointHandle玩家不存在！");
            return Vector3.Zero;
        }
        var reach = MathF.Max(Least, range - Spare);
        var (best, farthest) = (end, 0f);
        foreach (var point in GameRecastManager._instance.FindRoad(player.GetTransformXYZ(), end) ?? [])
        {
            var place = new Vector2(point.X, point.Z);
            var away = Vector2.Distance(place, new(end.X, end.Z));
            if (away > reach || Vector2.Distance(place, new(x, z)) > reach) continue;
            if (away > farthest) (best, farthest) = (point, away);
        }
        return best;
    }
}
