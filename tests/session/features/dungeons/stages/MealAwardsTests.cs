namespace Lantern.Tests;

public sealed class MealAwardsTests
{
    private const string ByLevel = "1-50*1001;1;1|1002;1;1#51-100*2001;1;1";

    [Theory]
    [InlineData("1001;2;1|1002;1;1", 1, "1001x2 1002x1", 0)]
    [InlineData("1001;5;1", 1, "1001x5", 0)]
    [InlineData("1001", 1, "", 1)]
    [InlineData("1001;2", 1, "", 0)]
    [InlineData(ByLevel, 50, "1001x1 1002x1", 0)]
    [InlineData(ByLevel, 80, "2001x1", 0)]
    [InlineData(ByLevel, 120, "", 0)]
    [InlineData("1-50#1-50*7;1;1", 3, "7x1", 1)]
    public void AwardsAreReadForALevel(string text, int level, string things, int faults)
    {
        var complaints = new List<string>();
        var read = MealAwards.Read(text, level, complaints.Add);
        Assert.Equal((things, faults), (string.Join(' ', read.Select(thing => $"{thing.Item}x{thing.Count}")), complaints.Count));
    }
}
