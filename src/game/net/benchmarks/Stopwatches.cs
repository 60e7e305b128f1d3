using System.Diagnostics;

namespace Lantern;

internal static class Stopwatches
{
    private const int Rounds = 200;

    /// <summary>The runtime compiles what runs often once more, and better, a while after the start.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    /// <summary>Seconds that the work takes when everything is warm and nothing disturbs it.</summary>
    public static double Best<T>(Func<T> work)
    {
        var best = double.MaxValue;
        for (var begin = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(begin) < Patience;)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < Rounds; i++) work();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds / Rounds);
        }
        return best;
    }
}
