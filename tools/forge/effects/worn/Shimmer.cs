using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>What hangs about a model all the time: sparks, mist, the light of a flame. Places are those of its recipe.</summary>
/// <param name="Spread">Size of the box in which the particles appear.</param>
public sealed record Shimmer(EffectPicture Picture, int Rgb, Vector3 At, Vector3 Spread, float Size)
{
    /// <summary>Particles a second; none makes it one picture that stays.</summary>
    public float Rate { get; init; } = 8;
    public float Life { get; init; } = 1;
    public float Rise { get; init; }
    public float Alpha { get; init; } = 1;
    /// <summary>What it moves with; nothing for the model as a whole.</summary>
    public string Bone { get; init; } = "";
    /// <summary>Stays behind in the world, as a trail.</summary>
    public bool Trails { get; init; }

    /// <summary>Lies on the ground.</summary>
    public bool Level { get; init; }

    public Colour Colour { get; init; } = Colour.Parse($"{Rgb:X6}");

    public static Shimmer Sparks(int rgb, Vector3 at, Vector3 spread, float size = 0.26f) =>
        new(EffectPicture.Star, rgb, at, spread, size) { Rise = 0.15f };

    public static Shimmer Flames(int rgb, Vector3 at, Vector3 spread, float size) =>
        new(EffectPicture.Flame, rgb, at, spread, size) { Rate = 14, Life = 0.7f, Rise = size * 1.3f };

    public static Shimmer Mist(int rgb, Vector3 at, Vector3 spread, float size) =>
        new(EffectPicture.Smoke, rgb, at, spread, size) { Rate = 6, Life = 1.8f, Rise = 0.12f, Alpha = 0.6f };

    public static Shimmer Glow(int rgb, Vector3 at, float size) => new(EffectPicture.Glow, rgb, at, default, size)
    {
        Rate = 0, Alpha = 0.7f,
    };

    public Shimmer On(string bone) => this with { Bone = bone };

    /// <summary>Hangs them below the model, where the player's settings can thin them out with its other effects.</summary>
    public static void Attach(Node model, IEnumerable<Shimmer> shimmers, Node? below = null)
    {
        var nodes = shimmers.Select(shimmer => shimmer.Hang(below ? below : model)).ToList();
        if (nodes.Count == 0) return;
        const string control = "ParticleEffectControl", layer = "EffectsLayer0";
        var found = model.GetAllBelow<NamedComponent>().FirstOrDefault(part => part.Node == model && part.Class == control);
        if (!found) model.Add(Auras.Part(control, ("_EffectType", "SelfEffect"), (layer, nodes)));
        else ((List<Node>)found.Values[layer]).AddRange(nodes);
    }

    public ParticleSystem AddTo(EffectBuilder effect)
    {
        var system = Rate == 0 ? effect.One(Picture, Size, 1, Colour.WithAlpha(Alpha)).Steady()
            : effect.Many(Picture, 1, Size, Life, Colour.WithAlpha(Alpha), 0).Endless(Rate, (int)(Rate * Life) + 2);
        (system.Shape, system.ShapeScale, system.VelocityY, system.InWorld) = (EmitterShape.Box, Spread, Rise, Trails);
        system.Node.LocalPosition = Handedness.Mirror(At);
        if (Level) system.Level();
        if (Rate == 0) return system;
        if (Picture == EffectPicture.Star) system.SizeOverLife = Curves.Flash;
        if (Picture is EffectPicture.Smoke or EffectPicture.Ring) system.SizeOverLife = Curves.Grow;
        if (Picture is EffectPicture.Smoke or EffectPicture.Petal or EffectPicture.Leaf or EffectPicture.Lightning or EffectPicture.Snow)
            (system.StartRotation, system.Spin) = (Curves.AnyAngle, 0.6f);
        // Light alone would be lost before a bright sky.
        return Picture is EffectPicture.Smoke or EffectPicture.Petal ? system.Painted() : system;
    }

    private Node Hang(Node model)
    {
        var node = AddTo(new EffectBuilder("shimmer", 0)).Node;
        var place = node.LocalPosition;
        if (Bone.Length > 0)
        {
            var bones = model.Get<Rig>()!.Skeleton!;
            place -= bones.Bones[bones.Find(Bone)].Rest;
            model = Prefabs.AddPoint(model, "shimmer", Bone, Vector3.Zero);
        }
        node.SetParent(model);
        node.LocalPosition = place;
        return node;
    }
}
