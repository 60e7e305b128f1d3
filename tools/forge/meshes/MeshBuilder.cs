using System.Numerics;
using System.Runtime.InteropServices;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>How a surface looks. There are no textures: colour lives in the vertices.</summary>
/// <param name="Rgb">Colour, each part 0 to 1.</param>
/// <param name="Sheen">How strongly rim light and highlight show: cloth 0.2, hair 0.5, steel 1.</param>
/// <param name="Glow">How much it shines by itself: lanterns, runes, eyes of ghosts.</param>
/// <param name="Ink">Width of the outline, 1 being normal and 0 none.</param>
public readonly record struct Paint(Vector3 Rgb, float Sheen = 0.2f, float Glow = 0, float Ink = 1)
{
    public static Paint Of(int hex, float sheen = 0.2f, float glow = 0, float ink = 1) =>
        new(new Vector3(hex >> 16 & 255, hex >> 8 & 255, hex & 255) / 255f, sheen, glow, ink);

    public Paint Shade(float factor) => this with { Rgb = Rgb * factor };

    public static Paint Mix(Paint a, Paint b, float t) => new(Vector3.Lerp(a.Rgb, b.Rgb, t),
        float.Lerp(a.Sheen, b.Sheen, t), float.Lerp(a.Glow, b.Glow, t), float.Lerp(a.Ink, b.Ink, t));
}

/// <summary>Two bones and how much the second one counts.</summary>
public readonly record struct Skin(byte First, byte Second = 0, float Share = 0);

public struct Vertex
{
    public Vector3 Position, Normal;
    public Paint Paint;
    public Skin Skin;
    /// <summary>How far the wind may push this vertex, in metres.</summary>
    public float Sway;
}

public enum Sight
{
    Near,
    Far,
    /// <summary>Another hill: only shape and colour count.</summary>
    Distant,
}

/// <summary>
/// Collects triangles. Recipes are right-handed, y up, and look to +Z; <see cref="ToMesh"/> turns them into the game's
/// left-handed world. The shapes themselves are in Shapes.cs.
/// </summary>
public sealed partial class MeshBuilder
{
    private readonly List<Vertex> vertices = new(4096);
    private readonly List<int> corners = new(16384);
    private Matrix4x4 place = Matrix4x4.Identity;
    private bool mirrored;

    /// <summary>Applied to all that is added from now on, so parts can be built upright at the origin.</summary>
    public Matrix4x4 Place
    {
        get => place;
        set => (place, mirrored) = (value, value.GetDeterminant() < 0);
    }

    /// <summary>Gives each added point its bones; it is asked with the point before <see cref="Place"/>.</summary>
    public Func<Vector3, Skin>? Rig { get; set; }

    /// <summary>Gives each added point its share of the wind; asked like <see cref="Rig"/>.</summary>
    public Func<Vector3, float>? Sway { get; set; }

    /// <summary>Only every so many-th point of curved surfaces is kept: 1 for what is near, 2 and more for a distance.</summary>
    public int Coarse { get; init; } = 1;

    /// <summary>Recipes leave out what nobody sees from there: lattices, rafters, single tiles and leaves.</summary>
    public Sight From { get; init; }

    public bool Far => From != Sight.Near;

    public int TriangleCount => corners.Count / 3;

    public Span<Vertex> Vertices => CollectionsMarshal.AsSpan(vertices);

    public ReadOnlySpan<int> Corners => CollectionsMarshal.AsSpan(corners);

    public int Add(Vector3 position, Vector3 normal, Paint paint)
    {
        vertices.Add(new Vertex
        {
            Position = Vector3.Transform(position, Place),
            Normal = Vector3.Normalize(Vector3.TransformNormal(normal, Place)),
            Paint = paint,
            Skin = Rig?.Invoke(position) ?? default,
            Sway = Sway?.Invoke(position) ?? 0,
        });
        return vertices.Count - 1;
    }

    /// <summary>Corners run anticlockwise as seen from outside.</summary>
    public void Triangle(int a, int b, int c)
    {
        // A mirrored part would be inside out.
        if (mirrored) (b, c) = (c, b);
        corners.Add(a);
        corners.Add(b);
        corners.Add(c);
    }

    /// <summary>A flat quadrilateral with its own corners, for hard edges.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Paint paint)
    {
        var normal = Vector3.Cross(c - a, d - b);
        if (normal.LengthSquared() < 1e-14f) return;
        int first = Add(a, normal, paint);
        Add(b, normal, paint);
        Add(c, normal, paint);
        Add(d, normal, paint);
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }

    /// <summary>Copies a finished part in: build one tree, stamp it a hundred times.</summary>
    public void Stamp(MeshBuilder part, Matrix4x4 at, float shade = 1) => Stamp(part, at, null, shade);

    /// <param name="skin">The bone that carries all of it; none keeps what the part says.</param>
    public void Stamp(MeshBuilder part, Matrix4x4 at, Skin? skin, float shade = 1)
    {
        int first = vertices.Count;
        var whole = at * Place;
        foreach (var vertex in part.vertices)
        {
            vertices.Add(vertex with
            {
                Position = Vector3.Transform(vertex.Position, whole),
                Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, whole)),
                Paint = vertex.Paint.Shade(shade),
                Skin = skin ?? vertex.Skin,
            });
        }
        bool turned = whole.GetDeterminant() < 0;
        for (int i = 0; i < part.corners.Count; i += 3)
        {
            corners.Add(first + part.corners[i]);
            corners.Add(first + part.corners[i + (turned ? 2 : 1)]);
            corners.Add(first + part.corners[i + (turned ? 1 : 2)]);
        }
    }

    public void Stamp(MeshBuilder part, Vector3 at, float turnDegrees = 0, float scale = 1, float shade = 1) =>
        Stamp(part, Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(turnDegrees * MathF.PI / 180)
                    * Matrix4x4.CreateTranslation(at), shade);
}
