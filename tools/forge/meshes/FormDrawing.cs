using System.Numerics;

namespace Lantern.Forge;

/// <summary>What can be laid onto a <see cref="Form"/>. Places are given as (angle, height), or flat on the front in metres.</summary>
public static class FormDrawing
{
    /// <summary>The skin itself between two heights.</summary>
    public static void Body(
        this MeshBuilder mesh, Form form, float from, float to, int steps, int sides, Paint low, Paint high, float lift = 0)
    {
        var rows = new Row[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            float t = i / (float)steps;
            rows[i] = new Row(form.Around(float.Lerp(from, to, t), sides, lift), Paint.Mix(low, high, t));
        }
        mesh.Sheet(rows);
    }

    public static void Body(this MeshBuilder mesh, Form form, int steps, int sides, Paint paint) =>
        mesh.Body(form, form.Bottom, form.Top, steps, sides, paint, paint);

    /// <summary>A cloth of some thickness between two heights and two angles: open coats, capes, the neck of a robe.</summary>
    /// <param name="edges">Both edges as angles at a height; the cloth lies anticlockwise between them.</param>
    public static void Panel(this MeshBuilder mesh, Form form, float from, float to, Func<float, (float From, float To)> edges,
        int steps, int sides, float lift, float thickness, Paint low, Paint high)
    {
        // Both sides of the cloth must keep the same points, so it is woven coarser and not thinned out afterwards.
        (steps, sides) = (Math.Max(1, steps / mesh.Coarse), Math.Max(2, sides * 2 / (mesh.Coarse + 1)));
        var rows = new List<Row>();
        for (int i = -1; i <= steps; i++)
        {
            float t = Math.Max(i, 0) / (float)steps, y = float.Lerp(from, to, t);
            var (start, end) = edges(y);
            // Outside one way, inside back again; the lowest row closes the gap between them.
            var outside = form.Arc(y, sides, i < 0 ? lift + thickness / 2 : lift + thickness, start, end);
            var inside = form.Arc(y, sides, lift, start, end);
            rows.Add(new Row([.. outside, .. inside.Reverse()], Paint.Mix(low, high, t)));
        }
        int first = mesh.Vertices.Length, columns = rows[0].Points.Length;
        mesh.Sheet(rows, thin: false);
        if (mesh.Coarse == 1) return;
        // From afar the ink of the lining would show through the coarser cloth.
        for (int i = first; i < mesh.Vertices.Length; i++)
        {
            ref var vertex = ref mesh.Vertices[i];
            if ((i - first) % columns >= columns / 2) vertex.Paint = vertex.Paint with { Ink = 0 };
        }
    }

    /// <summary>Paints folds that are too shallow to throw shadows; for everything added since <paramref name="first"/>.</summary>
    public static void ShadeFolds(this MeshBuilder mesh, Form form, int first, float strength = 0.13f)
    {
        foreach (ref var vertex in mesh.Vertices[first..])
        {
            float fold = form.Fold(MathF.Atan2(vertex.Position.X, vertex.Position.Z), vertex.Position.Y);
            vertex.Paint = vertex.Paint.Shade(1 - strength * (0.5f - 0.5f * fold));
        }
    }

    /// <summary>A belt, a hem, a bracelet: a band all the way round.</summary>
    public static void Belt(this MeshBuilder mesh, Form form, float from, float to, int sides, float lift, Paint paint)
    {
        float soft = MathF.Min(lift, (to - from) / 3) * 0.3f;
        mesh.Sheet([form.Around(from, sides, -lift * 0.5f), form.Around(from + soft, sides, lift), form.Around(to - soft, sides, lift),
            form.Around(to, sides, -lift * 0.5f)], paint);
    }

