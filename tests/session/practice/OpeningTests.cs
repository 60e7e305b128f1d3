using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public sealed class OpeningTests : WithSampleFeature
{
    [Fact]
    public void AClosedFeatureGivesNothingAndOpensOnceWithItsGift()
    {
        void Offer() => World.Get<OpeningGifts>().Gifts = new[] { new Pile(SampleFeature.Hay, 10) }.ToLookup(_ => SampleFeature.Id);
        long Extra() => Player.MostLife - World.Starter.Levels[Player.Level].Life;
        Offer();
        var (extra, silver) = (Extra(), Player.Count(Money.Silver));
        Ask();
        Assert.Equal("You need level 5 for this.", Alert);
        Assert.DoesNotContain(Feature.Heard, heard => heard is "opened" or "greeted" or "asked" or "talked");

        Feature.Heard.Clear();
        Type("/level 5");
        Ask();
        Assert.Equal(["opened", "greeted", "asked", "talked"], Feature.Heard);
        Assert.InRange(Extra() - extra, SampleFeature.Life, 2 * SampleFeature.Life);
        Assert.Equal(10, Player.Count(SampleFeature.Hay));
        var levels = World.Starter.Levels.Values.Where(row => row.Level is > 1 and <= 5).Sum(row => row.Silver);
        Assert.True(Player.Count(Money.Silver) >= silver + levels + World.Rules.GiftSilver);

        Restart();
        Offer();
        Type("/level 6");
        Assert.DoesNotContain("opened", Feature.Heard);
        Assert.Equal(10, Player.Count(SampleFeature.Hay));

        void Ask()
        {
            Visitor.Say("sample", 100, new RedPoint.RedPointInfo());
            Visitor.Ask(new cReqIconTalk { funcname = "sample", param = "talked" });
        }
    }

    [Fact]
    public void EveryOpeningGiftNamesAThingAndAFunctionThatOpens()
    {
        foreach (var gift in World.Get<OpeningGifts>().Gifts)
        {
            Assert.True(World.Get<Openings>().LevelOf(gift.Key) is not null, $"{gift.Key} never opens");
            Assert.All(gift, pile => Assert.NotNull(JsonDB.Get_itemdefDB(pile.Item)));
        }
    }

    [Fact]
    public void AVeteranIsMadeOnceWithoutAnErrorAndHisClientKnowsAllThatHeOwns()
    {
        var errors = new List<string>();
        void Note(string text, LogKind kind, EngineObject? about) => errors.AddRange(kind == LogKind.Error ? [text] : []);
        Log.Written += Note;
        Type("/veteran");
        Log.Written -= Note;
        var gold = Player.Count(Money.Gold);
        Type("/veteran");

        Assert.Empty(errors);
        Assert.Equal((50, gold), (Visitor.Last<cNotifyLevelChange>().mLevel, Player.Count(Money.Gold)));
        Assert.True(Player.Role.Items.Keys.Count(place => place < 0) >= 8);
        Assert.True(Bags.Bag(Player).Room(Player) >= 5, "The features' gifts and Furnish leave no room in the veteran's bag.");
        var known = Visitor.Heard.OfType<cResCommonItem>().SelectMany(list => list.record!.itemList).Where(entry => entry.bagType == 1)
            .GroupBy(entry => entry.pos).Select(place => place.Last()).Where(entry => entry.typeId > 0);
        Assert.Equal(
            Player.Role.Items.Select(place => (place.Key, place.Value.Type, place.Value.Count)),
            known.Select(entry => (entry.pos, entry.typeId, entry.baseData!.zipNum)).Order());
    }

    [Fact]
    public void RedPointsAreToldWhenTheyChangeAndOnlyThen()
    {
        int[] Told() => [.. Records<RedPoint.RedPointInfo>(999, 2).Where(point => point.windowid == SampleFeature.Id)
            .Select(point => point.redpointnum)];
        Feature.Points = 2;
        Visitor.Say("redpoint", 100);
        Visitor.Wait(2000);
        Assert.Empty(Told());

        Type("/level 5");
        Visitor.Wait(3000);
        Feature.Points = 0;
        Visitor.Wait(3000);
        Assert.Equal([2, 0], Told());
    }

    [Theory]
    [InlineData("/sample 3", "3:none")]
    [InlineData("/sample 3 Lin Yue", "3:Lin Yue")]
    [InlineData("/sample many", "/sample NUMBER WORDS")]
    [InlineData("/sample 99999999999", "/sample NUMBER WORDS")]
    [InlineData("/", "/?")]
    public void ACommandGetsItsValuesOrSaysHowItIsWritten(string line, string answer)
    {
        Type(line);
        Assert.Equal(answer, Alert);
    }

    [Fact]
    public void AnAnswerTakesThePlaceOfAPlaceholderButOfNoOther()
    {
        var visitor = new Visitor(Practising.Server(null, typeof(Pinged))).Enter("Lin");
        Assert.Contains(visitor.Ask(new cReqPing()), message => message is cNotifyAlert { msg: "pong" });
        Assert.Throws<InvalidOperationException>(() => Practising.Server(null, typeof(Pinged), typeof(PingedAgain)));
    }

    [Fact]
    public async Task AWebCallIsAnsweredInTheWorldsStepAndItsAddressIsTold()
    {
        var paths = World.Get<WebPaths>();
        var side = new WebSide(new ServerSettings { WebPort = 80 }, World.Characters, World.Tickets, paths);
        string Get(string path) =>
            System.Text.Encoding.UTF8.GetString(side.Answer(new WebCall("GET", path, "", new Dictionary<string, string>(), [])).Body);
        Assert.Contains("\"sample_url\":\"http://127.0.0.1:80/sample/\"", Get("/query"));

        paths.Waits = true;
        var stepper = Environment.CurrentManagedThreadId;
        var call = Task.Factory.StartNew(() => Get("/sample/list"), TaskCreationOptions.LongRunning);
        while (!call.IsCompleted) Visitor.Wait();
        Assert.Equal($"/sample/list {stepper}", await call);
    }

    private class Pinged : Service
    {
        [Answer]
        private void Ping(Player player, cReqPing ask) => player.Alert("pong");
    }

    private sealed class PingedAgain : Pinged;
}
