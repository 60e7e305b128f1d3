using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class TeamPanelTests : MainScreen
{
    private Teams Teams => World.Server.World.Get<Teams>();

    private Team Team => Teams.Find(Player)!;

    public TeamPanelTests() => Command("/level 30");

    [Fact]
    public void WhatIsNotTouchedInTheSettingsStays()
    {
        Found();
        Press("Settings");
        Write("mLevel", "25");
        Write("mPower", "500");
        Press("OK");
        Assert.Equal((25, 500, false), (Team.LowestLevel, Team.LowestPower, Team.TakesEverybody));
        Press("Settings");
        Press("Take whoever fits");
        Press("OK");
        Assert.Equal((25, 500, true), (Team.LowestLevel, Team.LowestPower, Team.TakesEverybody));
        Press("Take whoever fits");
        Assert.Equal((25, 500, false), (Team.LowestLevel, Team.LowestPower, Team.TakesEverybody));
        Press("Settings");
        Press("Anything");
        Press("Amber Terraces");
        Press("OK");
        Assert.Equal((32, 11, 0), (Team.Target, Team.LowestLevel, Team.LowestPower));
    }

    [Fact]
    public void AfterSortingAnApplicationMarksTheRowOfItsTeam()
    {
        SystemOpenUtil.OpenPanel(1182);
        Hands.Wait(1);
        Press("Level");
        var list = Ui.Root.GetBelow<TeamListData>()!.GetLogic<LogicLibrary.TeamListLogic>()!;
        Assert.Equal(list.mTeamList.OrderBy(team => team.m_groupLv), list.mTeamList);
        var (team, row) = list.mTeamObjs.OrderBy(entry => entry.Value.teamGroup!.m_groupLv).First();
        Assert.Equal(team, row.teamGroup!.m_groupId);
        Tap(row.btnBG_spr.Node);
        Hands.Wait(0.5f);
        Assert.Equal(["Asked"], list.mTeamObjs.Values.Select(other => other.status_lbl.Text).Where(text => text != "Join"));
        Assert.Equal("Asked", row.status_lbl.Text);
        Assert.True(Hands.WaitFor(() => Teams.Has(Player)));
    }

    [Fact]
    public void ACallIsSentOnceInFifteenSeconds()
    {
        Found();
        Player.Reward(new Pile(Money.Gold, 100));
        Hands.Wait(0.3f);
        var gold = Player.Count(Money.Gold);
        Press("Call for players");
        Press("TalkBtn_spr");
        Press("Journey");
        Press("TalkBtn_spr");
        Assert.Equal(gold - 10, Player.Count(Money.Gold));
        Hands.Wait(15);
        Press("TalkBtn_spr");
        Assert.Equal(gold - 20, Player.Count(Money.Gold));
    }

    [Fact]
    public void AnOfferHasOneRowAndWhoPassesDoesNotRollLater()
    {
        Found();
        UIManager.GetInstance().CloseAll();
        var friend = World.Server.World.Players.First(other => other.IsCompany && other.Place == Player.Place);
        friend.Role.Nation = Player.Role.Nation;
        Teams.Join(friend, Player);
        Hands.Wait(1);
        SystemOpenUtil.OpenPanel(Functions.Bag);
        Hands.Wait(1);
        World.Server.World.Get<Rolls>().Share(Player, new Pile(1215, 1), JsonDB.Get_itemdefDB(1215)!, () => { });
        Hands.Wait(0.5f);
        // Over what he looks at: it is gone in half a minute.
        var panel = Ui.Root.GetBelow<TeamPickData>()!;
        var (key, row) = panel.cacheItems.Single();
        panel.MakeItems(new TeamPickUp.sPickInfos { sItemList = { new() { sItemKey = key, sItemID = 1215, sPickTime = 2 } } });
        Assert.Same(row, panel.cacheItems.Single().Value);
        Press("pass");
        Hands.Wait(35);
        Assert.Equal((0, 1), (Player.Count(1215), friend.Count(1215)));
        Assert.False(UIManager.GetInstance().IsPanelDisplay(TeamPickData.panelName));
    }

    [Fact]
    public void TheBarOfAMateFallsWithHisLife()
    {
        Found();
        UIManager.GetInstance().CloseAll();
        var friend = World.Server.World.Players.First(other => other.IsCompany && other.Place == Player.Place);
        Teams.Join(friend, Player);
        Press("Team");
        Hands.Wait(1);
        var row = Ui.Root.GetAllBelow<MiniMemberData>(inactive: false).Single(row => row.selfMember?.name == friend.Name);
        Assert.Equal(1, row.hp_spr.FillAmount);
        friend.Life = friend.MostLife / 4;
        Assert.True(Hands.WaitFor(() => row.hp_spr.FillAmount < 0.5f, 2));
    }

    [Fact]
    public void TheMenuOffersWhatFitsTheMemberAndLeaves()
    {
        Found();
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.3f);
        Press("Team");
        Press("MiniTeamItem_pref");
        Assert.Contains("Leave team", Words);
        Press("Leave team");
        Hands.Wait(0.5f);
        Assert.False(Teams.Has(Player));
        Assert.Contains("You are not in a team.", Words);
    }

    private void Found()
    {
        SystemOpenUtil.OpenPanel(1183);
        Hands.Wait(1);
        Press("Found a team");
        Hands.Wait(1);
    }

    private void Press(string what)
    {
        Hands.Tap(Hands.PlaceOf(what));
        Hands.Wait(0.5f);
    }

    private void Write(string field, string text)
    {
        Press(field);
        Hands.Type(text);
        Hands.Wait(0.2f);
    }
}
