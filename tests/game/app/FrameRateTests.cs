using Lantern.Engine;

namespace Lantern.Tests.App;

public sealed class FrameRateTests : IDisposable
{
    public void Dispose()
    {
        Scene.Clear();
        DisplayMap.mTarget = null;
        FPSDisplayer.lowFPS = false;
    }

    /// <summary>Seconds played at each rate, and whether effects are left out in the end.</summary>
    [Theory]
    [InlineData("60:2", false)]
    [InlineData("60:2 9:0.6", true)]
    [InlineData("9:0.6 60:4", true)]
    [InlineData("9:0.6 60:6", false)]
    [InlineData("9:0.6 60:3 15:9 60:1", true)]
    [InlineData("9:0.6 60:3 15:9 60:3", false)]
    public void PoorReadingsCountAtOnceAndGoodOnesAfterAWhile(string play, bool limited)
    {
        DisplayMap.mTarget = new Node("player").Add<Player3DMain>();
        new Node("rate").Add<FPSDisplayer>();
        foreach (var stretch in play.Split(' '))
        {
            var (rate, seconds) = (float.Parse(stretch.Split(':')[0]), float.Parse(stretch.Split(':')[1]));
            for (var time = 0f; time < seconds; time += 1 / rate) Scene.Frame(1 / rate);
        }
        Assert.Equal((limited, limited), (FPSDisplayer.lowFPS, Global.limitSkillEffectPlay));
    }
}
