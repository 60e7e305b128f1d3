using System.Diagnostics;
using Lantern.Engine;

namespace Lantern;

/// <summary>A client with all files in place, from its first frame to the login.</summary>
internal sealed class StartBenchmark : IBenchmark
{
    public Measurement Run()
    {
        using var world = new AloneWorld();
        var watch = Stopwatch.StartNew();
        var failure = PlayAlone.Play(world, Stages.To("start"));
        return new("start: from the first frame to the login", failure ?? $"{watch.Elapsed.TotalSeconds:0.0} s", "below 2 s");
    }
}
