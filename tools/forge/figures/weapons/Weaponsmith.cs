using System.Numerics;
using static Lantern.Forge.Ornaments;

namespace Lantern.Forge;

/// <summary>Weapons stand upright: the grip at the origin, the blade up, the edge to +Z. See <see cref="BodyFrame.Grip"/>.</summary>
public sealed class Weaponsmith(MeshBuilder mesh, WeaponStyle style, Outfit bearer)
{
    private static readonly Paint Cord = Paint.Of(0x33282E);

    private readonly Paint metal = style.Fittings ?? bearer.Metal;

    public void Make(WeaponKind kind)
    {
        switch (kind)
        {
            case WeaponKind.Sword: Sword(); break;
            case WeaponKind.TwinBlades: CurvedBlade(0.54f, 0.05f); break;
            case WeaponKind.Sabre: CurvedBlade(0.72f, 0.035f); break;
            case WeaponKind.Staff: Staff(); break;
            case WeaponKind.GreatBlade: GreatBlade(); break;
            case WeaponKind.Spear: Spear(); break;
        }
    }

    private void Grip(float down, float up, float radius)
    {
        mesh.Tube(Up(down), Up(up), radius, Cord);
        for (float y = down + 0.02f; y < up - 0.01f && mesh.Coarse == 1; y += 0.032f)
            mesh.Tube(Up(y), Up(y + 0.008f), radius * 1.18f, style.Tassel ?? Cord.Shade(1.7f));
    }

    private void Sword()
    {
        Grip(-0.1f, 0.08f, 0.014f);
        mesh.Ball(Up(-0.115f), new Vector3(0.018f, 0.022f, 0.022f), metal, 10);
        // The guard spreads like wings towards the blade.
        mesh.Loft([
            new(new(0, 0.105f, -0.085f), 0.015f, 0.011f, metal), new(new(0, 0.088f, -0.035f), 0.015f, metal),
            new(Up(0.086f), 0.019f, metal),
            new(new(0, 0.088f, 0.035f), 0.015f, metal), new(new(0, 0.105f, 0.085f), 0.015f, 0.011f, metal)], 8, Vector3.UnitY);
        // Broader than a real one: from where the player looks, that would be one pixel.
        Blade(0.09f, 0.89f * style.Size, 0.04f * style.Size * style.Size, 0);
        Adorn(0.1f, 1, -0.13f);
    }

    private void CurvedBlade(float length, float bend)
    {
        Grip(-0.08f, 0.08f, 0.014f);
        mesh.Ball(Up(-0.09f), 0.02f, metal, 8);
        mesh.Loft([new(Up(0.085f), 0.03f, 0.045f, metal), new(Up(0.097f), 0.03f, 0.045f, metal)], 10, Vector3.UnitZ);
        Blade(0.09f, length * style.Size, 0.044f * style.Size * MathF.Sqrt(style.Size), bend);
        Adorn(0.1f, 0.8f, -0.1f);
    }

    private void Blade(float from, float length, float width, float bend)
    {
        mesh.Blade(Up(from), Up(from + length), width, 0.015f, Vector3.UnitX, style.Blade, bend, 8);
        Engrave(along => new Vector3(0.0165f, from + length * along * 0.8f, -bend * 4 * along * along * 0.64f), width * 0.55f);
    }

