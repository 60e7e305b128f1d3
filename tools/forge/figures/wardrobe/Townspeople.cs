namespace Lantern.Forge;

/// <summary>Those who are no players: bandits of the marsh, and the people of the town.</summary>
public static class Townspeople
{
    private static readonly Proportions Broad = Proportions.Man with { Shoulders = 0.195f, Girth = 1.16f };
    public static readonly Paint Tanned = Paint.Of(0xE8BE98, 0.25f);
    private static readonly Paint White = Paint.Of(0xE6E4DE, 0.4f);

    public static readonly Outfit Bandit = new("Marsh bandit", Proportions.Man with { Shoulders = 0.185f, Girth = 1.06f })
    {
        Face = new()
        {
            Jaw = 1.06f, EyeSize = 0.9f, EyeOpen = 0.7f, EyeTilt = 8, BrowTilt = 14, Brows = 1.3f, Smile = -0.4f, Nose = 1.2f, Scar = true,
        },
        Skin = Tanned, Robe = Paint.Of(0x5A4A48), Skirt = Paint.Of(0x4C3E40), Inner = Paint.Of(0xC9B9A0),
        Trim = Paint.Of(0x8E4A38), Sash = Paint.Of(0xB9905A), Metal = Paint.Of(0x8A8078, 0.7f),
        Trousers = Paint.Of(0x3C3438), Boots = Paint.Of(0x2E282C),
        SkirtEnd = 0.5f, Sleeve = Sleeve.Narrow, HairCut = HairCut.Short, HeadWear = HeadWear.StrawHat, Weapon = WeaponKind.Sabre,
    };

    public static readonly Outfit Spearman = Bandit with
    {
        Face = new() { Jaw = 0.96f, Chin = 1.2f, EyeSize = 0.88f, EyeOpen = 0.75f, BrowTilt = 10, Smile = 0.1f, Nose = 1.3f },
        Name = "Marsh spearman", Robe = Paint.Of(0x4E6A50), Skirt = Paint.Of(0x3F5643), Trim = Paint.Of(0x9A8A58),
        HeadWear = HeadWear.Headband, Weapon = WeaponKind.Spear,
    };

    public static readonly Outfit Chief = Bandit with
    {
        Face = new()
        {
            Jaw = 1.15f, EyeSize = 0.86f, EyeOpen = 0.7f, EyeTilt = 6, BrowTilt = 18, Brows = 1.9f, Smile = -0.8f, Nose = 1.4f,
            Beard = 0.34f, Scar = true,
        },
        Name = "Bandit chief", Body = Proportions.Giant with { Height = 1.88f }, Robe = Paint.Of(0x4A3A3E), Skirt = Paint.Of(0x5A2A2E),
        Sash = Paint.Of(0xB23A30), Trim = Paint.Of(0xB0803E, 0.6f), Beard = true, Cape = true, Weapon = WeaponKind.GreatBlade,
    };

    private static readonly Outfit Anyone = new("Villager", Proportions.Man)
    {
        Robe = Paint.Of(0x7C95B5), Skirt = Paint.Of(0x8A8F99), Trim = Paint.Of(0xF0E4CC), Sash = Paint.Of(0x5A4A50),
        Metal = Paint.Of(0xB08A58, 0.5f), SkirtEnd = 0.3f, Sleeve = Sleeve.Narrow,
    };

    private static readonly Outfit Wife = Anyone with { Body = Proportions.Lady, SkirtEnd = 0.06f, HairCut = HairCut.Buns };

    public static readonly Outfit Elder = Anyone with
    {
        Face = new()
        {
            Jaw = 0.95f, EyeSize = 0.86f, EyeOpen = 0.62f, EyeTilt = -6, BrowTilt = -10, Brows = 1.6f, Smile = 1.2f, Nose = 1.25f, Age = 1,
            Beard = 0.75f,
        },
        Name = "Elder", Robe = Paint.Of(0x8C7A9A), Skirt = Paint.Of(0xE8DFC9), SkirtEnd = 0.04f, CoatEnd = 0.12f, Sleeve = Sleeve.Wide,
        Hair = White, Beard = true, Weapon = WeaponKind.Staff, Body = Proportions.Man with { Height = 1.68f },
    };

    public static readonly Outfit Smith = Anyone with
    {
        Stance = PeacePoses.Firm,
        Face = new() { Jaw = 1.12f, EyeSize = 0.92f, BrowTilt = 5, Brows = 1.7f, Smile = 1.3f, Nose = 1.4f, Beard = 0.24f, Age = 0.4f },
        Name = "Smith", Body = Broad, Skin = Tanned, Robe = Paint.Of(0x6A4A3C), Skirt = Paint.Of(0x4A3A36), Trim = Paint.Of(0x2E282C),
        SkirtEnd = 0.45f, Beard = true, HairCut = HairCut.Short, HeadWear = HeadWear.Headband,
    };

