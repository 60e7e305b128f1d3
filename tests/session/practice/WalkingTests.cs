using System.Numerics;
using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class WalkingTests
{
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Short_steps_do_not_make_anybody_faster_than_his_legs(float times, bool heldBack)
    {
        var walker = new Visitor(Practising.Server()).Enter("Ming");
        var (x, y) = (walker.Player.X, walker.Player.Y);
        for (var frame = 0; frame < 150; frame++)
        {
            x -= times * walker.Player.Speed * 0.033f;
            walker.Ask(new cReqSlowWalk { newx = x, newy = y });
        }
        Assert.Equal(heldBack, walker.Heard.OfType<cNotifyForceMove>().Any(move => move.srcid == walker.Player.Id));
    }

    [Fact]
    public void However_many_arrive_nobody_stands_in_another_or_in_the_way_out()
    {
        const int Many = 20;
        var world = Practising.Server().World;
        world.Step(1000);
        var gate = world.Find("highpass")!;
        var crowd = world.Players.Take(Many).ToList();
        foreach (var one in crowd)
        {
            var (x, y) = gate.Beside(gate.Row._trans_x, gate.Row._trans_y);
            world.Get<Travel>().Go(one, gate, x, y, anew: true);
        }
        Assert.Equal(Many, crowd.Count);
        Assert.All(crowd, one => Assert.Null(gate.ExitAt(one.X, one.Y)));
        Assert.All(crowd, one => Assert.DoesNotContain(crowd, other => other != one && other.Distance(one) < 0.7f));
    }

    /// <summary>His client walks on until it has heard of the new map, however long that takes.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3000)]
    public void Whoever_takes_a_gate_goes_through_it_once(int delay)
    {
        const int Steps = 12;
        var walker = new Visitor(Practising.Server()).Enter("Ming");
        var (player, world) = (walker.Player, walker.Player.World);
        world.Get<Growth>().Raise(player, 60);
        foreach (var way in JsonDB.mapconnectDBDict.Values.Where(way => world.Find(way._srcmapid) is not null && world.Find(way._tomapid) is not null))
        {
            var step = Vector2.Normalize(new Vector2(Place.Size / 2) - new Vector2(way._srcmapx, way._srcmapy)) * 0.6f;
            var left = Steps;
            world.Get<Travel>().Go(player, way._srcmapid, way._srcmapx + left * step.X, way._srcmapy + left * step.Y, anew: true);
            walker.Wait(2000);
            walker.Heard.Clear();
            while (player.Place!.Id == way._srcmapid && left > 0) Step(--left);
            walker.Wait(delay);
            while (left > 0) Step(--left);
            Assert.Single(walker.Heard.OfType<cNotifyMapEnter>());
            Assert.Equal((way._tomapid, way._tomapx, way._tomapy), (player.Place!.Id, player.X, player.Y));
            walker.Walk(player.X + 1, player.Y);
            // From then on his client may report as rarely as it likes.
            walker.Ask(new cReqSlowWalk { newx = way._tomapx - 2, newy = player.Y }, 1000);
            Assert.Equal(way._tomapx - 2, player.X);

            void Step(int away) => walker.Ask(new cReqSlowWalk { newx = way._srcmapx + away * step.X, newy = way._srcmapy + away * step.Y }, 132);
        }
    }

    [Fact]
    public void Whoever_is_too_young_for_a_land_is_told_so_once_however_long_he_stands_in_its_gate()
    {
        var walker = new Visitor(Practising.Server()).Enter("Ming");
        var way = JsonDB.mapconnectDBDict.Values.First(way => JsonDB.Get_mapinfoDB(way._tomapid)?._need_level > 10);
        walker.Player.World.Get<Travel>().Go(walker.Player, way._srcmapid, way._srcmapx, way._srcmapy);
        for (var step = 0; step < 5; step++) walker.Ask(new cReqSlowWalk { newx = way._srcmapx, newy = way._srcmapy }, 100);
        Assert.Equal(way._srcmapid, walker.Player.Place!.Id);
        Assert.Single(walker.Heard.OfType<cNotifyAlert>(), line => line.msg.StartsWith("The guards cross their spears."));
    }

    [Fact]
    public void Without_shoes_or_fare_nobody_flies()
    {
        const int Shoes = 1132;
        var flyer = new Visitor(Practising.Server()).Enter("Ming");
        flyer.Player.World.Get<Growth>().Raise(flyer.Player, 20);
        flyer.Player.Role.Items.Clear();
        flyer.Player.Role.Money.Clear();
        string Fly()
        {
            flyer.Ask(new cReqFly { maptag = "mistfall", newx = 60, newy = 40 });
            return flyer.Player.Place!.Id;
        }
        Assert.Equal("lanternford", Fly());
        flyer.Player.Reward(new Pile(Shoes, 1));
        Assert.Equal(("mistfall", 0), (Fly(), flyer.Player.Count(Shoes)));

        // VIPs fly free.
        flyer.Player.World.Get<Travel>().Go(flyer.Player, "lanternford", 60, 54);
        flyer.Player.Role.VipLevel = 1;
        Assert.Equal("mistfall", Fly());
    }

    [Theory]
    [InlineData(90, false)]
    [InlineData(1, true)]
    public void A_guide_takes_nobody_to_a_land_that_he_may_not_enter(int level, bool goes)
    {
        var traveller = new Visitor(Practising.Server()).Enter("Ming");
        var (player, world) = (traveller.Player, traveller.Player.World);
        var guide = world.Places.SelectMany(place => place.Things).OfType<Person>().First(person => person.Row._is_map_npc.Contains('#'));
        var land = guide.Row._is_map_npc.Split('#')[1].Split('|')[0];
        JsonDB.Get_mapinfoDB(land)!._need_level = level;
        world.Get<Travel>().Go(player, guide.Place!.Id, guide.X, guide.Y);
        traveller.Say("misc", 115, new Misc.C_S_NpcTransfer { nNpcId = guide.Id, sDestMapId = land });
        traveller.Wait();
        Assert.Equal(goes, player.Place!.Id == land);
    }

    [Fact]
    public void Nobody_pays_for_a_flight_that_cannot_land()
    {
        var flyer = new Visitor(Practising.Server()).Enter("Ming");
        var (bags, shoes) = (flyer.Player.World.Get<Bags>(), 1132);
        var before = bags.Count(flyer.Player, shoes);
        flyer.Ask(new cReqFly { maptag = "mistfall", newx = float.NaN, newy = 20 });
        Assert.Equal("lanternford", flyer.Player.Place!.Id);
        Assert.Equal(before, bags.Count(flyer.Player, shoes));
    }

    [Theory]
    [InlineData("lanternford", "vipboss", false)]
    [InlineData("lanternford", "sauna", false)]
    [InlineData("lanternford", "jkdb", false)]
    [InlineData("secret1", "secret2", false)]
    [InlineData("secret1", "secret1", true)]
    [InlineData("secret1", "mojie", true)]
    public void Shoes_enter_no_map_that_has_its_own_way_in(string from, string to, bool flies)
    {
        const int Shoes = 1132;
        var flyer = new Visitor(Practising.Server()).Enter("Ming");
        var player = flyer.Player;
        player.World.Get<Growth>().Raise(player, 40);
        player.World.Get<Travel>().Go(player, from, 60, 16);
        player.Reward(new Pile(Shoes, 2));
        var (shoes, jade) = (player.Count(Shoes), player.Count(Money.BoundJade));

        flyer.Ask(new cReqFly { maptag = to, newx = 60, newy = 20 });
        flyer.Say("flying_shoes", 100, new FlyingShoes.C_S_UseFlyingShoes { sMapId = to, nX = 60, nY = 20 });
        flyer.Wait();

        Assert.Equal(flies ? to : from, player.Place!.Id);
        // The second one leads where he stands already.
        Assert.Equal((flies ? shoes - 1 : shoes, jade), (player.Count(Shoes), player.Count(Money.BoundJade)));
    }

    [Theory]
    [InlineData("another", "mistfall", "mistfall", true)]
    [InlineData("another", "mistfall", "vipboss", false)]
    [InlineData("another, too weak", "mistnight", "mistnight", false)]
    [InlineData("another, in a dungeon", "mistfall", "mistfall", false)]
    [InlineData("himself", "mistfall", "mistfall", false)]
    public void A_call_for_help_brings_only_others_who_are_free_and_into_no_lair_and_a_full_bag_loses_no_thanks(
        string who, string fell, string now, bool comes)
    {
        const int Blade = 20001;
        var server = Practising.Server();
        var caller = new Visitor(server).Enter("Ming");
        var helper = who == "himself" ? caller : new Visitor(server).Enter("Lin");
        var (travel, bags) = (server.World.Get<Travel>(), server.World.Get<Bags>());
        foreach (var place in bags.Bag(helper.Player).Places) helper.Player.Role.Items[place] = new Item { Type = Blade };
        var letters = Letters.Of(helper.Player.Role).Count;
        if (who.EndsWith("in a dungeon")) server.World.Get<Instances>().Enter(helper.Player, new Instance { Map = "mistfall", Type = 0 });
        travel.Go(caller.Player, fell, 56, 20);
        server.World.Get<Wounds>().Strike(caller.Player, caller.Player, caller.Player.Life);
        server.World.Get<DistressCalls>().Call(caller.Player);
        server.World.Get<Revivals>().Rise(caller.Player, Revivals.Here);
        travel.Go(caller.Player, now, 56, 20);
        var before = helper.Player.Place;

        helper.Ask(new cReqCommonLuaMsg { sysname = "DeadHelpSys", msgid = 101, payload = "1"u8.ToArray(), end = true });

        Assert.Equal(comes ? caller.Player.Place : before, helper.Player.Place);
        Assert.Equal(comes ? letters + 1 : letters, Letters.Of(helper.Player.Role).Count);
    }
}
