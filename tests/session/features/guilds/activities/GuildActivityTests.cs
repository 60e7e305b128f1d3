using FuBenDisplayInfo;
using GuildActivity;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;
using RaisePigs;

namespace Lantern.Tests;

/// <summary>What a guild does together, as the server leads it.</summary>
public sealed class GuildActivityTests
{
    private const int Steward = 10501, Pig = 1022, Prey = 23001, PigQuest = 8801;

    private readonly PracticeServer server = Practising.Server();
    private Visitor visitor;

    public GuildActivityTests()
    {
        visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(Player, 50);
        Guilds.Join(Player, Guilds.Find("Lamplighters")!);
    }

    private Player Player => visitor.Player;

    private Guilds Guilds => server.World.Get<Guilds>();

    private S_C_PanelInfo List => visitor.Records<S_C_PanelInfo>(1020, 1)[^1];

    [Fact]
    public void AnOfficerOpensTheTrialAndItsFallPaysByPlaceOnceADay()
    {
        Ask("GuildActivity", 201);
        Ask("GuildActivity", 200);
        Assert.Equal(0, List.nSecretPlaceState);
        Say("/guild 212");
        Ask("GuildActivity", 200);
        Assert.Equal(1, List.nSecretPlaceState);
        Ask("GuildActivity", 201);
        Assert.Equal("guildtrial", Player.Place!.Id);
        // Three mates come along.
        Assert.Equal(3, Player.Place.Players.Count(mate => mate.IsCompany));
        var thanks = Player.Count(Guilds.Contribution);
        SlayAll();
        var ranking = visitor.Records<S_C_GuildSecretPlaceKillBossDisplayer>(1020, 2).Single();
        Assert.Equal((1, "Lin"), (ranking.myInfo!.nRank, ranking.killerInfo!.sName));
        Assert.Equal(1, visitor.Records<S_C_GuildSecretEndDisplay>(1020, 4).Single().nWinFlag);
        Assert.Equal(thanks + 100, Player.Count(Guilds.Contribution));
        Assert.Equal(2, List.nSecretPlaceState);
        server.World.Get<Travel>().GoBack(Player);
        Ask("GuildActivity", 201);
        Assert.NotEqual("guildtrial", Player.Place!.Id);
        SleepOver();
        Ask("GuildActivity", 201);
        Assert.NotEqual("guildtrial", Player.Place!.Id);
        Ask("GuildActivity", 200);
        Assert.Equal(1, List.nSecretPlaceState);
    }

    [Fact]
    public void WhoeverComesLateToTheTrialHasACountdownAndAPrizeOfHisOwn()
    {
        Say("/guild 212");
        foreach (var request in (int[])[200, 201]) Ask("GuildActivity", request);
        Ask("copy", 105);
        visitor.Wait(5000);
        var late = Guildsman.Enter(server, "Mei");
        server.World.Get<Growth>().Raise(late.Player, 50);
        late.Say("GuildActivity", 201);
        late.Wait();
        Assert.Equal(Player.Place, late.Player.Place);
        Assert.Empty(late.Records<TopTipsType>(36, 9));
        foreach (var _ in (int[])[1, 2]) late.Say("copy", 105);
        late.Wait();
        Assert.Single(late.Records<TopTipsType>(36, 9));
        var silver = late.Player.Count(Money.Silver);
        SlayAll(late.Player);
        Assert.Equal(silver + 2000, late.Player.Count(Money.Silver));
    }

    [Fact]
    public void BanditsComeForTheStewardsGuestsAndEachIsCounted()
    {
        server.World.Get<Travel>().Go(Player, "ghcj", 60, 77);
        for (var raid = 0; raid < 3; raid++)
        {
            Choose("Leave the gate open tonight");
            visitor.Wait(5000);
            SlayAll();
        }
        var rankings = visitor.Records<S_C_GuildRobbersDisplay>(36, 27);
        Assert.All(rankings, ranking => Assert.Equal(20, ranking.nKillNum));
        // Two raids a day have the guild's thanks beside those for each bandit.
        Assert.Equal([2 * 20 + 60, 2 * 20 + 60, 2 * 20], rankings.Select(ranking => ranking.list.Single(one => one.sName == Player.Name).nAddGuildDonate));
    }

