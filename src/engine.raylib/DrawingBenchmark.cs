using System.Diagnostics;
using Raylib_cs;

namespace Lantern.Engine.Raylib;

/// <summary>
/// Two hundred moving characters, against a loop that only hands the same meshes and poses to the graphics binding: what the
/// scene, its animators and the order of drawing cost on top. Both runs take turns, so that a busy machine slows both.
/// </summary>
public sealed class DrawingBenchmark : IBenchmark
{
    private const int People = 200;
    private const int Rounds = 8;
    private const int FramesARound = 5;

    public Measurement Run()
    {
        if (Graphics.Device is RaylibDevice device) return Run(device);
        var (before, input) = (Graphics.Device, Ui.Input);
        using var window = new GameWindow(new WindowOptions("benchmark", Hidden: true));
        try
        {
            return Run((RaylibDevice)window.Device);
        }
        finally
        {
            (Graphics.Device, Ui.Input) = (before, input);
        }
    }

    private static Measurement Run(RaylibDevice device)
    {
        var crowd = new CrowdBenchmark();
        crowd.Build(People);
        var number = 0;
        void Whole()
        {
            crowd.Frame(number++);
            WorldDrawing.Draw(device);
        }
        for (var i = 0; i < 20; i++) Time(device, Whole);
        device.KeepsCalls = true;
        Time(device, Whole);
        device.KeepsCalls = false;
        double scene = 0, bare = 0;
        for (var round = 0; round < Rounds; round++)
        {
            for (var i = 0; i < FramesARound; i++) scene += Time(device, Whole);
            for (var i = 0; i < FramesARound; i++) bare += Time(device, device.DrawKept);
        }
        Scene.Clear();
        const double frames = Rounds * FramesARound;
        return new Measurement("scene of 200 animated characters",
            $"{scene / bare:0.00} times ({scene / frames:0.0} ms against {bare / frames:0.0} ms)", "at most 1.25 times a bare loop");
    }

    private static double Time(RaylibDevice device, Action draw)
    {
        var start = Stopwatch.GetTimestamp();
        draw();
        device.Finish();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}

public sealed unsafe partial class RaylibDevice
{
    private readonly List<DrawCall> kept = [];
    private View keptView;

    internal bool KeepsCalls { get; set; }

    private void Keep(in View view, ReadOnlySpan<DrawCall> calls)
    {
        keptView = view;
        kept.AddRange(calls);
    }

    /// <summary>The loop that anybody would write: shader, place, pose, mesh, for one thing after another.</summary>
    internal void DrawKept()
    {
        Begin(keptView);
        foreach (var call in kept)
        {
            var shader = ShaderFor(call, keptView.Shared);
            Rlgl.EnableShader(shader.Program);
            UseMaterial(shader, call.Material, keptView.Shared);
            SetPlace(shader, call);
            Rlgl.EnableVertexArray(meshes[(int)call.Mesh.Handle]!.ArrayFor(shader));
            gl.Draw(call.First, call.Count);
        }
        End(keptView);
    }
}
