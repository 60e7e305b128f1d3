using System.Numerics;

namespace Lantern.Engine;

/// <summary>Rectangles of nodes and of all that hangs below them.</summary>
public static class Areas
{
    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public static Vector3[] ToWorld(this Rectangle area, Node node) =>
    [
        node.ToWorld(new Vector3(area.Left, area.Bottom, 0)),
        node.ToWorld(new Vector3(area.Left, area.Top, 0)),
        node.ToWorld(new Vector3(area.Right, area.Top, 0)),
        node.ToWorld(new Vector3(area.Right, area.Bottom, 0)),
    ];

    /// <summary>Around all widgets on the node and below it, in the space of another node (its own by default).</summary>
    public static Rectangle Of(Node node, Node? space = null, bool inactive = false)
    {
        Matrix4x4.Invert((space ? space : node).WorldMatrix, out var toSpace);
        var found = Rectangle.Empty;
        Include(node, toSpace, inactive, ref found);
        return found;
    }

    /// <summary>The axis-parallel rectangle around a rectangle seen through a matrix.</summary>
    public static Rectangle Through(this Rectangle area, in Matrix4x4 matrix)
    {
        var a = Vector3.Transform(new Vector3(area.Left, area.Bottom, 0), matrix);
        var b = Vector3.Transform(new Vector3(area.Left, area.Top, 0), matrix);
        var c = Vector3.Transform(new Vector3(area.Right, area.Top, 0), matrix);
        var d = Vector3.Transform(new Vector3(area.Right, area.Bottom, 0), matrix);
        var low = Vector3.Min(Vector3.Min(a, b), Vector3.Min(c, d));
        var high = Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d));
        return Rectangle.FromEdges(low.X, low.Y, high.X, high.Y);
    }

    private static void Include(Node node, in Matrix4x4 toSpace, bool inactive, ref Rectangle found)
    {
        foreach (var component in node.ComponentList)
        {
            if (component is not Widget widget || widget.Destroyed || (!inactive && !widget.Enabled)) continue;
            found = found.Include(widget.Area.Through(node.WorldMatrix * toSpace));
        }
        foreach (var child in node.ChildList)
        {
            if (inactive || child.ActiveSelf) Include(child, toSpace, inactive, ref found);
        }
    }
}
