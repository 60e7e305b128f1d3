using System.Numerics;

namespace Lantern.Engine;

/// <summary>Keeps a place where it was built, wherever a panel hangs it: ground, mist and water count from zero.</summary>
public sealed class AtOrigin : Component
{
    protected override void OnEnable() => Settle();

    protected override void OnUpdate() => Settle();

    private void Settle()
    {
        if (Node.WorldMatrix.IsIdentity) return;
        var above = Node.Parent ? Node.Parent!.WorldScale : Vector3.One;
        Node.LocalScale = Vector3.One / Vector3.Max(above, new Vector3(1e-6f));
        Node.Rotation = Quaternion.Identity;
        Node.Position = Vector3.Zero;
    }
}
