using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class GuildShopPanelTests : MainScreen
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
}
