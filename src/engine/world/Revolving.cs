using System.Numerics;

namespace Lantern.Engine;

/// <summary>Turns its node steadily: a mill wheel.</summary>
public sealed class Revolving : Component
{
    /// <summary>Degrees a second around each axis.</summary>
    public Vector3 Speed;

    private float age;

    protected override void OnUpdate() => Node.LocalAngles = Speed * (age += Clock.Delta);
}
