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
}
