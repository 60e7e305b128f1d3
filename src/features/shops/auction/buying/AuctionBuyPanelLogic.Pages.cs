using System.Numerics;
using ConsignmentAuction;
using Lantern;

namespace LogicLibrary;

// Goods come in pages of six. Ids are fetched far ahead, but only five pages have cards at a time.
public sealed partial class AuctionBuyPanelLogic
{
    private const int PerPage = 6, Columns = 3;
    private const int PagesWithCells = 5, PagesAhead = 8, PagesAtOnce = 10;

    /// <summary>With no more cards than this left, the list is fetched anew.</summary>
    private const int FewCells = 8;

    public readonly Dictionary<int, List<long>> mPageIdDic = [];
    public readonly SortedDictionary<int, List<AuctionItemPrefabData>> mItemDic = [];
    public int mTotalPage;

    /// <summary>Scrolling has just brought in a page; the bar moves by that, which is no further scrolling.</summary>
    private bool mIsReqMsg;
    private DelayedCall? mReqMsgDataCor;

    private IEnumerable<AuctionItemPrefabData> Cells => mItemDic.Values.SelectMany(page => page);

    private Vector2 CellSize => new(mData.mItemParent.CellWidth, mData.mItemParent.CellHeight);

    public void ResetData(bool clean_matchmsg)
    {
        if (clean_matchmsg) mMatchMsgDic.Clear();
        mReqMsgDataCor?.Cancel();
        mPageIdDic.Clear();
        foreach (var cell in Cells) cell.Discard();
        mItemDic.Clear();
    }

    /// <summary>Gives a page its cards, at the cost of the page at the other end.</summary>
    public void RefreshItem(int page)
    {
        if (!mPageIdDic.TryGetValue(page, out var ids)) return;
        if (mItemDic.TryGetValue(page, out var cells))
        {
            foreach (var (cell, id) in cells.Zip(ids)) Fill(cell, id);
        }
        else
        {
            MakeCells(page, ids);
        }
        if (mItemDic.Count == 1) mData.mItemSV.ResetPosition();
        mData.mItemSV.UpdateScrollBars();
        mData.After(0.02f, ResetReqMsgState);
    }

    public void ItemScrollBarOnChange()
    {
        if (IsFollowedList || mIsReqMsg || mItemDic.Count != PagesWithCells) return;
        var (first, last, known) = (mItemDic.Keys.First(), mItemDic.Keys.Last(), mPageIdDic.Count);
        var (scrolled, edge) = (mData.mItemScrollBar.Value, isclick ? 0.3f : 0.1f);
        if (scrolled > 1 - edge)
        {
            if (last < known) ScrollIn(last + 1);
            if (known - last <= PagesAhead && known < mTotalPage) AskPage(known + 1);
        }
        else if (scrolled < edge && first > 1)
        {
            ScrollIn(first - 1);
        }
    }

    public void DeleteItem(long id)
    {
        mPageIdDic.Values.FirstOrDefault(ids => ids.Contains(id))?.Remove(id);
        if (CellOf(id) is { } gone)
        {
            foreach (var later in Cells.SkipWhile(cell => cell != gone).Skip(1)) Place(later, SlotOf(later) - 1);
            foreach (var page in mItemDic.Values) page.Remove(gone);
            gone.Discard();
        }
        if (Cells.Count() <= FewCells) ClickRefreshBtn();
        if (mData.mItemScrollBar.Value > 0.99f) mData.mItemSV.UpdatePosition();
    }

    private void TakePage(SCMsg_Goods_Ntfy page)
    {
        // News of goods that have their cards already, in whatever list.
        if (page.iPage == 0)
        {
            foreach (var good in page.goods) CellOf(good.Id()).OrNull()?.RefreshData();
            return;
        }
        // A page without the one before it belongs to a list that was left.
        if (page.iType != mReqItemType || page.iPage > 1 && !mPageIdDic.ContainsKey(page.iPage - 1)) return;
        var ids = page.goods.ConvertAll(good => good.Id());
        // All categories share a type: on a slow line the goods of the one that was left may have come before these.
        if (page.iPage == 1 && mPageIdDic.TryGetValue(1, out var former) && !former.SequenceEqual(ids)) ResetData(false);
        if (ids.Count == 0) return;
        mData.mItemSV.Node.SetActive(true);
        mData.mTagChildItemSV.Node.SetActive(false);
        mTotalPage = (page.iAllNum + PerPage - 1) / PerPage;
        mPageIdDic[page.iPage] = ids;
        if (page.iPage <= PagesWithCells) RefreshItem(page.iPage);
        if (!IsFollowedList && page.iPage < Math.Min(PagesAtOnce, mTotalPage))
        {
            mReqMsgDataCor?.Cancel();
            mReqMsgDataCor = ReqServerData(page.iPage + 1);
        }
        if (page.iPage == 1 && isResetMatchMsgBool) ShowFilters();
    }

    private void MakeCells(int page, List<long> ids)
    {
        var upwards = mItemDic.Count > 0 && page < mItemDic.Keys.First();
        var slot = !Cells.Any() ? 0 : upwards ? SlotOf(Cells.First()) - ids.Count : SlotOf(Cells.Last()) + 1;
        if (mItemDic.Count >= PagesWithCells && mItemDic.Remove(upwards ? mItemDic.Keys.Last() : mItemDic.Keys.First(), out var old))
        {
            foreach (var cell in old) cell.Discard();
        }
        var cells = mItemDic[page] = [];
        for (var i = 0; i < ids.Count; i++)
        {
            // While the list is hidden a card cannot begin; it is fetched anew when it comes back.
            if (Auction.Cached(ids[i]) is null || !mData.mMainPanel.Active) continue;
            cells.Add(Auction.Make<AuctionItemPrefabData>(mData.mItemPrefabData, mData.mItemParent.Node));
            Place(cells[^1], slot + i);
            Fill(cells[^1], ids[i]);
        }
    }

    private void Fill(AuctionItemPrefabData cell, long id)
    {
        if (Auction.Cached(id) is { } good) cell.InitData(new Dictionary<string, object?> { ["data"] = good, ["uiState"] = State });
    }

    private DelayedCall ReqServerData(int page) => mData.After(0.01f, () => AskPage(page));

    private void ScrollIn(int page)
    {
        mIsReqMsg = true;
        RefreshItem(page);
    }

    private void ResetReqMsgState() => mIsReqMsg = false;

    private AuctionItemPrefabData? CellOf(long id) => Cells.FirstOrDefault(cell => cell.GetConsigneId() == id);

    private int SlotOf(AuctionItemPrefabData cell) =>
        (int)MathF.Round(cell.Node.LocalPosition.X / CellSize.X) - Columns * (int)MathF.Round(cell.Node.LocalPosition.Y / CellSize.Y);

    private void Place(AuctionItemPrefabData cell, int slot)
    {
        var row = (int)MathF.Floor((float)slot / Columns);
        cell.Node.LocalPosition = new Vector3(CellSize * new Vector2(slot - row * Columns, -row), 0);
    }
}
