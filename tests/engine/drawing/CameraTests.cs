using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class CameraTests : IDisposable
{
    private readonly Vector2 screen = Camera.Screen;

    public void Dispose()
    {
        Scene.Clear();
        Camera.Screen = screen;
    }

    /// <summary>Where a point at the right edge and one at the upper edge of a wide picture are, in pixels from the middle.</summary>
    [Theory]
    [InlineData(1280, 720, 640, 360)]
    [InlineData(1024, 768, 512, 288)]
    [InlineData(1720, 720, 640, 360)]
    public void A_view_that_was_arranged_for_a_wide_picture_loses_nothing_in_a_narrow_one(int width, int height, float side, float top)
    {
        Camera.Screen = new Vector2(width, height);
        var eye = new Node("eye").Add<Camera>();
        (eye.FieldOfView, eye.ArrangedFor) = (90, 16f / 9);
        var seen = eye.WorldToScreen(new Vector3(16f / 9, 1, 1));
        Assert.Equal((side, top), (MathF.Round(seen.X - width / 2f), MathF.Round(seen.Y - height / 2f)));
    }
}
