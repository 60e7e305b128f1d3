using System.Diagnostics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern;

/// <summary>A step of the practice server while one client asks for the same thing again and again, as fast as its line takes it.</summary>
internal sealed class ServerFloodBenchmark : IBenchmark
{
    private const int Steps = 300, StepTime = 33, Waiting = 2000;

    public Measurement Run()
    {
        using var alone = new AloneWorld();
        var server = new PracticeServer(alone.Server.World) { Turn = PracticeHost.Turn };
        var caller = new LineClient(server);
        caller.LogIn("Guest");
        alone.Server.World.Get<Veterans>().Make(caller.Player);
        var question = new cReqCommonLuaMsg { sysname = "protectCyHero", msgid = 100, payload = [] };
        var (asked, answered) = (0, 0);
        server.Heard += _ => answered++;
        var times = new double[Steps];
        for (var step = 0; step < Steps; step++)
        {
            for (; asked < answered + Waiting; asked++) caller.Say(question);
            var begun = Stopwatch.GetTimestamp();
            server.Step(StepTime);
            times[step] = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            caller.Listen();
            caller.Heard.Clear();
        }
        Array.Sort(times);
        return new("a step beside a client that never stops asking",
            $"median {times[Steps / 2]:0.0} ms, longest {times[^1]:0.0} ms; {answered / Steps} answers", "33 ms");
    }
}
