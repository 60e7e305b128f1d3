using System.Numerics;
using static Lantern.Forge.Ornaments;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>What stands on the ground at feasts, in wars and in the workshop.</summary>
public static class Furnishings
{
    private static readonly Paint Stone = Paint.Of(0xB5B0A2, 0.1f), Fire = Light(0xFF7A22), Heart = Light(0xFFE070),
        China = Paint.Of(0xEEF2F4, 0.7f);

    public static void Furnace(MeshBuilder mesh)
    {
        Paint bronze = Bronze, dark = Paint.Of(0x6E4C2A, 0.7f), patina = Paint.Of(0x3E8C78, 0.6f);
        mesh.Lathe(24, (0, 0.3f, dark), (0.3f, 0.33f, dark), (0.48f, 0.48f, bronze), (0.54f, 0.68f, bronze), (0.48f, 0.87f, bronze),
            (0.38f, 0.95f, bronze), (0.38f, 0.95f, patina), (0.38f, 1.03f, patina), (0.38f, 1.03f, Gold), (0.48f, 1.06f, Gold),
            (0.47f, 1.1f, Gold),
            (0.42f, 1.11f, bronze), (0.36f, 1.24f, bronze), (0.22f, 1.34f, bronze), (0.12f, 1.37f, dark), (0.12f, 1.46f, dark));
        mesh.Put(Up(1.45f), 0.25f, () => mesh.Eaves(6, 0.6f, patina, Gold));
        mesh.Ball(Up(1.65f), 0.055f, Fire, 10);
        mesh.Hoop(Up(0.47f), Vector3.UnitY, 0.475f, 0.016f, Gold, 24);
        for (var i = 0; i < 12; i++)
        {
            mesh.Star(Round(i / 12f, 0.398f, 1.18f), Round(i / 12f, 1, 0.46f), 0.052f, Heart, 2, 0.6f);
            mesh.Dot(Round((i + 0.5f) / 12, 0.3f, 1.295f), Round((i + 0.5f) / 12, 0.7f, 1), 0.026f, Fire);
            mesh.Sign(Round(i / 12f, 0.386f, 0.99f), Round(i / 12f, 1), 0.03f, Gold, i);
        }
        for (var i = 0; i < 3; i++)
        {
            // A window onto the fire, and a leg with a paw between each two.
            mesh.Put(Round(i / 3f, 0.5f, 0.69f), Round(i / 3f, 1), 0.19f, () =>
                mesh.Lathe(16, (1.05f, -0.2f, Gold), (1, 0.3f, Gold), (0.8f, 0.32f, Gold), (0.78f, 0.22f, Fire.Shade(0.7f)),
                    (0, 0.26f, Fire)));
            for (var tongue = -1; tongue <= 1; tongue++)
            {
                Vector3 At(float y, float lean) => Round(i / 3f + tongue * lean, 0.555f, y);
                mesh.Flame(At(0.57f, 0.012f), At(0.81f - Math.Abs(tongue) * 0.07f, 0.026f), 0.036f, Light(0xFFF6C0), Heart);
            }
            Vector3 Leg(float radius, float y) => Round((i + 0.5f) / 3, radius, y);
            mesh.Rope(along => 0.11f - 0.055f * along, _ => bronze, Leg(0.36f, 0.5f), Leg(0.52f, 0.34f), Leg(0.45f, 0.16f),
                Leg(0.52f, 0.05f));
            mesh.Ball(Leg(0.55f, 0.05f), new Vector3(0.1f, 0.055f, 0.1f), Gold, 10);
            mesh.Ball(Leg(0.52f, 0.42f), 0.085f, Gold, 10);
        }
        mesh.Both(() =>
        {
            mesh.Horn(0.06f, Gold, new(0.46f, 0.78f, 0), new(0.7f, 0.86f, 0), new(0.68f, 1.12f, 0), new(0.84f, 1.3f, 0));
            mesh.Tassel(new(0.74f, 0.86f, 0), 0.32f, Red);
        });
    }

