using System.Numerics;

namespace Lantern.Engine;

/// <summary>Drags on this node move a scroll view that it does not stand in, or that is not the nearest one.</summary>
public sealed class DragScroll : Component, ITouched
{
    [Copied] public ScrollView? ScrollView { get; set; }

    bool ITouched.TakesDrags => ScrollView;

    void ITouched.OnPress(bool down) => ScrollView.OrNull()?.Hold(down);

    void ITouched.OnDrag(Vector2 delta) => ScrollView.OrNull()?.Drag(delta);
}
