using System.Collections.Concurrent;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>What went wrong in steps, jobs and checks, a line each, while the others go on.</summary>
public sealed class Faults
{
    private readonly ConcurrentQueue<string> lines = new();

    public List<string> Lines => [.. lines.Distinct().Order(StringComparer.Ordinal)];

    /// <param name="about">Begins the line when the fault does not know its own place.</param>
    public void Guard(string about, Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
        {
            var cause = error is InvalidDataException ? error : error.GetBaseException();
            var where = cause.StackTrace?.Split('\n').FirstOrDefault(line => line.Contains("Lantern."))?.Trim();
            lines.Enqueue(cause is InvalidDataException or LayoutException ? cause.Message : $"{about}: {cause.Message} ({where})");
        }
    }

    public void Add(string line) => lines.Enqueue(line);
}
