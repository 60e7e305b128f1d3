using InterMsg;
using Lantern.Practice;
using static Lantern.Tests.Practice.SampleFeature;

namespace Lantern.Tests.Practice;

public sealed class ThingTests : WithSampleFeature
{
    private const int Fang = 1201;

    /// <summary>Five hay, of which he has two, and ten gold. The shops sell hay for two of either jade.</summary>
    [Theory]
    [InlineData(false, 100, 100, 10, false, 100, 100)]
    [InlineData(true, 6, 100, 10, true, 0, 100)]
    [InlineData(true, 5, 100, 10, true, 5, 94)]
    [InlineData(true, 5, 5, 10, false, 5, 5)]
    [InlineData(true, 100, 100, 9, false, 100, 100)]
    public void ACostIsTakenWholeOrNotAtAll(bool buys, int bound, int jade, int gold, bool paid, int boundLeft, int jadeLeft)
    {
        // A bargain that each may have once is no price for whatever is missing.
        JsonDB.shop_itemDBDict[int.MaxValue] = new() { _itemid = Hay, _moneyid = Money.BoundJade, _price = 1, _buytimes = 1 };
        Player.Role.Money = new() { [Money.BoundJade] = bound, [Money.Jade] = jade, [Money.Gold] = gold };
        Player.Reward(new Pile(Hay, 2));

        Assert.Equal(paid, Player.Pay([new Pile(Hay, 4), new Pile(Money.Gold, 10), new Pile(Hay, 1)], buys));

        Assert.Equal((paid ? 0 : 2, paid ? 0 : gold), (Player.Count(Hay), Player.Count(Money.Gold)));
        Assert.Equal((boundLeft, jadeLeft), (Player.Count(Money.BoundJade), Player.Count(Money.Jade)));
        Assert.Equal(jade - jadeLeft, Deeds.Today(Player, Goal.Read("spent;19008")));
    }

    [Fact]
    public void AShortageShowsWhereToGetTheThingAndAMadeUpCountPaysNothing()
    {
        Assert.False(Player.Pay(new Pile(Hay, 1)));
        Assert.False(Player.Pay([new Pile(Blade + 40, 1)], buyMissing: true));
        Visitor.Wait();
        Assert.Equal([(Hay, 2)], Records<itemnotenough.quickbuy>(1000, 1).Select(offer => (offer.itemid, offer.shopid)));
        Assert.Equal([Blade + 40], Records<itemnotenough.itemgetway>(1000, 2).Select(way => way.itemid));

        Player.Reward(new Pile(Money.Jade, 100));
        Assert.False(Player.Pay(new Pile(Money.Gold, 4) * (1 << 30)));
        Assert.False(Player.Pay(new Pile(Money.Gold, 4) * -1, new Pile(Money.Gold, 5)));
        Assert.False(Player.Pay([new Pile(Hay, -3)], buyMissing: true));
        Assert.Equal((100, 100), (Player.Count(Money.Gold), Player.Count(Money.Jade)));

        Player.Reward(new Pile(Money.Gold, int.MaxValue));
        Assert.False(Player.Pay(new Pile(Money.Gold, 4) * (1 << 30)));
    }

    /// <summary>Until then it would call from the bag for nothing.</summary>
    [Fact]
    public void EveryBoxCanBeOpenedFromItsLevelOn()
    {
        foreach (var box in JsonDB.itemdefDBDict.Values.Where(row => row._sf_type == Using.Box).OrderBy(row => row._need_level))
        {
            if (box._need_level > Player.Level) World.Get<Growth>().Raise(Player, box._need_level);
            Player.Role.Items.Clear();
            Player.Reward(new Pile(box._item_id, 1));
            Visitor.Ask(new cReqBagUseItem { position = Player.Role.Items.Keys.Single(), type_id = box._item_id, use_count = 1 });
            Assert.DoesNotContain(Visitor.Heard.OfType<cNotifyAlert>(), alert => alert.msg == Starter.Say("WORLD_NO_USE", box._name));
        }
    }

