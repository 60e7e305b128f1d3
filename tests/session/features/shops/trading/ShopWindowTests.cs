using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;
using shopsystem;

namespace Lantern.Tests;

/// <summary>The shop window, the bazaar, the pedlar's pack and the healer's popup, as a player uses them.</summary>
public sealed class ShopWindowTests : Shopper
{
    private const int Draught = 10045, GemPouch = 3054, OldCoin = 1115, GearChest = 3051, Medal = 1114, MastersStone = 3002;

    [Fact]
    public void TheTraderSellsAsManyAsAreChosenByPlusMostAndPad()
    {
        Own(Money.Gold, 1000);
        var had = Player.Count(Draught);
        TalkTo("Trader Qiao");
        Press("Show me your goods");
        Hands.Wait(1);
        Press(Card("Small Healing Draught"));
        Assert.Contains($"You have {had}", Dialog.mName.Text);
        Sight.Is("""
            Buy
            Gives back 150 life, and never less than a fifth of yours.
            1 | Max
            Each | (money-gold) | 50
            Small Healing Draught You have 5 Any level | In all | (money-gold) | 50
            (button-grey) | Cancel | Buy
            """, Dialog);
        Sight.Is("""
            Shop
            Jade | Bound jade | • | Gems | Silver | (tab-sub-on) | Gold
            (tab-side-on) | Goods
            Fresh off the ferry. No haggling today!
            Small Healing Draught | Clear Water | Strength Wine | Dumplings
            Exchange
            Personal | [Small Healing Draught] | [Clear Water] | [Strength Wine] | [Dumplings]
            <32005> | (money-gold) | 50 | (money-gold) | 40 | (money-gold) | 300 | (money-gold) | 20
            Healing Draught | Mana Draught | Guarding Wine | Noodles
            [Healing Draught] | [Mana Draught] | [Guarding Wine] | [Noodles]
            (money-gold) | 1000
            (money-gold) | 220 | (money-gold) | 180 | (money-gold) | 300 | (money-gold) | 45
            """, Seen<ShopNewPanelView>()!);

        Assert.False(IsPriceLight("Small Healing Draught"));

        Press("more");
        Assert.Equal(("2", "100"), (Dialog.mNumInput.Text, Dialog.mPrice.Text));
        Press("Max");
        Assert.Equal("20", Dialog.mNumInput.Text);
        Assert.Contains("| In all | (money-gold) | 1000", Sight.Of(Dialog));
        Press("more");
        Assert.Contains("That is all you can buy.", Words);
        Press("20", "1", "2", "OK", "BuyButton");
        Assert.Equal((400, had + 12), (Player.Count(Money.Gold), Player.Count(Draught)));
        Assert.Null(Seen<BuySellData>());
    }

    [Fact]
    public void TheSecondTapOfTwoOnAGoodDoesNotBuyIt()
    {
        Own(Money.BoundJade, 100);
        Press("Shop", "Bound jade");
        Press(Card("Gem Pouch"));
        var buy = Hands.PlaceOn(Dialog.BuyButton);
        Press("Cancel");
        for (var i = 0; i < 2; i++)
        {
            Hands.Tap(buy);
            Hands.Wait(0.3f);
        }
        Hands.Wait(0.5f);
        Assert.Equal(100, Player.Count(Money.BoundJade));
        Hands.Tap(buy);
        Hands.Wait(0.5f);
        Assert.InRange(Player.Count(Money.BoundJade), 0, 99);
    }

    [Fact]
    public void TheSecondTapOfTwoOnALinkToAShopBuysNothingThere()
    {
        Command("/veteran");
        Own(Money.Prestige, 1000);
        Open(1318);
        Press("Make");
        Hands.Wait(0.5f);
        var link = Hands.PlaceOf("Prestige shop");
        Hands.Tap(link);
        Hands.Wait(0.2f);
        Hands.Tap(link);
        Hands.Wait(1);
        Assert.Equal(1000, Player.Count(Money.Prestige));
        Hands.Tap(link);
        Hands.Wait(0.5f);
        Assert.InRange(Player.Count(Money.Prestige), 0, 999);
    }

