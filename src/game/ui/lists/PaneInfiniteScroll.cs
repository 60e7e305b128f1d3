using Lantern.Engine;

namespace Lantern;

/// <summary>A cell of a long list; it fills itself with a row of the data.</summary>
public class PaneScrollItemBase : Component
{
    public virtual void DataConfig(int index) { }

    public virtual void OtherFun(object? param) { }
}

/// <summary>A long list, on the node of its scroll view. The panel keeps the data, the list asks its cells to show it.</summary>
public class PaneInfiniteScroll : Component
{
    /// <summary>Cells beside each other.</summary>
    [Copied] public int mRow = 1;
    [Copied] public float ItemHight = 100;
    [Copied] public float ItemWight = 100;

    private RecycledList? list;
    private HashSet<Node> known = [];

    public int MaxDataCount => list ? list.Count : 0;

    private ScrollView View => Node.Need<ScrollView>();

    /// <param name="param">Told to every new cell.</param>
    public void InitCellData(int dataCount, Node itemGo, Node parent, object? param = null)
    {
        list = parent.Need<RecycledList>();
        if (parent.Get<Grid>() is { } grid) grid.Enabled = false;
        known = [];
        (list.Template, list.CellWidth, list.CellHeight, list.MaxPerLine) = (itemGo, ItemWight, ItemHight, Math.Max(1, mRow));
        list.Fill = (cell, index) =>
        {
            var item = cell.Get<PaneScrollItemBase>()!;
            if (param is not null && known.Add(cell)) item.OtherFun(param);
            item.DataConfig(index);
        };
        list.Count = dataCount;
        View.ResetPosition();
    }

    /// <summary>More has come; what is seen stays where it is.</summary>
    public void UpdateDataCount(int dataCount)
    {
        if (list) list.Count = dataCount;
    }

    /// <summary>Glides to a row.</summary>
    public void SpecifiedStopPosition(int index)
    {
        if (index < 0 || index > MaxDataCount) return;
        View.ResetPosition();
        View.Scroll(index / Math.Max(1, mRow) * ItemHight);
    }

    public void ResetBar() => After(0.5f, View.ResetPosition);
}

/// <summary>The same under the name that some panels know.</summary>
public sealed class PaneInfiniteScrollHorizontal : PaneInfiniteScroll;
