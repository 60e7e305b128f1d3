using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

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
        Sight.Is("""
            Team Settings
            Target | Anything
            Lowest level | Any level
            Lowest power | No limit
            (tick-off) | Take whoever fits
            (button-grey) | Cancel | OK
            """, Seen<TeamSetData>());
        Write("mLevel", "25");
        Write("mPower", "500");
        Press("OK");
        Assert.Equal((25, 500, false), (Team.LowestLevel, Team.LowestPower, Team.TakesEverybody));
        Press("Settings");
        Sight.Is("""
            Team Settings
            Target | Anything
            Lowest level | 25
            Lowest power | 500
            (tick-off) | Take whoever fits
            (button-grey) | Cancel | OK
            """, Seen<TeamSetData>());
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
    public void TheListKeepsItsFilterAndARefreshBringsTheHighestLevelFirst()
    {
        SystemOpenUtil.OpenPanel(1182);
        // Whether there are any teams, only the answer says.
        Assert.False(Hands.WaitFor(() => Ui.Root.GetBelow<TeamListData>() is { } opened && opened.NullTeam.ActiveSelf, 1));
        var page = Ui.Root.GetBelow<TeamListData>()!;
        var (list, arrow) = (page.GetLogic<TeamListLogic>()!, Ui.Root.GetBelow<LevelSelectView>()!.jianTuo2_spr_Level);
        Press("Level");
        Assert.Equal(Flip.Vertical, arrow.Flip);
        Press("Refresh");
        Assert.Equal((Flip.None, list.mTeamList.Max(team => team.m_groupLv)), (arrow.Flip, list.mTeamList[0].m_groupLv));
        Press("All activities");
        Press("Amber Terraces");
        Press("Refresh");
        Sight.Is("""
            Leader | Amber Terraces | Level | Power | Members
            (head_201_103) | Wan Caiwei | Hunting | Lv 11 | Any power | 2/8 | Join
            Lv 29
            Travel together
            Ask a team to take you, or form your own and call for players.
            (tick-off) | Accept every invitation
            (button-grey) | Close | Refresh | Form a team
            """, Seen<TeamListData>());
        Assert.Equal((32, "Hunting"), Assert.Single(list.mTeamObjs.Values.Select(row => (row.teamGroup!.m_groupType, row.targetName_lbl.Text))));
        Press("levelSelect_go");
        Press("Reed Marsh");
        Assert.True(page.NullTeam.ActiveSelf);
    }

    [Fact]
    public void TheLeaderOfAHuntSetsOutAndKeepsHisWindow()
    {
        Found();
        Press("Settings");
        Press("Anything");
        Press("Amber Terraces");
        Press("OK");
        // Nobody stands where a mate stood who has left.
        var friend = World.Server.World.Players.First(other => other.IsCompany && other.Place == Player.Place);
        Teams.Join(friend, Player);
        Press("Journey");
        Assert.Contains(friend.Name, Sight.Of(Seen<mTeamData>()));
        Assert.False(Seen<MteamPanelView>().MyTeamBtn_on.ActiveSelf);
        Teams.Quit(friend);
        Hands.Wait(0.5f);
        Sight.Is("""
            <0>
            Invite | Invite | Invite
            (team-leader) | Lin Qingshan
            Lv 30 | Power …
            Guild: None
            Target | Hunting | Lowest level | Lv 11 | Lowest power | Any power | Settings
            (button-grey) | Leave team | Requests | Commands | Call for players | Go
            """, Seen<mTeamData>());
        var (x, y) = (Player.X, Player.Y);
        Press("Go");
        Assert.True(Hands.WaitFor(() => Player.Distance(x, y) > 1, 3));
        Assert.True(QxWindowMgrView.Instance!.isOpen($"{Functions.Team}"));
    }

    /// <summary>One in the question on the screen, the other in the list.</summary>
    [Fact]
    public void OfTwoApplicantsOneIsTakenAndOneRefused()
    {
        Found();
        UIManager.GetInstance().CloseAll();
        Player.Reward(new Pile(Money.Gold, 100));
        My.Session.OneKeyGroupTalk(0);
        Assert.True(Hands.WaitFor(() => Team.Applicants.Count == 2));
        Sight.Is("""
            Tao Anlan | __ s
            Level | 5 | Power | …
            asks to join your team. Do you agree?
            (button-grey) | Refuse | Accept
            """, Seen<ShenQinPanelView>());
        Hands.Wait(1);
        Press("Accept");
        Assert.Equal((2, 1), (Team.Members.Count, Team.Applicants.Count));
        SystemOpenUtil.OpenPanel(Functions.Team);
        Hands.Wait(1);
        Sight.Is("""
            (nation-2) | (team-leader) | (nation-2)
            (head_201_100) | (head_201_102)
            30 | 26
            Lin Qingshan | Zhen Rong
            School: Swordsman | School: Spirit Staff
            Power … | Power …
            Lanternford | Lanternford | Invite | Invite
            Invite | Invite | Invite | Invite
            (money-gold) | 10
            •
            Members: 2 | (tick-off) | Take whoever fits | (button-grey) | Leave team | Requests | Call for players
            """, Seen<MyTeamPanelView>());
        // His own card has no menu.
        Press(Player.Name);
        Assert.False(Seen<TeamMemberOperateData>().mObj.Active);
        Press("Zhen Rong");
        Seen<TeamMemberOperateData>().Hide_Click();
        Press("Requests");
        var company = World.Server.World.Get<Company>();
        var third = company.With("single").First(one => one.Role.Nation == Player.Role.Nation && !Teams.Has(one));
        company.Act(third, new C_S_Join_Group { group_id = Team.Id });
        Hands.Wait(1);
        Assert.Contains($"{third.Name} | {third.Level} | ", Sight.Of(Seen<TeamReqListData>()));
        // The latest stands first, and the second tap of two is not for the one below him.
        var refuse = Hands.PlaceOf("Refuse");
        Hands.Tap(refuse);
        Hands.Wait(0.2f);
        Hands.Tap(refuse);
        Hands.Wait(1);
        Sight.Is("""
            Requests
            Player | Level | Power
            (job-102) | Tao Anlan | 5 | … | (button-grey) | Refuse | Accept
            Spirit Staff
            (button-grey) | Close | Refuse all
            """, Seen<TeamReqListData>());
        Press("Refuse");
        Assert.Equal((2, 0), (Team.Members.Count, Team.Applicants.Count));
        Assert.False(UIManager.GetInstance().IsPanelDisplay(TeamReqListData.panelName));

        company.Act(third, new C_S_Join_Group { group_id = Team.Id });
        Hands.Wait(0.5f);
        Press("Refuse");
        Assert.Equal((2, 0), (Team.Members.Count, Team.Applicants.Count));
        company.Act(third, new C_S_Join_Group { group_id = Team.Id });
        Press("Requests");
        Press("Close");
        Assert.Null(Seen<TeamReqListData>());
        var page = Seen<MyTeamPanelView>();
        Assert.True(IsLitAgain());
        Press("Requests");
        Press("Refuse all");
        Assert.Equal((2, 0, null), (Team.Members.Count, Team.Applicants.Count, Seen<TeamReqListData>()));
        Assert.False(IsLitAgain());

        // Another tab has been looked at.
        bool IsLitAgain()
        {
            foreach (var shown in (bool[])[false, true]) page.Node.SetActive(shown);
            Hands.Wait(0.5f);
            return page.ShenQingTip.ActiveSelf;
        }
    }

    [Fact]
    public void ATapTakesInWhomThePlayerHasReadAbout()
    {
        Found();
        UIManager.GetInstance().CloseAll();
        var company = World.Server.World.Get<Company>();
        var applicants = World.Server.World.Players
            .Where(one => one.IsCompany && one.Role.Nation == Player.Role.Nation && !Teams.Has(one)).Take(3).ToArray();
        Apply(applicants[0]);
        Assert.True(Hands.WaitFor(() => Reads(applicants[0])));
        var accept = Hands.PlaceOn(Seen<ShenQinPanelView>().queDiBtn_go);

        // The next has asked, and his name is on its way.
        Apply(applicants[1]);
        Assert.True(Hands.WaitFor(() => Seen<ShenQinPanelView>().roleId == applicants[1].Role.Id));
        Assert.True(Reads(applicants[0]));
        Seen<ShenQinPanelView>().QueDiBtnClick();
        Assert.True(Hands.WaitFor(() => Teams.Has(applicants[0]) && Reads(applicants[1])));
        // He tapped twice.
        Hands.Tap(accept);
        Hands.Wait(1);

        // Another takes his place under the finger.
        Apply(applicants[2]);
        Assert.True(Hands.WaitFor(() => Reads(applicants[2])));
        Hands.Tap(accept);
        Hands.Wait(1);
        Assert.Equal((2, 2), (Team.Members.Count, Team.Applicants.Count));
        Press("Accept");
        Assert.Equal([false, true], applicants.Skip(1).Select(Teams.Has));

        void Apply(Player applicant) => company.Act(applicant, new C_S_Join_Group { group_id = Team.Id });

        bool Reads(Player applicant) => Seen<ShenQinPanelView>() is { } question && question.roleName_lbl.Text == applicant.Name;
    }

    /// <summary>A team of one is over then.</summary>
    [Fact]
    public void TheQuestionAboutAnApplicantGoesWithTheLine()
    {
        Found();
        UIManager.GetInstance().CloseAll();
        Player.Reward(new Pile(Money.Gold, 100));
        My.Session.OneKeyGroupTalk(0);
        var question = Seen<ShenQinPanelView>();
        Assert.True(Hands.WaitFor(() => question.content_go.ActiveSelf));
        Player.Client!.Close();
        Hands.Wait(1);
        Assert.False(question.content_go.ActiveSelf);
    }

    [Fact]
    public void AMemberFollowsWhenHeSaysSoAndUntilHeStops()
    {
        var friend = World.Server.World.Players.First(other => other.IsCompany && other.Place == Player.Place && !Teams.Has(other));
        Teams.Make(friend);
        Teams.Join(Player, friend);
        Player.Tell(new S_C_Group_Leader_Follow());
        Hands.Wait(0.5f);
        Press("OK");
        Assert.True(Follows());
        SystemOpenUtil.OpenPanel(Functions.Team);
        Hands.Wait(1);
        Press("Journey");
        Press("Stop following");
        Assert.False(Follows());
        Press("Follow");
        Assert.True(Follows());

        // He leads the team himself by the time he answers.
        Player.Tell(new S_C_Group_Leader_Follow());
        Hands.Wait(0.5f);
        World.Server.World.Get<Company>().Act(friend, new C_S_Group_Set_Leader { rollid = Player.Role.Id });
        Hands.Wait(0.5f);
        Press("OK");
        Assert.Contains("Nobody waits for that answer any more.", Words);

        bool Follows() => Team.Members.Single(member => member.Player == Player).Follows;
    }

    [Fact]
    public void ALinkInTheChatAsksBeforeItApplies()
    {
        var open = World.Server.World.Players.Where(other => other.IsCompany && other.Role.Nation == Player.Role.Nation)
            .Select(Teams.Find).First(team => team?.LowestLevel <= Player.Level)!;
        ToServer.chatgroup.JoinTeamNamedInChatLink($"{open.Id}");
        Hands.Wait(0.5f);
        Assert.Empty(open.Applicants);
        Press("Join");
        Assert.True(Hands.WaitFor(() => Teams.Find(Player) == open));
    }

    [Fact]
    public void WhoSaysNothingForAMinuteHasRefusedAndIsAskedAgainLater()
    {
        var question = Ui.Root.GetBelow<ShenQinPanelView>()!;
        Look();
        var team = question.groupId;
        Hands.Wait(61);
        Assert.False(question.content_go.ActiveSelf);
        My.Session.AgreeInviteGroup(team);
        Hands.Wait(0.5f);
        Assert.False(Teams.Has(Player));
        Look();
        UIManager.OpenPanel(TeamInvitorListData.panelName);
        Hands.Wait(0.5f);
        Sight.Is("""
            Team Invitations
            Leader | Members | Power
            (head_200_103) | Song Muyang | 1/8 | … | Accept
            Hunting (level 28)
            (tick-off) | Accept every invitation | (button-grey) | Close | Refuse all
            """, Seen<TeamInvitorListData>());
        Press("Accept");
        Assert.Equal(team, Team.Id);
        var host = Team.Leader;
        Teams.Quit(Player);
        World.Server.World.Get<Company>().Act(host, new C_S_Invite_Group { rollid = Player.Role.Id });
        Hands.Wait(0.5f);
        UIManager.OpenPanel(TeamInvitorListData.panelName);
        Hands.Wait(0.5f);
        // The latest stands first. A short list is filled up with empty rows.
        Player.Tell(new S_C_Group_Get_Invite_List
        {
            invitations =
            [
                new() { groupId = 8, leaderName = "Su", memberCount = 2, compat = 700, createTime = 100 },
                new() { groupId = 9, leaderName = "Han", memberCount = 6, compat = 900, createTime = 200 },
            ],
        });
        Hands.Wait(0.3f);
        Sight.Is("""
            Team Invitations
            Leader | Members | Power
            (head_0_0) | Han | 6/8 | 900 | Accept
            (head_0_0) | Su | 2/8 | 700 | Accept
            (tick-off) | Accept every invitation | (button-grey) | Close | Refuse all
            """, Seen<TeamInvitorListData>());
        Assert.Equal(5, Seen<TeamInvitorListData>().item_grid.GetChildList().Count);
        Press("Refuse all");
        Assert.Null(Seen<TeamInvitorListData>());
        My.Session.AgreeInviteGroup(team);
        Hands.Wait(0.5f);
        Assert.False(Teams.Has(Player));
        // There is nothing to list.
        UIManager.OpenPanel(TeamInvitorListData.panelName);
        Hands.Wait(0.5f);
        Assert.Null(Seen<TeamInvitorListData>());

        void Look()
        {
            My.Session.ReqGroupList(1);
            Assert.True(Hands.WaitFor(() => question.content_go.ActiveSelf));
        }
    }

    [Fact]
    public void WhoAcceptsEveryInvitationIsNotAsked()
    {
        SystemOpenUtil.OpenPanel(1183);
        Hands.Wait(1);
        Press(Global.GetTip("TEAM_ACCEPT_ALL"));
        Assert.True(Hands.WaitFor(() => Teams.Has(Player)));
        Assert.False(Ui.Root.GetBelow<ShenQinPanelView>()!.content_go.ActiveSelf);
        Teams.Quit(Player);
        Hands.Wait(0.5f);
        SystemOpenUtil.OpenPanel(1183);
        Hands.Wait(0.5f);
        Assert.Contains("(tick-on) | Accept every invitation", Sight.Of(Seen<TeamListData>()));
        Press(Global.GetTip("TEAM_ACCEPT_ALL"));
        Assert.Contains("(tick-off) | Accept every invitation", Sight.Of(Seen<TeamListData>()));
    }

    [Fact]
    public void OnlyCompatriotsCanBeTickedAndInvited()
    {
        Found();
        Press("Invite");
        Press("Friends");
        Assert.Contains("Nobody here is without a team.", Sight.Of(Seen<TeamInvitorData>()));
        Press("Everybody");
        Seen<TeamInvitorData>().ClickInvite();
        Hands.Wait(0.2f);
        Assert.Contains(Global.GetTip("SelectRole_Txt"), Words);
        Assert.Contains("Player | Level | Power | Nation\n(head_200_100) | Ou Tianhe | 80 | ", Sight.Of(Seen<TeamInvitorData>()));
        var list = Ui.Root.GetBelow<TeamInvitorData>()!;
        var people = list.GetLogic<TeamInvitorLogic>()!.mPlayerList;
        Assert.False(list.none_go.ActiveSelf);
        foreach (var own in new[] { false, true })
        {
            var other = people.Find(one => one.m_country == Player.Role.Nation == own)!;
            list.Operation_Click(list.item_grid.Node.Find($"{other.rollid}")!);
            list.ClickInvite();
            Hands.Wait(0.2f);
            Assert.Equal(own, Sight.Of(list.item_grid.Node.Find($"{other.rollid}")!).Contains("Invited"));
            Assert.Equal(own, Hands.WaitFor(() => Team.Members.Exists(member => member.Player.Role.Id == other.rollid), 3));
        }
        Tap(list.Node.FindDeep("closeSpr")!);
        Hands.Wait(0.3f);
        Assert.False(UIManager.GetInstance().IsPanelDisplay(TeamInvitorData.panelName));
    }

    [Fact]
    public void AfterSortingAnApplicationMarksTheRowOfItsTeam()
    {
        SystemOpenUtil.OpenPanel(1182);
        Hands.Wait(1);
        Press("Level");
        var list = Ui.Root.GetBelow<TeamListData>()!.GetLogic<TeamListLogic>()!;
        Assert.Equal(list.mTeamList.OrderBy(team => team.m_groupLv), list.mTeamList);
        var (team, row) = list.mTeamObjs.OrderBy(entry => entry.Value.teamGroup!.m_groupLv).ElementAt(1);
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
        Assert.DoesNotContain("Call for players", Sight.Of(Seen<mTeamData>()));
    }

    [Fact]
    public void AnOfferHasOneRowAndWhoeverDoesNotPassRollsInTheEnd()
    {
        var friend = FoundWithAFriend();
        SystemOpenUtil.OpenPanel(Functions.Bag);
        Hands.Wait(1);
        Offer();
        // Over what he looks at: it is gone in half a minute.
        var panel = Ui.Root.GetBelow<TeamPickData>()!;
        var (key, row) = panel.cacheItems.Single();
        panel.MakeItems(new TeamPickUp.sPickInfos { sItemList = { new() { sItemKey = key, sItemID = 1215, sPickTime = 2 } } });
        Assert.Same(row, panel.cacheItems.Single().Value);
        Sight.Is("""
            Ember
            [Ember] | … | Roll
            """, Seen<TeamPickData>());
        Press("pass");
        Hands.Wait(35);
        Assert.Equal((0, 1), (Player.Count(1215), friend.Count(1215)));
        Assert.False(UIManager.GetInstance().IsPanelDisplay(TeamPickData.panelName));
        UIManager.GetInstance().CloseAll();
        Offer();
        Assert.True(Hands.WaitFor(() => Words.Contains($"{Player.Name} rolls"), 35));

        void Offer()
        {
            World.Server.World.Get<Rolls>().Share(Player, new Pile(1215, 1), JsonDB.Get_itemdefDB(1215)!, () => { });
            Hands.Wait(0.5f);
        }
    }

    [Fact]
    public void SeveralThingsLeftAtOnceAreAllOffered()
    {
        Ui.Pixels = new(1600, 720);
        FoundWithAFriend();
        var (rolls, row) = (World.Server.World.Get<Rolls>(), JsonDB.Get_itemdefDB(1215)!);
        for (var i = 0; i < 7; i++) rolls.Share(Player, new Pile(1215, 1), row, () => { });
        Assert.True(Hands.WaitFor(() => UIManager.GetInstance().IsPanelDisplay(TeamPickData.panelName)));
        var offers = Seen<TeamPickData>().cacheItems;
        var (first, place) = (offers.Values.First().Node, offers.Values.First().Node.Position);
        Hands.Wait(0.5f);
        // Nothing jumps to its place, whatever the screen.
        Assert.Equal(place, first.Position);
        Assert.Equal((7, 5), (offers.Count, Shown()));
        foreach (var offer in offers.Values.Where(offer => offer.Node.Active).ToArray()) offer.GiveUp();
        Hands.Wait(0.5f);
        Assert.Equal((2, 2), (offers.Count, Shown()));

        int Shown() => offers.Values.Count(offer => offer.Node.Active);
    }

    [Fact]
    public void PeopleTalkAlsoWhileThereIsSomethingToRollForAndTheTeamChats()
    {
        var friend = FoundWithAFriend();
        GoTo("Auntie Luo");
        Hands.Wait(1);
        var (rolls, thing) = (World.Server.World.Get<Rolls>(), JsonDB.Get_itemdefDB(1215)!);
        for (var i = 0; i < 5; i++) rolls.Share(Player, new Pile(1215, 1), thing, () => { });
        World.Server.World.Get<Lantern.Practice.Chat>().Say(friend, Channel.Team, "Wait for me! The ferryman wants to be paid in riddles.");
        Global.Alert("Your bag is full.");
        Hands.Wait(0.5f);
        Assert.Equal(["barragetipspanel", "tasktipspanel", "teampickpanel"], UIManager.GetInstance().DisplayedPanels.Order());
        Hands.Tap("Talk");
        Hands.Wait(1);
        Assert.Contains("What is on the fire?", Words);
        Assert.Contains("Your bag is full.", Words);
        // Whoever wanted to pass still can, and reads all that is said.
        var said = NpcTalkPanelView.Instance!.objDialogTween.GetAllBelow<Label>(inactive: false)
            .ConvertAll(label => label.Area.Move(new(label.Node.Position.X, label.Node.Position.Y)));
        Assert.All(Seen<TeamPickData>().Node.GetAllBelow<KeepClear>(inactive: false), row => Assert.DoesNotContain(said, row.Box.Overlaps));
        Assert.DoesNotContain(said, Seen<BarrageTipsPanelView>().lane_tf.Get<Lane>()!.Box.Overlaps);
        // Whatever else closes all panels closes those that a talk has spared.
        UIManager.GetInstance().CloseAll();
        Assert.Equal(["teampickpanel"], UIManager.GetInstance().DisplayedPanels);
        // Nobody answers for him while he answers somebody else.
        Confirm.Tell("Somebody wants to be your friend.");
        Hands.Wait(1);
        Confirm.Close();
        Hands.Wait(3);
        Assert.Contains("What is on the fire?", Words);

        // The server has nothing to withdraw from whoever comes back.
        Command("/kick");
        Press("OK");
        Assert.True(Hands.WaitFor(() => Player.Client is not null && DisplayMap.mTarget, 20));
        Assert.False(UIManager.GetInstance().IsPanelDisplay(TeamPickData.panelName));
    }

    [Fact]
    public void QuickPressesRollForOneThingAfterTheOther()
    {
        FoundWithAFriend();
        var (rolls, row) = (World.Server.World.Get<Rolls>(), JsonDB.Get_itemdefDB(1215)!);
        for (var i = 0; i < 4; i++) rolls.Share(Player, new Pile(1215, 1), row, () => { });
        Hands.Wait(0.5f);
        var (offers, place) = (Seen<TeamPickData>().cacheItems, Hands.PlaceOf("Roll"));
        for (var left = 4; left > 0; left--)
        {
            Assert.Equal(left, offers.Count);
            Hands.Tap(place);
            Hands.Wait(0.2f);
        }
        Assert.Empty(offers);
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
        Sight.Is("""
            (job-100) | Lin Qingshan | (team-leader) | (nation-2) | Lv 30
            100%
            (job-101) | Lin Yue | (nation-1) | Lv 6
            100%
            """, Seen<miniTeamData>());
        friend.Life = friend.MostLife / 4;
        Assert.True(Hands.WaitFor(() => row.hp_spr.FillAmount < 0.5f, 2));

        // The ground grows with the rows.
        var others = World.Server.World.Players.Where(other => other.IsCompany && !Teams.Has(other)).Take(2).ToArray();
        foreach (var other in others) Teams.Join(other, Player);
        Hands.Wait(0.5f);
        Assert.True(Seen<miniTeamData>().bg_go.Height > Team.Members.Count * row.Node.Get<Widget>()!.Height);
    }

    [Fact]
    public void TheMenuOffersWhatFitsTheMemberAndLeaves()
    {
        Found();
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.3f);
        Press("Team");
        var friend = World.Server.World.Players.First(other => other.IsCompany && other.Place == Player.Place);
        foreach (var order in (string[])["Make leader", "Remove"])
        {
            Teams.Join(friend, Player);
            Hands.Wait(0.5f);
            Press(friend.Name);
            Assert.Contains($"{friend.Name} | (row-on)", Sight.Of(Seen<miniTeamData>()));
            var row = Ui.Root.GetAllBelow<MiniMemberData>(inactive: false).Single(row => row.selfMember?.name == friend.Name);
            Assert.Equal(row.select_spr.Node.Position.Y, Seen<miniTeamData>().select_go.Position.Y, 2f);
            Sight.Is("""
                Lin Yue
                (head_201_101) | (nation-1) | Lv 6
                Guild: None
                Single
                Details | Whisper
                Send flowers | Add friend
                Block | Make leader
                Remove
                """, Seen<TeamMemberOperateData>());
            Player.Tell(new S_C_Someone_Want_To_Join_Group());
            Press(order);
            Assert.Equal((order == "Make leader", order == "Make leader"), (Teams.Leads(friend), Teams.Has(friend)));
            // Only a leader is called to requests.
            Assert.Equal(order == "Remove", Global.uiMsgReceive!.mainPanelIconNotify!.mTeamIcon.ActiveSelf);
            Teams.Quit(friend);
        }
        Press("MiniTeamItem_pref");
        Assert.Contains("Leave team", Words);
        Press("Leave team");
        Hands.Wait(0.5f);
        Assert.False(Teams.Has(Player));
        Assert.Contains("You are not in a team.", Words);
    }

    [Fact]
    public void TheMenuOfAMateOpensBesideHimAndLeadsWhereItSays()
    {
        var mates = World.Server.World.Players.Where(other => other.IsCompany && !Teams.Has(other)).Take(3).ToArray();
        Teams.Make(Player);
        foreach (var one in mates) Teams.Join(one, Player);
        Hands.Wait(0.5f);
        Press("Team");
        var mate = mates[0];
        Assert.Equal("229/7", WayToMenu(Hands.PlaceOf(mate.Name)));
        (string Order, Func<string> Shown)[] ways =
        [
            ("Details", () => Sight.Of(Seen<Ranking3DDetailData>())), ("Whisper", () => Sight.Of(Seen<FriendPanelView>())),
            ("Send flowers", () => Sight.Of(Seen<FlowerSystemPanelView>())),
        ];
        foreach (var (order, shown) in ways)
        {
            Press(mate.Name);
            Press(order);
            Hands.Wait(0.5f);
            Assert.Contains(mate.Name, shown());
            if (order == "Whisper") Assert.Contains($"(nation-{mate.Role.Nation}) | {mate.Name}", shown());
            UIManager.GetInstance().CloseAll();
            Hands.Wait(0.3f);
        }
        Press(mate.Name);
        Press("Add friend");
        Assert.True(Hands.WaitFor(() => Relations.Of(Player, mate.Role) == Relations.Friend));
        Hands.Wait(1.5f);
        Press(mate.Name);
        Assert.DoesNotContain("Add friend", Sight.Of(Seen<TeamMemberOperateData>()));
        Press("Block");
        Assert.Equal(Relations.Blocked, Relations.Of(Player, mate.Role));

        SystemOpenUtil.OpenPanel(Functions.Team);
        Hands.Wait(1);
        Press("Journey");
        var figures = Hands.Buttons().Where(button => button.Node.Parent is { Name: "roleObj" }).Select(button => button.Place).ToArray();
        Assert.Equal(["77/138", "77/138", "-347/138"], figures.Skip(1).Select(WayToMenu));

        // From the middle of what is pressed to the first button.
        string WayToMenu(System.Numerics.Vector2 place)
        {
            Hands.Tap(place);
            Hands.Wait(0.5f);
            var way = Hands.PlaceOf("Details") - place;
            Seen<TeamMemberOperateData>().Hide_Click();
            Hands.Wait(0.3f);
            return $"{way.X:0}/{way.Y:0}";
        }
    }

    [Fact]
    public void WhoFindsNoTeamForADungeonFoundsOneWithItsLimits()
    {
        const int deepMine = 1002, target = 2, formTeam = 998;
        UIMsgReceive.instance!.mAutoGroupTypeID = deepMine;
        SystemOpenUtil.OpenPanel(formTeam, target);
        Assert.True(Hands.WaitFor(() => Teams.Find(Player) is { Target: target }));
        Assert.Equal((28, 0, true), (Team.LowestLevel, Team.LowestPower, Team.TakesEverybody));
        Hands.Wait(1);
        // Without it he looks for another one, and no page of it waits behind the list.
        Press("Leave team", "OK");
        Hands.Wait(1);
        Assert.NotNull(Seen<TeamListData>());
        Press("Close");
        Assert.Null(Seen<MteamPanelView>());
    }

    [Fact]
    public void TheLeadersCommandsFoldAwayAndATeamIsNotDissolvedUnasked()
    {
        Found();
        Press("Journey");
        foreach (var order in (string[])["Follow me", "Stop following"])
        {
            Press("Commands");
            Press(order);
            Assert.False(Seen<mTeamData>().ZhiLingKuang.ActiveSelf);
        }
        foreach (var answer in (string[])["Cancel", "OK"])
        {
            Press("Commands");
            Press("Dissolve the team");
            Press(answer);
            Assert.Equal(answer == "Cancel", Teams.Has(Player));
        }
        Press("Team");
        Press("Find a team");
        Assert.True(Hands.WaitFor(() => Seen<TeamListData>()));
    }

    private void Found()
    {
        SystemOpenUtil.OpenPanel(1183);
        Hands.Wait(1);
        Press("Form a team");
        Hands.Wait(1);
    }

    private Player FoundWithAFriend()
    {
        Found();
        UIManager.GetInstance().CloseAll();
        var friend = World.Server.World.Players.First(other => other.IsCompany && other.Place == Player.Place);
        friend.Role.Nation = Player.Role.Nation;
        Teams.Join(friend, Player);
        Hands.Wait(1);
        return friend;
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
