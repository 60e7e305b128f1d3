using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;
using shopsystem;

namespace Lantern.Tests;

public sealed class ShopServerTests : TestsWithFolder
{
    private const int Daily = 29002, Weekly = 29003, Once = 29004, ForVip = 29005, Unlimited = 3001, Collectors = 59001;

    private Visitor visitor = new Visitor(Practising.Server()).Enter("Lin");

    private Player Player => visitor.Player;

    [Theory]
    [InlineData(ForVip, 1, "Only for VIP 3 and above.")]
    [InlineData(Daily, 6, "You may buy only 5 more.")]
    [InlineData(Unlimited, 100, "No more than 99 at a time.")]
    [InlineData(Unlimited, -1, "Choose at least one.")]
    [InlineData(Unlimited, 99, "Not enough Jade.")]
    [InlineData(Collectors, 1, "You need level 9 for this.")]
    public void ARefusalSaysWhyAndTakesNothing(int key, int count, string reason)
    {
        Player.Reward(new Pile(Money.BoundJade, 500), new Pile(Money.Jade, 500), new Pile(1115, 10));
        var before = Belongings();
        Buy(key, count);
        Assert.Equal(reason, visitor.Last<cNotifyAlert>().msg);
        Assert.Equal(before, Belongings());

        int[] Belongings() => [.. new[] { Money.Jade, Money.BoundJade, 1115, JsonDB.Get_shop_itemDB(key)!._itemid }.Select(Player.Count)];
    }

    [Fact]
    public void LimitsOutlastARestartAndEachBeginsAnewInItsOwnTime()
    {
        var file = Path.Combine(Folder, "characters.json");
        var server = Practising.Server(new Characters(file));
        visitor = new Visitor(server).Enter("Lin");
        var days = Player.World.Get<Days>();
        days.Skip(TimeSpan.FromDays(7 - (days.Today - Days.MondayOf(Player.World.Time))));
        Player.Reward(new Pile(Money.BoundJade, 500));
        Buy(Daily, 5);
        Buy(Weekly, 4);
        Buy(Once, 1);
        server.Stop("1#");

        visitor = new Visitor(Practising.Server(new Characters(file))).Enter("Lin");
        Assert.Equal([0, 6, 0, -1], Left());
        Buy(Daily, 1);
        Assert.Equal("Sold out.", visitor.Last<cNotifyAlert>().msg);
        Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Assert.Equal([5, 6, 0, -1], Left());
        Player.World.Get<Days>().Skip(TimeSpan.FromDays(6));
        Assert.Equal([5, 10, 0, -1], Left());
    }

    [Fact]
    public void APersonalShopSellsOnlyWhatItShowsOnceAndOnlyWhenItIsOpen()
    {
        const int Honour = 19007;
        visitor.Say("shop", 201, new c_s_pShop_get_base_data { shopType = 2 });
        visitor.Wait();
        Assert.Empty(Last<s_c_pShop_base_data>(21).itemList);

        Player.World.Get<Growth>().Raise(Player, 22);
        visitor.Say(new cReqCommonLuaMsg { sysname = "shop", msgid = 201, payload = Array.Empty<byte>() });
        visitor.Wait();
        var shown = Last<s_c_pShop_base_data>(21).itemList.ConvertAll(slot => slot.itemIndex);
        var hidden = JsonDB.personal_shop_itemDBDict.First(row => row.Value._shop_type == 2 && !shown.Contains(row.Key)).Key;
        // What he cannot pay yet is still there when he can.
        Player.Role.Money[Honour] = 0;
        BuyOwn(shown[0]);
        Player.Reward(new Pile(Honour, 10_000));
        var before = Player.Count(Honour);
        foreach (var key in new[] { hidden, shown[0], shown[0] }) BuyOwn(key);
        Assert.Equal(before - JsonDB.Get_personal_shop_itemDB(shown[0])!._buy_cost_item_num, Player.Count(Honour));

        void BuyOwn(int key)
        {
            visitor.Say("shop", 202, new c_s_pShop_buy { shopType = 2, itemIndex = key });
            visitor.Wait();
        }
    }

    [Fact]
    public void NewGoodsComeWhenTheHourStrikesAlsoWhereClocksAreHalfAnHourOff()
    {
        var nine = new DateTimeOffset(2026, 9, 25, 9, 0, 0, TimeSpan.FromHours(5.5));
        visitor = new Visitor(Practising.Server(new Characters(null), nine)).Enter("Lin");
        Player.World.Get<Growth>().Raise(Player, 22);
        visitor.Say("shop", 201, new c_s_pShop_get_base_data { shopType = 2 });
        visitor.Wait();
        Assert.InRange(Last<s_c_pShop_base_data>(21).nextRefreshTm, 3500, 3600);
    }

    [Fact]
    public void NewStockIsFreeOnceADayAndCostsNothingWhileAllIsThere()
    {
        const int Medals = 11, Fee = 20;
        Player.World.Get<Growth>().Raise(Player, 30);
        var goods = JsonDB.shop_itemDBDict.Values.First(row => row is { _shopid: Medals, _buytimes: > 0, _buytimes_type: 0 });
        Player.Reward(new Pile(goods._moneyid, goods._price * 3), new Pile(Money.BoundJade, 2 * Fee));
        Assert.Equal(0, Restock(buys: false));
        Assert.Equal([0, Fee], new[] { Restock(), Restock() });
        Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Assert.Equal(0, Restock());

        int Restock(bool buys = true)
        {
            if (buys) Buy(goods._id, 1);
            var before = Player.Count(Money.BoundJade);
            visitor.Say("shop", 102, new C2S_ReqBuyItem { nshopid = Medals });
            visitor.Wait();
            return before - Player.Count(Money.BoundJade);
        }
    }

    private void Buy(int key, int count)
    {
        var goods = JsonDB.Get_shop_itemDB(key)!;
        visitor.Say("shop", 101, new C2S_ReqBuyItem { nshopid = goods._shopid, nid = key, nitemid = goods._itemid, nbuynum = count });
        visitor.Wait();
    }

    private T Last<T>(int talk) where T : ProtoRecord, new() => visitor.Records<T>(101, talk)[^1];

    private int[] Left()
    {
        visitor.Say("shop", 100, new C2S_ReqBuyItem { nshopid = 2 });
        visitor.Wait();
        var page = Last<shopitem>(0).listInfo;
        return [.. new[] { Daily, Weekly, Once, Unlimited }.Select(key => page.Single(goods => goods.itemkey == key).countleft)];
    }
}
