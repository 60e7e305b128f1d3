using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests.Models;

public sealed class MeshRendererTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    [Theory]
    [InlineData(Detail.Fitting, true)]
    [InlineData(Detail.Far, false)]
    public void On_a_panel_also_small_figures_are_detailed(Detail detail, bool near)
    {
        var wings = Hang(new Vector3(90), worn: true);
        wings.Detail = detail;
        Assert.Same(near ? wings.Mesh : wings.FarMesh, Drawn(wings, Projections.Orthographic(1280, 720, 0, 4000)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void In_the_world_something_small_is_detailed_only_if_somebody_wears_it(bool worn)
    {
        var pet = Hang(new Vector3(0.2f), worn);
        pet.Node.LocalPosition = new Vector3(0, 0, 4);
        Assert.Same(worn ? pet.Mesh : pet.FarMesh, Drawn(pet, Projections.Perspective(60, 16f / 9, 0.1f, 100)));
    }

    private static MeshRenderer Hang(Vector3 size, bool worn)
    {
        var node = new Node("worn") { LocalScale = size };
        node.Add<Rig>().Skeleton = new Skeleton([new Bone("root", -1, default)]);
        var renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.FarMesh, renderer.Worn) = (Line(), Line(), worn);
        renderer.SharedMaterials = [Toon.Plain];
        return renderer;
    }

    private static MeshData? Drawn(MeshRenderer renderer, Matrix4x4 projection)
    {
        var list = new DrawList();
        list.Begin(Matrix4x4.Identity, projection);
        list.Collect(renderer.Node);
        var mesh = list.Sorted()[0].Mesh;
        return mesh == renderer.Mesh!.Buffer ? renderer.Mesh : renderer.FarMesh;
    }

    private static MeshData Line() => MeshData.Of([new SurfaceVertex { Place = Vector3.Zero }, new SurfaceVertex { Place = Vector3.UnitY }], []);
}
