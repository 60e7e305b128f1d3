using System.Diagnostics;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern;

/// <summary>The step in which the practice server turns many grown characters into bytes, while a thread beside it writes them.</summary>
internal sealed class ServerSavingBenchmark : IBenchmark
{
    private const int Characters = 200, Level = 30;
    private const int Rounds = 10, StepTime = 33;

    public Measurement Run()
    {
        var folder = Directory.CreateTempSubdirectory("lantern").FullName;
        try
        {
            return Measure(Path.Combine(folder, "characters.json"));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static Measurement Measure(string file)
    {
        TableFiles.Load();
        var (characters, tickets) = (new Characters(file), new Tickets(needed: false));
        var world = new World(new Starter(), characters, tickets, new Random(1), DateTimeOffset.UnixEpoch.AddYears(50));
        var (server, records) = (new PracticeServer(world), world.Get<Records>());
        for (var number = 0; number < Characters; number++)
        {
            var caller = new LineClient(server);
            caller.LogIn($"Guest {number}", 100 + number % 4);
            world.Get<Growth>().Raise(caller.Player, Level);
            caller.HangUp();
        }
        server.Step(StepTime);
        records.WritesBeside = true;
        var least = double.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            // Not beside the last writing, which would put this one off.
            records.Save();
            records.Ask();
            // The clock: the processor time would count the other thread too.
            var begun = Stopwatch.GetTimestamp();
            server.Step(StepTime);
            least = Math.Min(least, Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        }
        records.Save();
        return new($"the step that saves {Characters} characters", $"{least:0.0} ms for {new FileInfo(file).Length / 1e6:0.0} MB", "33 ms");
    }
}
