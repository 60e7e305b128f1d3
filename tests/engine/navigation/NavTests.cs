using System.Numerics;
using CsCheck;
using Lantern.Engine;

namespace Lantern.Tests;

public class NavTests
{
    private const float Cell = 0.5f;

    [Theory]
    [InlineData(1.2f, 1.3f, 1.2f, 1.3f)]
    // Beside the wall: back to its edge, as one slides along it.
    [InlineData(2.3f, 1.3f, 2f, 1.3f)]
    [InlineData(-0.4f, -0.4f, 0f, 0f)]
    [InlineData(2.75f, 1.3f, null, null)]
    [InlineData(-0.5f, -0.5f, null, null)]
    public void A_point_off_the_ground_is_put_back_when_it_is_near(float x, float z, float? toX, float? toZ)
    {
        var grid = Draw("....###....", "....###....", "....###....", "....###....");
        var found = grid.Snap(x, z);
        Assert.Equal(toX is null, found is null);
        if (found is not { } point) return;
        Assert.Equal(toX!.Value, point.X, 0.01f);
        Assert.Equal(toZ!.Value, point.Z, 0.01f);
        Assert.Equal(point, grid.Snap(point.X, point.Z));
    }

    [Fact]
    public void Roads_on_any_map_are_walkable_and_found_exactly_where_one_exists()
    {
        const int side = 24;
        var places = Gen.Float[0.1f, side * Cell - 0.1f];
        Gen.Select(Gen.Double[0, 0.45], Gen.Int, places, places, places, places).SampleAlike(100, sample =>
        {
            var (walls, seed, x, z, toX, toZ) = sample;
            var random = new Random(seed);
            var grid = Draw([.. Enumerable.Range(0, side).Select(_ =>
                string.Concat(Enumerable.Range(0, side).Select(_ => random.NextDouble() < walls ? '#' : '.')))]);
            Vector3 start = new(x, 0, z), end = new(toX, 0, toZ);
            var map = new NavMap(grid);
            var cells = map.FindCells(start, end);
            Assert.Equal(Connected(grid, start, end), cells is not null);
            if (cells is null) return;

            var road = map.Walk(cells, start, end, 2, 0.01f);
            Assert.Equal(grid.Snap(x, z), road[0]);
            Assert.Equal(grid.Snap(toX, toZ), road[^1]);
            for (var i = 1; i < road.Count; i++)
            {
                Assert.InRange(Vector3.Distance(road[i - 1], road[i]), 0, 2.001f);
                Assert.True(grid.Reach(Flat(road[i - 1]), Flat(road[i])) > 0.99f, $"walks through a wall after {road[i - 1]}");
            }
            if (grid.Reach(Flat(road[0]), Flat(road[^1])) >= 1) Assert.Equal(Vector3.Distance(road[0], road[^1]), Length(road), 0.01f);
        });
    }

    [Fact]
    public void A_road_takes_the_bridge_but_swims_where_there_is_none()
    {
        string[] river = [.. Enumerable.Repeat("......~~~~......", 20)];
        var bridged = river.ToArray();
        bridged[16] = "................";
        Assert.True(Swims(river));
        Assert.False(Swims(bridged));

        static bool Swims(string[] rows)
        {
            var grid = Draw(rows);
            var map = new NavMap(grid);
            Vector3 start = new(1, 0, 6), end = new(7, 0, 6);
            return map.Walk(map.FindCells(start, end)!, start, end, 2, 0.01f).Exists(point => grid.IsWater(point.X, point.Z));
        }
    }

    [Fact]
    public void Two_islands_are_joined_by_a_leap_in_its_direction_only()
    {
        Vector2 edge = new(2.2f, 1.2f), landing = new(7.7f, 1.8f);
        var rows = new[] { "......####......", "......####......", "......####......", "......####......" };
        var map = new NavMap(Draw(rows, new NavLink(edge, landing, 7)));
        Vector3 here = new(0.3f, 0, 0.3f), there = new(5.3f, 0, 0.3f);
        var road = map.Walk(map.FindCells(here, there)!, here, there, 2, 0.01f);
        var jump = road.FindIndex(point => Flat(point) == edge);
        Assert.True(jump > 0);
        Assert.Equal(landing, Flat(road[jump + 1]));
        Assert.Null(map.FindCells(there, here));
    }

