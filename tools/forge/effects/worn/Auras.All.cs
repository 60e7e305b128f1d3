using Lantern.Engine;

namespace Lantern.Forge;

public static partial class Auras
{
    private static readonly Colour Gold = Colour.Parse("FFCF6A"), Jade = Colour.Parse("7CE3A0"), Sky = Colour.Parse("8CC8FF");
    private static readonly Colour Crimson = Colour.Parse("FF4A40"), Tide = Colour.Parse("4A9CFF"), Sea = Colour.Parse("40E0B0");

    /// <summary>By their model numbers; each is told its name.</summary>
    public static readonly Dictionary<int, Func<string, Node>> All = new()
    {
        [34001] = name => Halo(name, EffectPicture.Lotus, Jade),
        [34002] = name => Halo(name, EffectPicture.Rune, Gold),
        [34101] = name => SoulRings(name, Gold, Colour.Parse("B070FF")),
        [34102] = name => SoulRings(name, Sea, Tide, Sea),
        [34103] = name => SoulRings(name, Gold, Crimson, Gold, Crimson, Gold),
        [34201] = SoulBone,
        [34301] = name => GodPower(name, Colour.Parse("FFA24A"), 1),
        [34302] = name => GodPower(name, Colour.Parse("B884FF"), 2),
        [34303] = name => GodPower(name, Colour.Parse("FFEBB0"), 3),
        [34401] = name => Forged(name, Sky),
        [34501] = name => Dragon(name, Serpent.River, 0),
        [34502] = name => Dragon(name, Serpent.River with { Grade = 2 }, Spray),
        [34503] = name => Dragon(name, Serpent.AncientRiver, Spray),
        [34511] = name => Dragon(name, Serpent.Ember, 0),
        [34512] = name => Dragon(name, Serpent.Ember with { Grade = 2 }, Embers),
        [34513] = name => Dragon(name, Serpent.AncientEmber, Embers),
        [34521] = name => DragonGod(name, Serpent.AncientRiver, Spray, OnCloud),
        [34522] = name => DragonGod(name, Serpent.AncientEmber, Embers, mesh => mesh.Lantern(Ornaments.Up(1.3f), 0.78f, 0xF8A030)),
        [34601] = name => Circle(name, Colour.Parse("F0F4FF"), 1),
        [34602] = name => Circle(name, Sea, 2),
        [34603] = name => Circle(name, Gold, 3),
        [34701] = name => Steps(name, 0xC8E4FF, Ripple, EffectPicture.Glow),
        [34702] = name => Steps(name, 0xFF90B8, Lotus, EffectPicture.Petal),
        [34703] = name => Steps(name, 0xFFB838, Blaze, EffectPicture.Leaf),
        [34801] = name => Ward(name, 3, Charm, null),
        [34802] = name => Ward(name, 4, Mirror, Colour.Parse("FFB040").WithAlpha(0.45f)),
        [34803] = name => Ward(name, 6, Shield, Sky),
    };
}
