namespace Lantern;

/// <summary>The column of kinds at the left of a list, <c>dungeon-kinds</c>.</summary>
public sealed partial class DungeonKindsView : Component
{
    /// <summary>In the order shown.</summary>
    public readonly List<ExperienceLeftItemData> Cells = [];

    private bool Fits => leftItemGrid_grid.CellHeight * Cells.Count <= leftItemScrollView_sv.Panel.BaseClipRegion.W;

    public void Fill(IEnumerable<(int Type, int Function)> kinds)
    {
        Cells.Clear();
        Rows.Fill(leftItemGrid_grid, ExperienceLeftItem_pref, kinds, (ExperienceLeftItemData cell, (int Type, int Function) kind) =>
        {
            cell.Init(kind.Type, SystemOpenUtil.GetUIDOPenLevel(kind.Function), kind.Function);
            cell.SetSelectedTrans(leftSelected_go);
            Cells.Add(cell);
        });
    }

    public void Mark()
    {
        foreach (var cell in Cells) cell.selectMask_spr.Node.SetActive(cell.IsSelected());
    }

    public void ScrollTo(ExperienceLeftItemData cell)
    {
        if (!Fits) leftItemScrollView_sv.CentreOn(cell.Node);
    }
}
