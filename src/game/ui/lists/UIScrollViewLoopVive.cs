using Lantern.Engine;

namespace Lantern;

/// <summary>A list without an end: what leaves on one side comes back on the other.</summary>
public sealed class UIScrollViewLoopVive : Component
{
    /// <summary>From the upper end to the lower.</summary>
    public readonly List<Node> itemList = [];

    private float svLastPos;

    private Grid Grid => Node.GetBelow<Grid>()!;

    protected override void OnFirstFrame()
    {
        itemList.AddRange(Grid.GetChildList());
        Grid.Reposition();
        svLastPos = Node.LocalPosition.Y;
    }

    protected override void OnLateUpdate()
    {
        var place = Node.LocalPosition.Y;
        var moved = place - svLastPos;
        if (itemList.Count < 2 || Math.Abs(moved) <= 0.05f) return;
        svLastPos = place;
        var (cell, limit) = (Grid.CellHeight, (Node.Need<Panel>().Area.Height + Grid.CellHeight) / 2);
        for (var i = 0; i < itemList.Count; i++)
        {
            var leaving = moved > 0 ? itemList[0] : itemList[^1];
            if (moved > 0 ? leaving.LocalPosition.Y + place <= limit : leaving.LocalPosition.Y + place >= -limit) break;
            var last = moved > 0 ? itemList[^1] : itemList[0];
            leaving.QXSetY(last.LocalPosition.Y - MathF.Sign(moved) * cell);
            itemList.Remove(leaving);
            itemList.Insert(moved > 0 ? itemList.Count : 0, leaving);
        }
    }
}
