using System.Numerics;

namespace Lantern.Forge;

/// <summary>A line of points across a surface, with its colour.</summary>
public readonly record struct Row(Vector3[] Points, Paint Paint);

/// <summary>One ring of a loft: an oval across the curve, Width to the sides and Depth to front and back.</summary>
/// <param name="Square">2 gives an oval, larger values a rounded box.</param>
public readonly record struct Ring(Vector3 Centre, float Width, float Depth, Paint Paint, float Square = 2)
{
    public Ring(Vector3 centre, float radius, Paint paint) : this(centre, radius, radius, paint) { }
}

/// <summary>The shapes: all curved ones are a <see cref="Sheet(IReadOnlyList{Row}, bool, bool, bool)"/> in the end.</summary>
public sealed partial class MeshBuilder
{
    /// <summary>
    /// A surface through a grid of points. Rows run along the shape, the points of a row anticlockwise around it.
    /// The same row given twice makes a sharp edge, in colour as well as in light.
    /// </summary>
    /// <param name="around">Whether the last column joins the first.</param>
    /// <param name="flat">Facets instead of smooth light: stone, far mountains.</param>
    /// <param name="thin">Fewer points in a coarse mesh.</param>
    public void Sheet(IReadOnlyList<Row> rows, bool around = true, bool flat = false, bool thin = true)
    {
        if (Coarse > 1 && !flat && thin) rows = Thinned(rows, around);
        int columns = rows[0].Points.Length, wrap = around ? columns : columns - 1;
        if (flat)
        {
            for (int r = 0; r + 1 < rows.Count; r++)
                for (int c = 0; c < wrap; c++)
                {
                    int next = (c + 1) % columns;
                    Vector3[] low = rows[r].Points, high = rows[r + 1].Points;
                    Quad(low[c], low[next], high[next], high[c], rows[r].Paint);
                }
            return;
        }
        int first = vertices.Count;
        for (int r = 0; r < rows.Count; r++)
        {
            var here = rows[r].Points;
            // Looking past a doubled row would smooth the sharp edge away.
            var below = r > 0 && !Same(rows[r - 1].Points, here) ? rows[r - 1].Points : here;
            var above = r + 1 < rows.Count && !Same(rows[r + 1].Points, here) ? rows[r + 1].Points : here;
            for (int c = 0; c < columns; c++)
            {
                int left = around ? (c + columns - 1) % columns : Math.Max(c - 1, 0);
                int right = around ? (c + 1) % columns : Math.Min(c + 1, columns - 1);
                var normal = Vector3.Cross(here[right] - here[left], above[c] - below[c]);
                if (normal.LengthSquared() < 1e-16f) normal = TipNormal(rows, r, c);
                Add(here[c], normal, rows[r].Paint);
            }
        }
        for (int r = 0; r + 1 < rows.Count; r++)
        {
            Vector3[] low = rows[r].Points, high = rows[r + 1].Points;
            if (Same(low, high)) continue;
            for (int c = 0; c < wrap; c++)
            {
                int next = (c + 1) % columns, a = first + r * columns + c, b = first + r * columns + next;
                if (low[c] != low[next]) Triangle(a, b, b + columns);
                if (high[c] != high[next]) Triangle(a, b + columns, a + columns);
            }
        }
    }

    public void Sheet(IEnumerable<Vector3[]> rows, Paint paint, bool around = true, bool flat = false) =>
        Sheet(rows.Select(points => new Row(points, paint)).ToArray(), around, flat);

    private static bool Same(Vector3[] a, Vector3[] b)
    {
        static bool Near(Vector3 p, Vector3 q) => Vector3.DistanceSquared(p, q) < 1e-10f;
        return Near(a[0], b[0]) && Near(a[^1], b[^1]) && Near(a[a.Length / 2], b[b.Length / 2]);
    }

    // A row drawn together to a point has no direction across; there the surface looks away from its neighbour row.
    private static Vector3 TipNormal(IReadOnlyList<Row> rows, int row, int column)
    {
        var neighbour = rows[row > 0 ? row - 1 : row + 1].Points;
        var away = rows[row].Points[column] - (neighbour[0] + neighbour[neighbour.Length / 2]) / 2;
        return away.LengthSquared() < 1e-12f ? Vector3.UnitY : away;
    }

