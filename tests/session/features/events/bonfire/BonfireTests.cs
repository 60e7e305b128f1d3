using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;
using OnLineMeditation;

namespace Lantern.Tests;

public sealed class BonfireTests
{
    private const int RiceWine = 2605, PlumWine = 2606;

    private readonly PracticeServer server = Practising.Server();

    [Fact]
    public void AJugIsPaidOnceAndHoldsNoMoreThanItsCups()
    {
        var visitor = new Visitor(server).Enter("Lin");
        var player = visitor.Player;
        server.World.Get<Growth>().Raise(player, 18);
        Drink(visitor, RiceWine);
        Assert.Equal(3, player.Count(RiceWine));
        Assert.Empty(visitor.Records<S_C_StatusBar>(98, 1));

        server.World.Get<Travel>().Go(player, Maps.GuildLand, 60, 53);
        visitor.Wait(1100);
        Assert.Equal(1, Status(visitor).nState);
        Drink(visitor, RiceWine);
        Assert.Equal((3, 10, 2), (Status(visitor).nState, Status(visitor).nRemainTimes, player.Count(RiceWine)));
        Empty(visitor, 4);
        visitor.Say("onLineMeditation", 200);
        visitor.Wait();
        Assert.Equal((2, RiceWine, 6), (Status(visitor).nState, Status(visitor).nCurWine, Status(visitor).nRemainTimes));

        // Neither while he rests nor from another jug.
        var before = (player.Level, player.Role.Experience);
        Empty(visitor, 3);
        Drink(visitor, PlumWine);
        Assert.Equal((before, 1), ((player.Level, player.Role.Experience), player.Count(PlumWine)));
        Drink(visitor, RiceWine);
        Empty(visitor, 20);
        Assert.Equal((1, 2), (Status(visitor).nState, player.Count(RiceWine)));
        Assert.NotEqual(before, (player.Level, player.Role.Experience));
        visitor.Say("onLineMeditation", 100);
        visitor.Wait();
        server.World.Get<Travel>().Go(player, "lanternford", 60, 54);
        visitor.Wait(1100);
        Assert.Equal(0, Status(visitor).nState);
    }

    /// <summary>Light, water, fuel; the fire asks for a branch when it has burnt down, and at the end there is no more wood.</summary>
    [Fact]
    public void TheWoodOfADayWarmsOnce()
    {
        var visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(visitor.Player, 18);
        visitor.Talk(10541);
        Assert.Equal("0_300_0?000_0", Do("101"));
        Assert.Equal("0_300_0?400_0", Do("kaishi"));
        Assert.Equal("0_180_0?400_0", Do("jiaozs"));
        Assert.Equal("0_60_0?400_0", Do("jiaozs"));
        visitor.Wait(65_000);
        Assert.Equal(37, Assert.Single(visitor.Records<TipsPanelSpace.TipsPanelInfo>(1003, 1)).nPanelID);
        Assert.Matches("^2_0_[1-9][0-9]*.000_0$", Do("101"));
        Assert.EndsWith("?000_0", Do("kaishi"));

        Assert.StartsWith("2_120_", Do("jiazt"));
        for (var i = 0; i < 4; i++) Do("jiadt");
        Assert.StartsWith("2_840_", Do("101"));
        Assert.EndsWith("?000_0", Do("jiaods", "jiaods", "jiaods"));
        Do("jiadt");
        visitor.Wait(5000);
        server.World.Get<Travel>().Go(visitor.Player, "lanternford", 60, 54);
        visitor.Wait(60_000);
        visitor.Talk(10541);
        Assert.Matches("^2_29[3-6]_.*000_0$", Do("101"));
        server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Assert.Equal("0_300_0?000_0", Do("101"));

        string Do(params string[] words)
        {
            foreach (var word in words) visitor.Ask(new cReqNPCTalk { npcid = visitor.Find(10541).Id, param = word });
            return visitor.Last<cResNPCTalkWindow>().msg;
        }
    }

    private static S_C_StatusBar Status(Visitor visitor) => visitor.Records<S_C_StatusBar>(98, 1)[^1];

    private static void Drink(Visitor visitor, int wine)
    {
        visitor.Say("onLineMeditation", 100, new C_S_ReqMeditation { nWineItemId = wine });
        visitor.Wait();
    }

    private static void Empty(Visitor visitor, int cups)
    {
        for (var i = 0; i < cups; i++) visitor.Say("onLineMeditation", 201);
        visitor.Wait(100);
    }
}
