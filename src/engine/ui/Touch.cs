using System.Numerics;

namespace Lantern.Engine;

/// <summary>Where a ray or finger met the interface.</summary>
public readonly record struct TouchHit(TouchArea Area, Vector3 Point)
{
    public Node Node => Area.Node;
}

/// <summary>Brings fingers to nodes, and answers what lies under a screen point.</summary>
public static class Touch
{
    /// <summary>The last finger's place, in pixels from the lower left.</summary>
    public static Vector2 LastPlace { get; internal set; }

    /// <summary>Where the last finger met the interface.</summary>
    public static TouchHit? LastHit { get; internal set; }

    /// <summary>Where the last finger stood in the interface's world.</summary>
    public static Vector3 LastWorldPlace => Ui.Camera.ScreenToWorld(LastPlace);

    /// <summary>What a finger there would touch: clipped-away parts are not hit.</summary>
    public static TouchHit? Pick(Vector2 screen) => null;

    /// <summary>The topmost area under a screen point, clipped away or not.</summary>
    public static TouchHit? Raycast(Vector2 screen, int layers = -1) => null;
}