    /// <summary>A moon of metal, open at the top, with a jewel floating inside.</summary>
    private void Staff()
    {
        const float low = -1.02f, high = 0.78f;
        mesh.Tube(Up(low), Up(high), 0.015f, 0.018f, style.Shaft);
        foreach (float y in new[] { low + 0.03f, -0.14f, 0.14f, high - 0.04f }) mesh.Tube(Up(y - 0.02f), Up(y + 0.02f), 0.023f, metal);
        mesh.Put(Up(high), style.Size * style.Size, () =>
        {
            if (style.Head is { } head)
            {
                head(mesh);
                return;
            }
            mesh.Loft([.. Enumerable.Range(0, 17).Select(i =>
                new Ring(Up(0.135f) + Dial(0.08f + i * 0.0525f, 0.13f), 0.007f + 0.013f * MathF.Sin(i / 16f * MathF.PI), metal))], 8,
                Vector3.UnitZ);
            mesh.Ball(Up(0.135f), new Vector3(0.046f, 0.066f, 0.046f), style.Gem, 6, true);
            foreach (var side in Sides) mesh.Tassel(new(side * 0.1f, 0.04f, 0), 0.17f, style.Tassel ?? bearer.Skirt);
        });
        // The moon lies across the edge of a blade, and so does what adorns it.
        var place = mesh.Place;
        mesh.Place = Matrix4x4.CreateRotationY(MathF.PI / 2) * place;
        Adorn(high - 0.04f, 1.5f, high - 0.08f);
        mesh.Place = place;
    }

    /// <summary>As long as a man, with its weight near the tip and rings along the back.</summary>
    private void GreatBlade()
    {
        var trim = style.Fittings ?? bearer.Trim;
        var flat = style.Fittings is null ? metal.Shade(0.82f) : style.Blade.Shade(0.8f);
        Grip(-0.34f, 0.2f, 0.019f);
        mesh.Hoop(Up(-0.39f), Vector3.UnitX, 0.045f, 0.01f, trim);
        mesh.Loft([new(Up(0.2f), 0.035f, 0.07f, trim, 3), new(Up(0.24f), 0.028f, 0.085f, trim, 3)], 12, Vector3.UnitZ);
        float wide = style.Size, tall = MathF.Sqrt(style.Size);
        (float Y, float Back, float Edge)[] shape =
        [
            (0, -0.035f, 0.045f), (0.26f, -0.045f, 0.07f), (0.66f, -0.05f, 0.1f), (0.96f, -0.05f, 0.135f), (1.12f, -0.035f, 0.13f),
            (1.23f, 0, 0.085f), (1.29f, 0.055f, 0.06f),
        ];
        (float, float, float)[] notches =
        [
            (0.36f, -0.046f, 0.078f), (0.4f, -0.047f, 0.03f), (0.47f, -0.048f, 0.086f), (0.7f, -0.05f, 0.105f), (0.73f, -0.05f, 0.04f),
            (0.82f, -0.05f, 0.119f), (0.99f, -0.047f, 0.134f), (1.02f, -0.044f, 0.075f), (1.07f, -0.04f, 0.132f),
        ];
        if (style.Notched) shape = [.. shape.Concat(notches).Order()];
        shape = Array.ConvertAll(shape, cut => (0.24f + cut.Y * tall, cut.Back * wide, cut.Edge * wide));
        // Three strips make each side: the dark flat, the ground edge, and the back that joins both.
        foreach (var side in Sides)
        {
            void Strip(Func<(float Y, float Back, float Edge), Vector3[]> across, Paint paint) =>
                mesh.Sheet(shape.Select(s => side > 0 ? across(s).Reverse().ToArray() : across(s)), paint, false);
            Vector3 Ground((float Y, float Back, float Edge) s) => new(side * 0.013f, s.Y, float.Lerp(s.Back, s.Edge, 0.55f));
            Strip(s => [new(side * 0.011f, s.Y, s.Back), Ground(s)], flat);
            Strip(s => [Ground(s), new(0, s.Y, s.Edge)], style.Blade);
            Strip(s => [new(0, s.Y, s.Back - 0.003f), new(side * 0.011f, s.Y, s.Back)], metal);
        }
        for (int ring = 0; ring < 3; ring++)
            mesh.Hoop(new(0, 0.62f + ring * 0.22f, -0.062f * wide), Vector3.UnitY, 0.026f, 0.005f, trim, 10);
        Engrave(along => new Vector3(0.015f, 0.28f + along * 1.1f * tall, (0.005f + 0.03f * along) * wide), 0.036f * wide);
        Adorn(0.24f, 1.5f, -0.43f);
    }

