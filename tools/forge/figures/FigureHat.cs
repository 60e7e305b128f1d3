/*
 * Draws what a figure wears on its head, and its beard, in head units. Hat() sets place and rig
 * once, hands over to the method for the chosen head wear and puts the place back, so those
 * methods work only when called from it. Pieces that hug the skull are cut from HeadForm with a
 * lift larger than the scalp's 0.045, which keeps them outside the hair. Beard stands apart: it
 * sets and restores the place itself and borrows Lock, so it takes the colour of the hair.
 */
using System.Numerics;
using static Lantern.Forge.Ornaments;

namespace Lantern.Forge;

public sealed partial class Figure
{
    private void Hat()
    {
        Mesh.Place = HeadPlace;
        Mesh.Rig = BodyFrame.Fixed(BodyBone.Head);
        // A kind of head wear without a case here draws nothing.
        switch (look.HeadWear)
        {
            case HeadWear.Crown: Crown(); break;
            case HeadWear.ScholarCap: ScholarCap(); break;
            case HeadWear.StrawHat: StrawHat(Paint.Of(0xD2B070)); break;
            // The lift of 0.052 just clears the scalp, whose grooves reach 0.045 + 0.005.
            case HeadWear.Headband: Mesh.Belt(HeadForm(0.052f), 0.68f, 0.77f, 24, 0.018f, look.Sash); break;
            case HeadWear.Flower: Flower(new(0.36f, 0.8f, 0.16f), Paint.Of(0xF4B8B4)); break;
            case HeadWear.TallCrown: TallCrown(); break;
            case HeadWear.WingedCap: WingedCap(); break;
            case HeadWear.Helmet: Helmet(); break;
            case HeadWear.PearlCrown: PearlCrown(); break;
            case HeadWear.Hood: Hood(); break;
        }
        Mesh.Place = Matrix4x4.Identity;
    }

    /// <summary>A small open crown around the knot, held by a pin.</summary>
    private void Crown()
    {
        var gold = look.Metal;
        Mesh.Loft([new(new(0, 1.0f, -0.2f), 0.1f, gold), new(new(0, 1.06f, -0.2f), 0.12f, gold), new(new(0, 1.16f, -0.2f), 0.1f, gold)], 10,
            Vector3.UnitZ);
        Mesh.Blade(new(0, 1.04f, -0.09f), new(0, 1.25f, -0.1f), 0.045f, 0.02f, Vector3.UnitZ, gold);
        // The pin sticks out on both sides, as it reaches 0.24 while the ring is at most 0.12 wide
        // from its middle.
        Mesh.Tube(new(-0.24f, 1.1f, -0.2f), new(0.24f, 1.1f, -0.2f), 0.012f, gold, 6);
    }

    private void ScholarCap()
    {
        Paint cloth = look.Robe, trim = look.Trim;
        // Two rings share the height 0.98. The step inwards from 0.29 to 0.27 makes a ledge and a
        // sharp change from trim to cloth, where rings at different heights would blend the two.
        Mesh.Loft([
            new(new(0, 0.9f, -0.08f), 0.3f, 0.32f, trim), new(new(0, 0.98f, -0.08f), 0.29f, 0.3f, trim),
            new(new(0, 0.98f, -0.08f), 0.27f, 0.28f, cloth),
            new(new(0, 1.3f, -0.12f), 0.24f, 0.2f, cloth, 3), new(new(0, 1.42f, -0.15f), 0.27f, 0.14f, cloth, 4),
                new(new(0, 1.46f, -0.16f), 0.25f, 0.11f, trim, 4)], 16, Vector3.UnitZ);
    }

    /// <summary>Blades of metal that rise to the middle, around a red jewel.</summary>
    private void TallCrown()
    {
        Mesh.Belt(HeadForm(0.055f), 0.84f, 0.9f, 20, 0.02f, look.Metal);
        for (var i = -3; i <= 3; i++)
        {
            // The middle tip rises 0.74 above its root and the outermost 0.74 - 3 * 0.14 = 0.32.
            // Scaling the root spreads the tips sideways by half and draws them in from front to
            // back, so the blades open like a fan.
            Vector3 root = Round(i * 0.062f, 0.32f, 0.88f), tip = root * new Vector3(1.5f, 1, 0.7f) + Up(0.74f - Math.Abs(i) * 0.14f);
            Mesh.Leaf(0.08f, root with { Y = 0 }, _ => look.Metal, root, tip);
        }
        Mesh.Ball(new(0, 1.02f, 0.34f), new Vector3(0.06f, 0.085f, 0.04f), Paint.Of(0xE8283C, 0.9f, 0.5f), 8);
    }