    [Fact]
    public void WhoeverStruckABanditIsToldHowTheRaidEndedAlsoIfOthersSlewThemAll()
    {
        server.World.Get<Travel>().Go(Player, "ghcj", 60, 77);
        Choose("Leave the gate open tonight");
        visitor.Wait(5000);
        server.World.Get<Wounds>().Strike(Player, Player.Place!.Things.OfType<Monster>().First(monster => !monster.Dead), 1);
        ComeAgain();
        Say("/end bandits");
        var own = visitor.Records<S_C_GuildRobbersDisplay>(36, 27).Single().list.Single(one => one.sName == Player.Name);
        // A gate that was not held brings no thanks.
        Assert.Equal((0, 0), (own.nKillNum, own.nAddGuildDonate));
    }

    [Fact]
    public void WhoLostHisLineIsPaidForTheRaidToo()
    {
        var mei = Member("Mei");
        server.World.Get<Travel>().Go(Player, "ghcj", 60, 77);
        Choose("Leave the gate open tonight");
        visitor.Wait(5000);
        var bandit = Player.Place!.Things.OfType<Monster>().First(monster => !monster.Dead);
        // His guild would be paid for its mates too, whom the server leads.
        foreach (var fighter in Player.Place.Players.Where(one => one.IsCompany).Take(1).Append(mei.Player)) server.World.Get<Wounds>().Strike(fighter, bandit, 1);
        var (away, guild) = (mei.Player.Role.Id, Guilds.Of(Player)!);
        var (thanks, funds) = (mei.Player.Count(Guilds.Contribution), guild.Funds);
        mei.HangUp();
        SlayAll();
        // Each of the two brings his guild as much.
        Assert.Equal((thanks + 60, funds + 1000), (server.World.Reach(away)!.Count(Guilds.Contribution), guild.Funds));
    }

    [Fact]
    public void TheBeastCountsForTheGuildOfWhoeverFellsIt()
    {
        Ask("guildboss", 300);
        Assert.NotEqual("ghcj", Player.Place!.Id);
        Say("/start guildboss");
        Ask("guildboss", 300);
        Assert.Equal("ghcj", Player.Place!.Id);
        SlayAll();
        Assert.Equal(1, visitor.Records<GuildHunt.Guildboss>(26, 1)[^1].windowparam[2]);
        // The left panel names the hunters, and closes when the beast is gone.
        Assert.Equal("1. Lin  100%", visitor.Records<RankInfos>(36, 12).Single().mRankInfo!.stringDesp);
        Assert.Equal(1, visitor.Records<PassFlag>(36, 4).Single().mPass);

        var prize = Parse.Piles(JsonDB.Get_Guild_bossDB(1)!._dis_award).First();
        var before = Player.Count(prize.Item);
        for (var hunt = 2; hunt <= 4; hunt++)
        {
            Say("/start guildboss");
            SlayAll();
        }
        // Three beasts a day are paid, and the panel promises no more.
        Assert.Equal(before + 2 * prize.Count, Player.Count(prize.Item));
        var panels = visitor.Records<RankInfos>(36, 12);
        Assert.Equal((1, 0), (panels[0].mRewardInfo.Count, panels[^1].mRewardInfo.Count));
    }

    [Fact]
    public void WhoLostHisLineIsPaidForTheBeastAlsoIfHeStaysAway()
    {
        var (mei, bo) = (Member("Mei"), Member("Bo"));
        Say("/start guildboss");
        Ask("guildboss", 300);
        mei.Say("guildboss", 300);
        mei.Wait();
        Assert.True(Player.Distance(mei.Player) > 0.7f);
        var beast = Beast();
        foreach (var hunter in (Player[])[mei.Player, bo.Player, Player]) server.World.Get<Wounds>().Strike(hunter, beast, 10);
        ComeAgain();
        var away = bo.Player.Role.Id;
        bo.HangUp();
        visitor.Wait();
        var prize = Parse.Piles(JsonDB.Get_Guild_bossDB(1)!._dis_award).First();
        var before = Counts();
        server.World.Get<Wounds>().Strike(mei.Player, beast, int.MaxValue);
        Assert.Equal(before.Select(count => count + prize.Count), Counts());

        int[] Counts() => [Player.Count(prize.Item), server.World.Reach(away)!.Count(prize.Item)];
    }