    public static readonly Outfit Innkeeper = Wife with
    {
        Stance = PeacePoses.Easy,
        Face = new() { Jaw = 1.1f, Chin = 0.9f, EyeOpen = 0.9f, EyeTilt = -3, Smile = 1.9f, Mouth = 1.15f },
        Name = "Innkeeper", Robe = Paint.Of(0xD0A0A0), Skirt = Paint.Of(0xF0E4CC), Sash = Paint.Of(0xB23A30), HeadWear = HeadWear.Flower,
        Body = Proportions.Lady with { Girth = 0.98f },
    };

    public static readonly Outfit Healer = Wife with
    {
        Stance = PeacePoses.Folded,
        Face = new() { Jaw = 0.95f, EyeOpen = 0.84f, EyeTilt = -3, BrowTilt = -6, Smile = 1 },
        Name = "Healer", Robe = Paint.Of(0x8FA878), Skirt = Paint.Of(0xEFE8D2), Trim = Paint.Of(0x5C7A58), Sleeve = Sleeve.Wide,
        HairCut = HairCut.Long,
    };

    public static readonly Outfit Trader = Anyone with
    {
        Stance = PeacePoses.Offering,
        Face = new()
        {
            Jaw = 1.2f, Chin = 0.85f, EyeSize = 0.84f, EyeOpen = 0.72f, EyeTilt = -4, Brows = 0.9f, Smile = 2, Mouth = 1.3f, Nose = 1.3f,
        },
        Name = "Trader", Body = Broad with { Height = 1.68f, Girth = 1.3f }, Robe = Paint.Of(0xC9A36A), Skirt = Paint.Of(0xC9A36A),
        Trim = Paint.Of(0x6A4A3C), Sleeve = Sleeve.Wide, HeadWear = HeadWear.ScholarCap,
    };

    public static readonly Outfit Guard = Anyone with
    {
        Face = new() { EyeOpen = 0.85f, BrowTilt = 10, Brows = 1.2f, Smile = 0 },
        Name = "Guard", Body = Proportions.Man with { Height = 1.8f, Shoulders = 0.19f }, Robe = Paint.Of(0x3F5F8C),
        Skirt = Paint.Of(0x35506F), Trim = Paint.Of(0xC29A4B, 0.6f), Metal = Paint.Of(0x8A8D98, 0.9f), SkirtEnd = 0.45f, Armour = true,
        Weapon = WeaponKind.Spear,
    };

    public static readonly Outfit Ferryman = Anyone with
    {
        Stance = PeacePoses.Easy,
        Face = new() { Jaw = 1.04f, EyeSize = 0.9f, EyeOpen = 0.76f, EyeTilt = -5, Smile = 1.3f, Nose = 1.2f, Age = 0.6f },
        Name = "Ferryman", Skin = Tanned, Robe = Paint.Of(0x6F9AA0), Skirt = Paint.Of(0x5A7A80), Arms = Tanned, SkirtEnd = 0.55f,
        HeadWear = HeadWear.StrawHat, HairCut = HairCut.Short,
    };

    public static readonly Outfit Child = Wife with
    {
        Stance = PeacePoses.Behind,
        Face = new() { Jaw = 1.16f, Chin = 0.7f, EyeSize = 1.1f, EyeOpen = 1.1f, Smile = 1.8f, Nose = 0.6f },
        Name = "Child", Robe = Paint.Of(0xE08A5A), Skirt = Paint.Of(0xF2D48A), Trim = Paint.Of(0xB23A30), SkirtEnd = 0.45f,
        Body = Proportions.Lady with
        {
            Height = 1.2f, Head = 0.32f, Shoulders = 0.11f, Hips = 0.065f, Legs = 0.45f, Arms = 0.31f, Girth = 0.74f,
        },
    };

    public static readonly Outfit Scholar = Anyone with
    {
        Stance = PeacePoses.Folded,
        Face = new() { Jaw = 0.92f, Chin = 1.1f, EyeOpen = 0.8f, BrowTilt = -4, Brows = 0.8f, Smile = 0.5f },
        Name = "Scholar", Robe = Paint.Of(0x8A8F99), Skirt = Paint.Of(0xEDE8DC), SkirtEnd = 0.04f, CoatEnd = 0.1f, Sleeve = Sleeve.Grand,
    };

    public static readonly Outfit Nun = Wife with
    {
        Face = new() { Jaw = 1.02f, EyeOpen = 0.62f, Smile = 0.9f, Mark = Mark.Drop },
        Name = "Nun", Robe = Paint.Of(0xE9E4DA), Skirt = Paint.Of(0xE9E4DA), Trim = Paint.Of(0x8A6A4A), Sash = Paint.Of(0x8A6A4A),
        Sleeve = Sleeve.Wide, HairCut = HairCut.Long, Weapon = WeaponKind.Staff,
    };

