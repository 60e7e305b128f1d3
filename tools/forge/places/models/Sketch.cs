using System.Numerics;

namespace Lantern.Forge;

/// <summary>Strokes that the recipes of several places share.</summary>
public static class Sketch
{
    public static readonly int[] BothSides = [-1, 1];

    /// <summary>A recipe that draws into a fresh mesh.</summary>
    public static Func<Sight, MeshBuilder> Of(Action<MeshBuilder> draw) => from =>
    {
        var mesh = new MeshBuilder { From = from };
        draw(mesh);
        return mesh;
    };

    /// <summary>A level step of one metre; 0 leads to the front.</summary>
    public static Vector3 Bearing(float angle) => new(MathF.Sin(angle), 0, MathF.Cos(angle));

    public static Vector3 Up(float height) => new(0, height, 0);

    public static MeshBuilder Repaint(this MeshBuilder mesh, Func<Vertex, Paint> paint)
    {
        foreach (ref var vertex in mesh.Vertices) vertex.Paint = paint(vertex);
        return mesh;
    }

    /// <summary>
    /// Another colour for what is painted, with its light and dark kept; <paramref name="was"/> is how bright the old one is.
    /// </summary>
    public static Paint Dyed(this Paint paint, int colour, float was) =>
        paint with { Rgb = Paint.Of(colour).Rgb * (paint.Rgb.X + paint.Rgb.Y + paint.Rgb.Z) / 3 / was };

    /// <summary>An outline turned around an upright axis, from the outer foot to the top.</summary>
    public static void Lathe(this MeshBuilder mesh, Vector3 foot, int sides, bool flat,
        params (float Radius, float Y, Paint Paint)[] outline) =>
        mesh.Sheet([.. outline.Select(cut => new Row(
            [.. Enumerable.Range(0, sides).Select(i => foot + Bearing((i + 0.5f) * MathF.Tau / sides) * cut.Radius + Up(cut.Y))],
                cut.Paint))],
            true, flat);

    /// <summary>A round plate that stands on its rim and looks to the front.</summary>
    public static void Disc(this MeshBuilder mesh, Vector3 middle, float radius, float thickness, Paint paint, int sides)
    {
        var before = mesh.Place;
        mesh.Place = Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(middle) * before;
        mesh.Lathe(Up(-thickness / 2), sides, true, (0, 0, paint), (radius, 0, paint), (radius, thickness, paint), (0, thickness, paint));
        mesh.Place = before;
    }

    /// <summary>A level ring, or a disc, without an outline.</summary>
    public static void Inlay(this MeshBuilder mesh, Vector3 middle, float outer, float inner, Paint paint, int sides = 64) =>
        mesh.Lathe(middle, sides, true, (outer, 0, paint with { Ink = 0 }), (inner, 0, paint));

    /// <summary>A flat piece that looks to the given side, in whichever order its corners come.</summary>
    public static void Patch(this MeshBuilder mesh, Vector3 facing, Paint paint, params Vector3[] corners)
    {
        var points = corners.Select(corner => mesh.Add(corner, facing, paint with { Ink = 0 })).ToArray();
        for (var i = 2; i < points.Length; i++)
        {
            var right = Vector3.Dot(Vector3.Cross(corners[i - 1] - corners[0], corners[i] - corners[0]), facing) > 0;
            mesh.Triangle(points[0], points[right ? i - 1 : i], points[right ? i : i - 1]);
        }
    }

    /// <summary>A line drawn on a flat surface: a crack, a joint.</summary>
    public static void Streak(this MeshBuilder mesh, Vector3 facing, Vector3 from, Vector3 to, float width, Paint paint)
    {
        var side = Vector3.Normalize(Vector3.Cross(to - from, facing)) * width / 2;
        mesh.Patch(facing, paint, from - side, to - side, to + side, from + side);
    }

    /// <summary>Tongues of fire that lick in the wind, the bright ones in front of the dark.</summary>
    public static void Flames(this MeshBuilder mesh, Vector3 foot, float size)
    {
        mesh.Sway = p => MathF.Max(0, p.Y - foot.Y) * 0.16f;
        foreach (var (colour, away, tall) in new[] { (0xF2541E, 0.07f, 1f), (0xFF962E, 0.17f, 0.7f), (0xFFDC78, 0.25f, 0.42f) })
        {
            for (var i = 0; i < 5; i++)
            {
                var way = Bearing(i * MathF.Tau / 5 + tall * 7) * size;
                var (root, high) = (foot + way * away, size * tall * (0.75f + i * 3 % 5 * 0.08f));
                var paint = Paint.Of(colour, 0, 1, 0);
                mesh.Loft([new(root, size * 0.08f, paint),
                    new(root + way * 0.05f + Up(high * 0.3f), size * 0.13f * MathF.Sqrt(tall), paint),
                    new(root - way * 0.02f + Up(high * 0.7f), size * 0.05f, paint), new(root + Up(high), 0.002f, paint)], mesh.Far ? 3 : 5,
                    Vector3.UnitZ);
            }
        }
        mesh.Sway = null;
    }

    /// <summary>A pillar of rock in layers, through the given heights and radii.</summary>
    public static void Crag(this MeshBuilder mesh, Vector3 foot, int seed, Paint rock, Paint top, params (float Y, float Radius)[] outline)
    {
        const int sides = 9;
        var random = new Random(seed);
        var ribs = Enumerable.Range(0, sides).Select(_ => 1 + random.Offset(0.22f)).ToArray();
        var lean = new Vector3(random.Offset(0.07f), 0, random.Offset(0.07f));
        mesh.Sheet([.. outline.Select((cut, r) => new Row(
            [.. ribs.Select((rib, i) => foot + lean * cut.Y + Up(cut.Y + random.Offset(0.12f) * cut.Radius)
                + Bearing((i + r % 2 * 0.25f) * MathF.Tau / sides) * cut.Radius * (rib + random.Offset(0.08f)))],
            r >= outline.Length - 2 ? top : rock.Shade(0.86f + r * 5 % 3 * 0.1f)))], true, true);
    }
}
