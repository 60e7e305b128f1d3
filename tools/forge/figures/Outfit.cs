namespace Lantern.Forge;

public enum Sleeve { Narrow, Wide, Grand }
public enum HairCut { Topknot, Ponytail, Long, Loops, Buns, Braid, Short, Bald }
public enum HeadWear { None, Crown, ScholarCap, StrawHat, Headband, Flower }
public enum WeaponKind { None, Sword, TwinBlades, Staff, GreatBlade, Sabre, Spear }

/// <summary>All that tells one person from another. A new costume is a copy of an old one with a few lines changed.</summary>
public sealed record Outfit(string Name, Proportions Body)
{
    public Paint Skin { get; init; } = Paint.Of(0xFCD9BC, 0.25f);
    public Paint Hair { get; init; } = Paint.Of(0x2B2730, 0.55f);
    public Paint Iris { get; init; } = Paint.Of(0x6A3A28);
    public Paint Lips { get; init; } = Paint.Of(0xD0706A);

    public Paint Robe { get; init; } = Paint.Of(0xA4313A);
    /// <summary>The skirt under the coat, or the lower part of the robe; also the cuffs of wide sleeves.</summary>
    public Paint Skirt { get; init; } = Paint.Of(0xF1E6D2);
    public Paint Inner { get; init; } = Paint.Of(0xF7F0E2);
    public Paint Trim { get; init; } = Paint.Of(0xD9A850, 0.6f);
    public Paint Sash { get; init; } = Paint.Of(0x3A2A30);
    public Paint Metal { get; init; } = Paint.Of(0xD9A850, 0.9f);
    public Paint Boots { get; init; } = Paint.Of(0x3B3036);
    public Paint Trousers { get; init; } = Paint.Of(0x4A4048);
    /// <summary>Narrow sleeves; the colour of the robe if not set.</summary>
    public Paint? Arms { get; init; }

    /// <summary>How far above the ground the skirt ends, as a share of the leg; above 1 there is none.</summary>
    public float SkirtEnd { get; init; } = 0.07f;
    /// <summary>The same for an open coat worn over the skirt.</summary>
    public float CoatEnd { get; init; } = 2;
    /// <summary>Width of the hem against the usual one.</summary>
    public float Flare { get; init; } = 1;
    public Sleeve Sleeve { get; init; } = Sleeve.Wide;
    public HairCut HairCut { get; init; } = HairCut.Topknot;
    public HeadWear HeadWear { get; init; }
    public bool Beard { get; init; }
    public bool Armour { get; init; }
    public bool Scarf { get; init; }
    public bool Cape { get; init; }
    public bool Shawl { get; init; }
    public WeaponKind Weapon { get; init; }
}

public static class Outfits
{
    private static readonly Paint Azure = Paint.Of(0x3C7FC0), White = Paint.Of(0xF2F5F8, 0.3f), Silver = Paint.Of(0xC2CCD8, 0.95f);
    private static readonly Paint Jade = Paint.Of(0x3E9C82), Cream = Paint.Of(0xF3E7CC), Bronze = Paint.Of(0xB0803E, 0.7f);
    private static readonly Paint Wine = Paint.Of(0x72263A), Grey = Paint.Of(0x4E4A56), Iron = Paint.Of(0x8A8D98, 0.9f), Brass = Paint.Of(0xC29A4B, 0.6f);

    // Swordsman: crimson, ivory and gold. A long open coat, a high crowned tail of hair, a straight sword.
    public static readonly Outfit SwordMan = new("Swordsman", Proportions.Man)
    {
        CoatEnd = 0.16f, HairCut = HairCut.Ponytail, HeadWear = HeadWear.Crown, Weapon = WeaponKind.Sword,
    };
    public static readonly Outfit SwordWoman = SwordMan with
    {
        Name = "Swordswoman", Body = Proportions.Lady,
        CoatEnd = 0.45f, Flare = 1.15f, HairCut = HairCut.Long, HeadWear = HeadWear.Flower,
    };

    // Twin blades: azure, white and silver. Short skirts, tight sleeves, a scarf that streams behind.
    public static readonly Outfit BladesMan = new("Twin blades", Proportions.Man)
    {
        Robe = Azure, Skirt = Azure, Arms = White, Inner = White, Trim = White, Sash = White, Metal = Silver,
        Trousers = Paint.Of(0xE4EAF0), Boots = Paint.Of(0x2E4560), Iris = Paint.Of(0x34587E),
        SkirtEnd = 0.58f, Sleeve = Sleeve.Narrow, Scarf = true,
        HairCut = HairCut.Short, HeadWear = HeadWear.Headband, Weapon = WeaponKind.TwinBlades,
    };
    public static readonly Outfit BladesWoman = BladesMan with
    {
        Name = "Twin blades (woman)", Body = Proportions.Lady,
        SkirtEnd = 0.62f, Flare = 1.35f, HairCut = HairCut.Buns, HeadWear = HeadWear.None,
    };