    public static void LostLantern(MeshBuilder mesh)
    {
        mesh.Put(new(-0.2f, 0.3f, 0), new(-1, 0.22f, 0.2f), 1, () => mesh.Lantern(Vector3.Zero, 0.46f, 0xD8583C));
        mesh.Rope(0.012f, Wood, new(-0.2f, 0.3f, 0), new(-0.34f, 0.1f, 0.1f), new(-0.3f, 0.02f, 0.6f));
    }

    public static void WarFlag(MeshBuilder mesh)
    {
        mesh.Lathe(6, (0.48f, 0, Stone), (0.46f, 0.16f, Stone), (0.3f, 0.18f, Stone), (0.22f, 0.45f, Stone), (0, 0.47f, Stone));
        mesh.Tube(Up(0.4f), Up(2.75f), 0.03f, Red.Shade(0.6f));
        mesh.Blade(Up(2.72f), Up(3.08f), 0.06f, 0.02f, Vector3.UnitZ, Gold);
        Banner(mesh, new(0, 2.6f, 0.05f), 0.42f, 1.5f, Paint.Of(0xF4C23C, 0.4f, 0.25f), Red);
    }

    public static void FlagColumn(MeshBuilder mesh)
    {
        mesh.Lathe(6, (0.8f, 0, Stone), (0.8f, 0.2f, Stone), (0.6f, 0.2f, Stone.Shade(0.85f)), (0.56f, 0.5f, Stone), (0, 0.52f, Stone));
        mesh.Lathe(14, (0.36f, 0.5f, Stone), (0.27f, 0.68f, Stone), (0.24f, 2.9f, Stone), (0.36f, 3.02f, Stone), (0.2f, 3.06f, Bronze),
            (0.5f, 3.24f, Bronze), (0.56f, 3.42f, Gold), (0.48f, 3.42f, Gold), (0, 3.3f, Fire));
        mesh.Loft([.. Enumerable.Range(0, 41).Select(i => new Ring(Round(i / 10f, 0.26f, 0.7f + i * 0.054f), 0.045f, Stone.Shade(0.8f)))],
            5, Vector3.UnitY);
        Flames(mesh, Up(3.3f), 0.28f, 0.85f);
    }

    /// <summary>Undyed, so that the game can tint them in the colour of whoever holds the column.</summary>
    public static void ColumnBanners(MeshBuilder mesh)
    {
        foreach (var side in Sides) Banner(mesh, new(0, 2.88f, side * 0.4f), 0.36f, 2, White, Black);
    }

    /// <summary>It stands before whoever drinks there.</summary>
    public static void BanquetTable(MeshBuilder mesh) => mesh.Put(new(0, 0, 1.25f), 1, () =>
    {
        mesh.Lathe(24, (0.8f, 0.22f, Gold), (0.79f, 0.3f, Gold), (0.79f, 0.3f, Red.Shade(0.85f)), (0.76f, 0.7f, Red), (0.72f, 0.74f, Red),
            (0, 0.74f, Red));
        Jar(mesh, Up(0.74f), 0.4f);
        for (var i = 0; i < 4; i++)
        {
            mesh.Tube(Round(i / 4f, 0.55f), Round(i / 4f, 0.55f, 0.4f), 0.045f, Wood);
            mesh.Put(Round(i / 4f + 0.125f, 1.05f), 1, () =>
                mesh.Lathe(12, (0.13f, 0, Wood), (0.18f, 0.2f, Wood), (0.14f, 0.38f, Wood), (0.17f, 0.4f, Gold), (0, 0.44f, Red)));
            mesh.Put(Round(i / 4f + 0.125f, 0.47f, 0.74f), 1, () =>
            {
                mesh.Lathe(12, (0.08f, 0, China), (0.19f, 0.04f, Paint.Of(0x3C6CB0)), (0.16f, 0.035f, China), (0, 0.02f, China));
                for (var k = 0; k < 4; k++)
                    mesh.Ball(k < 3 ? Round(k / 3f, 0.075f, 0.06f) : Up(0.13f), new Vector3(0.06f, 0.048f, 0.06f), Ivory, 8);
            });
        }
        mesh.Both(() => mesh.Put(new(0.48f, 0.74f, 0), 1, () =>
        {
            mesh.Lathe(8, (0.08f, 0, Gold), (0.02f, 0.05f, Gold), (0.06f, 0.14f, Gold), (0.032f, 0.14f, Red), (0.032f, 0.4f, Red),
                (0, 0.4f, Red));
            mesh.Flame(Up(0.4f), Up(0.54f), 0.03f, Heart, Fire);
        }));
    });

