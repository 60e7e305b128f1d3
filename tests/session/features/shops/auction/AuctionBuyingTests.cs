using System.Numerics;
using ConsignmentAuction;
using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class AuctionBuyingTests : AtTheMarket
{
    private static AuctionBuyPanelData Panel => Seen<AuctionBuyPanelData>();

    private static List<AuctionItemPrefabData> Cards => [.. Panel.mLogic.mItemDic.Values.SelectMany(page => page)];

    private static List<itemdefDB> Goods => Cards.ConvertAll(card => JsonDB.Get_itemdefDB(card.mLogic.itemId)!);

    [Fact]
    public void ScrollingReachesEveryGoodAndComesBackWithThirtyCardsAtMost()
    {
        Enter("Buy");
        Hands.Wait(1);
        var seen = new HashSet<long>();
        Scroll(-1);
        Assert.Equal(House.Lots.Where(lot => lot.State == LotState.OnSale).Select(lot => lot.Id), seen.Order());
        Assert.True(seen.Count > 60);
        Scroll(1);
        Assert.Equal((1, Vector3.Zero), (Panel.mLogic.mItemDic.Keys.First(), Cards[0].Node.LocalPosition));

        void Scroll(int way)
        {
            for (var i = 0; i < 100; i++)
            {
                seen.UnionWith(Cards.Select(card => card.GetConsigneId()));
                Assert.InRange(Cards.Count, 25, 30);
                Assert.Distinct(Cards.Select(card => card.Node.LocalPosition));
                Hands.Turn(new Vector2(800, 350), way);
                Hands.Wait(0.2f);
            }
        }
    }

    [Fact]
    public void CategoryFilterAndSearchHoldOnLaterPages()
    {
        const int Staff = 22051, Draught = 10048;
        for (var i = 0; i < 14; i++) Stock(Staff, 50);
        Stock(Draught, 50);
        Enter("Buy");
        Press("Gear");
        Assert.Equal([1, 2, 3], Goods.Select(row => row._tag_items_type).Distinct().Order());
        Press("Weapons");
        Press("filter0");
        Press("Orange");
        Press("filter1");
        Press("Lv 15");
        Hands.Wait(1);
        Assert.Contains("Orange | Lv 15 | Sell for silver", Sight.Of(Panel));
        Assert.True(Cards.Count >= 14);
        Assert.All(Goods, row => Assert.True(row is { _tag_items_type: 1, _quality: 4, _need_level: >= 15 }));

        // This one has levels only.
        Press("Gear");
        Press("Gear");
        Press("Goods");
        Press("Sundries");
        // The errands of the day ask for some.
        Assert.Contains("Trade goods | •\nAll levels | Sell for silver", Sight.Of(Panel));
        Press("filter0");
        Assert.Contains("Lv 35", Words);
        Press("Lv 1");
        Assert.Contains("\nLv 1 | Sell for silver", Sight.Of(Panel));

        // A search leaves the filters behind.
        Search("Great Healing Draught", least: 1);
        Assert.EndsWith("\nSell for silver", Sight.Of(Panel));
        Press("Forge");
        Search("Crescent Staff", least: 14);

        void Search(string name, int least)
        {
            Press("mSearchInput");
            // Too early: the box is still empty, and he goes on typing.
            Hands.Press(Key.Enter);
            Hands.Type(name);
            Press("Search");
            Assert.True(Cards.Count >= least);
            Assert.All(Goods, row => Assert.Equal(name, row._name));
        }
    }

    [Fact]
    public void AFollowedGoodStandsOnceThroughItsStatesAndLeavesWhenItIsSold()
    {
        var lot = House.Add(0, new Item { Type = Stone }, 50);
        lot.Ends = World.Server.World.Seconds + 8;
        Enter("Coming up");
        foreach (var follows in new[] { true, false, true })
        {
            Press(Card(lot).heart_go);
            Assert.Equal((follows, follows), (Card(lot).mLogic.mIsAttention, lot.Followers.Contains(Player.Role.Id)));
        }
        Press("Followed");
        Assert.Equal("On show", Cards.Single().mTimeLab.Text);
        Sight.Is("""
            Keen Stone
            Lv 1 | On show
            (31037)
            1 | (money-jade) | 50 | Buy
            Tap the heart on a thing to keep it in sight here.
            Sell for silver
            """, Panel);
        Assert.True(Hands.WaitFor(() => Cards.Single().mLogic.mGoodData!.iState == (int)LotState.OnSale, 30));

        Player.Reward(new Pile(Money.Jade, 50));
        Buy(lot);
        Assert.Empty(Cards);
        Assert.True(Panel.NoItem_go.ActiveSelf);
    }

    [Fact]
    public void OwnAndTooDearGoodsAreRefusedAndAnotherPlayersGearComesAsItWas()
    {
        const int Staff = 22051, Place = 30;
        var me = Player;
        var (own, dear) = (Stock(Hay, 90), Stock(Stone, 9_000_000));
        own.Seller = me.Role.Id;
        me.Role.Money[Money.Jade] = 0;
        me.Reward(new Pile(Money.Jade, 1000));
        Enter("Buy");
        Sight.Is("""
            Hay | (grey)
            Yours | Lv 1 | (__:__)
            (30981)
            1 | (money-jade) | 90 | Buy
            """, Card(own));
        Assert.False(Card(own).arrow_go.ActiveSelf); // hay is no better gear
        Press(Card(own).buyBtn_go);
        Assert.Contains("You cannot buy your own goods.", Words);

        var other = new Visitor(World.Server).Enter("Second", 102);
        World.Server.World.Get<Growth>().Raise(other.Player, 30);
        var piece = other.Player.Role.Items[Place] = Bags.Pieces(new Pile(Staff, 1)).Single();
        piece.Keep<Perishing.Lifetime>().Ends = World.Server.World.Seconds + 5000;
        var jade = other.Player.Count(Money.Jade);
        other.Say("consign", 300, new CSMsg_Add_Good { iPos = Place, iItemTypeID = Staff, iZipNum = 1, iBPrice = 600 });
        Hands.Wait(0.2f);
        var lot = House.Lots.Single(lot => lot.Piece == piece);
        Hurry(lot);
        Hurry(lot);
        Press("refresh");
        Press("refresh");
        Assert.Contains("You can look again in", Words);
        Press(Card(lot).buyBtn_go);
        var buy = Hands.PlaceOn(Panel.buy_go);
        for (var i = 0; i < 4; i++)
        {
            Hands.Tap(buy);
            Hands.Wait(1);
        }
        Assert.InRange(Session.mConsignEquipInfoMsgTb[lot.Id].mRemainTime, 4900, 5000);
        Assert.Contains(piece, me.Role.Items.Values);
        Assert.DoesNotContain(Cards, card => card.GetConsigneId() == lot.Id);

        Buy(dear);
        Assert.Contains(dear, House.Lots);
        Assert.Equal((400, jade + 600), (me.Count(Money.Jade), other.Player.Count(Money.Jade)));
    }

    [Fact]
    public void ASearchFindsEveryFormOfAPieceAndACapeKeepsItsWashedValues()
    {
        const int RedCloak = 350002;
        Lot[] forms = [Stock(20101, 50), Stock(20104, 50)];
        var cape = Stock(RedCloak, 70);
        cape.Piece = Bags.Pieces(new Pile(RedCloak, 1)).Single();
        var washed = cape.Piece.Keep<Cape>().Washed.ConvertAll(value => (long)value.Amount);
        Player.Reward(new Pile(Money.Jade, 70));
        Enter("Buy");

        // He has looked at another good before.
        Press(Card(forms[0]).buyBtn_go);
        Sight.Is("""
            Buy
            It goes into your bag at once, just as its seller had it.
            [Wayfarer's Sword 1] | (cell-on)
            Price | (money-jade) | 50
            Wayfarer's Sword | (button-grey) | Cancel | Buy
            """, Panel.mItemMsgPanel);
        Press(Panel.cancel_go);
        Card(cape).ClickBgSpr();
        Hands.Wait(1);
        Assert.Contains("Washed", Words);
        MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);
        Buy(cape);
        Assert.NotEmpty(washed);
        var bought = Session.BagItemDic.Values.Single(item => item.mTypeID == RedCloak);
        foreach (var seen in new[] { Session.mConsignEquipInfoMsgTb[cape.Id], bought })
        {
            Assert.Equal(washed, seen.mCapeDataParam!.washDataList.Select(value => value.attrValue));
        }

        Press("mSearchInput");
        Hands.Type(Card(forms[0]).mItemNameLab.Text);
        Press("Search");
        Assert.All(forms, form => Assert.NotNull(Card(form)));
        Assert.Single(Goods.DistinctBy(row => row._name));
    }

    [Fact]
    public void LatePagesAndUnknownThingsBreakNothing()
    {
        Enter("Followed");
        var odd = new SCMsg_Good { dConsignmentItemID = 9999, iItemTypeID = 7, iState = 40, iCountDown = World.Server.World.Seconds + 99 };
        Tell(86, 1, new SCMsg_Goods_Ntfy { iType = 102, iPage = 3, iAllNum = 13, goods = { odd } });
        Assert.Empty(Cards);
        // Of a list that was left, too, which shares its type with this one.
        Tell(86, 1, new SCMsg_Goods_Ntfy { iType = 102, iPage = 1, iAllNum = 2, goods = { odd, new() { dConsignmentItemID = 9998 } } });
        Tell(86, 1, new SCMsg_Goods_Ntfy { iType = 102, iPage = 1, iAllNum = 1, goods = { odd } });
        Press(Cards.Single().buyBtn_go);
        Assert.False(Panel.mItemMsgPanel.ActiveSelf);
        Assert.Empty(Cards);
    }

    [Fact]
    public void TheSecondTapOfTwoOnAGoodDoesNotBuyIt()
    {
        Player.Reward(new Pile(Money.Jade, 9000));
        Enter("Buy");
        Press(Cards[0].buyBtn_go);
        var buy = Hands.PlaceOn(Panel.buy_go);
        Press(Panel.cancel_go);
        var jade = Player.Count(Money.Jade);
        for (var i = 0; i < 2; i++)
        {
            Hands.Tap(buy);
            Hands.Wait(0.3f);
        }
        Hands.Wait(0.5f);
        Assert.Equal((true, jade), (Panel.mItemMsgPanel.Active, Player.Count(Money.Jade)));
        Hands.Tap(buy);
        Hands.Wait(0.5f);
        Assert.InRange(Player.Count(Money.Jade), 0, jade - 1);
    }

    private static AuctionItemPrefabData Card(Lot lot) => Cards.Single(card => card.GetConsigneId() == lot.Id);

    private Lot Stock(int type, int price)
    {
        var lot = House.Add(0, new Item { Type = type }, price);
        (lot.State, lot.Ends) = (LotState.OnSale, World.Server.World.Seconds + lot.Term);
        return lot;
    }

    private void Buy(Lot lot)
    {
        Press(Card(lot).buyBtn_go);
        Press(Panel.buy_go);
        Hands.Wait(0.5f);
    }
}
