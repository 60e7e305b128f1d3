using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Ornaments;

namespace Lantern.Forge;

// The auras that have a body: dragons, circles, steps and wards.
public static partial class Auras
{
    private const int Spray = 0x9CE4FF, Embers = 0xFF9A38;

    /// <summary>It circles its master.</summary>
    /// <param name="trail">Colour of what comes off it; 0 for nothing.</param>
    private static Node Dragon(string name, Serpent dragon, int trail)
    {
        var root = Node.Template(name);
        var circle = Turning(root, -55, mesh => dragon.Draw(mesh, dragon.Coil));
        circle.LocalPosition = Up(1);
        circle.Children[0].Add(Floating(0.14f, 1.7f));
        if (trail == 0) return root;
        Shimmer.Attach(root, new[] { 0, 0.5f, 0.95f }[..dragon.Grade].Select(along =>
            Shimmer.Sparks(trail, dragon.Coil(along), new Vector3(0.6f), 0.3f) with { Rate = 12, Rise = trail == Spray ? -0.4f : 0.4f }),
            circle);
        return root;
    }

    private static Node DragonGod(string name, Serpent dragon, int light, Action<MeshBuilder> seat)
    {
        var root = Node.Template(name);
        Solid(root, mesh =>
        {
            dragon.Draw(mesh, Serpent.Reared, Vector3.Normalize(new(0.45f, -0.1f, 1)));
            seat(mesh);
        }).Add(Floating(0.08f, 2.2f));
        Shimmer.Attach(root, [Shimmer.Sparks(light, Up(1.1f), new(1.8f, 2, 1.2f), 0.34f), Shimmer.Glow(light, new(0, 1.2f, -0.5f), 3)]);
        return root;
    }

    private static void OnCloud(MeshBuilder mesh)
    {
        for (var i = 0; i < 3; i++) mesh.Cloud(Round(i / 3f, 0.4f, 0.12f), 0.44f, Paint.Of(0xF0F8FF, 0.2f, 0.5f, 0.4f), fine: 2);
    }

    /// <summary>Rings of signs that turn against each other. The signs stand upright, since panels see the ground from its edge.</summary>
    private static Node Circle(string name, Colour colour, int rings)
    {
        var effect = new EffectBuilder(name, 0);
        effect.One(EffectPicture.Rune, 1.5f + 0.15f * rings, 2, colour.WithAlpha(0.3f + 0.2f * rings), 0.05f).Level().Steady(0.3f);
        for (var i = 0; i < 8 && rings == 3; i++)
        {
            var at = Round(i / 8f, 1.36f, 0.75f);
            effect.One(EffectPicture.Beam, 2.6f, 2, colour.WithAlpha(0.7f)).At(at.X, at.Y, at.Z).Steady().Upright(0.25f);
        }
        var root = Lasting.Shown(effect, "SelfEffect");
        var light = LightOf(colour);
        for (var ring = 0; ring < rings; ring++)
        {
            var (radius, count) = (0.85f + ring * 0.255f, 10 + ring * 3);
            Turning(root, Sides[ring % 2] * 22, mesh =>
            {
                mesh.Hoop(Up(0.04f), Vector3.UnitY, radius, 0.014f, light, 72);
                for (var i = 0; i < count * 2; i++)
                    mesh.Sign(Round(i / 2 / (float)count, radius, 0.15f), Round(i / 2 / (float)count, Sides[i % 2]), 0.075f, light, i / 2);
            });
        }
        return root;
    }

    /// <summary>The last five steps, in a curve behind him: on a panel he stands still, and a straight line would be hidden.</summary>
    private static Node Steps(string name, int colour, Action<MeshBuilder> step, EffectPicture rising)
    {
        var root = Node.Template(name);
        var shimmers = new List<Shimmer>();
        for (var i = 0; i < 5; i++)
        {
            var (at, size) = (new Vector3(0.42f - 0.4f * i, 0.02f, 0.5f - 0.07f * i * i + i % 2 * 0.2f), 1 - i * 0.1f);
            var print = Solid(root, step);
            print.PlaceLocally(Handedness.Mirror(at), new Vector3(0, i * 50, 0), new Vector3(size));
            print.Add(Part("SelfRotate", ("y", 30f)));
            shimmers.Add(new(EffectPicture.Ring, colour, at + Up(0.02f), default, 0.9f * size) { Rate = 1.3f, Life = 1.4f, Level = true });
        }
        shimmers.Add(new(rising, colour, new(-0.35f, 0.2f, 0.2f), new(1.8f, 0.1f, 0.7f), 0.16f) { Rise = 0.5f, Life = 1.8f });
        Shimmer.Attach(root, shimmers);
        return root;
    }

    private static void Ripple(MeshBuilder mesh)
    {
        var silver = Paints.Light(0xC8E4FF);
        for (var i = 1; i < 3; i++) mesh.Hoop(Vector3.Zero, Vector3.UnitY, i * 0.09f, 0.007f, silver, 16);
        mesh.Lathe(8, (0, 0.06f, silver), (0.03f, 0.09f, silver), (0, 0.18f, silver));
    }

