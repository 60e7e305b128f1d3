using Lantern.Engine;
using Lantern.Practice;

namespace Lantern;

/// <summary>The practice server alone, until it is interrupted or the game that started it is gone.</summary>
internal sealed class Server : ICommand
{
    public string Name => "server";

    public string Help =>
        "[--game PORT] [--web PORT] [--characters FILE] [--assets FOLDER] [--signed] [--web-pay page|channel] [--log]"
        + "  the practice server alone; any number of clients may join";

    /// <summary>Clients in a voice room ask for news all the time, which would hide everything else.</summary>
    private static void Log(WebCall call, int status)
    {
        if (call.Path != "/voice/line" || status != 200) Console.WriteLine($"{status} {call.Method} {call.Path}");
    }

    public int Run(CommandLine line)
    {
        var settings = new ServerSettings { NeedsSign = line.Has("signed") };
        if (line["game"] is { } game) settings = settings with { GamePort = Port(game) };
        if (line["web"] is { } web) settings = settings with { WebPort = Port(web) };
        if (line.File("characters") is { } file) settings = settings with { CharactersFile = file };
        if (line["assets"] is { } folder) settings = settings with { Assets = folder };
        if (line["web-pay"] is { } way) settings = settings with { WebPay = Payment(way) };
        if (line.Has("log")) settings = settings with { Called = Log };
        var ended = new TaskCompletionSource();
        using var signals = new EndSignals(() => ended.TrySetResult());
        var host = PracticeHost.Start(settings).GetAwaiter().GetResult();
        Console.WriteLine(host.Line);
        if (line.Has("beside"))
        {
            Task.Run(() =>
            {
                while (Console.In.Read() >= 0)
                {
                }
                ended.TrySetResult();
            });
        }
        ended.Task.Wait();
        host.DisposeAsync().AsTask().Wait();
        return host.Kept ? 0 : 1;
    }

    private static WebPayment Payment(string way) => Enum.TryParse<WebPayment>(way, ignoreCase: true, out var known) ? known
        : throw new UsageException($"'{way}' takes no money: name page or channel.");

    private static int Port(string text) =>
        ushort.TryParse(text, out var port) ? port : throw new UsageException($"'{text}' is no port: name a number up to 65535.");
}