    /// <summary>The server begins at midnight; the beast comes at twenty past.</summary>
    [Fact]
    public void ABeastThatFellIsNotThereAgainAfterARestart()
    {
        server.World.Get<Days>().Skip(TimeSpan.FromMinutes(21));
        visitor.Wait(1000);
        Ask("guildboss", 300);
        Assert.True(IsThereAfterARestart());
        server.World.Get<Wounds>().Strike(Player, Beast(), int.MaxValue);
        Assert.False(IsThereAfterARestart());

        bool IsThereAfterARestart()
        {
            var restarted = Practising.Server(server.World.Characters);
            restarted.Step(1000);
            return restarted.World.Get<TimedEvents>()["guildboss"].Runs;
        }
    }

    [Fact]
    public void EachDayAPigIsCalledFedAndFollowedToTheTruffles()
    {
        Say("/guild 212");
        for (var day = 1; day <= 2; day++)
        {
            Ask("GuildRaisePigs", 101);
            server.World.Get<Travel>().Go(Player, "jydy", 60, 60);
            Use(5100);
            var place = visitor.Records<S_C_UpdatePigPos>(Pig, 1)[^1];
            Assert.Equal(("jydy", 1), (place.sMapId, List.nRaisePigsState));
            FeedUntilGrown();
            Ask("GuildRaisePigs", 100, new C_S_TalkWithPig { sGuildName = Guilds.Of(Player)!.FullName });
            var talk = visitor.Records<S_C_TalkWithPigPanle>(Pig, 2)[^1];
            Assert.Equal((4, 1, 1), (talk.nPigLevel, talk.nCopyState, talk.nAwardState));

            if (day == 1)
            {
                var before = Player.Count(Guilds.Contribution);
                Ask("GuildRaisePigs", 105);
                var thanks = Player.Count(Guilds.Contribution);
                Ask("GuildRaisePigs", 105);
                Assert.Equal((true, thanks), (thanks > before, Player.Count(Guilds.Contribution)));
            }

            Ask("GuildRaisePigs", 109);
            Ask("GuildRaisePigs", 110);
            Assert.Equal("pigpen", Player.Place!.Id);
            SlayAll();
            // Whoever has not claimed its thanks gets them when it goes home.
            Assert.Equal(4, Guilds.Of(Player)!.Keep<GuildPigs.PigDay>().Claimed[Player.Role.Id]);
            Assert.Equal(1, visitor.Records<S_C_CopyDisplay>(Pig, 10)[^1].nWinFlag);
            Assert.Equal(3, List.nRaisePigsState);
            SleepOver();
        }
    }

    [Fact]
    public void APigGrowsWhenItIsRescued()
    {
        Say("/guild 212");
        Ask("GuildRaisePigs", 101);
        server.World.Get<Travel>().Go(Player, "jydy", 60, 60);
        Use(5100);
        var thief = new Visitor(server).Enter("Mei").Player;
        server.World.Get<Wounds>().Strike(thief, Player.Place!.Things.OfType<Ward>().Single(ward => !ward.IsFoeOf(Player)), 1);
        var growth = Guilds.Of(Player)!.Keep<GuildPigs.PigDay>().Growth;
        server.World.Get<Wounds>().Strike(Player, thief, int.MaxValue);
        Assert.Equal(growth + 20, Guilds.Of(Player)!.Keep<GuildPigs.PigDay>().Growth);

        // Whoever joins while it grazes is asked for the same as all others.
        server.World.Get<Growth>().Raise(thief, 50);
        Guilds.Join(thief, Guilds.Of(Player)!);
        Assert.All([Player, thief], member => Assert.Equal(QuestFamily.Offered, member.Role.Quests.GetValueOrDefault(PigQuest)?.State));
    }

