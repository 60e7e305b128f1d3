using FuBenDisplayInfo;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;
using ServerInfoProto;

namespace Lantern.Tests;

public sealed class CrossingTests : InADungeon
{
    private const int FarRealms = 120301;

    /// <summary>A camp of the Immortal War.</summary>
    private const string Spirits = "100000002";

    private static bool IsAcross => Global.IsInCrossServer() && Global.GetMapID() == Crossing.Court;

    [Fact]
    public void HeCrossesGoesOnThereWhateverHappensAndComesHomeWithAllHeHas()
    {
        Command("/veteran");
        World.Server.World.Get<Travel>().Go(Player, "mistfall", 64, 58, line: 2);
        Hands.Wait(3);
        var (place, prestige) = (Player.Place!, Player.Count(Money.Prestige));
        SystemOpenUtil.OpenPanel(FarRealms);
        Hands.Wait(1);
        Hands.Tap("Servers");
        Hands.Wait(1);
        Hands.Tap("Stone Bridge");
        Hands.Wait(1);
        Assert.Equal(place, Player.Place);
        Hands.Tap("Cross over");
        Assert.True(Hands.WaitFor(() => IsAcross && Words.Contains("To the Immortal War"), 30));

        Hands.Wait(1);
        Hands.Tap("Farewell");
        Hands.Wait(1);
        World.Server.World.Get<Lantern.Practice.Commands>().Obey(Player, "/kick");
        Hands.Wait(1);
        Hands.Tap(Global.GetTip("Sure_tip2"));
        Hands.Wait(2);
        Assert.True(Hands.WaitFor(() => IsAcross && Words.Contains("Home server"), 30));

        Hands.Wait(5);
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Assert.True(Hands.WaitFor(() => Hands.Buttons().Exists(button => button.Node.Name == "create_go"), 30));
        Hands.Wait(1);
        Hands.Tap("create_go");
        Assert.True(Hands.WaitFor(() => IsAcross && Words.Contains("Home server"), 30));

        Hands.Wait(5);
        Hands.Tap("Farewell");
        Hands.Wait(1);
        Hands.Tap("Home server");
        Assert.True(Hands.WaitFor(() => !Global.IsInCrossServer() && Global.GetMapID() == place.Id, 30));
        // Also to the same copy of the map.
        Assert.Equal((place, prestige), (Player.Place, Player.Count(Money.Prestige)));
    }

    [Fact]
    public void WhoFallsOverThereMayGoHomeAtOnce()
    {
        Command("/veteran");
        Assert.False(World.Server.World.Get<Crossing>().NeedsToBeAcross(Player));
        Hands.Wait(0.5f);
        Assert.Contains(Global.GetTip("TIP_CAOZUONEEDKUAFU"), Words);
        Hands.Tap(Global.GetTip("Sure_tip2"));
        // What he wanted there waits for his arrival.
        Assert.NotEqual(0, UIMsgReceive.instance!.mServerCrossRequestEventID);
        Assert.True(Hands.WaitFor(() => IsAcross && Words.Contains("Home server"), 30));
        Hands.Wait(2);
        World.Server.World.Get<Wounds>().Strike(Player, Player, Player.Life);
        UIMsgReceive.instance!.quitServer.QuitServer();
        Assert.True(Hands.WaitFor(() => !Global.IsInCrossServer() && DisplayMap.mTarget, 30));
        Assert.False(Crossing.IsAcross(Player));
    }

    [Fact]
    public void WhoFallsOverThereAndGoesHomeForAdviceReadsItThere()
    {
        Command("/veteran");
        World.Server.World.Get<Crossing>().NeedsToBeAcross(Player);
        Hands.Wait(0.5f);
        Hands.Tap(Global.GetTip("Sure_tip2"));
        Assert.True(Hands.WaitFor(() => IsAcross && Words.Contains("Home server"), 30));
        Hands.Wait(5);
        World.Server.World.Get<Wounds>().Strike(Player, Player, Player.Life);
        Hands.Wait(2);
        Hands.Tap("Go home for advice");
        Assert.True(Hands.WaitFor(() => !Global.IsInCrossServer() && DisplayMap.mTarget, 30));
        Hands.Wait(8);
        Assert.Equal("lanternford", Global.GetMapID());
        Assert.True(Ui.Root.GetBelow<ChangeStrongerPanelData>(inactive: false));
    }

