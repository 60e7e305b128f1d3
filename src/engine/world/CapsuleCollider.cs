using System.Numerics;

namespace Lantern.Engine;

/// <summary>Where somebody can be touched: an upright post with round ends.</summary>
public sealed class CapsuleCollider : Component
{
    private static readonly List<CapsuleCollider> All = [];

    public float Radius = 0.5f;
    public float Height = 2;
    public Vector3 Centre = new(0, 1, 0);

    /// <summary>The first one that the ray meets on layers of the mask.</summary>
    public static CapsuleCollider? Hit(in Ray ray, int mask, float longest = float.MaxValue)
    {
        CapsuleCollider? nearest = null;
        foreach (var capsule in All)
        {
            if ((mask >> capsule.Node.Layer & 1) == 0 || capsule.DistanceAlong(ray) is not { } distance || distance >= longest) continue;
            (nearest, longest) = (capsule, distance);
        }
        return nearest;
    }

    /// <summary>How far along the ray comes nearest to the middle line, if that is near enough.</summary>
    public float? DistanceAlong(in Ray ray)
    {
        var scale = Node.WorldScale;
        var radius = Radius * MathF.Max(scale.X, scale.Z);
        var half = new Vector3(0, MathF.Max(0, Height * scale.Y / 2 - radius), 0);
        var middle = Node.ToWorld(Centre);
        // Nearest points of the ray and of the upright line, then of the ray and that point of the piece.
        var between = ray.From - middle;
        var along = 1 - ray.Way.Y * ray.Way.Y;
        var height = along < 1e-5f ? 0 : (between.Y - ray.Way.Y * Vector3.Dot(between, ray.Way)) / along;
        var point = middle + half with { Y = Math.Clamp(height, -half.Y, half.Y) };
        var distance = MathF.Max(0, Vector3.Dot(point - ray.From, ray.Way));
        return Vector3.DistanceSquared(ray.From + ray.Way * distance, point) <= radius * radius ? distance : null;
    }

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable() => All.Remove(this);
}
