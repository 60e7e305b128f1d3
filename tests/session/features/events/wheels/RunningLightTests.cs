using Lantern.Engine;

namespace Lantern.Tests;

public sealed class RunningLightTests
{
    [Theory]
    [InlineData(8, 3, 14, 19)]
    [InlineData(8, 5, 8, 13)]
    [InlineData(8, 7, 10, 15)]
    [InlineData(3, 1, 0, 4)]
    public void ItStaysOnTheWonPlace(int places, int won, int fast, int steps)
    {
        var page = new Node("page");
        var light = new RunningLight(page.Add<Panel>(), page, [.. Enumerable.Range(0, places).Select(i => new Node($"{i}"))]);
        light.Aim(won);
        Assert.Equal((fast, steps), (light.Fast.Count, light.Fast.Count + light.Slow.Count));
        Assert.Equal(won - 1, light.Slow[^1] % places);
    }

    /// <summary>Whoever reads what he won has no reason to watch the light.</summary>
    [Fact]
    public void NewsOfThePrizeWaitUntilItStands()
    {
        var (page, held) = (new Node("page"), new List<bool>());
        var light = new RunningLight(page.Add<Panel>(), new Node("light"), [page]);
        page.Need<Panel>().Listen<bool>(ChatMessage.HoldTips, held.Add);
        light.Aim(1);
        light.Run();
        Assert.Equal([true], held);
        for (var i = 0; i < 30; i++) Scene.Frame(0.1f);
        Assert.Equal([true, false], held);
        page.Destroy();
    }
}
