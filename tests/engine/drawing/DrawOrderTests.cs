using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class DrawOrderTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    [Fact]
    public void What_is_nearer_hides_the_rest_before_it_is_painted_and_copies_count_from_where_they_stand()
    {
        var trees = new Node("trees").Add<CopiedMesh>();
        trees.Versions = [Line()];
        trees.Spots = [new Spot { At = new Vector3(0, 0, 90), Scale = 1 }, new Spot { At = new Vector3(0, 0, 70), Scale = 1 }];
        var list = new DrawList();
        list.Begin(Matrix4x4.CreateTranslation(0, 0, -50), Projections.Perspective(60, 1, 0.1f, 100));
        var (near, far) = (Stand(60), Stand(80));
        foreach (var renderer in new Renderer[] { far, trees, near })
        {
            renderer.SharedMaterials = [Toon.World];
            Assert.True(list.Sees(renderer.Reach));
            list.Collect(renderer.Node);
        }
        var surfaces = list.Sorted().ToArray().Where(call => call.Material == Toon.World).Select(call => call.Mesh);
        Assert.Equal([near.Mesh!.Buffer, trees.Versions[0].Buffer, far.Mesh!.Buffer], surfaces);
    }

    [Fact]
    public void Of_many_lamps_those_around_the_eye_shine()
    {
        var lamps = new Node("lamps").Add<Lights>();
        lamps.Places = [.. Enumerable.Range(0, 20).Select(i => new Vector3(2, 0, i * 5))];
        var list = new DrawList();
        foreach (var z in new[] { 0, 95 })
        {
            list.Begin(Matrix4x4.CreateTranslation(0, 0, -z), Projections.Perspective(60, 1, 0.1f, 100));
            list.Collect(lamps.Node);
            Assert.Equal(z, WorldDrawing.Shared.Vectors.Single(value => value.Name == ShaderValues.Number("lamp0")).Value.Z);
        }
    }

    [Theory]
    [InlineData(0, 5, 20, true)]
    // What towers above the picture throws its shadow down into it.
    [InlineData(0, 40, 30, true)]
    [InlineData(60, 5, 20, false)]
    [InlineData(0, 5, -8, false)]
    [InlineData(0, -30, 20, false)]
    public void Only_what_can_throw_a_shadow_into_the_picture_is_drawn_for_it(float x, float y, float z, bool counts)
    {
        var viewer = new Node("eye").Add<Camera>();
        var thing = new Sphere(new Vector3(x, y, z), 1);
        var list = new DrawList();
        list.Begin(Matrix4x4.CreateLookToLeftHanded(new Vector3(0, 70, 70), new Vector3(0, -1, -1), Vector3.UnitY),
            Projections.Orthographic(300, 300, 1, 300));
        Assert.True(list.Sees(thing));
        list.LimitTo(viewer);
        Assert.Equal(counts, list.Sees(thing));
    }

    [Fact]
    public void A_leaf_throws_a_shadow_also_when_its_back_looks_at_the_sun()
    {
        var list = new DrawList();
        list.Begin(Matrix4x4.Identity, Projections.Orthographic(10, 10, 1, 100), PlaceMaterials.ShadowOf);
        foreach (var material in new[] { PlaceMaterials.Leaves, Toon.World }) list.Add(new DrawCall { Material = material });
        Assert.Equal([Faces.Both, Faces.Front], list.Sorted().ToArray().Select(call => call.Material.Faces));
    }

    [Fact]
    public void Effects_at_one_place_do_not_flicker_before_each_other()
    {
        var list = new DrawList();
        list.Begin(Matrix4x4.Identity, Projections.Perspective(60, 1, 0.1f, 100));
        for (var i = 0; i < 50; i++)
        {
            list.Add(new DrawCall { Material = Toon.Ghost, First = i, World = Matrix4x4.CreateTranslation(0, 0, i == 49 ? 30 : 20) });
        }
        Assert.Equal([49, .. Enumerable.Range(0, 49)], list.Sorted().ToArray().Select(call => call.First));
    }

    private static MeshRenderer Stand(float away)
    {
        var renderer = new Node("house") { LocalPosition = new Vector3(0, 0, away) }.Add<MeshRenderer>();
        renderer.Mesh = Line();
        return renderer;
    }

    private static MeshData Line() =>
        MeshData.Of([new SurfaceVertex { Place = Vector3.Zero }, new SurfaceVertex { Place = Vector3.UnitY }], [0, 1, 0]);
}
