using System.Numerics;

namespace Lantern.Engine;

/// <summary>Models and particles between the widgets of a panel, seen straight on.</summary>
internal static class UiModels
{
    /// <summary>How far from its anchor a model may reach towards the player and away from him.</summary>
    private const float Room = 2000;

    private static readonly DrawList List = new();
    private static readonly int PixelName = ShaderValues.Number("pixel");

    /// <summary>Panels have a light of their own, whatever the weather outside.</summary>
    private static readonly ShaderValues Light = MakeLight();

    /// <summary>Answers the number of draw calls.</summary>
    public static int Draw(IDevice device, List<Node> models, Rectangle clip, Vector2 screen)
    {
        // Scrolled out of sight.
        if (clip.IsEmpty) return 0;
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
            WorldDrawing.SetEye(List, Light);
            // Seen straight on, nothing gets smaller: a pixel is as large as it is at the anchor.
            Light.Set(PixelName, new Vector4(1 / Room, 0, 0, 0));
            var calls = List.Sorted();
            var view = new View { Look = look, Projection = projection, ClearDepth = true, Shared = Light, Smooth = IsSolid(calls) };
            device.Draw(view, calls);
            count += calls.Length;
        }
        return count;
    }

    /// <summary>Lights and sparks have no edges.</summary>
    private static bool IsSolid(ReadOnlySpan<DrawCall> calls)
    {
        foreach (ref readonly var call in calls)
        {
            if (call.Material.WritesDepth) return true;
        }
        return false;
    }

    private static ShaderValues MakeLight()
    {
        var values = new ShaderValues();
        new Atmosphere { Sun = new Vector3(-0.45f, 0.6f, -0.65f), FogRange = new Vector4(1e6f, 2e6f, 1, 0) }.Apply(values);
        return values;
    }

    private static ClipArea ToPixels(Rectangle clip, Vector2 screen)
    {
        var scale = Ui.PixelsPerUnit;
        var (left, top) = ((int)((clip.Left + screen.X / 2) * scale), (int)((screen.Y / 2 - clip.Top) * scale));
        return new ClipArea(left, top, (int)MathF.Ceiling(clip.Width * scale), (int)MathF.Ceiling(clip.Height * scale));
    }
}
