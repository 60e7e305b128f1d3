using System.Numerics;
using System.Runtime.InteropServices;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>The way out of the recipes: mirrored, packed, with the directions in which the outline grows.</summary>
public sealed partial class MeshBuilder
{
    public MeshData ToMesh()
    {
        var outline = OutlineDirections();
        bool skinned = vertices.Exists(vertex => vertex.Skin != default);
        var layout = skinned ? SurfaceVertex.SkinnedLayout : SurfaceVertex.Layout;
        var bytes = new byte[vertices.Count * layout.Size];
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        for (int i = 0; i < vertices.Count; i++)
        {
            ref var vertex = ref Vertices[i];
            var packed = Pack(vertex, outline[i]);
            low = Vector3.Min(low, packed.Place);
            high = Vector3.Max(high, packed.Place);
            var target = bytes.AsSpan(i * layout.Size);
            MemoryMarshal.Write(target, packed);
            if (!skinned) continue;
            target = target[SurfaceVertex.Layout.Size..];
            (target[0], target[1], target[2]) = (vertex.Skin.First, vertex.Skin.Second, Byte(vertex.Skin.Share));
        }
        var (indices, outlined) = SortCorners();
        return new MeshData(layout, bytes, indices, low, high) { Outlined = outlined };
    }

    /// <summary>Triangles with an outline first, so that it can be drawn without the others.</summary>
    private (uint[] Indices, int Outlined) SortCorners()
    {
        var indices = new uint[corners.Count];
        int front = 0, back = corners.Count;
        bool HasInk(int i) => vertices[corners[i]].Paint.Ink > 0;
        for (int i = 0; i < corners.Count; i += 3)
        {
            bool inked = HasInk(i) || HasInk(i + 1) || HasInk(i + 2);
            int at = inked ? front : back -= 3;
            if (inked) front += 3;
            (indices[at], indices[at + 1], indices[at + 2]) = ((uint)corners[i], (uint)corners[i + 2], (uint)corners[i + 1]);
        }
        return (indices, front);
    }

    private static SurfaceVertex Pack(in Vertex vertex, Vector3 outline)
    {
        static Vector3 Mirror(Vector3 v) => v with { X = -v.X };
        var rgb = vertex.Paint.Rgb;
        return new SurfaceVertex
        {
            Place = Mirror(vertex.Position),
            Normal = SurfaceVertex.Pack(Mirror(vertex.Normal), 0),
            Colour = new Colour(rgb.X, rgb.Y, rgb.Z, vertex.Paint.Sheen).ToBytes(),
            Outline = SurfaceVertex.Pack(Mirror(outline), vertex.Paint.Ink / 2),
            Glow = Byte(vertex.Paint.Glow),
            Sway = Byte(vertex.Sway / SurfaceVertex.MostSway),
        };
    }

    private static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);

    /// <summary>
    /// The outline is the mesh blown up. Along its normals it would tear open at hard edges, so corners
    /// at the same place share one direction.
    /// </summary>
    private Vector3[] OutlineDirections()
    {
        var vertices = Vertices;
        // A plain hash table: places in quarters of a millimetre, and the first vertex found at each.
        int mask = (int)BitOperations.RoundUpToPowerOf2((uint)vertices.Length * 2 + 2) - 1;
        var places = new long[mask + 1];
        var owners = new int[mask + 1];
        var owner = new int[vertices.Length];
        var sums = new Vector3[vertices.Length];
        for (int i = 0; i < vertices.Length; i++)
        {
            var at = vertices[i].Position * 4000;
            static long Whole(float x) => (long)MathF.Round(x) & 0x1FFFFF;
            // The top bit tells a place from an empty slot.
            long place = 1L << 63 | Whole(at.X) << 42 | Whole(at.Y) << 21 | Whole(at.Z);
            int slot = (int)((ulong)place * 0x9E3779B97F4A7C15 >> 40) & mask;
            while (places[slot] != 0 && places[slot] != place) slot = (slot + 1) & mask;
            if (places[slot] == 0) (places[slot], owners[slot]) = (place, i);
            owner[i] = owners[slot];
            sums[owner[i]] += vertices[i].Normal;
        }
        var directions = new Vector3[vertices.Length];
        for (int i = 0; i < directions.Length; i++)
        {
            var sum = sums[owner[i]];
            // Both sides of a thin sheet cancel each other out.
            directions[i] = sum.LengthSquared() < 0.01f ? vertices[i].Normal : Vector3.Normalize(sum);
        }
        return directions;
    }
}
