using System.Numerics;
using System.Runtime.CompilerServices;

namespace Lantern.Engine;

/// <summary>Two ways of drawing light: added to the picture, or painted over it so that it also shows before a bright sky.</summary>
public static class EffectMaterials
{
    private const int Queue = 3000;

    public static Material Add => Graphics.Material("particle add");

    public static Material Paint => Graphics.Material("particle paint");

    [ModuleInitializer]
    internal static void Define()
    {
        Graphics.DefineMaterial("particle add", () => Make(Blend.Add, 1));
        Graphics.DefineMaterial("particle paint", () => Make(Blend.Alpha, 0.75f));
    }

    private static Material Make(Blend blend, float heat)
    {
        var material = new Material(Graphics.Shader("particle"))
        {
            // Light comes last, or paint would cover it.
            Queue = blend == Blend.Add ? Queue + 1 : Queue, Blend = blend, Faces = Faces.Both, WritesDepth = false,
        };
        material.Values.Set("sheet", EffectSheet.Texture);
        material.Values.Set("heat", new Vector4(heat));
        return material;
    }
}
