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
        Sight.Is("""
            Flash Sale
            Strengthening Stone | Gem Pouch | Fine Gear Chest | Pedlar's Basket
            Cheap until tomorrow. Then I come to my senses. | 30% of the price | 30% of the price | 40% of the price | 50% of the price
            [Strengthening Stone] | [Gem Pouch] | [Fine Gear Chest] | [Pedlar's Basket]
            Left 20/20 | Left 5/5 | Left 3/3 | Left 2/2
            10 | (money-jade) | 3 | 20 | (money-jade) | 6 | 45 | (money-jade) | 18 | 40 | (money-jade) | 20
            <32005>
            Washing Crystal | Sage's Incense | Wheel Token | Lucky Parcel
            50% of the price | 50% of the price | 40% of the price | 40% of the price
            [Washing Crystal] | [Sage's Incense] | [Wheel Token] | [Lucky Parcel]
            New every morning at five, a few for each guest. | Left 10/10 | Left 5/5 | Left 5/5 | Left 5/5
            Time: __:__:__ | 8 | (money-jade) | 4 | 10 | (money-jade) | 5 | 15 | (money-jade) | 6 | 20 | (money-jade) | 8
            (money-jade) | 20300
            """, panel);
        var (jade, chests) = (Player.Count(Money.Jade), Player.Count(Chest));
        foreach (var count in new[] { 2, 2, -1, 1, 1 })
        {
            ToServer.GameActivity.BuyActivityGoods(new() { nID = ChestOffer, nBuyNum = count });
            Hands.Wait(0.3f);
        }
        Assert.Equal((jade - 54, chests + 3), (Player.Count(Money.Jade), Player.Count(Chest)));
        Assert.Equal((0, 0), (panel.buyCount[ChestOffer].nLeftCount, panel.buyCount[ChestOffer].nSingleMaxBuy));
        Assert.Contains("""
            Left 20/20 | Left 5/5 | Left 0/3 | Left 2/2
            10 | (money-jade) | 3 | 20 | (money-jade) | 6 | 45 | (money-jade) | (grey) | 18 | 40 | (money-jade) | 20
            """, Sight.Of(panel));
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
        Sight.Is("""
            Teamwork
            Rewards
            Better Together
            [Fine Gear Chest] | [Gem Pouch] | [Paper Lantern]
            What you do in a team counts here until Monday.
            Ends in __ d __:__:__
            Defeat 150 monsters in a team | •
            [Silver 5000] | [Gem Pouch] | Claim
            100% | 150 / 150
            Gather 5 plants in a team | •
            [Silver 1000] | [Paper Lantern 3] | Claim
            100% | 5 / 5
            Defeat 2 bosses in a team
            [Gear Chest] | [Paper Lantern 5] | Go
            0% | 0 / 2
            Defeat 10 bosses in a team
            [Fine Gear Chest] | [Paper Lantern 10] | Go
            0% | 0 / 10
            """, panel);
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
        TeamManNode first = new() { id = 3, link = Functions.Recharge }, second = new() { id = 4, link = Functions.Bag };
        Tell(61, 59, new s_c_teamMan_base_data { taskList = [second, first] });
        panel.GoClick();
        Hands.Wait(0.5f);
        Assert.True(Ui.Root.GetBelow<VIPPanelBaseView>(inactive: false));
        Assert.False(panel.Destroyed);
    }

    [Fact]
    public void WhoeverHasNoTeamForATaskIsLedToTheTeams()
    {
        Command("/veteran");
        UIManager.OpenPanel("cheerexpertpanel");
        Hands.Wait(1);
        Ui.Root.GetBelow<CheerExpertPanelData>(inactive: false)!.itemList.First(row => row.mState == 0).GoClick();
        Hands.Wait(1);
        Assert.True(Ui.Root.GetBelow<TeamListData>(inactive: false));
    }
}
