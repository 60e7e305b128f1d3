using System.Diagnostics;
using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>From the start of the process, with all files in place; the practice server's own start is left out.</summary>
internal sealed class StartBenchmark : IBenchmark
{
    public Measurement Run()
    {
        using var process = Process.GetCurrentProcess();
        using var window = new GameWindow(new WindowOptions("benchmark", Hidden: true));
        var opened = DateTime.Now - process.StartTime;
        using var world = new AloneWorld();
        // In its first step the server makes the players that it leads.
        world.Server.Step(0);
        var watch = Stopwatch.StartNew();
        if (PlayAlone.Quietly(world, "login") is { } failure) throw new InvalidOperationException(failure);
        window.Show(_ => Screen.Draw(window.Device));
        var drawn = opened + watch.Elapsed;
        return new("start", $"window {opened.TotalSeconds:0.0} s, login drawn {drawn.TotalSeconds:0.0} s", "1 s and 2 s");
    }
}
