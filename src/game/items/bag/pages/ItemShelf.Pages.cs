using System.Collections;
using System.Numerics;

namespace Lantern;

// The other way to show a shelf: an empty slot for every cell, and over those a cell of its own for every item.
public abstract partial class ItemShelf
{
    public Node? mItemPrefab;
    public Node? bagNullItemPrefab;

    /// <summary>Holds the empty slots; the items take their places from it.</summary>
    public Grid itemBGGrid = null!;

    /// <summary>Holds the items.</summary>
    public Node? mItemTran;

    public static void ShowLocks(List<BagNullItemView> slots, Func<int, (UtilBagLockType Type, int Param)> lockOf)
    {
        for (var cell = 0; cell < slots.Count; cell++)
        {
            var (type, param) = lockOf(cell);
            slots[cell].ShowLock(type, param);
        }
    }

    public static void RemoveStale(Dictionary<int, EQItemData> cells, Dictionary<int, InterItem> items)
    {
        foreach (var position in cells.Keys.Except(items.Keys).ToArray())
        {
            if (cells.Remove(position, out var cell)) cell.Node.Destroy();
        }
    }

    public void CreateSlots(List<BagNullItemView> slots, int count)
    {
        if (UIMsgReceive.BuiltIn(ref bagNullItemPrefab, "ItemPrefab/BagNullItem") is not { } template) return;
        while (slots.Count < count) slots.Add(Global.AddWidget<BagNullItemView>(itemBGGrid.Node, template)!);
        itemBGGrid.Reposition();
    }

    /// <summary>Cells are made over several frames, and never by two builders at once.</summary>
    public void Restart(ref Routine? builder, IEnumerator steps)
    {
        builder?.Stop();
        builder = Node.Active ? StartRoutine(steps) : null;
    }

    /// <summary>Shows the cell of a position, or hides it when the tab has no place for its item; answers which.</summary>
    public bool ShowPageCell(Dictionary<int, EQItemData> cells, int position, int tab, int index)
    {
        var cell = cells.GetValueOrDefault(position);
        if (!My.Character.mItems.TryGetValue(position, out var item) || !Shows(tab, item.mTypeID) || !mItemTran)
        {
            cell.OrNull()?.Node.SetActive(false);
            return false;
        }
        if (UIMsgReceive.BuiltIn(ref mItemPrefab, "ItemPrefab/EQItem") is not { } template) return false;
        if (!cell) cells[position] = cell = Global.AddWidget<EQItemData>(mItemTran, template)!;
        cell.Node.LocalPosition = SetTransformPos(index);
        cell.InitPos(position, false);
        return true;
    }

    public Vector3 SetTransformPos(int index)
    {
        var (row, column) = itemBGGrid.MaxPerLine > 0 ? Math.DivRem(index, itemBGGrid.MaxPerLine) : (0, index);
        return new Vector3(itemBGGrid.CellWidth * column, -itemBGGrid.CellHeight * row, 0);
    }
}
