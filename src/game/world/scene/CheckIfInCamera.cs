namespace Lantern;

/// <summary>Lets a thing begin anew whenever it comes into sight.</summary>
public sealed class CheckIfInCamera : Component
{
    public bool isInCamera;

    protected override void OnLateUpdate()
    {
        var seen = Node.GetBelow<Renderer>() is { Seen: true };
        if (seen == isInCamera) return;
        isInCamera = seen;
        if (seen) Node.QXHideShow();
    }
}
