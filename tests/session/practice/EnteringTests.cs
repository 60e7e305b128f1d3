using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class EnteringTests
{
    [Fact]
    public void ANewCharacterStandsInTheWorldWithAllThatItsSchoolGives()
    {
        var server = Practising.Server();
        var visitor = new Visitor(server).Enter("Lin");

        Assert.Equal(100, visitor.Last<cResEnterGame>().result);
        Assert.Equal("lanternford#1", visitor.Last<cNotifyMapEnter>().mapKey);
        Assert.Equal(10102, visitor.Last<cNotifyEveryDayWindowid>().windowId);
        Assert.Contains(visitor.Heard.OfType<cNotifyMapMeet>(), meet => meet.mName == "Elder Wen");
        Assert.DoesNotContain(visitor.Heard.OfType<cNotifyMapMeet>(), meet => meet.mID == visitor.Player.Id);
        Assert.Contains(visitor.Heard.OfType<cResCommonItem>().SelectMany(list => list.record.itemList), item => item is { typeId: 20001, pos: -4 });

        // The next map does not welcome him again.
        visitor.Ask(new cReqWorldChat { msg = "/go mistfall 56 20" });
        const string Welcome = "Welcome to Lanternford, Lin. A lantern has been lit for you.";
        Assert.Single(visitor.Heard.OfType<cNotifyAlert>(), line => line.msg == Welcome);
    }

    /// <summary>A slow machine draws them one by one, and he fights the nearest whom it has drawn.</summary>
    [Fact]
    public void WhoeverArrivesMeetsThoseAroundHimFirst()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        visitor.Heard.Clear();
        visitor.Ask(new cReqWorldChat { msg = "/go snowmere 62 61" });
        var distances = visitor.Heard.OfType<cNotifyMapMeet>().Select(meet => visitor.Player.Distance(meet.mX, meet.mY)).ToList();
        Assert.InRange(distances.Count, 20, int.MaxValue);
        Assert.Equal(distances.Order(), distances);
    }

    [Fact]
    public void WhatHeIsIsSeenInTheListOfCharactersAndByWhoeverLooksAtHim()
    {
        var server = Practising.Server();
        var (lin, mei) = (new Visitor(server).Enter("Lin"), new Visitor(server).Enter("Mei"));
        lin.Ask(new cReqWorldChat { msg = "/level 5" });
        lin.Ask(new cReqListCharacter());
        Assert.Equal(5, Assert.Single(lin.Last<cResListCharacter>().characters).mLevel);

        mei.Ask(new cReqInfoPlayer { player_name = "Lin" });
        var seen = mei.Last<cResInfoPlayer>();
        Assert.Equal((5, lin.Player.Power, 100), (seen.level, seen.allce, seen.attack_speed));

        lin.Ask(new cReqWorldChat { msg = "/veteran" });
        lin.Ask(new cReqListCharacter());
        Assert.True(Assert.Single(lin.Last<cResListCharacter>().characters).wing > 0);
    }
}
