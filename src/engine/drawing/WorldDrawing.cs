using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>Draws what the cameras see. Sky, shadows and the like put in their own work between.</summary>
public static class WorldDrawing
{
    /// <summary>How many pixels wide an outline is that has no gaps, though it is narrower beside corners.</summary>
    private const float WholeLine = 1.5f;

    private static readonly DrawList List = new();
    private static readonly int EyeName = ShaderValues.Number("eye");
    private static readonly int TimeName = ShaderValues.Number("time");
    private static readonly int SubjectName = ShaderValues.Number("subject");
    private static readonly int FineName = ShaderValues.Number("fine");
    private static readonly int PixelName = ShaderValues.Number("pixel");

    /// <summary>What all shaders of the world may read: light, air, shadows.</summary>
    public static ShaderValues Shared { get; } = new();

    /// <summary>Called before a camera draws, with its list still empty: what is added is drawn with the rest.</summary>
    public static List<Action<Camera, DrawList>> Before { get; } = [];

    /// <summary>Of the last frame.</summary>
    public static int DrawCalls { get; private set; }

    public static void Draw(IDevice device)
    {
        Camera.Screen = new Vector2(device.Width, device.Height);
        DrawCalls = 0;
        // Nobody looks, so nobody clears away the last frame.
        if (Camera.All.Count == 0) device.Draw(new View { Clear = Colour.Black, ClearDepth = true, Shared = Shared }, []);
        Camera.All.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        foreach (var camera in CollectionsMarshal.AsSpan(Camera.All)) Draw(device, camera);
    }

    public static void Draw(IDevice device, Camera camera)
    {
        camera.Prepare?.Invoke();
        var view = new View
        {
            Look = camera.Look,
            Projection = camera.Projection,
            Target = camera.Target,
            Clear = camera.Clear,
            ClearDepth = true,
            Shared = Shared,
            Scalable = true,
        };
        Shared.Set(FineName, Fineness.Current.Fine ? Vector4.One : default);
        List.Begin(view.Look, view.Projection, camera.Replacement);
        if (camera.ShadowsFor) List.LimitTo(camera.ShadowsFor!);
        foreach (var step in CollectionsMarshal.AsSpan(Before)) step(camera, List);
        List.Collect(camera.CullingMask);
        SetEye(List, Shared, Fineness.Current.SmoothEdges ? 0 : WholeLine / Fineness.Current.Scale);
        Shared.Set(SubjectName, camera.Subject ? new Vector4(camera.Subject.Position, 1) : default);
        DrawSorted(device, view);
        if (camera.Afterwards.Count == 0) return;
        (view.Target, view.Clear) = camera.AfterTarget is { } apart ? (apart, default(Colour)) : (camera.Target, (Colour?)null);
        List.Begin(view.Look, view.Projection, camera.Replacement);
        foreach (var model in camera.Afterwards) List.Collect(model);
        DrawSorted(device, view);
    }

    private static void DrawSorted(IDevice device, in View view)
    {
        var calls = List.Sorted();
        DrawCalls += calls.Length;
        device.Draw(view, calls);
    }

    /// <summary>What shaders need to know of the eye, also how large a pixel of a picture 720 high is.</summary>
    /// <param name="line">How many of them an outline has to be wide, or it breaks into dashes.</param>
    public static void SetEye(DrawList list, ShaderValues values, float line = 0)
    {
        values.Set(EyeName, new Vector4(list.Eye, 1));
        values.Set(TimeName, new Vector4((float)(Clock.Now % 3600), 0, 0, 0));
        var pixel = 1 / (list.Zoom * 720);
        values.Set(PixelName, list.Orthographic ? new Vector4(0, pixel, line, 0) : new Vector4(pixel, 0, line, 0));
    }
}
