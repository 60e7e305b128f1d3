using System.Numerics;

namespace Lantern.Engine;

/// <summary>Draws the widgets below it. Panels follow each other by <see cref="Depth"/>, equal ones by the tree.</summary>
public sealed class Panel : Component
{
    [Copied] public int Depth { get; set; }

    /// <summary>Multiplies everything below.</summary>
    [Copied] public float Alpha { get; set; } = 1;

    /// <summary>Cuts off what lies outside <see cref="FinalClipRegion"/>.</summary>
    [Copied] public bool Clips { get; set; }

    /// <summary>Centre x, centre y, width, height, in the node's space.</summary>
    [Copied] public Vector4 BaseClipRegion { get; set; }

    /// <summary>Where the window of a moved content stands: a scroll view moves its node one way and this the other.</summary>
    [Copied] public Vector2 ClipOffset { get; set; }

    [Copied] public Vector2 ClipSoftness { get; set; } = Vector2.One;

    [Copied] public int SortingOrder { get; set; }

    /// <summary>Called after the drawing order of the frame is settled.</summary>
    public List<Action> RefreshRenderQueueAc { get; } = [];

    public Vector4 FinalClipRegion => BaseClipRegion + new Vector4(ClipOffset, 0, 0);

    /// <summary>The clip region, or the whole screen without one, in the node's space.</summary>
    public Rectangle Area
    {
        get
        {
            if (!Clips) return Rectangle.Around(Vector2.Zero, Ui.Size);
            var region = FinalClipRegion;
            return Rectangle.Around(new Vector2(region.X, region.Y), new Vector2(region.Z, region.W));
        }
    }

    public Vector2 ViewSize => Area.Size;

    /// <summary>Lower left, upper left, upper right, lower right, in the world.</summary>
    public Vector3[] WorldCorners => Area.ToWorld(Node);
}