    /// <summary>Black gauze in two steps, with the long wings of an office.</summary>
    private void WingedCap()
    {
        var gauze = Paints.Black;
        Mesh.Body(HeadForm(0.08f), 0.72f, 1, 5, 16, gauze, gauze);
        Mesh.Ball(new(0, 1.06f, -0.13f), new Vector3(0.3f, 0.3f, 0.27f), gauze);
        // The trim from 0.7 to 0.76 hides the lower edge of the cap at 0.72, and uses the same
        // lift so that it fits.
        Mesh.Belt(HeadForm(0.08f), 0.7f, 0.76f, 20, 0.015f, look.Trim);
        Mesh.Ball(new(0, 0.85f, 0.41f), new Vector3(0.06f, 0.06f, 0.03f), Paints.Jade, 8);
        // Only the wing at +x is described, and Both supplies its twin. It reaches from 0.26 to
        // 1.1, so its inner end is buried in the cap.
        Mesh.Both(() => Mesh.Ball(new(0.68f, 0.92f, -0.32f), new Vector3(0.42f, 0.085f, 0.02f), gauze, 10));
    }

    private void Helmet()
    {
        var shell = HeadForm(0.075f);
        Mesh.Body(shell, 0.68f, 1, 5, 16, look.Metal, look.Metal);
        Mesh.Belt(shell, 0.66f, 0.74f, 20, 0.025f, look.Trim);
        // The guard hangs from 0.7, a little above the shell's lower edge at 0.68, so no gap shows
        // between them. Angle 0 is the front: leaving out 1.25 to either side keeps the face free.
        var guard = new Form(new(0.08f, 0.56f, 0.5f, 0.6f), new(0.7f, 0.46f, 0.46f, 0.54f));
        Mesh.Panel(guard, 0.08f, 0.7f, _ => (1.25f, MathF.Tau - 1.25f), 2, 12, 0, 0.03f, look.Metal.Shade(0.7f), look.Metal.Shade(0.9f));
        Mesh.Put(Up(0.98f), 1, () => Mesh.Lathe(8, (0.2f, 0, look.Metal), (0.06f, 0.14f, look.Trim), (0, 0.42f, look.Trim)));
        // The plume starts at 1.2, inside the spike that ends at 1.4, and falls behind the head.
        Mesh.Strand(0.09f, 0.08f, Vector3.UnitX, look.Accent ?? look.Sash, Up(1.2f), new(0, 1.36f, -0.22f), new(0, 1.2f, -0.55f),
            new(0, 0.8f, -0.68f));
        Mesh.Both(() => Mesh.Leaf(0.09f, new(0.6f, 0, 0.8f), _ => look.Trim, new(0.3f, 0.7f, 0.36f), new(0.52f, 0.86f, 0.2f),
            new(0.6f, 1.15f, 0.05f)));
    }

    /// <summary>A fan of gold leaves, from whose ends strings of pearls hang beside the face.</summary>
    private void PearlCrown()
    {
        Mesh.Belt(HeadForm(0.055f), 0.84f, 0.91f, 20, 0.025f, look.Metal);
        for (var i = -4; i <= 4; i++)
        {
            // Odd leaves are 0.12 shorter. The bit test gives 1 for -3 as well, where i % 2 would
            // give -1 and make the leaves on one side longer instead.
            var tip = Up(0.86f) + Dial(i * 0.054f, 0.7f - (i & 1) * 0.12f, 0.04f);
            Mesh.Leaf(0.085f, Vector3.UnitZ, _ => i % 2 == 0 ? look.Metal : look.Accent ?? look.Robe, new(i * 0.05f, 0.88f, 0.16f), tip);
            if (i % 2 == 0) Mesh.Ball(tip, 0.042f, Paints.Pearl, 5);
        }
        Mesh.Ball(new(0, 0.95f, 0.33f), 0.065f, Paint.Of(0xE8283C, 0.9f, 0.5f), 8);
        Mesh.Both(() =>
        {
            // Whole division splits the pearls into two strings: 0 to 5 hang at x = 0.66 down to
            // 0.35, and 6 to 10 at 0.54 down to 0.46. Coarser meshes leave them out.
            for (var pearl = 0; pearl < 11 && Mesh.Coarse == 1; pearl++)
                Mesh.Ball(new(0.66f - pearl / 6 * 0.12f, 0.9f - pearl % 6 * 0.11f, 0.06f), 0.036f, Paints.Pearl, 5);
        });
    }

