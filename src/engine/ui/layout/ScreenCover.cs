using System.Numerics;

namespace Lantern.Engine;

/// <summary>Keeps its widget over the whole screen, wherever its parent stands: grounds, shades, shields.</summary>
public sealed class ScreenCover : Component
{
    /// <summary>From side to side only, at its own height: strips along an edge.</summary>
    [Copied] public bool OnlyWidth;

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
        if (!OnlyWidth) widget.Height = (int)MathF.Ceiling(lastSize.Y);
        var middle = Ui.Camera.Node.Position;
        // A node that hangs nowhere yet is placed with the first frame.
        if (Node.IsBelow(Ui.Root)) Node.Position = new Vector3(middle.X, OnlyWidth ? Node.Position.Y : middle.Y, Node.Position.Z);
        else lastSize = default;
    }
}
