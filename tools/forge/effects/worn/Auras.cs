using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// What shines on whoever has earned it. Nothing of it stays behind in the world, so it looks the same on a panel.
/// </summary>
public static partial class Auras
{
    /// <summary>On the ground around his feet.</summary>
    public static Node Halo(string name, EffectPicture picture, Colour colour)
    {
        var effect = new EffectBuilder(name, 0);
        effect.One(picture, 1.9f, 2, colour.WithAlpha(0.8f), 0.05f).Level().Steady(0.4f);
        effect.Tier = 1;
        effect.One(EffectPicture.Ring, 2.3f, 2.4f, colour.WithAlpha(0.45f), 0.06f).Level().Endless(0.5f, 2).SizeOverLife = Curves.Grow;
        effect.Many(EffectPicture.Glow, 1, 0.13f, 1.6f, colour, 0).Endless(7, 12).From(EmitterShape.Circle, 0.8f, surface: true)
            .With(lights => (lights.VelocityY, lights.Orbit) = (0.35f, 0.6f));
        return Lasting.Shown(effect, "SelfEffect");
    }

    /// <summary>Rings that rise, sink and tumble around the waist.</summary>
    public static Node SoulRings(string name, params Colour[] colours)
    {
        var root = Node.Template(name);
        var shimmers = new List<(Node Ring, Shimmer Light)>();
        foreach (var (i, colour) in colours.Index())
        {
            var way = i % 2 * 2 - 1;
            var carrier = Node.Template("ring", root);
            carrier.Add(Part("SelfRotate", ("y", way * (70f + i * 25))));
            var (height, size) = ((colours.Length - 2) * 0.14f - 0.27f * i, 1.25f + i * 0.2f);
            carrier.LocalPosition = new Vector3(0, height, 0);
            carrier.Add(Part("EffectFunctionPosition", ("mPlayMode", "PingPong"), ("mDuration", 2.2f + i * 0.5f),
                ("mIgnoreTimeScale", false),
                ("fromPosition", carrier.LocalPosition), ("toPosition", new Vector3(0, height + 0.2f, 0))));
            // A thread of light keeps it in sight from the side, where the picture has no height.
            var ring = Solid(carrier, mesh =>
                mesh.Hoop(Vector3.Zero, Vector3.UnitY, size * 0.41f, 0.003f * (colours.Length + 1), LightOf(colour), 32));
            ring.LocalAngles = new Vector3(10 * way, 0, 0);
            shimmers.Add((ring, new(EffectPicture.Whirl, 0, default, default, size) { Rate = 0, Level = true, Colour = colour }));
        }
        if (colours.Length > 3)
            shimmers.Add((shimmers[0].Ring, Shimmer.Sparks(Embers, new(0, -0.5f, 0), new(1.7f, 1.2f, 1.7f), 0.34f) with { Rate = 16 }));
        foreach (var (ring, light) in shimmers) Shimmer.Attach(root, [light], ring);
        return root;
    }

    /// <summary>Blades of living jade that stand behind the back like a fan.</summary>
    public static Node SoulBone(string name)
    {
        var mesh = new MeshBuilder();
        Paint ivory = Paint.Of(0xEFE6CC, 0.6f), jade = Paint.Of(0x62E8C0, 0.7f, 0.8f);
        for (var i = -3; i <= 3; i++)
        {
            var (x, y) = MathF.SinCos(i * 0.42f);
            Vector3 way = new(x, y, -0.12f), from = new Vector3(0, 0.38f, -0.3f) + way * 0.4f;
            var length = 0.46f - Math.Abs(i) * 0.05f;
            mesh.Strand(0.042f, 0.018f, Vector3.UnitZ, along => Paint.Mix(ivory, jade, along), from, from + way * (length / 2),
                from + way * length);
            mesh.Ball(from, 0.034f, jade, 8);
        }
        var root = Node.Template(name);
        Prefabs.AddMesh(root, "body", mesh.ToMesh()).Node.Add(Floating(0.05f, 1.8f));
        return root;
    }

    /// <summary>Fire that winds up around him.</summary>
    public static Node GodPower(string name, Colour colour, int grade)
    {
        var effect = new EffectBuilder(name, 0);
        effect.One(EffectPicture.Swirl, 1.4f + 0.3f * grade, 2, colour.WithAlpha(0.6f), 0.05f).Level().Steady(2);
        effect.Many(EffectPicture.Flame, 1, 0.7f + 0.15f * grade, 1.3f, colour * colour, 0, 0.2f)
            .Endless(14 + 8 * grade, 20 + 11 * grade)
            .From(EmitterShape.Circle, 0.6f, surface: true).Upright(0.8f)
            .With(flames => (flames.VelocityY, flames.Orbit) = (0.35f + 0.4f * grade, 2.4f));
        effect.Tier = 1;
        effect.Many(EffectPicture.Lightning, 1, 0.8f, 0.2f, Colour.White, 0, 1).Endless(4, 3).From(EmitterShape.Sphere, 0.5f)
            .With(sparks => (sparks.StartRotation, sparks.Aspect) = (Curves.AnyAngle, 0.5f));
        var root = Lasting.Shown(effect, "SelfEffect");
        if (grade < 3) return root;
        // This aura does not turn with its wearer, so the wheel keeps behind him as the eye sees it.
        var carrier = Node.Template("behind", root);
        carrier.Add(Part("LookAt", ("lockY", true)));
        var wheel = Solid(carrier, Wheel);
        wheel.LocalPosition = new Vector3(0, 1.5f, -0.5f);
        wheel.Add(Part("SelfRotate", ("z", 18f)));
        return root;
    }

    /// <summary>Gear that has been forged many times throws sparks.</summary>
    public static Node Forged(string name, Colour colour)
    {
        var effect = new EffectBuilder(name, 0);
        effect.Many(EffectPicture.Star, 1, 0.55f, 0.9f, colour * colour, 0).Endless(18, 18).From(EmitterShape.Sphere, 0.45f, surface: true)
            .With(stars => (stars.ShapeScale, stars.SizeOverLife, stars.Spin) = (new Vector3(1, 1.6f, 1), Curves.Flash, 1.5f));
        return Lasting.Shown(effect, "SelfEffect");
    }

    /// <summary>One picture of the sheet, upright and flat.</summary>
    public static Node Picture(Node parent, EffectPicture picture, Colour colour, float size)
    {
        var node = Node.Template(picture.ToString().ToLowerInvariant(), parent);
        node.LocalScale = new Vector3(size);
        node.Add<Card>().SharedMaterials = [EffectMaterials.Light];
        node.Add(Part("UVTranslaterColor", ("_tileX", EffectSheet.Columns), ("_tileY", EffectSheet.Rows), ("_skipFrame", (int)picture),
            ("_vertexColor", colour)));
        return node;
    }

    /// <summary>A component of the game, with what is to be set on it.</summary>
    public static NamedComponent Part(string kind, params (string Field, object Value)[] values) =>
        new() { Class = kind, Values = values.ToDictionary(value => value.Field, value => value.Value) };

    private static NamedComponent Floating(float metres, float seconds) => Part("EffectFunctionPosition",
        ("mPlayMode", "PingPong"), ("mDuration", seconds), ("mIgnoreTimeScale", false), ("toPosition", new Vector3(0, metres, 0)));
}
