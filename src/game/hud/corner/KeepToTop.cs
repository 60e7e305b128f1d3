namespace Lantern;

/// <summary>Comes and goes with the lower right corner, yet stands in a row with what hangs from the upper edge.</summary>
public sealed class KeepToTop : Component
{
    private float usual;

    protected override void OnFirstFrame() => usual = Node.LocalPosition.Y;

    protected override void OnLateUpdate()
    {
        var y = usual + Ui.Size.Y - Ui.DesignHeight;
        if (Node.LocalPosition.Y != y) Node.QXSetY(y);
    }
}
