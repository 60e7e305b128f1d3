/*
 * Draws a halo at each place and passes the nearest lamps to the shaders as shared values. Every
 * Write that isn't skipped first ranks the places by distance from the eye in Shine, then adds one
 * draw call for all halos. Mesh and material are made on the first such Write and kept, so Places,
 * Colour and Size must be set before it.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>Lanterns and fires: a soft halo around each, and the nearest ones light up what is around them.</summary>
public sealed class Lights : Renderer
{
    public Vector3[] Places = [];
    public Colour Colour = new(1, 0.55f, 0.25f, 0.45f);
    public float Size = 1.1f;

    private const int Shining = 8;
    private const float Farthest = 34;

    private static readonly int[] Names = [.. Enumerable.Range(0, Shining).Select(i => ShaderValues.Number($"lamp{i}"))];

    /// <summary>
    /// Sorted from near to far. The extra slot holds the runner-up, which gets no light but sets
    /// the fading of the others.
    /// </summary>
    private readonly (float Away, int Place)[] nearest = new (float, int)[Shining + 1];
    private MeshData? mesh;
    private Material? material;

    public override Sphere Reach => mesh is null && Places.Length == 0 ? default : Sphere.Around(Places) with { Radius = 200 };

    protected internal override void Write(DrawList list)
    {
        if (Places.Length == 0 || list.Replacement is not null) return;
        Shine(list.Eye);
        mesh ??= Build();
        material ??= new Material(Graphics.Shader("halo"))
        {
            Queue = 2950,
            Blend = Blend.Add,
            Faces = Faces.Both,
            WritesDepth = false,
            Values = { [ShaderValues.Number("haloColour")] = Colour.ToVector(), [ShaderValues.Number("haloSize")] = new Vector4(Size) },
        };
        list.Add(new DrawCall
        {
            Material = material,
            Queue = material.Queue,
            Mesh = mesh.Buffer,
            Count = mesh.Indices.Length,
            World = Node.WorldMatrix,
        }, this);
    }

    private void Shine(Vector3 eye)
    {
        // Empty slots count as lying at the farthest distance, so a lamp at 34 or beyond never
        // gets in.
        Array.Fill(nearest, (Farthest, -1));
        for (var i = 0; i < Places.Length; i++)
        {
            var entry = (Away: Vector3.Distance(Places[i], eye), Place: i);
            for (var k = 0; k < nearest.Length && entry.Place >= 0; k++)
            {
                // The nearer entry takes the slot and the one pushed out moves on down; the loop
                // ends early once that is an empty one.
                if (entry.Away < nearest[k].Away) (entry, nearest[k]) = (nearest[k], entry);
            }
        }
        for (var i = 0; i < Shining; i++)
        {
            // The last one fades before the next takes its place.
            var strength = Math.Clamp((nearest[Shining].Away - nearest[i].Away) / 3, 0, 1);
            // With the ninth lamp at 20, one at 18.5 has strength 0.5 and one at 17 or nearer has
            // 1. Slots without a lamp are zeroed, or the last lamp there would go on shining.
            WorldDrawing.Shared.Set(Names[i], nearest[i].Place < 0 ? default : new Vector4(Places[nearest[i].Place], strength));
        }
    }

    private MeshData Build()
    {
        var corners = new SurfaceVertex[Places.Length * 4];
        var indices = new List<uint>();
        for (var i = 0; i < corners.Length; i++)
        {
            // All four corners share the lamp's place; only Outline tells them apart, from (-1,
            // -1) for the first to (1, 1) for the fourth. Glow wraps at 256: lamp 6 gets 282 - 256
            // = 26.
            corners[i] = new SurfaceVertex
            {
                Place = Places[i / 4],
                Outline = SurfaceVertex.Pack(new Vector3((i & 1) * 2 - 1, (i >> 1 & 1) * 2 - 1, 0), 0),
                Glow = (byte)(i / 4 * 47),
            };
            if (i % 4 == 0) indices.AddRange([(uint)i, (uint)i + 1, (uint)i + 3, (uint)i, (uint)i + 3, (uint)i + 2]);
        }
        return MeshData.Of(corners, indices);
    }
}
