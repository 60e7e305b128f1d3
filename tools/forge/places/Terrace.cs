using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// The stage for choosing a role: a stone terrace above a sea of clouds, at the hour when the lanterns are lit. It brings its
/// own camera; whoever stands at its middle, 0.28 above the ground, looks at it.
/// </summary>
public static class Terrace
{
    public const string Package = "cj_w5_cj";

    /// <summary>Only the camera of this stage sees it.</summary>
    private static readonly int Layer = Layers.NumberOf("CreateRole");

    private static readonly Atmosphere Air = new()
    {
        Sun = new Vector3(-0.55f, 0.5f, 0.75f), Disc = new Vector3(-0.30f, 0.13f, -1), SunTint = Colour.Parse("FFE6CC"),
        ShadeTint = Colour.Parse("8C82B4"),
        SkyTop = Colour.Parse("3E5C80"), SkyLow = Colour.Parse("F6C9A0"), Fog = Colour.Parse("DDB3A2"), FogGlow = Colour.Parse("FFDCAE"),
        FogRange = new Vector4(16, 210, 7, 0.95f), Clouds = 0.8f, Lamps = 0.4f,
    };

    public static Node Build()
    {
        var root = Node.Template(Package);
        root.Add<AtOrigin>();
        SceneBuilder.Add<Sky>(root, "sky").Air = Air;
        AddMesh(root, "terrace", Floor(), Toon.World);
        AddMesh(root, "tree", Tree(), PlaceMaterials.Leaves);
        AddMesh(root, "peaks", Peaks(), Toon.World);
        AddMesh(root, "clouds", CloudSea(), Toon.Plain);
        SceneBuilder.Add<Lights>(root, "lights").Places =
            [.. LanternPlaces.Select(at => new Vector3(-at.X + MathF.Sign(at.X) * 0.58f, 2.25f, at.Y))];
        var petals = SceneBuilder.Add<Drift>(root, "petals");
        (petals.Count, petals.Box, petals.Size) = (70, new Vector3(5, 3, 6), 0.028f);
        AddEye(root);
        SetLayer(root);
        return root;
    }

    private static Vector2[] LanternPlaces => [new(-3.6f, -2.2f), new(3.6f, -2.2f), new(-5.4f, 1.4f), new(5.4f, 1.4f)];

    private static void AddEye(Node root)
    {
        var eye = SceneBuilder.Add<Camera>(root, "CreateCharacter");
        (eye.FieldOfView, eye.Order, eye.CullingMask, eye.Far) = (28, -10, 1 << Layer, 400);
        // Whoever stands there has room between the cards on both sides.
        eye.ArrangedFor = Ui.DesignWidth / Ui.DesignHeight;
        eye.Node.LocalPosition = new Vector3(0, 1.5f, 5.2f);
        eye.Node.LocalRotation = Angles.Looking(new Vector3(0, -0.3f, -5.2f));
        var shadow = SceneBuilder.Add<SunShadow>(root, "shadow");
        // Everything near is on the terrace, so the shadow map can be spent on it.
        (shadow.Viewer, shadow.Focus, shadow.Spread) = (eye, root, 9);
    }

    private static void AddMesh(Node root, string name, MeshBuilder mesh, Material material)
    {
        var renderer = SceneBuilder.Add<MeshRenderer>(root, name);
        renderer.Mesh = mesh.ToMesh();
        renderer.SharedMaterials = [material];
    }

    private static void SetLayer(Node node)
    {
        node.Layer = Layer;
        foreach (var child in node.Children) SetLayer(child);
    }

    private static MeshBuilder Floor()
    {
        var mesh = new MeshBuilder();
        var stone = Palette.Temple.Stone;
        mesh.Tube(new(0, -3, 0), Vector3.Zero, 8.4f, stone.Shade(0.98f), 48);
        mesh.Tube(Vector3.Zero, new(0, 0.14f, 0), 2.5f, stone.Shade(1.04f), 40);
        mesh.Tube(new(0, 0.14f, 0), new(0, 0.28f, 0), 2.0f, stone.Shade(1.1f), 40);
        Railing(mesh, stone, 8);
        foreach (var at in LanternPlaces) mesh.Stamp(Street.LanternPost(), new Vector3(at.X, 0, at.Y), at.X < 0 ? 0 : 180, 1.12f);
        mesh.Stamp(Scenery.Pavilion(Palette.Jade), new Vector3(-5.8f, 0, -4.6f), 30, 0.8f);
        Occlusion.Bake(mesh, 0.16f, 0.45f);
        Compass(mesh);
        return mesh;
    }

    private static MeshBuilder Tree()
    {
        var mesh = new MeshBuilder();
        mesh.Stamp(Plants.Blossom(2), new Vector3(5.6f, 0, -4.4f), 40, 1.45f);
        return mesh;
    }

