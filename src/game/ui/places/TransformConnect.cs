namespace Lantern;

/// <summary>Lends its place to a node that is drawn in another panel; the two are shown, hidden and destroyed together.</summary>
public sealed class TransformConnect : Component
{
    [Copied] public Node? target;
    [Copied] public Panel? toPanel;
    [Copied] public bool copyAngles;

    protected override void OnCreate()
    {
        if (!target) return;
        if (toPanel) target.SetParent(toPanel.Node);
        // It would turn against the angles that it is lent.
        if (target.Get<TweenRotation>() is { } turning) target.Remove(turning);
    }

    protected override void OnEnable() => target.QXShow();

    protected override void OnDisable() => target.QXHide();

    protected override void OnLateUpdate()
    {
        if (!target) return;
        target.Position = Node.Position;
        if (copyAngles) target.LocalRotation = Node.LocalRotation;
    }

    protected override void OnDestroy()
    {
        if (target) target.Destroy();
    }
}
