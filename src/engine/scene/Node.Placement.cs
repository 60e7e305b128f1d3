using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// Where a node is. Left-handed, y up; angles in degrees as (pitch, yaw, roll), roll applied first, yaw last.
/// </summary>
public sealed partial class Node
{
    private Vector3 localPosition;
    private Vector3 localScale = Vector3.One;
    private Vector3 localAngles;
    private bool anglesKnown = true;
    private Quaternion localRotation = Quaternion.Identity;
    private Matrix4x4 worldMatrix = Matrix4x4.Identity;
    private bool moved = true;

    /// <summary>Grows whenever its place in the world may have changed.</summary>
    public int PlacementVersion { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            MarkMoved();
        }
    }

    public Vector3 LocalAngles
    {
        get
        {
            if (anglesKnown) return localAngles;
            anglesKnown = true;
            return localAngles = Angles.FromRotation(localRotation);
        }

        set
        {
            if (anglesKnown && localAngles == value) return;
            localAngles = value;
            anglesKnown = true;
            localRotation = Angles.ToRotation(value);
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            anglesKnown = false;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Parent.Rotation * localRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 WorldAngles
    {
        get => Angles.FromRotation(Rotation);
        set => Rotation = Angles.ToRotation(value);
    }

    /// <summary>Scale along its own axes, exact unless something above is both turned and unevenly scaled.</summary>
    public Vector3 WorldScale => Parent is null ? localScale : Parent.WorldScale * localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>From local to world, for row vectors.</summary>
    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (!moved) return worldMatrix;
            var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            local.Translation = localPosition;
            worldMatrix = Parent is null ? local : local * Parent.WorldMatrix;
            moved = false;
            return worldMatrix;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(WorldMatrix, out var inverse) ? Vector3.Transform(world, inverse) : world;

    public void PlaceLocally(Vector3 position, Vector3 angles, Vector3 scale)
    {
        LocalPosition = position;
        LocalAngles = angles;
        LocalScale = scale;
    }

    /// <summary>For what moves in every frame: the angles are worked out only when somebody asks for them.</summary>
    public void Place(Vector3 position, Quaternion rotation)
    {
        localPosition = position;
        localRotation = rotation;
        anglesKnown = false;
        MarkMoved();
    }

    private void PlaceInWorld(Matrix4x4 world)
    {
        var local = world;
        if (Parent is not null && Matrix4x4.Invert(Parent.WorldMatrix, out var inverse)) local = world * inverse;
        if (Matrix4x4.Decompose(local, out var scale, out var rotation, out var position))
        {
            localScale = scale;
            localRotation = rotation;
            anglesKnown = false;
            localPosition = position;
        }
        MarkMoved();
    }

    private void MarkMoved()
    {
        PlacementVersion++;
        if (moved) return;
        moved = true;
        foreach (var child in children) child.MarkMoved();
    }
}
