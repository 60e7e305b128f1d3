using System.Numerics;

namespace Lantern;

/// <summary>A way out of the map, or a place from which one leaps. They come from a pool.</summary>
public sealed partial class DisplayObjectConn : DisplayPixesObject
{
    public const int Door = 0;
    public const int Leap = 1;

    /// <summary>From nearer than that its light covers the whole picture.</summary>
    private const float Glare = 2;

    // Parts of its look; a template may do without some

    public Node? _mapFlyEffect;
    public Node? _comeEffect;
    public Node? _goEffect;
    public Node? _jumpEffect;

    private bool isDoor;

    public override void UpdatePlayer() => ShowParts();

    /// <param name="name">Where it leads; nothing shows it yet.</param>
    public void SetMapConnData(string name, float x, float y, float effect)
    {
        Node.LocalPosition = GroundAt(x, y) ?? Vector3.Zero;
        Node.LocalScale = Vector3.One;
        isDoor = effect == Door;
        ShowParts();
    }

    /// <summary>Whoever has just come through it has the camera in it.</summary>
    private void ShowParts()
    {
        var seen = CameraManager.MainCamera is not { Destroyed: false, Node.Position: var eye }
            || DisplayMap.CalPointDistance(eye.X, eye.Z, GetTransformX(), GetTransformZ()) > Glare;
        foreach (var part in (ReadOnlySpan<Node?>)[_mapFlyEffect, _comeEffect, _goEffect]) part.OrNull()?.SetActive(seen && isDoor);
        _jumpEffect.OrNull()?.SetActive(seen && !isDoor);
    }
}
