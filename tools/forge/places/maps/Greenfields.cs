using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>The same terraces in early summer after rain: flooded, freshly planted, among orchards in flower.</summary>
public sealed class Greenfields : Amberfields
{
    public override string Name => "greenfields";

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.55f, 0.72f, -0.4f), SunTint = Colour.Parse("FAFFF4"), ShadeTint = Colour.Parse("8AA4C0"),
        SkyTop = Colour.Parse("4A9CD8"), SkyLow = Colour.Parse("DCF0F2"), Fog = Colour.Parse("CCE6E4"), FogGlow = Colour.Parse("F4FAE8"),
        FogRange = new Vector4(36, 320, 9, 0.55f), Clouds = 0.95f,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("6CB452", "90C85C", "70B060");

    public override (string Earth, string Stone, string Bed)? Soil => ("C0A880", "B0B4A0", "6C8468");

    protected override Model[] Woods => [HarvestKit.Pear, HarvestKit.Apple, HarvestKit.Pear, Kit.Ash, Kit.Elm];

    protected override Model Shrub => Kit.Bush;

    protected override (int Field, int Bank) FarTerraces => (0xB4DCD4, 0x5C9C4C);

    protected override void Live(Node root, Terrain ground)
    {
        ground.Flooded = true;
        var shoots = Cover(root, ground, "shoots", Plants.Grass(2, 0x6CBC48, 0.3f, 4, 0.3f), 3.5f, 36);
        (shoots.RowGap, shoots.Highest) = (0.7f, 14);
        Afloat(root, "petals", "FFFFFF", 0.035f, new Vector3(-0.4f, -0.3f, 0.2f), 60);
        Birds(root, "swallows", "28303C", 0.2f, new Vector3(2.5f, 0.1f, 4), 12, new Vector3(26, 4, 26));
    }

    protected override void Farm()
    {
        Arc(Kit.Fence, Mint, 12, 70, 380, 3);
        Put(Kit.LargeHouse, Mint.X - 5, Mint.Y - 6, 40);
        Put(Kit.Hut, Mint.X + 5, Mint.Y - 7, 340);
        Put(Kit.Well, Mint.X - 7, Mint.Y + 3, 60);
        Put(Kit.Haystack, Mint.X + 9, Mint.Y - 2);
        Put(Kit.Beds, Mint.X - 3, Mint.Y + 8, 70);
    }
}
