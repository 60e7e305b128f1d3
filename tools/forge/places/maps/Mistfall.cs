using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A forest road into the hills, past a lake, to the pagoda where the seal lay.</summary>
public class Mistfall : MapPlan
{
    private static readonly Vector2 Lake = new(77, 81.25f);

    public override string Name => "mistfall";

    public override (Vector3 From, Vector3 To) View => (new(58.5f, 3.5f, 53), new(57, 1.8f, 66));

    public override float? Water => -0.55f;

    public override bool Swims => true;

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.62f, 0.62f, -0.38f), SunTint = Colour.Parse("FFF2DC"), Fog = Colour.Parse("D2E0D4"),
        FogRange = new Vector4(20, 190, 9, 0.85f),
    };

    protected override float Shape(float x, float z)
    {
        float away = Away(x, z, 60, 60), hills = Hills(x - 20, 40 - z);
        return hills * 0.75f * Ease((Shore(x, z) - 9) / 6) + (11 + hills * 4) * Ease((away - 44) / 60) * Ease((Shore(x, z) - 12) / 20)
            + Rim(x, z);
    }

    protected override float Flow(float x, float z, float height)
    {
        var shore = Shore(x, z);
        // No pond may stay behind in the hollows.
        return MathF.Max(height, -0.25f) * Ease((shore - 9.5f) / 4) - 1.8f * Ease((10.8f - shore) / 3.8f);
    }

    public override float Bare(float x, float z) => Ease((11.2f - Shore(x, z)) / 1.6f) * 0.9f;

    protected override void Furnish()
    {
        Details.Add(new Detail("mountains", Peaks.Mountains(8).ToMesh(), Toon.Plain, new Vector3(60, 0, 60)));
        Way(1.6f, (55, -18), (56, 12), (61, 30), (60, 45), (57, 56), (56.4f, 66), (56, 75), (57, 84), (60, 96), (62, 108), (63, 138));
        Way(1.1f, (57.5f, 84), (51, 87), (46.5f, 89));
        Landmarks();
        HuntersCamp();
        Forest(new Random(5));
    }

    protected static float Shore(float x, float z) => Vector2.Distance(new(x, z * 0.8f), new(Lake.X, Lake.Y * 0.8f));

    private void Landmarks()
    {
        Put(Kit.Gate, 56, 75, 186, 0.95f);
        Put(Kit.SealPagoda, 43, 94, 150);
        Put(Kit.RedPavilion, 69, 78, 250, raise: Float(69, 78) + 0.12f);
        Put(Kit.LanternPost, 53.4f, 64, 172);
        Put(Kit.LanternPost, 53.2f, 69, 172);
        Put(Kit.LanternPost, 53, 20, 180);
        // What is left of the stair.
        Put(Kit.Gate, 62, 110, 184, 0.85f, -0.12f);
        foreach (var (x, z, size) in new[] { (59.2f, 106.6f, 0.8f), (65f, 107.4f, 1.1f), (66.2f, 109.6f, 0.6f), (58.4f, 111.5f, 1.2f),
            (64.6f, 113f, 0.7f) })
        {
            Put(Kit.Boulders[(int)(x * 3) % 4], x, z, x * 40, size);
        }
        for (var i = 0; i < 26; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var reach = 6.2f + 2.6f * (i * 7 % 10) / 10;
            Put(Kit.Lotus, Lake.X + cos * reach, Lake.Y + sin * reach / 0.8f, i * 40, 0.8f + i % 3 * 0.25f,
                raise: Float(Lake.X + cos * reach, Lake.Y + sin * reach / 0.8f));
        }
    }

    private void HuntersCamp()
    {
        Put(Kit.Fire, 62.5f, 24);
        Put(Kit.Tent, 65.4f, 25.6f, 235);
        Put(Kit.Pelts, 64.2f, 21.2f, 330);
        Put(Kit.Crate, 66.4f, 22.6f, 20);
        Put(Kit.BrownJar, 67.1f, 23.3f, 0, 0.9f);
    }

    private void Forest(Random random)
    {
        Put(Kit.Peach, 52.6f, 71.2f, 0, 1.4f);
        Put(Kit.Cherry, 61.2f, 77.5f, 70, 1.3f);
        Put(Kit.OldPine, 61.4f, 69.6f, 20, 1.35f);
        Put(Kit.Bamboo, 49.8f, 78.5f, 0, 1.1f);
        Put(Kit.Willow, 66.3f, 84.6f, 0, 1.1f);
        Put(Kit.Willow, 84.8f, 72.4f, 50, 1.2f);
        Model[] woods = [Kit.Fir, Kit.TallFir, Kit.Fir, Kit.TallFir, Kit.Fir, Kit.Pine, Kit.OldPine, Kit.Ash, Kit.Elm, Kit.Peach];
        bool Dry(float x, float z) => Shore(x, z) > 12.5f;
        // Whoever arrives from the town is looked at from the south, and no tree may stand between.
        static bool HidesNewcomer(float x, float z) => x is > 50 and < 62 && z is > 5 and < 21;
        bool IsWood(float x, float z) => Dry(x, z) && !HidesNewcomer(x, z) && (Hills(x * 2, z * 2) > -0.4f || !IsInside(x, z));
        Scatter(random, woods, 330, new(60, 60), 0, 82, IsWood, 0.8f, 1.5f);
        Scatter(random, woods, 260, new(60, 60), 62, 100, (x, z) => !IsInside(x, z), 0.9f, 1.5f);
        Scatter(random, [Kit.Bush, Kit.Bush, Kit.Azalea], 90, new(60, 60), 0, 62, Dry, 0.7f, 1.4f);
        Scatter(random, Kit.Boulders, 90, new(60, 60), 0, 62, (x, z) => Shore(x, z) > 10, 0.4f, 1.6f);
    }
}
