using System.Numerics;

namespace Lantern;

public static partial class MathCastHelper
{
    /// <summary>How far the camera sees to one side, in radians.</summary>
    public static float CameraFrontViewAngle()
    {
        if (!CameraManager.MainCamera) return 0;
        var camera = CameraManager.MainCamera;
        var aspect = camera.Aspect > 0 ? camera.Aspect : Camera.Screen.X / Camera.Screen.Y;
        return AngleToRad(camera.FieldOfView * aspect * 0.5f);
    }

    /// <summary>The place in the interface that lies over a place in the world.</summary>
    public static Vector3 WorldToScreenPos(Vector3 worldPos, bool isKeepZAxis = false)
    {
        if (!CameraManager.MainCamera || !CameraManager.PaneCamera) return Vector3.Zero;
        var seen = CameraManager.MainCamera.WorldToScreen(worldPos);
        var place = CameraManager.PaneCamera.ScreenToWorld(new Vector2(seen.X, seen.Y));
        return isKeepZAxis ? place with { Z = place.Z + seen.Z } : place;
    }

    /// <summary>The same in the space of a node.</summary>
    public static Vector3 WorldToScreenPosOverNode(Vector3 worldPos, Node parent, bool isKeepZAxis = false) =>
        parent.ToLocal(WorldToScreenPos(worldPos, isKeepZAxis));
}