    public static readonly Outfit Hunter = Wife with
    {
        Face = new() { EyeOpen = 0.84f, EyeTilt = 7, BrowTilt = 8, Smile = 0.4f },
        Name = "Hunter", Robe = Paint.Of(0x7A5A40), Skirt = Paint.Of(0x6A4E38), Trim = Paint.Of(0xC9B9A0), SkirtEnd = 0.58f,
        HairCut = HairCut.Braid, HeadWear = HeadWear.StrawHat, Weapon = WeaponKind.TwinBlades,
    };

    public static readonly Outfit LampKeeper = Wife with
    {
        Stance = PeacePoses.Folded,
        Face = new() { Jaw = 1.05f, EyeSize = 0.84f, EyeOpen = 0.66f, EyeTilt = -7, BrowTilt = -9, Smile = 1.4f, Age = 0.9f },
        Name = "Lamp keeper", Robe = Paint.Of(0x6A5A7A), Skirt = Paint.Of(0x4E4660), Trim = Paint.Of(0xD9B870), Hair = White,
        HairCut = HairCut.Topknot, Body = Proportions.Lady with { Height = 1.58f, Girth = 0.95f },
    };

    public static readonly Outfit Apprentice = Smith with
    {
        Stance = PeacePoses.Easy,
        Face = new() { Jaw = 0.9f, Chin = 1.05f, EyeSize = 1.08f, BrowTilt = -5, Brows = 1.4f, Smile = 1.2f, Nose = 1.1f },
        Name = "Apprentice", Body = Proportions.Man with { Height = 1.76f, Shoulders = 0.17f, Girth = 0.86f, Legs = 0.51f }, Beard = false,
        Robe = Paint.Of(0x5F7F9C), Skirt = Paint.Of(0x55728E), Sash = Paint.Of(0xC9B9A0), SkirtEnd = 0.4f,
        Finery = figure => figure.Apron(Paint.Of(0x7A5238, 0.4f))
            .OnHead(mesh => mesh.Star(new(0.22f, 0.23f, 0.3f), new(0.6f, -0.2f, 0.8f), 0.075f, Paint.Of(0x7A6860), 3, 0.6f)),
    };

    public static readonly Outfit Wayfarer = Hunter with
    {
        Face = new() { Jaw = 1, EyeOpen = 0.9f, EyeTilt = 2, BrowTilt = -7, Brows = 2.3f, Smile = 0.8f },
        Name = "Wayfarer", Robe = Paint.Of(0x8A8272), Skirt = Paint.Of(0x5C5A52), Sash = Paint.Of(0xA63A32), Accent = Paint.Of(0xB0443A),
        HeadWear = HeadWear.None, Cape = true, Scarf = true, Weapon = WeaponKind.Sword,
    };

    public static readonly Outfit Official = Scholar with
    {
        // His belly is in the way of his sleeves.
        Stance = PeacePoses.Folded with { HandL = new(-16, -49, 0.8f), HandR = new(-16, -46, 0.8f) },
        Face = new() { Jaw = 1.08f, EyeSize = 0.86f, EyeOpen = 0.7f, EyeTilt = 4, BrowTilt = 2, Smile = 0.2f, Age = 0.5f, Beard = 0.4f },
        Name = "Official", Body = Proportions.Man with { Girth = 1.12f }, Robe = Paint.Of(0x36408C), Skirt = Paint.Of(0x2A3068),
        Trim = Paints.Gold, Sash = Paints.Red, HeadWear = HeadWear.WingedCap, Beard = true,
        Finery = figure => figure.Badge(Paints.Gold, Paints.Red),
    };

    public static readonly Outfit Carter = Ferryman with
    {
        Stance = PeacePoses.Firm,
        Face = new() { Jaw = 1.22f, Chin = 0.95f, EyeSize = 0.88f, EyeOpen = 0.9f, Brows = 1.8f, Smile = 1.8f, Mouth = 1.3f, Nose = 1.5f },
        Name = "Carter", Body = Broad with { Shoulders = 0.22f, Girth = 1.32f }, Robe = Paint.Of(0xC88A34), Skirt = Paint.Of(0xB07A30),
        Trim = Paint.Of(0x6A4A3C), Sash = Paint.Of(0x3F5F8C), HeadWear = HeadWear.Headband, Finery = figure => figure.RolledSleeves(),
    };

    public static readonly Outfit Veiled = Nun with
    {
        Stance = PeacePoses.Folded,
        Face = new() { EyeSize = 1.04f, EyeOpen = 0.8f, EyeTilt = 9, BrowTilt = 5 },
        Name = "Veiled woman", Robe = Paint.Of(0x2C3566), Skirt = Paint.Of(0x232A52), Trim = Paints.Silver, Sash = Paint.Of(0x6A78B0),
        Iris = Paint.Of(0x5A62A8), HeadWear = HeadWear.Hood, Weapon = WeaponKind.None, Finery = figure => figure.Sewn(3, 8, Motifs.Stars),
    };
}
