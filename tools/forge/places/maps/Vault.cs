using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A roofless temple far below the ground: three courts behind each other, and at their end the great seal.</summary>
public sealed class Vault : MapPlan
{
    private static readonly (float South, float North, float Half)[] Courts = [(6, 46, 14), (46, 74, 14), (74, 113, 18)];

    public override string Name => "vault";

    public override (Vector3 From, Vector3 To) View => Behind(60, 16, 0);

    public override string Ambience => "cave";

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.3f, 0.85f, -0.42f), Disc = -Vector3.UnitY, SunTint = Colour.Parse("FFD8A4"), ShadeTint = Colour.Parse("8C6468"),
        SkyTop = Colour.Parse("0C0604"), SkyLow = Colour.Parse("2C180C"), Fog = Colour.Parse("5C3414"), FogGlow = Colour.Parse("E8A040"),
        FogRange = new Vector4(26, 240, 6, 0.45f), Clouds = 0, Lamps = 2.4f,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("3C2C28", "44302C", "30241F");

    public override (string Earth, string Stone, string Bed)? Soil => ("44342C", "464660", "30241F");

    public override (float X, float Z)[] Spots => [(60, 16), (60, 12), (60, 32), (60, 60), (60, 92), (60, 106)];

    public override bool Carries(float x, float z) => Outside(x, z) < 0;

    public override float Paved(float x, float z) => Outside(x, z) < 1 ? 1 : 0;

    public override void Decorate(Node root, Terrain ground)
    {
        (ground.RoundPaving, ground.Swept, ground.Polished) = (new Vector3(60, 92, 9.6f), true, true);
        Afloat(root, "golddust", "FFD060", 0.045f, new Vector3(0.04f, -0.06f, 0.03f), 320, glows: true);
    }

    protected override float Shape(float x, float z)
    {
        var beyond = Outside(x, z) - 5 + Hills(x * 5, z * 5) * 0.8f;
        return 13 * Ease(beyond / 6) + 12 * Ease((beyond - 9) / 10);
    }

    protected override void Furnish()
    {
        Put(CryptKit.Stair, 60, 7);
        Put(CryptKit.Seal, 60, 112, 180);
        Put(CryptKit.Runner, 60, 7);
        foreach (var (south, north, half) in Courts)
        {
            foreach (var side in Sketch.BothSides)
            {
                Line(CryptKit.Wall, new(60 + side * half, south), new(60 + side * half, north), 4);
                Line(CryptKit.Wall, new(60 + side * 4.6f, south), new(60 + side * half, south), 3.5f);
            }
            if (south > Courts[0].South) Put(CryptKit.Gate, 60, south, 180);
            for (var z = north - 4; z > south + 2; z -= 7) Pair(CryptKit.Column, half - 2.2f, z);
            Pair(CryptKit.Brazier, 5.6f, north - 2.2f, 0, 1.3f);
            Pair(CryptKit.Bell, half - 2.4f, north - 14.5f, 90);
            foreach (var z in new[] { north - 7.5f, north - 21.5f }) Pair(CryptKit.Brazier, half - 2.2f, z);
            foreach (var z in new[] { south + 2.2f, north - 2 }) Pair(CryptKit.Coins, half - 4.8f, z, z * 9, 1.3f);
        }
        Line(CryptKit.Wall, new(42, 113), new(78, 113), 4);
        Pair(CryptKit.Brazier, 4, 20);
        Pair(CryptKit.Column, 7, 22);
        Pair(CryptKit.Coins, 6.4f, 19.5f, 40, 0.8f);
        foreach (var (aside, z, size) in new[] { (8.5f, 110f, 2.4f), (14f, 107f, 1.8f), (3f, 110.2f, 1.2f) })
        {
            Pair(CryptKit.Coins, aside, z, z * 7, size);
        }
    }

    /// <summary>How far beyond the walls a place lies.</summary>
    private static float Outside(float x, float z)
    {
        var least = float.MaxValue;
        foreach (var (south, north, half) in Courts)
        {
            least = MathF.Min(least, MathF.Max(MathF.Abs(x - 60) - half, MathF.Max(south - z, z - north) - 0.1f));
        }
        return least;
    }
}
