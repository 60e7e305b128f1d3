namespace Lantern;

/// <summary>No names or bubbles behind the widget of this node, where they would be cut or be read through its words.</summary>
public sealed class KeepClear : Component
{
    public static readonly List<KeepClear> All = [];

    /// <summary>On the screen; empty while it is shrunk to nothing, or its panel has faded.</summary>
    public Rectangle Box => Node.WorldScale.X == 0 || Node.GetAbove<Panel>() is { Alpha: 0 }
        ? Rectangle.Empty
        : Node.Need<Widget>().Area.Move(new(Node.Position.X, Node.Position.Y));

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable() => All.Remove(this);
}
