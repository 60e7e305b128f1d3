using System.Numerics;
using System.Runtime.CompilerServices;

namespace Lantern.Engine;

/// <summary>How the parts of a place are drawn that <see cref="Toon"/> does not cover.</summary>
public static class PlaceMaterials
{
    /// <summary>Trees: leaves are seen from both sides.</summary>
    public static Material Leaves => Graphics.Material("toon leaves");

    public static Material Water => Graphics.Material("water");

    internal static Material Sky => Graphics.Material("sky");

    /// <summary>In place of all others when the sun looks for shadows.</summary>
    internal static Material ShadowOf(Material material) => Graphics.Material(material.Faces == Faces.Front ? "closed shadow" : "shadow");

    [ModuleInitializer]
    internal static void Define()
    {
        Graphics.DefineMaterial("toon leaves", () =>
        {
            var leaves = Toon.Scenery(asOne: true);
            leaves.Faces = Faces.Both;
            return leaves;
        });
        Graphics.DefineMaterial("water", () => new Material(Graphics.Shader("toon/water"))
        {
            Queue = 2900,
            Blend = Blend.Alpha,
            WritesDepth = false,
        });
        Graphics.DefineMaterial("sky", () => new Material(Graphics.Shader("sky"))
        {
            // Behind all that is solid, so that only what is left of it is painted.
            Queue = 2800,
            Faces = Faces.Both,
            WritesDepth = false,
        });
        Graphics.DefineMaterial("shadow", () => Shadow(Faces.Both));
        // The sun sees the outside first, too.
        Graphics.DefineMaterial("closed shadow", () => Shadow(Faces.Front));
    }

    private static Material Shadow(Faces faces) => new(Graphics.Shader("toon/flat"))
    {
        Faces = faces,
        Values = { [Toon.Tint] = Vector4.One },
    };
}
