using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>The surface of a thing, uploaded when it is first drawn.</summary>
public sealed class Mesh(string name, WorldVertex[] vertices, uint[] indices)
{
    private IDevice? owner;
    private MeshBuffer? buffer;

    public string Name { get; } = name;

    public WorldVertex[] Vertices { get; } = vertices;

    public uint[] Indices { get; } = indices;

    public int Triangles => Indices.Length / 3;

    /// <summary>Around the surface at rest.</summary>
    public Sphere Reach { get; } = Sphere.Around(Array.ConvertAll(vertices, static vertex => vertex.At));

    public MeshBuffer Buffer
    {
        get
        {
            if (buffer is not null && ReferenceEquals(owner, Graphics.Device)) return buffer;
            owner = Graphics.Device;
            return buffer = owner.CreateMesh(WorldVertex.Layout, MemoryMarshal.AsBytes(Vertices.AsSpan()), Indices);
        }
    }

    public void Save(BinaryWriter file)
    {
        file.Write(Name);
        file.WriteArray<WorldVertex>(Vertices);
        file.WriteArray<uint>(Indices);
    }

    public static Mesh Load(BinaryReader file)
    {
        var name = file.ReadString();
        var vertices = file.ReadArray<WorldVertex>();
        var indices = file.ReadArray<uint>();
        foreach (var index in indices)
        {
            if (index >= vertices.Length) throw new InvalidDataException($"Mesh '{name}' names a corner that it does not have.");
        }
        return new Mesh(name, vertices, indices);
    }
}