    [Fact]
    public void AnAttackedPigCallsThoseWhoNeitherSeeItNorFightElsewhere()
    {
        Say("/guild 212");
        Ask("GuildRaisePigs", 101);
        server.World.Get<Travel>().Go(Player, "jydy", 60, 60);
        Use(5100);
        Visitor[] members = [visitor, Member("Mei"), Member("Bo"), Member("Tao"), Member("An")];
        server.World.Get<Travel>().Go(members[1].Player, "jydy", 60, 80);
        server.World.Get<Travel>().Go(members[2].Player, server.World.Open("mistfall"), 60, 60);
        members[4].Player.StruckAt = server.World.Now;
        var thief = new Visitor(server).Enter("Hong").Player;
        server.World.Get<Wounds>().Strike(thief, Player.Place!.Things.OfType<Ward>().Single(ward => !ward.IsFoeOf(Player)), 1);
        visitor.Wait(1100);
        Assert.Equal([false, true, false, true, false], members.Select(member =>
        {
            member.Wait();
            return member.Records<S_C_PigEvent>(Pig, 6).Exists(news => news.nType == 1);
        }));

        // Other news cover no fight either; whoever stands beside it has them.
        FeedUntilGrown();
        Assert.NotEmpty(visitor.Records<S_C_PigEvent>(Pig, 6));
        members[2].Wait();
        Assert.Empty(members[2].Records<S_C_PigEvent>(Pig, 6));
    }

    [Fact]
    public void APigCallsForHelpNowAndThen()
    {
        Say("/guild 212");
        Ask("GuildRaisePigs", 101);
        server.World.Get<Travel>().Go(Player, "jydy", 60, 60);
        Use(5100);
        server.World.Get<Travel>().Go(Player, "lanternford", 60, 60);
        visitor.Wait(1_000_000);
        Assert.Single(visitor.Records<S_C_PigEvent>(Pig, 6), news => news.nType == 1);
    }

    [Fact]
    public void PigsOfOtherGuildsAreHuntedTwiceADay()
    {
        visitor.Wait(1000);
        var thanks = Player.Count(Guilds.Contribution);
        foreach (var pig in server.World.Places.SelectMany(place => place.Things).OfType<Ward>().Where(ward => ward.Type == Prey).ToArray())
        {
            server.World.Get<Travel>().Go(Player, pig.Place!, pig.X, pig.Y);
            server.World.Get<Wounds>().Strike(Player, pig, int.MaxValue);
        }
        visitor.Wait();
        Assert.Equal(2, visitor.Records<S_C_KillPigAwards>(Pig, 7).Count);
        Assert.Equal(thanks + 60, Player.Count(Guilds.Contribution));
    }

    [Fact]
    public void WhoeverHoldsTheFlagIsToldOfRaidersAndPaidForDrivingThemOff()
    {
        server.World.Get<Travel>().Go(Player, "ghcj", 60, 77);
        Choose("Our Flag");
        server.World.Get<Travel>().Go(Player, "snowmere", 60, 46);
        for (var raider = 0; raider < 2; raider++)
        {
            for (var second = 0; second < 120 && Raider is null; second++) visitor.Wait(1000);
            var (foe, life) = (Raider!, Raider!.MostLife);
            server.World.Get<Wounds>().Strike(Player, foe, int.MaxValue);
            visitor.Wait(5000);
            // One man can beat him: he fights below his level until he goes home.
            Assert.True(foe.MostLife > life);
        }
        Assert.Equal(QuestFamily.Finished, Player.Role.Quests[8701].State);
        Assert.Equal(AttackModes.Peace, Player.Role.AttackMode);
        Assert.Contains(Alerts, alert => alert is { nType: 1, sMapId: "snowmere" });
    }

