using System.Numerics;

namespace Lantern;

/// <summary>Geometry of the world; its ground is the plane of x and z.</summary>
public static partial class MathCastHelper
{
    public static float AngleToRad(float angle) => angle * (MathF.PI / 180);

    public static float RadToAngle(float rad) => rad * (180 / MathF.PI);

    /// <summary>How far the second rotation looks to the right of the first, in degrees.</summary>
    public static float SignedAngle(Quaternion a, Quaternion b) => Angles.Difference(YawOf(a), YawOf(b));

    /// <summary>The point that lies that far behind the second one, seen from the first.</summary>
    public static Vector3 GetTargetBoundPoint(Vector3 p1, Vector3 p2, float distance, float height)
    {
        if (distance == 0) return p2;
        var way = p2 - p1;
        var beyond = way == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(way) * distance;
        return p2 + beyond + Vector3.UnitY * height;
    }

    /// <summary>Turns a point about the line through the centre along the axis, by degrees.</summary>
    public static Vector3 PointRotate3D(Vector3 target, Vector3 center, Vector3 axis, int angle) =>
        center + Vector3.Transform(target - center, Quaternion.CreateFromAxisAngle(axis, AngleToRad(angle)));

    /// <summary>Zero when the line never meets the plane.</summary>
    public static Vector3 GetPlaneLineIntersectPoint(Vector3 planeVector, Vector3 planePoint, Vector3 lineVector, Vector3 linePoint)
    {
        var slope = Vector3.Dot(planeVector, lineVector);
        if (slope == 0) return Vector3.Zero;
        return linePoint + lineVector * (Vector3.Dot(planeVector, planePoint - linePoint) / slope);
    }

    /// <summary>1 when the point lies left of the way from A to B, seen from above, -1 right, 0 on it.</summary>
    public static int JudgePointToLine(Vector3 LinePntA, Vector3 LinePntB, Vector3 PntM)
    {
        var way = LinePntB - LinePntA;
        var point = PntM - LinePntA;
        return Math.Sign((double)way.X * point.Z - (double)way.Z * point.X);
    }

    /// <summary>Inside the triangle, its edges not counted.</summary>
    public static bool Isinside(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var first = Vector3.Cross(a - point, b - point);
        var second = Vector3.Cross(b - point, c - point);
        var third = Vector3.Cross(c - point, a - point);
        return Vector3.Dot(first, second) > 0 && Vector3.Dot(first, third) > 0 && Vector3.Dot(second, third) > 0;
    }

    public static Vector3 GetAreaNormal(Vector3 v1, Vector3 v2, Vector3 v3) => Vector3.Cross(v2 - v1, v3 - v1);

    public static float GetAreaHeight(int logicX, int logicY, int curentPointX, int currentPointZ) => 0;

    private static float YawOf(Quaternion rotation)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, rotation);
        return RadToAngle(MathF.Atan2(ahead.X, ahead.Z));
    }
}
