using System.Text.RegularExpressions;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>What comes over the main screen for a while, and goes again.</summary>
public sealed class PassingNoticeTests : MainScreen
{
    private static MainPanelIconNotify Strip => Global.uiMsgReceive!.mainPanelIconNotify!;

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void TheScreenComesBackAfterTheWarningOfABoss(int seconds)
    {
        var button = DownControllerView.Instance!.objHookButton;
        Tell(36, 9, new FuBenDisplayInfo.TopTipsType { nType = 4, nTime = seconds });
        Hands.Wait(0.5f);
        Assert.Equal(seconds > 0, Words.Contains(Global.GetTip("HUD_BOSS_COMES")));
        Assert.Equal(seconds == 0, CanTap(button));
        Hands.Wait(2);
        Assert.True(CanTap(button));
        Assert.DoesNotContain(Global.GetTip("HUD_BOSS_COMES"), Words);
    }

    [Fact]
    public void AWarningThatIsTakenBackGivesTheScreenBack()
    {
        foreach (var seconds in new[] { 60, 0 }) Tell(36, 9, new FuBenDisplayInfo.TopTipsType { nType = 4, nTime = seconds });
        Hands.Wait(0.7f);
        Assert.True(CanTap(DownControllerView.Instance!.objHookButton));
        Assert.DoesNotContain(Global.GetTip("HUD_BOSS_COMES"), Words);
    }

    [Fact]
    public void ARefusalIsSeenEvenInTheFrameInWhichTheLastOneEnds()
    {
        var frames = 0;
        for (Global.Alert("Not yet"); frames < 3 || Words.Contains("Not yet"); frames++) Hands.Wait(AloneWorld.FrameTime);
        for (var early = 0; early < 4; early++)
        {
            Global.Alert("Not yet");
            Hands.Wait((frames - early) * AloneWorld.FrameTime);
            Global.Alert("Nor now");
            Hands.Wait(0.5f);
            Assert.Contains("Nor now", Words);
            Hands.Wait(4);
        }
    }

