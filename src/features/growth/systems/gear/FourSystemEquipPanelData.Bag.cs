/*
 * Fills the two bag lists and the worn slots of the gear window. LoadBagItem empties the cells of
 * a tab, then filters, sorts and places the items, noting in mBagItemParentDic which cell shows
 * which position. PlaceInBag uses that map to change a single cell without a reload. Cells are
 * made once and reused, and an mPos of 0 marks a free one.
 */
namespace Lantern;

// What is worn, and the bag of the system.
public sealed partial class FourSystemEquipPanelData
{
    public readonly List<FourSystemBagItemData> mBagEmptyDataList = [];
    public readonly List<FourSystemBagItemData> mStrongEmptyDataList = [];

    /// <summary>The cell of the open tab that shows a position.</summary>
    public readonly Dictionary<int, FourSystemBagItemData> mBagItemParentDic = [];

    private static IEnumerable<InterItem> Items => My.Character.mItems.Values;

    public void ShowBagTag()
    {
        LoadBagItem(BagTab, 0);
        ShowWorn();
    }

    /// <param name="quality">For the food: the best that is listed; 0 for all.</param>
    public void LoadBagItem(int tag, int quality)
    {
        var cells = tag == StrongTab ? Cells(mStrongEmptyDataList, strongBagEmpty_grid) : Cells(mBagEmptyDataList, empty_grid);
        foreach (var cell in cells) cell.Clear();
        // The map covers only the list being loaded, so entries of the other tab must go before
        // Put adds new ones.
        mBagItemParentDic.Clear();
        var listed = Items.Where(item => IsInBagPos(item.mPosition) && IsListed(item, tag, quality)).ToList();
        // Usable items come first and the rest after them, each group sorted by BagItSort. Order
        // is stable, so equal items keep the order in which mItems lists them.
        var ordered = listed.Where(IsUsable).Order(Comparer<InterItem>.Create(BagItSort))
            .Concat(listed.Where(item => !IsUsable(item)).Order(Comparer<InterItem>.Create(BagItSort)));
        // Zip stops at the shorter side: items beyond the last cell are not shown, and spare cells
        // stay cleared.
        foreach (var (cell, item) in cells.Zip(ordered)) Put(cell, item, tag);
        (tag == StrongTab ? strongBagItem_sv : bagItem_sv).ResetPosition();
    }

    /// <summary>The stronger first; of equal ones in the order of their places.</summary>
    public int BagItSort(InterItem left, InterItem right)
    {
        if (JsonDB.Get_itemdefDB(left.mTypeID) is not { } one || JsonDB.Get_itemdefDB(right.mTypeID) is not { } other) return 0;
        // The strengths are negated to put the higher first: 300 against 200 compares -300 with
        // -200. The item's own strength decides next, and then the lower sub type.
        return (-one._combat_effectiveness, -left.mComat_effectiveness, one._sub_type)
            .CompareTo((-other._combat_effectiveness, -right.mComat_effectiveness, other._sub_type));
    }

    public void SelectOnlyCanUse()
    {
        // The tick mark is itself the setting. IsListed reads it, so the list is loaded after the
        // switch.
        gou_go.SetActive(!gou_go.ActiveSelf);
        LoadBagItem(BagTab, 0);
    }

    public void GotoGetItem()
    {
        if (System is { Source: >= 0 and var source }) Global.OpenSystemEquipSourceUI(source, 2000);
    }

    public bool IsInBagPos(int pos) => System?.IsInBag(pos) == true;

    public bool IsShowItem(int type) => System?.Shows(type) == true;

    private List<FourSystemBagItemData> Cells(List<FourSystemBagItemData> cells, Grid grid)
    {
        // The widgets are built on first use and kept; later calls return the same cells with
        // whatever they show.
        if (cells.Count > 0) return cells;
        while (cells.Count < maxBagItem)
        {
            cells.Add(Global.AddWidget<FourSystemBagItemData>(grid.Node, fourSysBagItem)!);
            cells[^1].Node.SetActive(true);
        }
        grid.Reposition();
        return cells;
    }

