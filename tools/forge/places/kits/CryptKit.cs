using System.Numerics;
using static Lantern.Forge.Sketch;

namespace Lantern.Forge;

/// <summary>Bronze, lacquer and coin: the furniture of a temple below the ground.</summary>
public static class CryptKit
{
    private const float WallHeight = 4.6f, Opening = 3.7f;

    private static readonly Paint Bronze = Paint.Of(0xB07C38, 0.8f), Verdigris = Paint.Of(0x4C8470, 0.4f),
        Gold = Paint.Of(0xF8C440, 0.9f, 0.3f),
        Lacquer = Paint.Of(0xB82820, 0.5f), Black = Paint.Of(0x38303A, 0.5f), Plaster = Paint.Of(0x6C4438, 0.1f);

    public static readonly Model Column = new("column", Of(mesh =>
    {
        mesh.Box(Up(0.2f), new(1.4f, 0.4f, 1.4f), Black, 0.85f);
        mesh.Lathe(default, mesh.Far ? 7 : 14, false, (0.58f, 0.4f, Bronze), (0.48f, 0.9f, Bronze), (0.44f, 0.9f, Lacquer),
            (0.4f, 6, Lacquer),
            (0.46f, 6, Gold), (0.46f, 6.3f, Gold), (0.4f, 6.3f, Verdigris), (0.7f, 6.9f, Verdigris));
        mesh.Box(Up(7.05f), new(1.5f, 0.3f, 1.5f), Black, 1.15f);
    }))
    { Parts = [Part.Round(0, 0, 0.65f)] };

    public static readonly Model Brazier = new("brazier", Of(mesh =>
    {
        for (var i = 0; i < 3; i++) mesh.Tube(Bearing(i * 2.1f) * 0.5f, Bearing(i * 2.1f) * 0.3f + Up(0.8f), 0.05f, 0.1f, Bronze, 6);
        mesh.Lathe(default, 12, false, (0, 0.6f, Bronze), (0.45f, 0.75f, Bronze), (0.55f, 1.05f, Verdigris), (0.66f, 1.2f, Bronze),
            (0, 1.1f, Paint.Of(0xFF7020, 0, 1, 0)));
        mesh.Flames(Up(1.1f), 1.1f);
    }))
    { Parts = [Part.Round(0, 0, 0.55f)], Lights = [new(0, 1.7f, 0)] };

    public static readonly Model Bell = new("bell", Of(mesh =>
    {
        foreach (var side in BothSides)
        {
            mesh.Box(new(side * 1.4f, 0.2f, 0), new(0.7f, 0.4f, 1.2f), Black, 0.7f);
            mesh.Tube(new(side * 1.4f, 0, 0), new(side * 1.3f, 3.6f, 0), 0.16f, Lacquer);
            mesh.Strand(0.16f, 0.16f, Vector3.UnitZ, Gold, new(side * 1.7f, 3.6f, 0), new(side * 2.05f, 3.7f, 0),
                new(side * 2.2f, 4.1f, 0));
        }
        mesh.Box(Up(3.55f), new(3.6f, 0.32f, 0.36f), Lacquer);
        mesh.Hoop(Up(3.2f), Vector3.UnitZ, 0.2f, 0.05f, Bronze, 8);
        mesh.Lathe(default, 16, false, (0, 1.2f, Black), (0.92f, 0.9f, Bronze), (0.76f, 1.3f, Bronze), (0.76f, 1.3f, Verdigris),
            (0.72f, 1.55f, Verdigris),
            (0.72f, 1.55f, Bronze), (0.62f, 2.6f, Bronze), (0.4f, 2.95f, Bronze), (0, 3.05f, Bronze));
        for (var i = 0; i < 24 && !mesh.Far; i++)
        {
            mesh.Ball(Bearing(i * MathF.Tau / 12) * 0.66f + Up(2.1f + i / 12 * 0.25f), 0.05f, Gold, 4);
        }
    }))
    { Parts = [Part.Block(0, 0, 1.7f, 0.8f)] };

    public static readonly Model Coins = new("coinheap", Of(mesh =>
    {
        var random = new Random(2);
        mesh.Lathe(default, 11, true, (1.5f, 0, Bronze), (0.9f, 0.4f, Gold.Shade(0.7f)), (0.35f, 0.85f, Gold.Shade(0.8f)),
            (0, 0.95f, Gold));
        for (var i = 0; i < (mesh.Far ? 70 : 190); i++)
        {
            var (away, tilt) = (0.1f + 1.7f * MathF.Pow(random.NextSingle(), 0.8f),
                Vector3.Normalize(new Vector3(random.Offset(0.8f), 1, random.Offset(0.8f))));
            var (at, across) = (Bearing(i * 2.4f) * away + Up(MathF.Max(0.03f, 1.13f - away * 0.72f)), Vector3.Cross(tilt, Vector3.UnitX));
            mesh.Patch(tilt, (Gold with { Glow = 0.5f }).Shade(0.8f + i % 4 * 0.1f),
                [.. Enumerable.Range(0, 6).Select(k => Bearing(k * MathF.Tau / 6))
                .Select(way => at + (across * way.X + Vector3.Cross(across, tilt) * way.Z) * 0.12f)]);
        }
    }))
    { Parts = [Part.Round(0, 0, 1)] };

