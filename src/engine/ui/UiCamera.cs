using System.Numerics;

namespace Lantern.Engine;

/// <summary>Between screen points (pixels from the lower left) and places in the interface.</summary>
public sealed class UiCamera : Component
{
    /// <summary>Layers that are drawn, a bit each.</summary>
    [Copied] public int CullMask { get; set; } = -1;

    /// <summary>Layers that can be touched.</summary>
    [Copied] public int EventMask { get; set; } = -1;

    /// <summary>Read by panels as a measure of their own; it does not change the picture.</summary>
    [Copied] public float OrthographicSize { get; set; } = 150;

    public Vector3 ScreenToWorld(Vector2 point) =>
        Node.Position + new Vector3((point - Ui.Pixels / 2) / Ui.PixelsPerUnit, 0);

    public Vector2 WorldToScreen(Vector3 place)
    {
        var offset = place - Node.Position;
        return new Vector2(offset.X, offset.Y) * Ui.PixelsPerUnit + Ui.Pixels / 2;
    }
}
