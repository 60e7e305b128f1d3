using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class TeamServerTests
{
    private readonly PracticeServer server = Practising.Server();
    private readonly Visitor leader;
    private readonly Visitor stranger;
    private Visitor member;

    public TeamServerTests()
    {
        (leader, member, stranger) = (Enter("Lin"), Enter("Mei"), Enter("Bao"));
        leader.Ask(new C_S_Create_Group { type = 1 });
    }

    private Teams Teams => server.World.Get<Teams>();

    private Team Team => Teams.Find(leader.Player)!;

    [Fact]
    public void OnlyWhoWasInvitedMayAcceptAndOnlyOnce()
    {
        Assert.Contains(stranger.Ask(new C_S_Agree_Invite_Group { group_id = Team.Id }), told => told is cNotifyAlert);
        Join(member);
        leader.Wait();
        Assert.Equal(("Mei has joined the team.", "You are in the team of Lin now."),
            (leader.Last<cNotifyAlert>().msg, member.Last<cNotifyAlert>().msg));
        member.Ask(new C_S_Leave_Group());
        leader.Wait();
        Assert.Equal("Mei has left the team.", leader.Last<cNotifyAlert>().msg);
        member.Ask(new C_S_Agree_Invite_Group { group_id = Team.Id });
        Assert.Empty(member.Last<S_C_Group_Get_Invite_List>().invitations);
        Assert.Equal([leader.Player], Teams.Of(leader.Player));

        leader.Ask(new C_S_Invite_Group { rollid = member.Player.Role.Id });
        Assert.Equal("Mei was invited.", leader.Last<cNotifyAlert>().msg);
        Assert.Contains(member.Ask(new C_S_Create_Group { type = 1 }), told => told is S_C_Agree_Invite_Group);
        stranger.Player.Role.Nation = leader.Player.Role.Nation % 3 + 1;
        Assert.DoesNotContain(leader.Ask(new C_S_Invite_Group { rollid = stranger.Player.Role.Id }), told => told is S_C_Invite_Group);
    }

    [Fact]
    public void WhoDeclinesIsNotWaitedFor()
    {
        leader.Ask(new C_S_Invite_Group { rollid = stranger.Player.Role.Id });
        stranger.Ask(new C_S_Group_Clear_GroupInvitor());
        leader.Wait();
        Assert.Contains("Bao", leader.Last<cNotifyAlert>().msg);
        member.Ask(new C_S_Join_Group { group_id = Team.Id });
        Assert.Single(Applicants());
        server.World.Get<Travel>().Leave(member.Player);
        Assert.Empty(Applicants());

        stranger.Ask(new C_S_Agree_Invite_Group { group_id = Team.Id });
        Assert.False(Teams.Has(stranger.Player));
        server.World.Get<Relations>().Change(stranger.Player, leader.Player, Relations.Blocked);
        Assert.DoesNotContain(leader.Ask(new C_S_Invite_Group { rollid = stranger.Player.Role.Id }), told => told is S_C_Invite_Group);
        server.World.Get<Relations>().Change(stranger.Player, leader.Player, 0);
        server.World.Get<Relations>().Change(leader.Player, stranger.Player, Relations.Blocked);
        Assert.Equal("Lin has refused your application.",
            Assert.Single(stranger.Ask(new C_S_Join_Group { group_id = Team.Id }).OfType<cNotifyAlert>()).msg);
        Assert.Empty(Applicants());

        // Blocked while he waits, he is not taken with all others.
        server.World.Get<Relations>().Change(leader.Player, stranger.Player, 0);
        stranger.Ask(new C_S_Join_Group { group_id = Team.Id });
        server.World.Get<Relations>().Change(leader.Player, stranger.Player, Relations.Blocked);
        leader.Ask(new C_S_Group_SET { groupType = 1, autoAgree = 1 });
        Assert.Equal((1, false), (Applicants().Count, Teams.Has(stranger.Player)));
    }

    [Fact]
    public void OnlyTheLeaderSetsSendsAwayHandsOverAndDissolves()
    {
        Join(member);
        Join(stranger);
        BinaryMessage[] orders =
        [
            new C_S_Group_SET { groupType = 32, limitLevel = 20 }, new C_S_Kick_Member_Group { rollid = stranger.Player.Role.Id },
            new C_S_Group_Set_Leader { rollid = member.Player.Role.Id }, new C_S_Group_Disband(),
        ];
        foreach (var order in orders) Assert.Contains(member.Ask(order), told => told is cNotifyAlert { msg: "Only leaders can do that." });
        // Three are too many for a couple's affair.
        leader.Ask(new C_S_Group_SET { groupType = 20 });
        Assert.Equal((3, 1, true), (Team.Members.Count, Team.Target, Teams.Leads(leader.Player)));

        leader.Ask(orders[0]);
        leader.Ask(orders[1]);
        leader.Ask(orders[2]);
        Assert.Equal((32, 20, member.Player), (Team.Target, Team.LowestLevel, Team.Leader));
        Assert.False(Teams.Has(stranger.Player));
        member.Ask(new C_S_Group_SET { groupType = 32 });
        Assert.Equal(11, Team.LowestLevel);
        member.Ask(orders[3]);
        Assert.Equal((false, false), (Teams.Has(member.Player), Teams.Has(leader.Player)));
    }

    [Theory]
    [InlineData(40, 0, false)]
    [InlineData(0, 1_000_000, false)]
    [InlineData(30, 10, true)]
    public void ATeamTakesWhoeverFitsItsLimits(int level, int power, bool fits)
    {
        member.Ask(new C_S_Join_Group { group_id = Team.Id });
        leader.Ask(new C_S_Group_SET { groupType = 1, limitLevel = level, limitCompat = power, autoAgree = 1 });
        stranger.Ask(new C_S_Join_Group { group_id = Team.Id });
        Assert.Equal((fits, fits), (Teams.Together(leader.Player, member.Player), Teams.Together(leader.Player, stranger.Player)));
    }

    [Theory]
    [InlineData(1, 8)]
    [InlineData(2, 5)]
    public void ATeamHasThePlacesOfItsTarget(int target, int places)
    {
        leader.Ask(new C_S_Group_SET { groupType = target });
        while (Team.Members.Count < places) Teams.Join(Enter($"Friend{Team.Members.Count}").Player, leader.Player);
        stranger.Ask(new C_S_Join_Group { group_id = Team.Id });
        leader.Ask(new C_S_Agree_Join_Group { rollid = stranger.Player.Role.Id });
        leader.Ask(new C_S_Invite_Group { rollid = stranger.Player.Role.Id });
        Assert.Equal((places, false), (Team.Members.Count, Teams.Has(stranger.Player)));
    }

    [Fact]
    public void OnlyWhoStrikesAnybodyStrikesHisTeam()
    {
        Join(member);
        foreach (var player in (Player[])[leader.Player, member.Player]) server.World.Get<Travel>().Go(player, "highpass", 57, 90);
        foreach (var mode in new[] { AttackModes.Peace, AttackModes.Team, AttackModes.Guild, AttackModes.All })
        {
            server.World.Get<AttackModes>().Set(leader.Player, mode);
            Assert.Equal(mode == AttackModes.All, server.World.Get<AttackModes>().Allows(leader.Player, member.Player));
        }
    }

    [Fact]
    public void ACallCostsWhatALineCostsAndBringsApplicants()
    {
        Assert.DoesNotContain(leader.Ask(new C_S_Group_One_Key()), told => told is cResWorldChat);
        leader.Player.Reward(new Pile(Money.Gold, 25));
        Assert.Contains($"event:join_group_{Team.Id}]", Assert.Single(leader.Ask(new C_S_Group_One_Key()).OfType<cResWorldChat>()).msg);
        leader.Ask(new C_S_Group_One_Key());
        Assert.Equal(15, leader.Player.Count(Money.Gold));
        leader.Wait(6000);
        Assert.Equal(2, Team.Applicants.Count);
        leader.Ask(new C_S_Agree_Join_Group { rollid = Team.Applicants.Keys.First() });
        leader.Ask(new C_S_Agree_Join_Group { rollid = Team.Applicants.Keys.First(), type = 1 });
        Assert.Equal((2, 0), (Team.Members.Count, Team.Applicants.Count));
    }

    [Fact]
    public void WhoLostHisLineFindsHisPlaceAgainForAWhile()
    {
        Join(member);
        member.Wait(1500);
        server.World.Get<Travel>().Go(leader.Player, "highpass", 57, 90);
        member.Wait(1500);
        Assert.Equal("highpass#1", member.Heard.OfType<S_C_Update_Group_Member>().Last(told => told.member.name == "Lin").member.site);
        server.World.Get<Travel>().Leave(leader.Player);
        member.Wait(1500);
        Assert.Equal(1, member.Heard.OfType<S_C_Update_Group_Member>().Last(told => told.member.name == "Lin").member.status);
        stranger.Ask(new C_S_Join_Group { group_id = Teams.Find(member.Player)!.Id });
        var back = new Visitor(server).Enter("Lin");
        Assert.Equal(stranger.Player.Role.Id, back.Last<S_C_Someone_Want_To_Join_Group>().rollid);
        Assert.Equal(2, back.Last<S_C_Get_Group_Member_List>().members.Length);
        Assert.True(Teams.Leads(back.Player));

        // Each time for two minutes.
        member.Wait(60_000);
        server.World.Get<Travel>().Leave(back.Player);
        member.Wait(100_000);
        Assert.Equal(2, Teams.Find(member.Player)!.Members.Count);
        member.Wait(25_000);
        Assert.Equal((true, 1), (Teams.Leads(member.Player), Teams.Find(member.Player)!.Members.Count));
    }

    [Fact]
    public void WhoFollowsIsToldTheWayUntilTheLeaderStopsItOrIsAnother()
    {
        Join(member);
        Assert.Equal(leader.Player.Id, Follows());
        var way = member.Ask(new C_S_Group_FindRoadAndGoTo()).OfType<cNotifyFindRoadGotoNotify>().Single();
        Assert.Equal((leader.Player.Place!.Id, leader.Player.X, leader.Player.Y), (way.map, way.x, way.y));
        // His quests lead elsewhere: he hears how to leave the leader.
        Assert.IsType<cNotifyAlert>(Assert.Single(member.Ask(new cReqTaskClick())));
        leader.Ask(new C_S_Group_Cancel_Follow());
        Assert.DoesNotContain(member.Ask(new C_S_Group_FindRoadAndGoTo()), told => told is cNotifyFindRoadGotoNotify);

        // To the hot spring the ferryman rows.
        server.World.Get<Growth>().Raise(member.Player, 30);
        server.World.Get<TimedEvents>().Begin("spring");
        Follows();
        var (town, x, y) = (leader.Player.Place!, leader.Player.X, leader.Player.Y);
        server.World.Get<Travel>().Go(leader.Player, Maps.HotSpring, 60, 40);
        Assert.Contains(member.Ask(new C_S_Group_FindRoadAndGoTo()), told => told is cNotifyFindRoadGotoNotify);
        // Into a cave no road leads, and for the High Pass he is too young: he hears so once, not each second.
        foreach (var map in new[] { "idlecave1", "highpass" })
        {
            server.World.Get<Travel>().Go(leader.Player, map, 60, 36);
            Follows();
            Assert.DoesNotContain(member.Ask(new C_S_Group_FindRoadAndGoTo()), told => told is cNotifyFindRoadGotoNotify);
            Assert.DoesNotContain(Team.Members, one => one.Follows);
        }
        server.World.Get<Travel>().Go(leader.Player, town, x, y);

        // From a cave that one has to leave first no road is begun that would ask him so again each second.
        server.World.Get<Travel>().Go(member.Player, "idlecave1", 60, 36);
        Follows();
        Assert.DoesNotContain(member.Ask(new C_S_Group_FindRoadAndGoTo()), told => told is cNotifyFindRoadGotoNotify);
        Assert.DoesNotContain(Team.Members, one => one.Follows);

        Follows();
        leader.Ask(new C_S_Group_Set_Leader { rollid = member.Player.Role.Id });
        Assert.DoesNotContain(Team.Members, one => one.Follows);

        leader.Ask(new C_S_Group_Leader_Follow());
        Assert.Contains(Team.Members, one => one.Follows);
        server.World.Get<Travel>().Leave(leader.Player);
        Assert.DoesNotContain(Teams.Find(member.Player)!.Members, one => one.Follows);

        uint Follows() => member.Ask(new C_S_Group_Leader_Follow()).OfType<S_C_Group_Update_Follow_OBJ_ID>().Last().id;
    }

    [Fact]
    public void OnlySomebodyWhoIsThereBecomesTheLeader()
    {
        Join(member);
        Join(stranger);
        server.World.Get<Travel>().Leave(member.Player);
        leader.Ask(new C_S_Leave_Group());
        Assert.True(Teams.Leads(stranger.Player));
    }

    [Fact]
    public void WhoLooksForATeamIsInvitedByTheCompanyOnceAMinute()
    {
        foreach (var (pause, invitations) in ((int, int)[])[(0, 1), (0, 1), (60_000, 2)])
        {
            stranger.Wait(pause);
            stranger.Ask(new C_S_Group_Get_Group_List_By_Type { type = 1 });
            stranger.Wait(9000);
            Assert.Equal(invitations, stranger.Heard.OfType<S_C_Be_Invite_Group>().Count());
        }
    }

    [Fact]
    public void OnlyTeamsThatTakeAPlayerCallForHim()
    {
        foreach (var (lowest, pause, calls) in ((int, int, int)[])[(31, 91_000, 0), (30, 400_000, 1)])
        {
            foreach (var host in server.World.Players.Where(player => player.IsCompany && Teams.Leads(player)))
            {
                Teams.Find(host)!.LowestLevel = lowest;
            }
            stranger.Wait(pause);
            Assert.Equal(calls, stranger.Heard.OfType<cNotifyWorldChat>().Count(line => line.msg.Contains("event:join_group_")));
        }
    }

    [Fact]
    public void WhoHasNoTeamIsListedNearbyAmongFriendsOrAtLeastAmongAll()
    {
        server.World.Get<Relations>().Befriend(leader.Player, stranger.Player);
        server.World.Get<Travel>().Go(stranger.Player, "highpass", 57, 90);
        Assert.Equal(("Mei", "Bao", "Mei Bao"), (Listed(0), Listed(1), Listed(2)));
        Join(member);
        Assert.Equal(("", "Bao", "Bao"), (Listed(0), Listed(1), Listed(2)));

        string Listed(int type) => string.Join(' ', leader.Ask(new C_S_Group_Get_Can_Join_Player { type = type })
            .OfType<S_C_Group_Get_Can_Join_Player>().Single().list.Select(one => one.name).Where(name => name is "Lin" or "Mei" or "Bao"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCompanyWaitsForALeaderWhoLostHisLine(bool inDungeon)
    {
        var company = server.World.Get<Company>();
        // One who stands in the world only as long as somebody calls him.
        var friend = company.Call(company.With("applicant")
            .First(one => one.Role.Nation == leader.Player.Role.Nation && !company.PartOf(one.Role)!.Online));
        Teams.Join(friend, leader.Player);
        if (inDungeon) server.World.Get<Travel>().Go(leader.Player, server.World.Open("tower"), 60, 60);
        server.World.Get<Travel>().Leave(leader.Player);
        member.Wait(1500);
        Assert.False(company.IsFree(friend));
        var back = new Visitor(server).Enter("Lin");
        member.Wait(1500);
        Assert.Equal([back.Player, friend], Teams.Of(back.Player));
        Assert.Equal(back.Player.Place, friend.Place);

        server.World.Get<Travel>().Leave(back.Player);
        member.Wait(125_000);
        Assert.Equal((false, false), (Teams.Has(friend), server.World.Players.Contains(friend)));
    }

    [Fact]
    public void TheHighestNumberTakesAGoodDropAndNobodyElse()
    {
        Join(member);
        var (things, row) = (new Pile(1215, 1), JsonDB.Get_itemdefDB(1215)!);
        var unwanted = 0;
        Assert.False(server.World.Get<Rolls>().Share(leader.Player, new Pile(1206, 1), JsonDB.Get_itemdefDB(1206)!, () => unwanted++));
        Assert.True(server.World.Get<Rolls>().Share(leader.Player, things, row, () => unwanted++));
        Choose(leader, 1);
        Choose(leader, 1);
        Assert.Single(leader.Heard.OfType<cNotifyAlert>(), told => told.msg.StartsWith("Lin rolls "));
        Choose(stranger, 1);
        Assert.Equal(0, leader.Player.Count(1215));
        Choose(member, 2);
        Assert.Equal((1, 0, 0), (leader.Player.Count(1215), member.Player.Count(1215), unwanted));

        Assert.True(server.World.Get<Rolls>().Share(leader.Player, things, row, () => unwanted++));
        Choose(leader, 2);
        // Whoever says nothing has not passed, nor has he who loses his line.
        server.World.Get<Travel>().Leave(member.Player);
        member = new Visitor(server).Enter("Mei");
        member.Wait(33_000);
        Assert.Equal((1, 1, 0), (leader.Player.Count(1215), member.Player.Count(1215), unwanted));
        Assert.Contains(member.Heard.OfType<cNotifyAlert>(), told => told.msg.StartsWith("Mei wins "));

        server.World.Get<Rolls>().Share(leader.Player, things, row, () => unwanted++);
        Choose(leader, 1);
        Choose(member, 1);
        leader.Wait();
        Assert.Equal(NumberOf("Lin") >= NumberOf("Mei") ? (2, 1) : (1, 2), (leader.Player.Count(1215), member.Player.Count(1215)));

        // Whoever won may be gone for good by then.
        server.World.Get<Rolls>().Share(leader.Player, things, row, () => unwanted++);
        Choose(member, 1);
        server.World.Get<Travel>().Leave(member.Player);
        new Visitor(server).Delete("Mei");
        Choose(leader, 2);
        Assert.Equal(1, unwanted);

        int NumberOf(string name)
        {
            var start = $"{name} rolls ";
            var told = leader.Heard.OfType<cNotifyAlert>().Last(alert => alert.msg.StartsWith(start)).msg;
            return Parse.Number(told[start.Length..].Split(' ')[0]);
        }
    }

    [Fact]
    public void WhatIsStillOfferedIsNotLostWhenTheServerEnds()
    {
        Join(member);
        server.World.Get<Rolls>().Share(leader.Player, new Pile(1215, 1), JsonDB.Get_itemdefDB(1215)!, () => { });
        Player[] both = [leader.Player, member.Player];
        server.Stop("");
        Assert.Equal(1, both.Sum(player => player.Count(1215)));
    }

    private List<InterApplyGroupPlayerInfo> Applicants() =>
        [.. leader.Ask(new C_S_Want_To_Join_List_Group()).OfType<S_C_Want_To_Join_List_Group>().Last().applicants];

    private static void Choose(Visitor player, int choice)
    {
        player.Wait();
        var key = player.Records<TeamPickUp.sPickInfos>(54, 1).LastOrDefault()?.sItemList[0].sItemKey ?? 1;
        player.Say("teampick", 100, new TeamPickUp.cItemOperation { cType = choice, cKey = key });
        player.Wait();
    }

    private Visitor Enter(string name)
    {
        var visitor = new Visitor(server).Enter(name);
        server.World.Get<Growth>().Raise(visitor.Player, 30);
        visitor.Player.Pay(new Pile(Money.Gold, visitor.Player.Count(Money.Gold)));
        return visitor;
    }

    private void Join(Visitor player)
    {
        leader.Ask(new C_S_Invite_Group { rollid = player.Player.Role.Id });
        player.Ask(new C_S_Agree_Invite_Group { group_id = Team.Id });
        Assert.True(Teams.Together(leader.Player, player.Player));
    }
}
