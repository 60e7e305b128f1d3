using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// A flat picture in the world, one metre wide and high, in the x-y plane of its node. Its material says which window of the sheet it
/// shows and in which colour, so that whoever shares the material shows the same.
/// </summary>
public sealed class Card : Renderer
{
    /// <summary>Width and height of the window as shares of the sheet, and its lower left corner.</summary>
    public static readonly int Window = ShaderValues.Number("_MainTex_ST");

    private static readonly int[] Tints = [ShaderValues.Number("_TintColor"), ShaderValues.Number("_MainColor")];

    public Colour Colour = Colour.White;

    public override Sphere Reach => new Sphere(Vector3.Zero, 0.71f).Moved(Node.WorldMatrix);

    protected internal override void Write(DrawList list)
    {
        if (CurrentMaterials is not [var material, ..]) return;
        var window = material.Values.TryGet(Window, out Vector4 wanted) ? wanted : new Vector4(1, 1, 0, 0);
        var colour = Colour.ToVector();
        foreach (var name in Tints)
        {
            if (material.Values.TryGet(name, out Vector4 tint)) colour *= tint;
        }
        var paint = new Colour(colour.X, colour.Y, colour.Z, colour.W).ToBytes();
        var first = list.Quads.Count;
        var corners = list.Quads.Add();
        for (var i = 0; i < 4; i++)
        {
            float right = i is 1 or 2 ? 1 : 0, up = i >= 2 ? 1 : 0;
            // Pictures begin at their top.
            var at = new Vector2(window.Z + right * window.X, 1 - window.W - up * window.Y);
            corners[i] = new EffectVertex(Node.ToWorld(new Vector3(right - 0.5f, up - 0.5f, 0)), at, paint);
        }
        list.AddQuads(first, material, Node.Position, this);
    }
}
