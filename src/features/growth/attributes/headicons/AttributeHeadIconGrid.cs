namespace Lantern;

/// <summary>Keeps the grid of its node in order: the worn icon, the activated ones, the locked ones.</summary>
public sealed class AttributeHeadIconGrid : Component
{
    public static int SortByLevelID(Node a, Node b) => Rank(a).CompareTo(Rank(b));

    public static void Sort(List<Node> cells) => cells.Sort(SortByLevelID);

    public void Reposition()
    {
        List<Node> cells = [.. Node.Children];
        Sort(cells);
        foreach (var (place, cell) in cells.Index()) cell.SiblingIndex = place;
        Node.Need<Grid>().Reposition();
    }

    private static (int State, int Id) Rank(Node cell) => cell.Get<AttributeHeadIcon>() is { } icon ? (icon.m_State, icon.IconId) : default;
}
