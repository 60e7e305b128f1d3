using System.Numerics;

namespace Lantern;

/// <summary>Turns about its own axes, by degrees a second.</summary>
public class SelfRotate : Component
{
    public float x;
    public float y;
    public float z;

    protected virtual Vector3 Speed => new(x, y, z);

    protected override void OnUpdate()
    {
        var turn = Speed * (Clock.Delta * MathF.PI / 180);
        Node.LocalRotation *= Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
    }
}

/// <summary>The same, with one speed for all axes.</summary>
public sealed class EffectSelfRotate : SelfRotate
{
    public Vector3 rotate;
    public float rotateSpeed = 1;

    protected override Vector3 Speed => rotate * rotateSpeed;
}

/// <summary>Always turned to something, to the eye if nothing is named.</summary>
public sealed class LookAt : Component
{
    public Node? target;

    /// <summary>Stays upright.</summary>
    public bool lockY;

    protected override void OnUpdate()
    {
        if (!target) target = CameraManager.MainCamera.OrNull()?.Node;
        if (!target) return;
        var way = target.Position - Node.Position;
        if (lockY) way.Y = 0;
        if (way.LengthSquared() > 0) Node.Rotation = Angles.Looking(way);
    }
}
