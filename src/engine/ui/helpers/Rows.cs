namespace Lantern.Engine;

/// <summary>Fills a list with data: cells that are there are used again, missing ones are made, surplus ones hidden.</summary>
public static class Rows
{
    /// <param name="template">A hidden or sleeping node; it may lie in the list itself.</param>
    public static void Fill<T>(Grid grid, Node template, IEnumerable<T> data, Action<Node, T, int> fill)
    {
        Fill(grid.Node, template, data, fill);
        grid.Reposition();
    }

    public static void Fill<T>(Table table, Node template, IEnumerable<T> data, Action<Node, T, int> fill)
    {
        Fill(table.Node, template, data, fill);
        table.Reposition();
    }

    /// <summary>For cells with a view of their own.</summary>
    public static void Fill<TView, T>(Grid grid, Node template, IEnumerable<T> data, Action<TView, T> fill) where TView : Component =>
        Fill(grid, template, data, (cell, item, _) => fill(cell.Get<TView>()!, item));

    private static void Fill<T>(Node list, Node template, IEnumerable<T> data, Action<Node, T, int> fill)
    {
        var cells = list.Children.Where(cell => !ReferenceEquals(cell, template)).ToList();
        var count = 0;
        foreach (var item in data)
        {
            if (count == cells.Count) cells.Add(template.Copy(list));
            cells[count].SetActive(true);
            fill(cells[count], item, count++);
        }
        foreach (var surplus in cells.Skip(count)) surplus.SetActive(false);
        template.SetActive(false);
    }
}
