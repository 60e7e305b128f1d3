using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

/// <summary>Whom a skill reaches, and what it does to them.</summary>
public class SkillShapeTests
{
    private const int Whirl = 501, Range = 8;

    private readonly World world;
    private readonly Player player;
    private readonly Dictionary<char, Monster> foes = [];

    public SkillShapeTests()
    {
        player = new Visitor(Practising.Server()).Enter("Lin").Player;
        world = player.World;
        var place = world.Open("mistfall");
        world.Get<Travel>().Go(player, place, 60, 60);
        JsonDB.Get_skilldefDB(Whirl)!._t_range_limit = Range;
        // Ahead, beside that one, behind him, at the end of his reach, and out of it.
        foreach (var (name, x, y) in new[] { ('A', 60, 63), ('B', 62, 63), ('C', 60, 56), ('D', 60, 68), ('E', 60, 75) })
        {
            var rows = new CsvFile("waves", $"wave,kind,count,x,y,sight\n1,20001,1,{x},{y},0").Rows;
            var foe = new Monster(world, Wave.Read(rows, world.Starter.ScaleAt(50), 50)[0].Foes[0], JsonDB.Get_mondefDB(20001)!);
            place.Add(foes[name] = foe);
        }
    }

    [Theory]
    [InlineData("one", 0, "A")]
    [InlineData("around", 0, "ABCD")]
    [InlineData("circle", 2.5f, "AB")]
    [InlineData("line", 1, "AD")]
    [InlineData("way", 0, "AD")]
    [InlineData("self", 0, "")]
    public void ASkillReachesWhomItsRowSays(string lands, float reach, string reached)
    {
        // A dash has taken him past those whom it hits.
        if (lands == "way") player.Y = 69;
        Land($"skill,lands,reach\n5,{lands},{reach}");
        Assert.Equal(reached, string.Concat(foes.Where(foe => foe.Value.Life < foe.Value.MostLife).Select(foe => foe.Key)));
    }

    [Theory]
    [InlineData(3, 61)]
    [InlineData(-3, 65)]
    public void ItDrawsThemToItsMiddleNeverPastItOrPushesThemAway(int pull, float x)
    {
        Land($"skill,lands,reach,pull\n5,circle,2.5,{pull}");
        Assert.Equal((60, 63, x, 63), (foes['A'].X, foes['A'].Y, foes['B'].X, foes['B'].Y));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void ABlessingForTheTeamIsNoStrangers(bool together, int blessings)
    {
        var mei = world.Reach(world.Get<Newcomers>().Make("mei", new cReqCreateCharacter { chrname = "Mei", job = 100, gender = 201, country = 1 }).Id)!;
        (mei.Id, mei.Life) = (world.NewId(), 1);
        world.Get<Travel>().Go(mei, player.Place!, 60, 61);
        if (together) world.Get<Teams>().Make(player);
        if (together) world.Get<Teams>().Join(mei, player);
        Land("skill,lands,reach,buff,strength,seconds\n9,team,5,1001,10,5");
        Assert.Equal((1, blessings), (player.Buffs.Count, mei.Buffs.Count));
    }

    [Fact]
    public void PoisonHarmsAsMuchInOneSecondAsInFive()
    {
        var atOnce = Poison(seconds: 1);
        Assert.Equal(atOnce / 5f, Poison(seconds: 5), 1f);

        int Poison(int seconds)
        {
            world.Get<Blessings>().Clear(foes['A']);
            Land($"skill,lands,reach,buff,strength,seconds\n9,one,0,1103,100,{seconds}");
            return foes['A'].Buffs.Single().Strength;
        }
    }

    private void Land(string row) => world.Get<Landing>().Land(
        player, JsonDB.Get_skilldefDB(Whirl)!, new Strike(new CsvFile("strikes", row).Rows[0]), foes['A'], (60, 60));
}
