using System.Numerics;

namespace Lantern.Engine;

/// <summary>Keeps its widget over the whole screen, wherever its parent stands: grounds, shades, shields.</summary>
public sealed class ScreenCover : Component
{
    private Vector2 lastSize;

    protected override void OnEnable() => Fit();

    protected override void OnLateUpdate()
    {
        if (lastSize != Ui.Size) Fit();
    }

    private void Fit()
    {
        lastSize = Ui.Size;
        if (Node.Get<Widget>() is not { } widget) return;
        widget.Width = (int)MathF.Ceiling(lastSize.X);
        widget.Height = (int)MathF.Ceiling(lastSize.Y);
        // A node that hangs nowhere yet is placed with the first frame.
        if (Node.IsBelow(Ui.Root)) Node.Position = Ui.Camera.Node.Position with { Z = Node.Position.Z };
        else lastSize = default;
    }
}
