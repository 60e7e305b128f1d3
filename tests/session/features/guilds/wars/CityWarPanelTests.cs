using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>The panels of a war for a city, at a player's hands.</summary>
public sealed class CityWarPanelTests : MainScreen
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBattleShowsItsPointsAndAtTheEndItsReport(bool dead)
    {
        Command("/level 50");
        Command("/guild 213");
        Command("/start citywar");
        Hands.Wait(1);
        Tap(Ui.Root.GetBelow<WarStartPanelView>(inactive: false)!.fly_go);
        Hands.Wait(12);
        Assert.Equal("citywar", Global.GetMapID());
        var battle = FactionBattlePanelView.Instance!;
        Assert.True(battle.ControlShow.ActiveSelf);

        var world = World.Server.World;
        var enemy = Player.Place!.Players.First(other => other.Side != Player.Side && !other.Dead);
        world.Get<Wounds>().Strike(Player, enemy, enemy.Life);
        Hands.Wait(0.5f);
        Assert.Equal("1", battle.enemyDelNum_lbl.Text);
        if (dead) world.Get<Wounds>().Strike(enemy, Player, Player.Life);
        Command("/end citywar");
        Hands.Wait(4);
        Assert.False(battle.ControlShow.ActiveSelf);
        Tap(Ui.Root.GetBelow<BattleFieldReportView>(inactive: false)!.tuiChuBtn_go);
        Hands.Wait(5);
        Assert.NotEqual("citywar", Global.GetMapID());
    }

    [Fact]
    public void TheWayOutLeadsOffTheField()
    {
        Command("/level 50");
        Command("/guild 213");
        Command("/start citywar");
        Hands.Wait(1);
        Tap(Ui.Root.GetBelow<WarStartPanelView>(inactive: false)!.fly_go);
        Hands.Wait(12);
        var battle = FactionBattlePanelView.Instance!;
        Tap(battle.Likaibtn_go);
        Hands.Wait(1);
        Hands.Tap("OK");
        Hands.Wait(5);
        Assert.NotEqual("citywar", Global.GetMapID());
        Assert.False(battle.ControlShow.ActiveSelf);

        // Whoever comes back sees how much is left of it, and fights by himself again.
        Hands.Wait(20);
        Hands.Tap("mGuildDomainWar");
        Hands.Wait(1);
        Tap(Ui.Root.GetBelow<WarStartPanelView>(inactive: false)!.fly_go);
        Hands.Wait(8);
        Assert.True(HookController.instance!.mIsHooking);
        var war = World.Server.World.Get<Instances>().Of(Player)!;
        Assert.InRange(battle.lefttime - (war.Seconds - war.Elapsed), -3, 3);
    }

    [Fact]
    public void WhatThePageOfACityPromisesIsPaidOnce()
    {
        Command("/level 50");
        Command("/guild 213");
        var world = World.Server.World;
        var guild = world.Get<Guilds>().Of(Player)!;
        UIManager.OpenPanel("territoryrewardpanel");
        Hands.Wait(1);
        Assert.Contains("Your guild holds no city.", Words);
        UIManager.GetInstance().Close("territoryrewardpanel");

        world.Get<Domains>().Take(Maps.RoyalCity, guild);
        UIManager.OpenPanel("territoryrewardpanel");
        Hands.Wait(1);
        var panel = Ui.Root.GetBelow<TerritoryRewardPanelView>(inactive: false)!;
        Assert.Equal("Silver: 6000", panel.todayGet_lbl.Text);

        var (silver, funds) = (Player.Count(Money.Silver), guild.Funds);
        foreach (var claim in (Node[])[panel.GetPersonAwardBtn_go, panel.GetGuildAwardBtn_go])
        {
            Tap(claim);
            Hands.Wait(0.5f);
            Assert.False(CanTap(claim));
        }
        Assert.Equal((silver + 6000, funds + 1500), (Player.Count(Money.Silver), guild.Funds));
    }

    [Fact]
    public void ThoseWhoHoldTheTitleStandOnItsPage()
    {
        Command("/level 50");
        Command("/guild 201");
        SystemOpenUtil.OpenPanel(Functions.GuildWar);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<UnionWarPanelData>(inactive: false)!;
        Assert.All(page.ui3DModelMemList, member => Assert.True(member!.GetCacheUIModelData is { clothID: > 0 }));
    }

    [Theory]
    [InlineData(true, "word_gongfangsheng")]
    [InlineData(false, "word_shoufangsheng")]
    public void TheEndOfAWarForFlagsSaysWhoHasWon(bool won, string title)
    {
        Tell(27, 6, new GuildWar.Msg_S2C_GuildWar_Send_Result { bSuccess = won, strWinGuildName = "Lamplighters" });
        Hands.Wait(1);
        Assert.Contains("Lamplighters", Words);
        Assert.Contains(Ui.Root.GetAllBelow<Sprite>(inactive: false), sprite => sprite.SpriteName == title);
    }

    [Fact]
    public void AFlagIsWaitedForAsLongAsTheServerSaysHoweverOftenItDoes()
    {
        Command("/level 50");
        SystemOpenUtil.OpenPanel(131304);
        Hands.Wait(1);
        var city = Ui.Root.GetAllBelow<cityItemView>(inactive: false).First();
        var news = city.GetNode()!;
        news.nRefreshFlagTm = 100;
        foreach (var _ in (int[])[1, 2]) city.SetInfo(news, city.GetDB()!);
        Hands.Wait(10);
        Assert.InRange(city.refreshTime, 89, 91);
    }

    [Fact]
    public void ABidIsTypedOrSteppedAndGoesOutOnlyIfItIsHighEnough()
    {
        Command("/level 50");
        Command("/guild 213");
        SystemOpenUtil.OpenPanel(131304);
        Hands.Wait(1);
        UIManager.OpenPanel(declareWarPanelView.panelName, Ui.Root.GetAllBelow<cityItemView>(inactive: false).First(city => city.war_go.ActiveSelf));
        Hands.Wait(1);
        var panel = Ui.Root.GetBelow<declareWarPanelView>(inactive: false)!;
        var told = panel.Info;
        Assert.Equal(("1000", "1000"), (panel.mInput.Value, panel.value_lbl.Text));
        Tell(1021, 3, new GuildDomainWar.S_C_DeclareWarPanel { nMinMoney = 5001 });
        Assert.Contains("5001", panel.lowPrice_lbl.Text);
        panel.Result_PriceInfo(told);

        foreach (var (typed, button, bid) in ((string, Node, int)[])[("12a3", panel.add_go, 2000), ("500", panel.add_go, 2000), ("1500", panel.minus_go, 500), ("900", panel.minus_go, 0), ("0", panel.add_go, 1000)])
        {
            panel.mInput.Value = typed;
            panel.InputChange();
            var kept = panel.mInput.Value;
            Tap(button);
            Assert.Equal((bid, $"{bid}", kept), (panel.mPrice, panel.value_lbl.Text, panel.mInput.Value));
        }
        Tap(panel.minus_go);
        Tap(panel.apply_go);
        Assert.True(UIManager.GetInstance().IsPanelDisplay(declareWarPanelView.panelName));
        Tap(panel.add_go);
        Tap(panel.apply_go);
        Hands.Wait(1);
        Assert.False(UIManager.GetInstance().IsPanelDisplay(declareWarPanelView.panelName));
        Assert.Equal(1000, World.Server.World.Get<Domains>().Book.Cities.Values.SelectMany(city => city.Bids.Values).Single());
    }
}
