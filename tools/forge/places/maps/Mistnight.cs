using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>The same valley by night: the moon over the lake, lanterns that burn under water, and lights that wander.</summary>
public sealed class Mistnight : Mistfall
{
    public override string Name => "mistnight";

    public override (Vector3 From, Vector3 To) View => (new(57, 2.2f, 72), new(50, 1.5f, 92));

    public override string Ambience => "night";

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(-0.45f, 0.7f, 0.5f), Disc = new Vector3(0.12f, 0.3f, 1), SunTint = Colour.Parse("8FA6D6"),
        ShadeTint = Colour.Parse("39436E"),
        SkyTop = Colour.Parse("101A38"), SkyLow = Colour.Parse("3A4C72"), Fog = Colour.Parse("33456A"), FogGlow = Colour.Parse("7C93C4"),
        FogRange = new Vector4(12, 130, 6, 0.95f), Clouds = 0.35f, Stars = 1, Lamps = 1.5f,
    };

    protected override void Furnish()
    {
        base.Furnish();
        // Somebody has set them out, and nobody has come back for them.
        for (var i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f + 1);
            float away = 2 + i * 0.5f, x = 75 + cos * away, z = 80 + sin * away;
            Put(Kit.DrownedLantern, x, z, i * 50, 1 + i % 3 * 0.2f, raise: Float(x, z) - 0.25f - i % 4 * 0.12f);
        }
        foreach (var (x, z) in new[] { (50f, 75.5f), (58.6f, 82f), (53f, 91f), (47f, 87.6f), (57.8f, 101f), (65.4f, 103f), (60f, 52f),
            (52.6f, 46f) })
        {
            Put(Kit.GraveLight, x, z, x * 20);
        }
    }

    public override void Decorate(Node root, Terrain ground)
    {
        Cover(root, ground, "grass", Plants.Grass(1), 5, 32);
        var fireflies = SceneBuilder.Add<Drift>(root, "fireflies");
        (fireflies.Colour, fireflies.Size, fireflies.Wind, fireflies.Glows, fireflies.Count) =
            (new Colour(0.65f, 1, 0.75f, 1), 0.07f, new Vector3(0.12f, 0.03f, 0.08f), true, 110);
    }
}
