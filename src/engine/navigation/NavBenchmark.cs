/*
 * Times path finding on a generated map of 800 by 800 cells. Build makes the map for both
 * benchmarks: it clears rectangles out of walkable ground and then numbers the islands. The first
 * benchmark times finding and walking a road, pair by pair; the second times Snap on many points,
 * then FindCells on pairs for which it has just answered null.
 */
using System.Diagnostics;
using System.Numerics;

namespace Lantern.Engine;

/// <summary>A thousand roads on a map of 400 by 400 metres that is half full of walls.</summary>
public sealed class NavBenchmark : IBenchmark
{
    private const int Side = 800;

    public Measurement Run()
    {
        // The fixed seed gives the same walls and the same pairs in each run, which keeps results
        // comparable.
        var random = new Random(4);
        var grid = Build(random);
        var map = new NavMap(grid);
        var times = new List<double>();
        while (times.Count < 1000)
        {
            Vector3 start = Anywhere(), end = Anywhere();
            var watch = Stopwatch.StartNew();
            // A pair without a road adds no time and is replaced by a new one, so the loop ends
            // only after 1000 roads.
            if (map.FindCells(start, end) is not { } cells) continue;
            map.Walk(cells, start, end, 2, 0.01f);
            times.Add(watch.Elapsed.TotalMilliseconds);
        }
        times.Sort();
        return new Measurement("road over a large map", $"median {times[500]:0.0} ms, 99 of 100 below {times[990]:0.0} ms",
            "2 ms and 10 ms");

        Vector3 Anywhere() => new(random.NextSingle() * grid.Width, 0, random.NextSingle() * grid.Height);
    }

    internal static NavGrid Build(Random random)
    {
        var areas = new byte[Side * Side];
        Array.Fill(areas, NavGrid.Walkable);
        for (var i = 0; i < 900; i++)
        {
            // Sides are 4 to 39 cells, 2 to 19.5 metres, cut off at the edge of the map so that
            // the span below stays within its row.
            int left = random.Next(Side), low = random.Next(Side), right = Math.Min(Side, left + random.Next(4, 40)),
                high = Math.Min(Side, low + random.Next(4, 40));
            for (var row = low; row < high; row++) areas.AsSpan(row * Side + left, right - left).Clear();
        }
        // Has to follow the last wall, since walls decide what hangs together.
        NavIslands.Number(areas, Side);
        return new NavGrid
        {
            Origin = Vector3.Zero, Cell = 0.5f, Columns = Side, Rows = Side, Width = Side / 2f, Height = Side / 2f, Areas = areas,
            Heights = new short[areas.Length],
        };
    }
}

/// <summary>What every step asks of the same map, and the search for a place that no road leads to.</summary>
public sealed class NavQuestionBenchmark : IBenchmark
{
    private const int Rounds = 200_000;

    public Measurement Run()
    {
        var random = new Random(4);
        var grid = NavBenchmark.Build(random);
        var map = new NavMap(grid);
        // Drawn before the watch starts, so that the random numbers are not measured.
        var places = Enumerable.Range(0, Rounds).Select(_ => Anywhere()).ToArray();
        var watch = Stopwatch.StartNew();
        foreach (var place in places) grid.Snap(place.X, place.Z);
        var snaps = Rounds / watch.Elapsed.TotalSeconds;
        var start = Array.Find(places, place => grid.Snap(place.X, place.Z) is not null);
        // This untimed pass picks the ends without a road; the timed one below repeats just those.
        var closed = places.Take(2000).Where(end => map.FindCells(start, end) is null).ToArray();
        watch.Restart();
        foreach (var end in closed) map.FindCells(start, end);
        var search = watch.Elapsed.TotalMilliseconds / closed.Length;
        return new Measurement(
            "ground under a point; no road", $"{snaps / 1e6:0.0} million a second; {search:0.0000} ms", "1 million; 0.01 ms");

        Vector3 Anywhere() => new(random.NextSingle() * grid.Width, 0, random.NextSingle() * grid.Height);
    }
}
