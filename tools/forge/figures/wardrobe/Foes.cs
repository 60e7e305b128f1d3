using System.Numerics;
using static Lantern.Forge.Ornaments;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>Monsters and bosses that go on two legs and wear clothes.</summary>
public static class Foes
{
    private static readonly Paint Hay = Straw.Shade(0.95f), Pale = Paint.Of(0xA6C8E4, 0.6f, 0.2f),
        Fog = Paint.Of(0xC0D6E6, 0.4f, 0.45f, 0.2f);
    private static readonly Paint Soot = Paint.Of(0x34303A, 0.8f), Ember = Light(0xFF7A26), Grey = Paint.Of(0x7E8490);

    public static readonly Outfit StrawWalker = Townspeople.Bandit with
    {
        Face = new() { Jaw = 0.9f, EyeSize = 1.15f, EyeTilt = 12, Brows = 0.1f, Smile = -1.5f, Mouth = 1.8f, Nose = 0.1f },
        Name = "Straw walker", Body = Proportions.Man with { Height = 1.86f, Shoulders = 0.17f, Girth = 0.74f, Arms = 0.54f },
        Skin = Paint.Of(0x5E4A26), Lips = Paint.Of(0x3A2C18), Hair = Straw, EyeLight = Light(0xFFB030), Robe = Straw, Skirt = Hay,
        Inner = Hay, Trim = Hay, Sash = Paint.Of(0x8A5A2E), Metal = Hay, Trousers = Hay, Boots = Hay.Shade(0.8f),
        Style = new() { Blade = Paint.Of(0x9A7A5A, 0.5f) },
        Finery = figure => figure.Mantle(Hay, Straw.Shade(1.14f), 0.34f).Rags(Hay, Straw.Shade(1.14f), 0.24f),
    };

    public static readonly Outfit CoinGuard = Townspeople.Spearman with
    {
        Face = new() { Jaw = 1.08f, EyeSize = 0.86f, EyeOpen = 0.62f, BrowTilt = 14, Brows = 1.4f, Smile = -0.6f },
        Name = "Coin guard", Robe = Black, Skirt = Black, Trim = Silver, Sash = Grey, Metal = Soot, SkirtEnd = 0.36f, Armour = true,
        Scarf = true, HeadWear = HeadWear.Helmet, Weapon = WeaponKind.Sabre,
        Finery = figure => figure.Coins(Silver, 3).Sewn(1, 12, Motifs.Coins(Silver)),
    };

    public static readonly Outfit MistMarcher = Townspeople.Spearman with
    {
        Face = new() { Jaw = 0.94f, Chin = 1.25f, EyeOpen = 0.9f, BrowTilt = -6, Smile = -0.6f, Age = 0.6f },
        Name = "Mist marcher", Skin = Pale, Lips = Pale.Shade(0.7f), Hair = Pale.Shade(0.6f), EyeLight = Light(0xF0FFFF),
        Robe = Pale.Shade(0.72f), Skirt = Pale.Shade(0.72f), Inner = Fog, Trim = Fog, Sash = Pale.Shade(0.55f), Metal = Pale,
        Trousers = Pale, Boots = Fog, Armour = true, HeadWear = HeadWear.Helmet,
        Style = new() { Blade = Fog, Shaft = Pale.Shade(0.7f) },
        Finery = figure => figure.Streamers(6, 0.07f, 1.15f, Pale.Shade(0.6f), Fog),
    };

    public static readonly Outfit Soothorn = Townspeople.Chief with
    {
        Face = new()
        {
            Jaw = 1.24f, EyeOpen = 0.75f, EyeTilt = 14, BrowTilt = 24, Brows = 2.4f, Smile = -1.6f, Mouth = 1.7f, Nose = 1.7f, Beard = 0.4f,
        },
        Name = "Old Soothorn", Body = Proportions.Giant with { Shoulders = 0.28f, Girth = 1.55f, Hips = 0.12f, Arms = 0.56f },
        Skin = Paint.Of(0xC8402E, 0.35f), Arms = Paint.Of(0xC8402E, 0.35f), Lips = Paint.Of(0x601818), Hair = Paint.Of(0xD8D2CC),
        EyeLight = Light(0xFFE060), Robe = Black, Skirt = Paint.Of(0x5A1C1C), Trim = Bronze, Metal = Soot, Armour = true, Cape = false,
        HeadWear = HeadWear.None,
        Style = new()
        {
            Blade = Soot, Fittings = Bronze, Gem = Ember, Inlay = Inlay.Veins, Size = 1.45f,
            Shimmer = Shimmer.Flames(0xFF6A20, default, default, 0.7f) with { Rate = 28 },
        },
        Finery = figure => Tusked(figure).Horns(Soot, Ember).Spikes(Soot, Ivory, 0.24f).Badge(Bronze, Ember, 0.1f),
    };

