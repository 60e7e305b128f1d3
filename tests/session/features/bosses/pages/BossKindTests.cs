using BossAttention;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;
using SecretBoss;
using SupremeBoss;

namespace Lantern.Tests;

/// <summary>Bosses of all kinds, as the server leads them.</summary>
public sealed class BossKindTests
{
    private const int StrongTea = 1014, LairPass = 5201, WakingGong = 5202;

    private readonly PracticeServer server = Practising.Server();
    private readonly Visitor visitor;

    public BossKindTests()
    {
        visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(Player, 50);
    }

    private Player Player => visitor.Player;

    private World World => server.World;

    [Fact]
    public void WhoeverFollowsABossIsCalledWhenItIsBackAndItsSpoilsTireHim()
    {
        var boss = Secret(0);
        visitor.Say("bossAttention", 2, new Msg_C_S_Boss_Attention_Action_Req { nType = 3, nBossID = boss.Row._id, nOperate = 1 });
        Enter(boss);
        Assert.Equal(boss.Home, Player.Place);
        Assert.Equal(3, visitor.Records<Msg_S2C_SecretBoss_LeadPanleInfo>(2007, 2).Single().leadPanleInfo.Count);

        World.Get<Travel>().Go(Player, boss.Home, boss.X + 2, boss.Y);
        World.Get<Wounds>().Strike(Player, boss, 1);
        visitor.Wait(1000);
        Assert.Equal(("Lin", (int)boss.Id),
            (visitor.Last<S_C_DynamicOwnerInfoChange>().strOwnerName, visitor.Last<S_C_DynamicOwnerInfoChange>().nSrcID));
        World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
        visitor.Wait(5000);
        Assert.Equal("19/20", visitor.Records<Bosswindow.Msg_S2C_WorldBoss_PanelListInfo>(14, 7)[^1].nWearyValue);
        Assert.InRange(visitor.Last<cNotifyBossDie>().countDown, 170, 180);
        Assert.Equal((1, 180), visitor.Records<Msg_S2C_SecretBoss_SingleLeadPanleInfo>(2007, 3)
            .Select(one => (one.singleleadPanleInfo!.nIsRefresh, one.singleleadPanleInfo.nReliveTime)).Single());
        Assert.NotEmpty(boss.Home.Things.OfType<LyingItem>());

        World.Get<Travel>().Go(Player, "zc", 60, 60);
        visitor.Wait(boss.SecondsAway * 1000 + 1000);
        Assert.Equal(boss.Row._id, visitor.Records<Msg_S_C_Boss_Refresh_Notice>(2020, 3).Single().nBossID);
        Assert.Equal((true, boss.MostLife), (boss.IsUp, boss.Life));
        // What nobody picked up has gone.
        Assert.Empty(boss.Home.Things.OfType<LyingItem>());
        // Nobody has a claim to its next spoils.
        Assert.Empty(boss.Harm);

        // He is called each time, until he follows it no more.
        ComeBack();
        visitor.Say("bossAttention", 2, new Msg_C_S_Boss_Attention_Action_Req { nType = 3, nBossID = boss.Row._id, nOperate = 2 });
        visitor.Wait();
        ComeBack();
        Assert.Equal(2, visitor.Records<Msg_S_C_Boss_Refresh_Notice>(2020, 3).Count);

        void ComeBack()
        {
            boss.Vanish();
            boss.Appear();
            visitor.Wait();
        }
    }