    /// <summary>A shawl over head and shoulders, and a veil below the eyes.</summary>
    private void Hood()
    {
        var cloth = look.Accent ?? look.Robe;
        var hood = new Form(new(-0.5f, 0.72f, 0.5f, 0.6f), new(0, 0.5f, 0.45f, 0.56f), new(0.6f, 0.5f, 0.52f, 0.58f),
            new(0.95f, 0.38f, 0.42f, 0.46f),
            new(1.12f, 0.02f, 0.02f, 0.02f));
        // Half the angle of the face opening at a height. It is closed above 0.86, where the root
        // would also have no value, widens to 0.57 at 0.77 and stays at 0.95 from 0.61 down.
        float Open(float y) => y > 0.86f ? 0 : MathF.Min(0.95f, MathF.Sqrt(0.86f - y) * 1.9f);
        Mesh.Panel(hood, -0.5f, 1.12f, y => (Open(y), MathF.Tau - Open(y)), 14, 18, 0, 0.02f, cloth, cloth);
        // The veil spans 1.5 to each side, wider than the hood's opening of 0.95, so its edges
        // vanish behind the cloth. Its top at 0.28 stays below the eyes at 0.385.
        var veil = new Form(new(-0.25f, 0.2f, 0.4f, 0.2f), new(0.28f, 0.37f, 0.44f, 0.3f));
        Mesh.Panel(veil, -0.25f, 0.28f, _ => (-1.5f, 1.5f), 3, 10, 0, 0.01f, cloth.Shade(1.7f), cloth.Shade(1.4f));
        for (var i = -3; i <= 3; i++)
        {
            var y = 0.92f - i * i * 0.075f;
            Mesh.Star(hood.Point(i * 0.38f, y, 0.035f), hood.Normal(i * 0.38f, y), 0.07f, look.Trim);
        }
    }

    /// <summary>
    /// The rings run from the underside of the brim to the tip. The lowest two are shaded darker,
    /// and the brim's 0.95 is well over twice the half width of the head.
    /// </summary>
    private void StrawHat(Paint straw) => Mesh.Loft([
        new(new(0, 0.74f, -0.02f), 0.92f, straw.Shade(0.7f)), new(new(0, 0.76f, -0.02f), 0.95f, straw.Shade(0.85f)),
        new(new(0, 0.95f, -0.02f), 0.6f, straw), new(new(0, 1.24f, -0.02f), 0.05f, straw)], 18, Vector3.UnitZ);

    /// <summary>A blossom above the ear, with a string of beads.</summary>
    private void Flower(Vector3 at, Paint petals)
    {
        for (int i = 0; i < 6; i++)
        {
            // SinCos gives the sine first, so the first petal points up. The z of -0.6 x leans the
            // blossom back on its outer side, along the curve of the temple.
            var (x, y) = MathF.SinCos(i * MathF.Tau / 6);
            Mesh.Ball(at + new Vector3(x, y, x * -0.6f) * 0.06f, new Vector3(0.048f, 0.048f, 0.03f), petals, 7);
        }
        Mesh.Ball(at + new Vector3(0.025f, 0, 0.03f), 0.027f, look.Metal, 6);
        for (int bead = 0; bead < 4; bead++) Mesh.Ball(at + new Vector3(0.06f, -0.18f - bead * 0.07f, -0.02f), 0.018f, look.Metal, 6);
    }

    private void Beard()
    {
        Mesh.Place = HeadPlace;
        Mesh.Rig = BodyFrame.Fixed(BodyBone.Head);
        // Face.Beard is the length below the chin: at 0.5 the middle strand ends at -0.5, the
        // outer two at -0.45, and all have moved forward to 0.475. Nothing is tested here, so a
        // length of 0 still draws strands and moustache.
        for (int side = -1; side <= 1; side++)
            Lock(0.07f, 0.035f, Vector3.UnitZ, new(side * 0.1f, 0.07f, 0.31f), new(side * 0.09f, -0.03f, 0.35f),
                new(side * 0.03f, -look.Face.Beard + MathF.Abs(side) * 0.05f, 0.3f + look.Face.Beard * 0.35f));
        for (int side = -1; side <= 1; side += 2)
            Lock(0.026f, 0.014f, Vector3.UnitZ, new(side * 0.01f, 0.205f, 0.405f), new(side * 0.1f, 0.19f, 0.385f),
                new(side * 0.17f, 0.1f, 0.33f));
        Mesh.Place = Matrix4x4.Identity;
    }
}
