using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class GuildShopPanelTests : InAGuild
{
    private const int Banner = 2058;

    /// <summary>Of the banners there are eight, and two for each member.</summary>
    [Theory]
    [InlineData(200, 2)]
    [InlineData(39, 1)]
    public void TheMostIsWhatTheShopSellsHimAndHeCanPay(int contribution, int bought)
    {
        var world = World.Server.World;
        world.Get<Growth>().Raise(Player, 20);
        world.Get<Guilds>().Join(Player, world.Get<Guilds>().Find("Lamplighters")!);
        Assert.True(Player.Pay(new Pile(Guilds.Contribution, Player.Count(Guilds.Contribution) - contribution)));
        Hands.Wait(1);
        SystemOpenUtil.OpenPanel(107803);
        Hands.Wait(1);
        var before = Player.Count(Banner);
        var banners = Ui.Root.GetAllBelow<GangShopItemView>().First(cell => cell.mItemId == Banner);
        banners.BuyClick();
        Hands.Wait(0.5f);
        Hands.Tap("Max");
        Hands.Tap("BuyButton");
        Hands.Wait(0.5f);
        Assert.Equal((before + bought, 8 - bought, 2 - bought), (Player.Count(Banner), banners.nRemainNum, banners.mHaveTime));
    }

    [Fact]
    public void TheShelvesSayWhatIsLeftForAllAndForHim()
    {
        Join(20, Guilds.Deputy);
        Have(Guilds.Contribution, 300);
        Have(Money.Silver, 4000);
        Guilds.Give(Guild, Guilds.Funds, 5000);
        var shop = Show<BangPaiShopPanelView>(107803);
        Sight.Is("""
            Guild Shop
            Purchases left today: 30 | This delivery | (tab-sub-on) | x1 | x2 | x3
            Members only. I know all your faces.
            Pig Feed | Plum Wine | Reed Wine
            [Pig Feed] | [Plum Wine] | [Reed Wine]
            In stock: 60 | In stock: 30 | In stock: 20
            For you: 20 | For you: 6 | For you: 4
            <32004> | (money-contribution) | 4 | (money-silver) | 40 | (money-contribution) | 8 | (money-silver) | 80 | (money-contribution) | 16 | (money-silver) | 160
            Healing Draught | Guild Banner | Marsh Truffle
            [Healing Draught] | [Guild Banner] | [Marsh Truffle]
            (money-contribution) | 300
            In stock: 60 | In stock: 8 | In stock: 12
            (money-silver) | 4000 | For you: 20 | For you: 2 | For you: 3
            New goods at 06:00:00 | (money-contribution) | 4 | (money-silver) | 40 | (money-contribution) | 20 | (money-silver) | 200 | (money-contribution) | 20 | (money-silver) | 200
            """, shop);
        ToServer.GuildWineShop.BuyGuildShopGoods(new() { nItemID = Banner, nNum = 2 });
        Hands.Wait(0.5f);
        string[] bought = ["left today: 28", "\n(money-contribution) | 260\nIn stock: 60 | In stock: 6 |", "\n(money-silver) | 3600 | For you: 20 | For you: 0 |"];
        Assert.All(bought, line => Assert.Contains(line, Sight.Of(shop.Node)));

        Tap(shop.two_go);
        Hands.Wait(0.5f);
        Assert.Contains("Pay 300 of the guild's funds to have 2 times the usual goods brought at once?", Words);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Contains("x1 | (tab-sub-on) | x2", Sight.Of(shop.Node));
        Assert.Contains("In stock: 120 | In stock: 60 | In stock: 40", Sight.Of(shop.Node));

        // While he thinks about three times, another officer raises the shop: that question goes, and the next one names the new price.
        Tap(shop.three_go);
        Hands.Wait(0.5f);
        Assert.Contains("Pay 600 of the guild's funds", Words);
        Guild.Buildings[Guild.WineShop]++;
        World.Server.World.Get<GuildCellar>().RaisedBuilding(Player, Guild.WineShop);
        Hands.Wait(0.5f);
        Assert.False(CommTipData.IsAsking);
        Tap(shop.three_go);
        Hands.Wait(0.5f);
        Assert.Contains("Pay 1000 of the guild's funds", Words);

        // The next delivery comes while he looks.
        World.Server.World.Get<Days>().Skip(TimeSpan.FromHours(12));
        Hands.Wait(2.5f);
        Assert.Contains("In stock: 60 | In stock: 30 | In stock: 20", Sight.Of(shop.Node));
    }
}