    [Fact]
    public void TheWearyGetNothingUntilTheyDrinkTheirTea()
    {
        var boss = Secret(0);
        Player.Today<Weariness.BossesFought>()[StrongTea] = 20;
        Enter(boss);
        Assert.NotEqual(boss.Home, Player.Place);
        World.Get<Travel>().Go(Player, boss.Home, 60, 16);
        World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
        visitor.Wait(1000);
        Assert.Empty(boss.Home.Things.OfType<LyingItem>());

        World.Get<Travel>().Go(Player, "zc", 60, 60);
        Player.Reward(new Pile(StrongTea, 3));
        var teas = Player.Count(StrongTea);
        Drink(1);
        Assert.Equal("1/20", visitor.Records<Bosswindow.Msg_S2C_WorldBoss_PanelListInfo>(14, 7)[^1].nWearyValue);
        Enter(boss);
        Assert.Equal((boss.Home, teas - 1), (Player.Place, Player.Count(StrongTea)));
        Assert.Equal(19, Player.Today<Weariness.BossesFought>()[StrongTea]);
        // Nobody drinks more than helps.
        Player.Today<Weariness.BossesFought>()[StrongTea] = 1;
        Drink(2);
        Drink(1);
        Assert.Equal((teas - 2, 0), (Player.Count(StrongTea), Player.Today<Weariness.BossesFought>()[StrongTea]));

        void Drink(int count)
        {
            var (position, tea) = Player.Role.Items.First(entry => entry.Value.Type == StrongTea && entry.Value.Count >= count);
            visitor.Ask(new cReqBagUseItem { position = position, type_id = tea.Type, use_count = count });
        }
    }

    [Fact]
    public void SomeBeastsOfTheIslesTakeEnergyInPlaceOfStrength()
    {
        var boss = World.Get<MountBosses>().Bosses.First(boss => JsonDB.Get_MountBossDB(boss.Key)!._killConsumeEnergy > 0);
        var energy = World.Get<GodPowerEnergy>();
        var before = energy.Of(Player);
        World.Get<Travel>().Go(Player, boss.Home, boss.X + 2, boss.Y);
        World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
        visitor.Wait(1000);
        Assert.NotEmpty(boss.Home.Things.OfType<LyingItem>());
        Assert.Equal(before - JsonDB.Get_MountBossDB(boss.Key)!._killConsumeEnergy, energy.Of(Player));
        Assert.Empty(Player.Today<Weariness.BossesFought>());
    }

    [Fact]
    public void WhoHelpsAgainstABossOfGodPowerIsThankedSomeTimesADay()
    {
        var boss = Of("godpower", 0);
        var thanks = Parse.Piles(JsonDB.Get_GodPowerBossDB(boss.Key)!._partInAwards).First();
        var mei = new Visitor(server).Enter("Mei").Player;
        foreach (var one in (Player[])[Player, mei]) World.Get<Travel>().Go(one, boss.Home, boss.X + 2, boss.Y);
        var (times, before) = (World.Get<GodPowerEnergy>().AwardsLeft(Player), Player.Count(thanks.Item));
        for (var time = 0; time <= times; time++)
        {
            World.Get<Wounds>().Strike(Player, boss, 1);
            World.Get<Wounds>().Strike(mei, boss, int.MaxValue);
            visitor.Wait();
            boss.Appear();
        }
        Assert.Equal(before + times * thanks.Count, Player.Count(thanks.Item));
    }

    [Fact]
    public void ALairWithoutTheRankCostsAPassAndBelowItNobodyEnters()
    {
        var (paid, closed) = (Secret(0), Secret(2));
        var passes = Player.Count(LairPass);
        Enter(closed);
        Assert.NotEqual(closed.Home, Player.Place);
        // Whoever is inside goes on to another boss for nothing.
        for (var time = 0; time < 2; time++)
        {
            Enter(paid);
            Assert.Equal((paid.Home, passes - 1), (Player.Place, Player.Count(LairPass)));
        }
        World.Get<Travel>().Go(Player, "zc", 60, 60);
        Player.Role.VipLevel = 5;
        Enter(closed);
        Assert.Equal((closed.Home, passes - 1), (Player.Place, Player.Count(LairPass)));
    }

