using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests.Models;

public sealed class MeshRendererTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    [Theory]
    [InlineData(360, Detail.Fitting, true)]
    [InlineData(90, Detail.Fitting, false)]
    [InlineData(90, Detail.Near, true)]
    [InlineData(360, Detail.Far, false)]
    public void What_is_worn_is_as_detailed_on_a_panel_as_its_size_there_deserves(float height, Detail detail, bool near)
    {
        var wings = new Node("wings") { LocalScale = new Vector3(height) };
        wings.Add<Rig>().Skeleton = new Skeleton([new Bone("root", -1, default)]);
        var renderer = wings.Add<MeshRenderer>();
        (renderer.Mesh, renderer.FarMesh, renderer.Worn) = (Line(), Line(), true);
        (renderer.Detail, renderer.SharedMaterials) = (detail, [Toon.Plain]);
        var list = new DrawList();

        list.Begin(Matrix4x4.Identity, Projections.Orthographic(1280, 720, 0, 4000));
        list.Collect(wings);

        Assert.Same((near ? renderer.Mesh : renderer.FarMesh).Buffer, list.Sorted()[0].Mesh);
    }

    private static MeshData Line() => MeshData.Of([new SurfaceVertex { Place = Vector3.Zero }, new SurfaceVertex { Place = Vector3.UnitY }], []);
}
