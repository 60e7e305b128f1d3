using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Ornaments;

namespace Lantern.Forge;

public static partial class Cast
{
    private static Dictionary<string, ModelRecipe> Creatures => new()
    {
        ["Pig"] = new BeastRecipe(Bestiary.Pig),
        ["Goldbristle"] = new BeastRecipe(Bestiary.Goldbristle)
        {
            Shimmers = [Shimmer.Sparks(0xFFD860, Up(1.3f), new(1, 0.5f, 1.4f), 0.34f)],
        },
        ["MapleTiger"] = new BeastRecipe(Bestiary.MapleTiger) { Flourish = Flourishes.Claws },
        ["WinterTiger"] = new BeastRecipe(Bestiary.WinterTiger) { Flourish = Flourishes.Claws, Scale = 1.1f, Shimmers = [Snowfall(1.3f)] },
        ["AshFox"] = new BeastRecipe(Bestiary.AshFox)
        {
            Flourish = Flourishes.Claws,
            Shimmers = [.. Enumerable.Range(-2, 5).Select(i => new Vector3(0, 1.25f, -1.2f) + Dial(i * 0.105f, 1.15f))
                .Select(tip => Shimmer.Flames(0x9A50FF, tip, new(0.12f), 0.45f).On("rump") with { Rate = 7 })],
        },
        ["IronOx"] = new BeastRecipe(Bestiary.IronOx)
        {
            Flourish = Flourishes.Hooves,
            Shimmers = [Shimmer.Mist(0xFFFFFF, new(0, 0.9f, 1.8f), new(0.8f, 0.05f, 0.1f), 0.45f).On("head") with { Alpha = 0.35f }],
        },
        ["BronzeWarden"] = Guardian(Warden.OfBronze, Shimmer.Glow(0xFF8A30, new(0, 1.35f, 0.4f), 0.9f).On("chest")),
        ["IceWarden"] = Guardian(Warden.OfIce, Snowfall(1.8f)),
        ["EmberWarden"] = Guardian(Warden.OfEmbers, Shimmer.Flames(0xFF6A20, new(0, 2.1f, 0.1f), new(0.4f, 0.2f, 0.3f), 0.6f).On("head")),
        ["LampEater"] = new GhostRecipe(GhostLook.LampEater) { Flourish = Flourishes.LampEater, Scale = 1.35f },

        ["Pup"] = new BeastRecipe(Bestiary.Pup) { IsPet = true }, ["WalkingLantern"] = new WalkingLanternRecipe { IsPet = true },
        ["CloudCub"] = new BeastRecipe(Bestiary.CloudCub)
        {
            IsPet = true,
            Shimmers = [Shimmer.Sparks(0xFFD060, Up(0.35f), new(0.6f, 0.5f, 0.8f), 0.16f)],
        },
    };

    private static Dictionary<string, ModelRecipe> Mounts => new()
    {
        ["JadeStag"] = new BeastRecipe(Bestiary.JadeStag) { Shimmers = [Trail(EffectPicture.Petal, 0xFFB0CC, 0.2f, 0.12f)] },
        ["SunLion"] = new BeastRecipe(Bestiary.SunLion)
        {
            Shimmers =
            [
                Shimmer.Flames(0xFF8A28, new(0, 1.7f, 1.25f), new(1, 0.6f, 0.3f), 0.45f).On("head"),
                Trail(EffectPicture.Star, 0xFFC850, 0.3f, 0.4f),
            ],
        },
        ["NightTiger"] = new BeastRecipe(Bestiary.NightTiger) { Shimmers = [Trail(EffectPicture.Star, 0x60E0FF, 0.6f, 0.42f)] },
        ["MoonFox"] = new BeastRecipe(Bestiary.MoonFox)
        {
            Shimmers = [Shimmer.Sparks(0xFF98C0, new(0, 1.9f, -1.3f), new(2.4f, 1.2f, 0.3f), 0.32f)],
        },
        ["FestivalOx"] = new BeastRecipe(Bestiary.FestivalOx) { Flourish = Flourishes.Hooves },
        ["LotusBoat"] = new BoatRecipe(Boats.Lotus)
        {
            Flourish = Flourishes.Wake, Shimmers = [Shimmer.Sparks(0xFFD880, Up(0.5f), new(2, 0.6f, 2))],
        },
        ["DragonBoat"] = new BoatRecipe(Boats.Dragon) { Flourish = Flourishes.Wake },
        ["StrawCart"] = new CartRecipe(1, 0xDCCFB0), ["GreenCart"] = new CartRecipe(2, 0x4C9C5C),
        ["BlueCart"] = new CartRecipe(3, 0x3C78D0),
        ["PurpleCart"] = new CartRecipe(4, 0x8446B8),
        ["GoldenCart"] = new CartRecipe(5, 0xF4C040) { Shimmers = [Shimmer.Sparks(0xFFD860, new(0, 2, -0.9f), new Vector3(2.2f), 0.45f)] },
    };

    private static GuardianRecipe Guardian(Warden look, Shimmer shimmer) => new(look)
    {
        Flourish = Flourishes.Guardian, Shimmers = [shimmer],
    };

    private static Shimmer Snowfall(float height) =>
        new(EffectPicture.Snow, 0xC8E8FF, Up(height), new(1.6f, 0.8f, 1.6f), 0.16f) { Rise = -0.4f, Life = 2, Rate = 6 };

    /// <summary>Left behind by whoever runs.</summary>
    private static Shimmer Trail(EffectPicture picture, int colour, float height, float size) =>
        new(picture, colour, Up(height), new(0.7f, height, 1.6f), size) { Trails = true, Rate = 16, Life = 1.3f, Rise = 0.25f };
}
