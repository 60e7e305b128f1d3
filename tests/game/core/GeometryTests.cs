/*
 * Pins down the results of the static helpers for directions, angles, lines, planes and triangles.
 * The tests share no state and need no scene: each passes plain numbers or vectors and compares
 * what comes back. Y points up, and the line and triangle cases lie on the ground of X and Z.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests.Core;

public sealed class GeometryTests
{
    /// <summary>
    /// Direction 2 is +x, and each eighth towards +y adds one, so (-1, -1) is 7 and (0, -1) wraps
    /// to 0. No difference at all also gives 2.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 2)]
    [InlineData(1, 1, 3)]
    [InlineData(0, 1, 4)]
    [InlineData(-1, 1, 5)]
    [InlineData(-1, 0, 6)]
    [InlineData(-1, -1, 7)]
    [InlineData(0, -1, 0)]
    [InlineData(1, -1, 1)]
    [InlineData(0, 0, 2)]
    public void Directions_of_a_difference(int x, int y, int direction) => Assert.Equal(direction, ToolsDirHelper.Diff2Dir(x, y));

    /// <summary>
    /// Turning wraps within 0 to 7: 0 - 1 gives 7, and 7 + 3 gives 2. A turn by 4 leaves the
    /// direction as it is, and a start of 8, out of range, gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, -1, 7)]
    [InlineData(2, 4, 2)]
    [InlineData(7, 3, 2)]
    [InlineData(8, 1, 0)]
    public void Turning(int direction, int eighths, int turned) => Assert.Equal(turned, ToolsDirHelper.NextDir(direction, eighths));

    /// <summary>
    /// From 170 to -170 the way leads over 180, so it is +20 and not -340.
    /// </summary>
    [Theory]
    [InlineData(170, -170, 20)]
    [InlineData(-170, 170, -20)]
    [InlineData(0, 179, 179)]
    public void The_short_way_between_two_views(float from, float to, float difference)
    {
        var angle = MathCastHelper.SignedAngle(Angles.ToRotation(new(0, from, 0)), Angles.ToRotation(new(0, to, 0)));
        Assert.Equal(difference, angle, 0.01f);
    }

    [Fact]
    public void Points_lines_and_triangles()
    {
        Vector3 origin = default, right = new(1, 0, 0), ahead = new(0, 0, 1);
        // The side is judged from above: (2, 5, 0) lies over the line and counts as on it,
        // whatever its height.
        Assert.Equal([1, -1, 0], new[] { ahead, -ahead, new Vector3(2, 5, 0) }.Select(point => MathCastHelper.JudgePointToLine(origin, right, point)));
        Assert.True(MathCastHelper.Isinside(new(0.2f, 0, 0.2f), origin, right, ahead));
        // A point on an edge is not inside.
        Assert.False(MathCastHelper.Isinside(new(0.5f, 0, 0), origin, right, ahead));
        // Goes 2 past the second point and 4 up: x is 1 + 2. With two equal points there is no
        // direction, and the next line gets the point itself back.
        Assert.Equal(new Vector3(3, 4, 0), MathCastHelper.GetTargetBoundPoint(origin, right, 2, 4));
        Assert.Equal(right, MathCastHelper.GetTargetBoundPoint(right, right, 2, 0));
        // The level plane at height 2 meets the upright line through the origin, so x and z come
        // from the line.
        Assert.Equal(new Vector3(0, 2, 0), MathCastHelper.GetPlaneLineIntersectPoint(Vector3.UnitY, new(5, 2, 5), Vector3.UnitY, origin));
        Assert.Equal(0, Vector3.Distance(MathCastHelper.PointRotate3D(ahead, origin, Vector3.UnitY, 90), right), 0.001f);
    }
}
