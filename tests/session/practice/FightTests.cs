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

        visitor.Fight(wolf);

        Assert.Contains(visitor.Heard.OfType<cNotifyInjury>(), hit => hit.srcid == visitor.Player.Id && hit.change < 0);
        Assert.Contains(visitor.Heard.OfType<cNotifyDie>(), death => death.srcid == wolf.Id);
        Assert.True(visitor.Player.Role.Experience > experience);
        visitor.Wait(3000);
        Assert.Null(wolf.Place);
        visitor.Wait(wolf.Spawn.Respawn * 1000);
        Assert.Contains(visitor.Player.Place!.Things.OfType<Monster>(), another => another.Spawn == wolf.Spawn);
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
        visitor.Player.World.Get<Travel>().Go(player, player.Place!.Id, boss.X + 10, boss.Y);
        JsonDB.Get_skilldefDB(Slash * 100 + 1)!._t_range_limit = 12;
        Assert.NotEmpty(visitor.Use(Slash, boss).OfType<cResUseSkill>());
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
    }
}
