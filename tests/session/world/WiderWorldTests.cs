/*
 * Walks a player through lands, roadblocks and city gates, and checks that the lands hold monsters
 * he can live on. The first class drives the client: commands place or level him, the map or a
 * button sets him moving, and AssertComesTo checks where he ends up. The second opens no scene; it
 * reads the server's spawns and lets a visitor fight through the server alone.
 */
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class WiderWorldTests() : InTheWorld(grounds: true)
{
    [Fact]
    public void He_walks_to_the_terraces_to_Snowmere_to_each_royal_city_and_home_again()
    {
        Command("/level 60");
        foreach (var land in new[] { "amberfields", "snowmere", "zc", "zc1", "zc2", "mojie2", "lanternford" })
        {
            var row = JsonDB.Get_mapinfoDB(land)!;
            // No leg begins with a jump, so each walk sets out from where the last one ended, and
            // the order of lands is the route itself.
            DisplayMap.CrossAutoFindRoad(land, row._trans_x, row._trans_y + 3, "", 0, FindCountryType.TargetCountry, false, false);
            AssertComesTo(land, row._trans_x, row._trans_y + 3, 180, 2);
        }
    }

    [Fact]
    public void Put_behind_a_house_on_his_way_he_walks_round_it()
    {
        Go("lanternford", 52, 77);
        DisplayMap.mTarget!.AutoGoToNavPos(new(46, 0, 89), 0.1f);
        Hands.Wait(1);
        // The jump comes one second into the walk, and no new target is given after it. He arrives
        // only if the old order survives and is routed again from 76 89.
        Command("/go lanternford 76 89");
        AssertComesTo("lanternford", 46, 89, 20);
    }

    [Theory]
    [InlineData(1, "zc")]
    [InlineData(3, "zc2")]
    public void From_foreign_marches_a_button_flies_him_to_his_own_city(int nation, string city)
    {
        Command("/level 30");
        Player.Role.Nation = Me.mNation = nation;
        Go("mojie1", 14, 60);
        var gate = JsonDB.worldmapDBDict.Values.Single(row => row._srcmapid == city);
        // The refusal must come first. At level 30, a gate of 31 shows "Open from" and leaves him
        // in mojie1, where the second pass has to find him; a gate of 30 then lets him fly.
        foreach (var level in new[] { 31, 30 })
        {
            Assert.Equal("mojie1", Global.GetMapID());
            gate._need_level = level;
            Hands.Tap("mLeaveGoMainCityBtn");
            Hands.Wait(0.3f);
            Assert.Equal(level > 30, string.Join(' ', Hands.Words(Ui.Root)).Contains("Open from", StringComparison.Ordinal));
            Hands.Wait(6);
        }
        AssertComesTo(city, 60, 18, 15);
    }
}

public sealed class HuntingTests
{
    [Fact]
    public void From_level_10_to_50_a_pack_of_about_his_level_lives_where_he_may_walk()
    {
        var spawns = Practising.Server().World.Starter.Spawns;
        var packs = spawns.Where(spawn => spawn.Type == ThingKind.Monster && JsonDB.Get_mapinfoDB(spawn.Map)!._show_leave == 0)
            .GroupBy(spawn => (spawn.Map, spawn.Kind)).Where(pack => pack.Count() > 4).Select(pack => pack.First()).ToList();
        // The range runs from 10 to 50 inclusive. At level 10, a pack of level 6 to 14 will do if
        // its map asks for no more than 10.
        Assert.All(Enumerable.Range(10, 41), level => Assert.Contains(packs, pack =>
            Math.Abs(pack.Level - level) <= 4 && JsonDB.Get_mapinfoDB(pack.Map)!._need_level <= level));
    }

    [Fact]
    public void With_no_more_than_his_first_gear_he_wins_at_every_level_and_gets_on()
    {
        const int MostKills = 100;
        var server = Practising.Server();
        var visitor = new Visitor(server).Enter("Lin");
        var packs = server.World.Starter.Spawns.Where(spawn => spawn is { Type: ThingKind.Monster, Map: "amberfields" or "snowmere" })
            .GroupBy(spawn => spawn.Kind).Where(pack => pack.Count() > 4 && pack.First().Attack > 0).Select(pack => pack.First()).ToList();
        for (var level = 10; level < 50; level++)
        {
            visitor.Ask(new cReqWorldChat { msg = $"/level {level}" });
            var prey = packs.Where(pack => pack.Level <= level + 1 && JsonDB.Get_mapinfoDB(pack.Map)!._need_level <= level)
                .MaxBy(pack => pack.Level)!;
            var (monster, before) = (visitor.Meet(prey.Name), visitor.Player.Role.Experience);

            visitor.Fight(monster);

            Assert.True(monster.Dead && !visitor.Player.Dead, $"{prey.Name} beats him at level {level}");
            var gain = visitor.Player.Role.Experience - before;
            // A level may cost a hundred kills at most: if it needs 5000 experience, one kill must
            // give at least 50.
            Assert.True(gain * MostKills >= server.World.Starter.Levels[level].Experience, $"{prey.Name} teaches {gain} at level {level}");
        }
    }
}
