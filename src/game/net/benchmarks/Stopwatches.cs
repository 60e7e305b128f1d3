using System.Diagnostics;

namespace Lantern;

internal static class Stopwatches
{
    /// <summary>Seconds that the work takes when everything is warm and nothing disturbs it.</summary>
    public static double Best<T>(Func<T> work)
    {
        const int Rounds = 200;
        var best = double.MaxValue;
        for (var attempt = 0; attempt < 12; attempt++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < Rounds; i++) work();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds / Rounds);
        }
        return best;
    }
}
