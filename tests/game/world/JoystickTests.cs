/*
 * DirectionOf takes a full circle as 720 units and picks the nearest of eight directions 90 apart,
 * so 676, just past 675, already counts as left again.
 */
namespace Lantern.Tests.World;

public sealed class JoystickTests
{
    [Theory]
    [InlineData(0, 6)] // left
    [InlineData(90, 5)]
    [InlineData(180, 4)] // down
    [InlineData(362, 2)] // right
    [InlineData(450, 1)]
    [InlineData(540, 0)] // up
    [InlineData(630, 7)]
    [InlineData(676, 6)]
    public void The_knob_points_one_of_eight_ways(int halfDegrees, int direction) =>
        Assert.Equal(direction, UIJoystickView.DirectionOf(halfDegrees));
}
