using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Ornaments;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>The eight generals and the four beauties.</summary>
public static class Heroes
{
    private static readonly Paint Ink = Paint.Of(0x1E1E2A, 0.5f), Scarlet = Paint.Of(0xDC2E2A, 0.4f), Violet = Paint.Of(0x7A52C0, 0.85f);
    private static readonly Paint Rose = Paint.Of(0xEE86A4, 0.45f), Midnight = Paint.Of(0x242E6E, 0.45f), Cream = Paint.Of(0xF6EDD6);

    public static readonly Outfit OldSpear = Townspeople.Spearman with
    {
        Face = new()
        {
            Jaw = 1.02f, EyeSize = 0.86f, EyeOpen = 0.66f, EyeTilt = -3, BrowTilt = 8, Brows = 2, Smile = 0.9f, Nose = 1.4f, Age = 1,
            Beard = 0.55f,
        },
        Name = "Old Spear Meng",
        Hair = Paint.Of(0xA9A8A6),
        Robe = Paint.Of(0x4F7C4C),
        Skirt = Paint.Of(0x467044),
        Sash = Paint.Of(0x9A4A34),
        SkirtEnd = 0.34f,
        Beard = true,
        HairCut = HairCut.Topknot,
        Style = new() { Tassel = Red, Size = 1.15f },
        Finery = figure => figure.Sewn(2, 7, Motifs.Patches).OnChest(mesh =>
            mesh.Put(new(0, -0.16f, -0.13f), new(0, 0.2f, -1), 0.3f,
                () => mesh.Lathe(14, (0, 0, Straw), (1, 0, Straw.Shade(0.8f)), (0, 0.45f, Straw)))),
    };

    public static readonly Outfit TwoKnife = Outfits.BladesWoman with
    {
        Face = new() { Jaw = 0.95f, EyeOpen = 0.86f, EyeTilt = 11, BrowTilt = 12, Smile = 1.5f, Mouth = 1.1f, Scar = true },
        Name = "Two-Knife Xi",
        Robe = Scarlet,
        Skirt = Scarlet,
        Arms = Black,
        Inner = Black,
        Trim = Black,
        Sash = Black,
        Metal = Gold,
        Trousers = Black,
        Boots = Paint.Of(0x7A1C1C),
        Iris = Paint.Of(0x9A3A28),
        HairCut = HairCut.Ponytail,
        Style = new() { Ribbons = Scarlet, Size = 1.1f },
        Finery = figure => figure.Streamers(4, 0.03f, 1.25f, Scarlet, Scarlet).OnHead(mesh => mesh.Both(() =>
            mesh.Leaf(0.13f, Vector3.UnitZ, _ => Scarlet, new(0, 1.1f, -0.22f), new(0.3f, 1.35f, -0.22f), new(0.62f, 1.3f, -0.25f)))),
    };

    public static readonly Outfit BrotherBell = Outfits.MageMan with
    {
        Face = new()
        {
            Jaw = 1.32f, Chin = 0.8f, EyeSize = 0.86f, EyeOpen = 0.45f, EyeTilt = -8, BrowTilt = -8, Brows = 1.7f, Smile = 2.4f,
            Mouth = 1.5f, Mark = Mark.Drop,
        },
        Name = "Brother Bell",
        Body = Proportions.Man with { Height = 1.7f, Head = 0.35f, Shoulders = 0.23f, Girth = 1.65f, Legs = 0.45f },
        Robe = Paint.Of(0xF0A02A),
        Skirt = Paint.Of(0xE08A24),
        Trim = Paint.Of(0xA83226),
        Sash = Paint.Of(0xA83226),
        CoatEnd = 2,
        SkirtEnd = 0.16f,
        Flare = 0.8f,
        Beard = false,
        HairCut = HairCut.Bald,
        HeadWear = HeadWear.None,
        Style = new()
        {
            Fittings = Bronze, Head = mesh =>
            {
                mesh.Hoop(Up(0.24f), Vector3.UnitZ, 0.24f, 0.018f, Bronze, 18);
                mesh.Bell(Up(0.46f), 0.32f, Gold);
            },
        },
        Finery = figure => figure.OnChest(mesh =>
        {
            for (var i = 0; i < 16; i++)
                mesh.Ball(Round(i / 16f, 0.19f) + new Vector3(0, -0.03f - 0.1f * MathF.Cos(i * MathF.Tau / 16), 0.03f), 0.038f,
                    Paint.Of(0x5A2E22, 0.7f), 8);
        }),
    };

