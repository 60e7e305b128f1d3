using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>
/// The vertex of all solid things. There are no textures: colour lives here, and so does what light, wind and ink need to know.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct WorldVertex
{
    public static readonly VertexLayout Layout = new(
        new VertexField("at", 3, VertexValue.Float),
        new VertexField("normal", 4, VertexValue.UnitByte),
        new VertexField("colour", 4, VertexValue.UnitByte),
        new VertexField("ink", 4, VertexValue.UnitByte),
        new VertexField("extra", 4, VertexValue.UnitByte),
        new VertexField("joints", 4, VertexValue.Byte));

    public Vector3 At;

    /// <summary>As <see cref="PackDirection"/> makes it.</summary>
    public uint Normal;

    /// <summary>Red, green, blue, and how much rim light and highlight show.</summary>
    public uint Colour;

    /// <summary>The way along which the outline is blown up, and its width: half of the range is the usual one.</summary>
    public uint Ink;

    /// <summary>Glow, and how far the wind may push, in metres; two are free.</summary>
    public uint Extra;

    /// <summary>Two bones, and the share of the second one in 255 parts.</summary>
    public uint Joints;

    public static uint PackDirection(Vector3 way, float fourth = 0)
    {
        var unit = way * 0.5f + new Vector3(0.5f);
        return PackUnits(unit.X, unit.Y, unit.Z, fourth);
    }

    public static uint PackUnits(float a, float b, float c, float d) => new Colour(a, b, c, d).ToBytes();
}
