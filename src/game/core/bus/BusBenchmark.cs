using System.Diagnostics;

namespace Lantern;

/// <summary>Posts many events and delivers them in one frame.</summary>
public sealed class BusBenchmark : IBenchmark
{
    private const int Events = 100_000;
    private const int Ids = 16;

    private int heard;

    public Measurement Run()
    {
        var (milliseconds, bytes) = Measure();
        return new($"bus: {Events:N0} events", $"{milliseconds:0.0} ms, {bytes:N0} bytes", "0 bytes");
    }

    /// <summary>How long one round takes when everything is warm, and what it leaves to the garbage collector.</summary>
    public (double Milliseconds, long Bytes) Measure()
    {
        var bus = MsgModule.Create("benchmark");
        for (var id = 0; id < Ids; id++) bus.AddListener(id, _ => heard++);
        Round(bus);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        Round(bus);
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        MsgModule.Destroy(bus);
        return heard == 2 * Events ? (time, bytes) : throw new InvalidOperationException($"{heard} events arrived.");
    }

    private void Round(MsgModule bus)
    {
        for (var i = 0; i < Events; i++) bus.SendMsg(i % Ids, this, false);
        while (!bus.isMsgQueueEmpty()) bus.ProcessOneMsg();
    }
}