    // Staff mage: jade, cream and bronze. A bell to the floor, sleeves to the knees, something tall on the head.
    public static readonly Outfit MageMan = new("Staff mage", Proportions.Man)
    {
        Robe = Jade, Skirt = Cream, Inner = Cream, Trim = Bronze, Sash = Bronze, Metal = Bronze,
        Boots = Paint.Of(0x5A4332), Iris = Paint.Of(0x3A6E50),
        SkirtEnd = 0.03f, CoatEnd = 0.08f, Flare = 1.2f, Sleeve = Sleeve.Grand,
        HairCut = HairCut.Long, HeadWear = HeadWear.ScholarCap, Weapon = WeaponKind.Staff,
    };
    public static readonly Outfit MageWoman = MageMan with
    {
        Name = "Staff mage (woman)", Body = Proportions.Lady, Trousers = Paint.Of(0xF0B890, 0.3f),
        CoatEnd = 2, Flare = 1.4f, HairCut = HairCut.Loops, HeadWear = HeadWear.Flower, Shawl = true,
    };

    // Great blade: wine, grey and brass. Broad shoulders of iron and a blade as long as its bearer.
    public static readonly Outfit GreatMan = new("Great blade", Proportions.Giant)
    {
        Robe = Wine, Skirt = Wine, Arms = Grey, Trim = Brass, Sash = Grey, Metal = Iron,
        Inner = Paint.Of(0xD8CFC4), Trousers = Paint.Of(0x55525C), Boots = Paint.Of(0x3A3436), Iris = Paint.Of(0x6E4A2A),
        SkirtEnd = 0.4f, Sleeve = Sleeve.Narrow, Armour = true, Cape = true,
        HairCut = HairCut.Topknot, Beard = true, Weapon = WeaponKind.GreatBlade,
    };
    public static readonly Outfit GreatWoman = GreatMan with
    {
        Name = "Great blade (woman)", Body = Proportions.Lady with { Height = 1.74f, Shoulders = 0.165f, Girth = 0.95f },
        SkirtEnd = 0.5f, Flare = 1.2f, Cape = false, HairCut = HairCut.Braid, Beard = false,
    };

    public static readonly Outfit[] Jobs = [SwordMan, SwordWoman, BladesMan, BladesWoman, MageMan, MageWoman, GreatMan, GreatWoman];

    public static readonly Outfit Bandit = new("Marsh bandit", Proportions.Man with { Shoulders = 0.185f, Girth = 1.06f })
    {
        Skin = Paint.Of(0xE8BE98, 0.25f), Robe = Paint.Of(0x5A4A48), Skirt = Paint.Of(0x4C3E40), Inner = Paint.Of(0xC9B9A0),
        Trim = Paint.Of(0x8E4A38), Sash = Paint.Of(0xB9905A), Metal = Paint.Of(0x8A8078, 0.7f),
        Trousers = Paint.Of(0x3C3438), Boots = Paint.Of(0x2E282C),
        SkirtEnd = 0.5f, Sleeve = Sleeve.Narrow, HairCut = HairCut.Short, HeadWear = HeadWear.StrawHat, Weapon = WeaponKind.Sabre,
    };

    /// <summary>People of the street: the same number always gives the same person.</summary>
    public static Outfit Villager(int number)
    {
        var random = new Random(number * 7919);
        T Pick<T>(params T[] from) => from[random.Next(from.Length)];
        Paint Cloth() => Paint.Of(Pick(0x7C95B5, 0xB5756A, 0x8FA878, 0xC9A36A, 0x9A86AE, 0x6F9AA0, 0xB98E7C, 0x8A8F99, 0xD0A0A0));
        Paint Border() => Paint.Of(Pick(0xF0E4CC, 0x5A4A50, 0xD9B870, 0x6A4A3C));

        bool woman = Pick(true, false);
        var body = woman ? Proportions.Lady : Proportions.Man;
        var anyone = new Outfit("Villager", body with
        {
            Height = body.Height * (0.95f + 0.07f * random.NextSingle()), Girth = body.Girth * (0.96f + 0.2f * random.NextSingle()),
        })
        {
            Robe = Cloth(), Skirt = Cloth(), Trim = Border(), Sash = Border(), Metal = Paint.Of(0xB08A58, 0.5f),
            Sleeve = Pick(Sleeve.Narrow, Sleeve.Narrow, Sleeve.Wide),
        };
        return woman
            ? anyone with
            {
                SkirtEnd = 0.06f, HairCut = Pick(HairCut.Long, HairCut.Buns, HairCut.Braid), HeadWear = Pick(HeadWear.None, HeadWear.Flower),
            }
            : anyone with
            {
                SkirtEnd = Pick(0.3f, 0.5f), HairCut = Pick(HairCut.Topknot, HairCut.Short), Beard = Pick(true, false, false),
                HeadWear = Pick(HeadWear.None, HeadWear.None, HeadWear.StrawHat),
            };
    }
}
