using System.Runtime.InteropServices;

namespace Lantern;

/// <summary>Ctrl+C, a kill or a closed terminal only ask the program to end, so that it can save first.</summary>
internal sealed class EndSignals(Action end) : IDisposable
{
    private readonly PosixSignalRegistration[] heard =
    [
        .. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, context =>
        {
            context.Cancel = true;
            end();
        })),
    ];

    public void Dispose()
    {
        foreach (var signal in heard) signal.Dispose();
    }
}
