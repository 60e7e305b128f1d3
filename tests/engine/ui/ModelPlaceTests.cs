using System.Numerics;
using System.Runtime.InteropServices;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class ModelPlaceTests : Stage
{
    private readonly ModelPlace place;
    private readonly Node model;

    public ModelPlaceTests()
    {
        var room = new Node("room", Ui.Root) { LocalPosition = new Vector3(70, -30, 0) }.Add<Widget>();
        (room.Width, room.Height) = (200, 100);
        room.SetPivotInPlace(Pivot.Bottom);
        place = room.Node.Add<ModelPlace>();
        model = new Node("model", room.Node) { LocalScale = new Vector3(240) };
    }

    [Theory]
    [InlineData("stands", -1, 0, 1, 4, -24, 0, 24, 96)]
    [InlineData("wide", -4, 0, 4, 1, -96, 0, 96, 24)]
    [InlineData("a spear on one side", -1, 0, 7, 1, -92, 0, 100, 24)]
    [InlineData("floats", 2, 3, 3, 5, -24, 2, 24, 98)]
    [InlineData("held by its middle", -1, -2, 1, 2, -24, 2, 24, 98)]
    public void A_model_fills_its_room(string what, int left, int bottom, int right, int top, params int[] edges)
    {
        Hang(what, new Vector3(left, bottom, 0), new Vector3(right, top, 0));

        place.Fit(model);

        Assert.Equal(edges, Edges());
        Assert.Equal(1, place.Fit(model), 3);
    }

    [Fact]
    public void What_is_worn_counts_unless_it_is_hidden()
    {
        Hang("body", new Vector3(-1, 0, 0), new Vector3(1, 4, 0));
        Hang("wings", new Vector3(-8, 2, 0), new Vector3(8, 4, 0));
        Hang("hidden", new Vector3(-80, 0, 0), new Vector3(80, 40, 0)).SetActive(false);

        place.Fit(model);

        Assert.Equal([-96, 0, 96, 48], Edges());
    }

    [Theory]
    [InlineData("a short blade", 4.4f, 96)]
    [InlineData("a staff", 8, 160)]
    public void Who_holds_something_long_is_hardly_smaller_for_it(string what, float top, int topEdge)
    {
        model.Add<Rig>().Skeleton = new Skeleton([new Bone("root", -1, default), new Bone("head", 0, default)]);
        new Node("body", model).Add<MeshRenderer>().Mesh = Person(height: 4);
        Hang(what, Vector3.Zero, new Vector3(1, top, 0));

        place.Fit(model);

        Assert.Equal(topEdge, Edges()[3]);
        Assert.Equal(1, place.Fit(model), 3);
    }

    /// <summary>One corner at his feet, the others on his head.</summary>
    private static MeshData Person(float height)
    {
        var (low, high) = (Vector3.Zero, new Vector3(1, height, 0));
        var vertices = new byte[3 * SurfaceVertex.SkinnedLayout.Size];
        Write(0, low, bone: 0);
        Write(1, high with { Y = height - 1 }, bone: 1);
        Write(2, high with { X = 0 }, bone: 1);
        return new MeshData(SurfaceVertex.SkinnedLayout, vertices, [], low, high);

        void Write(int corner, Vector3 place, byte bone)
        {
            var at = corner * SurfaceVertex.SkinnedLayout.Size;
            MemoryMarshal.Write(vertices.AsSpan(at), place);
            vertices[at + SurfaceVertex.Layout.Size] = bone;
        }
    }

    private Node Hang(string name, Vector3 low, Vector3 high)
    {
        var part = new Node(name, model);
        part.Add<MeshRenderer>().Mesh = MeshData.Of([new SurfaceVertex { Place = low }, new SurfaceVertex { Place = high }], []);
        return part;
    }

    private int[] Edges()
    {
        var seen = ModelOutline.Of(model, place.Node);
        return [.. new[] { seen.Left, seen.Bottom, seen.Right, seen.Top }.Select(edge => (int)MathF.Round(edge))];
    }
}
