using System.Numerics;

namespace Lantern.Engine;

/// <summary>Cuts four-cornered pieces along straight lines. So a clipped list needs no draw call of its own.</summary>
internal static class Polygons
{
    private const int MostCorners = 16;

    public static void Add(WidgetMesh mesh, Texture texture, ReadOnlySpan<UiVertex> quad, Rectangle keep) =>
        Add(mesh, texture, quad, [new(1, 0, -keep.Left), new(-1, 0, keep.Right), new(0, 1, -keep.Bottom), new(0, -1, keep.Top)]);

    /// <summary>Adds what lies on the positive side of all lines, each given as a x + b y + c.</summary>
    public static void Add(WidgetMesh mesh, Texture texture, ReadOnlySpan<UiVertex> quad, ReadOnlySpan<Vector3> lines)
    {
        Span<UiVertex> corners = stackalloc UiVertex[MostCorners], cut = stackalloc UiVertex[MostCorners];
        quad.CopyTo(corners);
        var count = quad.Length;
        foreach (var line in lines)
        {
            count = Cut(corners[..count], cut, line);
            if (count < 3) return;
            cut[..count].CopyTo(corners);
        }
        // A fan of quads; an odd corner at the end is taken twice.
        for (var at = 1; at + 1 < count; at += 2)
        {
            var made = mesh.Add(texture);
            made[0] = corners[0];
            made[1] = corners[at];
            made[2] = corners[at + 1];
            made[3] = corners[Math.Min(at + 2, count - 1)];
        }
    }

    private static int Cut(ReadOnlySpan<UiVertex> from, Span<UiVertex> to, Vector3 line)
    {
        var count = 0;
        for (var i = 0; i < from.Length; i++)
        {
            ref readonly var a = ref from[i];
            ref readonly var b = ref from[(i + 1) % from.Length];
            float sideA = Side(a, line), sideB = Side(b, line);
            if (sideA >= 0) to[count++] = a;
            if (sideA >= 0 != sideB >= 0) to[count++] = UiVertex.Between(a, b, sideA / (sideA - sideB));
        }
        return count;
    }

    private static float Side(in UiVertex corner, Vector3 line) => corner.Place.X * line.X + corner.Place.Y * line.Y + line.Z;
}
