namespace Lantern;

/// <summary>A list without an end: what leaves on one side comes back on the other. It needs two rows more than are seen.</summary>
public sealed class UIScrollViewLoopVive : Component
{
    /// <summary>From the upper end to the lower.</summary>
    public readonly List<Node> itemList = [];

    private Grid Grid => Node.GetBelow<Grid>()!;

    protected override void OnFirstFrame()
    {
        itemList.AddRange(Grid.GetChildList());
        Grid.Reposition();
    }

    /// <summary>Keeps as many rows above the view as below it, so that the list can set off either way.</summary>
    protected override void OnLateUpdate()
    {
        if (itemList.Count < 2) return;
        var grid = Grid;
        var middle = Node.Need<Panel>().Area.Centre.Y - grid.Node.LocalPosition.Y;
        var above = (itemList[0].LocalPosition.Y + itemList[^1].LocalPosition.Y) / 2 - middle;
        for (var steps = (int)MathF.Round(above / grid.CellHeight); steps != 0; steps -= Math.Sign(steps))
        {
            var (leaving, last) = steps > 0 ? (itemList[0], itemList[^1]) : (itemList[^1], itemList[0]);
            leaving.QXSetY(last.LocalPosition.Y - Math.Sign(steps) * grid.CellHeight);
            itemList.Remove(leaving);
            itemList.Insert(steps > 0 ? itemList.Count : 0, leaving);
        }
    }
}
