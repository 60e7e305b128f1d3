using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A ring for two fighters at sunrise, above a sea of clouds. Only its floors carry.</summary>
public class Cloudring : MapPlan
{
    /// <summary>How far the marble lies above the ground, which is more cloud.</summary>
    private const float Deck = 6.5f;

    private static readonly Vector2 Middle = new(60, 60);

    public override string Name => "cloudring";

    public override (Vector3 From, Vector3 To) View => Behind(60, 46, 0);

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.7f, 0.5f, -0.35f), Disc = new Vector3(0.42f, 0.075f, 1), SunTint = Colour.Parse("FFF4EC"),
        ShadeTint = Colour.Parse("AC9CC8"),
        SkyTop = Colour.Parse("3C6CD8"), SkyLow = Colour.Parse("FFA888"), Fog = Colour.Parse("FCBCA4"), FogGlow = Colour.Parse("FFD070"),
        FogRange = new Vector4(45, 330, 5, 0.45f), Clouds = 0.7f,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("F4D4CC", "FCE4D8", "F4D4CC");

    public override (float X, float Z)[] Spots => [(60, 46), (52, 60), (68, 60), (44, 60), (76, 60), (60, 28), (60, 86)];

    protected virtual Model Floor => HeightsKit.JadeRing;

    protected virtual MeshBuilder Clouds => HeightsKit.Sea(0xFFF0E8, 0.15f);

    public override bool Carries(float x, float z) => false;

    public override void Decorate(Node root, Terrain ground) =>
        Afloat(root, "petals", "FFB8C4", 0.04f, new Vector3(-1.1f, -0.25f, 0.3f), 110);

    protected override float Shape(float x, float z) => -Deck;

    protected override void Furnish()
    {
        Horizon(Clouds);
        Put(Floor, Middle.X, Middle.Y, raise: Deck);
        Arc(RoyalKit.Balustrade, Middle, HeightsKit.Radius - 0.2f, 9, 171, 3, raise: Deck);
        Arc(RoyalKit.Balustrade, Middle, HeightsKit.Radius - 0.2f, 189, 351, 3, raise: Deck);
        Arc(RoyalKit.Balustrade, Middle + new Vector2(0, HeightsKit.Landing), 6.3f, 28, 332, 2.8f, raise: Deck);
        Arc(RoyalKit.Balustrade, Middle + new Vector2(0, HeightsKit.Dais), 4.8f, -140, 140, 2.6f, 0.9f, Deck + HeightsKit.DaisHeight);
        foreach (var x in new[] { 57.1f, 62.9f }) Line(RoyalKit.Balustrade, new(x, 33.6f), new(x, 39.8f), 3, raise: Deck);
        Arc(HeightsKit.Pillar, Middle, HeightsKit.Radius + 0.4f, 0, 360, 16.5f, raise: Deck);
        Put(Kit.Gate, 60, 26, 0, 0.9f, raise: Deck);
        Put(HeightsKit.Throne, 60, 89.5f, 180, 1.2f, raise: Deck + HeightsKit.DaisHeight);
        Pair(Kit.Peach, 3.6f, 89, 40, 1.15f, Deck + HeightsKit.DaisHeight);
        Pair(Kit.StoneLantern, 3.7f, 78.6f, 0, 1.2f, Deck);
    }
}