    public static readonly Outfit AnvilKong = Outfits.GreatMan with
    {
        Face = new()
        {
            Jaw = 1.3f, Chin = 1.15f, EyeSize = 0.78f, EyeOpen = 0.8f, BrowTilt = 6, Brows = 2.4f, Smile = 1, Mouth = 1.3f, Nose = 1.7f,
            Beard = 0.3f,
        },
        Name = "Anvil Kong",
        Body = Proportions.Giant with { Height = 2.05f, Shoulders = 0.3f, Girth = 1.62f, Arms = 0.6f, Hips = 0.12f, Legs = 0.45f },
        Skin = Paint.Of(0xCE9468, 0.4f),
        Arms = Paint.Of(0xCE9468, 0.4f),
        Robe = Paint.Of(0x34506C),
        Skirt = Paint.Of(0x34506C),
        Metal = Paint.Of(0xA8B2C0, 0.9f),
        Trim = Paint.Of(0xE8923C, 0.6f),
        Sash = Paint.Of(0xE8923C),
        Armour = false,
        Cape = false,
        SkirtEnd = 0.5f,
        HairCut = HairCut.Short,
        HeadWear = HeadWear.Headband,
        Style = new() { Blade = Paint.Of(0x9AA2AE, 0.9f), Fittings = Iron, Notched = true, Size = 1.7f },
        Finery = figure => figure.Pauldrons().Spikes(Iron, Silver, 0.2f).Apron(Paint.Of(0x8C3A22, 0.4f))
            .Badge(Bronze, Light(0xFF8A30), 0.1f).Mantle(Iron, Ivory, 0.13f),
    };

    public static readonly Outfit Inkstone = Outfits.MageMan with
    {
        Face = new() { Jaw = 0.88f, Chin = 1.2f, EyeSize = 0.95f, EyeOpen = 0.66f, EyeTilt = 7, BrowTilt = -3, Brows = 0.8f, Smile = 1.1f },
        Name = "Inkstone Pei",
        Body = Proportions.Man with { Height = 1.84f, Shoulders = 0.18f, Girth = 0.92f },
        Robe = White,
        Skirt = White,
        Dipped = Ink,
        Trim = Ink,
        Sash = Ink,
        Metal = Silver,
        Iris = Ink,
        Beard = false,
        Style = new()
        {
            Shaft = Paint.Of(0xB89A58, 0.5f), Fittings = Ink, Head = mesh =>
                mesh.Lathe(12, (0.02f, -0.04f, Ink), (0.05f, 0.05f, Ink), (0.05f, 0.06f, White),
                (0.1f, 0.17f, White), (0.085f, 0.29f, Ink), (0.03f, 0.45f, Ink), (0, 0.58f, Ink)),
        },
        Finery = figure => figure.Streamers(2, 0.03f, 0.9f, White, Ink)
            .Sewn(2, 7, (mesh, at, face, number) => mesh.Sign(at + Up(0.02f), face, 0.034f, at.Y < 0.4f ? White : Ink, number)),
    };

    public static readonly Outfit AuntThunder = Outfits.GreatWoman with
    {
        Face = new() { Jaw = 1.1f, EyeSize = 0.9f, EyeOpen = 0.76f, EyeTilt = 8, BrowTilt = 17, Brows = 1.7f, Smile = -0.3f, Age = 0.55f },
        Name = "Aunt Thunder",
        Hair = Paint.Of(0xE4E0F0, 0.4f),
        Iris = Violet,
        Robe = Paint.Of(0x342858),
        Skirt = Paint.Of(0x342858),
        Arms = Black,
        Trim = Silver,
        Sash = Paint.Of(0xF0D050),
        Metal = Violet,
        HairCut = HairCut.Ponytail,
        Weapon = WeaponKind.Sabre,
        Style = new()
        {
            Blade = Paint.Of(0x8A6AD8, 0.9f, 0.3f), Fittings = Silver, Gem = Light(0xFFF6A0), Inlay = Inlay.Veins, Size = 1.35f,
            Shimmer = new(EffectPicture.Lightning, 0xB890FF, default, default, 0.42f) { Rate = 14, Life = 0.25f },
        },
        Finery = figure => figure.Spikes(Violet, Light(0xFFF6A0), 0.15f).Badge(Silver, Light(0xFFE860), 0.055f).OnChest(Drums),
    };

