using System.Diagnostics;
using Lantern.Engine;

namespace Lantern;

/// <summary>A practice server beside the game. It ends with it.</summary>
internal sealed class ServerProcess : IDisposable
{
    private readonly Process process;

    private ServerProcess(Process process, string web)
    {
        this.process = process;
        Web = web;
    }

    public string Web { get; }

    public static ServerProcess Start()
    {
        var start = OwnProcess.With("server", "--beside");
        start.RedirectStandardOutput = start.RedirectStandardInput = true;
        var process = Process.Start(start)!;
        // game HOST:PORT web http://HOST:PORT
        var line = process.StandardOutput.ReadLine();
        // It has said itself what stands in its way.
        if (line is null) throw new CannotStartException("");
        if (line.Split(' ') is ["game", _, "web", var web]) return new ServerProcess(process, web);
        throw new InvalidOperationException($"The practice server did not start: {line}");
    }

    /// <summary>False when it could not write down what has happened.</summary>
    public bool End()
    {
        // It listens to us as long as we are there.
        process.StandardInput.Close();
        if (process.WaitForExit(5000)) return process.ExitCode == 0;
        process.Kill();
        return false;
    }

    public void Dispose()
    {
        if (!process.HasExited) End();
        process.Dispose();
    }
}
