using ConsignmentAuction;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class AuctionSellingTests : AtTheMarket
{
    private static AuctionShelvePanelData Shelf => Seen<AuctionShelvePanelData>();

    private static List<AuctionShelveItemData> Rows => Shelf.mLogic.mShelveItemList;

    private static IEnumerable<int> Listed =>
        Shelf.mEquipItemGrid.Node.GetAllBelow<AuctionBagItemData>(inactive: false).Select(cell => cell.mLogic.mInterItem.mTypeID).Order();

    [Fact]
    public void APartOfAPileIsShownThenSoldAndPaid()
    {
        Enter("Sell", Stone);
        var jade = Player.Count(Money.Jade);
        Press(Thing(Stone).mIconBg.Node);
        for (var i = 0; i < 4; i++) Tap(Shelf.less_go);
        Assert.Equal(("6", "48"), (Shelf.mItemNumLab.Text, Shelf.mMaxPriceLab.Text));
        Sight.Is("""
            (tab-side-on) | All | Gear | Materials | Boxes
            On your shelf 0/8 | Records
            Market | (31037)
            10
            How many
            6 | Max
            Price for all
            [Keen Stone 10] | (cell-on) | (money-jade) | 48
            On show for a minute, then on sale.
            Keen Stone
            (button-grey) | Cancel | Put up
            You have nothing for sale. Tap a thing on the right.
            Bound and strengthened things stay with you.
            """, Shelf);
        Press(Shelf.price_go);
        Seen<NumkeyboardData>().Digit("1");
        Seen<NumkeyboardData>().Enter_Click();
        Hands.Wait(0.5f);
        Assert.Equal("24", Shelf.mMaxPriceLab.Text);
        Press(Shelf.offer_go);
        Assert.Equal(("On your shelf 1/8", "4"), (Shelf.mTitleLab.Text, Thing(Stone).mNumLab.Text));
        Sight.Is("""
            (tab-side-on) | All | Gear | Materials | Boxes
            On your shelf 1/8 | Records
            Keen Stone | (31037)
            [Keen Stone 6] | __:__ | On show | 4
            (money-jade) | 24 | Lv 1
            Bound and strengthened things stay with you.
            """, Shelf);

        Press("Coming up");
        var id = House.Lots.Single(lot => !lot.IsStock).Id;
        Assert.True(Cards().Single(card => card.GetConsigneId() == id).mSelfFlag.ActiveSelf);
        Hands.Wait(AuctionHouse.ShownFor + AuctionHouse.OpeningFor + 4);
        Assert.DoesNotContain(Cards(), card => card.GetConsigneId() == id);

        Press("Sell");
        Assert.True(Rows.Single().mDownBtn.ActiveSelf);
        Assert.True(Hands.WaitFor(() => Rows.Count == 0, AuctionTraders.Hesitation));
        Assert.Equal(jade + 24, InterItemDef.GetItemNumInBag(Money.Jade));
        for (var i = 0; i < 2; i++)
        {
            Press("Records");
            Assert.Equal("24", Shelf.mRecordItemGrid.Node.GetAllBelow<AuctionSaleRecordItemData>(inactive: false).Single().mMoneyLab.Text);
            Assert.Contains("Keen Stone x6 | Got  | 24 | (money-jade)", Sight.Of(Shelf));
            Shelf.mLogic.CloseSaleRecord();
            Hands.Wait(10);
        }

        static List<AuctionItemPrefabData> Cards() => Ui.Root.GetAllBelow<AuctionItemPrefabData>(inactive: false);
    }

    [Fact]
    public void AnUnsoldGoodIsOfferedAgainAnotherIsTakenDownAndTheRestOutlastsALogin()
    {
        Enter("Sell", Stone, Hay);
        foreach (var type in new[] { Stone, Hay })
        {
            Press(Thing(type).mIconBg.Node);
            Shelf.mMaxPriceLab.Text = "900";
            Press(Shelf.offer_go);
        }
        var lots = House.Lots.FindAll(lot => !lot.IsStock);
        foreach (var lot in new[] { lots[0], lots[0], lots[0], lots[1], lots[1] }) Hurry(lot);
        Assert.Equal([true, false], Rows.Select(row => row.mUpBtn.ActiveSelf));
        Sight.Is("""
            (tab-side-on) | All | Gear | Materials | Boxes
            On your shelf 2/8 | Records
            Keen Stone
            [Keen Stone 10] | Offer again | Take down
            (money-jade) | 900 | Lv 1
            Hay
            [Hay 10] | __:__ | Take down
            (money-jade) | 900 | Lv 1
            Bound and strengthened things stay with you.
            """, Shelf);

        Press(Rows[0].mUpBtn);
        Tap(Shelf.less_go);
        Assert.Equal(("10", "900"), (Shelf.mItemNumLab.Text, Shelf.mMaxPriceLab.Text));
        Shelf.mMaxPriceLab.Text = "700";
        Press(Shelf.offer_go);
        Assert.True(Rows[0].publicityBtn.ActiveSelf);
        Press(Rows[1].mDownBtn);
        Assert.Equal([Hay], Listed);

        LogInAgain();
        Hands.Wait(1);
        Enter("Sell");
        Assert.Equal(("Keen Stone", "700"), (Rows.Single().mNameLab.Text, Rows.Single().mMaxPriceLab.Text));
    }

    [Fact]
    public void EachTabListsItsKindNothingBoundAndNoMoreEmptyCells()
    {
        const int OthersStaff = 22051;
        Enter("Sell", Stone, Chest, OthersStaff);
        Player.Role.Items[5] = new Item { Type = Hay, Bound = true };
        Bags.Tell(Player, 5);
        Hands.Wait(0.3f);
        Assert.Equal([Chest, Stone, OthersStaff], Listed);
        foreach (var (tab, type) in new[] { (1, OthersStaff), (2, Stone), (3, Chest) })
        {
            Press(Shelf.pageObj[tab]);
            Assert.Equal([type], Listed);
        }
        Press(Shelf.pageObj[0]);
        Assert.Equal([Chest, Stone, OthersStaff], Listed);
        Assert.Equal(40, Shelf.mSlotItemGrid.Node.ChildCount);
    }

    [Fact]
    public void TwoThingsAreHandedInButNotWhatTookThePlaceOfAThird()
    {
        Enter("Buy", Stone, Hay, Feather);
        Press("mShowRetrieveBtn");
        var (panel, silver) = (Seen<AuctionRetrievePanelData>(), Player.Count(Money.Silver));
        foreach (var type in new[] { Stone, Hay, Feather })
        {
            var cell = Thing(type).mIconBg.Node;
            Tap(cell);
            Press(cell);
        }
        Assert.Equal("1500", panel.mMoneyLab.Text);
        Sight.Is("""
            Your bag | To be sold
            (31037) | (30981) | (30531)
            10 | 10 | 10
            (money-silver)
            Tap a thing twice to move it across. | You get | (money-silver) | 1500 | Sell for silver
            """, panel);
        Lay(2, Chest);
        Assert.Equal("1000", panel.mMoneyLab.Text);
        Press(panel.confirm_go);
        Assert.Equal(("0", silver + 1000), (panel.mMoneyLab.Text, Player.Count(Money.Silver)));
        Assert.Equal([Chest], Session.BagItemDic.Values.Select(item => item.mTypeID));

        // Named twice, a pile is still sold once.
        silver = Player.Count(Money.Silver);
        Lay(0, Stone);
        var pile = new CSMsg_Retrieve_Node { iPos = 0, iItemTypeID = Stone };
        ToServer.consign.SellToSystem(new() { nodes = { pile, pile } });
        Hands.Wait(0.3f);
        Assert.Equal(silver + JsonDB.Get_itemdefDB(Stone)!._retrieve_price, Player.Count(Money.Silver));
    }
}
