using System.Numerics;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Tests;

/// <summary>In place of the maps, which take too long to make: one can stand and walk, and there is nothing to see.</summary>
internal sealed class FlatGround : IForgeStep
{
    private const int Side = 160;

    public IEnumerable<string> Code => [];

    public IEnumerable<Job> Plan(SourceTree sources) =>
        sources.Files("src/features", "mapinfo.csv").Prepend("content/world/tables/mapinfo.csv")
            .SelectMany(file => sources.Rows(file).Rows).Select(map => map["vdm"]).Distinct()
            .SelectMany(name => new[] { Job.File($"data/vdm/{name}.bin", [], File), Job.File($"data/mm/{name}.bytes", [], new Image(4, 4).ToPng) });

    public static byte[] File() => NavFile.Write(new NavGrid
    {
        Origin = Vector3.Zero, Cell = 1, Columns = Side, Rows = Side, Width = Side, Height = Side,
        Areas = [.. Enumerable.Repeat((byte)(NavGrid.Walkable | 1 << NavGrid.IslandShift), Side * Side)],
        Heights = new short[Side * Side],
    });
}
