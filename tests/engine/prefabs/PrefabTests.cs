using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests.Prefabs;

public sealed class PrefabTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    [Fact]
    public void A_tree_comes_back_with_its_components_their_values_and_what_they_refer_to()
    {
        var root = Node.Template("wolf");
        var skeleton = new Skeleton([new Bone("root", -1, default), new Bone("head", 0, new(0, 1, 0))]);
        root.Add<Rig>().Skeleton = skeleton;
        var child = Node.Template("body", root);
        child.LocalPosition = new Vector3(1, 2, 3);
        child.Layer = 13;
        var renderer = child.Add<MeshRenderer>();
        renderer.Mesh = new MeshData(SurfaceVertex.Layout, new byte[SurfaceVertex.Layout.Size * 3], [0, 1, 2], default, Vector3.One);
        renderer.SharedMaterials = [Toon.Figure];
        root.Add(new NamedComponent
        {
            Class = typeof(Holder).FullName!,
            Values = new() { ["Where"] = child, ["Renders"] = new object[] { renderer }, ["Mode"] = "Far", ["Curve"] = new Range { From = 1.5f, To = 0 } },
        });

        var package = new PackageWriter();
        new PrefabWriter(package).Write(root);
        var copy = ((Node)Package.Open(package.ToArray()).Main).Copy();

        var body = copy.Find("body")!;
        var holder = copy.Get<Holder>()!;
        Assert.Equal((new Vector3(1, 2, 3), 13), (body.Position, body.Layer));
        Assert.Equal(1, copy.Get<Rig>()!.Skeleton!.Find("head"));
        Assert.Same(body, holder.Where);
        Assert.Same(body.Get<MeshRenderer>(), Assert.Single(holder.Renders));
        Assert.Equal((Detail.Far, 1.5f, 0), (holder.Mode, holder.Curve.From, holder.Curve.To));
        Assert.Equal([0u, 1u, 2u], body.Get<MeshRenderer>()!.Mesh!.Indices);
        Assert.Same(Toon.Figure, body.Get<MeshRenderer>()!.SharedMaterial);
    }

    public struct Range
    {
        public float From;
        public float To = 1;

        public Range()
        { }
    }

    public sealed class Holder : Component
    {
        public Node? Where;
        public MeshRenderer[] Renders = [];
        public Detail Mode;
        public Range Curve;
    }
}