    [Fact]
    public void AGongWakesAFallenBossAndAWakingOneCostsNothing()
    {
        var boss = Of("supreme", 0);
        Player.Reward(new Pile(WakingGong, 1));
        var gongs = Player.Count(WakingGong);
        World.Get<Travel>().Go(Player, boss.Home, 60, 20);
        var wake = new c_s_supremeBoss_relive { bossDefId = boss.Row._id };
        visitor.Say("SupremeBoss", 103, wake);
        visitor.Wait();
        Assert.Equal(gongs, Player.Count(WakingGong));
        World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
        visitor.Wait(2000);
        visitor.Say("SupremeBoss", 103, wake);
        visitor.Wait(200_000);
        Assert.Equal((gongs - 1, true, 1), (Player.Count(WakingGong), boss.IsUp, boss.Home.Things.Count(thing => thing == boss)));
    }

    [Fact]
    public void ACalledBossIsPaidByTheCallerAndCountsForHisDay()
    {
        var boss = Of("vip", 0);
        Player.Role.Money[Money.Jade] = Player.Role.Money[Money.BoundJade] = 0;
        Assert.False(boss.IsUp);
        Call(boss);
        Assert.Equal((true, true), (boss.IsUp, IsShownAsFree()));
        World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
        visitor.Wait(5000);
        Assert.False(IsShownAsFree());
        // These tire nobody.
        Assert.Empty(Player.Today<Weariness.BossesFought>());
        Call(boss);
        Assert.False(boss.IsUp);
        Player.Role.Money[Money.Jade] = 60;
        Call(boss);
        // It is there already.
        Call(boss);
        Assert.Equal((true, 40, 2), (boss.IsUp, Player.Count(Money.Jade), Player.Today<VipBosses.BossCalls>()[boss.Key]));
        // The next morning begins with a free call.
        World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
        visitor.Wait(5000);
        Assert.False(IsShownAsFree());
        World.Get<Days>().Skip(TimeSpan.FromDays(1));
        visitor.Wait(100);
        Assert.True(IsShownAsFree());
        Call(boss);
        Assert.Equal((true, 40), (boss.IsUp, Player.Count(Money.Jade)));
        // When nobody is left to fight it, it goes after a while.
        World.Get<Travel>().Go(Player, "zc", 60, 60);
        visitor.Wait(301_000);
        Assert.Equal((false, false), (boss.IsUp, IsShownAsFree()));
        // Three are all that he has in a day.
        Player.Role.Money[Money.Jade] = 1000;
        for (var time = 2; time <= 4; time++)
        {
            boss.Vanish();
            Call(boss);
        }
        Assert.Equal((false, 1000 - 20 - 40), (boss.IsUp, Player.Count(Money.Jade)));

        bool IsShownAsFree() =>
            !visitor.Records<Bosswindow.S_C_VipBoss_List>(14, 2)[^1].list.Single(shown => shown.nBossID == boss.Key).bNeedCost;
    }

    [Fact]
    public void ACallerSeesHisBossAndMayCallItAgainWhileItLiesThere()
    {
        var boss = Of("vip", 2);
        Player.Role.Money[Money.Jade] = 1000;
        Call(boss);
        Assert.InRange(Player.Distance(boss), 1, 12);
        World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
        visitor.Wait(1000);
        Call(boss);
        visitor.Wait(5000);
        Assert.True(boss.IsUp);
    }

