using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class ItemTests
{
    private const int Draught = 10045;

    [Fact]
    public void APurchaseCostsWhatTheTableSaysAndNobodyBuysOnCredit()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        var goods = JsonDB.shop_itemDBDict.Values.First(row => row._itemid == Draught && row._shopid == 21);
        var bags = player.World.Get<Bags>();
        void Buy(int count) => visitor.Say("shop", 101, new shopsystem.C2S_ReqBuyItem
        {
            nshopid = 21, nid = goods._id, nitemid = goods._itemid, nbuynum = count,
        });
        var (gold, had) = (Purse.Has(player, Money.Gold), bags.Count(player, Draught));

        Buy(1);
        visitor.Wait();
        Assert.Equal((gold - goods._price, had + 1), (Purse.Has(player, Money.Gold), bags.Count(player, Draught)));

        goods._price = gold;
        Buy(1);
        goods._price = -5;
        Buy(-1);
        Buy(int.MaxValue);
        visitor.Wait();
        Assert.Equal(had + 1, bags.Count(player, Draught));

        goods._price = 7;
        Buy(2);
        visitor.Wait();
        Assert.Equal(had + 3, bags.Count(player, Draught));
    }

    [Fact]
    public void GearIsChangedWithWhatWasWornAndOnlyByThoseItFits()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        int Find(int type) => player.Role.Items.First(place => place.Value.Type == type).Key;
        foreach (var type in new[] { 20011, 21011, 20051 }) player.World.Get<Bags>().Give(player, new Pile(type, 1));
        var power = player.Power;

        var bag = Find(20011);
        visitor.Ask(new cReqBagUseItem { position = bag, type_id = 20011, use_count = 1 });
        Assert.Equal((Looks.WeaponPlace, bag), (Find(20011), Find(20001)));
        Assert.True(player.Power > power);

        // Another school's blades, and a sword for a higher level.
        visitor.Ask(new cReqBagUseItem { position = Find(21011), type_id = 21011, use_count = 1 });
        visitor.Ask(new cReqBagUseItem { position = Find(20051), type_id = 20051, use_count = 1 });
        Assert.Equal(Looks.WeaponPlace, Find(20011));

        // Nor is he dressed in something worse.
        player.World.Get<Gear>().WearIfBetter(player, 20001);
        Assert.Equal(Looks.WeaponPlace, Find(20011));

        visitor.Ask(new cReqUndressItem { position = Looks.WeaponPlace });
        Assert.True(Find(20011) >= 0);
    }

    [Fact]
    public void WithAFullBagNothingIsTakenOffAndBetterGearWaitsInTheMail()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var (player, bags) = (visitor.Player, visitor.Player.World.Get<Bags>());
        bags.Give(player, new Pile(21011, bags.Bag(player).Room(player)));
        player.Reward(new Pile(20011, 1));
        player.World.Get<Gear>().WearIfBetter(player, 20011);
        visitor.Ask(new cReqUndressItem { position = Looks.WeaponPlace });
        Assert.Equal(20001, player.Role.Items[Looks.WeaponPlace].Type);
    }

    [Fact]
    public void TheFirstDraughtStillHelpsAGrownCharacter()
    {
        const int Draught = 10045, Water = 10055;
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        player.World.Get<Growth>().Raise(player, 50);
        player.Reward(new Pile(Draught, 2), new Pile(Water, 1));
        (player.Life, player.Mana) = (1, 1);
        Use(visitor, Draught, 1);
        Use(visitor, Water, 1);
        Assert.InRange(player.Life, player.MostLife / 5, player.MostLife / 4);
        Assert.InRange(player.Mana, player.MostMana / 5, player.MostMana / 4);

        // The next one works only after a pause, and is not wasted before.
        var left = player.Count(Draught);
        Use(visitor, Draught, 1);
        Assert.Equal(left, player.Count(Draught));
    }

    [Fact]
    public void PillsThatAreSwallowedTogetherBringAsMuchAsOneByOne()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        player.World.Get<Growth>().Raise(player, 40);
        var pill = JsonDB.itemdefDBDict.Values.First(row =>
            row._need_level <= 40 && Parse.Piles(row._use).ToArray() is [{ Item: Money.Experience }])._item_id;
        player.Reward(new Pile(pill, 4));
        long Gain(int count)
        {
            var before = Deeds.Total(player, new Goal(Deed.Got, Money.Experience));
            Use(visitor, pill, count);
            return Deeds.Total(player, new Goal(Deed.Got, Money.Experience)) - before;
        }
        var one = Gain(1);
        Assert.True(one > 0);
        Assert.Equal((3 * one, 0), (Gain(3), player.Count(pill)));
    }

    [Fact]
    public void ASecondHelpingLastsAsLongAgain()
    {
        const int MoonCake = 10073, HalfAnHour = 1_800_000;
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        lin.Player.Reward(new Pile(MoonCake, 2));
        var place = lin.Player.Role.Items.Single(item => item.Value.Type == MoonCake).Key;
        for (var i = 0; i < 2; i++) lin.Ask(new cReqBagUseItem { position = place, type_id = MoonCake, use_count = 1 });
        Assert.InRange(lin.Player.Buffs.Single().End - lin.Player.World.Now, 2 * HalfAnHour - 5000, 2 * HalfAnHour);
    }

    [Fact]
    public void EachPlaceOfTheDepotCostsItsOwnPrice()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        var prices = JsonDB.buy_depot_slotDBDict.Values.Select(row => row._cost_diamond).ToArray();
        player.Reward(new Pile(Money.Jade, prices.Sum()));
        int Jade() => player.Count(Money.Jade) + player.Count(Money.BoundJade);
        var before = Jade();
        // One more than there are.
        for (var place = 0; place <= prices.Length; place++)
        {
            visitor.Say("bagdepot", 104, new bagdepotsystem.c_s_buy_depotCell_confirm { buyNum = 1 });
            visitor.Wait();
        }
        Assert.Equal((before - prices.Sum(), prices.Length), (Jade(), player.Keep<MoreRoom.BoughtRoom>().Depot));
    }

    [Fact]
    public void SortingAndMovingLoseNothing()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        player.World.Get<Bags>().Give(player, new Pile(1201, 1500), new Pile(Draught, 3), new Pile(20011, 2));
        string Owned() => string.Join(' ', player.Role.Items.Values.GroupBy(item => item.Type).OrderBy(kind => kind.Key)
            .Select(kind => $"{kind.Key}:{kind.Sum(item => item.Count)}"));
        var before = Owned();

        var chance = new Random(3);
        for (var i = 0; i < 200; i++)
        {
            visitor.Say(new cReqItemPositionExchange { from = chance.Next(-10, 60), to = chance.Next(2) * 1000 + chance.Next(-10, 60) });
            if (i % 20 == 0) visitor.Say(new cReqSortItem { flags = chance.Next(2) });
        }
        visitor.Wait();

        Assert.Equal(before, Owned());
        Assert.All(player.Role.Items.Keys, place => Assert.True(place is -4 or (>= 0 and < 40) or (>= 1000 and < 1040)));
    }

    [Fact]
    public void OfTwoThingsStoredOneRightAfterTheOtherNoneComesBack()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        player.World.Get<Bags>().Give(player, new Pile(1201, 1), new Pile(20011, 1));
        var places = player.Role.Items.Where(place => place.Value.Type is 1201 or 20011 && place.Key >= 0).Select(place => place.Key).ToArray();
        // Within the bag they take each other's place.
        var first = player.Role.Items[places[0]];
        visitor.Ask(new cReqItemPositionExchange { from = places[0], to = places[1] });
        Assert.Same(first, player.Role.Items[places[1]]);
        foreach (var place in places) visitor.Say(new cReqItemPositionExchange { from = place, to = Bags.DepotStart });
        visitor.Wait();
        Assert.Equal(places.Length, player.Role.Items.Keys.Count(place => place >= Bags.DepotStart));

        // Nor when the one before took the last place.
        var (bags, stored) = (player.World.Get<Bags>(), player.Role.Items[Bags.DepotStart]);
        while (bags.Depot(player).Free(player) is { } free) player.Role.Items[free] = new Item { Type = 20011, Count = 1 };
        bags.Give(player, new Pile(1203, 1));
        visitor.Say(new cReqItemPositionExchange { from = places[0], to = Bags.DepotStart });
        visitor.Wait();
        Assert.Same(stored, player.Role.Items[Bags.DepotStart]);
    }

    [Fact]
    public void AWornPieceThatHasRunOutIsGoneWithItsPower()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        var (power, looks) = (player.Power, visitor.Heard.OfType<cNotifyPlayerChange>().Count());
        player.Role.Items[Looks.WeaponPlace].Keep<Perishing.Lifetime>().Ends = player.World.Seconds + 1;
        visitor.Wait(3000);

        Assert.False(player.Role.Items.ContainsKey(Looks.WeaponPlace));
        Assert.True(player.Power < power);
        Assert.Equal(looks + 1, visitor.Heard.OfType<cNotifyPlayerChange>().Count());
    }

    [Fact]
    public void APriceTakesThePlainPieceNotTheOneThatWasWorkedOn()
    {
        var player = new Visitor(Practising.Server()).Enter("Lin").Player;
        player.World.Get<Bags>().Give(player, new Pile(20011, 2));
        var first = player.Role.Items.Where(place => place.Value.Type == 20011).MinBy(place => place.Key).Value;
        first.Keep<Perishing.Lifetime>().Ends = player.World.Seconds + 100_000;
        first.Bound = true;
        Assert.True(player.Pay(new Pile(20011, 1)));
        Assert.Same(first, player.Role.Items.Values.Single(item => item.Type == 20011));
    }

    private static void Use(Visitor visitor, int type, int count)
    {
        var position = visitor.Player.Role.Items.First(place => place.Value.Type == type).Key;
        visitor.Ask(new cReqBagUseItem { position = position, type_id = type, use_count = count });
    }
}
