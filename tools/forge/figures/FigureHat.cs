using System.Numerics;

namespace Lantern.Forge;

public sealed partial class Figure
{
    private void Hat()
    {
        Mesh.Place = HeadPlace;
        Mesh.Rig = BodyFrame.Fixed(BodyBone.Head);
        switch (look.HeadWear)
        {
            case HeadWear.Crown: Crown(); break;
            case HeadWear.ScholarCap: ScholarCap(); break;
            case HeadWear.StrawHat: StrawHat(Paint.Of(0xD2B070)); break;
            case HeadWear.Headband: Mesh.Belt(HeadForm(0.052f), 0.68f, 0.77f, 24, 0.018f, look.Sash); break;
            case HeadWear.Flower: Flower(new(0.36f, 0.8f, 0.16f), Paint.Of(0xF4B8B4)); break;
        }
        Mesh.Place = Matrix4x4.Identity;
    }

    /// <summary>A small open crown around the knot, held by a pin.</summary>
    private void Crown()
    {
        var gold = look.Metal;
        Mesh.Loft([new(new(0, 1.0f, -0.2f), 0.1f, gold), new(new(0, 1.06f, -0.2f), 0.12f, gold), new(new(0, 1.16f, -0.2f), 0.1f, gold)], 10, Vector3.UnitZ);
        Mesh.Blade(new(0, 1.04f, -0.09f), new(0, 1.25f, -0.1f), 0.045f, 0.02f, Vector3.UnitZ, gold);
        Mesh.Tube(new(-0.24f, 1.1f, -0.2f), new(0.24f, 1.1f, -0.2f), 0.012f, gold, 6);
    }

    private void ScholarCap()
    {
        Paint cloth = look.Robe, trim = look.Trim;
        Mesh.Loft([
            new(new(0, 0.9f, -0.08f), 0.3f, 0.32f, trim), new(new(0, 0.98f, -0.08f), 0.29f, 0.3f, trim), new(new(0, 0.98f, -0.08f), 0.27f, 0.28f, cloth),
            new(new(0, 1.3f, -0.12f), 0.24f, 0.2f, cloth, 3), new(new(0, 1.42f, -0.15f), 0.27f, 0.14f, cloth, 4),
                new(new(0, 1.46f, -0.16f), 0.25f, 0.11f, trim, 4)], 16, Vector3.UnitZ);
    }

    private void StrawHat(Paint straw) => Mesh.Loft([
        new(new(0, 0.74f, -0.02f), 0.92f, straw.Shade(0.7f)), new(new(0, 0.76f, -0.02f), 0.95f, straw.Shade(0.85f)),
        new(new(0, 0.95f, -0.02f), 0.6f, straw), new(new(0, 1.24f, -0.02f), 0.05f, straw)], 18, Vector3.UnitZ);

    /// <summary>A blossom above the ear, with a string of beads.</summary>
    private void Flower(Vector3 at, Paint petals)
    {
        for (int i = 0; i < 6; i++)
        {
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
        for (int side = -1; side <= 1; side++)
            Lock(0.07f, 0.035f, Vector3.UnitZ, new(side * 0.1f, 0.07f, 0.31f), new(side * 0.09f, -0.03f, 0.35f),
                new(side * 0.03f, -look.Face.Beard + MathF.Abs(side) * 0.05f, 0.3f + look.Face.Beard * 0.35f));
        for (int side = -1; side <= 1; side += 2)
            Lock(0.026f, 0.014f, Vector3.UnitZ, new(side * 0.01f, 0.205f, 0.405f), new(side * 0.1f, 0.19f, 0.385f), new(side * 0.17f, 0.1f, 0.33f));
        Mesh.Place = Matrix4x4.Identity;
    }
}
