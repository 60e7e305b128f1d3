namespace Lantern.Tests;

public sealed class FragmentTests : MainScreen
{
    private const int Picture = 1, Ore = 1217;

    [Fact]
    public void APiecePaysOnceTheStoryHasLeftItsStepAndNeverAgain()
    {
        Command("/level 12");
        Command("/story 13");
        var ore = Player.Count(Ore);
        foreach (var piece in new[] { 1, 1, 2 }) ToServer.task.InsertStoryFragment(new() { systemType = Picture, key = piece });
        ToServer.task.InsertAllStoryFragments(new() { systemType = Picture });
        Hands.Wait(0.5f);
        Assert.Equal(ore + 3, Player.Count(Ore));
        Command("/story 15");
        ToServer.task.InsertAllStoryFragments(new() { systemType = Picture });
        Hands.Wait(0.5f);
        Assert.Equal(ore + 6, Player.Count(Ore));
    }
}
