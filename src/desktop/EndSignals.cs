using System.Runtime.InteropServices;

namespace Lantern;

/// <summary>Ctrl+C, a kill or a closed terminal only ask the program to end, so that it can save first.</summary>
internal sealed class EndSignals(Action end) : IDisposable
{
    private readonly PosixSignalRegistration[] heard =
        [Hear(PosixSignal.SIGINT, end), Hear(PosixSignal.SIGTERM, end), Hear(PosixSignal.SIGHUP, end)];

    public void Dispose()
    {
        foreach (var signal in heard) signal.Dispose();
    }

    private static PosixSignalRegistration Hear(PosixSignal signal, Action end) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        end();
    });
}
