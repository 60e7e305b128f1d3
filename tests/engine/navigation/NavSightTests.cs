using System.Numerics;

namespace Lantern.Engine.Tests;

public sealed class NavSightTests
{
    /// <summary>Flat ground of 10 x 10 units with a wall, 2 high, from x 5 to 6.</summary>
    private static readonly NavGrid Ground = new()
    {
        Origin = Vector3.Zero, Cell = 0.5f, Columns = 20, Rows = 20, Width = 10, Height = 10,
        Areas = [.. Enumerable.Repeat(NavGrid.Walkable, 400)],
        Heights = [.. Enumerable.Range(0, 400).Select(cell => (short)(cell % 20 is 10 or 11 ? 200 : 0))],
    };

    [Theory]
    [InlineData(3, 0, 3f, 0f)] // before the wall
    [InlineData(9, 0, 5.2f, 2f)] // the wall hides what is behind it
    [InlineData(1, 5, null, null)] // into the sky
    [InlineData(-3, 0, null, null)] // past the map
    public void AnEyeSeesTheNearestGround(float aimX, float aimY, float? seen, float? height)
    {
        var eye = new Vector3(1, 4, 5);
        var met = Ground.Meet(eye, Vector3.Normalize(new Vector3(aimX, aimY, 5) - eye), 100);
        Assert.Equal(seen is null, met is null);
        if (met is not { } at) return;
        Assert.Equal(seen!.Value, at.X, 0.4f);
        Assert.InRange(at.Y, -0.01f, height!.Value + 0.01f);
    }
}
