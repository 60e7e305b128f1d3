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

    /// <summary>Seconds from a click to the second press of a slow hand, and units by which it trembles.</summary>
    private const double SlowHand = 0.4;
    private const float Tremble = 24;

    private static Click? last;

    private readonly Node? node;
    private readonly Vector2 start;
    private readonly ScrollView? scrolls;
    private readonly string? letters;
    private bool dragging;
    private bool left;

    public TouchedFinger(TouchHit? hit, Vector2 place)
    {
        node = hit?.Node;
        start = place;
        if (!node) return;
        if (Before(place) is not null) letters = LettersOn(node);
        Touch.Tell(node, touched => touched.OnPress(true));
        // What nobody on the node drags moves the list there.
        if (!node.Components.Any(component => component is ITouched { TakesDrags: true })) scrolls = hit?.List.OrNull()?.Moving;
        scrolls.OrNull()?.Hold(true);
    }

    /// <summary>The second click of two means what the first one met, not what has come to lie there or stands on it since.</summary>
    public static bool IsMeant(TouchHit? hit, Vector2 place) =>
        Before(place) is not { } before
        || before.InTurn && TakesEachClick(hit?.Node)
        || (ReferenceEquals(before.Node, hit?.Node)
            ? LettersOn(before.Node) == before.Letters
            : ReferenceEquals(before.Node, Touch.Pick(before.Place)?.Node));

    public static void Forget() => last = null;

    public void Move(Finger finger)
    {
        // The list follows the finger also when the row under it has gone.
        if (!node && !scrolls) return;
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
        // The answer to the first click of two may come while the finger is down for the second.
        if (letters is not null && letters != LettersOn(node)) return;
        var again = last is { IsSecond: false } && ReferenceEquals(last.Node, node)
            && (Clock.RealNow - last.Time < DoubleClickSeconds || Clock.Frame - last.Frame <= DoubleClickFrames);
        // A third click begins anew, and so does the next one after a shade has gone.
        last = IsShade(node) ? null : new Click(node, LettersOn(node), place, Clock.RealNow, Clock.Frame, again, TakesEachClick(node));
        Touch.Tell(node, touched => touched.OnClick());
        if (again) Touch.Tell(node, touched => touched.OnDoubleClick());
    }

    /// <summary>The first click of two, for a finger that comes down now.</summary>
    private static Click? Before(Vector2 place) =>
        // In a long frame a finger may have come down right at its beginning.
        last is null || Clock.RealNow - Clock.RealDelta - last.Time > SlowHand
        || Vector2.Distance(last.Place, place) / Ui.PixelsPerUnit > Tremble ? null : last;

    /// <summary>What lies beside an open list or window, over the whole screen.</summary>
    private static bool IsShade(Node? node) =>
        !node || node.Get<ITouched>() is null || node.Get<TouchArea>() is { } area && area.Size.X >= Ui.Size.X && area.Size.Y >= Ui.Size.Y;

    private static bool TakesEachClick(Node? node) =>
        node && node.Components.Any(component => component is ITouched { TakesEachClick: true });

    /// <summary>They tell what a button does. Its numbers may change: prices, counts, clocks.</summary>
    private static string LettersOn(Node? node) => !node ? ""
        : string.Concat(node.GetAllBelow<Label>(inactive: false).SelectMany(label => MarkUp.Strip(label.Text)).Where(char.IsLetter));

    private bool IsOver(Vector2 place) => Touch.Pick(place) is { } hit && ReferenceEquals(hit.Node, node);

    private sealed record Click(Node? Node, string Letters, Vector2 Place, double Time, int Frame, bool IsSecond, bool InTurn);
}
