using System.Numerics;

namespace Lantern;

/// <summary>A way out of the map, or a place from which one leaps. They come from a pool.</summary>
public sealed partial class DisplayObjectConn : DisplayPixesObject
{
    public const int Door = 0;
    public const int Leap = 1;

    // Parts of its look; a template may do without some

    public Node? _mapFlyEffect;
    public Node? _comeEffect;
    public Node? _goEffect;
    public Node? _jumpEffect;

    /// <param name="name">Where it leads; nothing shows it yet.</param>
    public void SetMapConnData(string name, float x, float y, float effect)
    {
        Node.LocalPosition = GroundAt(x, y) ?? Vector3.Zero;
        Node.LocalScale = Vector3.One;
        foreach (var part in new[] { _mapFlyEffect, _comeEffect, _goEffect }) part.OrNull()?.SetActive(effect == Door);
        _jumpEffect.OrNull()?.SetActive(effect != Door);
    }
}