    [Fact]
    public void WhoeverLetsTheFlagFallIsCalledAgainOnlyWhenHeComes()
    {
        const int Taken = 2, Raised = 3;
        server.World.Get<Travel>().Go(Player, "ghcj", 60, 77);
        Choose("Our Flag");
        visitor.Wait(15_000);
        var flag = server.World.Find("snowmere")!.Things.OfType<Ward>().Single();
        var mei = new Visitor(server).Enter("Mei").Player;
        server.World.Get<Travel>().Go(mei, flag.Place!, flag.X, flag.Y);
        server.World.Get<Wounds>().Strike(mei, flag, int.MaxValue);
        visitor.Wait(300_000);
        Assert.Equal(Taken, Alerts[^1].nType);

        server.World.Get<Travel>().Go(Player, "snowmere", 60, 46);
        visitor.Wait(2000);
        Assert.Equal(Raised, Alerts[^1].nType);

        // In a dungeon it covers no fight.
        server.World.Get<Instances>().Enter(Player, new Instance { Map = "mistfall", Type = 0 });
        server.World.Get<Wounds>().Strike(mei, server.World.Find("snowmere")!.Things.OfType<Ward>().Single(), int.MaxValue);
        visitor.Wait();
        Assert.Equal(Raised, Alerts[^1].nType);
        Assert.Contains(visitor.Heard.OfType<cNotifyAlert>(), alert => alert.msg == "The flag in Snowmere has been taken.");
    }

    [Fact]
    public void ARealRaiderIsAnnouncedDrivenOffAndForgottenWhenHeGivesUp()
    {
        server.World.Get<Travel>().Go(Player, "ghcj", 60, 77);
        Choose("Our Flag");
        server.World.Get<Travel>().Go(Player, "snowmere", 60, 46);
        Ward? flag = null;
        for (var second = 0; second < 20 && flag is null; second++)
        {
            visitor.Wait(1000);
            flag = Player.Place!.Things.OfType<Ward>().SingleOrDefault();
        }
        var (mei, raiders) = (new Visitor(server).Enter("Mei").Player, server.World.Get<Raiders>());
        var idle = Guildsman.Enter(server, "Bo");
        server.World.Get<Growth>().Raise(idle.Player, 50);
        server.World.Get<Travel>().Go(mei, Player.Place!, flag!.X, flag.Y);
        // What he chose before the raid does not keep him from it.
        visitor.Ask(new cReqChangeAttackMode { attack_mode = AttackModes.Peace });
        visitor.Wait(1000);
        server.World.Get<Wounds>().Strike(mei, flag, 1);
        visitor.Wait(1100);
        Assert.Contains(Alerts, alert => alert.nType == 1);
        // Whoever has not sworn to guard it hears nothing.
        idle.Wait();
        Assert.Empty(idle.Records<Misc.S_C_GCLDFlagAttacked>(2009, 17));
        Assert.True(raiders.IsRaiding(mei) && server.World.Get<AttackModes>().Allows(Player, mei));
        Assert.Contains("The guild Lamplighters is under attack here. Your attack mode is Guild now", visitor.Last<cNotifyAlert>().msg);

        var thanks = Player.Role.Quests[8701].Count;
        server.World.Get<Wounds>().Strike(Player, mei, int.MaxValue);
        visitor.Wait(4000);
        Assert.Equal((thanks + 1, AttackModes.Peace, false), (Player.Role.Quests[8701].Count, Player.Role.AttackMode, raiders.IsRaiding(mei)));
        // Only those whom the server leads rise for nothing.
        Assert.True(mei.Dead);

        // Whoever stands beside the flag sees it himself.
        server.World.Get<Travel>().Go(Player, flag.Place!, flag.X, flag.Y);
        var told = Alerts.Count;
        server.World.Get<Revivals>().Rise(mei, Revivals.Here);
        server.World.Get<Wounds>().Strike(mei, flag, 1);
        Assert.Equal(2, flag.Harm[mei.Role]);
        visitor.Wait(1100);
        Assert.Equal(told, Alerts.Count);
        Assert.Equal(AttackModes.Guild, Player.Role.AttackMode);
        visitor.Ask(new cReqChangeAttackMode { attack_mode = AttackModes.Peace });
        visitor.Wait(100);
        // His peace outlasts a new login, and the first of two raids.
        var post = new Post(flag.Guild) { X = flag.X, Y = flag.Y };
        post.Stand(flag.Place!);
        server.World.Get<Wounds>().Strike(mei, post, 1);
        raiders.CallOff(flag);
        ComeAgain();
        visitor.Wait(55_000);
        Assert.Equal((true, AttackModes.Peace), (raiders.IsRaiding(mei), Player.Role.AttackMode));
        visitor.Wait(6000);
        Assert.Equal((false, Player.Place), (raiders.IsRaiding(mei), mei.Place));
    }

