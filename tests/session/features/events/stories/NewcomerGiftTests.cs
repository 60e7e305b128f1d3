using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class NewcomerGiftTests
{
    private const int Ore = 1217;

    /// <summary>1 greets with words alone, 2 with a gift.</summary>
    [Theory]
    [InlineData("1", 0)]
    [InlineData("2", 2)]
    public void OnlyWhoIsOfferedTheGiftGetsItAndOnlyOnce(string kind, int ore)
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        JsonDB.Get_global_configDB("SHOW_NEWPLAYERTIPS_TYPE")!._var = kind;
        var before = visitor.Player.Count(Ore);
        visitor.Say("misc", 109);
        visitor.Say("misc", 109);
        visitor.Wait();
        Assert.Equal(before + ore, visitor.Player.Count(Ore));
    }
}