    /// <summary>A tube of changing section along a curve, closed at both ends: limbs, tails, locks of hair, trunks.</summary>
    /// <param name="front">Where the Depth of the rings points to; never along the curve.</param>
    public void Loft(IReadOnlyList<Ring> rings, int sides, Vector3 front, bool flat = false)
    {
        var rows = new Row[rings.Count + 2];
        rows[0] = new Row(Enumerable.Repeat(rings[0].Centre, sides).ToArray(), rings[0].Paint);
        rows[^1] = new Row(Enumerable.Repeat(rings[^1].Centre, sides).ToArray(), rings[^1].Paint);
        for (int i = 0; i < rings.Count; i++)
        {
            var ring = rings[i];
            var along = rings[Math.Min(i + 1, rings.Count - 1)].Centre - rings[Math.Max(i - 1, 0)].Centre;
            // Rings that share their centre with both neighbours, as at a hard end, lie across the whole.
            if (along.LengthSquared() < 1e-12f) along = rings[^1].Centre - rings[0].Centre;
            along = along.LengthSquared() < 1e-12f ? Vector3.UnitY : Vector3.Normalize(along);
            var side = Vector3.Cross(along, front);
            side = Vector3.Normalize(side.LengthSquared() < 1e-6f ? Vector3.Cross(along, Vector3.UnitX) : side);
            var depth = Vector3.Cross(side, along);
            var points = new Vector3[sides];
            for (int k = 0; k < sides; k++)
            {
                var (x, z) = Oval(k * MathF.Tau / sides, ring.Square);
                points[k] = ring.Centre + side * (x * ring.Width) + depth * (z * ring.Depth);
            }
            rows[i + 1] = new Row(points, ring.Paint);
        }
        Sheet(rows, true, flat);
    }

