using ConsignmentAuction;
using Lantern;

namespace LogicLibrary;

/// <summary>Keeps the two lists in step with the bag, and the sum in step with the choice.</summary>
public sealed class AuctionRetrievePanelLogic : AuctionLogic<AuctionRetrievePanelData>
{
    public const string PutIn = "AuctionRetrievePanelLogic_PullInRetrieve";
    public const string TakenOut = "AuctionRetrievePanelLogic_PullInBag";

    private const int LastPlace = 100;

    /// <summary>Cells by their place in the bag.</summary>
    public readonly Dictionary<int, AuctionBagItemData> mBagItemDic = [], mRetrieveItemDic = [];

    public void Start()
    {
        mData.mBagItemSV.Panel.Depth = mData.mRetrieveItemSV.Panel.Depth = mData.Node.Need<Panel>().Depth + 2;
        InitBagItem();
    }

    public void PullInRetrieve(InterItem item)
    {
        mBagItemDic.Remove(item.mPosition);
        Add(AuctionBagItemLogic.Chosen, item);
        ShowChoice();
    }

    public void PullInBag(InterItem item)
    {
        mRetrieveItemDic.Remove(item.mPosition);
        Add(AuctionBagItemLogic.InBag, item);
        ShowChoice();
    }

    public void ReqRetrieveItem()
    {
        var request = new CSMsg_Retrieves();
        request.nodes.AddRange(mRetrieveItemDic.Keys.Select(InBag).OfType<InterItem>()
            .Select(item => new CSMsg_Retrieve_Node { iPos = item.mPosition, iItemTypeID = item.mTypeID }));
        if (request.nodes.Count > 0) ToServer.consign.SellToSystem(request);
        else Global.Alert(Global.GetTip("TIP_AUCTIONRETRIEVEPANEL_RETRIEVETIPS"));
    }

    protected override void Bind()
    {
        mData.LogicStart = _ => Start();
        mData.LogicReqRetrieveItem = _ => ReqRetrieveItem();
        mData.Listen<InterItem>(PutIn, PullInRetrieve);
        mData.Listen<InterItem>(TakenOut, PullInBag);
        mData.Listen<ItemChange>((int)InterProtocol.cNotifyItemChange, BagChanged);
        mData.Listen<object?>(Auction.Answer, answer =>
        {
            if (Auction.TalkOf(answer) == AuctionTalk.HandedIn) mData.mMoneyLab.Text = "0";
        });
    }

    private static InterItem? InBag(int position) => My.Session.BagItemDic.GetValueOrDefault(position);

    private static long Worth(InterItem? item) => (long)(item?.DB?._retrieve_price ?? 0) * (item?.mZipNum ?? 0);

    private void InitBagItem()
    {
        foreach (var item in My.Session.BagItemDic.Values)
        {
            if (item.mPosition is >= 0 and <= LastPlace && Worth(item) > 0) Add(AuctionBagItemLogic.InBag, item);
        }
        Auction.ShowSlots(mData.mBagNullItemGrid, ref mData.mBagNullItem, mBagItemDic.Count);
        Auction.ShowSlots(mData.mRetrieveNullItemGrid, ref mData.mBagNullItem, mBagItemDic.Count);
        ShowChoice();
    }

    private void Add(int list, InterItem item)
    {
        var (cells, grid) = list == AuctionBagItemLogic.Chosen
            ? (mRetrieveItemDic, mData.mRetrieveItemGrid)
            : (mBagItemDic, mData.mBagItemGrid);
        var cell = cells[item.mPosition] = Auction.Make<AuctionBagItemData>(mData.mBagItem, grid.Node);
        cell.InitData(AuctionBagItemLogic.Content(list, item));
    }

    private void BagChanged(ItemChange change)
    {
        if (change.clientmsg == 1 || !EquipUtil.IsItemInBag(change.position)) return;
        var item = InBag(change.position);
        if (mBagItemDic.Remove(change.position, out var cell))
        {
            if (Worth(item) <= 0) cell.Discard();
            else (mBagItemDic[change.position] = cell).InitData(AuctionBagItemLogic.Content(AuctionBagItemLogic.InBag, item!));
        }
        else if (mRetrieveItemDic.Remove(change.position, out cell))
        {
            if (item is null) cell.ShowDestroyEffect();
            else if (cell.mLogic.Shows(item))
            {
                (mRetrieveItemDic[change.position] = cell).InitData(AuctionBagItemLogic.Content(AuctionBagItemLogic.Chosen, item));
            }
            else
            {
                // He never chose what lies there now.
                cell.Discard();
                if (Worth(item) > 0) Add(AuctionBagItemLogic.InBag, item);
            }
        }
        ShowChoice();
    }

    private void ShowChoice()
    {
        mData.mMoneyLab.Text = mRetrieveItemDic.Keys.Sum(position => Worth(InBag(position))).ToString();
        mData.mBagItemGrid.Reposition();
        mData.mRetrieveItemGrid.Reposition();
    }
}
