using System.Numerics;

namespace Lantern;

/// <summary>One line of a plate: its node, and how much room it takes; none while it doesn't show.</summary>
public readonly record struct PlateRow(Node Node, Vector2 Size);

/// <summary>Stacks the lines that show, from the head upwards.</summary>
public static class PlateLayout
{
    private const float Gap = 2;

    /// <returns>What the whole covers.</returns>
    public static Rectangle Stack(ReadOnlySpan<PlateRow> rows)
    {
        float top = 0, width = 0;
        foreach (var (node, size) in rows)
        {
            if (size.Y <= 0) continue;
            node.QXSetY(MathF.Round(top + size.Y / 2));
            top += size.Y + Gap;
            width = MathF.Max(width, size.X);
        }
        return top == 0 ? Rectangle.Empty : new Rectangle(-width / 2, 0, width, top - Gap);
    }

    /// <summary>The size of the largest of those that show.</summary>
    public static Vector2 SizeOf(params ReadOnlySpan<Widget> parts)
    {
        var size = Vector2.Zero;
        foreach (var part in parts)
        {
            if (part.Node.Active && part is not Label { Text.Length: 0 }) size = Vector2.Max(size, new Vector2(part.Width, part.Height));
        }
        return size;
    }
}
