using System.Numerics;

namespace Lantern;

/// <summary>Comes and goes with the lower right corner, yet keeps its distance from the middle of a wide screen.</summary>
public sealed class KeepToMiddle : Component
{
    private Vector3 usual;

    protected override void OnFirstFrame() => usual = Node.LocalPosition;

    protected override void OnLateUpdate()
    {
        var wider = MathF.Max(0, Ui.Size.X - Ui.DesignWidth) / 2;
        // The corner slides out to the right, which is not far enough from here: what it goes right, this goes down.
        var slid = MathF.Max(0, Node.Parent!.Position.X - Ui.Camera.Node.Position.X - Ui.Size.X / 2);
        var place = usual - new Vector3(wider, wider > 0 ? slid : 0, 0);
        if (Node.LocalPosition != place) Node.LocalPosition = place;
    }
}
