using System.Numerics;
using System.Runtime.CompilerServices;

namespace Lantern.Engine;

/// <summary>
/// The materials of solid things. Light falls in two steps, shade deepens the colour, a rim of light lifts figures off the
/// ground, and an outline of the same width everywhere is drawn as the mesh blown up and seen from its inside.
/// </summary>
public static class Toon
{
    /// <summary>Everything that stands in the world.</summary>
    public const int WorldQueue = 2000;

    /// <summary>Soft spots under the feet: on the ground, below all figures.</summary>
    public const int SpotQueue = 2400;

    /// <summary>Before the other figures, so that its silhouette shows through walls but not through them.</summary>
    public const int MainQueue = 2500;

    public const int FigureQueue = 2510;

    public static readonly int Bright = ShaderValues.Number("_Bright");
    public static readonly int Tint = ShaderValues.Number("_TintColor");
    private static readonly int InkWidth = ShaderValues.Number("inkWidth");
    private static readonly int Nearness = ShaderValues.Number("nearness");

    /// <summary>Figures and what they carry.</summary>
    public static Material Figure => Graphics.Material("toon");

    /// <summary>Houses, trees, stones.</summary>
    public static Material World => Graphics.Material("toon world");

    /// <summary>Mountains, clouds, ice: they have no outline. After the ground, which hides most of what lies on the horizon.</summary>
    public static Material Plain => Graphics.Material("toon plain");

    /// <summary>Half transparent, with a glowing rim: ghosts, shadows of the past, what is being placed.</summary>
    public static Material Ghost => Graphics.Material("ghost");

    /// <summary>The soft dark disc under somebody's feet.</summary>
    public static Material Spot => Graphics.Material("spot");

    /// <summary>A flat colour where something stands before the figure.</summary>
    public static Material Silhouette => Graphics.Material("silhouette");

    [ModuleInitializer]
    internal static void Define()
    {
        Graphics.DefineMaterial("toon", () => Solid(FigureQueue, 1.6f));
        Graphics.DefineMaterial("toon world", () => Scenery());
        Graphics.DefineMaterial("toon plain", () => Solid(WorldQueue + 30, 0));
        Graphics.DefineMaterial("ghost", () => new Material(Graphics.Shader("toon/ghost"))
        {
            Queue = 2990,
            Blend = Blend.Alpha,
            Values = { [Bright] = default, [Tint] = Vector4.One },
        });
        Graphics.DefineMaterial("spot", () => new Material(Graphics.Shader("toon/spot"))
        {
            Queue = SpotQueue,
            Blend = Blend.Alpha,
            WritesDepth = false,
            Values = { [Tint] = new Vector4(0.09f, 0.1f, 0.17f, 0.5f) },
        });
        Graphics.DefineMaterial("silhouette", () => new Material(Graphics.Shader("toon/silhouette"))
        {
            Queue = MainQueue - 1,
            DepthTest = DepthTest.Farther,
            Coarse = true,
            WritesDepth = false,
            // A hem that dips into the ground is not behind a wall: only what is covered by something far nearer shows.
            Values = { [Tint] = new Vector4(0.45f, 0.72f, 0.9f, 1), [Nearness] = new Vector4(0.7f) },
        });
    }

    /// <summary>Gives way to a camera's <see cref="Camera.Subject"/>, and so does its outline.</summary>
    /// <param name="asOne">Each copy as a whole, where a hole would look torn.</param>
    internal static Material Scenery(bool asOne = false)
    {
        var material = Solid(WorldQueue, 0.9f);
        foreach (var pass in material.Passes.Append(material))
        {
            pass.Values.Set("givesWay", 1);
            if (asOne) pass.Values.Set("asOne", 1);
        }
        return material;
    }

    private static Material Solid(int queue, float ink)
    {
        var material = new Material(Graphics.Shader("toon"))
        {
            Queue = queue,
            Values = { [Bright] = default, [Tint] = Vector4.One },
        };
        if (ink > 0) material.Passes = [Ink(queue, ink)];
        return material;
    }

    /// <param name="width">In pixels of a picture 720 high.</param>
    private static Material Ink(int queue, float width) => new(Graphics.Shader("toon/ink"))
    {
        Queue = queue,
        Faces = Faces.Back,
        SmallestSize = 0.285f,
        OutlinesOnly = true,
        Values = { [InkWidth] = new Vector4(width) },
    };
}
