using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>What a model covers when it is seen straight on, in the pose of this moment and with all that hangs on it.</summary>
public static class ModelOutline
{
    /// <summary>Empty when there is no mesh, or none on such a bone.</summary>
    /// <param name="seenFrom">The node in whose space it is measured.</param>
    /// <param name="bone">Only what this bone moves.</param>
    /// <param name="held">Also what has no bones: weapons and the like.</param>
    public static Rectangle Of(Node model, Node seenFrom, string? bone = null, bool held = true)
    {
        if (!Matrix4x4.Invert(seenFrom.WorldMatrix, out var toSeen)) return Rectangle.Empty;
        foreach (var rig in model.GetAllBelow<Rig>(inactive: false)) rig.See();
        var outline = Rectangle.Empty;
        foreach (var renderer in model.GetAllBelow<MeshRenderer>(inactive: false))
        {
            if ((renderer.FarMesh ?? renderer.Mesh) is not { } mesh) continue;
            var rig = mesh.Layout == SurfaceVertex.SkinnedLayout ? renderer.Node.GetAbove<Rig>().OrNull() : null;
            if (!rig && !held) continue;
            int? only = bone is null ? null : rig ? rig.Skeleton?.Find(bone) ?? -1 : -1;
            if (only is not < 0) outline = outline.Include(Of(mesh, rig ? rig.Matrices : [], renderer.Node.WorldMatrix * toSeen, only));
        }
        return outline;
    }

    private static Rectangle Of(MeshData mesh, Matrix4x4[] bones, Matrix4x4 toSeen, int? only)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        var (size, firstBone) = (mesh.Layout.Size, SurfaceVertex.Layout.Size);
        for (var at = 0; at < mesh.Vertices.Length; at += size)
        {
            var place = MemoryMarshal.Read<Vector3>(mesh.Vertices.AsSpan(at));
            if (bones.Length > 0)
            {
                // The second bone of a corner only rounds a joint.
                var bone = mesh.Vertices[at + firstBone];
                if (bone >= bones.Length || only is not null && bone != only) continue;
                place = Vector3.Transform(place, bones[bone]);
            }
            place = Vector3.Transform(place, toSeen);
            (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
        }
        return low.X > high.X ? Rectangle.Empty : Rectangle.FromEdges(low.X, low.Y, high.X, high.Y);
    }
}
