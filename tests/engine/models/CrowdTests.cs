using Lantern.Engine;

namespace Lantern.Tests.Models;

public sealed class CrowdTests
{
    [Fact]
    public void A_crowd_that_walks_and_fights_leaves_nothing_to_the_garbage_collector() =>
        Assert.Equal(0, new CrowdBenchmark().Measure(frames: 60, people: 30).Bytes);
}