    /// <summary>Four metres of it.</summary>
    public static readonly Model Wall = new("vaultwall", Of(mesh =>
    {
        mesh.Box(Up(WallHeight / 2), new(4.1f, WallHeight, 0.9f), Plaster);
        mesh.Box(Up(0.45f), new(4.1f, 0.9f, 1.1f), Black);
        mesh.Box(Up(WallHeight), new(4.1f, 0.35f, 1.4f), Black);
        mesh.Box(Up(WallHeight - 0.5f), new(4.1f, 0.14f, 1), Gold);
        mesh.Box(new(2, WallHeight / 2, 0), new(0.4f, WallHeight, 1.2f), Lacquer);
        mesh.Disc(Up(2.5f), 0.7f, 1, Bronze, mesh.Far ? 10 : 16);
        mesh.Box(Up(2.5f), new(0.42f, 0.42f, 1.04f), Black);
    }))
    { Parts = [Part.Block(0, 0, 2.1f, 0.55f)] };

    /// <summary>A ring ten metres wide that stands in a wall.</summary>
    public static readonly Model Gate = new("roundgate", Of(mesh =>
    {
        var middle = Up(Opening - 1.2f);
        foreach (var (radius, thick, deep, paint) in new[] { (Opening + 0.12f, 0.14f, 0.75f, Gold), (Opening + 0.7f, 0.55f, 0.65f, Lacquer),
            (Opening + 1.3f, 0.14f, 0.75f, Bronze) })
        {
            mesh.Loft([.. Enumerable.Range(-14, 29).Select(i => i * 0.16f).Select(angle =>
                new Ring(middle + new Vector3(MathF.Sin(angle), MathF.Cos(angle), 0) * radius, thick, deep, paint, 6))], 8, Vector3.UnitZ);
        }
        for (var i = -5; i <= 5; i++)
        {
            mesh.Ball(middle + new Vector3(MathF.Sin(i * 0.36f), MathF.Cos(i * 0.36f), 0) * (Opening + 0.7f), new Vector3(0.2f, 0.2f, 0.8f),
                Gold, 8);
        }
    }))
    { Parts = [Part.Block(-4.2f, 0, 0.9f, 0.7f), Part.Block(4.2f, 0, 0.9f, 0.7f)] };

    /// <summary>A disc fourteen metres high; light comes through its cracks.</summary>
    public static readonly Model Seal = new("greatseal", Of(mesh =>
    {
        var (middle, light) = (new Vector3(0, 4.6f, 0.8f), Paint.Of(0xFFD878, 0, 1, 0));
        Vector3 At(float angle, float away) => middle + new Vector3(MathF.Sin(angle) * away, MathF.Cos(angle) * away, 0.05f);
        mesh.Disc(middle with { Z = 0 }, 7, 1.6f, Verdigris with { Glow = 0.15f }, 40);
        foreach (var radius in new[] { 1.7f, 3.5f, 6.9f }) mesh.Hoop(middle, Vector3.UnitZ, radius, 0.26f, Gold, 36);
        mesh.Box(middle, new(1.7f, 1.7f, 0.3f), light);
        for (var i = 0; i < 24; i++)
        {
            // Eight signs of three lines each, whole or broken.
            var (angle, away, broken) = (i / 3 * MathF.Tau / 8, 4.4f + i % 3 * 0.75f, (i / 3 >> i % 3 & 1) * 0.04f);
            foreach (var side in BothSides)
            {
                mesh.Streak(Vector3.UnitZ, At(angle + side * broken, away), At(angle + side * 0.22f, away), 0.42f, Gold);
            }
        }
        var random = new Random(3);
        foreach (var start in new[] { 0.4f, 1.9f, 3.5f, 5 })
        {
            var (from, angle) = (At(start, 0.8f) + Vector3.UnitZ * 0.3f, start);
            for (var away = 2f; away < 7; away += 0.95f)
            {
                var to = At(angle += random.Offset(0.2f), away) + Vector3.UnitZ * 0.3f;
                mesh.Streak(Vector3.UnitZ, from, to, 0.42f - away * 0.035f, light);
                from = to;
            }
        }
    }))
    { Versions = 1, Distances = [], Parts = [Part.Block(0, 0, 6, 1.2f)], Lights = [new(0, 4.6f, 2)] };

    /// <summary>Gold lines in the floor that lead from the stair to the last court, with a ring in each of the first two.</summary>
    public static readonly Model Runner = new("goldlines", Of(mesh =>
    {
        var (y, gold) = (0.06f, Gold with { Glow = 0.45f, Sheen = 0.3f });
        foreach (var (from, to) in new[] { (0f, 19.3f), (30.7f, 47.3f), (58.7f, 75.5f) })
        {
            foreach (var side in BothSides) mesh.Streak(Vector3.UnitY, new(side * 1.9f, y, from), new(side * 1.9f, y, to), 0.12f, gold);
        }
        foreach (var z in new[] { 25, 53 })
        {
            foreach (var radius in new[] { 6.1f, 5.5f }) mesh.Inlay(new(0, y, z), radius, radius - 0.14f, gold);
            mesh.Inlay(new(0, y, z), 2, 1.8f, gold, 4);
        }
    }))
    { Versions = 1, Distances = [], IsFloor = true };

    /// <summary>The way down; it climbs away from its front.</summary>
    public static readonly Model Stair = new("vaultstair", Of(mesh => RoyalKit.Flight(mesh, default, 9, 12, 8, Lacquer, Black.Shade(1.5f))))
    { Versions = 1, Distances = [], Parts = [Part.Block(0, -6, 4.5f, 6)] };
}
