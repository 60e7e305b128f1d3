using Lantern.Engine;

namespace Lantern.Tests.App;

public sealed class StartTextTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    [Theory]
    [InlineData("1.2.9", "1.2.10", true)]
    [InlineData("1.3.0", "1.2.10", false)]
    [InlineData("1.2", "1.2.0", false)]
    [InlineData("1.2", "1.2.1", true)]
    [InlineData("2", "1.9.9", false)]
    [InlineData("1.0.0", "soon", false)]
    public void AProgramIsOldWhenAnEarlierPartIsSmaller(string current, string newest, bool old) =>
        Assert.Equal(old, GameHttpManager.CheckVersion(current, newest));

    [Theory]
    [InlineData("127.0.0.1", true)]
    [InlineData("010.000.000.255", true)]
    [InlineData("1.2.3", false)]
    [InlineData("1.2.3.256", false)]
    [InlineData("1.2.3.-4", false)]
    [InlineData("a.b.c.d", false)]
    public void AnAddressHasFourSmallNumbers(string address, bool valid) => Assert.Equal(valid, GameHttpManager.IsIpValid(address));

    /// <summary>What is shown at once, and after each of the next four seconds.</summary>
    [Theory]
    [InlineData("Looking for news...", "Looking for news|.|..|...|.")]
    [InlineData("1.5 MB", "1.5 MB||||")]
    [InlineData("Ready", "Ready||||")]
    public void TheDotsOfAWaitingTextWalk(string text, string shown)
    {
        var node = new Node("waiting");
        var waiting = node.Add<AutoPointPointPoint>();
        waiting.label = new Node("label", node).Add<Label>();
        Scene.Frame(0.01f);
        waiting.SetText(text);
        var steps = shown.Split('|');
        Assert.Equal(steps[0], waiting.label.Text);
        foreach (var dots in steps[1..])
        {
            for (var i = 0; i < 10; i++) Scene.Frame(0.101f);
            Assert.Equal(steps[0] + dots, waiting.label.Text);
        }
    }
}
