/*
 * Checks which log lines LoggerHelper lets through, how they look and how lines from other threads
 * arrive. Hear collects what Log.Written reports into lines, and WriteAll writes one line of each
 * kind. The log, the counter and the demo switch are static, so the constructor sets them up and
 * Dispose puts the log and the switch back.
 */
using Lantern.Engine;

namespace Lantern.Tests.Core;

public sealed class LoggerTests : IDisposable
{
    private readonly List<(string Text, LogKind Kind)> lines = [];
    /// <summary>
    /// Read before the constructor body sets Log.Output to null, so Dispose can restore it.
    /// </summary>
    private readonly TextWriter? output = Log.Output;

    public LoggerTests()
    {
        Log.Output = null;
        Log.Written += Hear;
        // The debug line ends in this counter, and the test expects it to be 1.
        LoggerHelper.index = 0;
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        Log.Output = output;
        GameConfigManager.SET_QX_DEMO(false);
        Scene.Clear();
    }

    [Fact]
    public void Only_development_builds_write_more_than_warnings_and_errors()
    {
        WriteAll();
        Assert.Equal([LogKind.Warning, LogKind.Error], lines.Select(line => line.Kind));
        lines.Clear();
        GameConfigManager.SET_QX_DEMO(true);
        WriteAll();
        // The time differs from run to run, so a text as long as the prefix serves to measure how
        // much to cut off.
        Assert.Equal(
            [" [DEBUG]: d1 Index = 1", " [INFO]: i", " [WARNING]: LoggerTests.WriteAll(): w", " [ERROR]: e\n", " [CRITICAL]: c\n"],
            lines.Select(line => line.Text["[LoggerHelper]yyyy-MM-dd HH:mm:ss,fff".Length..]));
    }

    [Fact]
    public void Other_threads_are_heard_in_the_next_frame()
    {
        // Makes the instance exist before the other thread writes.
        _ = ThreadLogger.Instance;
        LoggerHelper.Warning("here");
        var worker = new Thread(() => LoggerHelper.Warning("there"));
        worker.Start();
        // The worker has finished by now, so a single line proves that its warning waits for the
        // frame and was not merely late.
        worker.Join();
        Assert.Single(lines);
        Scene.Frame(0.02f);
        Assert.EndsWith(" [WARNING]: ThreadLogger.CheckLogger(): ThreadWarn:there", lines[^1].Text);
    }

    private void Hear(string text, LogKind kind, EngineObject? about) => lines.Add((text, kind));

    private static void WriteAll()
    {
        LoggerHelper.Debug($"d{1}");
        LoggerHelper.Info("i");
        LoggerHelper.Warning("w", isShowStack: true);
        LoggerHelper.Error("e");
        LoggerHelper.Critical("c");
    }
}