    /// <summary>A raised band along a path of (angle, height): collar, seam, embroidery.</summary>
    public static void Band(this MeshBuilder mesh, Form form, IReadOnlyList<Vector2> path, float width, float lift, Paint paint)
    {
        var rows = new Vector3[path.Count][];
        for (int i = 0; i < path.Count; i++)
        {
            Vector2 before = path[Math.Max(i - 1, 0)], after = path[Math.Min(i + 1, path.Count - 1)], here = path[i];
            var ground = form.Point(here.X, here.Y);
            var up = form.Normal(here.X, here.Y) * lift;
            var side = Vector3.Normalize(Vector3.Cross(up, form.Point(after.X, after.Y) - form.Point(before.X, before.Y))) * (width / 2);
            // Both borders are let into the body a little, because it curves away below them.
            rows[i] = [ground + side - up * 0.8f, ground + side * 0.86f + up, ground - side * 0.86f + up, ground - side - up * 0.8f];
        }
        mesh.Sheet(rows, paint, false);
    }

    /// <summary>Cuts the corners off a line, twice: a few points are enough to draw an eye.</summary>
    public static Vector2[] Round(IReadOnlyList<Vector2> line, bool closed = false)
    {
        for (int pass = 0; pass < 2; pass++)
        {
            var rounder = new List<Vector2>();
            if (!closed) rounder.Add(line[0]);
            for (int i = 0; i < (closed ? line.Count : line.Count - 1); i++)
            {
                Vector2 a = line[i], b = line[(i + 1) % line.Count];
                rounder.Add(Vector2.Lerp(a, b, 0.25f));
                rounder.Add(Vector2.Lerp(a, b, 0.75f));
            }
            if (!closed) rounder.Add(line[^1]);
            line = rounder;
        }
        return line.ToArray();
    }

    /// <summary>A flat patch on the front; its outline runs anticlockwise and must be convex.</summary>
    /// <param name="paint">Asked with each corner and with the middle, so patches can shade off.</param>
    public static void Patch(this MeshBuilder mesh, Form form, IReadOnlyList<Vector2> outline, float lift, Func<Vector2, Paint> paint)
    {
        if (mesh.Coarse > 1) outline = [.. outline.Where((_, i) => i % mesh.Coarse == 0)];
        if (outline.Count < 3) return;
        int middle = mesh.OnFront(form, outline.Aggregate((a, b) => a + b) / outline.Count, lift, paint);
        int first = mesh.OnFront(form, outline[0], lift, paint), last = first;
        for (int i = 1; i < outline.Count; i++)
        {
            int next = mesh.OnFront(form, outline[i], lift, paint);
            mesh.Triangle(middle, last, next);
            last = next;
        }
        mesh.Triangle(middle, last, first);
    }

    public static void Patch(this MeshBuilder mesh, Form form, IReadOnlyList<Vector2> outline, float lift, Paint paint) =>
        mesh.Patch(form, outline, lift, _ => paint);

    /// <summary>A brush stroke on the front, from left to right of the picture.</summary>
    /// <param name="width">Width along the way from 0 to 1.</param>
    public static void Stroke(
        this MeshBuilder mesh, Form form, IReadOnlyList<Vector2> path, Func<float, float> width, float lift, Paint paint)
    {
        int previous = -1;
        for (int i = 0; i < path.Count; i++)
        {
            if (i % mesh.Coarse != 0 && i < path.Count - 1) continue;
            var along = path[Math.Min(i + 1, path.Count - 1)] - path[Math.Max(i - 1, 0)];
            var side = Vector2.Normalize(new Vector2(-along.Y, along.X)) * (width(i / (path.Count - 1f)) / 2);
            int low = mesh.OnFront(form, path[i] - side, lift, _ => paint), high = mesh.OnFront(form, path[i] + side, lift, _ => paint);
            if (previous >= 0)
            {
                mesh.Triangle(previous, low, high);
                mesh.Triangle(previous, high, previous + 1);
            }
            previous = low;
        }
    }

    // Drawings have no outline of their own.
    private static int OnFront(this MeshBuilder mesh, Form form, Vector2 at, float lift, Func<Vector2, Paint> paint)
    {
        float angle = form.AngleOf(at.X, at.Y);
        return mesh.Add(form.Point(angle, at.Y, lift), form.Normal(angle, at.Y), paint(at) with { Ink = 0 });
    }
}
