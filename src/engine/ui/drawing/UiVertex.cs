using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>A corner of anything flat in the interface.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal struct UiVertex
{
    public static readonly VertexLayout Layout = new(
        new("place", 2, VertexValue.Float), new("uv", 2, VertexValue.Float),
        new("colour", 4, VertexValue.UnitByte), new("effect", 4, VertexValue.UnitByte));

    public Vector2 Place;
    public Vector2 Uv;
    public uint Colour;
    /// <summary>How grey, how strong the sweeping light, and how far along the widget this corner lies.</summary>
    public uint Effect;

    public static UiVertex Between(in UiVertex a, in UiVertex b, float share) => new()
    {
        Place = Vector2.Lerp(a.Place, b.Place, share),
        Uv = Vector2.Lerp(a.Uv, b.Uv, share),
        Colour = Mix(a.Colour, b.Colour, share),
        Effect = Mix(a.Effect, b.Effect, share),
    };

    private static uint Mix(uint a, uint b, float share)
    {
        if (a == b) return a;
        uint mixed = 0;
        for (var shift = 0; shift < 32; shift += 8)
        {
            float from = a >> shift & 255, to = b >> shift & 255;
            mixed |= (uint)(from + (to - from) * share + 0.5f) << shift;
        }
        return mixed;
    }
}
