using System.Numerics;

namespace Lantern.Forge;

/// <summary>What lies on the ground after a fight, a stone over a fallen boss, a bowl, and a figure that stands in for somebody.</summary>
public static class Drops
{
    private static readonly Paint Gold = Paint.Of(0xE8B84A, 0.9f, 0.15f), Wood = Paint.Of(0x8A5A3A, 0.3f), Red = Paint.Of(0xB23A30, 0.3f);

    /// <summary>A cloth tied over something; the colour of the ribbon says how good it is.</summary>
    public static MeshBuilder Bundle(int cloth, int ribbon)
    {
        var mesh = new MeshBuilder();
        Paint paint = Paint.Of(cloth), band = Paint.Of(ribbon, 0.6f, 0.2f);
        mesh.Loft([
            new(new(0, 0.01f, 0), 0.13f, paint.Shade(0.7f)), new(new(0, 0.06f, 0), 0.17f, paint), new(new(0, 0.14f, 0), 0.15f, paint),
            new(new(0, 0.2f, 0), 0.06f, paint.Shade(0.9f)), new(new(0, 0.215f, 0), 0.04f, paint)], 14, Vector3.UnitZ);
        for (int i = 0; i < 4; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 4 + 0.4f);
            mesh.Strand(0.04f, 0.012f, Vector3.UnitY, paint.Shade(0.95f),
                new(0, 0.21f, 0), new(x * 0.07f, 0.27f, z * 0.07f), new(x * 0.15f, 0.24f, z * 0.15f));
        }
        mesh.Hoop(new(0, 0.215f, 0), Vector3.UnitY, 0.045f, 0.014f, band, 12);
        return Baked(mesh);
    }

    public static MeshBuilder Coins()
    {
        var mesh = new MeshBuilder();
        for (int i = 0; i < 11; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.4f);
            float away = 0.05f + 0.011f * i, y = i < 4 ? 0.045f : 0.015f;
            mesh.Place = Matrix4x4.CreateRotationX(0.15f * (i % 3 - 1)) * Matrix4x4.CreateTranslation(x * away, y, z * away);
            mesh.Tube(new(0, -0.008f, 0), new(0, 0.008f, 0), 0.052f, Gold, 14);
            mesh.Box(new(0, 0.009f, 0), new(0.026f, 0.004f, 0.026f), Gold.Shade(0.5f));
        }
        mesh.Place = Matrix4x4.Identity;
        return Baked(mesh);
    }

    /// <summary>A boat of gold.</summary>
    public static MeshBuilder Ingot()
    {
        var mesh = new MeshBuilder();
        mesh.Loft([
            new(new(-0.17f, 0.13f, 0), 0.03f, 0.02f, Gold), new(new(-0.12f, 0.08f, 0), 0.07f, 0.045f, Gold),
            new(new(0, 0.055f, 0), 0.085f, 0.055f, Gold),
            new(new(0.12f, 0.08f, 0), 0.07f, 0.045f, Gold), new(new(0.17f, 0.13f, 0), 0.03f, 0.02f, Gold)], 12, Vector3.UnitY);
        mesh.Ball(new(0, 0.1f, 0), new Vector3(0.075f, 0.055f, 0.062f), Gold.Shade(1.05f), 12);
        return Baked(mesh);
    }

    /// <summary>A calabash that holds medicine.</summary>
    public static MeshBuilder Gourd()
    {
        var mesh = new MeshBuilder();
        Paint skin = Paint.Of(0xC9884A, 0.6f);
        mesh.Loft([
            new(new(0, 0.005f, 0), 0.05f, skin), new(new(0, 0.07f, 0), 0.105f, skin), new(new(0, 0.15f, 0), 0.06f, skin),
            new(new(0, 0.175f, 0), 0.045f, skin), new(new(0, 0.225f, 0), 0.062f, skin), new(new(0, 0.275f, 0), 0.025f, skin),
            new(new(0, 0.3f, 0), 0.018f, skin.Shade(0.7f))], 14, Vector3.UnitZ);
        mesh.Hoop(new(0, 0.172f, 0), Vector3.UnitY, 0.05f, 0.011f, Red, 12);
        mesh.Tube(new(0, 0.295f, 0), new(0, 0.325f, 0), 0.016f, Red, 8);
        return Baked(mesh);
    }

    public static MeshBuilder Scroll()
    {
        var mesh = new MeshBuilder();
        Paint paper = Paint.Of(0xF2E6C8);
        mesh.Tube(new(-0.15f, 0.05f, 0), new(0.15f, 0.05f, 0), 0.045f, paper, 14);
        mesh.Tube(new(-0.2f, 0.05f, 0), new(0.2f, 0.05f, 0), 0.018f, Wood, 8);
        mesh.Tube(new(-0.03f, 0.05f, 0), new(0.03f, 0.05f, 0), 0.049f, Red, 14);
        return Baked(mesh);
    }

    public static MeshBuilder Gem()
    {
        var mesh = new MeshBuilder();
        Paint jade = Paint.Of(0x58D8B0, 0.9f, 0.45f);
        for (int i = 0; i < 3; i++)
        {
            var turned = Matrix4x4.CreateRotationZ((i - 1) * 0.4f) * Matrix4x4.CreateRotationY(i * 1.3f);
            mesh.Place = turned * Matrix4x4.CreateTranslation((i - 1) * 0.06f, 0.02f, i % 2 * 0.05f);
            mesh.Rock(new(0, 0.08f, 0), new(0.045f, 0.1f + 0.03f * (i % 2), 0.045f), jade.Shade(0.85f + i * 0.1f), 7 + i, 0.05f, 1.6f, 6);
        }
        mesh.Place = Matrix4x4.Identity;
        return Baked(mesh);
    }

    public static MeshBuilder Gravestone()
    {
        var mesh = new MeshBuilder();
        Paint stone = Paint.Of(0x8C9290, 0.15f), moss = Paint.Of(0x6E8A58, 0.1f);
        mesh.Rock(new(0, 0.12f, 0), new(0.62f, 0.14f, 0.42f), stone.Shade(0.8f), 3, 0.08f, 4);
        mesh.Rock(new(0, 0.78f, 0), new(0.4f, 0.62f, 0.12f), stone, 5, 0.03f, 5);
        mesh.Box(new(0, 0.82f, 0.12f), new(0.42f, 0.72f, 0.03f), stone.Shade(1.12f));
        for (int line = 0; line < 4; line++)
        {
            mesh.Box(new(0, 1.06f - line * 0.16f, 0.14f), new(0.12f - line % 2 * 0.03f, 0.07f, 0.012f), Paint.Of(0x3A3E40));
        }
        for (int i = 0; i < 6; i++)
        {
            mesh.Ball(new((i - 2.5f) * 0.2f, 0.03f, 0.36f + i % 2 * 0.06f), new Vector3(0.09f, 0.06f, 0.08f), moss, 7, true);
        }
        return Baked(mesh);
    }

    /// <summary>Somebody whose body is still on its way, or left out on a slow machine: in one colour, and cheap to draw.</summary>
    public static MeshBuilder LayFigure()
    {
        var mesh = new MeshBuilder();
        var clay = Paint.Of(0x9FB4BC, 0.1f);
        Ring At(float y, float width, float depth) => new(new Vector3(0, y, 0), width, depth, clay);
        mesh.Loft([
            At(0.02f, 0.25f, 0.21f), At(0.5f, 0.19f, 0.16f), At(0.95f, 0.14f, 0.11f), At(1.3f, 0.2f, 0.12f), At(1.42f, 0.1f, 0.08f),
            At(1.52f, 0.05f, 0.05f)], 10, Vector3.UnitZ);
        mesh.Ball(new(0, 1.63f, 0), new Vector3(0.1f, 0.13f, 0.11f), clay, 10);
        foreach (var side in (int[])[-1, 1])
        {
            mesh.Tube(new(side * 0.19f, 1.34f, 0), new(side * 0.27f, 0.85f, 0.05f), 0.06f, 0.045f, clay, 6);
        }
        return Baked(mesh);
    }

    public static MeshBuilder Bowl()
    {
        var mesh = new MeshBuilder();
        Paint glaze = Paint.Of(0xDCEFE8, 0.8f), soup = Paint.Of(0xC9783A, 0.7f);
        Ring At(float y, float r, Paint paint) => new(new Vector3(0, y, 0), r, paint);
        mesh.Loft([
            At(0, 0.03f, glaze), At(0.015f, 0.035f, glaze), At(0.03f, 0.05f, glaze), At(0.075f, 0.075f, glaze), At(0.075f, 0.068f, glaze),
            At(0.062f, 0.062f, soup), At(0.061f, 0.002f, soup)], 16, Vector3.UnitZ);
        return Baked(mesh);
    }

    private static MeshBuilder Baked(MeshBuilder mesh)
    {
        Occlusion.Bake(mesh, 0.025f, 0.35f);
        return mesh;
    }
}
