namespace Lantern.Tests;

public sealed class CellPairTests
{
    [Theory]
    [InlineData(null, "", "")]
    [InlineData("", "", "")]
    [InlineData("3402;1|19011;500", "3402;1 19011;500", "3402;1 19011;500")]
    [InlineData("|3402;1||", "3402;1", "3402;1")]
    [InlineData("3402|19011;500", "3402;0 19011;500", "19011;500")]
    [InlineData("3402;|none;2|;3", "3402;0 0;2 0;3", "3402;0 0;2 0;3")]
    [InlineData("3402;2;1", "3402;2", "3402;2")]
    public void Odd_entries_are_read_in_two_ways(string? cell, string all, string whole)
    {
        Assert.Equal(all, Written(CellPair.AllOf(cell)));
        Assert.Equal(whole, Written(CellPair.WholeOf(cell)));
    }

    [Fact]
    public void Who_asks_hears_of_entries_without_an_amount()
    {
        var broken = new List<string>();
        CellPair.WholeOf("3402|19011;500|x", broken.Add);
        Assert.Equal(["3402", "x"], broken);
    }

    private static string Written(IEnumerable<CellPair> pairs) => string.Join(' ', pairs.Select(pair => $"{pair.Id};{pair.Amount}"));
}
