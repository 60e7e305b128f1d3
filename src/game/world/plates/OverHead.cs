using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>Keeps a small panel over somebody's head, in front of those farther away, and aside while he is out of view.</summary>
public sealed class OverHead(Panel panel)
{
    private static readonly Vector3 Aside = new(10000, 10000, 0);

    public void Follow(Node? target, Vector3 offset)
    {
        var node = panel.Node;
        if (!target || CameraManager.MainCamera is not { Destroyed: false, Enabled: true } camera || !IsAhead(camera, target.Position + offset))
        {
            if (node.Position != Aside) node.Position = Aside;
            return;
        }
        var place = MathCastHelper.WorldToScreenPos(target.Position + offset, isKeepZAxis: true);
        panel.Depth = -(int)place.Z;
        // Letters between two pixels are blurred.
        var fine = Ui.PixelsPerUnit;
        node.Position = new Vector3(MathF.Round(place.X * fine) / fine, MathF.Round(place.Y * fine) / fine, 0);
    }

    private static bool IsAhead(Camera camera, Vector3 point) =>
        Vector3.Dot(camera.Node.Forward, Vector3.Normalize(point - camera.Node.Position)) > MathF.Cos(MathCastHelper.CameraFrontViewAngle());
}