    public static readonly Outfit LadyHeron = Outfits.SwordWoman with
    {
        Face = new()
        {
            Jaw = 0.88f, Chin = 1.12f, EyeOpen = 0.72f, EyeTilt = 8, BrowTilt = 3, Brows = 0.8f, Smile = 0.1f, Mark = Mark.Drop,
        },
        Name = "Lady Heron",
        Body = Proportions.Lady with { Height = 1.8f, Legs = 0.53f, Girth = 0.82f },
        Robe = White,
        Skirt = Paint.Of(0xC8D8EA, 0.4f),
        Dipped = Paint.Of(0x8CA8CC, 0.5f),
        Trim = Silver,
        Sash = Paint.Of(0x6A88B4),
        Metal = Silver,
        Iris = Paint.Of(0x5A86B8),
        CoatEnd = 0.2f,
        HeadWear = HeadWear.TallCrown,
        Style = new() { Blade = Light(0xD8F0FF), Guard = Guard.Wings, Gem = Light(0x8CC8FF) },
        Finery = figure => figure.Mantle(White, Paint.Of(0x9CB4D4), 0.3f).Streamers(5, 0.06f, 1.1f, White, Paint.Of(0x9CB4D4)),
    };

    public static readonly Outfit SunMarshal = Outfits.GreatMan with
    {
        Face = new()
        {
            Jaw = 1.08f, Chin = 1.15f, EyeOpen = 0.8f, EyeTilt = 8, BrowTilt = 15, Brows = 1.7f, Smile = 0.6f, Mark = Mark.Flame,
        },
        Name = "The Sun Marshal",
        Body = Proportions.Giant with { Height = 2 },
        Robe = Red,
        Skirt = Red,
        Arms = Red,
        Accent = Red,
        Trim = Ivory,
        Sash = Red,
        Metal = Gold,
        Boots = Bronze,
        Iris = Bronze,
        Beard = false,
        SkirtEnd = 0.3f,
        HeadWear = HeadWear.Helmet,
        Weapon = WeaponKind.Spear,
        Style = WeaponStyle.LanternHeart with
        {
            Size = 1.45f,
            Blade = Light(0xFFE68A),
            Shimmer = Shimmer.Sparks(0xFFD060, default, default),
        },
        Finery = figure => figure.Plumes(Scarlet, Gold).Spikes(Gold, Ivory, 0.17f).Badge(Gold, Light(0xFFF0B0), 0.095f),
    };

    public static readonly Outfit TeaMistress = Townspeople.Innkeeper with
    {
        Face = new() { Jaw = 1.02f, Chin = 0.92f, EyeOpen = 0.88f, EyeTilt = -4, BrowTilt = -7, Smile = 1.6f },
        Name = "Tea Mistress Ruo",
        Body = Proportions.Lady,
        Robe = Paint.Of(0x92C8AC, 0.4f),
        Skirt = Cream,
        Trim = Paint.Of(0x4E8C74),
        Sash = Paint.Of(0xE8C878),
        Hair = Paint.Of(0x4A3028, 0.3f),
        CoatEnd = 0.35f,
        Flare = 1.15f,
        Sleeve = Sleeve.Wide,
        HeadWear = HeadWear.None,
        Finery = figure => figure.Sewn(2, 9, Motifs.Flowers(White)).OnHead(mesh => mesh.Both(() =>
        {
            mesh.Blossom(new(0.36f, 0.92f, 0.12f), new(0.4f, 0.2f, 1), 0.15f, White, Gold);
            mesh.Leaf(0.05f, Vector3.UnitZ, _ => Jade, new(0.4f, 0.88f, 0.08f), new(0.66f, 0.76f, 0.06f));
        })),
    };

