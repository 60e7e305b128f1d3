using Lantern.Engine;
using static Lantern.Forge.Ornaments;

namespace Lantern.Forge;

public static partial class Cast
{
    private static Dictionary<string, ModelRecipe> People => new()
    {
        ["Apprentice"] = Person(Townspeople.Apprentice), ["Wayfarer"] = Person(Townspeople.Wayfarer),
        ["Official"] = Person(Townspeople.Official), ["Carter"] = Person(Townspeople.Carter), ["Veiled"] = Person(Townspeople.Veiled),

        ["StrawWalker"] = Fighter(Foes.StrawWalker), ["CoinGuard"] = Fighter(Foes.CoinGuard),
        ["MistMarcher"] = Fighter(Foes.MistMarcher, 1, Shimmer.Mist(0xDCEEFF, Up(0.15f), new(0.6f, 0.1f, 0.6f), 0.9f)),
        ["Soothorn"] = Fighter(Foes.Soothorn, 1.25f), ["Mintmaster"] = Fighter(Foes.Mintmaster, 1.08f),
        ["IvoryLord"] = Fighter(Foes.IvoryLord, 1.2f, Shimmer.Glow(0xFFD878, new(0, 1.92f, -0.3f), 2.4f).On("chest")),
        ["TallOne"] = Fighter(Foes.TallOne, 1.5f, Shimmer.Mist(0xE4EEF6, Up(0.2f), new(0.6f, 0.2f, 0.6f), 1) with { Rate = 10 }),

        ["OldSpear"] = Fighter(Heroes.OldSpear), ["TwoKnife"] = Fighter(Heroes.TwoKnife), ["BrotherBell"] = Fighter(Heroes.BrotherBell),
        ["AnvilKong"] = Fighter(Heroes.AnvilKong), ["Inkstone"] = Fighter(Heroes.Inkstone), ["AuntThunder"] = Fighter(Heroes.AuntThunder),
        ["LadyHeron"] = Fighter(Heroes.LadyHeron), ["SunMarshal"] = Fighter(Heroes.SunMarshal),
        ["TeaMistress"] = Person(Heroes.TeaMistress),
        ["PlumDancer"] = Person(Heroes.PlumDancer,
            new Shimmer(EffectPicture.Petal, 0xFFA8C4, Up(1.5f), new(1.4f, 0.8f, 1), 0.09f) { Rise = -0.3f, Life = 2.5f }),
        ["StarReader"] = Person(Heroes.StarReader, Shimmer.Sparks(0xA8C0FF, Up(1), new(1.1f, 1.6f, 0.8f))),
        // Whoever is escorted can be struck down.
        ["Princess"] = Fighter(Heroes.Princess),

        ["FestivalMan"] = Hero(Fashion.FestivalMan), ["FestivalWoman"] = Hero(Fashion.FestivalWoman),
        ["CraneMan"] = Hero(Fashion.CraneMan), ["CraneWoman"] = Hero(Fashion.CraneWoman),
        ["SovereignMan"] = Hero(Fashion.SovereignMan, Majesty), ["SovereignWoman"] = Hero(Fashion.SovereignWoman, Majesty),
        ["WeddingMan"] = Hero(Fashion.WeddingMan), ["WeddingWoman"] = Hero(Fashion.WeddingWoman),
        ["BathingMan"] = Hero(Fashion.BathingMan), ["BathingWoman"] = Hero(Fashion.BathingWoman),
    };

    private static Shimmer Majesty => Shimmer.Sparks(0xFFD070, Up(1), new(0.9f, 1.6f, 0.7f));
}
