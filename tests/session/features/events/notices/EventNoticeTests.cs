using System.Globalization;
using BigEvent;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class EventNoticeTests : MainScreen
{
    [Fact]
    public void CommandsDriveTheTimetableAndTheClock()
    {
        var (timetable, days) = (World.Server.World.Get<TimedEvents>(), World.Server.World.Get<Days>());
        foreach (var running in timetable.All.Where(timed => timed.Runs).ToArray()) timetable.End(running.Name);
        Command("/start princess");
        Command("/next princess");
        Assert.Equal(2, timetable["princess"].Stage);
        Command("/end princess");
        Assert.False(timetable["princess"].Runs);
        Command("/start");
        Assert.Contains("Events: quiz", Words);

        var today = days.Today;
        Command("/day 7");
        Assert.Equal(today + 7, days.Today);
        Command("/time 18:30");
        Assert.Equal((18, 30), (World.Server.World.Time.Hour, World.Server.World.Time.Minute));
    }
}

public sealed class AnnouncementTests
{
    private const int Row = 900, Window = 58;

    [Fact]
    public void AnEventIsAnnouncedToWhoHasItsLevelWithTheSecondsThatAreLeft()
    {
        TableFiles.Load();
        JsonDB.bigdealDBDict[Row] = new() { _id = Row, _level = 9 };
        var starter = new Starter(name => name == "announced.csv" ? $"event,bigdeal\nprincess,{Row}\n"
            : File.ReadAllText(Path.Combine(TableFiles.Root!, "content", "world", name)));
        var (characters, tickets, time) = (new Characters(null), new Tickets(needed: false), DateTimeOffset.UnixEpoch.AddYears(50));
        var server = new PracticeServer(new World(starter, characters, tickets, new Random(1), time, moreServices: []));
        var visitor = new Visitor(server).Enter("Lin");
        server.World.Get<TimedEvents>().Begin("princess");
        visitor.Wait();
        Assert.Empty(visitor.Records<BigEventList>(Window, 1));

        server.World.Get<Days>().Skip(TimeSpan.FromMinutes(4));
        server.World.Get<Growth>().Raise(visitor.Player, 11);
        server.World.Get<Growth>().Raise(visitor.Player, 12);
        visitor.Wait();
        var told = Assert.Single(visitor.Records<BigEventList>(Window, 1)).listEvent.Single().nPanelId.Split('#');
        Assert.Equal($"{Row}", told[0]);
        Assert.InRange(int.Parse(told[1], CultureInfo.InvariantCulture), 350, 360);
        server.World.Get<TimedEvents>().End("princess");
        visitor.Wait();
        Assert.Single(visitor.Records<CloseBigEvent>(Window, 2), closed => closed.nCloseFlag == Row);
    }

    [Fact]
    public void WhoComesBackFindsTheIconsOfWhatHeMayStillEnterAndNobodyIsCalledToAnotherRun()
    {
        var server = Practising.Server();
        var timetable = server.World.Get<TimedEvents>();
        timetable.OnlyOnCommand = true;
        var lin = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(lin.Player, 40);
        timetable.Begin("quiz");
        timetable.Begin("rift");
        lin.Player.Did(Deed.Played, Functions.Quiz);
        lin.Player.Did(Deed.Played, Functions.RiftCave);
        Assert.Equal(["5"], CalledAtTheLogin());

        timetable.End("rift");
        timetable.Begin("rift");
        Assert.Empty(CalledAtTheLogin());

        IEnumerable<string> CalledAtTheLogin()
        {
            var again = new Visitor(server).Enter("Lin");
            again.Wait();
            return again.Records<BigEventList>(Window, 1).SelectMany(news => news.listEvent).Select(entry => entry.nPanelId.Split('#')[0]);
        }
    }
}
