/*
 * Tests GameRecastManager on tiny maps that Save writes as real files into a temporary folder. The
 * constructor points the game's path there before it saves "town" and "field", and the tests load
 * them by name. The manager, the path, the water setting and the navigation module are shared
 * static state, so Dispose sets the last two back and removes the folder. One test puts in the
 * Endless module, whose queries do not finish.
 */
using System.Numerics;
using Lantern.Engine;
using RecastNavMap;

namespace Lantern.Tests.World;

public sealed class GroundTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lantern").FullName;
    private readonly GameRecastManager ground = GameRecastManager._instance;

    public GroundTests()
    {
        GameConfigManager.APP_PATH_D = folder + "/";
        // Cells are half a unit wide and the rows follow z. The wall therefore starts at x 1.5 in
        // the first row, and the water covers z from 1 to 1.5, all at height 2.
        Save("town", new Vector3(0, 2, 0), "...#", "....", "~~~~");
        Save("field", new Vector3(10, 0, 10), "....", "....");
    }

    public void Dispose()
    {
        Scene.Clear();
        GameRecastManager.mUseMapHeightMeshCollider = false;
        RecastInterface.Module = new NavModule();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Every_map_keeps_its_number_and_only_entering_one_makes_it_the_current()
    {
        Assert.True(ground.LoadNavMesh("town"));
        Assert.Equal(1001, ground.CurrentMapID);
        Assert.True(ground.LoadOtherNavMesh("field"));
        // LoadOtherNavMesh makes the map ready for questions but leaves the current one alone.
        Assert.Equal(1001, ground.CurrentMapID);
        // The point keeps its x and z and takes the height of the ground, 0 instead of 5.
        Assert.Equal([11f, 0, 10.5f], ground.fixpositionMapID("field", new Vector3(11, 5, 10.5f))!);
        Assert.Null(ground.fixpositionMapID("nowhere", Vector3.One));
        Assert.True(ground.LoadNavMesh("field"));
        // The field got its number when it was first loaded and keeps it on entering. Four columns
        // of 0.5 make the width of 2.
        Assert.Equal((1002, new Vector3(10, 0, 10), 2f), (ground.CurrentMapID, GameRecastManager.OrigPos, GameRecastManager.NavMeshWidth));
    }

    [Fact]
    public void A_ground_that_is_missing_changes_nothing()
    {
        ground.LoadNavMesh("town");
        Assert.False(ground.LoadNavMesh("lost"));
        Assert.Equal((1001, 2f), (ground.CurrentMapID, GameRecastManager.OrigPos.Y));
        // A road can still be found, so the failed load has not let go of the town.
        Assert.NotNull(ground.FindRoad(new Vector3(0.2f, 0, 0.2f), new Vector3(1, 0, 0.2f)));
    }

    [Fact]
    public void Grounds_that_were_not_used_for_long_are_let_go_but_never_the_one_he_stands_on()
    {
        ground.LoadNavMesh("town");
        foreach (var land in "abcde")
        {
            Save(land.ToString(), Vector3.Zero, "..", "..");
            ground.LoadOtherNavMesh(land.ToString());
        }
        // Six grounds were loaded and four still answer: the current one, though it is the oldest,
        // and the last three. The keys are filtered by an actual question, as a name in the cache
        // does not prove that its ground is still loaded.
        Assert.Equal(["town", "c", "d", "e"], ground.cacheMapID.Keys.Where(land => ground.fixpositionMapID(land, new Vector3(0.2f)) is not null));
        Assert.True(ground.LoadNavMesh("a"));
        Assert.NotNull(ground.fixpositionMapID("a", new Vector3(0.2f)));
    }

    [Theory]
    [InlineData(true, true, 1.2f, true)]
    [InlineData(true, true, 0.2f, false)]
    // Left as it was when the map has no water or nobody asks.
    [InlineData(false, true, 0.2f, true)]
    [InlineData(true, false, 0.2f, true)]
    public void Water_is_reported_where_a_map_has_some(bool hasWater, bool asked, float z, bool swims)
    {
        ground.LoadNavMesh("town");
        GameRecastManager.mUseMapHeightMeshCollider = hasWater;
        // Starts as the opposite of the expected answer where one is due, so that it must really
        // be written. In the other cases it starts as true and must stay so.
        var flag = !swims || !hasWater || !asked;
        Assert.Equal([0.2f, 2, z], ground.fixposition(new Vector3(0.2f, 99, z), ref flag, asked)!);
        Assert.Equal(swims, flag);
    }

    [Fact]
    public void A_ray_that_never_ends_is_reported_as_no_hit()
    {
        ground.LoadNavMesh("town");
        Assert.True(ground.Raycast(new Vector3(0.2f, 7, 0.2f), new Vector3(1.9f, 7, 0.2f)));
        // The ray ends at the near edge of the wall, not at its target of 1.9.
        Assert.Equal(1.5f, ground.getHitPosition()![0], 0.01f);
        // This module reports every ray as still in progress, which must come out as false and not
        // as a hit.
        RecastInterface.Module = new Endless();
        Assert.False(ground.Raycast(Vector3.One, Vector3.Zero));
    }

    private void Save(string name, Vector3 origin, params string[] rows)
    {
        // A wall is 0, water is 3 and any other sign is plain ground, 1.
        var areas = string.Concat(rows).Select(sign => sign switch { '#' => (byte)0, '~' => (byte)3, _ => (byte)1 }).ToArray();
        // Works on the same array that the grid then holds, so it has to come before the file is
        // written.
        NavIslands.Number(areas, rows[0].Length);
        // The heights stay zero, so the ground lies at the height of the origin.
        var grid = new NavGrid
        {
            Origin = origin,
            Cell = 0.5f,
            Columns = rows[0].Length,
            Rows = rows.Length,
            Width = rows[0].Length / 2f,
            Height = rows.Length / 2f,
            Areas = areas,
            Heights = new short[areas.Length],
        };
        Directory.CreateDirectory(folder + "/cache/data/vdm");
        File.WriteAllBytes($"{folder}/cache/data/vdm/{name}.bin", NavFile.Write(grid));
    }

    /// <summary>
    /// Accepts each map but leaves both queries in progress; the other members only fill out the
    /// interface.
    /// </summary>
    private sealed class Endless : INavModule
    {
        public uint Raycast(int id, Vector3 from, Vector3 to) => NavStatus.InProgress;
        public uint FindPath(int id, Vector3 start, Vector3 end) => NavStatus.InProgress;
        public void SetMessageCallback(Action<string> callback) { }
        public string Hello() => "";
        public bool Start() => true;
        public void End() { }
        public bool LoadMap(int id, string path) => true;
        public bool FreeMap(int id) => true;
        public bool Smooth(int id, float step, float slop) => true;
        public IReadOnlyList<int>? PathCells(int id) => null;
        public IReadOnlyList<Vector3>? Road(int id) => null;
        public Vector3? Nearest(int id, Vector3 point) => null;
        public Vector3? Hit(int id) => null;
        public Vector3? Origin(int id) => null;
        public Vector2? Size(int id) => null;
        public NavGrid? Grid(int id) => null;
    }
}
