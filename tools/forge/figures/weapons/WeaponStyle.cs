using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

public enum Guard { Plain, Cloud, Wings }
public enum Inlay { None, Wave, Line, Signs, Veins, Reeds }

/// <summary>What a weapon is made of, whichever kind it is. Without fittings it takes the metal and cloth of its bearer.</summary>
public sealed record WeaponStyle
{
    public Paint Blade { get; init; } = Paint.Of(0xBFD0E0, 0.95f);
    public Paint? Fittings { get; init; }
    public Paint Shaft { get; init; } = Paint.Of(0x6B4632, 0.3f);
    /// <summary>The jewel of a staff, and what is laid into a blade.</summary>
    public Paint Gem { get; init; } = Paint.Of(0x7DF0CC, 0.8f, 0.85f);
    public Paint? Tassel { get; init; }
    public Paint? Ribbons { get; init; }
    /// <summary>Times the usual size of blade or head.</summary>
    public float Size { get; init; } = 1;
    /// <summary>Pieces are missing from the edge of a great blade.</summary>
    public bool Notched { get; init; }
    public Guard Guard { get; init; }
    public Inlay Inlay { get; init; }
    /// <summary>Takes the place of the moon on a staff; drawn upward from the origin.</summary>
    public Action<MeshBuilder>? Head { get; init; }
    /// <summary>Comes off the blade, wherever its own place says.</summary>
    public Shimmer? Shimmer { get; init; }

    public static readonly WeaponStyle Plain = new();

    public static readonly WeaponStyle RiverSteel = new()
    {
        Blade = Paint.Of(0x5E9BD8, 0.95f), Fittings = Silver, Shaft = Paint.Of(0x2E4C78, 0.5f), Gem = Paint.Of(0xDDF2FF, 0.8f, 0.5f),
        Tassel = Paint.Of(0x3C7FC0), Inlay = Inlay.Wave, Size = 1.05f,
    };

    public static readonly WeaponStyle WardensJade = new()
    {
        Blade = Paint.Of(0x3F6B62, 0.95f), Fittings = Gold, Shaft = Paint.Of(0x1F4A40, 0.6f), Gem = Light(0x5CF0B0), Tassel = Jade,
        Inlay = Inlay.Line, Guard = Guard.Cloud, Size = 1.16f,
    };

    public static readonly WeaponStyle SealSilver = new()
    {
        Blade = Paint.Of(0xF6F8FF, 0.95f, 0.35f), Fittings = Gold with { Glow = 0.25f }, Shaft = Silver, Gem = Light(0xFF6A22),
        Tassel = Red, Inlay = Inlay.Signs, Guard = Guard.Wings, Size = 1.28f, Shimmer = Shimmer.Sparks(0xFFA040, default, default),
    };

    public static readonly WeaponStyle Moonwater = new()
    {
        Blade = Light(0x6CC4F4), Fittings = Light(0xB8E6FF), Shaft = Light(0x5AA8E8), Gem = Light(0xF4FCFF), Inlay = Inlay.Wave,
        Guard = Guard.Cloud, Size = 1.24f,
        Shimmer = new(EffectPicture.Spark, 0x70C8FF, default, default, 0.16f) { Rate = 16, Trails = true, Rise = -0.8f },
    };

    public static readonly WeaponStyle LanternHeart = new()
    {
        Blade = Light(0xF59A28), Fittings = Light(0xF8C850), Shaft = Light(0xD8642A), Gem = Light(0xFFF2B8), Inlay = Inlay.Line,
        Guard = Guard.Wings, Ribbons = Red, Size = 1.28f, Shimmer = Shimmer.Flames(0xFF7A28, default, default, 0.3f),
    };

    /// <summary>What players can wear, by the names that <c>content/world/models.csv</c> uses.</summary>
    public static readonly Dictionary<string, WeaponStyle> All = new()
    {
        ["Plain"] = Plain, ["RiverSteel"] = RiverSteel, ["WardensJade"] = WardensJade, ["SealSilver"] = SealSilver,
        ["Moonwater"] = Moonwater, ["LanternHeart"] = LanternHeart,
    };

    /// <summary>From guard to tip, for trails and sparks.</summary>
    public (float From, float To) Edge(WeaponKind kind) => kind switch
    {
        WeaponKind.Staff => (0.5f, 0.78f + 0.22f * Size * Size),
        WeaponKind.GreatBlade => (0.3f, 1.45f * MathF.Sqrt(Size)),
        WeaponKind.Spear => (0.7f, 0.95f + 0.25f * Size * Size),
        WeaponKind.TwinBlades => (0.12f, 0.6f * Size),
        WeaponKind.Sabre => (0.15f, 0.8f * Size),
        _ => (0.15f, 0.95f * Size),
    };

    /// <summary>Its shimmer, along the edge of such a weapon.</summary>
    public Shimmer[] ShimmerOf(WeaponKind kind)
    {
        var (from, to) = Edge(kind);
        // Wider than the blade, which would hide it.
        var wide = (kind == WeaponKind.GreatBlade ? 0.3f : 0.14f) * Size;
        return Shimmer is null ? [] : [Shimmer with { At = new(0, (from + to) / 2, 0), Spread = new Vector3(0.14f, to - from, wide) }];
    }
}
