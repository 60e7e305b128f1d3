using System.Numerics;

namespace Lantern.Engine;

/// <summary>Where a ray or finger met the interface.</summary>
/// <param name="List">Moves when this place is dragged, also where nothing lies between its rows.</param>
public readonly record struct TouchHit(TouchArea Area, Vector3 Point, ScrollView? List)
{
    public Node Node => Area.Node;
}

/// <summary>Brings fingers to nodes, and answers what lies under a screen point.</summary>
public static class Touch
{
    private static readonly TouchOrder Order = new();
    private static readonly Dictionary<int, TouchedFinger> Fingers = [];
    private static Node? hovered;

    /// <summary>The last finger's place, in pixels from the lower left.</summary>
    public static Vector2 LastPlace { get; private set; }

    /// <summary>Where the last finger met the interface, or the click before if that was meant; none when it met nothing.</summary>
    public static TouchHit? LastHit { get; private set; }

    /// <summary>Where the last finger stood in the interface's world.</summary>
    public static Vector3 LastWorldPlace => Ui.Camera.ScreenToWorld(LastPlace);

    /// <summary>What a finger there would touch: clipped-away parts are not hit.</summary>
    public static TouchHit? Pick(Vector2 screen) => Order.Find(screen, Ui.Camera.EventMask, clips: true);

    /// <summary>The topmost area under a screen point, clipped away or not.</summary>
    public static TouchHit? Raycast(Vector2 screen, int layers = -1) => Order.Find(screen, layers, clips: false);

    /// <summary>Tells the interface what the hands did since the last frame; a part of every frame.</summary>
    internal static void Run(IInput input)
    {
        foreach (var finger in input.Fingers)
        {
            LastPlace = finger.Place;
            if (finger.Phase == FingerPhase.Down)
            {
                var hit = Pick(finger.Place);
                var isMeant = TouchedFinger.IsMeant(hit, finger.Place);
                if (isMeant) LastHit = hit;
                Fingers[finger.Id] = new TouchedFinger(isMeant ? hit : null, finger.Place);
            }
            else if (Fingers.TryGetValue(finger.Id, out var touched))
            {
                touched.Move(finger);
                if (finger.Phase == FingerPhase.Up) Fingers.Remove(finger.Id);
            }
        }
        if (input.Fingers.Count == 0) Hover(input);
    }

    internal static void Clear()
    {
        Fingers.Clear();
        TouchedFinger.Forget();
        hovered = null;
        LastHit = null;
        LastPlace = default;
    }

    internal static void Tell(Node? node, Action<ITouched> what)
    {
        if (!node) return;
        // A handler may add to the node or end it.
        foreach (var component in node.Components.ToArray())
        {
            if (component is ITouched touched && component.Running) Scene.Guard(component, () => what(touched));
        }
    }

    private static void Hover(IInput input)
    {
        if (input.Pointer == LastPlace && input.Wheel == 0) return;
        LastPlace = input.Pointer;
        var hit = Pick(input.Pointer);
        var under = hit?.Node;
        if (!ReferenceEquals(under, hovered))
        {
            Tell(hovered, touched => touched.OnHover(false));
            hovered = under;
            Tell(hovered, touched => touched.OnHover(true));
        }
        if (input.Wheel != 0) hit?.List.OrNull()?.Moving.Turn(input.Wheel);
    }
}
