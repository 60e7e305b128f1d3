using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// Puts an effect together from particle systems. Everything looks to +z, the way that the one who casts it faces; all
/// times count from the start of his gesture.
/// </summary>
public sealed class EffectBuilder
{
    private readonly List<Node>[] tiers = [[], [], [], []];
    private Node part;

    /// <param name="delay">When the blow lands.</param>
    public EffectBuilder(string name, float delay)
    {
        Root = Node.Template(name);
        Delay = delay;
        part = Begin("caster");
    }

    public Node Root { get; }

    public float Delay { get; set; }

    /// <summary>When the last particle has gone.</summary>
    public float End { get; private set; }

    public List<Node> Parts { get; } = [];

    /// <summary>Quality from which on the next systems are shown: 0 always, 1 from medium, 2 and 3 only at high.</summary>
    public int Tier { get; set; }

    /// <summary>What follows belongs to another part, which the game places by itself: at the goal, or on the way to it.</summary>
    public Node Begin(string name)
    {
        part = Node.Template(name, Root);
        part.SetActive(false);
        Parts.Add(part);
        return part;
    }

    /// <summary>One picture that grows, turns and fades.</summary>
    public ParticleSystem One(EffectPicture picture, float size, float life, Colour colour, float height = 0)
    {
        var system = Add(picture, life, colour, height);
        (system.StartSize, system.Bursts, system.MaxParticles) = (size, [new Burst { Count = 1 }], 1);
        return system;
    }

    /// <summary>Many small ones that fly apart.</summary>
    public ParticleSystem Many(EffectPicture picture, int count, float size, float life, Colour colour, float speed, float height = 0)
    {
        var system = Add(picture, life, colour, height);
        system.StartLifetime = MinMaxCurve.Between(life * 0.55f, life);
        system.StartSize = MinMaxCurve.Between(size * 0.55f, size);
        system.StartSpeed = MinMaxCurve.Between(speed * 0.4f, speed);
        (system.Bursts, system.MaxParticles) = ([new Burst { Count = count }], count);
        (system.Shape, system.Radius) = (EmitterShape.Sphere, 0.1f);
        system.SizeOverLife = Curves.Shrink;
        return system;
    }

    private ParticleSystem Add(EffectPicture picture, float life, Colour colour, float height)
    {
        var node = Node.Template(picture.ToString().ToLowerInvariant(), part);
        node.LocalPosition = new Vector3(0, height, 0);
        tiers[Tier].Add(node);
        var system = node.Add<ParticleSystem>();
        (system.Picture, system.StartLifetime, system.StartColour, system.OtherColour) = (picture, life, colour, colour);
        (system.StartDelay, system.Duration) = (Delay, 0.1f);
        system.Colours = Curves.FadeOut;
        system.SharedMaterials = [EffectMaterials.Light];
        End = MathF.Max(End, Delay + life);
        return system;
    }

    /// <summary>What decides how much of it is shown, for the game's own component.</summary>
    public void AddControl(string kind) => Root.Add(new NamedComponent
    {
        Class = "ParticleEffectControl",
        Values = new()
        {
            ["_EffectType"] = kind,
            ["EffectsLayer0"] = tiers[0], ["EffectsLayer1"] = tiers[1], ["EffectsLayer2"] = tiers[2], ["EffectsLayer3"] = tiers[3],
        },
    });
}

internal static class Curves
{
    public static readonly MinMaxCurve AnyAngle = MinMaxCurve.Between(0, MathF.Tau);
    public static readonly MinMaxCurve Shrink = MinMaxCurve.Along(Curve.Of((0, 1), (0.5f, 0.8f), (1, 0)));
    public static readonly MinMaxCurve Grow = MinMaxCurve.Along(Curve.Of((0, 0.25f), (0.25f, 0.8f), (1, 1)));
    public static readonly MinMaxCurve Burst = MinMaxCurve.Along(Curve.Of((0, 0.15f), (0.15f, 0.85f), (1, 1.15f)));
    public static readonly MinMaxCurve Flash = MinMaxCurve.Along(Curve.Of((0, 0.4f), (0.2f, 1), (1, 0.2f)));

    /// <summary>Opens at once and goes slowly.</summary>
    public static readonly ColourPoint[] FadeOut = Fade((0, 0.6f), (0.12f, 1), (0.5f, 0.85f), (1, 0));
    public static readonly ColourPoint[] InAndOut = Fade((0, 0), (0.25f, 1), (0.7f, 0.9f), (1, 0));

    private static ColourPoint[] Fade(params (float Age, float Alpha)[] points) =>
        Array.ConvertAll(points, point => new ColourPoint { Age = point.Age, Colour = Colour.White.WithAlpha(point.Alpha) });
}

internal static class SystemSettings
{
    /// <summary>On the ground, or level in the air.</summary>
    public static ParticleSystem Level(this ParticleSystem system, float lean = 0, float roll = 0)
    {
        system.Form = ParticleForm.Flat;
        system.Node.LocalAngles = new Vector3(90 + lean, 0, 0);
        // The roll goes around the way ahead, after the picture has been laid down.
        if (roll != 0) system.Node.LocalRotation = Angles.ToRotation(new Vector3(0, 0, roll)) * system.Node.LocalRotation;
        return system;
    }

    /// <summary>Painted over the picture, so that it shows before a bright sky.</summary>
    public static ParticleSystem Painted(this ParticleSystem system)
    {
        system.SharedMaterials = [EffectMaterials.Paint];
        return system;
    }

    /// <summary>Stands like a tree and turns towards the viewer.</summary>
    public static ParticleSystem Upright(this ParticleSystem system, float aspect = 1)
    {
        (system.Form, system.Aspect) = (ParticleForm.Upright, aspect);
        return system;
    }

    /// <param name="surface">None begin inside the shape.</param>
    public static ParticleSystem From(this ParticleSystem system, EmitterShape shape, float radius, bool surface = false)
    {
        (system.Shape, system.Radius, system.FromSurface) = (shape, radius, surface);
        return system;
    }

    public static ParticleSystem FromBox(this ParticleSystem system, float width, float height, float depth)
    {
        (system.Shape, system.ShapeScale) = (EmitterShape.Box, new Vector3(width, height, depth));
        return system;
    }

    public static ParticleSystem With(this ParticleSystem system, Action<ParticleSystem> change)
    {
        change(system);
        return system;
    }

    public static ParticleSystem At(this ParticleSystem system, float x, float y, float z)
    {
        system.Node.LocalPosition = new Vector3(x, y, z);
        return system;
    }

    public static ParticleSystem Later(this ParticleSystem system, float seconds)
    {
        system.StartDelay += seconds;
        return system;
    }
}
