using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// Moves the content of a clipping panel on the same node: the node one way, the panel's clip offset the other.
/// Whatever lies in it can be dragged; the wheel works too.
/// </summary>
public sealed partial class ScrollView : Component
{
    [Copied] public ScrollMovement Movement { get; set; } = ScrollMovement.Vertical;

    /// <summary>Where short content stands, and where longer content starts.</summary>
    [Copied] public Pivot ContentPivot { get; set; } = Pivot.TopLeft;

    [Copied] public bool DisableDragIfFits { get; set; }

    [Copied] public ScrollBars ShowBars { get; set; } = ScrollBars.OnlyIfNeeded;

    [Copied] public ScrollBar? HorizontalScrollBar { get; set; }

    [Copied] public ScrollBar? VerticalScrollBar { get; set; }

    /// <summary>Units for one turn of the wheel.</summary>
    [Copied] public float WheelStep { get; set; } = 80;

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
            foreach (var child in Node.ChildList)
            {
                if (child.ActiveSelf) bounds = bounds.Include(Areas.Of(child, Node));
            }
            return bounds;
        }
    }

    /// <summary>Moves the content.</summary>
    public void MoveRelative(Vector2 by)
    {
        if (by == Vector2.Zero) return;
        Node.LocalPosition += new Vector3(by, 0);
        Panel.ClipOffset -= by;
    }

    /// <summary>Stops all motion and shows the start of the content, which is centred only while all of it fits.</summary>
    public void ResetPosition()
    {
        DisableSpring();
        var (bounds, area, share) = (Bounds, Panel.Area, ContentPivot.Share());
        if (bounds.IsEmpty) return;
        settled = true;
        if (share.X == 0.5f && bounds.Width > area.Width) share.X = 0;
        if (share.Y == 0.5f && bounds.Height > area.Height) share.Y = 1;
        MoveRelative(Allowed(area.PointAt(share) - bounds.PointAt(share)));
        UpdateScrollBars();
    }

    /// <summary>Brings a node of the content to the middle of the view, as far as the content reaches.</summary>
    public void CentreOn(Node node, float strength = 8)
    {
        var area = Areas.Of(node, Node);
        var by = Allowed(Panel.Area.Centre - area.Centre);
        SpringTo(Node.LocalPosition + new Vector3(by + Overshoot(Bounds, Panel.Area.Move(-by)), 0), strength);
    }

    /// <summary>Brings overscrolled content back; answers whether it had to.</summary>
    public bool RestrictWithinBounds(bool instant)
    {
        var by = Overshoot(Bounds, Panel.Area);
        if (by.Length() < 0.5f) return false;
        if (instant) MoveRelative(by);
        else SpringTo(Node.LocalPosition + new Vector3(by, 0), 13);
        return true;
    }

    /// <summary>How far the content has to move so that it fills the view again.</summary>
    private Vector2 Overshoot(Rectangle content, Rectangle view)
    {
        if (content.IsEmpty) return Vector2.Zero;
        var share = ContentPivot.Share();
        return Allowed(new Vector2(
            Along(content.Left, content.Width, view.Left, view.Width, share.X),
            Along(content.Bottom, content.Height, view.Bottom, view.Height, share.Y)));

        static float Along(float start, float length, float viewStart, float viewLength, float share)
        {
            if (length <= viewLength) return viewStart + viewLength * share - (start + length * share);
            if (start > viewStart) return viewStart - start;
            return MathF.Max(0, viewStart + viewLength - (start + length));
        }
    }

    private Vector2 Allowed(Vector2 by) => new(CanMoveHorizontally ? by.X : 0, CanMoveVertically ? by.Y : 0);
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
