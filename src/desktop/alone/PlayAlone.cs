using System.Diagnostics;
using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>Plays up to a stage, says how long each took, and saves a picture of the end.</summary>
public sealed class PlayAlone
{
    private readonly List<string> troubles = [];

    public int Run(CommandLine line)
    {
        var way = Stages.To(line, "until", "login");
        using var window = line.File("shot") is null ? null : new GameWindow(new WindowOptions("Lantern", Hidden: true));
        using var world = new AloneWorld();
        var output = Log.Output;
        Log.Output = line.Has("log") ? output : null;
        Log.Written += Listen;
        var failure = Play(world, way, Console.WriteLine);
        Log.Written -= Listen;
        Log.Output = output;
        if (window is not null) Screen.Save(window, line.File("shot")!);
        if (failure is null && troubles.Count == 0) return 0;
        Console.WriteLine(failure ?? "It got there, but not without errors:");
        foreach (var trouble in troubles.Distinct().TakeLast(10)) Console.WriteLine("  " + trouble);
        return 1;
    }

    /// <summary>None when all stages were reached, else what went wrong.</summary>
    public static string? Play(AloneWorld world, IEnumerable<IStage> way, Action<string>? report = null)
    {
        var stages = way.ToList();
        foreach (var stage in stages) stage.Prepare(world.Server.World);
        return Play(world.Step, stages, report);
    }

    public static string? Play(Action frame, IEnumerable<IStage> way, Action<string>? report = null)
    {
        foreach (var stage in way)
        {
            var real = Stopwatch.StartNew();
            var start = Clock.RealNow;
            while (!stage.Reached)
            {
                stage.Step();
                frame();
                if (Clock.RealNow - start <= stage.Patience) continue;
                return $"{stage.Name}: after {stage.Patience:0} s still waiting for {stage.Waiting}";
            }
            report?.Invoke($"{stage.Name,-10} {Clock.RealNow - start,6:0.0} s played in {real.Elapsed.TotalSeconds:0.00} s");
        }
        return null;
    }

    /// <summary>For tools: of what is said on the way, errors alone concern them.</summary>
    public static string? Quietly(AloneWorld world, string stage) => Quietly(world, Stages.To(stage));

    public static string? Quietly(AloneWorld world, IReadOnlyList<IStage> way)
    {
        var output = Log.Output;
        var told = new HashSet<string>();
        Log.Output = null;
        Log.Written += TellErrors;
        var failure = Play(world, way);
        Log.Written -= TellErrors;
        Log.Output = output;
        return failure;

        void TellErrors(string text, LogKind kind, EngineObject? about)
        {
            if (kind == LogKind.Error && told.Add(text)) output?.WriteLine(text);
        }
    }

    private void Listen(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error) troubles.Add(text.Split('\n')[0]);
    }
}
