using Lantern.Engine;

namespace Lantern;

/// <summary>From the choice of a character until he stands in the world: what a veteran brings along, against a newcomer.</summary>
internal sealed class EntryBenchmark : IBenchmark
{
    /// <summary>The least of these counts: the processor time of the process also holds what its compiler does beside the game.</summary>
    private const int Tries = 5;

    /// <summary>After the first picture of the world much is still told and drawn.</summary>
    private const int FirstFrames = 60;

    private readonly NullDevice device = new();

    public Measurement Run()
    {
        Graphics.Device = device;
        using var world = new AloneWorld();
        var output = Log.Output;
        Log.Output = null;
        Play(world, Stages.To("world"));
        var newcomer = Least(world);
        Play(world, Stages.To("veteran").TakeLast(1));
        var veteran = Least(world);
        Log.Output = output;
        return new("a veteran's way into the world", $"{veteran / newcomer:0.00} times a newcomer's {newcomer:0} ms", "1.5 times");
    }

    private static void Play(AloneWorld world, IEnumerable<IStage> way)
    {
        if (PlayAlone.Play(world, way) is { } failure) throw new InvalidOperationException(failure);
    }

    private double Least(AloneWorld world) => Enumerable.Range(0, Tries).Min(_ =>
    {
        Play(world, Stages.To("roles").TakeLast(1));
        GC.Collect();
        var before = Environment.CpuUsage.TotalTime;
        Panels.Of<SelectRolePanelView>("selectrolepanel")!.EnterGameOnClick();
        for (var shown = 0; shown < FirstFrames;)
        {
            world.Step();
            Screen.Draw(device);
            if (DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown }) shown++;
        }
        return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
    });
}
