using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Something that maps are furnished with. Built at the origin on level ground, looking to +Z.</summary>
public sealed class Model(string name, Func<Sight, MeshBuilder> build)
{
    private MeshData[]? meshes;

    public string Name => name;

    public Part[] Parts { get; init; } = [];

    /// <summary>How far its parts reach from the middle.</summary>
    public float Breadth => Parts.Length == 0 ? 0 : Parts.Max(part => part.Middle.Length() + part.Half.Length());

    /// <summary>Size of the cells in which its dark corners are found, and how dark they get; none for plants.</summary>
    public (float Cell, float Strength)? Corners { get; init; }

    public Material Material { get; init; } = Toon.World;

    /// <summary>How many of the <see cref="Sight"/>s it looks different from.</summary>
    public int Versions { get; init; } = 2;

    /// <summary>From how far away the next version does, in metres; with one more it vanishes there.</summary>
    public float[] Distances { get; init; } = [24];

    /// <summary>Radius of the level ground that it needs around itself.</summary>
    public float Pad { get; init; }

    /// <summary>Where its lanterns hang, as the game sees it.</summary>
    public Vector3[] Lights { get; init; } = [];

    /// <summary>What one hears beside it.</summary>
    public string? Sound { get; init; }

    /// <summary>It lies flat, or floats far away, and darkens no ground.</summary>
    public bool IsFloor { get; init; }

    /// <summary>The same in the colours of each nation, from 1 on: a map shows those of its own.</summary>
    public Model[] Liveries { get; init; } = [];

    /// <summary>The same shape painted anew: under snow, in autumn, on fire.</summary>
    public Model Repainted(string other, Func<Vertex, Paint> paint) => new(other, from => build(from).Repaint(paint))
    {
        Parts = Parts, Corners = Corners, Material = Material, Versions = Versions, Distances = Distances, Pad = Pad, Lights = Lights,
        Sound = Sound, IsFloor = IsFloor,
    };

    public MeshData[] Meshes
    {
        get
        {
            lock (this) return meshes ??= [.. Enumerable.Range(0, Versions).Select(sight => Build((Sight)sight))];
        }
    }

    /// <summary>What is good enough for shadows and maps.</summary>
    public MeshData Plain => Meshes[Math.Min(1, Versions - 1)];

    private MeshData Build(Sight from)
    {
        var mesh = build(from);
        if (Corners is { } corners) Occlusion.Bake(mesh, corners.Cell, corners.Strength);
        return mesh.ToMesh();
    }
}

/// <summary>
/// A part of a model that stops who walks, or that he walks on. Places are the model's own: x to its right, y to its front.
/// </summary>
/// <param name="Half">Half the sides of a rectangle; a round part has its radius in X and nothing in Y.</param>
/// <param name="Top">Height of what one walks on, anywhere on the part; none for an obstacle.</param>
public sealed record Part(Vector2 Middle, Vector2 Half, Func<Vector2, float>? Top = null)
{
    public static Part Block(float x, float z, float halfX, float halfZ) => new(new(x, z), new(halfX, halfZ));

    public static Part Round(float x, float z, float radius) => new(new(x, z), new(radius, 0));

    /// <param name="grown">How far around the part still counts: the width of a body.</param>
    public bool Holds(Vector2 place, float grown)
    {
        var away = place - Middle;
        return Half.Y == 0
            ? away.Length() < Half.X + grown
            : MathF.Abs(away.X) < Half.X + grown && MathF.Abs(away.Y) < Half.Y + grown;
    }
}
