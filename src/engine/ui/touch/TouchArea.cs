using System.Numerics;

namespace Lantern.Engine;

/// <summary>What a finger can hit. By itself it covers the widget on its node; switched off, nothing is hit.</summary>
public sealed class TouchArea : Component
{
    [Copied] private Vector2? size;
    [Copied] private Vector2? centre;

    public Vector2 Size
    {
        get => size ?? Covered.Size;
        set => size = value;
    }

    public Vector2 Centre
    {
        get => centre ?? Covered.Centre;
        set => centre = value;
    }

    public Rectangle Area => Rectangle.Around(Centre, Size);

    public Vector3[] WorldCorners => Area.ToWorld(Node);

    private Rectangle Covered => Node.Get<Widget>() is { } widget ? widget.Area : Rectangle.Empty;

    /// <summary>Covers its widget again, whatever size was set.</summary>
    public void FitWidget() => size = centre = null;
}