    [Fact]
    public void WhoeverGoesToAFarBossArrivesInSightOfIt()
    {
        var boss = Of("far", 1);
        var place = System.Text.Encoding.UTF8.GetBytes(JsonDB.Get_bosswindowDB(boss.Key)!._pos);
        var ask = new cReqCommonLuaMsg { sysname = "ClientOperThroughServer", msgid = 2000, payload = place };
        var cross = new cReqCrossPlay { iMasterServerID = 1, iToServerID = World.Get<Crossing>().SharedBy(Player) };
        World.Get<Travel>().Go(Player, Player.Place!, 64, 58);
        // The weary stay at home, though their clients ask to cross as well.
        Player.Today<Weariness.BossesFought>()[StrongTea] = 20;
        visitor.Say(ask);
        visitor.Say(cross);
        visitor.Wait();
        Assert.True(visitor.IsOpen);
        Player.Today<Weariness.BossesFought>()[StrongTea] = 0;
        visitor.Say(ask);
        visitor.Wait();
        Assert.Equal(boss.Home, Player.Place);
        Assert.InRange(Player.Distance(boss), 1, 12);
        // From there he comes home to where he stood.
        var home = Player.Keep<Crossing.FarPassage>();
        Assert.Equal((64, 58), (home.X, home.Y));
        // The refusal holds back nobody who is let in a moment later.
        visitor.Say(cross);
        visitor.Wait();
        Assert.False(visitor.IsOpen);
    }

    [Fact]
    public void AnOwnBossIsBeatenTwiceADay()
    {
        foreach (var isLetIn in (bool[])[true, true, false])
        {
            visitor.Say("copy", 101, new copy.C_S_Enter_Copy { nCopyTypeID = 113, nLayer = 1 });
            visitor.Wait();
            Assert.Equal(isLetIn, Player.Place!.IsPrivate);
            World.Get<Instances>().Of(Player)?.Win();
            World.Get<Travel>().GoBack(Player);
            visitor.Wait(1000);
        }
    }

    [Fact]
    public void OwnBossesAreSweptOnceADayAndNotDuringAFight()
    {
        const int Type = 113, BossPoints = 19032;
        visitor.Say("copy", 101, new copy.C_S_Enter_Copy { nCopyTypeID = Type, nLayer = 1 });
        visitor.Wait();
        Assert.Equal("ownboss", Player.Place!.Row._scene_id);
        var points = Player.Count(BossPoints);
        Sweep();
        Assert.Equal(points, Player.Count(BossPoints));
        World.Get<Travel>().GoBack(Player);
        visitor.Wait(1000);
        Sweep();
        var swept = Player.Count(BossPoints);
        Assert.True(swept > points);
        Assert.Equal(16, Deeds.Total(Player, new Goal(Deed.Won, 1179)));
        Sweep();
        Assert.Equal(swept, Player.Count(BossPoints));
        World.Get<Days>().Skip(TimeSpan.FromDays(1));
        visitor.Wait(100);
        visitor.Say("copy", 101, new copy.C_S_Enter_Copy { nCopyTypeID = Type, nLayer = 1 });
        visitor.Wait();
        World.Get<Instances>().Of(Player)!.Win();
        World.Get<Travel>().GoBack(Player);
        visitor.Wait(1000);
        Sweep();
        // However they are beaten, a day of them brings the same.
        Assert.Equal(swept - points, Player.Count(BossPoints) - swept);
        Assert.Equal(2, visitor.Records<copy.S_C_Sweep_Copy_Res>(2002, 0).Count);

        // Whoever is too weak for some of them has nothing of those.
        var mei = new Visitor(server).Enter("Mei");
        World.Get<Growth>().Raise(mei.Player, 20);
        mei.Say("copy", 102, new copy.C_S_Sweep_Copy_Req { nCopyTypeID = Type });
        mei.Wait();
        Assert.Equal([7001, 7002], mei.Player.Today<PersonalBosses.LairVisits>().Keys.Order());
        Assert.Equal(4, mei.Player.Today<HuntTasks.BossesHunted>()[102]);

        void Sweep()
        {
            visitor.Say("copy", 102, new copy.C_S_Sweep_Copy_Req { nCopyTypeID = Type });
            visitor.Wait();
        }
    }

