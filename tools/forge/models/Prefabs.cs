using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Pieces that many prefabs have.</summary>
public static class Prefabs
{
    private static readonly MeshData Disc = MakeDisc();

    public static MeshRenderer AddMesh(Node parent, string name, MeshData mesh, MeshData? far = null)
    {
        var renderer = Node.Template(name, parent).Add<MeshRenderer>();
        (renderer.Mesh, renderer.FarMesh) = (mesh, far);
        renderer.SharedMaterials = [Toon.Figure];
        return renderer;
    }

    /// <summary>Dark and soft, just above the ground.</summary>
    public static Node AddSpot(Node parent, float radius)
    {
        var spot = AddMesh(parent, "spot", Disc);
        spot.SharedMaterials = [Toon.Spot];
        spot.Node.LocalPosition = new Vector3(0, 0.02f, 0);
        spot.Node.LocalScale = new Vector3(radius, 1, radius);
        return spot.Node;
    }

    public static Node AddPoint(Node root, string name, string bone, Vector3 offset)
    {
        var node = Node.Template(name, root);
        var point = node.Add<BonePoint>();
        (point.Bone, point.Offset) = (bone, Handedness.Mirror(offset));
        return node;
    }

    private static MeshData MakeDisc()
    {
        const int sides = 24;
        var mesh = new MeshBuilder();
        // Glow is how dark it is: full in the middle, nothing at the rim.
        int middle = mesh.Add(Vector3.Zero, Vector3.UnitY, new Paint(Vector3.Zero, 0, 1, 0));
        for (int i = 0; i < sides; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / sides);
            mesh.Add(new Vector3(x, 0, z), Vector3.UnitY, new Paint(Vector3.Zero, 0, 0, 0));
            mesh.Triangle(middle, middle + 1 + i, middle + 1 + (i + 1) % sides);
        }
        return mesh.ToMesh();
    }
}
