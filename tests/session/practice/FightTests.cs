using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class FightTests
{
    [Fact]
    public void AWolfFightsBackDiesLeavesSomethingAndComesAgain()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var wolf = visitor.Meet("Grey Wolf");
        var experience = visitor.Player.Role.Experience;

        visitor.Player.Traits[Trait.CriticalChance] = 10_000;
        visitor.Player.World.Get<Wounds>().Blow(visitor.Player, wolf, 1);
        visitor.Wait(100);
        Assert.Equal(2, visitor.Last<cNotifyInjury>().flags);
        visitor.Fight(wolf);

        Assert.Contains(visitor.Heard.OfType<cNotifyInjury>(), hit => hit.srcid == visitor.Player.Id && hit.change < 0);
        Assert.Contains(visitor.Heard.OfType<cNotifyDie>(), death => death.srcid == wolf.Id);
        Assert.True(visitor.Player.Role.Experience > experience);
        visitor.Wait(3000);
        Assert.Null(wolf.Place);
        visitor.Wait(wolf.Spawn.Respawn * 1000);
        Assert.Contains(visitor.Player.Place!.Things.OfType<Monster>(), another => another.Spawn == wolf.Spawn);

        // Goals and titles ask for bosses alone.
        var boss = visitor.Meet("The Seal Guardian");
        visitor.Player.World.Get<Wounds>().Strike(visitor.Player, boss, boss.Life);
        visitor.Wait(100);
        Assert.Equal(1, Deeds.Total(visitor.Player, new Goal(Deed.SlewBoss)));
    }

    [Theory]
    [InlineData(10_000, false)]
    [InlineData(0, true)]
    public void NoMonsterHarmsWhomAGuideHasStopped(int peace, bool isHurt)
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var (player, wolf) = (visitor.Player, visitor.Meet("Grey Wolf"));
        player.LeftAloneUntil = player.World.Now + peace;
        player.World.Get<Wounds>().Strike(player, wolf, 1);
        visitor.Wait(4000);
        Assert.Equal(isHurt, player.Life < player.MostLife);

        // With nobody to fight it goes home, and its wounds close.
        player.LeftAloneUntil = long.MaxValue;
        visitor.Wait(10_000);
        Assert.Equal(wolf.MostLife, wolf.Life);
    }

    [Fact]
    public void WhoHurtItMostGetsWhatItLeavesWhoeverStrikesLast()
    {
        var server = Practising.Server();
        var (lin, mei) = (new Visitor(server).Enter("Lin"), new Visitor(server).Enter("Mei"));
        var wolf = lin.Meet("Grey Wolf");
        server.World.Get<Travel>().Go(mei.Player, wolf.Place!, wolf.X, wolf.Y);
        server.World.Get<Wounds>().Strike(mei.Player, wolf, wolf.MostLife * 2 / 3);
        server.World.Get<Wounds>().Strike(lin.Player, wolf, wolf.Life);
        lin.Wait(100);
        Assert.Equal((mei.Player, 0), (wolf.Slayer, lin.Player.Role.Experience));
        Assert.True(mei.Player.Role.Experience > 0);
    }

    [Fact]
    public void WhatFellIsItsOwnersAndThatOfHisTeam()
    {
        const int Fang = 1201;
        var server = Practising.Server();
        var (lin, mei) = (new Visitor(server).Enter("Lin"), new Visitor(server).Enter("Mei"));
        var fang = new LyingItem(new Pile(Fang, 1), JsonDB.Get_itemdefDB(Fang)!, lin.Player, lin.Player);
        lin.Player.Place!.Add(fang);
        void PickUp() => mei.Ask(new cReqPickUp { itemid = fang.Id });

        PickUp();
        Assert.Equal(0, mei.Player.Count(Fang));
        // Also when he has lost his line and come back.
        lin = new Visitor(server).Enter("Lin");
        Assert.Equal(lin.Player, fang.Owner);
        server.World.Get<Teams>().Make(lin.Player);
        server.World.Get<Teams>().Join(mei.Player, lin.Player);
        PickUp();
        PickUp();
        Assert.Equal((1, null), (mei.Player.Count(Fang), fang.Place));
    }

    [Fact]
    public void WhoStandsOnAThingForWhichHisBagIsFullHearsItOnceInAWhile()
    {
        const int Fang = 1201;
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        var player = lin.Player;
        var fang = new LyingItem(new Pile(Fang, 1), JsonDB.Get_itemdefDB(Fang)!, player, player);
        player.Place!.Add(fang);
        var places = player.World.Get<Bags>().Bag(player).Places.ToArray();
        foreach (var place in places) player.Role.Items[place] = new Item { Type = 20011 };
        int Warnings() => lin.Ask(new cReqPickUp { itemid = fang.Id }).OfType<cNotifyAlert>().Count();

        Assert.Equal((1, 0), (Warnings(), Warnings()));
        lin.Wait(15_000);
        Assert.Equal(1, Warnings());
        // Once there is room he has it at once.
        player.Role.Items.Remove(places[0]);
        Assert.Equal((0, 1), (Warnings(), player.Count(Fang)));
    }

    [Fact]
    public void ManyVictoriesLeaveHimTheListOfHisDefeats()
    {
        const int Defeats = 2, Kept = 50;
        var server = Practising.Server();
        var (lin, mei) = (new Visitor(server).Enter("Lin"), new Visitor(server).Enter("Mei"));
        Fell(lin, mei);
        for (var i = 0; i < Kept; i++) Fell(mei, lin);
        server.World.Get<Growth>().Raise(mei.Player, 12);
        Fell(mei, lin);
        foreach (var (type, count) in new[] { (Defeats, 1), (1, Kept) })
        {
            lin.Say("misc", 100, new Misc.Msg_C_S_Player_Kill_Record { nType = type });
            lin.Wait();
            Assert.Equal(count, lin.Records<Misc.Msg_S_C_Player_Kill_Record>(2009, 2)[^1].dataList.Count);
        }
        Assert.Equal(12, lin.Records<Misc.Msg_S_C_Player_Kill_Record>(2009, 2)[^1].dataList[0].nLevel);

        void Fell(Visitor who, Visitor by)
        {
            server.World.Get<Wounds>().Strike(by.Player, who.Player, long.MaxValue);
            server.World.Get<Revivals>().Rise(who.Player, Revivals.Here);
        }
    }

    [Fact]
    public void TheTablesDecideWhatASkillCostsHowFarItReachesAndWhenItIsReady()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        visitor.Ask(new cReqWorldChat { msg = "/level 20" });
        var boss = visitor.Meet("The Seal Guardian");
        var player = visitor.Player;
        const int Whirl = 5;
        var row = JsonDB.Get_skilldefDB(Whirl * 100 + 1)!;
        bool Works() => visitor.Use(Whirl, boss).OfType<cResUseSkill>().Any();

        Assert.True(Works());
        Assert.Equal(player.MostMana - player.MostMana * row._mp_cost / 1000, player.Mana);
        visitor.Wait(row._t_cd - 1000);
        Assert.False(Works());
        visitor.Wait(1000);
        Assert.True(Works());

        row._t_cd = 1000;
        visitor.Wait(6000);
        Assert.True(Works());
        visitor.Wait(1000);
        Assert.True(Works());

        row._mp_cost = 2000;
        visitor.Wait(1000);
        Assert.False(Works());

        const int Slash = 1;
        visitor.Player.World.Get<Travel>().Go(player, player.Place!.Id, boss.X + 10, boss.Y);
        Assert.Empty(visitor.Use(Slash, boss).OfType<cResUseSkill>());
        // In his client both stand elsewhere: he is shown where they are.
        visitor.Player.World.Get<Travel>().Go(player, player.Place!.Id, boss.X + 15, boss.Y);
        visitor.Wait();
        var told = visitor.Ask(new cReqUseSkill { skill_type = Slash, paramID = boss.Id, playerX = boss.X + 1, playerZ = boss.Y, paramX = boss.X + 2, paramY = boss.Y });
        Assert.Equal([(player.Id, boss.X + 15), (boss.Id, boss.X)], told.OfType<cNotifyForceMove>().Select(move => (move.srcid, move.newx)));
        Assert.Empty(told.OfType<cNotifyAlert>());
        visitor.Player.World.Get<Travel>().Go(player, player.Place!.Id, boss.X + 10, boss.Y);
        JsonDB.Get_skilldefDB(Slash * 100 + 1)!._t_range_limit = 12;
        Assert.NotEmpty(visitor.Use(Slash, boss).OfType<cResUseSkill>());
    }

    [Fact]
    public void ABlessingThatIsGivenAgainLastsFromThenOn()
    {
        const int Strength = 1001;
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        var player = lin.Player;
        foreach (var left in (int[])[1, 1, 0])
        {
            if (left > 0) player.World.Get<Blessings>().Give(player, Strength, 10, 3000);
            lin.Wait(2000);
            Assert.Equal(left, player.Buffs.Count(buff => buff.Row._id == Strength));
        }

        // None outlasts his death.
        player.World.Get<Blessings>().Give(player, Strength, 10, 30_000);
        player.World.Get<Wounds>().Strike(player, player, player.Life);
        lin.Wait(100);
        Assert.Empty(player.Buffs);
    }

    [Theory]
    [InlineData(10, false)]
    [InlineData(25, false)]
    [InlineData(25, true)]
    public void ASkillOfSecondsTakesNothingFromADrinkOfMinutes(int skill, bool skillFirst)
    {
        const int Guarded = 1002, Wine = 20;
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        var given = ((int Strength, int Seconds)[])[(Wine, 600), (skill, 8)];
        foreach (var (strength, seconds) in skillFirst ? given.Reverse() : given)
        {
            lin.Player.World.Get<Blessings>().Give(lin.Player, Guarded, strength, seconds * 1000);
        }
        Assert.Equal(Math.Max(Wine, skill), lin.Player.Buffs.Single().Strength);
        lin.Wait(9000);
        Assert.Equal(Wine, lin.Player.Buffs.Single().Strength);
    }

    [Fact]
    public void WhatSomebodyHasEatenWaitsThroughALostLine()
    {
        const int MoonCake = 10073, Minute = 60_000;
        var server = Practising.Server();
        var lin = new Visitor(server).Enter("Lin");
        lin.Player.Reward(new Pile(MoonCake, 1));
        var place = lin.Player.Role.Items.Single(item => item.Value.Type == MoonCake).Key;
        lin.Ask(new cReqBagUseItem { position = place, type_id = MoonCake, use_count = 1 });
        lin.Wait(Minute);
        lin.Player.Client!.Close();
        lin.Wait(Minute);
        var again = new Visitor(server).Enter("Lin").Player;
        Assert.InRange(again.Buffs.Single().End - server.World.Now, 28 * Minute, 29 * Minute);
    }

    [Fact]
    public void ASkillForManyAlsoHitsThoseAroundWhoeverHasJustFallen()
    {
        const int Circle = 9;
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        lin.Ask(new cReqWorldChat { msg = "/level 40" });
        var fallen = lin.Meet("Grey Wolf");
        var other = fallen.Place!.Things.OfType<Monster>().First(one => one != fallen && one.Name == fallen.Name && !one.Dead);
        (other.X, other.Y) = (fallen.X, fallen.Y);
        lin.Player.World.Get<Wounds>().Strike(lin.Player, fallen, fallen.Life);
        lin.Use(Circle, fallen);
        lin.Wait(1000);
        Assert.True(other.Life < other.MostLife);
    }

    [Theory]
    [InlineData(AttackModes.All, false, false)]
    [InlineData(AttackModes.All, true, true)]
    [InlineData(AttackModes.Team, true, false)]
    public void InARunAFriendIsSparedUnlessMasksHideHim(int mode, bool masked, bool strikes)
    {
        var server = Practising.Server();
        var (lin, mei) = (new Visitor(server).Enter("Lin").Player, new Visitor(server).Enter("Mei").Player);
        server.World.Get<Teams>().Make(lin);
        server.World.Get<Teams>().Join(mei, lin);
        var place = server.World.Open("mistfall");
        place.IsMasked = masked;
        foreach (var one in (Player[])[lin, mei]) server.World.Get<Travel>().Go(one, place, 60, 60);
        server.World.Get<AttackModes>().Set(lin, mode);
        Assert.Equal(strikes, server.World.Get<AttackModes>().Allows(lin, mei));
    }

    [Theory]
    [InlineData(AttackModes.Peace, true)]
    [InlineData(AttackModes.All, false)]
    public void WhoStrikesAtAPlayerInPeaceHearsWhyNothingHappensAndLetsGoOfHim(int mode, bool spares)
    {
        var server = Practising.Server();
        var (lin, mei) = (new Visitor(server).Enter("Lin"), new Visitor(server).Enter("Mei").Player);
        foreach (var one in (Player[])[lin.Player, mei]) server.World.Get<Travel>().Go(one, "mistfall", 60, 60);
        server.World.Get<AttackModes>().Set(lin.Player, mode);
        lin.Wait();
        var told = lin.Use(1, mei);
        Assert.Equal((spares, spares), (told.OfType<cNotifyAlert>().Any(), told.OfType<cResChangeAttackMode>().Any()));
        Assert.Equal(!spares, told.OfType<cResUseSkill>().Any());
    }

    [Fact]
    public void WhoDiesIsOfferedTheWaysOfTheTableAndPaysWhenTheFreeOnesAreUsed()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        var row = JsonDB.Get_death_reliveDB(Revivals.Here)!;
        row._free_num = 1;
        var price = Parse.Piles(row._price).First();

        void Die()
        {
            var wolf = visitor.Meet("Grey Wolf");
            player.World.Get<Wounds>().Strike(wolf, player, player.Life);
            visitor.Wait(100);
        }

        Die();
        var order = visitor.Heard.FindLastIndex(message => message is cResCommonLuaMsg { windowid: 2040 });
        Assert.True(order < visitor.Heard.FindLastIndex(message => message is cNotifyDie) && order > 0);
        visitor.Ask(new cReqRelive { type = Revivals.Here });
        Assert.Equal(player.MostLife, player.Life);

        Die();
        visitor.Ask(new cReqRelive { type = Revivals.Here });
        Assert.True(player.Dead);
        player.World.Get<Bags>().Give(player, price);
        visitor.Ask(new cReqRelive { type = Revivals.Here });
        Assert.False(player.Dead);
        Assert.Equal(0, Purse.Has(player, price.Item));

        Die();
        visitor.Ask(new cReqRelive { type = Revivals.City });
        Assert.Equal("lanternford", player.Place!.Id);

        // A new day has its own free ones.
        player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Die();
        visitor.Ask(new cReqRelive { type = Revivals.Here });
        Assert.False(player.Dead);
    }
}
