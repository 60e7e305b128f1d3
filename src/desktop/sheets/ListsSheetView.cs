/*
 * Starts a list of 500 cells stopped at 200, a wide one of 100, and several moving parts; the loop
 * is scrolled a moment later.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>Lists of every kind, and the small things that move.</summary>
public sealed partial class ListsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        var upright = long_sv.Node.Get<PaneInfiniteScroll>()!;
        upright.InitCellData(500, cell_pref, long_tf);
        upright.SpecifiedStopPosition(200);
        wide_sv.Node.Get<PaneInfiniteScroll>()!.InitCellData(100, cell_pref, wide_tf);
        After(0.1f, () => loop_sv.Scroll(-330));
        sliding.CustomReposition();
        follower.labelTarget = follower.Node.Parent!.GetBelow<Label>();
        filling.Restart();
    }
}

public sealed class ListsSheetCell : PaneScrollItemBase
{
    /// <summary>
    /// Wraps round the item table, so an index equal to its count shows the first item again, with
    /// a larger amount.
    /// </summary>
    public override void DataConfig(int index) =>
        ItemCell.Show(Node, JsonDB.itemdefDBDict.GetAt(index % JsonDB.itemdefDBDict.Count).Key, index + 1);
}
