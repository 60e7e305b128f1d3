using System.Numerics;

namespace Lantern.Engine;

/// <summary>One finger from its touch to its release, and the node that it belongs to all the while.</summary>
internal sealed class TouchedFinger
{
    /// <summary>Units a finger may tremble before it counts as a drag, and a touch no longer as a click.</summary>
    private const float DragThreshold = 8;

    private const double DoubleClickSeconds = 0.3;

    /// <summary>A slow machine needs so many for two clicks, however quick the hand is.</summary>
    private const int DoubleClickFrames = 3;

    private static Node? lastClicked;
    private static double lastClickTime;
    private static int lastClickFrame;

    private readonly Node? node;
    private readonly Vector2 start;
    private readonly ScrollView? scrolls;
    private bool dragging;
    private bool left;

    public TouchedFinger(TouchHit? hit, Vector2 place)
    {
        node = hit?.Node;
        start = place;
        if (!node) return;
        Touch.Tell(node, touched => touched.OnPress(true));
        // What nobody on the node drags moves the list there.
        if (!node.Components.Any(component => component is ITouched { TakesDrags: true })) scrolls = hit?.List.OrNull()?.Moving;
        scrolls.OrNull()?.Hold(true);
    }

    public void Move(Finger finger)
    {
        if (!node) return;
        var scale = 1 / Ui.PixelsPerUnit;
        if (!dragging && Vector2.Distance(finger.Place, start) * scale > DragThreshold)
        {
            dragging = true;
            Touch.Tell(node, touched => touched.OnDragStart());
        }
        if (finger.Moved != Vector2.Zero) Drag(finger.Moved * scale, finger.Place);
        if (finger.Phase == FingerPhase.Up) Release(finger.Place);
    }

    private void Drag(Vector2 by, Vector2 place)
    {
        if (dragging)
        {
            Touch.Tell(node, touched => touched.OnDrag(by));
            scrolls.OrNull()?.Drag(by);
        }
        if (left || IsOver(place)) return;
        left = true;
        Touch.Tell(node, touched => touched.OnDragOut());
    }

    private void Release(Vector2 place)
    {
        if (dragging) Touch.Tell(node, touched => touched.OnDragEnd());
        Touch.Tell(node, touched => touched.OnPress(false));
        scrolls.OrNull()?.Hold(false);
        if (dragging || !IsOver(place)) return;
        var soon = Clock.RealNow - lastClickTime < DoubleClickSeconds || Clock.Frame - lastClickFrame <= DoubleClickFrames;
        var again = ReferenceEquals(lastClicked, node) && soon;
        // A third click begins anew.
        (lastClicked, lastClickTime, lastClickFrame) = (again ? null : node, Clock.RealNow, Clock.Frame);
        Touch.Tell(node, touched => touched.OnClick());
        if (again) Touch.Tell(node, touched => touched.OnDoubleClick());
    }

    private bool IsOver(Vector2 place) => Touch.Pick(place) is { } hit && ReferenceEquals(hit.Node, node);
}