    [Fact]
    public void AQuestionWaitsUntilThatAboutTheConnectionIsAnswered()
    {
        var answers = new List<string>();
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Text = "Try again?", isSystemTip = true, nCountDown = 9, RCallBack = () => answers.Add("again"),
        });
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Text = "Buy a kite?", otherTip = "It costs", otherNum = 30,
            GCallBack = ticked => answers.Add($"{ticked}"), LCallBack = () => answers.Add("no"),
        });
        Hands.Wait(0.5f);
        Sight.Is("""
            Notice
            Try again?
            (button-grey) | Cancel | OK(…)
            """, Seen<CommTipData>());
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Tap(Seen<CommTipData>().gouObj_go);
        Sight.Is("""
            Notice
            Buy a kite?
            It costs | 30
            (tick-on) | Not again today
            (button-grey) | Cancel | OK
            """, Seen<CommTipData>());
        Hands.Tap("Cancel");
        Assert.Equal(["again", "True", "no"], answers);
        Assert.False(CommTipData.IsAsking);
    }

    [Fact]
    public void OnATallScreenTheButtonsBesideGreatEventsStayInTheirRow()
    {
        var row = Above();
        Ui.Pixels = new(1024, 768);
        Hands.Wait(0.5f);
        Assert.Equal(row, Above(), 1f);

        static float Above()
        {
            var (buttons, events) = (DownControllerView.Instance!.rightDwon2_grid, LittleMapData.Instance!.iconsManagerData.BigNewGrid);
            return buttons.Node.Position.Y - events.Node.Position.Y;
        }
    }

    [Fact]
    public void OnAWideScreenAutoFightStaysNearTheMiddleAndStillMakesWay()
    {
        var button = DownControllerView.Instance!.objHookButton;
        var usual = button.Position;
        Ui.Pixels = new(2560, 720);
        Hands.Wait(0.5f);
        Assert.Equal(usual, button.Position);
        MsgDispatch.SendMsg(LocalMsgType.NPCTALK_SLIDE_OUT, null, true);
        Hands.Wait(1);
        Assert.True(button.Position.Y - Ui.Camera.Node.Position.Y < -Ui.Size.Y / 2, $"{button.Position} on {Ui.Size}");
    }

    [Fact]
    public void TheScreenMakesWayForATalk()
    {
        Node[] corners = [LeftTopControllerView.Instance!.attackModel_lbl.Node.Parent!, DownControllerView.Instance!.objHookButton];
        var homes = corners.Select(node => node.Position).ToList();
        Hands.Tap("Elder Wen");
        Assert.True(Hands.WaitFor(() => Words.Contains("Continue"), 30));
        Hands.Wait(1);
        Assert.All(corners.Zip(homes), corner => Assert.True((corner.First.Position - corner.Second).Length() > 800));
        Hands.Tap("Continue");
        Hands.Wait(1);
        Assert.Equal(homes, corners.Select(node => node.Position));
    }

    [Fact]
    public void AfterTheArenaOnlyWhatWasThereComesBack()
    {
        var before = Hands.Buttons().Select(button => button.Node).ToList();
        MsgDispatch.SendMsg("ControllerShowUIFun", new ControllerShowData { Type = ControllerShowData.EventType.Arena, Object = false });
        Hands.Wait(0.2f);
        Assert.DoesNotContain(Hands.Buttons(), button => before.Contains(button.Node));
        MsgDispatch.SendMsg("ControllerShowUIFun", new ControllerShowData { Type = ControllerShowData.EventType.All, Object = true });
        Hands.Wait(0.2f);
        Assert.Equal(before, Hands.Buttons().Select(button => button.Node));
    }

    [Fact]
    public void IconsWithATimeGoByThemselves()
    {
        var others = Strip.GetActivityNum();
        Call(wedding: 3, summons: 5);
        Hands.Wait(2);
        // Told again, the time begins anew.
        Call(wedding: 3, summons: 5);
        Hands.Wait(2);
        Assert.True(CanTap(Strip.mMarryWeddingNotify) && CanTap(Strip.mGuildCallTipBtn3));
        Hands.Wait(1.5f);
        Assert.Equal(others + 1, Strip.GetActivityNum());
        Hands.Wait(3);
        Assert.Equal(others, Strip.GetActivityNum());

        void Call(int wedding, int summons)
        {
            Tell(102, 5, new MarrySystem.S_C_Ntfy_DisWeddingIcon { nWeddingCountdown = wedding });
            Tell(2042, 5, new Summon.S_C_Ntfy_DisSummonIcon { nButtonCountDown = new() { nItemId = 2056, nCountDown = summons } });
        }
    }

    [Fact]
    public void AFullBagIsToldFromFiveFreeCellsOn()
    {
        const int Sword = 20011;
        var free = World.Server.World.Get<Bags>().BagSize(Player) - Player.Role.Items.Keys.Count(InterItemDef.IsBagPos);
        Command($"/give {Sword} {free - 6}");
        Hands.Wait(1.5f);
        Assert.False(Strip.mBreakDownIcon.ActiveSelf);
        Command($"/give {Sword} 1");
        Hands.Wait(1.5f);
        Assert.True(Strip.mBreakDownIcon.ActiveSelf);
        World.Server.World.Get<MoreRoom>().OpenAll(Player);
        World.Server.World.Get<Bags>().TellSizes(Player);
        Hands.Wait(1.5f);
        Assert.False(Strip.mBreakDownIcon.ActiveSelf);
    }

    [Fact]
    public void WhoLacksAThingThatNobodySellsIsToldWhereItIsFound()
    {
        const int Lotus = 1302;
        Player.Tell(new itemnotenough.itemgetway { itemid = Lotus });
        Hands.Wait(1);
        Assert.Contains(JsonDB.Get_itemdefDB(Lotus)!._name, Words);
    }

    [Fact]
    public void APotionIsDrunkOnlyWhenItHelpsAndThenRests()
    {
        Hands.Tap("potion");
        Hands.Wait(0.3f);
        Assert.Contains(Global.GetTip("Q_HPB_11433"), Words);

        var held = InterItemDef.GetItemNumInBag(10045);
        Session.mMainCharacter.mHp = Player.Life = 1;
        Hands.Tap("potion");
        Hands.Wait(0.5f);
        Session.mMainCharacter.mHp = Player.Life = 1;
        Hands.Tap("potion");
        Hands.Wait(0.5f);
        Assert.Equal(held - 1, InterItemDef.GetItemNumInBag(10045));
        Assert.Contains(Global.GetTip("Q_HPB_11432"), Words);
    }

    [Fact]
    public void WhereAPotionIsForbiddenOrGoneAnotherIsChosen()
    {
        const int Small = 10045, Large = 10046;
        Command("/level 10");
        Command($"/give {Large} 1");
        // At the next login too the strong one is saved up.
        DownControllerView.Instance!.potions.Init();
        JsonDB.Get_mapinfoDB(Global.GetMapID())!._di = $"{Small}";
        Setting3DStatic.autoEatHP = false;
        Hurt();
        Hands.Tap("potion");
        Hands.Wait(0.3f);
        Assert.Equal(1, Player.Life);

        Hands.Tap("more");
        Hands.Wait(0.3f);
        var potions = Ui.Root.GetAllBelow<QuickHPMoreItem>(inactive: false).ToList();
        Tap(potions[^2].Node.Children[0]);
        Hands.Tap("potion");
        Hands.Wait(0.5f);
        Assert.Equal((true, 0), (Player.Life > 1, Player.Count(Large)));

        Hands.Wait(Global.GetBasicAttributeValue(Large, 1) / 1000f);
        Hurt();
        Hands.Tap("potion");
        Assert.True(DownControllerView.Instance!.potions.objMoreContent.ActiveSelf);
        Sight.Is("""
            (30811)
            0
            (30809)
            0
            (30836)
            0
            (30801)
            0
            (30800)
            5
            (30801)
            0
            """, DownControllerView.Instance!.potions);

        void Hurt()
        {
            Session.mMainCharacter.mHp = Player.Life = 1;
            Player.HurtAt = World.Server.World.Now;
        }
    }

    [Fact]
    public void AModeIsChosenFromThoseOfTheMapAndATeamsNeedsATeam()
    {
        LeftTopControllerView.Instance!.ShowModePanel();
        Hands.Wait(0.5f);
        Assert.Equal("101", Assert.Single(Ui.Root.GetBelow<LeftTopOtherData>()!.buttons, button => button.ActiveSelf).Name);
        Command("/go mistfall 56 20");
        Hands.Wait(6);
        Choose(102);
        Assert.Contains(Global.GetTip("L_T_O_L_10792"), Words);
        Choose(103);
        Assert.Contains("Join a guild first.", Words);
        Choose(100);
        Assert.Equal(Global.GetTip("O_P_7"), LeftTopControllerView.Instance!.attackModel_lbl.Text);
        Hands.Tap("mode");
        Hands.Wait(0.5f);
        Sight.Is("""
            All | (row-on)
            Strike anybody
            Peace
            Strike only monsters
            Team
            Spare your team
            Guild
            Spare your guild
            Camp
            Spare your side in a war
            """, Ui.Root.GetBelow<LeftTopOtherData>()!);

        // Whoever leaves his team is at peace.
        Session.mMainCharacter.mAttackMode = 102;
        MsgDispatch.SendMsg(InterProtocol.S_C_Leave_Group);
        Hands.Wait(0.5f);
        Assert.Equal(101, Session.mMainCharacter.mAttackMode);

        void Choose(int mode)
        {
            Hands.Tap("mode");
            Hands.Wait(0.5f);
            Hands.Tap("itemGrid/" + mode);
            Hands.Wait(0.5f);
        }
    }

    [Fact]
    public void WhoeverWaitsForTheStoryIsGivenIdeasOnOneLevelAlone()
    {
        Command("/story 31");
        foreach (var level in new[] { 20, 21 })
        {
            Command($"/level {level}");
            Hands.Wait(1);
            Assert.Equal(level == 21, Words.Contains(Global.GetTip("HUD_IDLE_TITLE")));
        }
    }

    [Fact]
    public void AnIdeaForAnIdlePlayerLeadsHimAway()
    {
        Command("/level 60");
        // Once he has sat down by himself, he no longer counts as idle.
        Assert.InRange(Global.uiMsgReceive!.friendlyTipPnaelWaittingTime, 1, Global.GetGlobalConfig("AUTO_MEDITATION_TIME").QXToInt() - 1);
        Offer();
        LogInAgain();
        Assert.DoesNotContain(Global.GetTip("HUD_IDLE_TITLE"), Words);
        Offer();
        Hands.Tap("Bandits");
        Assert.DoesNotContain(Global.GetTip("HUD_IDLE_TITLE"), Words);
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == "reedmarsh", 60));

        void Offer()
        {
            Global.uiMsgReceive!.CheckIfShowDaysPanel();
            Hands.Wait(0.3f);
            Assert.Contains(Global.GetTip("HUD_IDLE_TITLE"), Words);
        }
    }

    [Fact]
    public void AnIconTellsWhoWantsToJoinOrInvitesUntilItIsTappedUnlessEverybodyIsWelcome()
    {
        Ask(new S_C_Be_Invite_Group(), 0);
        Ask(new S_C_Someone_Want_To_Join_Group(), 1);
        Preferences.SetInt(Global.GetTeamSetKey(), 1);
        Player.Tell(new S_C_Be_Invite_Group());
        Hands.Wait(0.3f);
        Assert.False(Strip.mTeamIcon.ActiveSelf);

        void Ask(BinaryMessage message, int kind)
        {
            Player.Tell(message);
            Hands.Wait(0.3f);
            Assert.Equal(kind, Strip.TeamTipType);
            Tap(Strip.mTeamIcon);
            Assert.False(Strip.mTeamIcon.ActiveSelf);
            UIManager.GetInstance().CloseAll();
        }
    }

    [Fact]
    public void TheCampWarCountsDownAndGoesAfterItsStart()
    {
        var label = Global.uiMsgReceive!._GamePanelController!.campWarCountTime_lbl!;
        Tell(36, 9, new FuBenDisplayInfo.TopTipsType { nType = 7, nTime = 3 });
        Assert.StartsWith(Global.GetTip("P&T_A&10"), label.Text);
        Hands.Wait(3.5f);
        Assert.True(label is { Text: "", Node.Active: true });
        Hands.Wait(2);
        Assert.False(label.Node.Active);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(6)]
    public void ACountDownGivesWayToTheNextAndGoesByItself(int kind)
    {
        var tips = Global.uiMsgReceive!._GamePanelController!.mTopTips!;
        foreach (var seconds in new[] { 60, 5 }) Tell(36, 9, new FuBenDisplayInfo.TopTipsType { nType = kind, nTime = seconds });
        Hands.Wait(2);
        Assert.Equal(3, tips.m_countTime);
        Assert.Contains(tips.Node.Children, part => part.Active);
        Hands.Wait(5);
        Assert.DoesNotContain(tips.Node.Children, part => part.Active);
    }

    [Fact]
    public void WhoeverComesNextFindsNoneOfWhatWasShownOrSaidToTheFormerOne()
    {
        var screen = Global.uiMsgReceive!._GamePanelController!;
        foreach (var kind in new[] { 4, 5, 7 }) Tell(36, 9, new FuBenDisplayInfo.TopTipsType { nType = kind, nTime = 600 });
        Player.Tell(new S_C_GM_Chat_Ntfy { msg = "Are you there?" });
        Hands.Wait(0.3f);
        Assert.True(screen.BOSSPK!.Active && screen.campWarCountTime_lbl!.Node.Active && Strip.mGmBtn.ActiveSelf);

        LogInAgain();
        Assert.False(screen.BOSSPK.Active || screen.campWarCountTime_lbl.Node.Active || Strip.mGmBtn.ActiveSelf);
        Assert.DoesNotContain(Global.GetTip("HUD_BOSS_COMES"), Words);
        Assert.Empty(Strip.mGMChatParam);
        // What he owned before is no gain.
        Assert.False(Hands.WaitFor(() => Words.Contains("You got", StringComparison.Ordinal), 3));
    }

    [Theory]
    [InlineData("[url=event:redpacket_12_3]888888888888 coins[/url]", true)]
    [InlineData("redpacket_12_3", false)]
    public void APacketInTheChatHasAnIconWhateverItsWords(string line, bool shown)
    {
        Player.Tell(new cNotifyGuildChat { name = "Su", msg = line });
        Hands.Wait(0.3f);
        Assert.Equal(shown, Strip.WorldRedPacket.Active);
    }

    [Fact]
    public void TheChatNamesWhoSpokeAndKeepsItsLinesOnAnotherMap()
    {
        Session.NormalChat("Anybody here?", 0);
        Hands.Wait(0.3f);
        Command("/go mistfall 56 20");
        Hands.Wait(6);
        Assert.Contains($"[Nearby] {Player.Name}: Anybody here?", Regex.Replace(Words, @"\[(/?url[^\]]*|[0-9A-F]{6}|-)\]", ""));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void AProposalIsRefusedUnlessAnsweredInTime(bool answers, int left)
    {
        Command("/level 32");
        var suitor = World.Server.World.Get<Company>().With("single")[0];
        World.Server.World.Get<Proposals>().Ask(suitor, Player, 2080, "");
        Hands.Wait(0.3f);
        var proposal = new MarrySystem.ProposeInfo { PlayerInfo = new() { strRoleID = $"{suitor.Role.Id}" }, nCountDown = 15 };
        Tell(102, 3, new MarrySystem.S_C_RecPropose { RecInfo = proposal });
        if (answers) MsgDispatch.SendMsg(LocalMsgType.UPDATE_MARRY_PROPOSE_NOTIFY, false);
        Hands.Wait(16);
        Assert.Equal(left, World.Server.World.Keep<Proposals.OpenProposals>().All.Count);
    }

    [Fact]
    public void AnInvitationOfAGuildWaitsUntilItIsAnswered()
    {
        var news = new guildpack.S_C_UpdateInviteJoinGuildData { list = { new() { sName = "Su", sGuildName = "Cranes" } } };
        Tell(97, 142, news);
        Tap(Strip.mGuildInvite);
        Hands.Wait(0.5f);
        Assert.Contains("Cranes", Words);
        UIManager.GetInstance().Close("invitejoinguildpanel");
        Assert.True(Strip.mGuildInvite.ActiveSelf);
        news.list.Clear();
        Tell(97, 142, news);
        Assert.False(Strip.mGuildInvite.ActiveSelf);
    }

    [Theory]
    [InlineData("/level 31")]
    [InlineData("/day 1")]
    public void AnInvitationOfAGuildOutlastsTheIconsOf(string change)
    {
        Command("/level 30");
        Hands.Wait(2);
        var world = World.Server.World;
        Assert.True(world.Get<GuildDoors>().Invite(world.Get<Company>().With("inviter")[0], Player));
        Hands.Wait(0.3f);
        Assert.True(CanTap(Strip.mGuildInvite));
        Command(change);
        Hands.Wait(2);
        Assert.True(CanTap(Strip.mGuildInvite));
    }

    [Fact]
    public void AQuickItemIsUsedByATapAndCountsWhatIsLeft()
    {
        var template = LittleChatPanelData.Instance!.medicineItem_pref;
        var button = MainPanel.Put(template, MainPanel.instance!.centerPanel)!.Get<MedicineItemView>()!;
        button.InitItem(10045);
        Hands.Wait(0.3f);
        Player.Life = 1;
        Tap(button.itemClick_go);
        Hands.Wait(0.3f);
        Assert.Equal(["4"], Hands.Words(button.Node));
    }
}
