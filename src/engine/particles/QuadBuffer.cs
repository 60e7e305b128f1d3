/*
 * Gathers quads in an array that grows as needed and sends them to the device as one mesh. For a
 * picture, Clear comes first, then Add for each quad with its corners filled by the caller, then
 * Upload. Clear only resets Count, so the array keeps its size and old corners stay until
 * overwritten.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>A corner of what is made anew for every picture: particles, ribbons, lines.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct EffectVertex(Vector3 place, Vector2 uv, uint colour)
{
    /// <summary>
    /// Must match the fields below in order and size, as Upload sends their raw bytes.
    /// </summary>
    public static readonly VertexLayout Layout = new(
        new("place", 3, VertexValue.Float), new("uv", 2, VertexValue.Float), new("colour", 4, VertexValue.UnitByte));

    public Vector3 Place = place;
    public Vector2 Uv = uv;
    public uint Colour = colour;
}

/// <summary>All quads of one picture, in a single mesh that goes to the device once.</summary>
public sealed class QuadBuffer
{
    private EffectVertex[] vertices = new EffectVertex[1024];
    private uint[] indices = [];
    private IDevice? owner;
    private MeshBuffer? mesh;

    public int Count { get; private set; }

    public MeshBuffer Mesh
    {
        get
        {
            // A mesh belongs to the device that made it, so another device gets a new one.
            if (mesh is not null && ReferenceEquals(owner, Graphics.Device)) return mesh;
            owner = Graphics.Device;
            return mesh = owner.CreateMesh(EffectVertex.Layout, [], [], changing: true);
        }
    }

    public void Clear() => Count = 0;

    /// <summary>Four corners to fill, around the quad.</summary>
    public Span<EffectVertex> Add()
    {
        // Growing moves the corners to a new array, so fill a span before the next Add; later
        // writes to it would be lost.
        if ((Count + 1) * 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        return vertices.AsSpan(Count++ * 4, 4);
    }

    public void Upload()
    {
        if (Count == 0) return;
        if (indices.Length < vertices.Length / 4 * 6) MakeIndices();
        Graphics.Device.Update(Mesh, MemoryMarshal.AsBytes(vertices.AsSpan(0, Count * 4)), indices.AsSpan(0, Count * 6));
    }

    private void MakeIndices()
    {
        indices = new uint[vertices.Length / 4 * 6];
        for (uint quad = 0; quad < vertices.Length / 4; quad++)
        {
            // Two triangles share the diagonal from 0 to 2; quad 1 becomes 4, 5, 6, 4, 6, 7.
            ReadOnlySpan<uint> corners = [0, 1, 2, 0, 2, 3];
            for (var i = 0; i < 6; i++) indices[quad * 6 + i] = quad * 4 + corners[i];
        }
    }
}
