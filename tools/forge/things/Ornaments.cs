using System.Numerics;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>Small shapes that people, animals and things all wear. Each follows the bones of the point where it is fastened.</summary>
public static class Ornaments
{
    public static readonly int[] Sides = [-1, 1];

    /// <summary>A point of a level circle; turn 0 is the front, 0.25 the left.</summary>
    public static Vector3 Round(float turn, float radius, float y = 0) =>
        new(MathF.Sin(turn * MathF.Tau) * radius, y, MathF.Cos(turn * MathF.Tau) * radius);

    /// <summary>The same, upright and facing the front; turn 0 is the top.</summary>
    public static Vector3 Dial(float turn, float radius, float z = 0) =>
        new(MathF.Sin(turn * MathF.Tau) * radius, MathF.Cos(turn * MathF.Tau) * radius, z);

    public static Vector3 Up(float y) => new(0, y, 0);

    /// <summary>What is drawn at the origin with a size of 1 comes to lie at that place, its y pointing that way and z up.</summary>
    public static void Put(this MeshBuilder mesh, Vector3 at, Vector3 way, float size, Action draw)
    {
        var (place, rig) = (mesh.Place, mesh.Rig);
        var y = Vector3.Normalize(way);
        var x = Vector3.Normalize(MathF.Abs(y.Y) > 0.95f ? Vector3.Cross(y, Vector3.UnitZ) : Vector3.Cross(y, Vector3.UnitY));
        var z = Vector3.Cross(x, y);
        var turn = new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, at.X, at.Y, at.Z, 1);
        mesh.Place = Matrix4x4.CreateScale(size) * turn * place;
        if (rig?.Invoke(at) is { } skin) mesh.Rig = _ => skin;
        draw();
        (mesh.Place, mesh.Rig) = (place, rig);
    }

    public static void Put(this MeshBuilder mesh, Vector3 at, float size, Action draw) => mesh.Put(at, Vector3.UnitY, size, draw);

    /// <summary>Draws the left half, and its mirror image.</summary>
    public static void Both(this MeshBuilder mesh, Action draw)
    {
        var place = mesh.Place;
        draw();
        mesh.Place = Matrix4x4.CreateScale(-1, 1, 1) * place;
        draw();
        mesh.Place = place;
    }

    /// <summary>An outline turned around the y axis, from the bottom outward and up. Six sides or fewer show as facets.</summary>
    public static void Lathe(this MeshBuilder mesh, int sides, params (float Radius, float Y, Paint Paint)[] outline)
    {
        Vector3[] Circle(float radius, float y) => [.. Enumerable.Range(0, sides).Select(i => Round((i + 0.5f) / sides, radius, y))];
        mesh.Sheet([.. outline.Select(point => new Row(Circle(point.Radius, point.Y), point.Paint))], flat: sides <= 6);
    }

    /// <summary>Round and bent, from a radius down to a point.</summary>
    public static void Horn(this MeshBuilder mesh, float radius, Func<float, Paint> paint, params Vector3[] through) =>
        mesh.Rope(along => radius * (1.03f - along * along * 0.5f - along * 0.5f), paint, through);

    public static void Horn(this MeshBuilder mesh, float radius, Paint paint, params Vector3[] through) =>
        mesh.Horn(radius, _ => paint, through);

    public static void Rope(this MeshBuilder mesh, float radius, Paint paint, params Vector3[] through) =>
        mesh.Rope(_ => radius, _ => paint, through);

    public static void Rope(this MeshBuilder mesh, Func<float, float> radius, Func<float, Paint> paint, params Vector3[] through)
    {
        var near = mesh.Coarse == 1;
        var path = MeshBuilder.Curve(through, near && through.Length > 2 ? through.Length * 2 + 1 : through.Length);
        var bend = Vector3.Cross(through[1] - through[0], through[^1] - through[0]);
        var front = bend.LengthSquared() > 1e-12f ? Vector3.Normalize(bend) : Vector3.UnitZ;
        var last = path.Length - 1f;
        mesh.Loft([.. path.Select((point, i) => new Ring(point, radius(i / last), paint(i / last)))], near ? 6 : 4, front);
    }

    /// <summary>Flat, wide in its middle and pointed at its end: feathers, petals, flames.</summary>
    public static void Leaf(this MeshBuilder mesh, float width, Vector3 face, Func<float, Paint> paint, params Vector3[] through)
    {
        float[] widths = mesh.Coarse == 1 ? [0.3f, 0.8f, 1, 0.9f, 0.55f, 0.04f] : [0.4f, 1, 0.06f];
        var path = MeshBuilder.Curve(through, widths.Length);
        mesh.Loft([.. widths.Select((wide, i) => new Ring(path[i], width * wide, width * wide * 0.2f, paint(i / (widths.Length - 1f))))],
            4, face);
    }

    /// <summary>A tongue of fire; it leans the way that its tip lies.</summary>
    public static void Flame(this MeshBuilder mesh, Vector3 root, Vector3 tip, float width, Paint heart, Paint edge)
    {
        var way = tip - root;
        var aside = Vector3.Cross(way, MathF.Abs(way.X) > MathF.Abs(way.Z) ? Vector3.UnitZ : Vector3.UnitX) * 0.09f;
        mesh.Rope(along => width * (0.04f + MathF.Sin(MathF.PI * (0.2f + 0.8f * along)) * (1 - along * 0.55f)),
            Fade(heart, edge, 0.1f, 0.8f),
            root, root + way * 0.33f + aside, root + way * 0.68f - aside * 0.7f, tip);
    }

    /// <summary>A flat shape with a ridge in its middle, whose outline goes in and out.</summary>
    public static void Star(this MeshBuilder mesh, Vector3 at, Vector3 face, float size, Paint paint, int points = 4,
        float inner = 0.36f) =>
        mesh.Put(at, face, size, () =>
        {
            var middle = mesh.Add(Up(0.15f), Vector3.UnitY, paint with { Ink = 0 });
            for (var i = 0; i < points * 2; i++)
            {
                mesh.Add(Round(i * 0.5f / points, i % 2 == 0 ? 1 : inner), Vector3.UnitY, paint with { Ink = 0 });
                mesh.Triangle(middle, middle + 1 + i, middle + 1 + (i + 1) % (points * 2));
            }
        });

    public static void Dot(this MeshBuilder mesh, Vector3 at, Vector3 face, float size, Paint paint) =>
        mesh.Star(at, face, size, paint, mesh.Coarse == 1 ? 5 : 3, 1);

    /// <summary>Sewn on, with a square hole.</summary>
    public static void Coin(this MeshBuilder mesh, Vector3 at, Vector3 face, float size, Paint metal)
    {
        mesh.Dot(at, face, size, metal);
        if (mesh.Coarse == 1) mesh.Star(at + Vector3.Normalize(face) * size * 0.17f, face, size * 0.42f, metal.Shade(0.3f), 2, 1);
    }

    public static void Blossom(this MeshBuilder mesh, Vector3 at, Vector3 face, float size, Paint petal, Paint heart) =>
        mesh.Put(at, face, size, () =>
        {
            if (mesh.Coarse > 1) mesh.Ball(Vector3.Zero, new Vector3(0.9f, 0.4f, 0.9f), petal, 5);
            for (var i = 0; i < 5 && mesh.Coarse == 1; i++) mesh.Ball(Round(i / 5f, 0.55f), new Vector3(0.48f, 0.22f, 0.48f), petal, 6);
            mesh.Dot(Up(0.26f), Vector3.UnitY, 0.3f, heart);
        });

    /// <param name="open">From 0 for a bud to 1 for petals that lie flat.</param>
    public static void Petals(this MeshBuilder mesh, int count, float length, float open, Func<float, Paint> paint, float turn = 0)
    {
        var (wide, high) = MathF.SinCos(0.15f + open * 1.25f);
        for (var i = 0; i < count; i++)
        {
            var way = Round((i + turn) / count, length);
            mesh.Leaf(length * 0.27f, Up(wide) - way / length * high, paint,
                way * 0.08f, way * (wide * 0.62f + 0.08f) + Up(length * high * 0.3f), way * wide + Up(length * high));
        }
    }

    public static void Tassel(this MeshBuilder mesh, Vector3 top, float length, Paint silk) => mesh.Put(top, length, () =>
        mesh.Lathe(mesh.Coarse == 1 ? 7 : 4, (0, -1, silk), (0.14f, -1, silk), (0.1f, -0.35f, silk), (0.05f, -0.25f, Gold),
            (0.11f, -0.15f, Gold), (0, 0, Gold)));

    public static void Bell(this MeshBuilder mesh, Vector3 top, float size, Paint metal) => mesh.Put(top, size, () =>
        mesh.Lathe(mesh.Coarse == 1 ? 10 : 5, (0, -0.85f, Black), (0.52f, -1, metal), (0.42f, -0.8f, metal), (0.36f, -0.3f, metal),
            (0.2f, -0.1f, metal), (0, 0, metal)));

    public static void Lantern(this MeshBuilder mesh, Vector3 top, float size, int colour = 0xF0603C) => mesh.Put(top, size, () =>
    {
        Paint paper = Paint.Of(colour, 0.1f, 0.7f), candle = Paint.Mix(paper, Light(0xFFD98A), 0.6f);
        mesh.Lathe(mesh.Coarse == 1 ? 10 : 6, (0, -1.15f, Gold), (0.22f, -1.15f, Gold), (0.22f, -1.05f, paper), (0.44f, -0.88f, paper),
            (0.52f, -0.62f, candle), (0.44f, -0.36f, paper), (0.22f, -0.2f, Gold), (0.22f, -0.1f, Gold), (0, 0, Gold));
        if (mesh.Coarse == 1) mesh.Tassel(Up(-1.12f), 0.55f, Red);
    });

    /// <summary>Puffs around a larger one, and a tail that runs out behind.</summary>
    public static void Cloud(this MeshBuilder mesh, Vector3 at, float size, Paint paint, int fine = 1) => mesh.Put(at, size, () =>
    {
        var puffs = mesh.Coarse == 1 ? 5 : 0;
        mesh.Ball(Vector3.Zero, new Vector3(puffs > 0 ? 0.65f : 0.9f, 0.45f, puffs > 0 ? 0.65f : 0.9f), paint, 10 * fine);
        for (var i = 0; i < puffs; i++)
            mesh.Ball(Round(i / 5f, 0.62f, -0.06f), new Vector3(0.42f, 0.3f + i % 2 * 0.06f, 0.42f), paint, 8 * fine);
        mesh.Horn(0.28f, paint, new(0, -0.05f, -0.6f), new(0, 0, -1.2f), new(0, 0.35f, -1.55f));
    });

    public static void Crystal(this MeshBuilder mesh, Vector3 root, Vector3 tip, float width, Paint low, Paint high) =>
        mesh.Put(root, tip - root, 1, () =>
        {
            var length = Vector3.Distance(root, tip);
            mesh.Lathe(5, (0, 0, low), (width * 0.7f, 0, low), (width, length * 0.68f, high), (0, length, high));
        });

    /// <summary>Eaves that swing out and turn up at the corners; one unit from the middle to a corner.</summary>
    public static void Eaves(this MeshBuilder mesh, int corners, float height, Paint tile, Paint trim)
    {
        mesh.Lathe(corners, (0, 0, tile.Shade(0.6f)), (0.98f, 0, trim), (1, 0.05f, tile), (0.6f, height * 0.3f, tile),
            (0.28f, height * 0.65f, tile), (0, height, tile));
        for (var i = 0; i < corners; i++)
        {
            Vector3 At(float radius, float y) => Round((i + 0.5f) / corners, radius, y);
            mesh.Rope(along => 0.04f - 0.025f * along * along, _ => trim, At(0.05f, height), At(0.58f, height * 0.33f), At(1, 0.07f),
                At(1.16f, 0.2f));
        }
    }

    /// <summary>A made-up character of a few strokes, lying in the level.</summary>
    public static void Sign(this MeshBuilder mesh, Vector3 at, Vector3 face, float size, Paint ink, int seed) =>
        mesh.Put(at, face, size, () =>
        {
            void Stroke(float x, float z, float wide, float high) => mesh.Quad(new(x - wide, 0, z + high), new(x + wide, 0, z + high),
                new(x + wide, 0, z - high), new(x - wide, 0, z - high), ink with { Ink = 0 });
            Stroke((seed % 3 - 1) * 0.25f, 0, 0.14f, 1);
            for (var bar = 0; bar < 3; bar++)
                Stroke((seed + bar) % 2 * 0.2f - 0.1f, (bar - 1) * 0.6f, 0.35f + (seed + bar * 2) % 3 * 0.22f, 0.12f);
        });
}