    [Fact]
    public void OthersJoinTheFightForAWorldBossAndLeaveTheSpoils()
    {
        var boss = Of("world", 0);
        World.Get<Travel>().Go(Player, boss.Home, boss.X + 2, boss.Y);
        World.Get<Wounds>().Strike(Player, boss, 1);
        visitor.Wait(20_000);
        Assert.Equal([1, 2, 3], boss.Grudges.Keys.Where(one => one.IsCompany).Select(one => one.Role.Nation).Order());
        Assert.Equal("Lin", boss.Hunter?.Name);
        // He has done least, and is told his own place.
        Assert.Equal("Lin", visitor.Records<BossMeet.S_C_HurtRank>(2013, 2)[^1].selfRank?.sName);
        World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
        visitor.Wait(3000);
        Assert.NotEmpty(boss.Home.Things.OfType<LyingItem>());
        Assert.DoesNotContain(boss.Home.Players, one => one.IsCompany);
        // It is remembered after a restart, too.
        foreach (var reader in new[] { visitor, new Visitor(Practising.Server(World.Characters.Reread())).Enter("Lin") })
        {
            reader.Say("WorldBoss", 100);
            reader.Wait();
            var told = reader.Records<WorldBoss.Msg_S2C_WorldBoss_Notify_WorldBossInfo>(2024, 1)[^1].WorldBossInfo;
            Assert.Equal(["Lin"], told.Single(one => one.nWorldBossID == boss.Key).sLastHighestDmgTeam);
        }
    }

    /// <summary>A VIP rank, power, god power, and each the level of its map.</summary>
    [Fact]
    public void NobodyEntersWithoutWhatABossAsksFor()
    {
        var (thunder, bellows, boar, grandmother) = (Of("godpower", 0), Of("power", 0), Of("mount", 0), Secret(0));
        Player.Role.VipLevel = 5;
        foreach (var missing in (int[])[1, 0])
        {
            JsonDB.Get_GodPowerBossDB(thunder.Key)!._needVipLevel = 5 + missing;
            JsonDB.Get_powerbossDB(bellows.Key)!._power_limit = (int)Player.Power + missing;
            JsonDB.Get_MountBossDB(boar.Key)!._needGodPowerValue = GodPower.ValueOf(Player) + missing;
            grandmother.Home.Row._need_level = 50 + missing;
            Try(thunder, "GodPowerEquip", 201, new GodPowerEquip.C_S_ChanllengeGodBoss { nBossId = thunder.Key });
            Try(bellows, "PowerBoss", 101, new PowerBoss.Msg_C2S_PowerBoss_Notify_EnterScene { nPowerBossID = bellows.Row._id });
            Try(boar, "MountBoss", 101, new MountBoss.Msg_C2S_MountBoss_Notify_EnterScene { nMountBossID = boar.Key });
            Try(grandmother, "SecretBoss", 101, new Msg_C2S_SecretBoss_Notify_EnterScene { nSecretBossID = grandmother.Key });

            void Try(Boss boss, string system, int id, ProtoRecord ask)
            {
                visitor.Say(system, id, ask);
                visitor.Wait();
                Assert.Equal((boss.Of.Kind, missing == 0), (boss.Of.Kind, Player.Place == boss.Home));
            }
        }
    }

    [Theory]
    [InlineData(11, 1)]
    [InlineData(13, 2)]
    [InlineData(15, 1)]
    [InlineData(19, 2)]
    public void AtTheirHoursTheBeastsOfTheIslesLeaveTwiceAsMuch(int hour, int times)
    {
        var beast = Of("mount", 0);
        World.Get<Days>().Skip(World.Time.Date.AddDays(1).AddHours(hour) - World.Time.DateTime);
        Assert.Equal(times, beast.Of.Bounty(beast));
    }

