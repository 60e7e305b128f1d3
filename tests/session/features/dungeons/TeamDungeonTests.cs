using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class TeamDungeonTests : InADungeon
{
    private static TeamInFBTipData Prompt => MainPanel.instance!.Node.GetBelow<TeamInFBTipData>()!;

    private Lantern.Practice.World Server => Player.World;

    private int Entries(int dungeon) => 2 - Player.Today<TeamDungeons.TeamEntries>().GetValueOrDefault(dungeon);

    [Fact]
    public void ACallShowsWhoAgreesAndAllEnterTogether()
    {
        Command("/veteran");
        SystemOpenUtil.OpenPanel(1172);
        Hands.Wait(1);
        Sight.Is("""
            Hermits' Isles
            Two hermits …
            Rewards | Entries | 2 left
            Helps | 3 left
            [Treasure Shard 5] | [Star Bead] | [Caught Sunbeam] | [Bead Pouch 2] | Enter
            Form a team
            """, Seen<ImmortalPanelData>());
        Hands.Tap("Enter");
        Hands.Wait(0.5f);
        Assert.Contains("Nobody goes there alone", Words);
        UIManager.GetInstance().CloseAll();
        OpenTeams("Bandit Den");
        Sight.Is("""
            •
            (dungeon-113111) | (row-on) | Bandit Den | Bandit Den
            •
            (dungeon-113112) | The Barrow
            •
            (dungeon-1174) | Two Lamps
            From Lv 19 | Suggested players 3!
            Rewards | Left: 2
            •
            [Master's Stone 3] | [Fine Gear Chest] | [Soul Card Sleeve] | [Saddler's Chest] | Form a team | Enter
            """, Seen<TeamExperiencePanelView>());
        Press("The Barrow");
        Sight.Is("""
            Wardens' Barrow
            From Lv 27 | Suggested players 3!
            Rewards | Left: 2
            •
            [Master's Stone 4] | [Fine Gear Chest] | [Soul Card Sleeve] | [Saddler's Chest] | Form a team | Enter
            """, Seen<GlodPanelView>());
        Press("Bandit Den", "Enter");
        Assert.Contains("Nobody goes there alone", Words);
        TeamUp(2);
        var den = JsonDB.group_copy_configDBDict[10040001];
        foreach (var level in new[] { 99, 19 })
        {
            den._need_level = level;
            Hands.Tap("Enter");
            Hands.Wait(0.5f);
            Assert.Equal(level < 99, Prompt.mObj.Active);
        }
        Assert.Contains("Enter Bandit Den together?", Words);
        // The leader has agreed.
        Assert.EndsWith("(button-grey)(grey) | Not now | (grey) | Enter", Sight.Of(Prompt));
        Assert.Contains(Server.Get<Teams>().Of(Player)[1].Name, Prompt.Name.Select(name => name.Text));
        Assert.Equal(1, Ticks);
        Assert.True(Hands.WaitFor(() => Ticks == 3, 10));
        AwaitFight();
        Assert.False(Prompt.mObj.Active);
        Assert.Equal((3, 1), (Run.Players.Count, Entries(10040001)));
        var crystals = Player.Count(3002);
        Win();
        Assert.Equal(crystals + 3, Player.Count(3002));
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
    }

    [Fact]
    public void AsAMemberHeRefusesOnceWhichCostsNothingAndGoesAlongLater()
    {
        Command("/veteran");
        var leader = Mates().First(mate => mate.Level >= 19);
        Server.Get<Teams>().Make(leader);
        Server.Get<Teams>().Join(Player, leader);
        // He soon has plans.
        Assert.True(Hands.WaitFor(() => Prompt.mObj.Active, 30));
        Hands.Wait(1);
        Hands.Tap("Not now");
        Hands.Wait(1);
        Assert.False(Prompt.mObj.Active);
        Assert.Equal((2, 2), (Entries(10040001), Entries(10050001)));
        Assert.Null(Server.Get<Instances>().Of(Player));
        Call();
        // Who says nothing has refused.
        Hands.Wait(20);
        Assert.False(Prompt.mObj.Active);
        Assert.Null(Server.Get<Instances>().Of(Player));
        Call();
        Hands.Tap("Enter");
        AwaitFight();
        Win();
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        Assert.False(leader.Place!.IsPrivate);
        // His word of last time does not count again.
        Call();
        Assert.Equal(1, Ticks);
        // Whoever leaves the team is asked no more.
        My.Session.LeaveGroup();
        Hands.Wait(0.5f);
        Assert.False(Prompt.mObj.Active);

        void Call()
        {
            Server.Get<Company>().Act(leader, "GroupCopy", 101, new GroupCopy.Msg_C2S_EnterCopy { copyId = 10040001 });
            Hands.Wait(1);
            Assert.True(Prompt.mObj.Active);
        }
    }

    [Fact]
    public void WhoeverLeavesTheTeamIsNotTakenAlong()
    {
        Command("/veteran");
        TeamUp(2);
        OpenTeams("Bandit Den");
        Hands.Tap("Enter");
        Hands.Wait(0.5f);
        Server.Get<Company>().Act(Server.Get<Teams>().Of(Player)[2], new C_S_Leave_Group());
        Hands.Wait(6);
        Assert.False(Prompt.mObj.Active);
        Assert.Equal((null, 2), (Server.Get<Instances>().Of(Player), Entries(10040001)));
    }

    [Theory]
    [InlineData(0, 0, "Entries left: 2\n(button-grey) | Not now | (grey) | Buy and enter | Enter")]
    [InlineData(2, 30, "Entries left: 0 | Helps left: 3\n(button-grey) | Not now | Buy and enter | Enter")]
    public void WhoIsCalledIsSoldAnEntryOnlyWhenHeHasNone(int used, int price, string ways)
    {
        Command("/veteran");
        var entries = Player.Today<TeamDungeons.TeamEntries>();
        entries[10020001] = used;
        var leader = Server.Players.First(one => one.IsCompany && one.Level >= 28 && !Server.Get<Teams>().Has(one));
        Server.Get<Teams>().Make(leader);
        Server.Get<Teams>().Join(Player, leader);
        Hands.Wait(1);
        Server.Get<Company>().Act(leader, new cReqCommonLuaMsg { sysname = "zdfb", msgid = 400, payload = "10020001"u8.ToArray() });
        Hands.Wait(1);
        var jade = Player.Count(Money.BoundJade);
        Assert.EndsWith(ways, Sight.Of(Prompt));
        Tap(Prompt.buy_go);
        Hands.Wait(0.3f);
        Assert.Equal(price > 0 ? 2 : 1, Ticks);
        Global.SendLuaMsg("zdfb", 800, new Zdfb.C2SMemberAnswer { nAnswer = 3 });
        AwaitFight();
        Assert.Equal((jade - price, used + 1), (Player.Count(Money.BoundJade), entries[10020001]));
    }

    [Fact]
    public void AnEntryIntoTheMineIsBoughtAndAHelperGetsLess()
    {
        Command("/veteran");
        TeamUp(2);
        SystemOpenUtil.OpenPanel(1003);
        Hands.Wait(1);
        // Two entries for each of the galleries that are open; the last is not.
        Assert.Equal(4, Session.mRedPointDic[1003]);
        Assert.Contains($"{Global.GetJobAttackType(My.Character.mJob)} helps here.", Words);
        var page = Ui.Root.GetBelow<ZuDuiPanelData>(inactive: false)!;
        Assert.Contains("2", page.normalGetCount_lbl.Text);
        Assert.Contains("3", page.helpGiftCount_lbl.Text);
        Assert.NotEmpty(page.awardGrid_grid.Node.GetAllBelow<PubItemView>(inactive: false));
        var jade = Player.Count(Money.BoundJade);
        Hands.Tap("Buy an entry");
        Hands.Wait(0.5f);
        Assert.Contains("You have 2 entries and 3 helps left. Another entry costs 30 jade.", Words);
        Hands.Tap("Buy");
        Hands.Wait(1);
        Assert.Equal((jade - 30, 3), (Player.Count(Money.BoundJade), Entries(10020001) + 1));
        Sight.Is("""
            • | •
            The Upper Gallery | The Red Shaft | The Owner's Office
            From Lv 28 | From Lv 34 | From Lv 40
            (cell-on)
            Attack helps here. | Attack helps here. | Attack helps here.
            Suggested power 2800 | Suggested power 3500 | Suggested power 4500
            Buy an entry | Buy an entry | Buy an entry
            Rewards | Entries | 3 left
            Helps | 3 left
            [Plain Pill 2] | [Book of Airs] | [Suit Lacing 3] | [Brass Pin 3] | Enter
            Form a team
            Only a team gets in. Win one gallery to open the next.
            """, page);
        // Another gallery is due, but this one stays chosen.
        Assert.Equal(0, page.curIndex);
        // Two are sold a day.
        for (var i = 0; i < 2; i++) ToServer.zdfb.BuyEntryIntoTeamDungeon("10020001");
        Hands.Wait(0.5f);
        Assert.Equal(jade - 60, Player.Count(Money.BoundJade));
        Player.Today<TeamDungeons.TeamEntries>()[10020001] = 4;
        Hands.Tap("The Red Shaft");
        Hands.Wait(0.5f);
        Assert.Equal([false, true, false], page.ItemDataList.Select(gallery => Sight.Of(gallery).Contains("(cell-on)")));
        Hands.Tap("The Upper Gallery");
        Hands.Wait(0.5f);
        var helps = Player.Today<TeamDungeons.TeamHelps>();
        helps[1002] = 3;
        // A leader buys his entry before he calls.
        Player.Today<TeamDungeons.TeamEntriesBought>().Clear();
        Hands.Tap("Enter");
        Hands.Wait(0.5f);
        Assert.Contains("no entries left", Words);
        Assert.False(Prompt.mObj.Active);
        helps[1002] = 0;
        var (books, silver) = (Player.Count(4828), Player.Count(Money.Silver));
        Hands.Tap("Enter");
        AwaitFight();
        Assert.Contains("[Silver 3000]", Sight.Of(Host));
        Win();
        Assert.Equal((books, silver + 3000), (Player.Count(4828), Player.Count(Money.Silver)));
        Assert.Equal(1, helps[1002]);
    }

    [Fact]
    public void TheIconCallsOnceInAWhile()
    {
        Command("/veteran");
        TeamUp(1);
        Hands.Wait(2);
        var icon = LittleMapData.Instance!.Node.GetBelow<ZuDuiYaoQingData>()!;
        Tap(icon.mLoge);
        Hands.Wait(1);
        Assert.Equal("14s", icon.mTimeDown.Text);
        Tap(icon.mLoge);
        Hands.Wait(0.5f);
        Assert.Contains("You have just called.", Words);
        Hands.Wait(15);
        Assert.Equal("", icon.mTimeDown.Text);
        // Nor is it lost with the next login.
        LogInAgain();
        TeamUp(1);
        Hands.Wait(2);
        Assert.True(icon.mLoge.Active);
    }

    [Fact]
    public void OnlyTheMarriedDoubleTheRewardsOfTheGarden()
    {
        Command("/veteran");
        TeamUp(1);
        OpenTeams("Two Lamps");
        Sight.Is("""
            Garden of Two Lamps
            Rewards | (tick-off) | Double rewards | Left: 2
            [Soul of Courage] | [Soul of Patience] | [Soul of Warmth] | [Red Thread 10] | Find a partner | Enter
            """, Seen<GlodPanelView>());
        Hands.Tap("wedGouBg_go");
        Hands.Wait(0.5f);
        Assert.Contains("That is for married couples.", Words);
        Command("/marry");
        var jade = Player.Count(Money.BoundJade);
        Hands.Tap("wedGouBg_go");
        Hands.Wait(0.5f);
        Assert.Contains("Pay 50 jade for 2 times the rewards today?", Words);
        Hands.Tap("OK");
        Hands.Wait(1);
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(1184);
        Hands.Wait(1);
        Hands.Tap("Two Lamps");
        Hands.Wait(0.5f);
        Sight.Is("""
            Garden of Two Lamps
            Two lamps, two players, one uninvited guest. Married couples may double the rewards.
            Rewards | Entries | 2 left | Your partner is here.
            Double | (tick-on)
            [Soul of Courage] | [Soul of Patience] | [Soul of Warmth] | [Red Thread 10] | Enter
            Form a team
            """, Seen<MarryPanelData>());
        Assert.Contains("The garden is for two", ReadHelp());
        UIManager.GetInstance().CloseAll();
        OpenTeams("Two Lamps");
        // Whoever takes the tick away sets it again for nothing.
        foreach (var ticked in new[] { false, true })
        {
            Hands.Tap("wedGouBg_go");
            Hands.Wait(0.5f);
            Assert.Equal(ticked, Ui.Root.GetBelow<GlodPanelView>(inactive: false)!.wedGou_spr.Node.Active);
        }
        Sight.Is("""
            Garden of Two Lamps
            Rewards | (tick-on) | Double rewards | Left: 2
            [Soul of Courage] | [Soul of Patience] | [Soul of Warmth] | [Red Thread 10] | Find a partner | Enter
            """, Seen<GlodPanelView>());
        ToServer.copy.BuyMultipliedGainOfCoupleDungeon();
        Hands.Wait(0.5f);
        Assert.Equal(jade - 50, Player.Count(Money.BoundJade));
        var threads = Player.Count(5601);
        Hands.Tap("Enter");
        AwaitFight();
        Win();
        Assert.Equal(threads + 20, Player.Count(5601));
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        Command("/day");
        OpenTeams("Two Lamps");
        Assert.False(Ui.Root.GetBelow<GlodPanelView>(inactive: false)!.GetWedMultileWinResult);
    }

    private static int Ticks => Prompt.Gou.Count(tick => tick.SpriteName == "img_duihao");

    private IEnumerable<Player> Mates() => Server.Get<Company>().With("mate")
        .Where(mate => mate.Place is not null && mate.Role.Nation == Player.Role.Nation && !Server.Get<Teams>().Has(mate));

    private void TeamUp(int mates)
    {
        Server.Get<Teams>().Make(Player);
        foreach (var mate in Mates().Take(mates).ToArray()) Assert.True(Server.Get<Teams>().Join(mate, Player));
        Hands.Wait(1);
    }

    private void OpenTeams(string kind)
    {
        SystemOpenUtil.OpenPanel(113110);
        Hands.Wait(1);
        Hands.Tap(kind);
        Hands.Wait(0.5f);
    }
}
