using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Puts the parts of a model together as the game expects them: bones, meshes, and the points where things are worn.</summary>
public static class FigurePrefab
{
    public static Node Build(string name, Outfit outfit)
    {
        var figure = new Figure(outfit);
        var root = Node.Template(name);
        root.Add<Rig>().Skeleton = figure.Frame.ToSkeleton();
        root.Add<Animator>();
        var body = AddMesh(root, "body", figure.Mesh.ToMesh());
        var frame = figure.Frame;
        var points = new Dictionary<string, object>
        {
            ["headBone"] = AddPoint(root, "plot1", BodyBone.Head, new Vector3(0, frame.Build.Head * 0.45f, 0)),
            ["weaponLPoint"] = AddGrip(root, "plot2", frame, 0),
            ["weaponRPoint"] = AddGrip(root, "plot3", frame, 1),
            ["wingPoint"] = AddPoint(root, "plot4", BodyBone.Chest, new Vector3(0, 0.1f, -0.14f)),
            ["waistPoint"] = AddPoint(root, "plot5", BodyBone.Pelvis, new Vector3(0, 0.1f, 0)),
            ["capePoint"] = AddPoint(root, "cape", BodyBone.Chest, new Vector3(0, 0.2f, -0.12f)),
            ["centerPoint"] = AddPoint(root, "center", BodyBone.Chest, Vector3.Zero),
            ["skillPoint"] = AddPoint(root, "skill", BodyBone.Chest, new Vector3(0, 0, 0.45f)),
            ["renders"] = new object[] { body },
        };
        root.Add(new NamedComponent { Class = "Player3DAnimator", Values = points });
        return root;
    }

    public static MeshRenderer AddMesh(Node parent, string name, MeshData mesh, MeshData? far = null)
    {
        var renderer = Node.Template(name, parent).Add<MeshRenderer>();
        (renderer.Mesh, renderer.FarMesh) = (mesh, far);
        renderer.SharedMaterials = [Toon.Figure];
        return renderer;
    }

    private static Node AddPoint(Node root, string name, BodyBone bone, Vector3 offset)
    {
        var node = Node.Template(name, root);
        var point = node.Add<BonePoint>();
        (point.Bone, point.Offset) = (BodyFrame.NameOf(bone), Handedness.Mirror(offset));
        return node;
    }

    /// <summary>Turned so that a weapon built upright, its grip at the origin, lies in the hand.</summary>
    private static Node AddGrip(Node root, string name, BodyFrame frame, int side)
    {
        var hand = BodyBone.HandL + side * 4;
        var node = AddPoint(root, name, hand, frame.Grip(side).Translation - frame.Rest[(int)hand]);
        node.Get<BonePoint>()!.Turn = Angles.FromRotation(Handedness.Mirror(Quaternion.CreateFromRotationMatrix(frame.Grip(side))));
        return node;
    }
}
