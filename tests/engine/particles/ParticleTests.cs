using Lantern.Engine;

namespace Lantern.Tests;

public sealed class ParticleTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 1)]
    public void A_burst_comes_once_in_every_round(bool loops, int bursts)
    {
        var system = new Node("ring").Add<ParticleSystem>();
        (system.Loops, system.StartLifetime, system.Bursts) = (loops, 10, [new Burst { Count = 4 }]);
        system.Play();
        for (var i = 0; i < 25; i++) system.Simulate(0.1f);
        Assert.Equal(4 * bursts, system.Count);
    }
}
