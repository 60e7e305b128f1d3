namespace Lantern.Forge;

/// <summary>The eight outfits that players begin with.</summary>
public static class Outfits
{
    private static readonly Paint Azure = Paint.Of(0x3C7FC0), White = Paint.Of(0xF2F5F8, 0.3f), Silver = Paint.Of(0xC2CCD8, 0.95f);
    private static readonly Paint Jade = Paint.Of(0x3E9C82), Cream = Paint.Of(0xF3E7CC), Bronze = Paint.Of(0xB0803E, 0.7f);
    private static readonly Paint Wine = Paint.Of(0x72263A), Grey = Paint.Of(0x4E4A56), Iron = Paint.Of(0x8A8D98, 0.9f),
        Brass = Paint.Of(0xC29A4B, 0.6f);

    // Swordsman: crimson, ivory and gold. A long open coat, a high crowned tail of hair, a straight sword.
    public static readonly Outfit SwordMan = new("Swordsman", Proportions.Man)
    {
        Face = new()
        {
            Jaw = 1.06f, Chin = 1.12f, EyeSize = 0.9f, EyeTilt = 5, EyeOpen = 0.8f, BrowTilt = 10, Brows = 1.6f, Nose = 1.2f, Smile = 0.4f,
        },
        CoatEnd = 0.16f, Flare = 0.85f, HairCut = HairCut.Ponytail, HeadWear = HeadWear.Crown, Weapon = WeaponKind.Sword,
    };
    public static readonly Outfit SwordWoman = SwordMan with
    {
        Face = new() { Jaw = 0.97f, EyeTilt = 4, EyeOpen = 0.95f, BrowTilt = 4, Mark = Mark.Petals },
        Name = "Swordswoman", Body = Proportions.Lady,
        CoatEnd = 0.45f, Flare = 1.15f, HairCut = HairCut.Long, HeadWear = HeadWear.Flower,
    };

    // Twin blades: azure, white and silver. Short skirts, tight sleeves, a scarf that streams behind.
    public static readonly Outfit BladesMan = new("Twin blades", Proportions.Man)
    {
        Face = new() { Jaw = 0.95f, EyeSize = 1.08f, EyeOpen = 1.05f, BrowTilt = 9, Brows = 0.95f, Smile = 1.4f, Mouth = 1.1f },
        Robe = Azure, Skirt = Azure, Arms = White, Inner = White, Trim = White, Sash = White, Metal = Silver,
        Trousers = Paint.Of(0xE4EAF0), Boots = Paint.Of(0x2E4560), Iris = Paint.Of(0x34587E),
        SkirtEnd = 0.58f, Sleeve = Sleeve.Narrow, Scarf = true,
        HairCut = HairCut.Short, HeadWear = HeadWear.Headband, Weapon = WeaponKind.TwinBlades,
    };
    public static readonly Outfit BladesWoman = BladesMan with
    {
        Face = new() { Jaw = 1.06f, Chin = 0.85f, EyeSize = 1.06f, EyeOpen = 1.08f, EyeTilt = -2, Smile = 1.5f, Nose = 0.8f },
        Name = "Twin blades (woman)", Body = Proportions.Lady,
        SkirtEnd = 0.62f, Flare = 1.35f, HairCut = HairCut.Buns, HeadWear = HeadWear.None,
    };

    // Staff mage: jade, cream and bronze. A bell to the floor, sleeves to the knees, something tall on the head.
    public static readonly Outfit MageMan = new("Staff mage", Proportions.Man)
    {
        Face = new()
        {
            Jaw = 0.98f, Chin = 1.2f, EyeSize = 0.88f, EyeOpen = 0.74f, EyeTilt = 3, BrowTilt = 3, Brows = 1.3f, Nose = 1.15f, Smile = 0.4f,
            Beard = 0.12f,
        },
        Robe = Jade, Skirt = Cream, Inner = Cream, Trim = Bronze, Sash = Bronze, Metal = Bronze,
        Boots = Paint.Of(0x5A4332), Iris = Paint.Of(0x3A6E50),
        SkirtEnd = 0.03f, CoatEnd = 0.08f, Flare = 0.95f, Sleeve = Sleeve.Grand, Beard = true,
        HairCut = HairCut.Long, HeadWear = HeadWear.ScholarCap, Weapon = WeaponKind.Staff,
    };
    public static readonly Outfit MageWoman = MageMan with
    {
        Face = new() { Jaw = 0.94f, EyeOpen = 0.86f, EyeTilt = 6, BrowTilt = -2, Brows = 0.9f, Smile = 0.8f, Mark = Mark.Drop },
        Name = "Staff mage (woman)", Body = Proportions.Lady, Trousers = Paint.Of(0xF0B890, 0.3f),
        CoatEnd = 2, Flare = 1.4f, HairCut = HairCut.Loops, HeadWear = HeadWear.Flower, Shawl = true, Beard = false,
    };

    // Great blade: wine, grey and brass. Broad shoulders of iron and a blade as long as its bearer.
    public static readonly Outfit GreatMan = new("Great blade", Proportions.Giant)
    {
        Face = new()
        {
            Jaw = 1.12f, Chin = 1.1f, EyeSize = 0.9f, EyeOpen = 0.82f, EyeTilt = 4, BrowTilt = 12, Brows = 1.5f, Nose = 1.25f, Smile = 0.2f,
            Beard = 0.2f, Scar = true,
        },
        Robe = Wine, Skirt = Wine, Arms = Grey, Trim = Brass, Sash = Grey, Metal = Iron,
        Inner = Paint.Of(0xD8CFC4), Trousers = Paint.Of(0x55525C), Boots = Paint.Of(0x3A3436), Iris = Paint.Of(0x6E4A2A),
        SkirtEnd = 0.4f, Sleeve = Sleeve.Narrow, Armour = true, Cape = true,
        HairCut = HairCut.Topknot, Beard = true, Weapon = WeaponKind.GreatBlade,
    };
    public static readonly Outfit GreatWoman = GreatMan with
    {
        Face = new()
        {
            Jaw = 1.04f, EyeSize = 0.94f, EyeOpen = 0.84f, EyeTilt = 7, BrowTilt = 10, Brows = 1.3f, Smile = 0.4f, Mark = Mark.Flame,
        },
        Name = "Great blade (woman)", Body = Proportions.Lady with { Height = 1.74f, Shoulders = 0.165f, Girth = 0.95f },
        SkirtEnd = 0.5f, Flare = 1.2f, Cape = false, HairCut = HairCut.Braid, Beard = false,
    };

    public static readonly Outfit[] Jobs = [SwordMan, SwordWoman, BladesMan, BladesWoman, MageMan, MageWoman, GreatMan, GreatWoman];
}
