namespace Lantern.Engine;

/// <summary>Tells when a finger comes down beside a list that is open, and beside the button that opened it.</summary>
public sealed class CloseOutside : Component
{
    [Copied] public Node? Opener { get; set; }

    public Action? Touched { get; set; }

    public static CloseOutside On(Node list, Node? opener, Action close)
    {
        var closing = list.Need<CloseOutside>();
        closing.Opener = opener;
        closing.Touched = close;
        return closing;
    }

    protected override void OnUpdate()
    {
        foreach (var finger in Ui.Input.Fingers)
        {
            if (finger.Phase != FingerPhase.Down) continue;
            var hit = Touch.Pick(finger.Place)?.Node;
            if (hit && (hit.IsBelow(Node) || (Opener && hit.IsBelow(Opener)))) continue;
            Touched?.Invoke();
            return;
        }
    }
}
