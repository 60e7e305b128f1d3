using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>The same chasm on fire: charcoal walls, and pools that glow like a forge.</summary>
public sealed class Embercave : Grotto
{
    public override string Name => "embercave";

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(-0.25f, 0.85f, -0.45f), Disc = -Vector3.UnitY, SunTint = Colour.Parse("F4C4A8"),
        ShadeTint = Colour.Parse("8C5054"),
        SkyTop = Colour.Parse("100404"), SkyLow = Colour.Parse("48120C"), Fog = Colour.Parse("701C10"), FogGlow = Colour.Parse("E85820"),
        FogRange = new Vector4(20, 170, 6, 0.6f), Clouds = 0, Lamps = 2, LampTint = Colour.Parse("FF7028"),
        Shallow = Colour.Parse("E83808"), Deep = Colour.Parse("FFC030"), WaterGlow = 1,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("342C30", "4C3430", "2C2428");

    public override (string Earth, string Stone, string Bed)? Soil => ("64585C", "50484C", "FF6018");

    protected override CaveKit Growth => CaveKit.Hot;

    public override void Decorate(Node root, Terrain ground)
    {
        Cover(root, ground, "shards", Growth.Shards(), 0.7f, 28).Highest = 1;
        Afloat(root, "sparks", "FFA040", 0.055f, new Vector3(0.3f, 1.1f, 0.1f), 240, glows: true);
        foreach (var (x, z, radius) in Pools)
        {
            Rising(root, "heat", "FF601860", 1.3f, 0.8f, 12, new(x, 2.2f, z), new(radius * 0.6f, 1.6f, radius * 0.6f));
        }
    }
}