    private static void Lotus(MeshBuilder mesh)
    {
        var petal = Paints.Fade(Paints.Light(0xFFF0F0), Paint.Of(0xF8649C, 0.3f, 0.6f, 0.4f));
        for (var ring = 0; ring < 2; ring++) mesh.Petals(7, 0.27f - ring * 0.05f, 0.85f - ring * 0.45f, petal, ring * 0.5f);
        mesh.Ball(Up(0.07f), 0.04f, Paints.Light(0xFFE070), 6);
    }

    private static void Blaze(MeshBuilder mesh)
    {
        Paint heart = Paints.Light(0xFFE880), edge = Paints.Light(0xF89020);
        mesh.Petals(6, 0.3f, 0.9f, Paints.Fade(heart, edge));
        mesh.Flame(Vector3.Zero, Up(0.55f), 0.1f, heart, edge);
        for (var i = 0; i < 4; i++) mesh.Flame(Round(i / 4f, 0.07f), Round(i / 4f, 0.18f, 0.34f), 0.06f, heart, edge);
    }

    /// <param name="piece">Drawn in the level, with its face up and its top to +Z.</param>
    private static Node Ward(string name, int count, Action<MeshBuilder> piece, Colour? shell)
    {
        var effect = new EffectBuilder(name, 0);
        if (shell is { } colour) effect.One(EffectPicture.Wave, 1.9f + count * 0.14f, 2, colour.WithAlpha(colour.A * 0.7f), 1).Steady();
        if (count > 4) Shimmer.Sparks(Spray, Up(1), new Vector3(1.8f), 0.34f).AddTo(effect);
        var root = Lasting.Shown(effect, "SelfEffect");
        Turning(root, 50, mesh =>
        {
            for (var i = 0; i < count; i++)
                mesh.Put(Round((i + 0.6f) / count, 0.5f + count * 0.075f, 1.05f), Round((i + 0.6f) / count, 1), 1, () => piece(mesh));
        }).Children[0].Add(Floating(0.08f, 1.5f));
        return root;
    }

    private static void Charm(MeshBuilder mesh)
    {
        mesh.Box(Vector3.Zero, new(0.15f, 0.006f, 0.4f), Paint.Of(0xF6DC70, 0.1f, 0.5f, 0.5f));
        for (var i = 0; i < 6; i++)
            mesh.Sign(new(0, Sides[i % 2] * 0.006f, (i / 2 - 1) * 0.12f), Up(Sides[i % 2]), 0.05f, Paints.Red, i / 2);
    }

    private static void Mirror(MeshBuilder mesh)
    {
        var face = Paints.Light(0xFFDC98);
        mesh.Lathe(14, (0, -0.025f, face), (0.14f, -0.02f, face), (0.14f, -0.02f, Paints.Bronze), (0.2f, 0, Paints.Gold),
            (0.14f, 0.02f, Paints.Bronze),
            (0.14f, 0.02f, face), (0, 0.025f, face));
        for (var i = 0; i < 8; i++) mesh.Ball(Round(i / 8f, 0.2f), 0.028f, Paints.Gold, 5);
        mesh.Put(new(0, 0, -0.2f), Vector3.UnitZ, 1, () => mesh.Tassel(Vector3.Zero, 0.22f, Paints.Red));
    }

    private static void Shield(MeshBuilder mesh)
    {
        var place = mesh.Place;
        mesh.Place = Matrix4x4.CreateScale(1, 1, 1.7f) * place;
        Paint deep = Paint.Of(0x58A0F0, 0.9f, 0.4f, 0.5f), clear = Paint.Of(0xC0E8FF, 0.9f, 0.5f, 0.5f);
        mesh.Lathe(6, (0, -0.05f, clear), (0.13f, -0.03f, deep), (0.2f, 0, deep), (0.13f, 0.03f, clear), (0, 0.06f, clear));
        foreach (var face in Sides) mesh.Star(Up(face * 0.055f), Up(face), 0.11f, Paints.Light(0xFFFFFF));
        mesh.Place = place;
    }

    private static void Wheel(MeshBuilder mesh)
    {
        Paint gold = Paints.Light(0xF8C048), white = Paints.Light(0xFFF8E0);
        foreach (var radius in new[] { 0.42f, 0.52f }) mesh.Hoop(Vector3.Zero, Vector3.UnitZ, radius, 0.014f, gold, 28);
        for (var i = 0; i < 16; i++)
            mesh.Leaf(0.05f, Vector3.UnitZ, Paints.Fade(gold, white), Dial(i / 16f, 0.42f), Dial(i / 16f, 0.98f - i % 2 * 0.24f));
    }

    private static Paint LightOf(Colour colour) => new(new Vector3(colour.R, colour.G, colour.B) * 0.9f, 0, 1, 0);

    /// <summary>A mesh with its far version.</summary>
    internal static Node Solid(Node parent, Action<MeshBuilder> draw, string name = "shape")
    {
        MeshData Make(int coarse)
        {
            var mesh = new MeshBuilder { Coarse = coarse };
            draw(mesh);
            return mesh.ToMesh();
        }
        return Prefabs.AddMesh(parent, name, Make(1), Make(2)).Node;
    }

    /// <param name="speed">Degrees a second around the upright axis.</param>
    internal static Node Turning(Node parent, float speed, Action<MeshBuilder> draw)
    {
        var circle = Node.Template("circle", parent);
        circle.Add(Part("SelfRotate", ("y", speed)));
        Solid(circle, draw);
        return circle;
    }
}