    [Theory]
    [InlineData(0.5f, 0.5f, 1.9f, 0.5f, 1.9f)]
    [InlineData(0.5f, 0.5f, 5f, 0.5f, 2f)]
    [InlineData(5f, 0.5f, 0.5f, 0.5f, 3.5f)]
    public void A_ray_ends_at_the_wall_or_at_its_target(float x, float z, float toX, float toZ, float stopX)
    {
        var grid = Draw("....###....", "....###....");
        var stop = grid.Stop(new Vector2(x, z), new Vector2(toX, toZ));
        Assert.Equal(stopX, stop.X, 0.01f);
        Assert.NotNull(grid.Snap(stop.X, stop.Y));
    }

    [Fact]
    public void Height_is_blended_between_cells_but_a_bridge_ignores_the_river_beside_it()
    {
        var grid = Draw("..", "..", "##");
        grid.Heights[0] = 100;
        for (var i = 4; i < 6; i++) grid.Heights[i] = -500;
        Assert.Equal(0.5f, grid.Snap(0.5f, 0.25f)!.Value.Y, 0.001f);
        Assert.Equal(0f, grid.Snap(0.25f, 0.9f)!.Value.Y, 0.001f);
        Assert.Equal(-5f, grid.Ground(0.25f, 1.4f), 0.001f);
    }

    [Fact]
    public void A_file_comes_back_as_it_was_and_a_damaged_one_is_refused()
    {
        var grid = Draw(["..~#", "#..."], new NavLink(new(0.2f, 0.2f), new(1.7f, 0.7f), 3));
        grid.Heights[5] = -123;
        var file = NavFile.Write(grid);
        var back = NavFile.Read(file);
        Assert.Equal((grid.Origin, grid.Width, grid.Height, grid.Cell), (back.Origin, back.Width, back.Height, back.Cell));
        Assert.Equal(grid.Heights, back.Heights);
        Assert.Equal(grid.Areas, back.Areas);
        Assert.Equal(grid.Links, back.Links);
        // The last bytes only close the packed part.
        for (var length = 0; length < file.Length - 4; length++) Assert.Throws<InvalidDataException>(() => NavFile.Read(file[..length]));
    }

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    private static float Length(List<Vector3> road) => road.Skip(1).Select((point, i) => Vector3.Distance(road[i], point)).Sum();

    private static NavGrid Draw(params string[] rows) => Draw(rows, []);

    /// <summary>One sign a cell, the southern row first: free, # wall, ~ water.</summary>
    private static NavGrid Draw(string[] rows, params NavLink[] links)
    {
        var areas = string.Concat(rows).Select(sign => sign switch { '#' => (byte)0, '~' => (byte)3, _ => (byte)1 }).ToArray();
        NavIslands.Number(areas, rows[0].Length);
        return new NavGrid
        {
            Origin = Vector3.Zero,
            Cell = Cell,
            Columns = rows[0].Length,
            Rows = rows.Length,
            Width = rows[0].Length * Cell,
            Height = rows.Length * Cell,
            Areas = areas,
            Heights = new short[areas.Length],
            Links = links,
        };
    }

    private static bool Connected(NavGrid grid, Vector3 start, Vector3 end)
    {
        if (grid.Snap(start.X, start.Z) is not { } from || grid.Snap(end.X, end.Z) is not { } to) return false;
        var target = grid.CellAt(to.X, to.Z);
        var seen = new HashSet<(int, int)> { grid.CellAt(from.X, from.Z) };
        var open = new Queue<(int, int)>(seen);
        while (open.TryDequeue(out var cell))
        {
            if (cell == target) return true;
            var (x, z) = cell;
            foreach (var next in new[] { (x + 1, z), (x - 1, z), (x, z + 1), (x, z - 1) })
            {
                if (grid.IsWalkable(next.Item1, next.Item2) && seen.Add(next)) open.Enqueue(next);
            }
        }
        return false;
    }
}
