using System.Numerics;

namespace Lantern;

/// <summary>Lets a finger move the content of a clipped panel sideways, as far as it likes.</summary>
public sealed class QxScrollView : Component
{
    /// <summary>By a way in the world; only what goes along the panel counts.</summary>
    public void MoveAbsolute(Vector3 way) => MoveRelative(new Vector2((Node.ToLocal(way) - Node.ToLocal(Vector3.Zero)).X, 0));

    /// <summary>The window on the content stays where it is.</summary>
    public void MoveRelative(Vector2 way)
    {
        Node.LocalPosition += new Vector3(way, 0);
        Node.Need<Panel>().ClipOffset -= way;
    }

    public void UpdateOffset(int x) => Node.QXSetXYZ(Node.LocalPosition.X + x, Node.LocalPosition.Y, 0);

    public void Drag(Vector2 way) => MoveRelative(way with { Y = 0 });
}

/// <summary>Drags on this node move that view.</summary>
public sealed class QxDragScrollView : Component, ITouched
{
    public QxScrollView? scrollView;

    bool ITouched.TakesDrags => scrollView;

    void ITouched.OnDrag(Vector2 delta) => scrollView.OrNull()?.Drag(delta);
}
