using System.Numerics;

namespace Lantern;

/// <summary>A second way to fill the list, for scripts: a fixed pool of cells that are moved by hand. Each name stands once.</summary>
public sealed partial class RankingPanelView
{
    private const int SpareCells = 4, LeastMove = 2, LeadAbove = 90, LeadBelow = 200;
    private const float SettleDelay = 0.5f;

    private readonly List<ChartRow> typeRankAllData = [];
    private readonly HashSet<string> ItemNames = [];
    private readonly List<GeRenItemView> cacheDetailItems = [];
    private Vector3 listPlace;
    private Vector2 listOffset;
    private bool isCanMove = true;
    private float svLastPos, maxHeight, minHeight;

    private float CellHeight => scroll.ItemHight;

    public void MakeDetailItem()
    {
        var parent = itemsGrids_grid.Node;
        ClearRows();
        if (parent.Get<RecycledList>() is { } recycled) parent.Remove(recycled);
        foreach (var cell in parent.Children.ToArray()) cell.Destroy();
        cacheDetailItems.Clear();
        (items_sv.Enabled, items_sv.Node.LocalPosition, uipanel.ClipOffset, svLastPos) = (true, listPlace, listOffset, listPlace.Y);
        var height = uipanel.Area.Height;
        for (var rank = 1; rank <= Math.Min((int)(height / CellHeight) + SpareCells, typeRankAllData.Count); rank++)
        {
            cacheDetailItems.Add(Global.AddWidget<GeRenItemView>(parent, GeRenObj_pre)!);
            Put(cacheDetailItems[^1], rank);
        }
        (isCanMove, maxHeight, minHeight) = (true, (height + CellHeight) / 2, -(height + CellHeight) / 2);
        if (cacheDetailItems.Count == 0) return;
        ClickDetailItem(cacheDetailItems[0]);
        ShowOwn(clickable: true);
        After(SettleDelay, PaiLie);
    }

    /// <summary>After the list has moved: cells that left at one end come in at the other.</summary>
    public void UpItems()
    {
        var (cells, y) = (cacheDetailItems, items_sv.Node.LocalPosition.Y);
        if (!isCanMove || cells.Count == 0 || Math.Abs(y - svLastPos) <= LeastMove) return;
        while (y > svLastPos && Seen(cells[0]) + LeadAbove > maxHeight && cells[^1].rank < typeRankAllData.Count)
        {
            Put(cells[0], cells[^1].rank + 1);
            cells.Add(cells[0]);
            cells.RemoveAt(0);
        }
        while (y < svLastPos && Seen(cells[^1]) + LeadBelow < minHeight && cells[0].rank > 1)
        {
            Put(cells[^1], cells[0].rank - 1);
            cells.Insert(0, cells[^1]);
            cells.RemoveAt(cells.Count - 1);
        }
        svLastPos = y;

        // The leads are counted from the upper edge of the view.
        float Seen(GeRenItemView cell) => cell.Node.LocalPosition.Y + y - listPlace.Y;
    }

    public void Reset()
    {
        (svLastPos, maxHeight, minHeight, uipanel.ClipOffset) = (0, 0, 0, Vector2.Zero);
        items_sv.RestrictWithinBounds(true);
    }

    private void PaiLie() => items_sv.ResetPosition();

    private void Put(GeRenItemView cell, int rank)
    {
        cell.Node.SetActive(true);
        cell.Node.LocalPosition = new Vector3(scroll.ItemWight / 2, (0.5f - rank) * CellHeight, 0);
        cell.SetInfo(rankType, rank, typeRankAllData[rank - 1], curTypeItemData!.FatherID, this, true);
    }
}
