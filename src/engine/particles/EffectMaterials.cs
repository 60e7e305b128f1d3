using System.Numerics;
using System.Runtime.CompilerServices;

namespace Lantern.Engine;

/// <summary>Two ways of drawing: light that shines through the picture, and paint that hides it.</summary>
public static class EffectMaterials
{
    private const int Queue = 3000;

    public static Material Light => Graphics.Material("particle light");

    public static Material Paint => Graphics.Material("particle paint");

    [ModuleInitializer]
    internal static void Define()
    {
        // Pure light would vanish before a bright meadow, so it hides a part of what is behind it.
        Graphics.DefineMaterial("particle light", () => Make(Queue + 1, white: 0.85f, hides: 0.6f));
        Graphics.DefineMaterial("particle paint", () => Make(Queue, white: 0, hides: 1));
    }

    private static Material Make(int queue, float white, float hides)
    {
        var material = new Material(Graphics.Shader("particle"))
        {
            Queue = queue, Blend = Blend.Light, Faces = Faces.Both, WritesDepth = false,
        };
        material.Values.Set("sheet", EffectSheet.Texture);
        material.Values.Set("heat", new Vector4(white, hides, 0, 0));
        return material;
    }
}