    public static readonly Outfit PlumDancer = Outfits.MageWoman with
    {
        Face = new() { Jaw = 0.94f, Chin = 0.95f, EyeSize = 1.06f, EyeTilt = 5, Smile = 1.7f, Mark = Mark.Petals },
        Name = "The Plum Dancer",
        Robe = Rose,
        Skirt = Paint.Of(0xFCE4E6),
        Dipped = Paint.Of(0xD8487A, 0.4f),
        Inner = White,
        Trim = White,
        Metal = Gold,
        Sash = Paint.Of(0xB02858),
        Accent = Paint.Of(0xFFC8D8, 0.4f, 0.3f),
        Iris = Paint.Of(0x9A3A58),
        Sleeve = Sleeve.Water,
        Weapon = WeaponKind.None,
        Finery = figure => figure.Sewn(3, 8, Motifs.Flowers(White)),
    };

    public static readonly Outfit StarReader = Outfits.MageWoman with
    {
        Face = new() { Jaw = 0.92f, EyeSize = 1.02f, EyeOpen = 0.7f, EyeTilt = -2, BrowTilt = -5, Brows = 0.8f, Smile = 0.5f },
        Name = "The Star Reader",
        Robe = Midnight,
        Skirt = Midnight,
        Dipped = Paint.Of(0x6A4CB8, 0.5f),
        Trim = Silver,
        Sash = Silver,
        Metal = Silver,
        Hair = Paint.Of(0xC4CCE4, 0.5f),
        Iris = Violet,
        HairCut = HairCut.Long,
        HeadWear = HeadWear.None,
        Shawl = false,
        Style = new()
        {
            Shaft = Midnight, Head = mesh =>
            {
                for (var i = 0; i < 3; i++) mesh.Hoop(Up(0.17f), Vector3.Normalize(Round(i / 3f, 1, 0.6f)), 0.17f, 0.008f, Gold);
                mesh.Ball(Up(0.02f), 0.035f, Gold, 8);
                mesh.Ball(Up(0.17f), 0.06f, Light(0xC8DCFF), 10);
            },
        },
        Finery = figure => figure.Sewn(5, 10, Motifs.Stars).OnHead(mesh => mesh.Both(() =>
            mesh.Horn(0.06f, Light(0xFFF0B8), new(0, 0.98f, 0.22f), new(0.26f, 1.12f, 0.22f), new(0.2f, 1.46f, 0.22f)))),
    };

    public static readonly Outfit Princess = Outfits.SwordWoman with
    {
        Face = new()
        {
            Jaw = 1, Chin = 0.88f, EyeSize = 1.08f, EyeOpen = 1.02f, BrowTilt = -2, Smile = 1.1f, Mouth = 0.85f, Mark = Mark.Flame,
        },
        Name = "Princess Anhe",
        Robe = Paint.Of(0xF2C04E, 0.6f),
        Skirt = Paint.Of(0xE0442A, 0.4f),
        Trim = Paint.Of(0xE0442A),
        Sash = Jade,
        Metal = Gold,
        Accent = Paint.Of(0x38A8B8, 0.7f),
        SkirtEnd = 0.03f,
        CoatEnd = 0.14f,
        Flare = 1.6f,
        Sleeve = Sleeve.Grand,
        HeadWear = HeadWear.PearlCrown,
        Weapon = WeaponKind.None,
        Finery = figure => figure.Mantle(Gold, Paint.Of(0x38A8B8, 0.7f), 0.12f),
    };

    /// <summary>The ring of small drums that thunder is made with.</summary>
    private static void Drums(MeshBuilder mesh)
    {
        var middle = new Vector3(0, 0.16f, -0.3f);
        mesh.Hoop(middle, Vector3.UnitZ, 0.46f, 0.012f, Silver, 20);
        for (var i = -2; i <= 2; i++)
            mesh.Put(middle + Dial(i * 0.13f, 0.46f), Vector3.UnitZ, 0.08f, () => mesh.Lathe(10, (0, -0.5f, Cream), (0.9f, -0.5f, Cream),
                (1, 0, Violet), (0.9f, 0.5f, Violet), (0.9f, 0.5f, Cream), (0, 0.5f, Light(0xFFE860))));
    }
}
