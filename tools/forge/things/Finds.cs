using System.Numerics;

namespace Lantern.Forge;

/// <summary>What lies about and can be gathered; a little brighter than the meadow around it.</summary>
public static class Finds
{
    public static MeshBuilder Mint()
    {
        var mesh = Swaying(0.1f);
        Paint leaf = Paint.Of(0x5FB07A, 0.3f), flower = Paint.Of(0xFFFFFF, 0.2f, 0.25f);
        for (int stalk = 0; stalk < 9; stalk++)
        {
            float height = 0.26f + 0.14f * (stalk * 5 % 4) / 3f;
            Vector3 way = Around(stalk * 2.4f, 0.05f + stalk * 0.012f), top = way * 2.2f + new Vector3(0, height, 0);
            mesh.Strand(0.01f, 0.01f, Vector3.UnitZ, leaf.Shade(0.8f), way, way * 1.5f + new Vector3(0, height * 0.5f, 0), top);
            for (int i = 0; i < 5; i++)
            {
                Vector3 root = Vector3.Lerp(way, top, 0.3f + i * 0.16f), side = Around(i * 2.6f + stalk, 1);
                var bend = root + side * 0.06f + new Vector3(0, 0.02f, 0);
                mesh.Strand(0.034f, 0.008f, Vector3.UnitY, leaf.Shade(0.85f + i * 0.05f), root, bend, root + side * 0.12f);
            }
            mesh.Ball(top + new Vector3(0, 0.015f, 0), new Vector3(0.022f, 0.035f, 0.022f), flower, 7);
        }
        return Baked(mesh);
    }

    public static MeshBuilder SnowLotus()
    {
        var mesh = Swaying(0.04f);
        Paint petal = Paint.Of(0xD6ECFA, 0.5f, 0.3f), leaf = Paint.Of(0x6FA8A0, 0.3f), heart = Paint.Of(0xFFE08A, 0.2f, 0.5f);
        for (int i = 0; i < 7; i++)
        {
            var way = Around(i * MathF.Tau / 7, 1);
            var bend = way * 0.2f + new Vector3(0, 0.05f, 0);
            mesh.Strand(0.09f, 0.012f, Vector3.UnitY, leaf.Shade(0.85f + i % 2 * 0.12f), way * 0.05f, bend, way * 0.34f);
        }
        for (int ring = 0; ring < 3; ring++)
        {
            for (int i = 0; i < 8; i++)
            {
                var way = Around((i + ring * 0.5f) * MathF.Tau / 8, 1);
                float open = 0.17f - ring * 0.045f, up = 0.09f + ring * 0.05f;
                mesh.Strand(0.05f, 0.01f, way, petal.Shade(0.9f + ring * 0.05f), new Vector3(0, 0.06f, 0) + way * 0.03f,
                    way * open + new Vector3(0, up, 0), way * open * 1.15f + new Vector3(0, up + 0.09f, 0));
            }
        }
        mesh.Ball(new Vector3(0, 0.15f, 0), new Vector3(0.04f, 0.035f, 0.04f), heart, 9);
        return Baked(mesh);
    }

    public static MeshBuilder Mushrooms()
    {
        var mesh = new MeshBuilder { Coarse = 2 };
        Paint cap = Paint.Of(0xC8402E, 0.6f), stem = Paint.Of(0xF2E6D0, 0.3f), dot = Paint.Of(0xFFF6E6, 0.3f, 0.15f);
        for (int i = 0; i < 8; i++)
        {
            float size = 0.7f + 0.5f * (i * 3 % 5) / 4f;
            var foot = Around(i * MathF.Tau / 8, 0.3f + 0.04f * (i % 3));
            Vector3 At(float y) => foot + new Vector3(0, y * size, 0);
            mesh.Loft([
                new(At(0), 0.026f * size, stem), new(At(0.07f), 0.02f * size, stem),
                new(At(0.13f), 0.022f * size, stem)], 8, Vector3.UnitZ);
            mesh.Loft([
                new(At(0.115f), 0.03f * size, stem.Shade(0.85f)), new(At(0.11f), 0.085f * size, cap), new(At(0.14f), 0.075f * size, cap),
                new(At(0.175f), 0.035f * size, cap), new(At(0.185f), 0.006f * size, cap)], 12, Vector3.UnitZ);
            for (int k = 0; k < 5; k++) mesh.Ball(At(0.152f) + Around(k * 1.26f + i, 0.055f * size), 0.011f * size, dot, 5);
        }
        return Baked(mesh);
    }

