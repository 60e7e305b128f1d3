using System.Numerics;

namespace Lantern;

/// <summary>A cell of a long list; it fills itself with a row of the data.</summary>
public class PaneScrollItemBase : Component
{
    public virtual void DataConfig(int index) { }

    public virtual void OtherFun(object? param) { }
}

/// <summary>
/// A long list, on the node of its scroll view. The panel keeps the data, the list asks its cells to show it. The parent of the cells
/// is the upper left corner of the first.
/// </summary>
public class PaneInfiniteScroll : Component
{
    /// <summary>Cells in one line.</summary>
    public int mRow = 1;
    public float ItemHight = 100;
    public float ItemWight = 100;
    public bool isVertical = true;

    private RecycledList? list;

    public int MaxDataCount => list ? list.Count : 0;

    /// <summary>It is on its way to a row.</summary>
    public bool GetAutoIs => Node.Get<Spring>() is { Enabled: true };

    private ScrollView View => Node.Need<ScrollView>();

    /// <param name="param">Told to every cell before it is filled for the first time.</param>
    public void InitCellData(int dataCount, Node itemGo, Node parent, object? param = null)
    {
        if (list && (list.Template != itemGo || list.Node != parent))
        {
            foreach (var cell in list.Node.Children.Where(cell => cell != itemGo && cell != list.Template).ToArray()) cell.Destroy();
            list.Node.Remove(list);
        }
        list = parent.Need<RecycledList>();
        if (parent.Get<Grid>() is { } grid) grid.Enabled = false;
        HashSet<Node> told = [];
        (list.Template, list.CellWidth, list.CellHeight) = (itemGo, ItemWight, ItemHight);
        (list.MaxPerLine, list.Sideways) = (Math.Max(1, mRow), !isVertical);
        list.Fill = (cell, index) =>
        {
            var item = cell.Get<PaneScrollItemBase>()!;
            cell.Name = index.ToString();
            if (param is not null && told.Add(cell)) item.OtherFun(param);
            item.DataConfig(index);
        };
        list.Count = dataCount;
        View.ResetPosition();
        list.Refill();
    }

    /// <summary>More has come; what is seen stays where it is.</summary>
    public void UpdateDataCount(int dataCount)
    {
        if (!list) return;
        list.Count = dataCount;
        View.RestrictWithinBounds(false);
    }

    /// <summary>Glides until that row is the first one seen, or the list is at its end.</summary>
    public void SpecifiedStopPosition(int index)
    {
        if (!list || index < 0 || index > MaxDataCount) return;
        var (all, seen, way) = (View.Bounds, View.Panel.Area, list.PlaceOf(index) - list.PlaceOf(0));
        var by = isVertical
            ? new Vector3(0, seen.Top - all.Top + Math.Min(-way.Y, Math.Max(0, all.Height - seen.Height)), 0)
            : new Vector3(seen.Left - all.Left - Math.Min(way.X, Math.Max(0, all.Width - seen.Width)), 0, 0);
        View.DisableSpring();
        View.SpringTo(Node.LocalPosition + by, 8);
    }

    /// <summary>For owners that push the glide on each frame; it needs no pushing.</summary>
    public void AutoAnim() { }

    public void ResetBar() => After(0.5f, View.ResetPosition);
}

/// <summary>The same under the name that some panels know.</summary>
public sealed class PaneInfiniteScrollHorizontal : PaneInfiniteScroll
{
    public bool dirVerticalIs = true;
    public int mColum = 1;

    protected override void OnCreate()
    {
        if (!dirVerticalIs) (isVertical, mRow) = (false, mColum);
    }
}
