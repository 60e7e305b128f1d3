using System.Diagnostics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern;

/// <summary>A step of the practice server while many clients walk, strike and talk, beside everybody whom it leads itself.</summary>
internal sealed class ServerBenchmark : IBenchmark
{
    private const int Clients = 50, Level = 30;
    private const int Steps = 1800, Settled = 300, StepTime = 33;
    private const string Valley = "mistfall";

    public Measurement Run()
    {
        var output = Log.Output;
        Log.Output = null;
        using var alone = new AloneWorld();
        var (server, world) = (alone.Server, alone.Server.World);
        var callers = Enumerable.Range(0, Clients).Select(number => Enter(server, number)).ToList();
        var (times, told) = (new double[Steps], 0L);
        for (var step = -Settled; step < Steps; step++)
        {
            for (var i = 0; i < Clients; i++) Act(callers[i], i, step + Settled);
            // The clock also counts how long a busy machine kept it waiting, and processor time what the compiler does on other threads
            // meanwhile: it took no longer than either says.
            var (begun, before) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
            server.Step(StepTime);
            var (clock, processor) = (Stopwatch.GetElapsedTime(begun), Environment.CpuUsage.TotalTime - before);
            if (step >= 0) times[step] = Math.Min(clock.TotalMilliseconds, processor.TotalMilliseconds);
            foreach (var (caller, _) in callers)
            {
                caller.Listen();
                told += caller.Heard.Count;
                caller.Heard.Clear();
            }
        }
        Log.Output = output;
        Array.Sort(times);
        var led = world.Players.Count(player => player.IsCompany);
        var (median, most) = (times[Steps / 2], times[Steps * 99 / 100]);
        return new(
            $"a step of the server, {Clients} clients and {led} led",
            $"median {median:0.00} ms, 99 of 100 below {most:0.00} ms; {told / (Steps + Settled)} messages",
            "2.5 ms, 5 ms");
    }

    /// <summary>Every other one hunts in the valley, the rest are in the first village.</summary>
    private static (LineClient Caller, Player Player) Enter(PracticeServer server, int number)
    {
        var caller = new LineClient(server);
        caller.LogIn($"Guest {number}", 100 + number % 4);
        var player = caller.Player;
        server.World.Get<Growth>().Raise(player, Level);
        if (number % 2 == 0) server.World.Get<Travel>().Go(player, Valley, 50 + number % 10 * 2, 36 + number / 10 * 2);
        // As a client does once its main screen stands.
        caller.Say(new cReqCommonLuaMsg { sysname = "redpoint", msgid = 100, payload = [] });
        return (caller, player);
    }

    private static void Act((LineClient Caller, Player Player) who, int number, int step)
    {
        const int Stride = 4, Blow = 20, Talk = 300;
        var (caller, player) = who;
        var turn = step + number;
        if (turn % Stride == 0)
        {
            var angle = turn * 0.05f;
            var (x, y) = (player.X + 0.5f * MathF.Cos(angle), player.Y + 0.5f * MathF.Sin(angle));
            caller.Say(new cReqSlowWalk { newx = x, newy = y, dir = player.DirectionTo(x, y) });
        }
        if (turn % Blow == 0) Strike(caller, player);
        if (turn % Talk == 0) caller.Say(new cReqWorldChat { msg = $"Step {step}: who comes to the ferry tonight?" });
    }

    private static void Strike(LineClient caller, Player player)
    {
        var alive = player.Place?.Things.OfType<Monster>().Where(monster => !monster.Dead);
        if (alive?.MinBy(monster => player.Distance(monster)) is not { } nearest) return;
        caller.Say(new cReqUseSkill
        {
            skill_type = JsonDB.Get_jobskilldefDB(player.Role.Job)!._attack1,
            paramID = nearest.Id, paramX = nearest.X, paramY = nearest.Y,
            playerX = player.X, playerZ = player.Y,
        });
    }
}
