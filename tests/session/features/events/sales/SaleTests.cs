using GameActivity;
using GameActivity2;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class SaleTests : MainScreen
{
    private const int Chest = 3052, Lantern = 4201, FirstOffer = 2000201, ChestOffer = 2000203;

    [Fact]
    public void TheFlashSaleSellsUntilItsLimitAndNoMore()
    {
        Command("/veteran");
        SystemOpenUtil.OpenPanel(10015);
        Hands.Wait(1);
        var panel = Ui.Root.GetBelow<xsqgpanelData>(inactive: false)!;
        Assert.NotEqual(Global.GetTip("F_C_D_11379") + TimeFormatHelper.ConvertTime(0, false, false), panel.timer_lbl.Text);
        var (jade, chests) = (Player.Count(Money.Jade), Player.Count(Chest));
        foreach (var count in new[] { 2, 2, -1, 1, 1 })
        {
            ToServer.GameActivity.BuyActivityGoods(new() { nID = ChestOffer, nBuyNum = count });
            Hands.Wait(0.3f);
        }
        Assert.Equal((jade - 54, chests + 3), (Player.Count(Money.Jade), Player.Count(Chest)));
        Assert.Equal(0, panel.buyCount[ChestOffer].nLeftCount);
        panel.buyItems[ChestOffer].ClickItem();
        Hands.Wait(0.3f);
        Assert.Contains("Sold out", string.Join('\n', Hands.Words(Ui.Root.GetBelow<BuySellData>(inactive: false)!.Node)));
        UIManager.GetInstance().Close(BuySellData.PanelName);

        Command("/day");
        ToServer.GameActivity.BuyActivityGoods(new() { nID = ChestOffer, nBuyNum = 1 });
        Hands.Wait(0.3f);
        Assert.Equal(chests + 4, Player.Count(Chest));

        // A second page leaves no cards of the first behind, and offers of unknown things break nothing.
        var page = new NotifyPanelInfo { nInfo = new(), goodInfo = new() };
        page.goodInfo.goodList.AddRange([new() { nID = FirstOffer, nItemID = 1217, nPrice = 30, nOriPrice = 100 }, new() { nID = 5, nItemID = 999999 }, new()]);
        Tell(61, 2, page);
        Assert.Equal(2, panel.item_grid.GetChildList().Count);
        Assert.Equal("30% of the price", panel.buyItems[FirstOffer].discount_lbl.Text);
        Assert.Null(panel.buyItems[5].goodCount);
    }

    [Fact]
    public void DeedsCountInATeamAloneAndTheirRewardIsPaidOnce()
    {
        Command("/veteran");
        var friend = World.Server.World.Players.First(player =>
            player.IsCompany && player.Role.Nation == Player.Role.Nation && !World.Server.World.Get<Teams>().Has(player));
        var deeds = Player.Today<TeamExperts.TeamDeeds>();
        Player.Did(Deed.Gathered, count: 5);
        Assert.Equal(0, deeds.GetValueOrDefault(5));
        World.Server.World.Get<Teams>().Make(Player);
        Assert.True(World.Server.World.Get<Teams>().Join(friend, Player));
        Player.Did(Deed.Gathered, count: 5);

        UIManager.OpenPanel("cheerexpertpanel");
        Hands.Wait(1);
        var panel = Ui.Root.GetBelow<CheerExpertPanelData>(inactive: false)!;
        Assert.Equal(5, deeds[5]);
        var (silver, lanterns) = (Player.Count(Money.Silver), Player.Count(Lantern));
        foreach (var id in new[] { 5, 5, 4, 77 })
        {
            ToServer.GameActivity.ClaimTeamExpertTask(new() { id = id });
            Hands.Wait(0.3f);
        }
        Assert.Equal((silver + 1000, lanterns + 3), (Player.Count(Money.Silver), Player.Count(Lantern)));

        var news = new s_c_teamMan_base_data();
        Tell(61, 59, news);
        Assert.Null(panel.fristData);
        news.taskList.AddRange([new() { id = 5, state = 2 }, new() { id = 3 }, new() { id = 4, state = 1 }, new() { id = 1, state = 1 }, new() { id = 2, state = 7 }]);
        Tell(61, 59, news);
        Assert.Equal([1, 4, 3, 2, 5], panel.itemList.Select(row => row.mId));

        // The way to a task leaves the list open.
        Tell(61, 59, new s_c_teamMan_base_data { taskList = [new() { id = 3, link = Functions.Recharge }] });
        panel.GoClick();
        Hands.Wait(0.5f);
        Assert.True(Ui.Root.GetBelow<VIPPanelBaseView>(inactive: false));
        Assert.False(panel.Destroyed);
    }
}
