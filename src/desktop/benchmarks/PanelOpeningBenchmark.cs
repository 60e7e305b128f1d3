using Lantern.Engine;

namespace Lantern;

/// <summary>What it costs to open each panel and each kind of page again, and to leave it open. A file gets the figures of all.</summary>
internal sealed class PanelOpeningBenchmark : IBenchmark
{
    private const int MostMilliseconds = 50;
    private const double OfItsKind = 1.2;
    private const string Kinds = "sheet-kind-";
    private const int MostCalls = 130;
    private const int Slowest = 5;
    private const int FirstFrames = 5;
    private const int QuietFrames = 60;

    /// <summary>The least of these counts: the processor time of the process also holds what its compiler does beside the game.</summary>
    private const int Tries = 3;

    private readonly NullDevice device = new();

    /// <summary>Only panels with this in their names, and the kinds.</summary>
    public string Part { get; set; } = "";

    public Measurement Run()
    {
        var output = Log.Output;
        Graphics.Device = device;
        using var preview = new PanelPreview(null);
        Log.Output = null;
        preview.Settle();
        Frames(preview, QuietFrames);
        var mainScreen = BytesOfFrame();
        var asked = PanelPreview.OfTheGame().Where(name => name.Contains(Part, StringComparison.Ordinal));
        var names = PanelPreview.Names().Where(IsKind).Concat(asked);
        var costs = names.Select(name => Measure(preview, name)).OfType<Cost>().OrderByDescending(cost => cost.Milliseconds).ToList();
        Log.Output = output;

        File.WriteAllLines(Path.Combine(TableFiles.Root!, "build", "panels.txt"), costs.Select(cost => cost.ToString()));
        // Where the kinds themselves are slow, they are the measure. A layout does not say which it was copied from: the slowest counts.
        var allowed = Math.Max(MostMilliseconds, OfItsKind * costs.First(cost => IsKind(cost.Panel)).Milliseconds);
        var beyond = costs.SelectMany(cost => Excesses(cost, allowed, mainScreen)).DefaultIfEmpty("none");
        var slowest = string.Join(", ", costs.Take(Slowest).Select(cost => $"{cost.Panel} {cost.Milliseconds:0}"));
        return new(
            $"{costs.Count} panels opened again (build/panels.txt)",
            $"slowest {slowest} ms; at most {costs.Max(cost => cost.Calls)} calls; beyond: {string.Join(", ", beyond)}",
            $"{allowed:0} ms, {MostCalls} calls, {mainScreen} bytes a frame");
    }

    private static bool IsKind(string panel) => panel.StartsWith(Kinds, StringComparison.Ordinal);

    private static IEnumerable<string> Excesses(Cost cost, double allowed, long mainScreen)
    {
        if (cost.Milliseconds > allowed) yield return $"{cost.Panel} {cost.Milliseconds:0} ms";
        if (cost.Calls > MostCalls) yield return $"{cost.Panel} {cost.Calls} calls";
        if (cost.Bytes > mainScreen) yield return $"{cost.Panel} {cost.Bytes} bytes";
    }

    private Cost? Measure(PanelPreview preview, string name)
    {
        var first = Open(preview, name);
        if (!preview.Open(name) || !preview.Settle()) return null;
        Screen.Draw(device);
        var least = Enumerable.Range(0, Tries).Min(_ => Open(preview, name));
        preview.Settle();
        var bytes = BytesOfFrame();
        return new Cost(name, first, least, UiDrawing.DrawCalls, bytes);
    }

    private double Open(PanelPreview preview, string name)
    {
        preview.Close();
        var before = Environment.CpuUsage.TotalTime;
        preview.Open(name);
        Frames(preview, FirstFrames);
        return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
    }

    /// <summary>Of the client's usual frame: the server stands still, and a clock may write its text once a second.</summary>
    private long BytesOfFrame()
    {
        var bytes = new long[QuietFrames];
        for (var i = 0; i < bytes.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Scene.Frame(AloneWorld.FrameTime);
            Screen.Draw(device);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return bytes.Order().ElementAt(QuietFrames / 2);
    }

    private void Frames(PanelPreview preview, int count)
    {
        for (var i = 0; i < count; i++)
        {
            preview.Frame(AloneWorld.FrameTime);
            Screen.Draw(device);
        }
    }

    private sealed record Cost(string Panel, double First, double Milliseconds, int Calls, long Bytes)
    {
        public override string ToString() =>
            $"{Panel,-36} {Milliseconds,6:0.0} ms {Calls,4} calls {Bytes,7} bytes a frame {First,6:0} ms at first";
    }
}
