using System.Collections;

namespace Lantern;

/// <summary>Fills a list a few rows a frame, hidden until it is done. The rows are used again; a new filling ends the one before.</summary>
internal sealed class SteppedRows<T>(Component view, ScrollView scroll, Grid grid, Node template, Action<Node, T, int> fill)
{
    private const int RowsPerFrame = 6;

    private Routine? building;

    public void Show(IReadOnlyList<T> data)
    {
        building?.Stop();
        template.SetActive(false);
        scroll.DisableSpring();
        building = view.StartRoutine(Build(data));
    }

    private IEnumerator Build(IReadOnlyList<T> data)
    {
        grid.Node.SetActive(false);
        var rows = grid.Node.Children.Where(row => row != template).ToList();
        for (var i = 0; i < data.Count; i++)
        {
            if (i == rows.Count) rows.Add(template.Copy(grid.Node));
            rows[i].SetActive(true);
            fill(rows[i], data[i], i);
            if ((i + 1) % RowsPerFrame == 0) yield return null;
        }
        foreach (var surplus in rows.Skip(data.Count)) surplus.SetActive(false);
        grid.Node.SetActive(true);
        grid.Reposition();
        scroll.ResetPosition();
    }
}
