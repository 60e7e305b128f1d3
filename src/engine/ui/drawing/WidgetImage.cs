using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// A widget as it stands on the screen: moved, faded and clipped. It is made anew only when something about it has changed.
/// </summary>
internal sealed class WidgetImage
{
    private readonly WidgetMesh own = new();
    private State state;
    private int drawnVersion = -1;
    private float drawnDetail, scale;
    private bool scaling;

    public WidgetMesh Shown { get; } = new();

    /// <summary>Where each piece of <see cref="Shown"/> lies.</summary>
    public List<Rectangle> Bounds { get; } = [];

    /// <summary>Answers whether it looks different from the last frame.</summary>
    public bool Refresh(Widget widget, in Rectangle clip, float alpha, Vector3 eye, float pixel)
    {
        var wanted = new State(widget.Version, widget.Node.PlacementVersion, clip, alpha, eye, pixel);
        // What moved in this frame goes where it is; what came to rest stands on whole pixels.
        if (wanted == state && Settled && !scaling) return false;
        Settled = wanted == state || drawnVersion < 0;
        state = wanted;
        var before = scale;
        // Rounded, since the last digits of a scale change with every turn of a parent.
        scale = MathF.Round(MathF.Abs(widget.Node.WorldScale.X), 3);
        scaling = drawnVersion >= 0 && scale != before;
        var detail = widget.ChooseDetail(scale, scaling);
        if (drawnVersion != widget.Version || drawnDetail != detail)
        {
            drawnVersion = widget.Version;
            drawnDetail = detail;
            own.Clear();
            widget.Draw(own);
            own.Apply(widget.Effect, widget.Area);
        }
        Place(widget, clip, alpha, eye, pixel);
        return true;
    }

    private bool Settled { get; set; }

    private void Place(Widget widget, in Rectangle clip, float alpha, Vector3 eye, float pixel)
    {
        var matrix = widget.Node.WorldMatrix;
        matrix.Translation -= eye;
        // Letters lie on whole pixels from their node; between two they are blurred, which shows more than a step.
        if (widget is Label) Snap(ref matrix, Vector2.Zero, pixel);
        else if (Settled && matrix is { M11: 1, M22: 1 }) Snap(ref matrix, new Vector2(widget.Area.Left, widget.Area.Top), pixel);
        var fade = (uint)(Math.Clamp(alpha, 0, 1) * 255 + 0.5f);
        Shown.Clear();
        Bounds.Clear();
        Span<UiVertex> quad = stackalloc UiVertex[4];
        foreach (var piece in own.Pieces)
        {
            var count = Shown.Pieces.Count;
            var bounds = Rectangle.Empty;
            for (var at = piece.First; at < piece.End; at += 4)
            {
                own.Vertices.Slice(at, 4).CopyTo(quad);
                var area = Move(quad, matrix, fade);
                if (clip.Holds(area)) quad.CopyTo(Shown.Add(piece.Texture));
                else if (clip.Overlaps(area)) Polygons.Add(Shown, piece.Texture, quad, clip);
                else continue;
                bounds = bounds.Include(area.Intersect(clip));
            }
            if (Shown.Pieces.Count > count) Bounds.Add(bounds);
            else if (Shown.Pieces.Count > 0) Bounds[^1] = Bounds[^1].Include(bounds);
        }
    }

    private static Rectangle Move(Span<UiVertex> quad, in Matrix4x4 matrix, uint fade)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref var corner in quad)
        {
            corner.Place = Vector2.Transform(corner.Place, matrix);
            if (fade < 255) corner.Colour = corner.Colour & 0xFFFFFF | ((corner.Colour >> 24) * fade / 255) << 24;
            low = Vector2.Min(low, corner.Place);
            high = Vector2.Max(high, corner.Place);
        }
        return Rectangle.FromEdges(low.X, low.Y, high.X, high.Y);
    }

    /// <summary>Moves a point of the widget to the nearest whole pixel.</summary>
    private static void Snap(ref Matrix4x4 matrix, Vector2 point, float pixel)
    {
        // The middle of the screen lies between two pixels, so whole steps from it are whole pixels too.
        matrix.M41 += Rest(matrix.M41 + point.X, pixel);
        matrix.M42 += Rest(matrix.M42 + point.Y, pixel);
    }

    private static float Rest(float place, float pixel) => MathF.Round(place / pixel) * pixel - place;

    private readonly record struct State(int Version, int Placement, Rectangle Clip, float Alpha, Vector3 Eye, float Pixel);
}
