using System.Numerics;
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
