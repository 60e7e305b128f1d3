/*
 * Cuts the `_tag_items2` text of each auction tag row at '#' and fills a grid with one card per
 * entry, handing it the '|'-separated fields and its index.
 */
using Lantern.Engine;

namespace Lantern;

public sealed partial class AuctionKindsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        var entries = JsonDB.auction_tag_defDBDict.Values.SelectMany(row => row._tag_items2.Split('#'));
        Rows.Fill(cards_grid, card_pref, entries, (node, entry, i) =>
        {
            var card = node.Get<AuctionTagChildItemData>()!;
            card.InitData(new() { ["strArr"] = entry.Split('|'), ["type"] = "" });
            card.mLogic.SetNum(i);
        });
    }
}