    [Fact]
    public void TheBorderPaysByPlaceAndBlessesThePeopleWhoDidMost()
    {
        const int Frost = 2, Blessing = 123603, Merit = 19019;
        // A medal and a chest for the first, small chests for the second.
        int[] prizes = [1114, 3053, 3052];
        var boss = Of("border", 0);
        var (mei, tao) = (new Visitor(server).Enter("Mei").Player, new Visitor(server).Enter("Tao").Player);
        var (bo, ru) = (new Visitor(server).Enter("Bo").Player, new Visitor(server).Enter("Ru").Player);
        World.Get<Offices>().Move(mei, Frost);
        World.Get<Growth>().Raise(tao, 50);
        World.Get<Travel>().Leave(tao);
        World.Get<TimedEvents>().Begin("border");
        visitor.Wait();
        foreach (var one in (Player[])[Player, mei, bo, ru]) World.Get<Travel>().Go(one, boss.Home, boss.X + 2, boss.Y);
        var before = Had();
        World.Get<Wounds>().Strike(bo, boss, 1);
        // He loses his line, and is paid for his place all the same.
        World.Get<Travel>().Leave(bo);
        // He goes home before he leaves the world.
        World.Get<Wounds>().Strike(ru, boss, 1);
        World.Get<Travel>().Go(ru, "lanternford", 58, 52);
        World.Get<Travel>().Leave(ru);
        World.Get<Wounds>().Strike(Player, boss, boss.MostLife * 6 / 10);
        World.Get<Wounds>().Strike(mei, boss, int.MaxValue);
        visitor.Wait();
        // The last blow brings one more.
        Assert.Equal([1, 1, 0, 0, 0, 2 + 1, 60, 0], Had().Zip(before, (now, then) => now - then));
        // Whoever was away finds the blessing when he comes.
        tao = new Visitor(server).Enter("Tao").Player;
        Assert.Equal([true, false, true], new[] { Player, mei, tao }.Select(one => one.Buffs.Any(buff => buff.Row._id == Blessing)));
        // Death takes it only for a moment.
        World.Get<Blessings>().Clear(Player);
        visitor.Wait(2000);
        Assert.Contains(Player.Buffs, buff => buff.Row._id == Blessing);

        // It comes again in its next hour.
        World.Get<TimedEvents>().End("border");
        World.Get<Days>().Skip(TimeSpan.FromMinutes(31));
        Assert.True(boss.IsUp);

        int[] Had() => [.. prizes.Select(Player.Count), .. prizes.Select(mei.Count), bo.Count(Merit), ru.Count(Merit)];
    }

    [Fact]
    public void ADemonTeachesThoseWhoFightItAndPaysLessIfItOutlastsItsHour()
    {
        const int BossPoints = 19032;
        World.Get<TimedEvents>().Begin("demon");
        foreach (var (system, id) in new[] { ("KillDevilMgr", 100), ("copy", 105) }) visitor.Say(system, id);
        visitor.Wait(6000);
        var demon = Player.Place!.Things.OfType<Monster>().Single();
        World.Get<Wounds>().Strike(Player, demon, demon.MostLife / 2);
        var (points, experience) = (Player.Count(BossPoints), Player.Role.Experience);
        visitor.Wait(11_000);
        Assert.True(Player.Role.Experience > experience);
        World.Get<TimedEvents>().End("demon");
        visitor.Wait(1000);
        Assert.Equal(points + 30, Player.Count(BossPoints));
    }