    [Fact]
    public void LimitedGoodsRunOutAndTheFreeOneLightsTheIconUntilItIsTaken()
    {
        Own(Money.BoundJade, 100);
        Hands.Wait(1.5f);
        Assert.True(RedPointTipsData.HasRedPoint(1227));
        Press("Shop", "Bound jade");
        Assert.Contains("(tab-sub-on) | Bound jade | • | Gems", Sight.Of(Seen<ShopNewPanelView>()!));
        Sight.Is("""
            Purse of Silver | • | Master's Stone | Perfect Stone | Cloud Shoes
            -25% | V3 | -20% | -50%
            [Purse of Silver 1/1] | [Master's Stone 10/10] | [Perfect Stone 2/2] | [Cloud Shoes]
            Daily limit | Weekly limit | Daily limit
            (money-jade-bound) | 0 | 12 | (money-jade-bound) | 9 | 50 | (money-jade-bound) | 40 | 10 | (money-jade-bound) | 5
            Gem Pouch | Fine Gear Chest | Revival Charm | Loudspeaker Horn
            -20% | -50% | -50% | -50%
            [Gem Pouch 5/5] | [Fine Gear Chest 1/1] | [Revival Charm] | [Loudspeaker Horn]
            Daily limit | Once only
            5 | (money-jade-bound) | 4 | 40 | (money-jade-bound) | 20 | 40 | (money-jade-bound) | 20 | 20 | (money-jade-bound) | 10
            """, Seen<ShopNewPanelView>()!.middleItem_grid);
        Assert.Contains(Hands.Words(Card("Gem Pouch").Node), text => text.Contains("Daily limit"));
        Press(Card("Gem Pouch"));
        Press("Max", "BuyButton");
        Assert.Equal((80, 5), (Player.Count(Money.BoundJade), Player.Count(GemPouch)));
        Assert.True(Card("Gem Pouch").hasGet_go.Active);
        Press(Card("Gem Pouch"));
        Assert.Null(Seen<BuySellData>());
        Assert.Contains("Sold out.", Words);
        Assert.Contains("(stamp-sold-out) | [Gem Pouch 0/5!]", Sight.Of(Seen<ShopNewPanelView>()!));
        Assert.Contains("\n(money-jade-bound) | 80\n", Sight.Of(Seen<ShopNewPanelView>()!));
        Press("Personal");
        Assert.DoesNotContain("V3", Words);
        Press("Goods", "Bound jade");

        Assert.True(Player.Pay(new Pile(Money.BoundJade, 80)));
        Press(Card("Purse of Silver"));
        Assert.Equal(ColorFormatHelper.GetActiveAttrLabColor(true), Dialog.mPrice.Colour);
        Press("BuyButton");
        Hands.Wait(1.5f);
        Assert.False(RedPointTipsData.HasRedPoint(1227));
        Assert.DoesNotContain("•", Sight.Of(Seen<ShopNewPanelView>()!));

        Press("Recharge");
        Assert.Contains("$30", Words);
    }

    [Fact]
    public void OpenedForAThingItAsksOnceScrollsThereAndMakesOnlyTheCardsThatAreSeen()
    {
        var far = JsonDB.shop_itemDBDict.Values.Where(goods => goods._shopid == 1).ElementAt(60);
        Open(102602, $"{far._itemid}_1");
        Assert.Single(Sent<C2S_ReqBuyItem>("shop", 100));
        Assert.Contains(Hands.Buttons(), button => button.Node.IsBelow(Card(far._name).Node));
        Assert.InRange(Seen<ShopNewPanelView>()!.middleItem_grid.Node.GetAllBelow<GoodsCard>().Count, 8, 12);

        var place = Card(far._name).Node.Position.X;
        Press("leftClick_go");
        Assert.True(Card(far._name).Node.Position.X > place);
        // Whoever comes back to the shop begins with its first goods.
        Press("Bound jade", "Jade");
        Assert.DoesNotContain(Cards(), card => card.name_lbl.Text.Contains(far._name));

        Press("close");
        Open(102602, $"{GemPouch}_2");
        Assert.Equal(2, Seen<ShopNewPanelView>()!.curShopId);
        Assert.NotNull(Card("Gem Pouch"));
    }

