using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests.Models;

public sealed class MeshRendererTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    [Theory]
    [InlineData(360, true)]
    [InlineData(90, false)]
    public void What_is_worn_shows_on_a_panel_as_much_as_its_size_there_is_worth(float height, bool near)
    {
        var wings = new Node("wings") { LocalScale = new Vector3(height) };
        wings.Add<Rig>().Skeleton = new Skeleton([new Bone("root", -1, default)]);
        var renderer = wings.Add<MeshRenderer>();
        (renderer.Mesh, renderer.FarMesh, renderer.Worn) = (Line(), Line(), true);
        renderer.SharedMaterials = [Toon.Plain];
        var list = new DrawList();

        list.Begin(Matrix4x4.Identity, Projections.Orthographic(1280, 720, 0, 4000));
        list.Collect(wings);

        Assert.Same((near ? renderer.Mesh : renderer.FarMesh).Buffer, list.Sorted()[0].Mesh);
    }

    private static MeshData Line() => MeshData.Of([new SurfaceVertex { Place = Vector3.Zero }, new SurfaceVertex { Place = Vector3.UnitY }], []);
}
