using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// A list of any length with only as many cells as can be seen. It stands in a scroll view, on a node with a widget that is
/// as large as the whole list: that is what scrolls.
/// </summary>
public sealed class RecycledList : Component
{
    private readonly Dictionary<int, Node> cells = [];
    private readonly Stack<Node> spare = new();
    private int count;
    private (int First, int End) shown;

    /// <summary>A sleeping or hidden node that cells are copied from.</summary>
    [Copied] public Node? Template { get; set; }

    [Copied] public float CellWidth { get; set; } = 100;

    [Copied] public float CellHeight { get; set; } = 100;

    /// <summary>Cells beside each other.</summary>
    [Copied] public int MaxPerLine { get; set; } = 1;

    /// <summary>Its lines are columns that follow each other to the right.</summary>
    [Copied] public bool Sideways { get; set; }

    /// <summary>Puts a row of the data into a cell: the cell, and the number of the row.</summary>
    public Action<Node, int>? Fill { get; set; }

    /// <summary>Rows of the data.</summary>
    public int Count
    {
        get => count;
        set
        {
            count = Math.Max(0, value);
            var body = Node.Need<Widget>();
            body.SetPivotInPlace(Pivot.TopLeft);
            var lines = (count + MaxPerLine - 1) / MaxPerLine;
            body.Width = (int)(CellWidth * (Sideways ? lines : MaxPerLine));
            body.Height = (int)(CellHeight * (Sideways ? MaxPerLine : lines));
            Refill();
            Node.GetAbove<ScrollView>().OrNull()?.Refit();
        }
    }

    /// <summary>The cells that are there now, by the number of their row.</summary>
    public IReadOnlyDictionary<int, Node> Cells => cells;

    /// <summary>Fills every cell again: the data has changed.</summary>
    public void Refill()
    {
        // The last one released is taken first. Each row gets its own cell back, so the next of several quick clicks still meets it.
        foreach (var row in cells.Keys.OrderDescending().ToArray()) Release(row);
        shown = default;
        Show();
        Node.GetAbove<ScrollView>().OrNull()?.UpdateScrollBars();
    }

    /// <summary>The middle of the cell of a row, whether it is there or not.</summary>
    public Vector2 PlaceOf(int row)
    {
        var (line, inLine) = Math.DivRem(row, MaxPerLine);
        return new Vector2(((Sideways ? line : inLine) + 0.5f) * CellWidth, -((Sideways ? inLine : line) + 0.5f) * CellHeight);
    }

    protected override void OnLateUpdate() => Show();

    private void Show()
    {
        var wanted = Visible();
        if (wanted == shown) return;
        shown = wanted;
        foreach (var row in cells.Keys.Where(row => row < shown.First || row >= shown.End).ToArray()) Release(row);
        for (var row = wanted.First; row < wanted.End; row++)
        {
            if (!cells.ContainsKey(row)) Take(row);
        }
    }

    private (int First, int End) Visible()
    {
        if (Node.GetAbove<ScrollView>() is not { } view || count == 0) return (0, count);
        Matrix4x4.Invert(Node.WorldMatrix, out var back);
        var window = view.Panel.Area.Through(view.Node.WorldMatrix * back);
        var first = Math.Max(0, (int)MathF.Floor(Sideways ? window.Left / CellWidth : -window.Top / CellHeight)) * MaxPerLine;
        var end = Math.Max(0, (int)MathF.Ceiling(Sideways ? window.Right / CellWidth : -window.Bottom / CellHeight)) * MaxPerLine;
        return (Math.Min(first, count), Math.Min(end, count));
    }

    private void Take(int row)
    {
        if (!spare.TryPop(out var cell))
        {
            if (!Template) return;
            cell = Template.Copy(Node);
        }
        cells[row] = cell;
        cell.LocalPosition = new Vector3(PlaceOf(row), 0);
        cell.SetActive(true);
        Fill?.Invoke(cell, row);
    }

    private void Release(int row)
    {
        cells.Remove(row, out var cell);
        if (!cell) return;
        cell.SetActive(false);
        spare.Push(cell);
    }
}
