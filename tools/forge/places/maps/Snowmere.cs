using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A frozen lake in a bowl of snow, on a still morning; beyond it a shrine and a mine.</summary>
public sealed class Snowmere : MapPlan
{
    private static readonly Vector2 Lake = new(62, 60);

    public override string Name => "snowmere";

    public override (Vector3 From, Vector3 To) View => Behind(60, 18, 0);

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.78f, 0.42f, -0.45f), Disc = new Vector3(0.5f, 0.16f, 0.85f), SunTint = Colour.Parse("FFE8E2"),
        ShadeTint = Colour.Parse("8496D2"), SkyTop = Colour.Parse("7C9CD4"), SkyLow = Colour.Parse("FCD8D4"), Fog = Colour.Parse("DCD8EC"),
        FogGlow = Colour.Parse("FFDCD0"), FogRange = new Vector4(44, 330, 8, 0.35f), Clouds = 0.45f, Lamps = 0.3f,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("EEF2FC", "FCFCFF", "F2F4FC");

    public override (string Earth, string Stone, string Bed)? Soil => ("CED4E6", "8C94AC", "FFFFFF");

    public override (float X, float Z)[] Spots => [(55, 26), (62, 60), (30, 88), (94, 90)];

    protected override float Shape(float x, float z)
    {
        var away = Away(x, z, Lake.X, Lake.Y);
        var drifts = MathF.Max(0, Hills(x * 2.2f, z * 2.2f) + 0.7f) * 0.45f;
        var south = Ease((50 - z) / 20) * Ease((away - 20) / 26) * 3.2f;
        return 0.4f + south + (drifts + 0.5f) * Ease((away - 22) / 14) + (9 + Hills(x, z) * 4) * Ease((away - 50) / 50) + Rim(x, z);
    }

    protected override float Flow(float x, float z, float height) =>
        height * Ease((Away(x, z, Lake.X, Lake.Y) - 17.4f + Hills(x * 5, z * 5) * 0.5f) / 3.5f);

    public override float Bare(float x, float z) => Ease((5.5f - Away(x, z, 54, 25)) / 3);

    public override void Decorate(Node root, Terrain ground)
    {
        var stalks = Cover(root, ground, "stalks", Plants.Grass(4, 0xB49C78, 0.4f, 4, 0.3f), 0.35f, 30);
        (stalks.Patchy, stalks.Lowest) = (0.95f, 0.3f);
        Afloat(root, "snow", "FFFFFF", 0.045f, new Vector3(0.12f, -0.5f, -0.08f), 420);
    }

    protected override void Furnish()
    {
        Horizon(Peaks.Mountains(31, shoulders: 0xFFFFFF, flanks: 0x9CA8CC));
        Way(1.3f, (60, -18), (60, 10), (60, 22), (61, 35));
        Way(1.1f, (61, 35), (47, 40), (38, 54), (38, 70), (34, 81), (30, 88));
        Way(1.1f, (61, 35), (77, 40), (86, 54), (86, 70), (91, 82), (94, 90));
        Way(1, (36, 77), (48, 85), (62, 87), (76, 85), (89, 78));
        Clear(Lake.X, Lake.Y, 19);
        Clear(60, 12, 5);
        Clear(30, 88, 6);
        Clear(94, 88, 6);
        Camp();
        Landmarks();
        foreach (var (x, z, size) in new[] { (66f, 27f, 1.35f), (52f, 34f, 1.3f), (73f, 34f, 1.5f), (42f, 60f, 1.3f), (82f, 61f, 1.4f),
            (54f, 80f, 1.6f), (72f, 80f, 1.5f), (37f, 91f, 1.5f), (21f, 86f, 1.4f) })
        {
            Put((int)x % 2 == 0 ? WinterKit.Plum : WinterKit.OldPlum, x, z, x * 40, size);
        }
        Model[] woods = [WinterKit.Fir, WinterKit.TallFir, WinterKit.Fir, WinterKit.TallFir, WinterKit.Pine, WinterKit.OldPine];
        // The view from the camp to the lake stays open.
        bool Wooded(float x, float z) => Away(x, z, Lake.X, Lake.Y) > 29 && !(MathF.Abs(x - 61) < 10 && z is > 5 and < 45);
        Plant(5, woods, 760, (x, z) => Wooded(x, z) && (Hills(x * 2, z * 2) > -0.2f || !IsInside(x, z)), 1, 1.9f);
        Plant(6, [WinterKit.Plum, WinterKit.OldPlum], 60, (x, z) => Wooded(x, z) && IsInside(x, z), 1, 1.4f);
        Plant(7, WinterKit.Boulders, 240, IsInside, 0.7f, 2.2f, 0.8f);
        Put(WinterKit.Ice, Lake.X, Lake.Y);
        for (var i = 0; i < 30; i++)
        {
            var (x, z) = Towards(Lake.X, Lake.Y, i * 137.5f, 3 * MathF.Sqrt(i + 1));
            Put(Kit.DrownedLantern, x, z, i * 50, 1.5f + i % 3 * 0.3f, raise: -0.12f - i % 3 * 0.05f);
        }
    }

    private void Camp()
    {
        Put(WinterKit.Tent, 51.5f, 22, 70);
        Put(WinterKit.Hut, 49.5f, 28, 110);
        Put(Kit.Fire, 55.5f, 23.6f);
        Put(Kit.Pelts, 54, 30.4f, 170);
        Put(WinterKit.Crate, 53.4f, 19.6f, 25);
        foreach (var (x, z) in new[] { (63f, 24f), (58f, 33f), (64.4f, 33f) }) Put(WinterKit.StoneLantern, x, z);
        Put(WinterKit.Boat, 70, 43.5f, 60);
    }

    private void Landmarks()
    {
        Put(WinterKit.Shrine, 26, 98, 160, 0.75f);
        foreach (var (x, z, turn) in new[] { (22f, 89.5f, 120f), (35f, 94f, 200), (23f, 82f, 80) }) Put(WinterKit.Pages, x, z, turn, 1.3f);
        // Far enough from the shrine for the view on whoever fights there.
        Put(WinterKit.Gate, 37.8f, 63, 0, 0.85f);
        Put(WinterKit.Mine, 96, 95, 200);
        for (var i = 0; i < 4; i++) Put(WinterKit.Crate, 100 + i % 2 * 0.8f, 89 + i * 0.5f, i * 30, 1.2f);
        Put(WinterKit.Pagoda, 74, 104, 195, 1.15f);
        Put(WinterKit.Pavilion, 46, 78, 130);
    }
}
