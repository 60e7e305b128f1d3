using System.Numerics;

namespace Lantern.Engine;

/// <summary>The one slot a node has for each touch: setting a handler replaces the one before. Handlers get the node.</summary>
public sealed class TouchEvents : Component, ITouched
{
    public Action<Node>? Clicked { get; set; }

    public Action<Node>? DoubleClicked { get; set; }

    public Action<Node, bool>? Pressed { get; set; }

    public Action<Node>? DragStarted { get; set; }

    public Action<Node, Vector2>? Dragged { get; set; }

    public Action<Node>? DragEnded { get; set; }

    public Action<Node>? DraggedOut { get; set; }

    public Action<Node, bool>? Hovered { get; set; }

    /// <summary>Those of the node, made when it has none. The node becomes touchable.</summary>
    public static TouchEvents Of(Node node)
    {
        node.Need<TouchArea>();
        return node.Need<TouchEvents>();
    }

    bool ITouched.TakesDrags => Dragged is not null;

    void ITouched.OnClick() => Clicked?.Invoke(Node);

    void ITouched.OnDoubleClick() => DoubleClicked?.Invoke(Node);

    void ITouched.OnPress(bool down) => Pressed?.Invoke(Node, down);

    void ITouched.OnDragStart() => DragStarted?.Invoke(Node);

    void ITouched.OnDrag(Vector2 delta) => Dragged?.Invoke(Node, delta);

    void ITouched.OnDragEnd() => DragEnded?.Invoke(Node);

    void ITouched.OnDragOut() => DraggedOut?.Invoke(Node);

    void ITouched.OnHover(bool over) => Hovered?.Invoke(Node, over);
}

/// <summary>Binding touches in a line: <c>up_go.OnClick(Advance)</c>.</summary>
public static class TouchExtensions
{
    public static void OnClick(this Node node, Action action) => TouchEvents.Of(node).Clicked = _ => action();

    public static void OnClick(this Node node, Action<Node>? action) => TouchEvents.Of(node).Clicked = action;

    public static void OnDoubleClick(this Node node, Action<Node>? action) => TouchEvents.Of(node).DoubleClicked = action;

    public static void OnPress(this Node node, Action<Node, bool>? action) => TouchEvents.Of(node).Pressed = action;

    public static void OnDrag(this Node node, Action<Node, Vector2>? action) => TouchEvents.Of(node).Dragged = action;
}