    [Fact]
    public void APieceKeepsItsStateThroughSortingWearingAndARestart()
    {
        Player.Reward(new Pile(Blade, 3), new Pile(Fang, 5) { Bound = true }, new Pile(Fang, 4));
        int Place(Func<Item, bool> test) => Player.Role.Items.Single(place => test(place.Value)).Key;
        int Marked(int number) => Place(piece => piece.Peek<SampleMark>()?.Number == number);
        var numbers = Player.Role.Items.Values.Select(piece => piece.Peek<SampleMark>()?.Number).OfType<int>().ToArray();

        Visitor.Ask(new cReqBagUseItem { position = Marked(numbers[1]), type_id = Blade, use_count = 1 });
        var (bound, free) = (Place(piece => piece is { Type: Fang, Bound: true }), Place(piece => piece is { Type: Fang, Bound: false }));
        Visitor.Ask(new cReqDropItem { pos = bound, type_id = Fang });
        Visitor.Ask(new cReqItemPositionExchange { from = bound, to = free });
        Visitor.Ask(new cReqSortItem());
        Restart();

        Assert.Equal(Looks.WeaponPlace, Marked(numbers[1]));
        var fangs = Player.Role.Items.Values.Where(piece => piece.Type == Fang);
        Assert.Equal([(4, false), (5, true)], fangs.Select(piece => (piece.Count, piece.Bound)));
        var sent = Visitor.Heard.OfType<cResCommonItem>().SelectMany(list => list.record!.itemList).Where(entry => entry.typeId == Blade);
        Assert.Equal(numbers, sent.Select(entry => entry.purifyData!.purifyLevel).Order());
    }

    [Fact]
    public void ASideBagTakesItsThingsEvenWhenTheBagIsFullAndNoOthers()
    {
        FillBag();
        Assert.False(Bags.Give(Player, new Pile(Perfect, 3)));
        Assert.True(Bags.Give(Player, new Pile(Perfect, 2)));
        Visitor.Ask(new cReqItemPositionExchange { from = 0, to = Pouch.First });
        Assert.Equal([Perfect, Perfect], Pouch.Of(Player).Select(place => place.Value.Type));

        Assert.True(Player.Pay(new Pile(Perfect, 1)));
        Assert.Equal((1, 1), (Player.Count(Perfect), Pouch.Room(Player)));
    }

    [Fact]
    public void AFeatureSaysWhatUsingItsThingDoes()
    {
        Player.Reward(new Pile(Hay, 5));
        void Use(int count) => Visitor.Ask(new cReqBagUseItem
        {
            position = Player.Role.Items.Single(place => place.Value.Type == Hay).Key, type_id = Hay, use_count = count,
        });
        Use(2);
        Assert.Equal(5, Player.Count(Hay));

        // The stable that opens brings hay of its own.
        Type("/level 5");
        var all = Player.Count(Hay);
        Use(2);
        Assert.Equal(all - 2, Player.Count(Hay));
        Use(99);
        Assert.Equal((0, all), (Player.Count(Hay), Deeds.Total(Player, new Goal(Deed.Used, Hay))));
    }

    [Fact]
    public void WhatFindsNoRoomComesByLetterAndIsTakenOnce()
    {
        FillBag();
        Player.Reward(new Pile(Hay, 7) { Bound = true }, new Pile(Money.Gold, 50));
        Assert.Equal((0, 150), (Player.Count(Hay), Player.Count(Money.Gold)));
        Visitor.Wait();
        Assert.Equal("Your bag is full. The rest comes by letter.", Alert);
        Restart();
        var (post, letter) = (World.Get<Letters>(), Letters.Of(Player.Role).Last());
        Assert.False(post.Collect(Player, letter));

        Player.Pay(new Pile(21011, 2));
        Assert.True(post.Collect(Player, letter));
        Assert.False(post.Collect(Player, letter));
        Assert.Equal([(7, true)], Player.Role.Items.Values.Where(piece => piece.Type == Hay).Select(piece => (piece.Count, piece.Bound)));
        FillBag();
        Assert.True(Bags.Give(Player, new Pile(Hay, 1) { Bound = true })); // on the pile
    }
}
