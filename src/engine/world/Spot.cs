using System.Numerics;

namespace Lantern.Engine;

/// <summary>Where one of many equal things stands.</summary>
public struct Spot
{
    public Vector3 At;
    /// <summary>Clockwise seen from above, in degrees; 0 looks north.</summary>
    public float Turn;
    public float Scale;
    /// <summary>Makes it a little darker or lighter than its brothers; 0 changes nothing.</summary>
    public float Shade;
}

/// <summary>A spot as shaders read it: where a mesh has no copies, zeros and a last one stand for "as it is".</summary>
internal readonly struct SpotRow(in Spot spot)
{
    public static readonly VertexLayout Layout = new(new("copyPlace", 4, VertexValue.Float), new("copyLook", 4, VertexValue.Float));

    private readonly Vector4 place = new(spot.At, spot.Scale);
    private readonly Vector4 look = new(MathF.Sin(spot.Turn * MathF.PI / 180), spot.Shade, 0, MathF.Cos(spot.Turn * MathF.PI / 180));
}
