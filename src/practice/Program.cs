using System.Runtime.InteropServices;
using Lantern.Practice;

// The practice server alone: --game PORT --web PORT --characters FILE --assets FOLDER --signed
await using var host = await PracticeHost.Start(ServerSettings.Read(args));
Console.WriteLine(host.Line);
var ended = new TaskCompletionSource();
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
await ended.Task;

void End(PosixSignalContext context)
{
    context.Cancel = true;
    ended.TrySetResult();
}
