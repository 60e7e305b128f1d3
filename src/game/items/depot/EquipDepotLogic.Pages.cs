/*
 * Lays the depot out as cells kept by position and turns its pages. CreatPageItem restarts
 * InitItemList, which renews the index, drops stale cells and shows the things spread over several
 * frames. Buttons, messages and swipes all end in TurnTo, which keeps mPage between 0 and
 * LastPage.
 */
using System.Collections;
using Lantern;

namespace LogicLibrary;

// The depot on five pages side by side, for a layout that has no scrolling list.
public sealed partial class EquipDepotLogic
{
    private const int LastPage = 4;
    private const int CellsInFrame = 20;
    private const float PageSeconds = 0.3f;

    public int mPage;
    public float PageDistance = 540;
    public float StartDragPosX;

    /// <summary>By page, the VIP level that opens it; scripts fill it.</summary>
    public readonly Dictionary<int, int> mLockParam = [];
    public readonly Dictionary<int, EQItemData> AllItemDataInDepot = [];
    public readonly List<BagNullItemView> nullItemList = [];

    private Routine? InitItem;

    public void PageUp() => TurnTo(mPage - 1);

    public void PageDown() => TurnTo(mPage + 1);

    public void Click_Locked()
    {
        // A page without an entry in mLockParam gives no alert.
        if (mLockParam.TryGetValue(mPage, out var vip)) Global.Alert("E_D_L_10614", true, vip);
    }

    public void CreateSlot()
    {
        EquipDepot.CreateSlots(nullItemList, warehouseMaxNum = InterItemDef.DepotSize());
        CheckDepotOpenState();
    }

    public void CheckDepotOpenState()
    {
        ItemShelf.ShowLocks(nullItemList, CellLocks.OfDepot);
        ShowCount(AllItemDataInDepot.Values.Count(cell => cell.Node.Active));
    }

    public void CreatPageItem() => EquipDepot.Restart(ref InitItem, InitItemList());

    public IEnumerator InitItemList()
    {
        if (!Global.mInterClient) yield break;
        SetIndexDic();
        yield return null;
        ItemShelf.RemoveStale(AllItemDataInDepot, My.Session.DepotItemDic);
        yield return null;
        // The keys are copied because the depot may change between frames, and changing a
        // dictionary's keys would break a running enumeration.
        var (positions, shown) = (My.Session.DepotItemDic.Keys.ToArray(), 0);
        for (var i = 0; i < positions.Length; i++)
        {
            if (CheckShowData(positions[i])) shown++;
            // Index 0 does not pause, so the first batch has 21 cells and later ones 20: with 45
            // positions it rests after index 20 and 40.
            if (i > 0 && i % CellsInFrame == 0) yield return null;
        }
        ShowCount(shown);
    }

    /// <summary>Whether the thing at that position is shown under the present tab.</summary>
    public bool CheckShowData(int pos) => EquipDepot.ShowPageCell(AllItemDataInDepot, pos, mShowType, GetIndex(pos));

    /// <summary>
    /// The key holds the present tab, so SetIndexDic must have run for that tab; an unknown
    /// position gives NoPosition.
    /// </summary>
    public int GetIndex(int pos) => IndexDic.GetValueOrDefault(IndexKey(pos), UtilItemParam.NoPosition);

    private void BindPages(EquipDepotView view)
    {
        view.LogicClick_Locked = _ => Click_Locked();
        view.LogicDragStart = _ => StartDragPosX = PageSwipe.X;
        // Dragging from 300 to 100 compares as 1 and goes a page on, the other way a page back.
        // Equal ends give 0, which TurnTo ignores.
        view.LogicDragEnd = _ => TurnTo(mPage + StartDragPosX.CompareTo(PageSwipe.X));
        view.Listen("EquipDepot_PageUp", PageUp);
        view.Listen("EquipDepot_PageDown", PageDown);
    }

    private void TurnTo(int page)
    {
        // Without a node to slide, mPage stays too, so number and picture agree.
        if (page is < 0 or > LastPage || page == mPage || EquipDepot.mPageAnim is not { Destroyed: false } pages) return;
        mPage = page;
        // Page 2 at a distance of 540 lies at x = -1080; the height is kept.
        TweenPosition.Begin(pages, PageSeconds, new(-PageDistance * page, pages.LocalPosition.Y, 0));
    }
}
