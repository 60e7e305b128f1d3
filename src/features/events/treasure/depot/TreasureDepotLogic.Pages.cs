using System.Collections;
using System.Numerics;
using Lantern;

namespace LogicLibrary;

// Five pages side by side, of which one is seen.
public sealed partial class TreasureDepotLogic
{
    private const int Columns = 6, CellsOnPage = 24, LastPage = 4;
    private const int First = 2000, Places = 120;
    private const int CellsInFrame = 20;
    private const float CellSize = 108, PageSeconds = 0.3f;

    public int mPage;
    public float PageDistance = Columns * CellSize;
    public string SelectedPagePoint = "dian1_a", unSelectedPagePoint = "dian1_b";
    public float StartDragPosX;

    /// <summary>The cell of each position under the tab that is shown, by "TAB_POSITION".</summary>
    public readonly Dictionary<string, int> IndexDic = [];
    public readonly Dictionary<int, EQItemData> AllItemDataInBag = [];

    private Routine? InitItem;

    public void PageUp() => TurnTo(mPage - 1);

    public void PageDown() => TurnTo(mPage + 1);

    public void SetPagePoint()
    {
        foreach (var (i, point) in TreasureDepot!.mPagePoint.Index())
        {
            point.SpriteName = i == mPage ? SelectedPagePoint : unSelectedPagePoint;
        }
    }

    public void CreatPageItem()
    {
        InitItem?.Stop();
        ShowCount();
        if (TreasureDepot!.Node.Active) InitItem = TreasureDepot.StartRoutine(InitItemList());
    }

    public IEnumerator InitItemList()
    {
        if (!Global.mInterClient) yield break;
        SetIndexDic();
        yield return null;
        ItemShelf.RemoveStale(AllItemDataInBag, My.Session.DigDepotItemDic);
        yield return null;
        var positions = My.Session.DigDepotItemDic.Keys.ToArray();
        for (var i = 0; i < positions.Length; i++)
        {
            CheckShowData(positions[i]);
            if (i > 0 && i % CellsInFrame == 0) yield return null;
        }
    }

    /// <summary>Under the first tab a thing keeps its place; the others close the gaps.</summary>
    public void SetIndexDic()
    {
        IndexDic.Clear();
        var count = -1;
        foreach (var (position, item) in My.Session.DigDepotItemDic)
        {
            if (Lists(mShowType, item.mTypeID)) count++;
            IndexDic[IndexKey(position)] = mShowType == All ? position - First : count;
        }
    }

    public int GetIndex(int position) => IndexDic.GetValueOrDefault(IndexKey(position), int.MaxValue);

    public void CheckShowData(int position)
    {
        var (index, cell) = (GetIndex(position), AllItemDataInBag.GetValueOrDefault(position));
        var shown = index / CellsOnPage == mPage && My.Session.DigDepotItemDic.TryGetValue(position, out var item)
            && Lists(mShowType, item.mTypeID);
        if (shown)
        {
            if (UIMsgReceive.BuiltIn(ref TreasureDepot!.mItemPrefab, "ItemPrefab/EQItem") is not { } template) return;
            if (!cell) AllItemDataInBag[position] = cell = Global.AddWidget<EQItemData>(TreasureDepot.mItemTran, template)!;
            cell!.Node.LocalPosition = SetTransformPos(index);
            cell.InitPos(position, false);
        }
        cell.OrNull()?.Node.SetActive(shown);
    }

    public Vector3 SetTransformPos(int index)
    {
        var (page, place) = Math.DivRem(index, CellsOnPage);
        return new Vector3((page * Columns + place % Columns) * CellSize, -(place / Columns) * CellSize, 0);
    }

    private void TurnTo(int page)
    {
        mPage = Math.Clamp(page, 0, LastPage);
        var pages = TreasureDepot!.mPageAnim;
        TweenPosition.Begin(pages, PageSeconds, new Vector3(-PageDistance * mPage, pages.LocalPosition.Y, 0));
        SetPagePoint();
        CreatPageItem();
    }

    private void EndDrag()
    {
        if (PageSwipe.X > StartDragPosX) PageUp();
        else if (PageSwipe.X < StartDragPosX) PageDown();
    }

    private void ShowCount() => TreasureDepot!.count_lbl.Text = $"{My.Session.DigDepotItemDic.Count} / {Places}";

    private string IndexKey(int position) => $"{mShowType}_{position}";
}