    public static readonly Outfit IvoryLord = Soothorn with
    {
        Face = new() { Jaw = 1.02f, Chin = 1.25f, EyeOpen = 0.6f, EyeTilt = 10, BrowTilt = 12, Smile = 0.3f, Mark = Mark.Flame },
        Name = "The Ivory Lord", Body = Proportions.Giant with { Height = 2.02f, Shoulders = 0.24f, Girth = 1.2f }, Skin = Ivory,
        Arms = null, Lips = Bronze, Hair = Paint.Of(0x5A4470, 0.4f), EyeLight = Light(0xFF9A28), Robe = Ivory, Skirt = White, Trim = Gold,
        Sash = Paint.Of(0x6A3A8A), Metal = Gold, SkirtEnd = 0.06f, Sleeve = Sleeve.Wide, HairCut = HairCut.Long, Beard = false,
        Weapon = WeaponKind.Sword,
        Style = WeaponStyle.SealSilver with { Size = 1.45f },
        Finery = figure => figure.Horns(Bronze.Shade(0.8f), Gold).Spikes(Gold, Ivory, 0.2f).Nimbus(Gold, Light(0xFFE9A8)),
    };

    public static readonly Outfit Mintmaster = Townspeople.Trader with
    {
        Face = new()
        {
            Jaw = 1.34f, Chin = 0.8f, EyeSize = 0.8f, EyeOpen = 0.5f, EyeTilt = 10, BrowTilt = 16, Smile = 2, Mouth = 1.6f, Nose = 1.5f,
            Beard = 0.3f,
        },
        Name = "Mintmaster Kuang",
        Body = Proportions.Man with { Height = 1.72f, Head = 0.36f, Shoulders = 0.25f, Girth = 1.85f, Legs = 0.44f, Hips = 0.11f },
        Robe = Paint.Of(0x7A2E62, 0.5f), Skirt = Paint.Of(0x5C2250, 0.5f), Trim = Gold, Sash = Black, Metal = Gold, SkirtEnd = 0.1f,
        Flare = 0.8f, Beard = true, Weapon = WeaponKind.Staff,
        Style = new() { Shaft = Black, Head = Die },
        Finery = figure => figure.Coins(Gold, 3).Sewn(4, 12, Motifs.Coins(Gold)).OnHead(mesh =>
        {
            mesh.Loft([new(new(0, 1.3f, -0.12f), 0.24f, 0.2f, figure.Outfit.Robe),
                new(new(0, 1.95f, -0.16f), 0.36f, 0.22f, figure.Outfit.Robe),
                new(new(0, 2.02f, -0.16f), 0.37f, 0.23f, Gold)], 12, Vector3.UnitZ);
            mesh.Coin(new(0, 1.5f, 0.11f), Vector3.UnitZ, 0.2f, Gold);
        }),
    };

    public static readonly Outfit TallOne = Townspeople.Elder with
    {
        Face = new() { Jaw = 0.84f, Chin = 1.5f, EyeOpen = 0.7f, EyeTilt = -12, BrowTilt = -24, Brows = 1.1f, Smile = -1.3f, Age = 1 },
        Name = "The Tall One",
        Body = Proportions.Man with { Height = 2.3f, Head = 0.29f, Shoulders = 0.16f, Girth = 0.76f, Legs = 0.55f, Arms = 0.66f },
        Skin = Paint.Of(0xD5DADF), Lips = Grey, Hair = Grey.Shade(0.6f), Iris = Paint.Of(0x5A86A8), Robe = Grey.Shade(0.8f),
        Skirt = Grey.Shade(0.65f), Trim = Grey, Sash = Black, Dipped = Fog, Boots = Fog, CoatEnd = 2, SkirtEnd = 0.14f, Flare = 1.2f,
        Sleeve = Sleeve.Grand, Beard = false, HairCut = HairCut.Long, HeadWear = HeadWear.StrawHat,
        Style = new() { Shaft = Black, Fittings = Iron, Head = Hook },
        Finery = figure => figure.Mantle(Grey.Shade(0.6f), Grey, 0.4f).Rags(Fog, Fog, 0.2f).Streamers(5, 0.07f, 1.6f, Grey.Shade(0.6f),
            Fog),
    };

    private static Figure Tusked(Figure figure) => figure.OnHead(mesh => mesh.Both(() =>
    {
        mesh.Horn(0.035f, Ivory, new(0.11f, 0.1f, 0.37f), new(0.15f, 0.18f, 0.43f), new(0.15f, 0.3f, 0.44f));
        mesh.Leaf(0.08f, Vector3.UnitZ, _ => figure.Outfit.Skin, new(0.36f, 0.38f, 0), new(0.68f, 0.58f, -0.1f));
    }));

    /// <summary>What coins are struck with.</summary>
    private static void Die(MeshBuilder mesh)
    {
        mesh.Lathe(4, (0, 0, Iron), (0.08f, 0, Iron), (0.2f, 0.08f, Iron), (0.2f, 0.34f, Gold), (0.22f, 0.37f, Gold), (0, 0.39f, Gold));
        for (var face = 0; face < 4; face++)
            mesh.Coin(Round(face / 4f, 0.145f, 0.21f), Round(face / 4f, 1), 0.11f, Gold with { Glow = 0.5f });
    }

    private static void Hook(MeshBuilder mesh)
    {
        mesh.Rope(0.017f, Black, Vector3.Zero, new(0, 0.4f, 0), new(-0.12f, 0.62f, 0), new(-0.34f, 0.6f, 0), new(-0.42f, 0.46f, 0));
        mesh.Hoop(new(-0.42f, 0.4f, 0), Vector3.UnitZ, 0.055f, 0.009f, Iron);
    }
}