    public static void Bonfire(MeshBuilder mesh)
    {
        for (var i = 0; i < 16; i++)
        {
            var layer = i / 2;
            float reach = 0.95f - layer * 0.06f, aside = Sides[i % 2] * (reach - 0.22f), y = 0.12f + layer * 0.2f;
            Vector3 At(float along) => layer % 2 == 0 ? new(along, y, aside) : new(aside, y, along);
            mesh.Tube(At(-reach), At(reach), 0.11f, Wood.Shade(1.1f - layer * 0.07f));
        }
        mesh.Lathe(8, (0.62f, 0, Fire.Shade(0.7f)), (0.3f, 1.5f, Heart));
        Flames(mesh, Up(1.35f), 0.36f, 1.7f);
        for (var i = 0; i < 5; i++) Jar(mesh, Round(i / 5f + 0.08f, 1.5f), 0.5f + i % 2 * 0.16f);
    }

    public static void Jar(MeshBuilder mesh, Vector3 at, float height) => mesh.Put(at, height, () =>
    {
        var glaze = Paint.Of(0x5C3A2C, 0.8f);
        mesh.Lathe(12, (0.22f, 0, glaze), (0.38f, 0.3f, glaze), (0.42f, 0.56f, glaze), (0.2f, 0.8f, glaze), (0.26f, 0.8f, Red),
            (0.18f, 0.88f, Gold),
            (0.24f, 0.97f, Red), (0, 1.02f, Red));
        mesh.Star(new(0, 0.46f, 0.41f), Vector3.UnitZ, 0.2f, Red, 2, 1);
    });

    /// <summary>Hangs from a crossbar, ends in a point and shows the same to both sides.</summary>
    public static void Banner(MeshBuilder mesh, Vector3 top, float half, float length, Paint silk, Paint trim)
    {
        mesh.Tube(top - new Vector3(half * 1.25f, 0, 0), top + new Vector3(half * 1.25f, 0, 0), half * 0.06f, Gold);
        mesh.Sway = place => MathF.Max(0, top.Y - place.Y) * 0.01f;
        foreach (var face in Sides)
        {
            void Cloth(float wide, float tall, float lift, Paint paint) => mesh.Sheet(Enumerable.Range(0, 7).Select(row =>
                Enumerable.Range(-1, 3).Select(x =>
                    top + new Vector3(-face * x * wide, -tall * row / 6 * (x == 0 ? 1 : 0.86f), face * lift)).ToArray()),
                paint, around: false);
            Cloth(half, length, 0.005f, trim);
            Cloth(half * 0.8f, length - half * 0.25f, 0.03f, silk with { Ink = 0 });
            for (var i = 0; i < 2; i++)
                mesh.Sign(top + new Vector3(0, -length * (0.24f + i * 0.36f), face * 0.06f), new(0, 0, face), half * 0.5f, trim, i + 1);
            mesh.Tassel(top + new Vector3(face * half * 1.2f, 0, 0), half * 0.5f, trim);
        }
        mesh.Sway = null;
    }

    private static void Flames(MeshBuilder mesh, Vector3 at, float radius, float height)
    {
        mesh.Sway = place => MathF.Max(0, place.Y - at.Y) * 0.12f;
        mesh.Flame(at, at + Up(height), radius, Heart, Fire);
        for (var i = 0; i < 6; i++)
            mesh.Flame(at + Round(i / 6f, radius * 0.7f), at + Round(i / 6f, radius * 1.2f, height * (0.5f + i % 3 * 0.12f)), radius * 0.6f,
                Heart, Fire);
        mesh.Sway = null;
    }
}
