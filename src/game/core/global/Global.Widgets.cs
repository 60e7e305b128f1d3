using System.Numerics;

namespace Lantern;

public static partial class Global
{
    /// <summary>A copy of the template below the parent, placed at its origin; answers its component.</summary>
    public static T? AddWidget<T>(Node parent, Node item) where T : Component
    {
        var copy = item.Copy(parent);
        copy.PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
        return copy.Get<T>();
    }

    /// <summary>The first such component at or below the node whose own node has exactly that name.</summary>
    public static T? GetComponentInChild<T>(Node? parent, string labelname) where T : Component
    {
        if (!parent) return null;
        if (parent.Name == labelname && parent.Get<T>() is { Destroyed: false } found) return found;
        foreach (var child in parent.Children)
        {
            if (GetComponentInChild<T>(child, labelname) is { Destroyed: false } below) return below;
        }
        return null;
    }
}
