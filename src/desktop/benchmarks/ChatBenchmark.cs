using System.Diagnostics;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern;

/// <summary>The frame while the world channel is flooded, against the quiet one: on the main screen and in the chat's panel.</summary>
internal sealed class ChatBenchmark : IBenchmark
{
    private const int LinesASecond = 200;
    private const int Frames = 300;

    private readonly NullDevice device = new();
    private int said;

    public Measurement Run()
    {
        Graphics.Device = device;
        using var world = new AloneWorld();
        if (PlayAlone.Quietly(world, "world") is { } failure) throw new InvalidOperationException(failure);
        var screen = Compare(world);
        UIManager.OpenPanel(ChatMessage.PanelName);
        var panel = Compare(world);
        var before = GC.GetTotalMemory(true);
        Frame(world, LinesASecond);
        var grown = (GC.GetTotalMemory(true) - before) / 1024;
        return new($"{LinesASecond} chat lines a second", $"main screen {screen}, panel {panel}, {grown:+0;-0} KB in 10 s",
            "twice, no growth");
    }

    private string Compare(AloneWorld world)
    {
        Frame(world, LinesASecond);
        var (quiet, flooded) = (double.MaxValue, double.MaxValue);
        for (var round = 0; round < 6; round++)
        {
            (quiet, flooded) = (Math.Min(quiet, Frame(world, 0)), Math.Min(flooded, Frame(world, LinesASecond)));
        }
        return $"{flooded:0.00} ms for {quiet:0.00}";
    }

    /// <summary>The mean of all frames: a flood does its work in a few of them.</summary>
    private double Frame(AloneWorld world, int linesASecond)
    {
        var server = world.Server.World;
        var speakers = server.Players.FindAll(player => player.IsCompany);
        var times = new double[Frames];
        var due = 0f;
        for (var frame = 0; frame < Frames; frame++)
        {
            for (due += linesASecond * AloneWorld.FrameTime; due >= 1; due--, said++)
            {
                var text = $"Line {said}: who comes to the ferry tonight? #{said % 48 + 1}$";
                server.Get<Chat>().ToWorld(speakers[said % speakers.Count], text);
            }
            var start = Stopwatch.GetTimestamp();
            world.Step();
            Screen.Draw(device);
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return times.Average();
    }
}