    /// <summary>Leaves the side of the viewer open.</summary>
    private static void Railing(MeshBuilder mesh, Paint stone, float radius)
    {
        const int posts = 30;
        var up = Vector3.UnitY;
        Vector3 At(int k) => new Vector3(MathF.Sin((k + 0.5f) * MathF.Tau / posts), 0, MathF.Cos((k + 0.5f) * MathF.Tau / posts)) * radius;
        for (int i = 0; i < posts; i++)
        {
            Vector3 a = At(i), b = At(i + 1);
            if (a.Z > 0.55f * radius) continue;
            mesh.Box(a + up * 0.5f, new(0.22f, 1, 0.22f), stone.Shade(1.08f));
            mesh.Ball(a + up * 1.1f, 0.14f, stone.Shade(1.12f), 10);
            if (b.Z > 0.55f * radius) continue;
            mesh.Tube(a + up * 0.82f, b + up * 0.82f, 0.07f, stone.Shade(1.05f), 6);
            mesh.Tube(a + up * 0.3f, b + up * 0.3f, 0.06f, stone, 6);
            for (int k = 1; k < 4; k++) mesh.Tube(Vector3.Lerp(a, b, k / 4f) + up * 0.3f, Vector3.Lerp(a, b, k / 4f) + up * 0.8f,
                0.045f, stone, 6);
        }
    }

    /// <summary>Rings and a star of inlaid stone.</summary>
    private static void Compass(MeshBuilder mesh)
    {
        Paint jade = Paint.Of(0x8FA79A, 0.2f, 0, 0), gold = Paint.Of(0xCFAF7C, 0.2f, 0, 0);
        void Inlay(float outer, float inner, float y, Paint paint)
        {
            Vector3[] Circle(float r) =>
                [.. Enumerable.Range(0, 48).Select(i => new Vector3(MathF.Sin(i * MathF.Tau / 48) * r, y, MathF.Cos(i * MathF.Tau / 48)
                    * r))];
            mesh.Sheet([Circle(outer), Circle(inner)], paint);
        }
        const float dais = 0.284f;
        Inlay(1.9f, 1.72f, dais, gold);
        Inlay(1.6f, 1.56f, dais, gold);
        Inlay(3.5f, 3.3f, 0.006f, jade);
        Inlay(6.6f, 6.2f, 0.006f, jade);
        for (int i = 0; i < 8; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.PI / 4);
            Vector3 way = new(x, 0, z), side = new Vector3(z, 0, -x) * 0.16f, lift = new(0, dais, 0);
            mesh.Quad(way * 0.35f + lift, way * 0.9f - side + lift, way * 1.5f + lift, way * 0.9f + side + lift, i % 2 == 0 ? jade : gold);
        }
    }

    private static MeshBuilder Peaks()
    {
        var mesh = new MeshBuilder();
        (float X, float Z, float Wide, float Tall)[] peaks =
        [
            (-34, -62, 11, 26), (-58, -90, 15, 40), (-15, -95, 10, 27), (22, -78, 9, 19), (52, -74, 13, 33),
            (74, -110, 17, 46), (4, -140, 16, 33), (38, -150, 18, 44), (-40, -150, 20, 48),
        ];
        for (int i = 0; i < peaks.Length; i++)
        {
            Forge.Peaks.Add(mesh, new(peaks[i].X, -14, peaks[i].Z), peaks[i].Wide, peaks[i].Tall, i * 3 + 1);
        }
        mesh.Rock(new Vector3(24, -2, -72), new Vector3(8.5f, 5.4f, 7), Paint.Of(0x93A5A4, 0, 0, 0), 9, 0.1f, 3, 12);
        mesh.Stamp(Scenery.Hall(Palette.Temple, from: Sight.Far), new Vector3(24, 3.4f, -72), -14, 0.62f);
        mesh.Stamp(Scenery.Pagoda(Palette.Temple, 5, 5, Sight.Far), new Vector3(-32, 8.5f, -60), 20, 0.8f);
        return mesh;
    }

    /// <summary>Flat balls of mist in a wide arc before the viewer, larger with the distance.</summary>
    private static MeshBuilder CloudSea()
    {
        var mesh = new MeshBuilder { Sway = _ => 0.4f };
        for (int i = 0; i < 70; i++)
        {
            var (x, z) = MathF.SinCos(MathF.PI + (i / 69f - 0.5f) * 2.6f);
            float away = 20 + i * 37 % 70, size = 3.5f + i * 17 % 5 + away * 0.05f;
            mesh.Ball(new Vector3(x * away, -5.4f + away * 0.018f, z * away), new Vector3(size * 1.9f, size * 0.42f, size),
                Paint.Of(0xF7E2D6, 0, 0.35f, 0), 14);
        }
        return mesh;
    }
}

internal sealed class TerraceStep : IForgeStep
{
    public IEnumerable<string> Code => MapStep.Sources;

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        yield return Job.Package($"ab/{Terrace.Package}.assetbundle", [], package => new PrefabWriter(package).Write(Terrace.Build()));
    }
}
