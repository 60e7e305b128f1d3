using BossMeet;
using FuBenDisplayInfo;
using MarloEngine;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class LeftPanelTests : InADungeon
{
    private readonly List<(string Panel, Action<Node?> Done)> loads = [];

    [Fact]
    public void LinesHaveColumnsAndCountDownOnceASecond()
    {
        Host.time = 0;
        DataLibrary.InstanceDungeonViewData.InstanceDungeonName = "Old Well";
        Tell(36, 2, new LeftDisInfo { mSchedule = { "Next#|2| s", "", "a    b" } });
        Assert.EndsWith("Next\n2 s\nab", Left);
        // It takes the place of the quests.
        Assert.False(MiniTaskControllerData.Instance!.Node.Active);
        Hands.Wait(1);
        Assert.Contains("1 s", Left);
        Hands.Wait(1);
        Assert.Contains("15 s", Left);
        Tell(36, 4, new PassFlag { mPass = 2 });
        Assert.NotEqual("", Left);
        Assert.Equal("Old Well", Host.Name_lbl.Text);
        Tell(36, 4, new PassFlag { mPass = 1 });
        // The list of a boss map has a heading of its own there.
        Assert.Equal("", Host.Name_lbl.Text);
        Assert.Equal("", Left);
    }

    [Fact]
    public void TabsChangeAndTheCardSlidesOutAndBack()
    {
        Tell(36, 2, new LeftDisInfo { mSchedule = { "One", "Two" } });
        Tap(Host.buttonSpr2.Node);
        Assert.DoesNotContain("One", Left);
        Tap(Host.buttonSpr1.Node);
        Assert.Contains("One", Left);
        foreach (var x in new[] { Tips.KuangOutPos, Tips.KuangInPos })
        {
            Tap(Host.mArrow);
            Hands.Wait(0.4f);
            Assert.Equal(x, Host.mObj.LocalPosition.X);
        }
    }

    [Fact]
    public void SiegeTipsAreAddedChangedAndRemovedByKey()
    {
        JsonDB.fbleftdisplyDBDict[10] = new() { _shortdesp = "Gate ##param_1##", _button = "", _tips = 127 };
        JsonDB.fbleftdisplyDBDict[30] = new() { _shortdesp = "Boss $61$", _button = "" };
        void Send(params sLeftTipsInfo[] tips)
        {
            var record = new VecLeftTipsInfo { nActivity = 1 };
            record.VecInfo.AddRange(tips);
            Tell(36, 15, record);
        }
        Send(new() { nKey = 30, nFlag = 1 }, new() { nKey = 10, nFlag = 2 }, new() { nKey = 77, nFlag = 1 });
        Assert.Equal("Boss 01:01", Left);
        Send(new sLeftTipsInfo { nKey = 10, nFlag = 1, strParam1 = "9" });
        Hands.Wait(1.6f);
        Assert.Equal("Gate 9\nBoss 00:59", Left);
        // And neither lies over the other.
        Assert.EndsWith("Gate 9\nBoss 00:59", Sight.Of(Host));
        // The first clock stands still when another begins.
        Send(new sLeftTipsInfo { nKey = 30, nFlag = 2 });
        for (var i = 0; i < 4; i++)
        {
            Hands.Wait(0.2f);
            Assert.Matches("Boss 01:0[01]", Left);
        }
        Send(new() { nKey = 30, nFlag = 0 }, new() { nKey = 10, nFlag = 2, strParam1 = "8" });
        Assert.Equal("Gate 8", Left);
        Tap(Tips.GWGCDic[10].Find("Button")!);
        Hands.Wait(0.5f);
        Assert.Contains("Each fallen enemy brings your team 10 points", Words);
    }

    [Fact]
    public void GoalsStandOverWhatTheyBring()
    {
        DataLibrary.InstanceDungeonViewData.InstanceDungeonName = "Old Well";
        var goal = new ShowInfo { nType = 1, sTitle = "To defeat", sDesc = "Wolf  2 / 5" };
        var rewards = new ShowInfo { nType = 2, sTitle = "Rewards", award = [new() { nItemID = 1217, nItemMinNum = 5 }] };
        Tell(36, 25, new S_C_CopyLeftDisplayCommon { infoList = { goal, rewards } });
        Sight.Is("""
            Goals | Team
            Old Well
            To defeat
            Wolf  2 / 5
            Rewards
            [Strengthening Stone 5]
            """, Host);
    }

    [Fact]
    public void PrizesMakeWayForALongerRanking()
    {
        Tell(36, 12, new RankInfos { mRankInfo = new() { stringDesp = "1. Lin" }, mRewardInfo = [new otherReward { mIndex = 1 }] });
        var before = Tips.RewardDic[1].LocalPosition.Y;
        Tell(36, 13, new InfoList { stringDesp = "1. Lin\n2. Mei\n3. Tao" });
        Assert.InRange(Tips.RewardDic[1].LocalPosition.Y, before - 90, before - 30);
        Tell(36, 12, new RankInfos { mRankInfo = new() { stringDesp = "1. Lin", buttonType = 2, buttonFont = "Way out", UID = Functions.Rankings } });
        Assert.False(Tips.RewardDic[1].ActiveSelf);
        Command("/veteran");
        Press("Way out");
        Assert.True(Hands.WaitFor(() => Ui.Root.GetBelow<RankingPanelView>(inactive: false), 3));
    }

    [Fact]
    public void AStagesStarsFallWithItsTimeHoweverOftenItsTextChanges()
    {
        JsonDB.system_openDBDict[1300] = new() { _t_type = 1, _t_active_way = 1, _t_level_active = 1 };
        JsonDB.checkpoints_copyDBDict[1001] = new()
        {
            _map_id = Global.GetMapID(), _time = 9, _star_param = "3;0;2|2;2;6", _limit = "0;0;1", _section_position = "0_0", _section_show = "1;stage-8",
        };
        StorylineManager.Instance!.Init();
        int Stars()
        {
            Tell(36, 25, new S_C_CopyLeftDisplayCommon { infoList = { new ShowInfo { nType = 1, sDesc = "Wolves", param1 = 1001 } } });
            return Tips.leftItemList[0].starSpritesList.Count(star => star.SpriteName == "star");
        }
        Stars();
        Hands.Wait(5);
        MsgDispatch.SendMsg("OnStorylineStartFight", true, true);
        foreach (var stars in new[] { 3, 2, 1, 0 })
        {
            Assert.Equal(stars, Stars());
            Hands.Wait(2.8f);
        }
    }

    [Fact]
    public void ABossListComesOnceWithTheNewsOfItsLoadingTime()
    {
        HoldLoads();
        MsgDispatch.SendMsg("NewBossViewData_Power_Boss_LeftPanel_Data", new PowerBoss.Msg_S2C_PowerBoss_LeadPanleInfo
        {
            leadPanleInfo = { new() { nPowerBossID = 1 }, new() { nPowerBossID = 2 } },
        }, true);
        var changed = new PowerBoss.sPowerBossInfo { nPowerBossID = 2 };
        MsgDispatch.SendMsg("NewBossViewData_Power_Boss_LeftPanel_SingleBoss_Data",
            new PowerBoss.Msg_S2C_PowerBoss_SingleLeadPanleInfo { singleleadPanleInfo = changed }, true);
        Assert.All(loads, load => Assert.Equal("secretbossleftpanel", load.Panel));
        Deliver();
        var list = Assert.IsType<PowerBoss.Msg_S2C_PowerBoss_LeadPanleInfo>(Assert.Single(Host.Node.GetAllBelow<Brought>()).Got[^1]);
        Assert.Same(changed, list.leadPanleInfo[1]);
        Assert.Contains("Power boss", Left);
        // News of one mount boss are for that one, too.
        var mounts = new MountBoss.Msg_S2C_MountBoss_LeadPanleInfo
        {
            leadPanleInfo = { new() { nMountBossID = 1 }, new() { nMountBossID = 2 } },
        };
        var risen = new MountBoss.sMountBossInfo { nMountBossID = 1 };
        MsgDispatch.SendMsg("NewBossViewData_Mount_Boss_LeftPanel_Data", mounts, true);
        MsgDispatch.SendMsg("NewBossViewData_Mount_Boss_LeftPanel_SingleBoss_Data",
            new MountBoss.Msg_S2C_MountBoss_SingleLeadPanleInfo { singleleadPanleInfo = risen }, true);
        Assert.Same(risen, mounts.leadPanleInfo[0]);
        // They reach the list also while the team is in sight.
        Tap(Host.buttonSpr2.Node);
        var fallen = new MountBoss.Msg_S2C_MountBoss_SingleLeadPanleInfo { singleleadPanleInfo = new() { nMountBossID = 2 } };
        MsgDispatch.SendMsg("NewBossViewData_Mount_Boss_LeftPanel_SingleBoss_Data", fallen, true);
        Assert.Same(fallen, Host.Node.GetAllBelow<Brought>().Single().Got[^1]);
    }

    /// <summary>An event has its rules behind the second tab, a lair the team.</summary>
    [Fact]
    public void EveryEventBringsItsNameAndItsRules()
    {
        Show("Peak Fight | Rules\nEach fallen enemy brings your team 10", () => Tell(44, 3, new PeakednessFight.Msg_S2C_FieldInfo()));
        Show("Flag War | Rules\nGather the flag in the middle", () => Tell(43, 3, new GrabFlagWar.Msg_S2C_FieldInfo()));
        Show("Rift Cave | Rules\nEverybody here is your enemy", () => Tell(36, 12, new RankInfos { iIndex = 4 }));
        Show("Immortal War | Rules\nFour flags stand between the isles", () => Tell(36, 18, new TopScoreInfo()));
        Show("Guild War | Rules\nFell a flag", () =>
            Send("GuildWarPanelLogic_UPDATE_WAR_DATA", new GuildWar.Msg_S2C_GuildWar_Update_War_Info()));
        Show("Wedding | Rules\nDrink at the tables", () => Send("WeddingPanelLogic_UPDATE_WAR_DATA", new WeddingParty.S_C_LeftRankPanel()));
        Show("Secret boss | Team", () =>
            Send("NewBossViewData_SecretBoss_LeftPanel_Data", new SecretBoss.Msg_S2C_SecretBoss_LeadPanleInfo()));
        Show("Power boss | Team", () => Send("NewBossViewData_Power_Boss_LeftPanel_Data", new PowerBoss.Msg_S2C_PowerBoss_LeadPanleInfo()));
        Show("Mount boss | Team", () => Send("NewBossViewData_Mount_Boss_LeftPanel_Data", new MountBoss.Msg_S2C_MountBoss_LeadPanleInfo()));
        Show("Supreme boss | Team", () =>
            Send("NewBossViewData_SupremeBoss_LeftPanel_Data", new SupremeBoss.s_c_supremeBoss_leadPanleInfo()));

        void Show(string expected, Action begin)
        {
            begin();
            Hands.Wait(0.3f);
            Tap(Host.buttonSpr2.Node);
            Assert.StartsWith(expected, Sight.Of(Host));
            Tips.Close(null);
        }

        static void Send(string news, ProtoRecord record) => MsgDispatch.SendMsg(news, record, true);
    }

    [Fact]
    public void TheTeamMakesRoomForTheListOfABossAndComesBack()
    {
        Hands.Tap("Team");
        var team = Ui.Root.GetBelow<miniTeamData>()!.content_go;
        Assert.True(team.Active);
        Fight();
        MsgDispatch.SendMsg("FBTipCtrl_CloseBossHead", null, true);
        Assert.True(team.Active);
        // Nobody says that a boss has gone home; it is no longer told of.
        Fight();
        Assert.True(Hands.WaitFor(() => team.Active));

        void Fight()
        {
            MsgDispatch.SendMsg("Boss_AttackRank", new S_C_HurtRank { id = 7, selfRank = new HurtRankNode() }, true);
            Assert.True(Hands.WaitFor(() => Left.Contains("Who hurt it most")));
            Assert.False(team.Active);
        }
    }

    [Fact]
    public void AWarHasTwoPanelsAndOneThatComesAfterTheMapIsDropped()
    {
        HoldLoads();
        var status = new GuildWar.Msg_S2C_GuildWar_Update_War_Info();
        MsgDispatch.SendMsg("GuildWarPanelLogic_UPDATE_WAR_DATA", status, true);
        Deliver();
        Assert.Equal([status, status], Ui.Root.GetAllBelow<Brought>().SelectMany(panel => panel.Got));
        Assert.Contains("Guild War\nRules", Left);
        Tips.Close(null);
        MsgDispatch.SendMsg("GuildWarPanelLogic_UPDATE_WAR_DATA", status, true);
        Tips.Close(null);
        Deliver();
        Assert.Empty(Ui.Root.GetAllBelow<Brought>());
        Assert.Equal((FBTipCtrlLogic.Closed, "Team"), (Tips.ShowState, Host.Button2Font.Text));
    }

    [Fact]
    public void NewsOfOneFlagLeaveTheOthersTheirNamesWhileThePanelLoads()
    {
        var load = PanelTemplates.Load;
        HoldLoads();
        foreach (var (holder, flags) in new (string, int[])[] { ("0", [5, 6]), ("1", [6]) })
        {
            var tips = flags.Select(flag => new sLeftTipsInfo { nKey = flag, nFlag = 1, strParam1 = holder });
            Tell(36, 15, new VecLeftTipsInfo { nActivity = 2, VecInfo = [.. tips] });
        }
        foreach (var (panel, done) in loads) load(panel, done);
        Hands.Wait(0.3f);
        Assert.Contains("Azure", Left);
        Assert.Contains(Global.GetTip("I_W_L_I_D_11471"), Left);
    }

    [Fact]
    public void AWarSaysNothingOfTheDungeonBefore()
    {
        Tell(1020, 3, new GuildActivity.S_C_GuildSecretPlaceLeftData { nTotalNum = 2 });
        Assert.Contains("Guild Trial", Left);
        Assert.NotNull(Host.Node.GetBelow<ExperienceInLeftDisplayItemData>(inactive: false));
        Tips.Close(null);
        MsgDispatch.SendMsg("GuildWarPanelLogic_SET_HELP_INFO", new GuildWar.Msg_S2C_GuildWar_send_help_info(), true);
        Tell(36, 4, new PassFlag());
        Assert.DoesNotContain("Guild Trial", Left);
        Assert.Null(Host.Node.GetBelow<ExperienceInLeftDisplayItemData>(inactive: false));
        // He was called to one, and went to the guild's boss instead.
        (DataLibrary.InstanceDungeonViewData.InstanceDungeonName, Session.mMap.mMap_ID) = ("Bandit Den", Maps.GuildLand);
        Tell(36, 12, new RankInfos { mRankInfo = new() { stringDesp = "1. Lin" } });
        Assert.DoesNotContain("Bandit Den", Left);
    }

    private void HoldLoads() => PanelTemplates.Load = (panel, done) => loads.Add((panel, done));

    private void Deliver()
    {
        var template = Node.Template("brought");
        template.Add<Brought>();
        foreach (var (_, done) in loads) done(template);
        loads.Clear();
        Hands.Wait(0.1f);
    }

    /// <summary>Stands for the view of an activity, and notes what it is given.</summary>
    private sealed class Brought : Component, IBossListLeftPanel, IGuildWarLeftPanel
    {
        public List<object> Got { get; } = [];

        public void FreshPanel(ProtoRecord list) => Got.Add(list);

        public void FreshSingleBossInfo(ProtoRecord single) => Got.Add(single);

        public void FreshCrossServerBossPanel(ServerInfoProto.SC_LeftBossWindow msg, Dictionary<string, DateTimeOffset> times) =>
            Got.Add(msg);

        public void ShowNormalMonster(int index) => Got.Add(index);

        public void HideSelectEffect() { }

        public void SetStatusData(GuildWar.Msg_S2C_GuildWar_Update_War_Info msg) => Got.Add(msg);

        public void SetScoreData(GuildWar.Msg_S2C_GuildWar_Answer_Score msg) => Got.Add(msg);

        public void SetMonsterData(GuildWar.Msg_S2C_GuildWar_Send_Init msg) => Got.Add(msg);
    }
}
