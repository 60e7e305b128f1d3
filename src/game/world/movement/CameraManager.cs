using Lantern.Engine;

namespace Lantern;

/// <summary>The cameras, for everybody.</summary>
public static partial class CameraManager
{
    public static Camera? MainCamera;
}
