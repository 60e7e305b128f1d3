namespace Lantern.Engine;

/// <summary>Lets a picture be carried to another place of its panel. A copy follows the finger; the picture itself stays.</summary>
public sealed class DragPicture : Component
{
    private Node? layer;
    private Node? carried;
    private Func<bool> may = null!;
    private Action<Node?> dropped = null!;

    /// <param name="layer">Where the copy hangs, so that no list cuts it off.</param>
    /// <param name="dropped">Told what lies under the finger at the end; none beside everything.</param>
    public static DragPicture On(Sprite picture, Node layer, Func<bool> may, Action<Node?> dropped)
    {
        var drag = picture.Node.Need<DragPicture>();
        (drag.layer, drag.may, drag.dropped) = (layer, may, dropped);
        picture.Node.Need<TouchArea>();
        var touches = TouchEvents.Of(picture.Node);
        touches.DragStarted = _ => drag.Begin();
        touches.Dragged = (_, _) => drag.Follow();
        touches.DragEnded = _ => drag.Drop();
        return drag;
    }

    protected override void OnDisable() => carried.OrNull()?.Destroy();

    private void Begin()
    {
        if (!may()) return;
        carried = Node.Copy(layer);
        // Only its look comes along: whatever else it has belongs to the place that it is taken from.
        foreach (var part in carried.Components.Where(part => part is not Widget).ToArray()) carried.Remove(part);
        foreach (var widget in carried.GetAllBelow<Widget>()) widget.Depth += 1000;
        Follow();
    }

    private void Follow()
    {
        if (carried) carried.Place(Touch.LastWorldPlace with { Z = Node.Position.Z }, Node.Rotation);
    }

    private void Drop()
    {
        if (!carried) return;
        carried.Destroy();
        dropped(Touch.Raycast(Touch.LastPlace)?.Node);
    }
}
