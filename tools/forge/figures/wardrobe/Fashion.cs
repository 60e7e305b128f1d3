using System.Numerics;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>
/// What players of any school can wear in place of their own outfit. It brings a head, so nobody gets a beard or a scar with it.
/// </summary>
public static class Fashion
{
    private static readonly Paint Midnight = Paint.Of(0x26307A, 0.45f), Amber = Paint.Of(0xF08A2C, 0.4f, 0.3f),
        Ink = Paint.Of(0x22222C, 0.5f);
    private static readonly Paint Silk = Paint.Of(0xD8242C, 0.55f), Cotton = Paint.Of(0xDCEBEE), Bare = Outfits.SwordMan.Skin;

    public static readonly Outfit FestivalMan = Festival(Outfits.MageMan) with
    {
        Face = Outfits.SwordMan.Face, HairCut = HairCut.Topknot, Beard = false,
    };

    public static readonly Outfit FestivalWoman = Festival(Outfits.MageWoman);

    public static readonly Outfit CraneMan = Crane(Outfits.SwordMan), CraneWoman = Crane(Outfits.SwordWoman) with { Flare = 1.35f };

    public static readonly Outfit SovereignMan = Sovereign(Outfits.GreatMan) with
    {
        Face = Outfits.GreatMan.Face with { Scar = false }, Beard = false,
    };

    public static readonly Outfit SovereignWoman = Sovereign(Outfits.GreatWoman);

    public static readonly Outfit WeddingMan = Wedding(Outfits.SwordMan) with
    {
        HeadWear = HeadWear.WingedCap, Flare = 1.05f, Finery = figure => figure.Sewn(2, 9, Motifs.Flowers(Gold)).OnChest(mesh =>
        {
            mesh.Blossom(new(0, -0.17f, 0.15f), Vector3.UnitZ, 0.125f, Silk.Shade(1.15f), Gold);
            mesh.Blossom(new(0, -0.17f, 0.18f), new(0.05f, 0.1f, 1), 0.07f, Paint.Of(0xFF7A6A), Gold);
            mesh.Both(() => mesh.Leaf(0.03f, Vector3.UnitZ, _ => Gold, new(0.02f, -0.22f, 0.15f), new(0.09f, -0.45f, 0.16f)));
        }),
    };

    public static readonly Outfit WeddingWoman = Wedding(Outfits.SwordWoman) with
    {
        HeadWear = HeadWear.PearlCrown, Flare = 1.6f, Finery = figure => figure.Sewn(3, 10, Motifs.Flowers(Gold)).Mantle(Silk, Gold, 0.14f),
    };

    public static readonly Outfit BathingMan = Bathing(Outfits.BladesMan);

    public static readonly Outfit BathingWoman = Bathing(Outfits.BladesWoman) with
    {
        Robe = Paint.Of(0xF8E2E4), Skirt = Paint.Of(0xF8E2E4), Trim = Paint.Of(0xE08A9C), Sash = Paint.Of(0xE08A9C), Flare = 1.05f,
        HairCut = HairCut.Buns,
    };

    private static Outfit Festival(Outfit school) => school with
    {
        Name = "Lantern Night", Robe = Midnight, Skirt = Midnight, Dipped = Amber, Accent = Amber, Trim = Gold, Sash = Red, Metal = Gold,
        Finery = figure => figure.Sewn(3, 8,
            Motifs.Lanterns).OnChest(mesh => mesh.Both(() => mesh.Lantern(new(0.46f, 0.36f, -0.2f), 0.16f))),
    };

    private static Outfit Crane(Outfit school) => school with
    {
        Name = "White Crane", Robe = White, Skirt = White, Dipped = Ink, Trim = Silver, Sash = Red, Metal = Silver, Sleeve = Sleeve.Grand,
        CoatEnd = 0.14f, HeadWear = HeadWear.TallCrown, Finery = figure => figure.Mantle(White, Ink, 0.32f),
    };

    private static Outfit Sovereign(Outfit school) => school with
    {
        Name = "Sovereign", Robe = Ink, Skirt = Ink, Arms = Ink, Accent = Paint.Of(0xB81C2C, 0.4f), Trim = Light(0xFFE08A), Sash = Red,
        Metal = Gold, Boots = Ink, SkirtEnd = 0.1f, Cape = true, HeadWear = HeadWear.TallCrown,
        Finery = figure => figure.Spikes(Gold, Light(0xFFF0B8), 0.17f).Badge(Gold, Paint.Of(0xE8283C, 0.9f, 0.5f), 0.06f)
            .Sewn(2, 9, (mesh, at, face, _) => mesh.Star(at, face, 0.05f, Gold, 8, 0.5f)),
    };

    private static Outfit Wedding(Outfit school) => school with
    {
        Name = "Wedding Red", Robe = Silk, Skirt = Silk.Shade(0.8f), Trim = Gold, Sash = Gold, Metal = Gold, Sleeve = Sleeve.Grand,
        SkirtEnd = 0.04f, CoatEnd = 0.14f,
    };

    private static Outfit Bathing(Outfit school) => school with
    {
        Name = "Bathing Robe", Robe = Cotton, Skirt = Cotton, Trim = Paint.Of(0x6A9CC0), Sash = Paint.Of(0x6A9CC0), Arms = Bare,
        Trousers = Bare, Boots = Bare, Barefoot = true, Scarf = false, SkirtEnd = 0.5f, HairCut = HairCut.Topknot, HeadWear = HeadWear.None,
        Finery = figure => figure.RolledSleeves().OnChest(mesh => mesh.Both(() => mesh.Loft(
            [.. MeshBuilder.Curve([new(0, 0.08f, -0.085f), new(0.09f, 0.07f, -0.03f), new(0.095f, 0.01f, 0.09f), new(0.09f, -0.1f, 0.14f),
                new(0.085f, -0.24f, 0.135f)], 9).Select(at => new Ring(at, 0.016f, 0.036f, White, 3))], 8, new(1, 0, 0.2f)))),
    };
}
