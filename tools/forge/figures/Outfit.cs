namespace Lantern.Forge;

public enum Sleeve { Narrow, Wide, Grand, Water }
public enum HairCut { Topknot, Ponytail, Long, Loops, Buns, Braid, Short, Bald }
public enum HeadWear { None, Crown, ScholarCap, StrawHat, Headband, Flower, TallCrown, WingedCap, Helmet, PearlCrown, Hood }
public enum WeaponKind { None, Sword, TwinBlades, Staff, GreatBlade, Sabre, Spear }

/// <summary>All that tells one person from another. A new costume is a copy of an old one with a few lines changed.</summary>
public sealed record Outfit(string Name, Proportions Body)
{
    public Features Face { get; init; } = new();
    public Paint Skin { get; init; } = Paint.Of(0xFCD9BC, 0.25f);
    public Paint Hair { get; init; } = Paint.Of(0x2B2730, 0.3f);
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
    public WeaponStyle Style { get; init; } = WeaponStyle.Plain;

    /// <summary>How he stands if he does not fight; as his weapon has it if not set.</summary>
    public Pose? Stance { get; init; }

    /// <summary>Of cape, floating shawl and tall hats; what they usually take their colour from if not set.</summary>
    public Paint? Accent { get; init; }
    /// <summary>What skirt, coat and sleeves run into towards their ends.</summary>
    public Paint? Dipped { get; init; }
    /// <summary>Eyes of light, without white or pupil.</summary>
    public Paint? EyeLight { get; init; }
    public bool Barefoot { get; init; }
    /// <summary>Whatever else makes him who he is: see FigureFinery.cs.</summary>
    public Action<Figure>? Finery { get; init; }
}
