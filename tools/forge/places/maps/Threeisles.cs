using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Three equal isles around a fourth, on a bright morning; bridges lead to the middle, sandbars to the neighbours.</summary>
public sealed class Threeisles : MapPlan
{
    private const float Beach = 0.7f;

    private static readonly Vector2 Middle = new(60, 60);
    private static readonly Vector2[] Isles = [new(60, 102), new(24, 39), new(96, 39)], Bars = [new(36, 74), new(60, 32), new(84, 74)];

    public override string Name => "threeisles";

    public override (Vector3 From, Vector3 To) View => Behind(60, 102, 180);

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.7f, 0.66f, 0.25f), SunTint = Colour.Parse("FFFCF0"), ShadeTint = Colour.Parse("90A8D0"),
        SkyTop = Colour.Parse("2C8CE0"), SkyLow = Colour.Parse("C0ECF8"), Fog = Colour.Parse("BCE4F4"), FogGlow = Colour.Parse("FFFAE4"),
        FogRange = new Vector4(70, 460, 5, 0.1f), Clouds = 0.9f, Shallow = Colour.Parse("58ECD4"), Deep = Colour.Parse("10A4C4"),
        WaterGlow = 0.6f,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("7CBC5C", "A4CC68", "70B060");

    public override (string Earth, string Stone, string Bed)? Soil => ("FAF2DC", "DCD8C8", "D8ECD0");

    public override (float X, float Z)[] Spots => [.. Isles.Concat(Bars).Append(Middle).Select(at => (at.X, at.Y))];

    public override float? Water => 0;

    public override bool IsSea => true;

    protected override float Shape(float x, float z)
    {
        var inland = Inland(x, z);
        var height = inland > 0 ? Beach * Ease(inland / 2.5f) : inland * 0.16f;
        foreach (var isle in Isles) height += 1.3f * Ease((11 - Away(x, z, isle.X, isle.Y)) / 6);
        for (var i = 0; i < Bars.Length; i++)
        {
            var aside = MathF.Min(Beside(x, z, Isles[i], Bars[i]), Beside(x, z, Bars[i], Isles[(i + 1) % Isles.Length]));
            var bar = MathF.Max(1.8f - aside, 6 - Away(x, z, Bars[i].X, Bars[i].Y)) + Hills(x * 6, z * 6) * 0.4f;
            height = MathF.Max(height, MathF.Min(0.25f, bar * 0.28f));
        }
        return MathF.Max(height, -1.8f);
    }

    /// <summary>Sand, but for the heart of each isle.</summary>
    public override float Bare(float x, float z) => Ease((6 - Inland(x, z) + Hills(x * 5, z * 5)) / 2.5f);

    public override float Paved(float x, float z) => Ease(5.5f - Away(x, z, Middle.X, Middle.Y));

    public override void Decorate(Node root, Terrain ground)
    {
        ground.RoundPaving = new Vector3(Middle, 4.8f);
        Cover(root, ground, "grass", Plants.Grass(1, height: 0.3f), 4, 32);
        Cover(root, ground, "thrift", Plants.Flower(0xFF8CA8), 0.3f, 26).Patchy = 0.8f;
        Birds(root, "gulls", "FFFFFF", 0.3f, new Vector3(2, 0.1f, -1.5f), 14, new Vector3(40, 6, 40));
    }

    protected override void Furnish()
    {
        Horizon(Peaks.Mountains(71, 170, 12, 0x5CA078, 0xC4CCC8));
        foreach (var (i, isle) in Isles.Index()) Isle(isle, CoastKit.Sides[i]);
        Put(CoastKit.Lighthouse, 60, 50.5f, 0, 0.95f);
        foreach (var turn in new[] { 60, 300 })
        {
            var (x, z) = Towards(Middle.X, Middle.Y, turn, 10.5f);
            Put(Kit.OldPine, x, z, turn, 1.2f);
            Put(Kit.Boulders[turn % 4], x + 1.5f, z - 1, turn, 1.6f, 0.25f);
        }
        var random = new Random(13);
        for (var i = 0; i < 130; i++)
        {
            var (x, z) = Towards(Middle.X, Middle.Y, i * 137.5f, 30 + i * 0.8f);
            var size = 0.7f + random.NextSingle() * 0.7f + i * 0.004f;
            if (Shape(x, z) < -1.3f && Away(x, z, 60, 120) > 14 && (i < 40 || i % 3 == 0))
            {
                Put(CoastKit.Stacks[i / 3 % 3], x, z, 20 + i % 5 * 14, size);
            }
        }
    }

    private static float Inland(float x, float z)
    {
        var inland = 14.5f - Away(x, z, Middle.X, Middle.Y);
        foreach (var isle in Isles) inland = MathF.Max(inland, 14 - Away(x, z, isle.X, isle.Y));
        return inland + Hills(x * 4, z * 4) * 0.4f;
    }

    private void Isle(Vector2 isle, (Model Banner, Model Tent) side)
    {
        var inwards = MathF.Atan2(Middle.X - isle.X, Middle.Y - isle.Y) * 180 / MathF.PI;
        var (x, z) = Towards(isle.X, isle.Y, inwards, 21);
        Put(CoastKit.Bridge, x, z, inwards + 90, raise: Beach - 0.1f - Height(x, z));
        Way(1.3f, (isle.X, isle.Y), Towards(isle.X, isle.Y, inwards, 10));
        Hear("stream", x, z);
        foreach (var way in Sketch.BothSides)
        {
            foreach (var (model, turn, far) in new[] { (side.Banner, 32, 7.5f), (side.Tent, 105, 7.5f), (Kit.Pine, 68, 8),
                (Kit.OldPine, 135, 9.5f),
                (Kit.Azalea, 55, 6.5f), (Kit.Boulders[1], 52, 11.5f), (Kit.Boat, 95, 13) })
            {
                var at = Towards(isle.X, isle.Y, inwards + way * turn, far);
                Put(model, at.X, at.Z, model == side.Banner ? inwards : inwards + way * turn + 180);
            }
        }
    }
}