    private void Spear()
    {
        mesh.Tube(Up(-0.9f), Up(0.95f), 0.014f, style.Shaft);
        mesh.Tube(Up(0.93f), Up(1), 0.02f, 0.016f, metal);
        Blade(0.98f, 0.27f * style.Size * style.Size, 0.035f * style.Size, 0);
        if (style.Tassel is null) mesh.Tassel(new(0, 0.93f, 0.02f), 0.17f, bearer.Robe);
        Adorn(0.97f, 1, 0.93f);
    }

    /// <param name="size">Of the guard, against that of a sword.</param>
    /// <param name="knot">Where tassel and ribbons are tied.</param>
    private void Adorn(float guard, float size, float knot)
    {
        if (style.Tassel is { } silk) mesh.Tassel(new(0, knot, 0.01f), 0.2f, silk);
        foreach (var side in Sides)
        {
            Vector3 Out(float z, float y) => new(0, guard + y * size, side * z * size);
            if (style.Ribbons is { } ribbon)
                mesh.Strand(0.022f, 0.005f, Vector3.UnitX, ribbon, Up(knot), new(0, knot - 0.1f, side * 0.1f),
                    new(0, knot - 0.26f, side * 0.06f),
                    new(0, knot - 0.44f, side * 0.16f));
            if (style.Guard == Guard.Cloud)
            {
                mesh.Ball(Out(0.055f, 0.005f), new Vector3(0.022f, 0.04f, 0.045f) * size, metal, 8);
                mesh.Horn(0.024f * size, metal, Out(0.06f, -0.01f), Out(0.125f, 0.005f), Out(0.13f, 0.06f), Out(0.09f, 0.065f));
            }
            for (var i = 0; i < 4 && style.Guard == Guard.Wings; i++)
            {
                var tip = Out(0.13f + MathF.Sin(i * 0.9f) * 0.075f, 0.2f - i * 0.075f);
                mesh.Leaf(0.026f * size, Vector3.UnitX, Paints.Fade(metal, style.Blade, 0.4f), Out(0.01f, 0),
                    (Out(0.07f, -0.02f) + tip) / 2, tip);
            }
        }
        if (style.Guard != Guard.Plain) mesh.Ball(Up(guard), 0.032f * size, style.Gem, 8);
    }

    /// <param name="middle">The middle of the blade's left face, from 0 to 1.</param>
    private void Engrave(Func<float, Vector3> middle, float width) => mesh.Both(() =>
    {
        var paint = style.Gem with { Ink = 0 };
        void Line(int points, float thick, Func<int, float> aside) => mesh.Sheet(Enumerable.Range(0, points).Select(i =>
        {
            Vector3 at = middle(0.06f + 0.94f * i / (points - 1)) + new Vector3(0, 0, aside(i) * width), half = new(0, 0, width * thick);
            return i == points - 1 ? [at + half * 0.1f, at - half * 0.1f] : new[] { at + half, at - half };
        }), paint, false);
        switch (style.Inlay)
        {
            case Inlay.Wave: Line(25, 0.28f, i => 0.65f * MathF.Sin(i * 1.05f)); break;
            case Inlay.Line: Line(8, 0.62f, _ => 0); break;
            case Inlay.Veins:
                Line(11, 0.3f, i => (i * 7 % 5 - 2) * 0.42f);
                Line(8, 0.16f, i => (i * 3 % 4 - 1.5f) * -0.7f);
                break;
            case Inlay.Reeds:
                Line(8, 0.12f, _ => 0);
                for (var i = 1; i < 9; i++)
                {
                    Vector3 root = middle(i / 10f), tip = middle(i / 10f + 0.11f) + new Vector3(0, 0, Sides[i % 2] * width * 1.3f);
                    mesh.Leaf(width * 0.3f, Vector3.UnitX, _ => paint, root, tip);
                }
                break;
            case Inlay.Signs:
                for (var i = 0; i < 7; i++) mesh.Sign(middle(0.2f + i * 0.125f), Vector3.UnitX, width * 1.15f, paint, i);
                break;
        }
    });
}
