using Lantern.Engine;

namespace Lantern.Tests;

public sealed class FragmentTests : MainScreen
{
    private const int Picture = 1, Ore = 1217;

    private static StorylineDebrisPanelData Panel => Ui.Root.GetBelow<StorylineDebrisPanelData>(inactive: false)!;

    [Fact]
    public void APiecePaysOnceTheStoryHasLeftItsStepAndNeverAgain()
    {
        Command("/level 12");
        Command("/story 13");
        UIManager.OpenPanel("storylinedebrispanel");
        Hands.Wait(1);
        Sight.Is("""
            Fragments
            Five wolves in one line | •
            Inlay
            [Strengthening Stone 3] | [Silver 500] | From level 2
            Leaves from a cold bank
            Go
            …
            7 pieces make the picture | •
            Inlay all
            """, Panel);
        var ore = Player.Count(Ore);
        Hands.Tap("Inlay");
        Hands.Wait(0.5f);
        foreach (var piece in new[] { 1, 2 }) ToServer.task.InsertStoryFragment(new() { systemType = Picture, key = piece });
        ToServer.task.InsertAllStoryFragments(new() { systemType = Picture });
        Hands.Wait(0.5f);
        Assert.Equal(ore + 3, Player.Count(Ore));
        Sight.Is("""
            Fragments
            Leaves from a cold bank
            Go
            …
            7 pieces make the picture
            (grey) | Inlay all
            """, Panel);
        Assert.Single(Panel.debrisList, piece => piece.ActiveSelf);
        Assert.False(Panel.whole_lbl.Node.ActiveSelf);
        Command("/story 15");
        ToServer.task.InsertAllStoryFragments(new() { systemType = Picture });
        Hands.Wait(0.5f);
        Assert.Equal(ore + 6, Player.Count(Ore));
    }
}
