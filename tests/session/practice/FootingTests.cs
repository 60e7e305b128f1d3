using System.Numerics;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class FootingTests
{
    [Fact]
    public void WhoeverTheServerLeadsWalksAroundAWall()
    {
        const int Size = 20, Wall = 10, Gap = 18;
        var areas = new byte[Size * Size];
        for (var i = 0; i < areas.Length; i++) areas[i] = i % Size != Wall || i / Size == Gap ? NavGrid.Walkable : (byte)0;
        NavIslands.Number(areas, Size);
        var grid = new NavGrid
        {
            Origin = Vector3.Zero, Width = Size, Height = Size, Cell = 1, Columns = Size, Rows = Size, Heights = new short[areas.Length], Areas = areas,
        };
        var footing = new Footing(grid);
        var (x, y) = (3.5f, 5.5f);

        for (var strides = 0; strides < 60 && (x, y) != (16.5f, 5.5f); strides++)
        {
            (x, y) = footing.Stride(x, y, 16.5f, 5.5f, 1);
            Assert.True(grid.IsWalkable((int)x, (int)y), $"({x}, {y})");
        }

        Assert.Equal((16.5f, 5.5f), (x, y));
        Assert.True(footing.Stop(3.5f, 5.5f, 16.5f, 5.5f).X < Wall);
    }
}