    /// <summary>Half sunk into the ground, its iron still good.</summary>
    public static MeshBuilder Crate()
    {
        var lean = Matrix4x4.CreateRotationX(0.16f) * Matrix4x4.CreateRotationZ(-0.12f);
        var mesh = new MeshBuilder { Place = lean * Matrix4x4.CreateTranslation(0, 0.12f, 0) };
        Paint wood = Paint.Of(0x8A6242, 0.2f), iron = Paint.Of(0x6A6E78, 0.8f), gold = Paint.Of(0xD9A850, 0.8f, 0.15f);
        for (int plank = 0; plank < 4; plank++)
        {
            mesh.Box(new Vector3(0, -0.06f + plank * 0.115f, 0), new Vector3(0.66f, 0.108f, 0.44f), wood.Shade(0.86f + plank % 2 * 0.1f));
        }
        void Lid(float from, float to, float width, float height, Paint paint)
        {
            Ring End(float x) => new(new Vector3(x, 0.33f, 0), width, height, paint);
            mesh.Loft([End(from), End(to)], 14, Vector3.UnitY);
        }
        Lid(-0.33f, 0.33f, 0.22f, 0.16f, wood.Shade(0.95f));
        for (int side = -1; side <= 1; side += 2)
        {
            mesh.Box(new Vector3(side * 0.24f, 0.14f, 0), new Vector3(0.05f, 0.46f, 0.47f), iron);
            Lid(side * 0.24f - 0.025f, side * 0.24f + 0.025f, 0.235f, 0.175f, iron);
        }
        mesh.Box(new Vector3(0, 0.3f, 0.235f), new Vector3(0.09f, 0.12f, 0.03f), gold);
        return Baked(mesh);
    }

    /// <summary>Stands beside a way out of a map, and is named after where that leads.</summary>
    public static MeshBuilder Waystone()
    {
        var mesh = new MeshBuilder();
        Paint stone = Paint.Of(0xA9ADA6), tiles = Paint.Of(0x2F5F66, 0.4f);
        Paint tablet = Paint.Of(0xA33F30, 0.3f), gold = Paint.Of(0xE2C27A, 0.8f, 0.4f);
        mesh.Box(new Vector3(0, 0.08f, 0), new Vector3(0.8f, 0.28f, 0.5f), stone.Shade(0.8f));
        mesh.Box(new Vector3(0, 0.8f, 0), new Vector3(0.52f, 1.2f, 0.22f), stone);
        mesh.Box(new Vector3(0, 0.86f, 0), new Vector3(0.3f, 0.86f, 0.25f), tablet);
        for (int sign = 0; sign < 3; sign++)
        {
            float y = 0.6f + sign * 0.26f;
            mesh.Box(new Vector3(0, y, 0), new Vector3(0.03f, 0.18f, 0.27f), gold);
            for (int stroke = 0; stroke <= sign; stroke++)
            {
                mesh.Box(new Vector3(0, y + 0.05f - stroke * 0.055f, 0), new Vector3(0.18f, 0.025f, 0.268f), gold);
            }
        }
        for (int tier = 0; tier < 3; tier++)
        {
            var size = new Vector3(0.78f - tier * 0.16f, 0.07f, 0.48f - tier * 0.16f);
            mesh.Box(new Vector3(0, 1.43f + tier * 0.07f, 0), size, tiles);
        }
        return Baked(mesh);
    }

    private static MeshBuilder Swaying(float strength) => new() { Coarse = 3, Sway = place => Math.Clamp(place.Y, 0, 1) * strength };

    private static Vector3 Around(float turn, float distance) => new(MathF.Cos(turn) * distance, 0, MathF.Sin(turn) * distance);

    private static MeshBuilder Baked(MeshBuilder mesh)
    {
        Occlusion.Bake(mesh, 0.035f, 0.4f);
        return mesh;
    }
}
