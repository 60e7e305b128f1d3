using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Effects that hang on hands and body and go wherever they go.</summary>
internal static class Worn
{
    private static readonly Colour Foam = Colour.Parse("E8FAFF");

    /// <summary>Ribbons from both hands, and wind behind the back.</summary>
    public static Node LeapTrail(string name)
    {
        var root = Node.Template(name);
        var values = new Dictionary<string, object>();
        foreach (var hand in new[] { "_LHand", "_RHand" })
        {
            var node = Node.Template(hand.TrimStart('_'), root);
            var trail = node.Add<Trail>();
            (trail.From, trail.To, trail.Life, trail.Slowest, trail.Fastest) = (new Vector3(0, -0.07f, 0), new Vector3(0, 0.07f, 0), 0.45f,
                2, 5);
            (trail.Colour, trail.SharedMaterials) = (Colour.Parse("A8E8FF"), [EffectMaterials.Light]);
            values[hand] = node;
        }
        var wind = new EffectBuilder("wind", 0);
        wind.Many(EffectPicture.Spark, 1, 1.1f, 0.5f, Colour.Parse("D8F4FF").WithAlpha(0.7f), 0.1f).Endless(24, 20).With(streaks =>
        {
            (streaks.Shape, streaks.ShapeScale, streaks.InWorld, streaks.Form) = (EmitterShape.Box, new Vector3(1.2f, 1.4f, 0.4f), true,
                ParticleForm.Stretched);
            (streaks.StartSpeed, streaks.Aspect) = (0.6f, 0.05f);
        });
        var centre = Lasting.Shown(wind, "SelfEffect");
        centre.SetParent(root);
        values["_CenterPoint"] = centre;
        root.Add(new NamedComponent { Class = "Player3DHandPointBase", Values = values });
        return root;
    }

    /// <summary>Rings on the water: slow ones around who rests in it, a wake behind who swims.</summary>
    public static Node Ripples()
    {
        var effect = new EffectBuilder("swim_effect", 0);
        var idle = effect.Begin("idle");
        effect.One(EffectPicture.Ring, 2.2f, 2, Foam.WithAlpha(0.4f), 0.03f).Level().Endless(1.2f, 4).SizeOverLife = Curves.Grow;
        var run = effect.Begin("run");
        Wake(effect, 2);
        effect.Root.Add(new NamedComponent
        {
            Class = "SwimEffectControl",
            Values = new() { ["_idleEffect"] = idle, ["_runEffect"] = run }
        });
        return effect.Root;
    }

    /// <summary>Waves that stay where they began, and spray.</summary>
    public static void Wake(EffectBuilder effect, float size)
    {
        effect.One(EffectPicture.Ring, size, 1.1f, Foam.WithAlpha(0.35f), 0.03f).Level().Endless(6, 8).With(wake =>
            (wake.InWorld, wake.Prewarmed, wake.SizeOverLife, wake.Colours) = (true, false, Curves.Grow, Curves.FadeOut));
        effect.Many(EffectPicture.Ball, 1, 0.12f, 0.5f, Foam, 1.8f, 0.05f).Endless(26, 20).From(EmitterShape.Hemisphere, 0.4f)
            .Gravity = 0.9f;
    }
}