    [Fact]
    public void AnExchangeAndTheBazaarSellForTokensAndRestock()
    {
        Own(OldCoin, 5);
        Own(Medal, 10);
        Own(Money.BoundJade, 20);
        Open(1227);
        Press("exchangeShop_go");
        Sight.Is("""
            Shop
            Goods | (tab-sub-on) | Collector | Hunters | Treasury | Packets | Gear hunt | Jade hunt
            Fresh off the ferry. No haggling today!
            Gear Chest | Gem Pouch | Errand Token | Wicker Basket
            (tab-side-on) | Exchange
            Personal | [Gear Chest 2/2] | [Gem Pouch] | [Errand Token] | [Wicker Basket]
            (31184) | 2 | (31184) | 1 | (31184) | 1 | (31184) | 16
            <32005> | Exchange | Exchange | Exchange | Exchange
            Pedlar's Basket | Stage Ticket | Collar Bell | Talisman Pouch
            [Pedlar's Basket] | [Stage Ticket] | [Collar Bell] | [Talisman Pouch]
            (1115) | 5
            (31184) | 5 | (31184) | 2 | (31184) | 2 | (31184) | 4
            Restock | Exchange | Exchange | Exchange | Exchange
            """, Seen<ShopNewPanelView>()!);
        Assert.True(IsPriceLight("Gear Chest"));
        var chests = Player.Count(GearChest);
        Press(Card("Gear Chest"));
        Press("BuyButton");
        Assert.Equal((3, chests + 1), (Player.Count(OldCoin), Player.Count(GearChest)));
        Assert.False(Seen<ShopNewPanelView>()!.restock_go.Active);
        Press("Restock");
        Assert.True(Seen<ShopNewPanelView>()! is { restock_go.Active: true, restockNum_lbl.Text: "20" });
        Press("close");
        // The word about the first purchase lies over the icons for ten seconds.
        Hands.Wait(11);
        Press("Fair", "Bazaar");
        Hands.Wait(1);
        Press("Exchange", "Medals");
        Sight.Is("""
            (1114) | Border Medal | 10 | Restock
            (1115) | Collector
            Master's Stone | Perfect Stone | Wishing Star | Royal Treasure Map
            (money-hunt) | Hunters | New
            [Master's Stone 3] | [Perfect Stone] | [Wishing Star] | [Royal Treasure Map]
            (money-merit) | Treasury
            (money-packet) | Packets | Left 2/2
            (30493) | 10/2 | (30493) | 10/3 | (30493) | 10/2 | (30493) | 10/4
            (1114) | (tab-side-on) | Medals
            Beast Shell
            (money-hunt-gear) | Gear hunt
            (money-hunt-jade) | Jade hunt | [Beast Shell]
            (30493) | 10/1
            """, Seen<MallPanelData>()!);
        Assert.Equal(["Medals"], Ui.Root.GetAllBelow<MallTagItemData>(inactive: false)
            .Where(shop => shop.bg_spr.SpriteName == "btn_dalanse11").Select(shop => shop.name_lbl.Text));

        foreach (var asks in new[] { false, true })
        {
            Press(Card("Master's Stone"));
            Press("Max", "BuyButton");
            Press("Collector", "Medals");
            Assert.True(Card("Master's Stone").hasGet_go.Active);
            Press("Restock");
            Assert.Equal(asks, Words.Contains("for 20 bound jade?"));
            if (asks) Press(new TipParam().RButtonFont!);
            Assert.False(Card("Master's Stone").hasGet_go.Active);
        }
        Assert.Equal((2, 12, 0), (Player.Count(Medal), Player.Count(MastersStone), Player.Count(Money.BoundJade)));
        Assert.Equal("[FF0000FF]2[-]/3", Card("Perfect Stone").price_lbl.Text);
        // Late goods of another shop are not shown in this one.
        Tell(101, 0, new shopitem { shopid = 1 });
        Assert.Equal("2/2", Card("Master's Stone").price_lbl.Text);
        Assert.Contains("(1114) | Border Medal | 2 | Restock", Sight.Of(Seen<MallPanelData>()!));
        Player.Pay(new Pile(Medal, 2));
        Hands.Wait(0.5f);
        Assert.Equal("[FF0000FF]0[-]/2", Card("Master's Stone").price_lbl.Text);

        Press("Points", "Exchange");
        Assert.NotEmpty(Cards());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APersonalShopSellsEachPlaceOnceAndRenewsForAFeeAndByItsTimer(bool pack)
    {
        Own(Money.Silver, 50_000);
        Own(Money.BoundJade, 5);
        var time = Player.World.Time;
        Player.World.Get<Days>().Skip(TimeSpan.FromSeconds(3600 - time.Minute * 60 - time.Second - 20));
        var goods = JsonDB.personal_shop_itemDBDict.Where(row => row.Value._shop_type == 1).Select(row => row.Key).Take(8);
        Player.Keep<PersonalShops.PersonalShelves>().Shelves[1] = new() { Goods = [.. goods], Until = Player.World.Seconds + 20 };
        if (pack) TalkTo("Trader Qiao");
        Press(pack ? ["What is in your pack?"] : ["Shop", "Personal"]);
        Hands.Wait(0.5f);
        int Bought() => Cards().Count(card => card.hasGet_go.Active);

        var price = int.Parse(Cards()[0].price_lbl.Text);
        Sight.Is("""
            Washing Crystal
            [Washing Crystal 3]
            (money-silver) | 1080
            Buy
            """, Cards()[^1]);
        string Page() => Sight.Of(pack ? Seen<SuiShenShopPanelView>()! : Seen<ShopNewPanelView>()!);
        var page = Page();
        Assert.Contains("(money-silver) | 50000 | (money-jade-bound) | 5\n", page);
        Assert.Contains("New goods | (money-jade-bound) | 5 |", page);
        Assert.Contains("(tab-sub-on) | Silver | Honour | Fashion | Secret arts | Prestige", page);
        Press(Cards()[0]);
        Assert.Equal((8, 1, 50_000 - price), (Cards().Count, Bought(), Player.Count(Money.Silver)));
        Assert.Contains($"(money-silver) | {50_000 - price} | (money-jade-bound) | 5\n", Page());
        Tell(101, 21, new s_c_pShop_base_data { shopType = 2, refreshCostNum = -1 });
        Assert.Equal(8, Cards().Count);

        // The second tap of two pays for no other goods.
        Own(Money.BoundJade, 10);
        var renew = Hands.PlaceOf("New goods");
        Hands.Tap(renew);
        Hands.Tap(renew);
        Hands.Wait(0.5f);
        Assert.Equal((0, 5), (Bought(), Player.Count(Money.BoundJade)));
        Press(Cards()[0]);
        Assert.Equal(1, Bought());
        Assert.True(Hands.WaitFor(() => Bought() == 0, 22));
        Assert.True(Hands.WaitFor(() => Words.Contains("New goods in 59:5"), 3));
        if (!pack) return;
        Tap(Seen<SuiShenShopPanelView>()!.rightMoney_go);
        Hands.Wait(0.5f);
        Assert.Contains("Bound jade", Words);
    }

    [Fact]
    public void ATabForgetsItsLockAndALatePageLeavesAnotherKindAlone()
    {
        JsonDB.GodPowerShopDBDict.Clear();
        foreach (var shop in new[] { 9, 8, 7 })
        {
            JsonDB.GodPowerShopDBDict[shop] = new() { _goodsId = shop, _shopId = shop, _itemId = GearChest, _limitBuyType = 3 };
        }
        JsonDB.GodPowerEquipPublicDBDict[1] = new() { _shopOpen = "7;100;Gear|9;300;Finer gear" };
        ModelManager.Instance.Get<DataLibrary.GodPowerEquipPanelLogic>().godPowerEquipData = new() { nGodPowerValue = 150 };
        UIManager.OpenPanel(ShopNewPanelView.PanelName, new Dictionary<string, object> { ["ShopType"] = 4 });
        Hands.Wait(1.5f);
        Assert.True(Sent<GodPowerEquip.C_S_GodPowerShopPanel>("GodPowerEquip", 106) is [{ nShopId: 7 }]);
        var counts =
            new GodPowerEquip.S_C_GodPowerShopPanel { shopList = { new() { nGoodsId = 7, nRemainBuyCount = 1, nTotalBuyCount = 3 } } };
        MsgDispatch.SendMsg("GodPowerEquipPanelLogic_UpdateShopPanelData", counts, true);
        var window = Seen<ShopNewPanelView>()!;
        bool[] Locks() => [.. window.Node.GetAllBelow<ShopUpMenuItemView>(inactive: false).Select(tab => tab.lock_go.Active)];
        Assert.Equal([false, true], Locks());
        Assert.Contains("This week 1/3", Words);
        Sight.Is("""
            Shop
            (lock)
            Goods | (tab-sub-on) | God power 100 | God power 300
            Fresh off the ferry. No haggling today!
            Gear Chest
            Exchange
            Personal | [Gear Chest]
            This week 1/3
            <32005> | 0
            (money-power) | 0
            Recharge
            """, window);

        Press("Personal");
        Assert.DoesNotContain(true, Locks());
        Tell(101, 0, new shopitem { shopid = 1 });
        Assert.Equal(8, Cards().Count);
    }

    [Fact]
    public void TheHealerSellsPotionsButNotBeforeHerOfferHasCome()
    {
        Own(Money.Silver, 1000);
        MsgDispatch.SendMsg(LocalMsgType.LOCALQUICKBUY,
            new Dictionary<string, object> { ["windowid"] = 69, ["talkid"] = 0, ["msg"] = "3054,1?x" }, true);
        Seen<BuyPlugs>()!.Buy_Click();
        Hands.Wait(0.5f);
        Assert.Empty(Sent<C2S_ReqBuyItem>("shop", 101));
        Assert.Contains("not sold here: 3054", Words);
        Assert.Null(Seen<BuyPlugs>());

        TalkTo("Healer Su");
        Assert.Contains("Buy: Heart Draught", Words); // the strongest that he may drink
        Press("Buy: Mana Draught");
        var popup = Seen<BuyPlugs>()!;
        popup.mSlider.Value = 1;
        Assert.Equal("999", popup.CountInput.Value);
        Tap(popup.CountInput.Node);
        Hands.Type("4");
        Hands.Wait(0.2f);
        popup.Jia_Click();
        popup.Jia_Click();
        popup.Jian_Click();
        Assert.Equal("900", popup.mTotalPriceLabel.Text);
        Sight.Is("""
            Quick Buy
            Mana Draught is in stock.
            Each | 180
            [Mana Draught] | 5
            In all | (money-silver) | 900
            Mana Draught
            (button-grey) | Cancel | Buy
            """, popup);
        Press("Buy");
        Assert.Equal(100, Player.Count(Money.Silver));
    }

    /// <summary>As it has to be on a dark card; on a golden button it is dark.</summary>
    private static bool IsPriceLight(string goods) => Card(goods).price_lbl.Colour.R > 0.5f;
}
