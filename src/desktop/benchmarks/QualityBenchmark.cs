using System.Diagnostics;
using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>
/// A frame of the first town's square as a first start draws it, and at Low, against full quality. They take turns, so that a
/// busy machine slows all three.
/// </summary>
internal sealed class QualityBenchmark : IBenchmark
{
    private const int Rounds = 4, FramesARound = 6, FramesToSettle = 3;
    private const int Low = 1, High = 3;

    public Measurement Run()
    {
        using var window = new GameWindow(new WindowOptions("benchmark", Hidden: true));
        using var world = new AloneWorld();
        if (PlayAlone.Quietly(world, "world") is { } failure) throw new InvalidOperationException(failure);
        var device = (RaylibDevice)window.Device;
        Tally full = new(High, sparing: false), first = new(High, device.IsSoftware), low = new(Low, device.IsSoftware);
        for (var round = 0; round < Rounds; round++)
        {
            foreach (var tally in new[] { full, first, low }) Measure(tally);
        }
        return new Measurement($"a first start and Low, {(device.IsSoftware ? "without" : "with")} a card",
            $"{first.Time / full.Time:0.00} and {low.Time / full.Time:0.00} of {full.Time / (Rounds * FramesARound):0} ms " +
            $"(processor: {first.Work / full.Work:0.00} and {low.Work / full.Work:0.00} of {full.Work / (Rounds * FramesARound):0} ms)",
            "without a card at most 0.3 and 0.2 of full quality");

        void Measure(Tally tally)
        {
            (Setting3DStatic.mQualityLevel, Fineness.Sparing) = (tally.Level, tally.Sparing);
            for (var frame = -FramesToSettle; frame < FramesARound; frame++)
            {
                world.Step();
                // The window would wait for the game's frame rate.
                Application.FrameRate = 0;
                var (start, work) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
                window.Show(_ => Screen.Draw(device));
                device.Finish();
                if (frame < 0) continue;
                tally.Time += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                tally.Work += (Environment.CpuUsage.TotalTime - work).TotalMilliseconds;
            }
        }
    }

    private sealed class Tally(int level, bool sparing)
    {
        public readonly int Level = level;
        public readonly bool Sparing = sparing;
        public double Time, Work;
    }
}