    [Fact]
    public void ThePageOfAWarKnowsTheWayToo()
    {
        Command("/veteran");
        SystemOpenUtil.OpenPanel(FarRealms);
        Hands.Wait(1);
        Assert.EndsWith("""
            Rewards
            [Prestige 150] | [God-power points 60] | [Fine Gear Chest] | [Cape Parcel] | [Guild Bell]
            Cross over
            """, Sight.Of(Seen<ImmortalWarPanelData>()));
        Assert.DoesNotContain("#", Sight.Of(Seen<ImmortalWarPanelData>()));
        Hands.Tap("Throne War");
        Hands.Wait(1);
        Assert.EndsWith("""
            Rewards
            [Prestige 100] | [Fine Gear Chest] | [Master's Stone 2] | [Hunter's Lot] | [Guild Bell]
            Cross over
            """, Sight.Of(Seen<ImmortalWorldContendingPanelData>()));
        Hands.Tap("Cross over");
        Assert.True(Hands.WaitFor(() => IsAcross, 30));
        Hands.Wait(5);
        // No shoes reach the lands at home: he is asked whether he wants to go there first.
        ToServer.flying_shoes.FlyToPositionWithFlyingShoes(new() { sMapId = "mistfall", nX = 50, nY = 40 });
        Hands.Wait(0.5f);
        Assert.Contains(Global.GetTip("TIP_CAOZUONEEDBACK"), Words);
        Assert.True(IsAcross);
    }

    [Fact]
    public void TheFortressAndItsOfficesShowWhoStandsThere()
    {
        Command("/veteran");
        SystemOpenUtil.OpenPanel(1191);
        Hands.Wait(1);
        ToServer.cross_play.GuardsOfFortress();
        Hands.Wait(0.5f);
        var guards = Ui.Root.GetAllBelow<InterRoleItemData>(inactive: false);
        Assert.Equal(6, guards.Count);
        var prestige = Player.Count(Money.Prestige);
        Tap(guards[3].Button_sprite.Node);
        Hands.Wait(0.5f);
        Assert.Equal(prestige - 50, Player.Count(Money.Prestige));
        Sight.Is($"""
            <61101 51001> | <61102 51001> | <61103 51001> | <61101 51001> | <61102 51001> | <61103 51003>
            i | i | i | i | i | i
            Lv 3  Gate Warden | Lv 2  Bridge Warden | Lv 1  Tower Warden | Lv 0  Lamp Warden | Lv 0  Bell Warden | Lv 0  Throne Warden
            92500 | 82000 | 74500 | 70000 | 76000 | 82000
            0% | 0/400 | 33% | 100/300 | 0% | 0/200 | 50% | 50/100 | 0% | 0/100 | 0% | 0/100
            Raise | Raise | Raise | Activate | Activate | Activate
            (money-prestige) | Prestige of the fortress | Each step costs | [Prestige {prestige - 50}/50] | Guild ranking
            1300
            """, Seen<InterServerFortPanelData>());

        SystemOpenUtil.OpenPanel(1190);
        Hands.Wait(1);
        Assert.Contains("My prestige 1200 | My office: Earl", Sight.Of(Seen<InterServiceOfficialPanelData>()));
        Assert.Contains(Player.Name, Words);
        var court = Ui.Root.GetBelow<InterServiceOfficialPanelData>(inactive: false)!;
        var told = court.mOfficerMsg!;
        Assert.True(told.iPrestige > told.iMyPrestige);
        Assert.Contains($"{told.iPrestige}", court.mSumPrestige_lbl.Text);
        Assert.Equal(told.aInfo.Select(officer => officer.iCloth), court.ui3DModels.Select(figure => figure!.GetCacheUIModelData!.clothID));

        told.iMyRank = 2;
        court.UpdateOfficerWnd(told);
        Assert.Contains("My office: Duke", Words);

        SystemOpenUtil.OpenPanel(1162);
        Hands.Wait(1);
        var king = Ui.Root.GetBelow<ShenYuMoBaiData>(inactive: false)!;
        Sight.Is("""
            The Far King
            Announcement
            The king has not spoken yet.
            <61103 51003> | Edit
            Bow | Bow with jade
            (money-prestige) | (money-prestige)
            … | 40 prestige, 1 left | 40 prestige, 3 left
            Guild: …
            Bow to the strongest of all servers. | Bow | (money-jade) | 20
            """, king);
        Press("Edit");
        Assert.Contains("Only the king can edit this.", Words);
        Tap(king.free_go);
        Hands.Wait(0.5f);
        Assert.Contains("40 prestige, 0 left | 40 prestige, 3 left", Sight.Of(king));
        Assert.EndsWith("(grey) | Bow | (money-jade) | 20", Sight.Of(king));
    }

