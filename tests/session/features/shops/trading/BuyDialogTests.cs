using GameActivity;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class BuyDialogTests : Shopper
{
    private const int Charm = 1602, Shoes = 1132, Stone = 1217, OldCoin = 1115, Basket = 4654;

    private static NotifyGoodCount Goods => new() { nID = 7, nItemID = Stone, nPrice = 10, nLeftCount = 5 };

    [Fact]
    public void JadeMakesUpForBoundJadeAndWithoutJadeARechargeIsOffered()
    {
        Own(Money.BoundJade, 30);
        Own(Money.Jade, 35);
        var had = Player.Count(Charm);
        var picture = PictureOf(Charm);
        Buy($"{Charm}_2");
        Assert.False(Dialog.scalePrice1_2.Active);
        Assert.Same(picture, Dialog.mICON.MainTexture);
        Press("Max");
        Assert.Equal(("3", "30", "30"), (Dialog.mNumInput.Text, Dialog.mPrice.Text, Dialog.price1_2.Text));
        Assert.Contains("| In all | (money-jade-bound) | 30 | + | (money-jade) | 30", Sight.Of(Dialog));
        Press("BuyButton");
        Assert.Equal((0, 5, had + 3), (Player.Count(Money.BoundJade), Player.Count(Money.Jade), Player.Count(Charm)));
        Buy($"{Charm}_2");
        Assert.Equal(("20", false), (Dialog.mPrice.Text, Dialog.scalePrice1_2.Active));
        Press("Cancel");

        Buy($"{Charm}_1");
        Press("BuyButton");
        Assert.Contains("Not enough jade. Recharge now?", Words);
        Press("Cancel");
        Assert.Equal((5, had + 3), (Player.Count(Money.Jade), Player.Count(Charm)));
    }

    [Fact]
    public void AShortageOfCoinsLeadsToTheirDialogWhichOutlivesTheOneBefore()
    {
        Own(OldCoin, 0);
        Own(Money.BoundJade, 100_000);
        Buy($"{Basket}_5_-1_true");
        Assert.Equal("Exchange", Dialog.buy_lbl.Text);
        Assert.Contains("| In all | (1115) | 16!", Sight.Of(Dialog));
        Press("BuyButton");
        Hands.Wait(0.5f);
        Assert.Contains("You have 0", Dialog.mName.Text);
        Press("Max", "BuyButton");
        Assert.Equal(JsonDB.shop_itemDBDict.Values.First(goods => goods._itemid == OldCoin)._maxbuycount, Player.Count(OldCoin));
    }

    [Fact]
    public void TheFlyingShoesAndTheTipOfAThingLeadToIt()
    {
        Own(Shoes, 0);
        Own(Money.BoundJade, 100);
        Press("Elder Wen", "shoesFly_go", "more", "BuyButton");
        Assert.Equal(2, Player.Count(Shoes));

        Global.ShowItemTips(Stone);
        Hands.Wait(1);
        Press("Bound jade shop");
        Hands.Wait(0.5f);
        Assert.Contains("Strengthening Stone", Dialog.mName.Text);
        Assert.Contains("You have", Dialog.mName.Text);
        Press("source");
        Hands.Wait(0.5f);
        Assert.Contains("Bound jade shop", Words);
    }

    /// <summary>The panel below; the request; the most that can be chosen.</summary>
    [Theory]
    [InlineData("", 500, 4)]
    [InlineData("ganenpanel", 900, 3)]
    [InlineData("DonationPointsPanel(Clone)", 900, 3)]
    [InlineData("DayDayUpExchangePanel", 802, 3)]
    public void GoodsOfAnActivityAreBoughtAsThePanelBelowWants(string below, int request, int most)
    {
        Own(Money.Jade, 45);
        var panel = new Node(below);
        Buy(below.Length == 0 ? Goods
            : new Dictionary<string, object> { ["info"] = Goods, ["notifyGoodCount"] = Goods, ["personScore"] = 39 });
        panel.Destroy();
        Press("Max", "BuyButton");
        var order = Assert.Single(Sent<C2S_BuyItem>("GameActivity", request));
        Assert.Equal((7, most), (order.nID, order.nBuyNum));
        Assert.Equal(below.StartsWith("Donation"), Seen<BuySellData>() != null);
    }

    [Fact]
    public void EachOtherKindOfGoodsHasItsOwnRequest()
    {
        Own(Money.BoundJade, 1000);
        Own(Money.Jade, 0);
        BuyMost("HDRankPanel", new Dictionary<string, object> { ["info"] = Goods, ["activetyId"] = 12 });
        Assert.True(Sent<c2s_rank_act_buy>("GameActivity", 530) is [{ actType: 12, id: 7, buyNum: 5 }]);

        BuyMost("TreasuresTowerPanel", new Dictionary<string, object>
        {
            ["id"] = Stone, ["itemIndex"] = 4002, ["price"] = 3, ["BuyTime"] = 9, ["DuiHuan"] = true, ["canBuyMax"] = 6,
        });
        Assert.True(Sent<GameActivity2.C_S_MysteryShopBuyItem>("GameActivity", 1036) is [{ nId: 4, nType: 2, nBuyCnt: 6 }]);

        BuyMost("CustomBuiltWelfarePanel", new Dictionary<string, object>
        {
            ["goodsId"] = 31, ["itemID"] = Stone, ["useItemNum"] = 300, ["useItemID"] = Money.BoundJade, ["nCanBuyTimes"] = -1,
        });
        Assert.True(Sent<BlueDiamond.C_S_BuyGoods>("BlueDiamond", 105) is [{ nGoodsId: 31, nBuyTimes: 3 }]);

        BuyMost("", new GangShopItemView { mItemId = Stone, nRemainNum = 4, mHaveTime = 2 });
        Assert.True(Sent<GuildWineShop.C_S_Buy>("GuildWineShop", 102) is [{ nItemID: Stone, nNum: 2 }]);

        foreach (var currency in new[] { Money.BoundJade, Money.Jade })
        {
            BuyMost("", BuySellItemData.Of(
                new() { _goodsId = 8, _itemId = Stone, _consumeItemId = currency, _consumeNum = 100, _limitNum = 5 }, 2, 5));
        }
        Assert.True(Sent<GodPowerEquip.C_S_BuyShopGoods>("GodPowerEquip", 107) is [{ nGoodsId: 8, nBuyNum: 2 }]);
        Assert.Contains("Recharge now?", Words);
    }

    [Theory]
    [InlineData("1217")]
    [InlineData("987654_2")]
    [InlineData(5)]
    public void WhatNoShopSellsBuysNothing(object goods)
    {
        Buy(goods);
        Assert.Equal("", Dialog.mPrice.Text);
        Press("BuyButton");
        Assert.Empty(Sent<shopsystem.C2S_ReqBuyItem>("shop", 101));
    }

    private void Buy(object goods)
    {
        BuyDialog.Open(goods);
        Assert.True(Hands.WaitFor(() => Seen<BuySellData>()));
        Hands.Wait(0.3f);
    }

    private void BuyMost(string below, object goods)
    {
        var panel = new Node(below);
        Buy(goods);
        Press("Max", "BuyButton");
        panel.DestroyNow();
    }
}
