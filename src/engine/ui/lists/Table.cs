using System.Numerics;

namespace Lantern.Engine;

/// <summary>Places its children in rows by their real sizes: texts of any length, grids, whole groups.</summary>
public sealed class Table : Component
{
    /// <summary>0: all in one row.</summary>
    [Copied] public int Columns { get; set; } = 1;

    [Copied] public TableDirection Direction { get; set; }

    /// <summary>Where a child stands in its cell.</summary>
    [Copied] public Pivot CellAlignment { get; set; }

    [Copied] public Pivot Pivot { get; set; }

    /// <summary>Around every cell.</summary>
    [Copied] public Vector2 Padding { get; set; }

    [Copied] public bool HideInactive { get; set; } = true;

    /// <summary>Lays out at the next frame.</summary>
    public bool RepositionNow { get; set; }

    public Action? Repositioned { get; set; }

    public List<Node> GetChildList() => Node.Children.Where(child => !HideInactive || child.ActiveSelf).ToList();

    protected override void OnEnable() => RepositionNow = true;

    protected override void OnUpdate()
    {
        if (RepositionNow) Reposition();
    }

    /// <summary>Lays out at once.</summary>
    public void Reposition()
    {
        RepositionNow = false;
        if (!Enabled) return;
        var children = GetChildList();
        var areas = children.ConvertAll(AreaOf);
        var columns = Columns > 0 ? Math.Min(Columns, children.Count) : children.Count;
        if (children.Count > 0) Place(children, areas, columns);
        Node.GetAbove<ScrollView>().OrNull()?.Refit();
        Repositioned?.Invoke();
    }

    private void Place(List<Node> children, List<Rectangle> areas, int columns)
    {
        var widths = new float[columns];
        var heights = new float[(children.Count + columns - 1) / columns];
        for (var i = 0; i < areas.Count; i++)
        {
            ref var width = ref widths[i % columns];
            ref var height = ref heights[i / columns];
            width = MathF.Max(width, areas[i].Width + 2 * Padding.X);
            height = MathF.Max(height, areas[i].Height + 2 * Padding.Y);
        }
        var size = new Vector2(widths.Sum(), heights.Sum());
        var share = Pivot.Share();
        // The corner where the first cell starts.
        var start = new Vector2(-size.X * share.X, Direction == TableDirection.Down ? size.Y * (1 - share.Y) : -size.Y * share.Y);
        for (var i = 0; i < children.Count; i++)
        {
            int column = i % columns, row = i / columns;
            var left = start.X + widths.AsSpan(0, column).Sum();
            var before = heights.AsSpan(0, row).Sum();
            var bottom = Direction == TableDirection.Down ? start.Y - before - heights[row] : start.Y + before;
            var cell = new Rectangle(left + Padding.X, bottom + Padding.Y, widths[column] - 2 * Padding.X, heights[row] - 2 * Padding.Y);
            var by = cell.PointAt(CellAlignment) - areas[i].PointAt(CellAlignment);
            children[i].LocalPosition += new Vector3(by, 0);
        }
    }

    /// <summary>Around the child and all below it; what is switched off takes no room.</summary>
    private Rectangle AreaOf(Node child) => Areas.Of(child, Node);
}

public enum TableDirection
{
    Down,
    Up,
}

internal static class Sums
{
    public static float Sum(this Span<float> values)
    {
        var sum = 0f;
        foreach (var value in values) sum += value;
        return sum;
    }
}