    /// <summary>
    /// An item without a row compares null with the level, which is false, so it counts as not
    /// usable.
    /// </summary>
    private bool IsUsable(InterItem item) => JsonDB.Get_itemdefDB(item.mTypeID)?._need_param <= mLevel;

    private bool IsListed(InterItem item, int tag, int quality)
    {
        if (JsonDB.Get_itemdefDB(item.mTypeID) is not { } row) return false;
        if (tag == StrongTab) return quality == 0 || row._quality <= quality;
        // With the tick set and a level below 1, nothing is listed.
        return !gou_go.ActiveSelf || (mLevel >= 1 && IsUsable(item));
    }

    private void Put(FourSystemBagItemData cell, InterItem item, int tag)
    {
        cell.Init(item, tag == StrongTab ? UtilPubItemUIType.FourSysEqpStr : UtilPubItemUIType.FourSysEqpBag, tag == StrongTab);
        mBagItemParentDic[item.mPosition] = cell;
    }

    /// <summary>Whatever comes takes the next free cell; the list is put in order when it is opened again.</summary>
    private void PlaceInBag(int position)
    {
        var old = mBagItemParentDic.GetValueOrDefault(position);
        if (My.Character.mItems.TryGetValue(position, out var item) && IsShowItem(item.mTypeID))
        {
            // On other tabs no cell changes; the list is built anew when its tab is opened.
            if (Tab is not (BagTab or StrongTab)) return;
            if (old) old.Clear();
            var cells = Tab == StrongTab ? mStrongEmptyDataList : mBagEmptyDataList;
            // The cell that showed this position is taken again, so a changed item stays where it
            // is; a new one gets the first free cell, or none if the list is full.
            if (cells.Find(cell => cell == old) is { } same) Put(same, item, Tab);
            else if (cells.Find(cell => cell.mPos == 0) is { } free) Put(free, item, Tab);
        }
        else if (old)
        {
            // The position is now empty or holds something this system does not show, so its cell
            // becomes free for the next arrival.
            old.Clear();
            mBagItemParentDic.Remove(position);
        }
    }

    private void ShowWorn()
    {
        var power = 0L;
        for (var slot = 0; slot < equipParentList.Count; slot++)
        {
            // Slots beyond the end of mCurPos count as empty, and an empty slot adds no power.
            var worn = slot < mCurPos.Length ? My.Character.mItems.GetValueOrDefault(mCurPos[slot]) : null;
            equipParentList[slot].SetActive(worn is not null);
            if (worn is null) continue;
            var cell = new UtilItemParam { mItem = worn, mTypeID = worn.mTypeID, UIType = UtilPubItemUIType.FourSysWear };
            ItemCell.Show(equipParentList[slot], cell);
            power += worn.mComat_effectiveness;
        }
        mEquipPowerData.SetPower(power, false);
    }
}

/// <summary>A cell of the bag; as food it can be ticked.</summary>
public sealed partial class FourSystemBagItemData : Component
{
    /// <summary>0 while it is free.</summary>
    public int mPos;

    public void Init(InterItem item, UtilPubItemUIType ui_type, bool can_select)
    {
        mPos = item.mPosition;
        itemParent_tf.SetActive(true);
        ItemCell.Show(itemParent_tf, new UtilItemParam
        {
            mItem = item, mTypeID = item.mTypeID, UIType = ui_type, ShowTag = !can_select, CanClick = !can_select,
        });
        frontBox_go.SetActive(can_select);
    }

    public void ClickSelect()
    {
        // A free cell sends nothing, so only cells that hold an item can be ticked.
        if (mPos > 0) MsgDispatch.SendMsg("FourSystemEquipPanelData_SelectBagItem", this, true);
    }

    public void Select() => select_go.SetActive(true);

    public void UnSelect() => select_go.SetActive(false);

    public void Clear()
    {
        // The tick is taken off along with the position; otherwise a reused cell would count as
        // chosen food.
        mPos = 0;
        itemParent_tf.SetActive(false);
        frontBox_go.SetActive(false);
        select_go.SetActive(false);
    }
}
