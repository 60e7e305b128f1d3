using Lantern.Engine;
using static Lantern.Forge.Ornaments;

namespace Lantern.Forge;

public static partial class Cast
{
    private static Dictionary<string, ModelRecipe> Worn => new()
    {
        ["CraneWings"] = new WingsRecipe(0xF4F4EE, 0x46506A, 0) { Span = 0.9f },
        ["PhoenixWings"] = new WingsRecipe(0xD8452E, 0xFFC24A, 0.55f) { Span = 1.05f, Plumes = true },
        ["DaybreakWings"] = new WingsRecipe(0xFFFAEE, 0xFFB82E, 0.8f)
        {
            Span = 1.4f, Six = true, Plumes = true,
            Shimmers = [Shimmer.Sparks(0xFFC850, new(0, 0.3f, -0.3f), new(3.6f, 1.6f, 0.3f), 0.34f) with { Rate = 18, Rise = -0.35f }],
        },
        ["NightWings"] = new WingsRecipe(0x3A3B66, 0x8FD8FF, 0.6f)
        {
            Shimmers = [Shimmer.Sparks(0x8FD8FF, new(0, 0.2f, -0.2f), new(2.6f, 0.8f, 0.2f))],
        },
        ["MothWings"] = new WingsRecipe(0x8ADCB4, 0xD8F8DC, 0.45f)
        {
            Sails = true, Shimmers = [Shimmer.Sparks(0xC8FFD8, new(0, 0, -0.2f), new(2.2f, 1.2f, 0.2f), 0.18f) with { Rise = -0.25f }],
        },
        ["RedCloak"] = new CloakRecipe(0xB8262C, 0xE8BA5A, 12), ["PineCloak"] = new CloakRecipe(0x246A58, 0xD9E2D0, 6),
    };

    private static Dictionary<string, ModelRecipe> Prizes => new()
    {
        ["FerryBell"] = new FloatingRecipe(Relics.FerryBell, Relics.Sounds),
        ["PocketPagoda"] = new FloatingRecipe(Relics.PocketPagoda, Relics.Signs) { Shimmers = [Shimmer.Glow(0xFFC860, Up(1.3f), 1.6f)] },

        ["DewSpirit"] = new WingsRecipe(0xF4F4EE, 0x6CC8A8, 0.2f)
        {
            Span = 0.42f, Owner = (WingSpirits.Dew, WingSpirits.Back), Shimmers = Shine(0x8CF0C0, 1),
        },
        ["SparkSpirit"] = new WingsRecipe(0xD8452E, 0xFFC24A, 0.55f)
        {
            Span = 0.54f, Plumes = true, Owner = (WingSpirits.Spark, WingSpirits.Back), Shimmers = Shine(0xFF9A38, 3),
        },
        ["StarSpirit"] = new WingsRecipe(0xFFFAEE, 0xFFB82E, 0.8f)
        {
            Span = 0.64f, Six = true, Owner = (WingSpirits.Star, WingSpirits.Back), Shimmers = Shine(0xFFD870, 5),
            Flourish = Flourishes.Stars,
        },

        ["FrostNeedles"] = Relic(Relics.FrostNeedles, 0x8CD0FF, 1), ["WillowDart"] = Relic(Relics.WillowDart, 0x60E8A8, 2),
        ["EmberCoin"] = Relic(Relics.EmberCoin, 0xFF7A28, 3),
        ["ThunderShuttle"] = Relic(Relics.ThunderShuttle, 0xA878FF, 4, Relics.Lightning),
        ["IronLotus"] = Relic(Relics.IronLotus, 0xFFC850, 5, Relics.Blades),

        ["Reedcutter"] = Relic(Relics.Reedcutter, 0x80D8A0, 1), ["HeronsBeak"] = Relic(Relics.HeronsBeak, 0xA8D0FF, 2),
        ["DuskAndDawn"] = Relic(Relics.DuskAndDawn, 0xE088E8, 3), ["MountainsTooth"] = Relic(Relics.MountainsTooth, 0xFF6A20, 4),
        ["MoonLadle"] = Relic(Relics.MoonLadle, 0x98B8FF, 5), ["FirstLight"] = Relic(Relics.FirstLight, 0xFFD878, 6, Relics.SmallSwords),
    };

    private static Dictionary<string, ModelRecipe> Things => new()
    {
        ["Furnace"] = new ThingRecipe(Furnishings.Furnace)
        {
            Shimmers =
            [
                Shimmer.Glow(0xFF8A30, new(0, 0.69f, 0.66f), 0.9f),
                Shimmer.Sparks(0xFFA040, Up(1.4f), new(0.7f, 0.2f, 0.7f), 0.2f) with { Rise = 0.45f },
            ],
        },
        ["LostLantern"] = new ThingRecipe(Furnishings.LostLantern) { Shimmers = [Shimmer.Glow(0xFFA850, Up(0.3f), 1.3f)] },
        ["WarFlag"] = new ThingRecipe(Furnishings.WarFlag) { Flourish = Flourishes.LitGround },
        ["FlagColumn"] = new ThingRecipe(Furnishings.FlagColumn)
        {
            Flourish = model => Auras.Solid(model, Furnishings.ColumnBanners, "banner"),
            Shimmers = [Shimmer.Flames(0xFF7A28, Up(3.7f), new(0.4f, 0.2f, 0.4f), 0.7f)],
        },
        ["BanquetTable"] = new ThingRecipe(Furnishings.BanquetTable),
        ["Bonfire"] = new ThingRecipe(Furnishings.Bonfire)
        {
            Shimmers =
            [
                Shimmer.Flames(0xFF6A20, Up(1.7f), new(0.8f, 1, 0.8f), 1.3f) with { Rate = 20 },
                Shimmer.Sparks(0xFFB050, Up(2.6f), new(1.2f, 1, 1.2f)) with { Rise = 1.2f },
            ],
        },
    };

    private static FloatingRecipe Relic(Action<MeshBuilder> body, int light, int grade, Action<MeshBuilder>? circling = null) =>
        new(body, circling) { Shimmers = Shine(light, grade) };

    /// <summary>A light behind it and sparks around it, more of both with each grade.</summary>
    private static Shimmer[] Shine(int colour, int grade) =>
    [
        Shimmer.Glow(colour, Relics.Middle, 1.6f + grade * 0.3f) with { Alpha = 0.5f },
        Shimmer.Sparks(colour, Relics.Middle, new(1.2f, 1.5f, 0.6f)) with { Rate = grade * 2.5f },
    ];
}