    [Fact]
    public void TheClockOfAServerThatRestsGoesOnAfterALookAtAnotherTab()
    {
        Command("/veteran");
        var days = World.Server.World.Get<Days>();
        days.Skip(days.NextTurn - World.Server.World.Time - TimeSpan.FromMinutes(10));
        SystemOpenUtil.OpenPanel(FarRealms);
        Hands.Wait(1);
        Hands.Tap("Servers");
        Hands.Wait(1);
        Hands.Tap("Fairylands");
        Hands.Wait(1);
        Sight.Is("""
            The Fairylands
            Beyond the Far Snows …
            May drop
            [Grand Gear Chest] | [Dragon Egg] | [Old Blood] | [Rider's Satchel] | [Sweet Oats 3] | [Dragon Fruit 10]
            Enter
            """, Seen<FairylandBossPanelData>());
        Hands.Tap("Court");
        Hands.Wait(1);
        var servers = Ui.Root.GetAllBelow<ServerInfoData>(inactive: false);
        Assert.Equal(["Lanternford | Yours\nOpen", "Heron Water\nOpen"], servers.Take(2).Select(server => Sight.Of(server)));
        var resting = servers.Single(server => !server.isOpen);
        // What is open is green.
        Assert.True(servers[0].mStartDay.Colour.G > servers[0].mStartDay.Colour.R);
        Assert.False(resting.mStartDay.Colour.G > resting.mStartDay.Colour.R);
        var clock = resting.mStartDay.Text;
        Hands.Wait(2);
        Assert.NotEqual(clock, resting.mStartDay.Text);

        // One that has no place here leaves the others theirs.
        Tell(41, 0, new ServerInfos { ServerInfoNodes = [new() { iIndex = 99 }, new() { iIndex = 1, strServerName = "Reed Market" }] });
        Assert.Equal("Reed Market\nOpen", Sight.Of(servers[0]));
    }

    [Fact]
    public void AHintOfTheServerStandsForThreeSeconds()
    {
        const string hint = "The far lanterns are lit.";
        void Hint(int window, float seconds)
        {
            Player.Tell(new cNotifyEveryDayWindowid { windowId = window });
            Hands.Wait(seconds);
        }
        Hint(10005, 0.5f);
        Assert.DoesNotContain(hint, Words);
        Hint(10001, 2);
        Hint(10004, 2);
        Assert.Contains(hint, Words);
        Hands.Wait(1.5f);
        Assert.DoesNotContain(hint, Words);
    }

