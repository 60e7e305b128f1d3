using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class WiderWorldTests : InTheWorld
{
    [Fact]
    public void He_walks_to_the_terraces_to_Snowmere_to_each_royal_city_and_home_again()
    {
        Command("/level 60");
        foreach (var land in new[] { "amberfields", "snowmere", "zc", "zc1", "zc2", "lanternford" })
        {
            var row = JsonDB.Get_mapinfoDB(land)!;
            DisplayMap.CrossAutoFindRoad(land, row._trans_x, row._trans_y + 3, "", 0, FindCountryType.TargetCountry, false, false);
            AssertComesTo(land, row._trans_x, row._trans_y + 3, 180, 2);
        }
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
        Assert.All(Enumerable.Range(10, 41), level => Assert.Contains(packs, pack =>
            Math.Abs(pack.Level - level) <= 4 && JsonDB.Get_mapinfoDB(pack.Map)!._need_level <= level));
    }

    [Theory]
    [InlineData(10, "Straw Walker")]
    [InlineData(20, "Coin Guard")]
    [InlineData(27, "Snow Wolf")]
    [InlineData(36, "Mist Marcher")]
    [InlineData(49, "Winter Tiger")]
    public void With_no_more_than_his_first_gear_he_wins_and_learns(int level, string prey)
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        visitor.Ask(new cReqWorldChat { msg = $"/level {level}" });
        var (monster, before) = (visitor.Meet(prey), visitor.Player.Role.Experience);

        visitor.Fight(monster);

        Assert.Equal((true, false), (monster.Dead, visitor.Player.Dead));
        Assert.True(visitor.Player.Role.Experience > before);
    }
}
