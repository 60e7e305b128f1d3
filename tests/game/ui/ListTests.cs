using Lantern.Engine;

namespace Lantern.Tests;

public sealed class ListTests : PanelStage
{
    private readonly ScrollView view;
    private readonly Node cells;

    public ListTests()
    {
        view = new Node("view", Ui.Root).Add<ScrollView>();
        (view.Panel.Clips, view.Panel.BaseClipRegion) = (true, new(0, 0, 300, 300));
        cells = new Node("cells", view.Node) { LocalPosition = new(-150, 150, 0) };
    }

    [Theory]
    [InlineData(true, 200, 200)]
    [InlineData(false, 200, 200)]
    [InlineData(true, 499, 497)]
    public void A_long_list_glides_to_a_row_with_few_cells(bool upright, int wanted, int first)
    {
        view.Movement = upright ? ScrollMovement.Vertical : ScrollMovement.Horizontal;
        var list = view.Node.Add<PaneInfiniteScroll>();
        list.isVertical = upright;
        var template = Node.Template("cell");
        template.Add<Cell>();
        list.InitCellData(500, template, cells);
        list.SpecifiedStopPosition(wanted);
        Pass(5);
        Assert.False(list.GetAutoIs);
        Assert.Equal([first, first + 1, first + 2], Seen().Select(cell => cell.Get<Cell>()!.Row).Order());
        Assert.InRange(cells.ChildCount, 3, 5);

        list.InitCellData(2, template, cells);
        Assert.Equal([0, 1], Seen().Select(cell => cell.Get<Cell>()!.Row).Order());
    }

    [Theory]
    [InlineData(1200, "2 3 4")]
    [InlineData(-100, "4 0 1")]
    public void A_list_without_an_end_has_no_gap_either_way(float way, string seen)
    {
        cells.LocalPosition = new(0, 100, 0);
        cells.Add<Grid>().MaxPerLine = 1;
        for (var row = 0; row < 5; row++) new Node($"{row}", cells).Add<Widget>();
        view.Node.Add<UIScrollViewLoopVive>();
        Pass(0.2f);
        view.MoveRelative(new(0, way));
        Pass(0.1f);
        Assert.Equal(seen, string.Join(' ', Seen().OrderByDescending(cell => cell.Position.Y).Select(cell => cell.Name)));
    }

    private IEnumerable<Node> Seen() => cells.Children.Where(cell => cell.ActiveSelf && Ui.Root.ToLocal(cell.Position) is { X: > -140 and < 140, Y: > -140 and < 140 });

    private sealed class Cell : PaneScrollItemBase
    {
        public int Row;

        public override void DataConfig(int index) => Row = index;
    }
}
