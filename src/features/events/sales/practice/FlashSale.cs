/*
 * Sells a fixed list of offers through a page of the event hub and limits how many of each a
 * player may buy. Start reads the rows once and hands them to Sale. Its Show and Buy both work out
 * the remaining count through Today, so the page and the check before a purchase agree.
 * FlashPurchases holds what the player has bought, by offer number.
 */
using GameActivity;

namespace Lantern.Practice;

/// <summary>The offers of <c>flashsale.csv</c>, anew every day.</summary>
public sealed class FlashSale : Service
{
    private const int Activity = 20002, Panel = 10015;

    protected internal override void Start()
    {
        // The number of an offer follows from its row: the first gets 20002 * 100 + 1 + 0 =
        // 2000201. Reordering the rows therefore changes which offer a noted purchase belongs to.
        var offers = Starter.Rows("flashsale.csv").Select((row, i) => new NotifyGoodCount
        {
            nID = Activity * 100 + 1 + i, nItemID = row.Whole("item"), nPrice = row.Whole("price"), nOriPrice = row.Whole("former"),
            nBuyTimes = row.Whole("limit"),
        });
        World.Get<EventHub>().Add(new Sale(World, [.. offers]) { Function = Panel });
    }

    private sealed class Sale(World world, NotifyGoodCount[] offers) : EventPage(Activity)
    {
        public override NotifyPanelInfo Show(Player player)
        {
            var left = (int)(world.Get<Days>().NextTurn - world.Time).TotalSeconds;
            return new()
            {
                nInfo = new() { nID = Id, nLeftTime = left, nDesp = Starter.Say("FLASHSALE_RULES") },
                goodInfo = new() { goodList = [.. offers.Select(offer => Today(player, offer))] },
            };
        }

        public override void Buy(Player player, int goods, int count)
        {
            if (Array.Find(offers, offer => offer.nID == goods) is not { } offer) return;
            if (Today(player, offer).nLeftCount < count)
            {
                player.Refuse("FLASHSALE_LIMIT");
                return;
            }
            // The trade comes before the note: if it returns false, nothing is counted against the
            // limit.
            if (!world.Get<Costs>().Trade(player, [new Pile(Money.Jade, offer.nPrice) * count], new Pile(offer.nItemID, count))) return;
            var bought = player.Today<FlashPurchases>();
            bought[goods] = bought.GetValueOrDefault(goods) + count;
            player.Did(Deed.Played, Function);
            EventHub.Tell(player, Today(player, offer));
        }

        /// <summary>
        /// Builds a new message each time, so that one player's count never gets into the offers
        /// shared by all. With a limit of 5 and 3 bought, 2 are left.
        /// </summary>
        private static NotifyGoodCount Today(Player player, NotifyGoodCount offer)
        {
            var left = Math.Max(0, offer.nBuyTimes - player.Today<FlashPurchases>().GetValueOrDefault(offer.nID));
            return new()
            {
                nID = offer.nID, nItemID = offer.nItemID, nPrice = offer.nPrice, nOriPrice = offer.nOriPrice, nLeftCount = left,
                nBuyTimes = offer.nBuyTimes, nSingleMaxBuy = left,
            };
        }
    }

    public sealed class FlashPurchases : Daily;
}
