using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>Vertices and triangles in the form that a device takes, kept until somebody wants to draw them.</summary>
/// <param name="Low">Lowest corner of the box around all vertices.</param>
public sealed record MeshData(VertexLayout Layout, byte[] Vertices, uint[] Indices, Vector3 Low, Vector3 High)
{
    private IDevice? owner;
    private MeshBuffer? buffer;

    /// <summary>So many of the first indices belong to triangles with an outline.</summary>
    public int Outlined { get; init; } = Indices.Length;

    public int VertexCount => Vertices.Length / Layout.Size;

    /// <summary>Around all vertices at rest.</summary>
    public Sphere Reach { get; } = new((Low + High) / 2, Vector3.Distance(Low, High) / 2);

    /// <summary>On the device in use; made when it is first drawn.</summary>
    public MeshBuffer Buffer
    {
        get
        {
            if (buffer is not null && ReferenceEquals(owner, Graphics.Device)) return buffer;
            owner = Graphics.Device;
            return buffer = Upload(owner);
        }
    }

    public static MeshData Of(SurfaceVertex[] vertices, IEnumerable<uint> indices)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref readonly var vertex in vertices.AsSpan())
        {
            (low, high) = (Vector3.Min(low, vertex.Place), Vector3.Max(high, vertex.Place));
        }
        return new MeshData(SurfaceVertex.Layout, MemoryMarshal.AsBytes(vertices.AsSpan()).ToArray(), [.. indices], low, high);
    }

    /// <summary>How many indices a material draws of it.</summary>
    public int CountFor(Material material) => material.OutlinesOnly ? Outlined : Indices.Length;

    public MeshBuffer Upload(IDevice device) => device.CreateMesh(Layout, Vertices, Indices);

    public void Save(BinaryWriter file)
    {
        file.Write(Layout == SurfaceVertex.SkinnedLayout);
        file.WriteArray<byte>(Vertices);
        file.WriteArray<uint>(Indices);
        file.Write(Outlined);
        file.Write(Low);
        file.Write(High);
    }

    public static MeshData Load(BinaryReader file)
    {
        var layout = file.ReadBoolean() ? SurfaceVertex.SkinnedLayout : SurfaceVertex.Layout;
        var (vertices, indices, outlined) = (file.ReadArray<byte>(), file.ReadArray<uint>(), file.ReadInt32());
        var (low, high) = (file.ReadVector(), file.ReadVector());
        var mesh = new MeshData(layout, vertices, indices, low, high) { Outlined = Math.Clamp(outlined, 0, indices.Length) };
        foreach (var index in mesh.Indices)
        {
            if (index >= mesh.VertexCount) throw new InvalidDataException("A mesh names a corner that it does not have.");
        }
        return mesh;
    }
}

/// <summary>
/// A corner of anything solid in the world. There are no textures: colour lives here. Directions are packed as
/// (value + 1) / 2, so a shader unpacks them with value * 2 - 1.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct SurfaceVertex
{
    public static readonly VertexLayout Layout = new(
        new("place", 3, VertexValue.Float), new("normal", 4, VertexValue.UnitByte), new("colour", 4, VertexValue.UnitByte),
        new("outline", 4, VertexValue.UnitByte), new("extra", 4, VertexValue.UnitByte));

    /// <summary>The same with four more bytes: first bone, second bone, share of the second out of 255, nothing.</summary>
    public static readonly VertexLayout SkinnedLayout = new([.. Layout.Fields, new("joints", 4, VertexValue.Byte)]);

    /// <summary>What a full <see cref="Sway"/> stands for, in metres.</summary>
    public const float MostSway = 0.5f;

    public Vector3 Place;
    public uint Normal;
    /// <summary>Red, green, blue, and how strongly rim light and highlight show.</summary>
    public uint Colour;
    /// <summary>Direction of the outline, and its width: half is normal.</summary>
    public uint Outline;
    /// <summary>How much it shines by itself; for water its depth.</summary>
    public byte Glow;
    /// <summary>How far the wind may push it.</summary>
    public byte Sway;
    private readonly ushort spare;

    public static uint Pack(Vector3 direction, float rest) =>
        new Colour(direction.X * 0.5f + 0.5f, direction.Y * 0.5f + 0.5f, direction.Z * 0.5f + 0.5f, rest).ToBytes();
}