    [Fact]
    public void TheSecondsOfAFlagGoOnBehindTheRules()
    {
        var flags = new sLeftTipsInfo { nKey = 5, nFlag = 1, strParam1 = "0", strParam2 = "12", strParam4 = "15" };
        // Until the war begins there is nothing to pull down.
        Tell(36, 18, new TopScoreInfo { nKill = 1, nAssisant = 2, nSum = 14 });
        Hands.Wait(1);
        var top = Ui.Root.GetBelow<ImmortalWarTopPanelData>(inactive: false)!;
        Assert.Equal(("1", "2", "14", true), (top.shalabel_lbl.Text, top.zhulabel_lbl.Text, top.zonglabel_lbl.Text, top.isWaiting));
        Tell(36, 15, new VecLeftTipsInfo { nActivity = 2, VecInfo = [flags] });
        Hands.Wait(1);
        Assert.False(top.isWaiting);
        var flag = Host.Node.GetAllBelow<ImmortalWarLeftItemData>(inactive: false).Single(row => row.id == flags.nKey);
        Sight.Is("Azure | Free | …% | … s | Go", flag);
        Tap(Host.buttonSpr2.Node);
        Hands.Wait(4);
        Tap(Host.buttonSpr1.Node);
        Assert.InRange(Seconds(), 5, 8);
        Assert.Equal(Seconds() / 15f, flag.progress_spr.FillAmount, 0.01f);
        Hands.Wait(3);
        Assert.InRange(Seconds(), 2, 5);
        flags = new() { nKey = 5, nFlag = 1, strParam1 = Spirits, strParam3 = Spirits };
        Tell(36, 15, new VecLeftTipsInfo { nActivity = 2, VecInfo = [flags] });
        Sight.Is("Azure | Spirits | …% | … s | Go", flag);
        (My.Character.mTeamID, flags.strParam1) = (7, "7");
        Tell(36, 15, new VecLeftTipsInfo { nActivity = 2, VecInfo = [flags] });
        Assert.Equal(("img_dqxflvj", "img_jindutiaolv"), (flag.huangdi_spr.SpriteName, flag.progress_spr.SpriteName));
        var first = new sLeftTipsInfo { nKey = 9, nFlag = 1, strParam3 = Spirits, strParam4 = "40" };
        var second = new sLeftTipsInfo { nKey = 10, nFlag = 1, strParam3 = Spirits, strParam4 = "25" };
        Tell(36, 15, new VecLeftTipsInfo { nActivity = 2, VecInfo = [first, second] });
        Assert.Contains("Spirits(40)", Sight.Of(Host));
        Assert.Contains("Spirits(25)", Sight.Of(Host));
        Tips.Close(null);
        Assert.DoesNotContain("Azure", Left);

        int Seconds() => int.Parse(string.Concat(flag.counttime_lbl.Text.TakeWhile(char.IsDigit)));
    }

    [Fact]
    public void WhoFightsForTheIslesSeesHisScoreTheOrderAndThePrizes()
    {
        Command("/veteran");
        Player.Keep<Crossing.FarPassage>().IsAcross = true;
        Command("/start immortal");
        ToServer.crossfightwar.EnterImmortalWar();
        AwaitFight();
        Hands.Wait(2);
        Assert.Contains("(medal-1) | Demons(0) | (medal-2) | Spirits(0) | (medal-3) | Saints(0)", Sight.Of(Host));
        Press("My score");
        Sight.Is("""
            My score
            Defeated | Helped | Points
            0 | 0 | 0
            Now place 1 | [Prestige 200] | [God-power points 90] | [Fine Gear Chest 2] | [Cape Parcel] | [Guild Bell]
            """, Seen<ImmortalWarTopPanelData>());
        Press("My score");
        Assert.Equal("My score", Sight.Of(Seen<ImmortalWarTopPanelData>()));
        Press("Ranking");
        Assert.Contains("Lin Qingshan  0", Words);
        Press("close_btn");
        Assert.DoesNotContain("Lin Qingshan  0", Words);
        Press("Rewards");
        Sight.Is("""
            Rewards
            (medal-1) | [Prestige 200] | [God-power points 90] | [Fine Gear Chest 2] | [Cape Parcel] | [Guild Bell]
            (medal-2) | [Prestige 180] | [God-power points 80] | [Fine Gear Chest] | [Cape Parcel]
            (medal-3) | [Prestige 160] | [God-power points 70] | [Fine Gear Chest]
            4 | [Prestige 150] | [God-power points 60]
            Everybody from the fourth place on is paid the same.
            """, Seen<ImmortalWarAwardPreviewPanelData>());
    }

    [Fact]
    public void TheHubOfWhatServersShareShowsThemAlone()
    {
        Command("/veteran");
        SystemOpenUtil.OpenPanel(2212);
        Hands.Wait(1);
        Assert.Contains("Court of Far Lanterns", Words);
        Assert.DoesNotContain("Rift Cave", Words);
    }
}