    /// <summary>A closed ring of wire, a handle, a bracelet.</summary>
    /// <param name="axis">What the ring goes around.</param>
    public void Hoop(Vector3 centre, Vector3 axis, float radius, float thickness, Paint paint, int steps = 14)
    {
        var right = Vector3.Normalize(Vector3.Cross(axis, MathF.Abs(axis.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var up = Vector3.Cross(right, axis);
        var rings = new Ring[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            var (x, y) = MathF.SinCos(i * MathF.Tau / steps);
            rings[i] = new Ring(centre + (right * x + up * y) * radius, thickness, paint);
        }
        Loft(rings, 6, axis);
    }

    /// <summary>A flat strand that swells and runs out to a tip: locks of hair, flames, tusks.</summary>
    /// <param name="outward">The side its flat face looks to.</param>
    public void Strand(float width, float thickness, Vector3 outward, Paint paint, params Vector3[] through) =>
        Strand(width, thickness, outward, _ => paint, through);

    /// <param name="paint">Asked along the way from 0 to 1.</param>
    public void Strand(float width, float thickness, Vector3 outward, Func<float, Paint> paint, params Vector3[] through)
    {
        var (steps, sides) = Coarse > 2 ? (4, 4) : (9, 7);
        var path = Curve(through, steps);
        var rings = new Ring[steps];
        for (int i = 0; i < steps; i++)
        {
            float t = i / (steps - 1f), swell = (0.72f + 0.28f * MathF.Sin(t * 2.6f)) * MathF.Sqrt(1 - MathF.Pow(t, 3.5f) * 0.985f);
            rings[i] = new Ring(path[i], width * swell, thickness * swell, paint(t));
        }
        Loft(rings, sides, outward);
    }

    /// <summary>A smooth line through the given points.</summary>
    public static Vector3[] Curve(IReadOnlyList<Vector3> through, int count)
    {
        var result = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            float at = i / (count - 1f) * (through.Count - 1);
            int k = Math.Min((int)at, through.Count - 2);
            float t = at - k;
            Vector3 b = through[k], c = through[k + 1];
            Vector3 a = k > 0 ? through[k - 1] : b * 2 - c, d = k + 2 < through.Count ? through[k + 2] : c * 2 - b;
            result[i] = b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
        }
        return result;
    }

    /// <summary>A point of the unit oval; angle 0 is the front, a quarter turn the left side.</summary>
    public static (float X, float Z) Oval(float angle, float square = 2)
    {
        var (x, z) = MathF.SinCos(angle);
        if (square == 2) return (x, z);
        float length = MathF.Pow(MathF.Pow(MathF.Abs(x), square) + MathF.Pow(MathF.Abs(z), square), -1 / square);
        return (x * length, z * length);
    }

    /// <summary>A straight round bar with hard ends.</summary>
    public void Tube(Vector3 from, Vector3 to, float fromRadius, float toRadius, Paint paint, int sides = 8)
    {
        var front = MathF.Abs(Vector3.Normalize(to - from).Z) > 0.9f ? Vector3.UnitY : Vector3.UnitZ;
        Ring a = new(from, fromRadius, paint), b = new(to, toRadius, paint);
        if (Far) sides = Math.Clamp(sides / 2, 3, 8);
        Loft([a, a, b, b], sides, front);
    }

    public void Tube(Vector3 from, Vector3 to, float radius, Paint paint, int sides = 8) => Tube(from, to, radius, radius, paint, sides);

    public void Ball(Vector3 centre, Vector3 radius, Paint paint, int sides = 12, bool flat = false)
    {
        int steps = Math.Max(3, sides / 2);
        var rows = new Vector3[steps + 1][];
        for (int r = 0; r <= steps; r++)
        {
            var (ring, height) = MathF.SinCos(MathF.PI * r / steps);
            if (r % steps == 0) ring = 0;
            rows[r] = new Vector3[sides];
            for (int c = 0; c < sides; c++)
            {
                // Every second row is turned by half a step when facets show, which looks less like a globe.
                var (x, z) = MathF.SinCos((c + (flat ? r % 2 * 0.5f : 0)) * MathF.Tau / sides);
                rows[r][c] = centre + new Vector3(x * ring, -height, z * ring) * radius;
            }
        }
        Sheet(rows, paint, true, flat);
    }

    public void Ball(Vector3 centre, float radius, Paint paint, int sides = 12, bool flat = false) =>
        Ball(centre, new Vector3(radius), paint, sides, flat);

    /// <summary>A rough stone with facets of slightly different tone. The same seed gives the same stone.</summary>
    /// <param name="square">2 for a pebble, 4 and more for a hewn block.</param>
    public void Rock(Vector3 centre, Vector3 size, Paint paint, int seed, float rough = 0.12f, float square = 3, int sides = 8)
    {
        sides = Math.Max(5, sides * 2 / (Coarse + 1));
        var random = new Random(seed);
        float Bump() => 1 + (random.NextSingle() - 0.5f) * 2 * rough;
        int steps = sides * 3 / 4, first = vertices.Count;
        var rows = new Vector3[steps + 1][];
        for (int r = 0; r <= steps; r++)
        {
            var (ring, height) = Oval(MathF.PI - MathF.PI * r / steps, square);
            rows[r] = new Vector3[sides];
            float pole = Bump();
            for (int c = 0; c < sides; c++)
            {
                var (x, z) = Oval((c + r % 2 * 0.5f) * MathF.Tau / sides, square);
                float bump = r % steps == 0 ? pole : Bump(), wide = r % steps == 0 ? 0 : ring * bump;
                rows[r][c] = centre + new Vector3(x * wide, height * bump, z * wide) * size;
            }
        }
        Sheet(rows, paint, true, true);
        for (int i = first; i < vertices.Count; i += 4)
        {
            float tone = 0.93f + 0.14f * random.NextSingle();
            for (int k = i; k < i + 4; k++) Vertices[k].Paint = Vertices[k].Paint.Shade(tone);
        }
    }

    /// <param name="taper">Size of the top against the bottom.</param>
    public void Box(Vector3 centre, Vector3 size, Paint paint, float taper = 1)
    {
        var half = size / 2;
        Vector3 At(int x, int y, int z) =>
            centre + new Vector3(x * half.X, y * half.Y, z * half.Z) * (y > 0 ? new Vector3(taper, 1, taper) : Vector3.One);
        Quad(At(-1, -1, 1), At(1, -1, 1), At(1, 1, 1), At(-1, 1, 1), paint);
        Quad(At(1, -1, -1), At(-1, -1, -1), At(-1, 1, -1), At(1, 1, -1), paint);
        Quad(At(1, -1, 1), At(1, -1, -1), At(1, 1, -1), At(1, 1, 1), paint);
        Quad(At(-1, -1, -1), At(-1, -1, 1), At(-1, 1, 1), At(-1, 1, -1), paint);
        Quad(At(-1, 1, 1), At(1, 1, 1), At(1, 1, -1), At(-1, 1, -1), paint);
        Quad(At(-1, -1, -1), At(1, -1, -1), At(1, -1, 1), At(-1, -1, 1), paint);
    }

    /// <summary>A flat bar with a ridge that runs out to a point: sword blades, spikes, teeth.</summary>
    /// <param name="bend">How far the tip is pushed towards its edge, for curved blades.</param>
    public void Blade(Vector3 from, Vector3 to, float width, float thickness, Vector3 flatSide, Paint paint, float bend = 0, int steps = 4)
    {
        var along = Vector3.Normalize(to - from);
        var edge = Vector3.Normalize(Vector3.Cross(along, flatSide));
        var side = Vector3.Cross(edge, along);
        var sections = new Vector3[steps + 1][];
        for (int i = 0; i <= steps; i++)
        {
            float t = i / (float)steps, size = t < 0.75f ? 1 : MathF.Sqrt(Math.Max(0, 1 - (t - 0.75f) / 0.25f));
            var centre = Vector3.Lerp(from, to, t) + edge * (bend * 4 * t * t);
            Vector3 ridge = side * thickness * size, rim = edge * width * size;
            sections[i] = [centre + ridge, centre + rim, centre - ridge, centre - rim];
        }
        // One sheet a facet, so that the ridge stays sharp.
        for (int c = 0; c < 4; c++)
            Sheet(sections.Select(s => new[] { s[c], s[(c + 1) % 4] }), paint, false);
    }
}
