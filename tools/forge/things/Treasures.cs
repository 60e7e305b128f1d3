using System.Numerics;

namespace Lantern.Forge;

/// <summary>What floats beside whoever has earned it.</summary>
public static class Treasures
{
    /// <summary>A lotus of glass that shines by itself, under a roof of bronze.</summary>
    public static MeshBuilder LotusLamp()
    {
        var mesh = new MeshBuilder();
        Paint bronze = Paint.Of(0xB98B45, 0.8f), glass = Paint.Of(0xFFD9A0, 0.6f, 0.85f), petal = Paint.Of(0xF4A9BC, 0.5f, 0.3f);
        const float middle = 1.2f;
        mesh.Ball(new(0, middle, 0), new Vector3(0.13f, 0.17f, 0.13f), glass, 12);
        for (int ring = 0; ring < 2; ring++)
        {
            for (int i = 0; i < 8; i++)
            {
                var (x, z) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / 8);
                Vector3 way = new(x, 0, z), low = new(0, middle - 0.2f, 0);
                mesh.Strand(0.075f, 0.008f, way, t => Paint.Mix(petal.Shade(0.8f), petal, t),
                    low, low + way * (0.15f + ring * 0.06f) + new Vector3(0, 0.05f, 0), low + way * (0.2f + ring * 0.12f) + new Vector3(0, 0.22f - ring * 0.09f, 0));
            }
        }
        mesh.Loft([
            new(new(0, middle + 0.16f, 0), 0.2f, bronze), new(new(0, middle + 0.19f, 0), 0.19f, bronze.Shade(1.1f)), new(new(0, middle + 0.24f, 0), 0.08f, bronze),
            new(new(0, middle + 0.31f, 0), 0.02f, bronze)], 8, Vector3.UnitZ);
        mesh.Ball(new(0, middle + 0.33f, 0), 0.025f, glass, 8);
        mesh.Loft([
            new(new(0, middle - 0.2f, 0), 0.05f, bronze), new(new(0, middle - 0.26f, 0), 0.02f, bronze), new(new(0, middle - 0.28f, 0), 0.026f, petal),
            new(new(0, middle - 0.5f, 0), 0.034f, petal.Shade(0.85f))], 8, Vector3.UnitZ);
        return mesh;
    }

    /// <summary>A young dragon in a rising coil around the origin, its pearl before its jaws.</summary>
    public static MeshBuilder Dragon()
    {
        const int links = 44;
        var mesh = new MeshBuilder();
        Paint scales = Paint.Of(0x2FA88C, 0.7f, 0.12f), gold = Paint.Of(0xF2C45C, 0.7f, 0.3f), mane = Paint.Of(0xE2553A, 0.4f, 0.2f);
        var up = Vector3.UnitY;
        Vector3 At(float along)
        {
            var (x, z) = MathF.SinCos(along * 4.6f);
            return new Vector3(x * 0.92f, -0.35f + along * 0.95f + 0.13f * MathF.Sin(along * 17), z * 0.92f);
        }
        float Thick(float along) => 0.012f + 0.072f * MathF.Sin(MathF.Min(along * 2.3f, 2.1f));
        Vector3 Ahead(float along) => Vector3.Normalize(At(along + 0.01f) - At(along - 0.01f));

        var spine = Enumerable.Range(0, links + 1).Select(i => i / (float)links).ToArray();
        mesh.Loft([.. spine.Select((along, i) => new Ring(At(along), Thick(along), scales.Shade(i % 2 == 0 ? 1.08f : 0.88f)))], 8, up);
        mesh.Loft([.. spine.Select(along => new Ring(At(along) - up * (Thick(along) * 0.42f), Thick(along) * 0.72f, gold))], 6, up);
        foreach (var along in spine.Where((_, i) => i % 2 == 0))
        {
            mesh.Tube(At(along), At(along) + up * (Thick(along) + 0.07f) - Ahead(along) * 0.05f, 0.04f, 0.002f, mane, 4);
        }
        Vector3 head = At(1), way = Vector3.Normalize(Ahead(1) with { Y = 0 }), aside = Vector3.Cross(up, way);
        mesh.Ball(head + way * 0.03f, 0.105f, scales, 10);
        mesh.Tube(head + way * 0.06f, head + way * 0.27f + up * 0.01f, 0.08f, 0.05f, scales);
        mesh.Ball(head + way * 0.27f + up * 0.02f, 0.056f, scales, 8);
        mesh.Tube(head - up * 0.05f, head + way * 0.22f - up * 0.11f, 0.055f, 0.025f, gold);
        mesh.Ball(head + way * 0.46f - up * 0.02f, 0.06f, Paint.Of(0xFFF0C8, 0.8f, 1), 10);
        for (var side = -1; side <= 1; side += 2)
        {
            Vector3 Off(float out_, float high, float ahead) => aside * (side * out_) + up * high + way * ahead;
            mesh.Ball(head + Off(0.072f, 0.055f, 0.09f), 0.026f, Paint.Of(0xFFE070, 0.8f, 1), 8);
            mesh.Tube(head + Off(0.04f, 0.07f, 0), head + Off(0.1f, 0.27f, -0.17f), 0.022f, 0.005f, gold, 5);
            mesh.Tube(head + Off(0.07f, 0.17f, -0.08f), head + Off(0.09f, 0.26f, -0.02f), 0.014f, 0.004f, gold, 5);
            mesh.Strand(0.01f, 0.008f, up, gold, head + Off(0.04f, 0, 0.27f), head + Off(0.17f, 0.04f, 0.2f), head + Off(0.22f, -0.06f, -0.02f));
            for (var lock_ = -1; lock_ <= 1; lock_++) mesh.Tube(head + Off(0.05f, lock_ * 0.04f, 0), head + Off(0.17f, lock_ * 0.11f, -0.17f), 0.05f, 0.003f, mane, 5);
            mesh.Strand(0.06f, 0.012f, up, mane, At(0.02f), At(0) - Ahead(0) * 0.08f + up * (side * 0.05f), At(0) - Ahead(0) * 0.26f + up * (side * 0.07f));
            foreach (var along in new[] { 0.36f, 0.76f })
            {
                Vector3 outward = Vector3.Cross(up, Ahead(along)) * side, knee = At(along) + outward * 0.14f - up * 0.08f - Ahead(along) * 0.06f;
                var foot = knee - up * 0.08f + Ahead(along) * 0.09f;
                mesh.Tube(At(along), knee, 0.04f, 0.026f, scales, 6);
                mesh.Tube(knee, foot, 0.026f, 0.018f, scales, 6);
                for (var claw = -1; claw <= 1; claw++) mesh.Tube(foot, foot + Ahead(along) * 0.06f + outward * (claw * 0.04f) - up * 0.03f, 0.014f, 0.002f, gold, 4);
            }
        }
        return mesh;
    }

    /// <summary>A pennant on a pole that is carried on the back; it flies behind its bearer.</summary>
    public static MeshBuilder Banner()
    {
        const int rows = 9;
        var mesh = new MeshBuilder { Sway = place => MathF.Max(0, -0.08f - place.Z) * 0.22f };
        Paint wood = Paint.Of(0x4A3028, 0.5f), gold = Paint.Of(0xE8B850, 0.8f), silk = Paint.Of(0xC22E2A, 0.35f, 0.1f);
        mesh.Tube(new(0, -0.35f, -0.06f), new(0, 1.55f, -0.06f), 0.018f, wood);
        mesh.Tube(new(0, 1.55f, -0.06f), new(0, 1.76f, -0.06f), 0.035f, 0.002f, gold);
        mesh.Ball(new(0, 1.53f, -0.06f), 0.045f, silk, 8);
        foreach (var side in new[] { -1, 1 })
        {
            Vector3 At(float out_, float high, float lift) =>
                new(side * (0.004f + lift) + 0.05f * MathF.Sin(out_ * 7) * out_, 1.1f - 0.12f * out_ + high * 0.38f * (1 - out_ * 0.94f), -0.07f - out_ * 0.95f);
            void Cloth(float low, float high, float lift, Paint paint) => mesh.Sheet(
                Enumerable.Range(0, rows).Select(i => i / (rows - 1f)).Select(out_ => new[] { At(out_, side > 0 ? high : low, lift), At(out_, side > 0 ? low : high, lift) }),
                paint, around: false);
            Cloth(-1, 1, 0, gold);
            Cloth(-0.78f, 0.78f, 0.003f, silk);
            mesh.Hoop(At(0.24f, 0, 0.004f), Vector3.UnitX, 0.11f, 0.016f, gold);
        }
        return mesh;
    }
}
