using System.Numerics;

namespace Lantern;

/// <summary>Turns the recycled list beside it over: it begins at its foot and grows upwards.</summary>
public sealed class TrialWrapContent : Component
{
    public IEnumerable<Node> Cells => List.Cells.OrderByDescending(cell => cell.Key).Select(cell => cell.Value);

    private RecycledList List => Node.Need<RecycledList>();

    /// <param name="fill">Gets the cell, its place among those in sight, and its number from the lowest.</param>
    public void Show(Node template, int count, Action<Node, int, int> fill)
    {
        List.Template = template;
        List.Fill = (cell, row) => fill(cell, List.Cells.Count - 1, count - 1 - row);
        List.Count = count;
    }

    /// <summary>Brings one to the lower edge, or as near as the ends of the list allow.</summary>
    public void StandAt(int index)
    {
        var view = Node.GetAbove<ScrollView>()!;
        view.ResetPosition();
        var above = (List.Count - index) * List.CellHeight - view.Panel.BaseClipRegion.W;
        view.MoveRelative(new Vector2(0, Math.Clamp(above, 0, Math.Max(0, List.Count * List.CellHeight - view.Panel.BaseClipRegion.W))));
        view.UpdateScrollBars();
    }
}
