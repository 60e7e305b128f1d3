using System.Numerics;

namespace Lantern;

/// <summary>Drags on a cell move one more list beside the one that it stands in: the list of rows around a row of rewards.</summary>
public sealed class SecondDrag : Component, ITouched
{
    public ScrollView? ScrollView { get; set; }

    private ScrollView? Second => ScrollView != Node.GetAbove<ScrollView>().OrNull()?.Moving ? ScrollView.OrNull() : null;

    void ITouched.OnPress(bool down) => Second.OrNull()?.Hold(down);

    void ITouched.OnDrag(Vector2 delta) => Second.OrNull()?.Drag(delta);
}
