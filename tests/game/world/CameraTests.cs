/*
 * Tests how CameraController turns finger movement into heading, tilt and distance, and how a
 * Shake fades. The camera tests start from a distance of 8 within 5 to 13, set in the constructor,
 * and read the target values straight after the call, without running a frame.
 */
using Lantern.Engine;

namespace Lantern.Tests.World;

public sealed class CameraTests : IDisposable
{
    private readonly CameraController camera = new Node("camera").Add<CameraController>();

    public CameraTests() =>
        (camera.minScaleDistance, camera.maxScaleDistance, camera.currentScaleDistance) = (5, 13, 8);

    public void Dispose() => Scene.Clear();

    [Theory]
    [InlineData(10, -10, 2.5f, 23.5f)]
    [InlineData(0, -400, 0, 21)] // beyond the bound the tilt stays
    [InlineData(2000, 0, 140, 21)] // the heading starts again after a full turn
    public void A_finger_turns_the_view(float x, float y, float heading, float tilt)
    {
        // A unit of movement is a quarter of a degree: 10 turns the heading by 2.5, and -10 raises
        // the tilt from 21 to 23.5. 2000 makes 500, which less a full turn is 140.
        camera.SetRotateAngle(x, y);
        Assert.Equal((heading, tilt), (camera.targetAngleY, camera.targetAngleX));
    }

    [Fact]
    public void The_flat_view_cannot_be_tilted()
    {
        camera.isLockYAxis = true;
        camera.SetRotateAngle(0, -10);
        Assert.Equal(21, camera.targetAngleX);
    }

    [Fact]
    public void Fingers_apart_bring_the_view_closer_but_not_too_close()
    {
        camera.scaleSpeed = 0.02f;
        camera.SetScaleDistance(-50);
        // 50 times the speed of 0.02 is 1, taken from 8. The larger movement would take 100 and
        // stops at the minimum.
        Assert.Equal(7, camera.currentScaleDistance, 0.001f);
        camera.SetScaleDistance(-5000);
        Assert.Equal(5, camera.currentScaleDistance);
    }

    [Fact]
    public void A_shake_dies_away_and_ends()
    {
        var shake = new Shake(speed: 30, count: 3, strength: 1, decay: 0.8f);
        var peaks = new List<float>();
        for (var cycle = 0; cycle < 3; cycle++)
        {
            var peak = 0f;
            // 21 steps of 0.01 match one full turn at 30 radians a second, about 0.209 seconds, so
            // each peak belongs to one swing.
            for (var i = 0; i < 21; i++)
            {
                shake.Advance(0.01f);
                peak = MathF.Max(peak, MathF.Abs(shake.Value));
            }
            peaks.Add(peak);
        }
        Assert.True(peaks[0] > peaks[1] && peaks[1] > peaks[2] && peaks[2] > 0, string.Join(" ", peaks));
        Assert.True(shake.Done);
    }
}
