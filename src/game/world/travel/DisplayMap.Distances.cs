using System.Numerics;

namespace Lantern;

/// <summary>How far things are from each other.</summary>
public static partial class DisplayMap
{
    private const float FoundRange = 4;
    private const int KeyStep = 100000;
    private const float DashSpare = 0.5f;

    public static float CalPointDistance(float ax, float az, float bx, float bz) =>
        Vector2.Distance(new Vector2(ax, az), new Vector2(bx, bz));

    /// <summary>Squared, to tell which of two is nearer.</summary>
    public static float CalDistance(DisplayPixesObject a, DisplayPixesObject b)
    {
        float x = a.GetTransformX() - b.GetTransformX(), z = a.GetTransformZ() - b.GetTransformZ();
        return x * x + z * z;
    }

    public static bool IsCanOpenTreasure(float mx, float mz, float tx, float tz) => CalPointDistance(mx, mz, tx, tz) < 1;

    public static bool IsCheckNearNpc(float mx, float mz, float tx, float tz, int range) => CalPointDistance(mx, mz, tx, tz) <= range;

    public static bool IsCanShowFlyShope(float mx, float mz, float tx, float tz) => CalPointDistance(mx, mz, tx, tz) > 5;

    /// <summary>Too far to talk. So is whoever has left.</summary>
    public static bool IsTooFar(uint npcid) =>
        !mTarget || mLayerMid?.find_object(npcid) is not Player3D { Destroyed: false } other
        || CalPointDistance(mTarget.GetTransformX(), mTarget.GetTransformZ(), other.GetTransformX(), other.GetTransformZ()) > 2;

    /// <summary>Where the player's dash ends: at the target, or a little before whatever stands in the way.</summary>
    public static Vector3 GetSkill3Point(float targetX, float targetY) =>
        mTarget ? GetSkill3Point(mTarget.GetTransformXYZ(), targetX, targetY) : default;

    public static Vector3 GetSkill3Point(Vector3 from, float targetX, float targetY)
    {
        var ground = GameRecastManager._instance;
        if (!ground.Raycast(from, new Vector3(targetX, 0, targetY)) || ground.getHitPosition() is not [var x, var y, var z]) return from;
        return CalPointDistance(from.X, from.Z, x, z) <= DashSpare
            ? new Vector3(x, y, z)
            : MathCastHelper.GetTargetBoundPoint(from, new Vector3(x, from.Y, z), -DashSpare, 0);
    }

    /// <summary>A point of the map as a number.</summary>
    public static long GetMapFindMonsterKey(float x, float y) => unchecked((int)x * KeyStep + (int)y);

    /// <summary>The key again when its point is near, else 0.</summary>
    public static long CheckMapFindMonsterKey(float x, float y, long key) =>
        CalPointDistance(x, y, key / KeyStep, key % KeyStep) <= FoundRange ? key : 0;
}
