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
    }
}