    private sealed class Post(Guild guild) : Ward(guild, 23011, 0, 1, 100);

    private IReadOnlyList<Misc.S_C_GCLDFlagAttacked> Alerts => visitor.Records<Misc.S_C_GCLDFlagAttacked>(2009, 17);

    private Player? Raider => Player.Place!.Players.FirstOrDefault(one => one.IsCompany && !one.Dead && server.World.Get<Raiders>().IsRaiding(one));

    private Monster Beast() => server.World.Find("ghcj")!.Things.OfType<Monster>().MaxBy(monster => monster.MostLife)!;

    private Visitor Member(string name)
    {
        var member = Guildsman.Enter(server, name);
        server.World.Get<Growth>().Raise(member.Player, 50);
        return member;
    }

    private void SleepOver()
    {
        server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        visitor.Wait(1000);
    }

    /// <summary>Seven meals make it; between two it has to digest.</summary>
    private void FeedUntilGrown()
    {
        const int Fodder = 5002;
        Player.Reward(new Pile(Fodder, 20));
        for (var meal = 0; meal < 7; meal++)
        {
            Ask("GuildRaisePigs", 104, new C_S_FeedPig { nItemId = Fodder, nCount = 1 });
            var left = Player.Count(Fodder);
            Ask("GuildRaisePigs", 104, new C_S_FeedPig { nItemId = Fodder, nCount = 1 });
            Assert.Equal(left, Player.Count(Fodder));
            Guilds.Of(Player)!.Keep<GuildPigs.PigDay>().FeedsAt.Clear();
        }
    }

    private void ComeAgain()
    {
        Player.Client!.Close();
        visitor.Wait();
        visitor = new Visitor(server).Enter("Lin");
    }

    private void Say(string command)
    {
        server.World.Get<Lantern.Practice.Commands>().Obey(Player, command);
        visitor.Wait();
    }

    private void Ask(string system, int id, ProtoRecord? record = null)
    {
        visitor.Say(system, id, record);
        visitor.Wait();
    }

    private void Choose(string option)
    {
        var steward = Player.Place!.Things.OfType<Person>().Single(person => person.Spawn.Kind == Steward);
        var button = server.World.Services.SelectMany(service => service.Offer(Player, steward)).Single(one => one.strName == option);
        server.World.Each(Player, service => service.Chose(Player, steward, button.iFunTaskId));
        visitor.Wait();
    }

    private void Use(int item)
    {
        var (position, piece) = Player.Role.Items.Single(entry => entry.Value.Type == item);
        visitor.Say(new cReqBagUseItem { position = position, type_id = piece.Type, use_count = 1 });
        visitor.Wait();
    }

    /// <summary>All that comes, until nothing has come for a while.</summary>
    private void SlayAll(Player? helper = null)
    {
        for (var quiet = 0; quiet < 15; quiet++)
        {
            visitor.Wait(1000);
            foreach (var foe in Player.Place!.Things.OfType<Monster>().Where(monster => !monster.Dead).ToArray())
            {
                if (helper is not null) server.World.Get<Wounds>().Strike(helper, foe, foe.MostLife / 4);
                server.World.Get<Wounds>().Strike(Player, foe, int.MaxValue);
                quiet = 0;
            }
        }
    }
}
