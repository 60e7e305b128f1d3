using System.Diagnostics;

namespace Lantern;

/// <summary>This program once more, for what must begin with nothing in its memory.</summary>
internal static class OwnProcess
{
    public static ProcessStartInfo With(params string[] arguments)
    {
        var program = Environment.ProcessPath!;
        // Under "dotnet lantern.dll" the program is dotnet, and the game its first argument.
        var isHost = Path.GetFileNameWithoutExtension(program) == "dotnet";
        return new(program, isHost ? [typeof(OwnProcess).Assembly.Location, .. arguments] : arguments);
    }

    /// <summary>Whether it ended well.</summary>
    public static bool Run(params string[] arguments)
    {
        using var process = Process.Start(With(arguments))!;
        process.WaitForExit();
        return process.ExitCode == 0;
    }
}
