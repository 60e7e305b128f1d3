using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>
/// What floats in the air around the viewer: petals, seeds, fireflies. It fills a box that wanders along with him, so a
/// hundred pieces are enough for a whole map.
/// </summary>
public sealed class Drift : Renderer
{
    public int Count = 90;
    public Colour Colour = Colour.Parse("FFC2C8");
    public float Size = 0.035f;

    /// <summary>Half the sides of the box.</summary>
    public Vector3 Box = new(11, 4.5f, 11);

    /// <summary>Metres a second, beside the sway of the wind.</summary>
    public Vector3 Wind = new(0.5f, -0.35f, -0.2f);

    /// <summary>Pieces that shine and fade: fireflies, sparks.</summary>
    public bool Glows;

    /// <summary>Birds beat their wings; all else tumbles.</summary>
    public bool Flies;

    /// <summary>The box stays around its node: steam over a pool, sparks over a fire.</summary>
    public bool Stays;

    private MeshData? mesh;
    private Material? material;

    public override Sphere Reach => new(default, float.PositiveInfinity);

    protected internal override void Write(DrawList list)
    {
        if (list.Replacement is not null) return;
        mesh ??= Build();
        material ??= new Material(Graphics.Shader("drift"))
        {
            Queue = 2940,
            Blend = Glows ? Blend.Add : Blend.Alpha,
            Faces = Faces.Both,
            WritesDepth = false,
            Values =
            {
                [ShaderValues.Number("driftColour")] = Colour.ToVector(), [ShaderValues.Number("driftBox")] = new Vector4(Box, Size),
                [ShaderValues.Number("driftWind")] = new Vector4(Wind, Glows ? 1 : Flies ? -1 : 0),
                [ShaderValues.Number("driftMiddle")] = new Vector4(Node.Position, Stays ? 1 : 0),
            },
        };
        list.Add(new DrawCall
        {
            Material = material,
            Queue = material.Queue,
            Mesh = mesh.Buffer,
            Count = mesh.Indices.Length,
            World = Matrix4x4.Identity,
        }, this);
    }

    private MeshData Build()
    {
        var random = new Random(5);
        var corners = new SurfaceVertex[Count * 4];
        var indices = new List<uint>();
        for (var i = 0; i < corners.Length; i += 4)
        {
            var place = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle());
            var own = (byte)random.Next(256);
            for (var k = 0; k < 4; k++)
            {
                corners[i + k] = new SurfaceVertex
                {
                    Place = place,
                    Outline = SurfaceVertex.Pack(new Vector3((k & 1) * 2 - 1, (k >> 1) * 2 - 1, 0), 0),
                    Glow = own,
                };
            }
            indices.AddRange([(uint)i, (uint)i + 1, (uint)i + 3, (uint)i, (uint)i + 3, (uint)i + 2]);
        }
        return MeshData.Of(corners, indices);
    }
}
