using System.Numerics;

namespace Lantern.Engine;

/// <summary>Models and particles between the widgets of a panel, seen straight on.</summary>
internal static class UiModels
{
    /// <summary>How far from its anchor a model may reach towards the player and away from him.</summary>
    private const float Room = 2000;

    private static readonly DrawList List = new();

    /// <summary>Answers the number of draw calls.</summary>
    public static int Draw(IDevice device, List<Node> models, Rectangle clip, Vector2 screen)
    {
        var count = 0;
        foreach (var model in models)
        {
            if (!model || !model.Active) continue;
            var eye = Ui.Camera.Node.Position with { Z = model.Position.Z - Room };
            var look = Matrix4x4.CreateTranslation(-eye);
            var projection = Projections.Orthographic(screen.X, screen.Y, 0, 2 * Room);
            List.Begin(look, projection);
            List.Clip = ToPixels(clip, screen);
            List.Collect(model);
            WorldDrawing.SetEye(List);
            var calls = List.Sorted();
            device.Draw(new View { Look = look, Projection = projection, ClearDepth = true, Shared = WorldDrawing.Shared }, calls);
            count += calls.Length;
        }
        return count;
    }

    private static ClipArea ToPixels(Rectangle clip, Vector2 screen)
    {
        var scale = Ui.PixelsPerUnit;
        var (left, top) = ((int)((clip.Left + screen.X / 2) * scale), (int)((screen.Y / 2 - clip.Top) * scale));
        return new ClipArea(left, top, (int)MathF.Ceiling(clip.Width * scale), (int)MathF.Ceiling(clip.Height * scale));
    }
}