    /// <summary>The server begins at midnight; the bosses of the border come at half past, the demon at twenty to.</summary>
    [Fact]
    public void WhatWasSlainInAnHourIsNotThereAgainAfterARestart()
    {
        World.Get<Days>().Skip(TimeSpan.FromMinutes(31));
        World.Get<Travel>().Go(Player, Of("border", 0).Home, Of("border", 0).X + 2, Of("border", 0).Y);
        World.Get<Wounds>().Strike(Player, Of("border", 0), int.MaxValue);
        visitor.Wait();
        var border = Restarted().Services.OfType<BorderBosses>().Single().Bosses;
        Assert.Equal([false, true], border.Take(2).Select(boss => boss.IsUp));
        // The clock of the machine was a day ahead.
        border = Restarted(days: -1).Services.OfType<BorderBosses>().Single().Bosses;
        Assert.True(border[0].IsUp);

        World.Get<Days>().Skip(TimeSpan.FromMinutes(10));
        foreach (var (system, id) in new[] { ("KillDevilMgr", 100), ("copy", 105) }) visitor.Say(system, id);
        visitor.Wait(6000);
        var demon = Player.Place!.Things.OfType<Monster>().Single();
        World.Get<Wounds>().Strike(Player, demon, demon.MostLife / 2);
        Assert.True(Restarted().Get<TimedEvents>()["demon"].Runs);
        World.Get<Wounds>().Strike(Player, demon, int.MaxValue);
        // Nobody is called to it any more.
        Assert.False(World.Get<TimedEvents>()["demon"].Runs);
        var world = Restarted();
        Assert.False(world.Get<TimedEvents>()["demon"].Runs);
        world.Get<Days>().Skip(TimeSpan.FromHours(1));
        Assert.True(world.Get<TimedEvents>()["demon"].Runs);

        World Restarted(int days = 0)
        {
            var restarted = Practising.Server(World.Characters, DateTimeOffset.UnixEpoch.AddYears(50).AddDays(days));
            restarted.Step(1000);
            return restarted.World;
        }
    }

    [Fact]
    public void TheCompanyHuntsAndLeavesAllBossesToRealPlayers()
    {
        World.Get<Travel>().Go(Player, "highpass", 58, 88);
        var hunted = new HashSet<string>();
        for (var look = 0; look < 60; look++)
        {
            visitor.Wait(1500);
            hunted.UnionWith(Player.Place!.Things.OfType<Monster>().Where(monster => monster.Harm.Count > 0).Select(monster => monster.Row._name));
        }
        Assert.Equal(["Pass Wolf"], hunted);
    }

    /// <summary>Automatic fighting begins with the nearest one.</summary>
    [Fact]
    public void WhoeverGoesToAWorldBossHasNobodyElseNearer()
    {
        // The pigs of other guilds are there, too.
        visitor.Wait(1000);
        foreach (var boss in World.Get<WorldBosses>().Bosses)
        {
            visitor.Say("WorldBoss", 101, new WorldBoss.Msg_C2S_WorldBoss_Notify_EnterScene { nWorldBossID = boss.Row._id });
            visitor.Wait();
            Assert.Equal(boss, Player.Place!.Things.Where(one => one is Monster or Charge).MinBy(Player.Distance));
        }
    }

    [Fact]
    public void EveryBossHasARowInTheTableOfItsKind()
    {
        var bosses = World.Services.OfType<BossKind>().SelectMany(kind => kind.Bosses).ToArray();
        Assert.All(bosses, boss => Assert.NotNull(boss.Of.Kind switch
        {
            "world" => JsonDB.Get_WorldBossDB(boss.Key),
            "secret" => JsonDB.Get_SecretBossDB(boss.Key),
            "power" => JsonDB.Get_powerbossDB(boss.Key),
            "supreme" => JsonDB.Get_supreme_bossDB(boss.Key),
            "mount" => JsonDB.Get_MountBossDB(boss.Key),
            "vip" or "far" => JsonDB.Get_bosswindowDB(boss.Key),
            _ => (object)boss,
        }));
        Assert.True(bosses.Length >= 50);
    }

    private Boss Of(string kind, int index) => World.Services.OfType<BossKind>().Single(one => one.Kind == kind).Bosses[index];

    private Boss Secret(int index) => Of("secret", index);

    private void Call(Boss boss)
    {
        var key = System.Text.Encoding.UTF8.GetBytes($"{boss.Key}");
        visitor.Say(new cReqCommonLuaMsg { sysname = "bosswindow", msgid = 200, payload = key });
        visitor.Wait();
    }

    private void Enter(Boss boss)
    {
        visitor.Say("SecretBoss", 101, new Msg_C2S_SecretBoss_Notify_EnterScene { nSecretBossID = boss.Key });
        visitor.Wait();
    }
}
