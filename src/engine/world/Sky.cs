using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>The air of a place: gives its light to everything, and paints the sky behind it.</summary>
public sealed class Sky : Renderer
{
    // Only directions count, so a box is round enough.
    private static readonly MeshData Box = MakeBox();

    public Atmosphere Air = new();

    public override Sphere Reach => new(default, float.PositiveInfinity);

    protected override void OnEnable()
    {
        base.OnEnable();
        Air.Apply(WorldDrawing.Shared);
    }

    protected internal override void Write(DrawList list)
    {
        if (list.Replacement is not null) return;
        var material = PlaceMaterials.Sky;
        list.Add(new DrawCall
        {
            Material = material,
            Queue = material.Queue,
            Mesh = Box.Buffer,
            Count = Box.Indices.Length,
            World = Matrix4x4.CreateTranslation(list.Eye),
        });
    }

    private static MeshData MakeBox()
    {
        var corners = new SurfaceVertex[8];
        for (var i = 0; i < 8; i++) corners[i].Place = new Vector3((i & 1) * 20 - 10, (i >> 1 & 1) * 20 - 10, (i >> 2) * 20 - 10);
        uint[] sides = [0, 1, 3, 0, 3, 2, 4, 5, 7, 4, 7, 6, 0, 1, 5, 0, 5, 4, 2, 3, 7, 2, 7, 6, 0, 2, 6, 0, 6, 4, 1, 3, 7, 1, 7, 5];
        return MeshData.Of(corners, sides);
    }
}
