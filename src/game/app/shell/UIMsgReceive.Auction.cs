/*
 * Keeps the session's auction goods, event records and attention marks in step with incoming
 * messages. ListAuction registers the handlers by window and message number; Merge and AddEvents
 * then do the work for goods and events whenever such a message arrives.
 */
namespace Lantern;

/// <summary>What the session remembers of the auction house. Ids travel as floating numbers.</summary>
public sealed partial class UIMsgReceive
{
    private const int LongestRecord = 50;

    private static void Merge(ConsignmentAuction.SCMsg_Good news)
    {
        var goods = Session.mAuctionItemDataDic;
        var id = (long)news.dConsignmentItemID;
        // A message with a type, or with an id not yet known, is stored whole. Otherwise it
        // updates the known entry, and fields that are zero leave the old value in place.
        if (news.iItemTypeID >= 1 || !goods.TryGetValue(id, out var known))
        {
            goods[id] = news;
            return;
        }
        // Without a type only what changed is in it.
        if (news.iZipNum > 0) known.iZipNum = news.iZipNum;
        if (news.iReserverPrice > 0) known.iReserverPrice = news.iReserverPrice;
        if (news.iCurrentPrice > 0) known.iCurrentPrice = news.iCurrentPrice;
        if (news.iBuyoutPrice > 0) known.iBuyoutPrice = news.iBuyoutPrice;
        if (news.iMyPrice > 0) known.iMyPrice = news.iMyPrice;
        if (news.iCountDown > 0) known.iCountDown = news.iCountDown;
        if (news.iState != 0) known.iState = news.iState;
    }

    private static void AddEvents(ConsignmentAuction.SCMsg_Events_Ntfy news)
    {
        // Type 1 goes to the sale records and 0 to the other list; other types are ignored.
        if (news.iEventType is not (0 or 1)) return;
        var list = news.iEventType == 1 ? Session.mAuctionSaleRecordList : Session.mAuctionAucRecordList;
        list.AddRange(news.Events);
        // Drops the entries at the front, which were added first: 48 records and 5 new ones make
        // 53, so 3 go. Max keeps the count from turning negative while the list is short.
        list.RemoveRange(0, Math.Max(0, list.Count - LongestRecord));
    }

    private void ListAuction()
    {
        On<ConsignmentAuction.SCMsg_Attentions>(AuctionWindow, 0, all =>
        {
            foreach (var id in all.aAttents) Session.mAuctionAttenIDDic[(long)id] = true;
        });
        On<ConsignmentAuction.CSMsg_Attention>(AuctionWindow, 100, one => Session.mAuctionAttenIDDic[(long)one.dConsignmentItemID] = true);
        // The id stays in the map with false, so readers must look at the value and not only at
        // whether the key is there.
        On<ConsignmentAuction.CSMsg_Attention>(AuctionWindow, 101, one => Session.mAuctionAttenIDDic[(long)one.dConsignmentItemID] = false);
        On<ConsignmentAuction.SCMsg_Goods_Ntfy>(AuctionWindow, 1, all => all.goods.ForEach(Merge));
        // These six message numbers carry a single good and share the merging that the list under
        // number 1 uses.
        foreach (var talk in new[] { 2, 3, 4, 5, 6, 10 }) On<ConsignmentAuction.SCMsg_Good>(AuctionWindow, talk, Merge);
        On<ConsignmentAuction.SCMsg_Events_Ntfy>(AuctionWindow, 20, AddEvents);
    }
}
