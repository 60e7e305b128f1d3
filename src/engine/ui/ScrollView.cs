using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// Moves the content of a clipping panel on the same node: the node one way, the panel's clip offset the other.
/// </summary>
public sealed partial class ScrollView : Component, ITouched
{
    [Copied] public ScrollMovement Movement { get; set; } = ScrollMovement.Vertical;

    /// <summary>Where short content stands, and where longer content starts.</summary>
    [Copied] public Pivot ContentPivot { get; set; } = Pivot.TopLeft;

    [Copied] public bool DisableDragIfFits { get; set; }

    [Copied] public ScrollBars ShowBars { get; set; } = ScrollBars.OnlyIfNeeded;

    [Copied] public ScrollBar? HorizontalScrollBar { get; set; }

    [Copied] public ScrollBar? VerticalScrollBar { get; set; }

    [Copied] public float WheelStep { get; set; } = 60;

    public Action? DragFinished { get; set; }

    public Panel Panel => Node.Need<Panel>();

    public bool CanMoveHorizontally => Movement is ScrollMovement.Horizontal or ScrollMovement.Unrestricted;

    public bool CanMoveVertically => Movement is ScrollMovement.Vertical or ScrollMovement.Unrestricted;

    /// <summary>Around all that can be scrolled, in the node's space.</summary>
    public Rectangle Bounds
    {
        get
        {
            var bounds = Rectangle.Empty;
            foreach (var child in Node.Children)
            {
                if (child.ActiveSelf) bounds = bounds.Include(Areas.Of(child, Node));
            }
            return bounds;
        }
    }

    /// <summary>Moves the content.</summary>
    public void MoveRelative(Vector2 by)
    {
        Node.LocalPosition += new Vector3(by, 0);
        Panel.ClipOffset -= by;
    }
}

public enum ScrollMovement
{
    Horizontal,
    Vertical,
    Unrestricted,
    Custom,
}

public enum ScrollBars
{
    Always,
    OnlyIfNeeded,
}
