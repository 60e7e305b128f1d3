using System.Numerics;

namespace Lantern;

/// <summary>For what opens beside a control, which may stand at the very edge.</summary>
public static class ScreenRoom
{
    /// <summary>Moves the node so far that its ground is whole in sight.</summary>
    public static void Keep(Node node, Node ground)
    {
        var area = Areas.Of(ground, Ui.Camera.Node);
        var room = Vector2.Max(Vector2.Zero, (Ui.Size - area.Size) / 2);
        node.Position += new Vector3(Vector2.Clamp(area.Centre, -room, room) - area.Centre, 0);
    }
}
