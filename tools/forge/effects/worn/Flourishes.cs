using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Effects that are part of a model: of its blows, its running and its death.</summary>
internal static class Flourishes
{
    private static readonly Colour Ember = Colour.Parse("FFA24A");

    public static void Claws(Node model) => Control(model, ("objAttackSelfBind", Make(0.3f, effect =>
        effect.One(EffectPicture.Claws, 1.1f, 0.25f, Colour.Parse("FFE8D8")).At(0, 0.8f, 1.1f).SizeOverLife = Curves.Burst)));

    public static void Ghost(Node model)
    {
        Control(model, ("objAttackSelfBind",
            Make(0.3f, effect => effect.Many(EffectPicture.Flame, 12, 0.6f, 0.4f, Ember, 4).At(0, 1.2f, 0.4f)
            .With(fire => (fire.Shape, fire.Angle, fire.Drag) = (EmitterShape.Cone, 18, 2)))));
        Dies(model, Make(0.2f, effect => effect.Many(EffectPicture.Glow, 26, 0.3f, 1.6f, Ember, 1.6f, 1.1f)
            .With(lights => (lights.Drag, lights.VelocityY, lights.Orbit) = (1.5f, 0.7f, 1.5f))));
    }

    /// <summary>Six lamps circle it, and go down with it.</summary>
    public static void LampEater(Node model)
    {
        Ghost(model);
        Auras.Turning(Prefabs.AddPoint(model, "lamps", "body", Vector3.Zero), 40, mesh =>
        {
            for (var i = 0; i < 6; i++) mesh.Lantern(Ornaments.Round((i + 0.5f) / 6, 0.78f, 0.25f + i % 2 * 0.3f), 0.18f);
        });
    }

    public static void Stars(Node model) => Auras.Turning(model, 45, WingSpirits.Stars);

    /// <summary>The ground cracks under its fists, and rises in rocks when it uses both.</summary>
    public static void Guardian(Node model)
    {
        var blow = Make(0.45f, effect => Ground.Dust(effect, 0.7f, 10, ahead: 1.2f));
        var cracks = Node.Template("cracks", blow);
        cracks.Add(Auras.Part("Dilie"));
        for (var i = 0; i < 4; i++)
        {
            var crack = Auras.Picture(cracks, EffectPicture.Crack, Ember, 1.3f - i * 0.15f);
            (crack.LocalPosition, crack.LocalAngles) = (new Vector3(0, 0.06f, 1 + i * 0.5f), new Vector3(90, i * 70, 0));
        }
        var quake = Make(0.66f, effect => Ground.Dust(effect, 1.6f, 18));
        var rocks = Node.Template("rocks", quake);
        rocks.Add(Auras.Part("Delay", ("delayTime", 0.55f)));
        rocks.Add(Auras.Part("CreateRocks"));
        var rock = new MeshBuilder();
        rock.Rock(new Vector3(0, 0.05f, 0), new Vector3(0.07f, 0.16f, 0.07f), Paint.Of(0x8E9088), seed: 3);
        var shape = rock.ToMesh();
        for (var i = 0; i < 20; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.4f);
            Prefabs.AddMesh(rocks, "rock", shape).Node.PlaceLocally(new Vector3(x, 0, z) * (1.1f + i * 0.04f),
                new Vector3(z * 20, 0, x * -20), Vector3.One);
        }
        Control(model, ("objAttackSelf", blow), ("objSkillSelf", quake));
        Dies(model, Make(0.6f, effect => Ground.Dust(effect, 1.2f, 20)));
    }

    public static void Hooves(Node model) => Control(model, ("RunEffects", Make(0, effect =>
        effect.Many(EffectPicture.Smoke, 1, 0.8f, 0.7f, new Colour(0.8f, 0.72f, 0.6f, 0.45f), 0.4f).Painted().At(0, 0.15f,
            -0.7f).Endless(14, 12)
            .With(dust => (dust.InWorld, dust.SizeOverLife, dust.Prewarmed) = (true, Curves.Grow, false)))));

    public static void Wake(Node model) => Control(model, ("RunEffects", Make(0, effect => Worn.Wake(effect, 2.4f))));

    public static void LitGround(Node model) => Auras.Halo("light", EffectPicture.Rune, Colour.Parse("FFCF6A")).SetParent(model);

    /// <summary>Switched off until the game wants it.</summary>
    private static Node Make(float delay, Action<EffectBuilder> fill)
    {
        var effect = new EffectBuilder("flourish", delay);
        fill(effect);
        effect.Parts[0].SetActive(true);
        effect.Root.SetActive(false);
        return effect.Root;
    }

    private static void Control(Node model, params (string Field, Node Effect)[] effects)
    {
        var values = new Dictionary<string, object>
        {
            ["EffectsLayer0"] = effects.SelectMany(entry => entry.Effect.GetAllBelow<Renderer>()).Select(renderer =>
                renderer.Node).ToList(),
            ["attackContinueTime"] = 1.6f, ["skillContinueTime"] = 2f,
        };
        foreach (var (field, effect) in effects)
        {
            effect.SetParent(model);
            values[field] = new[] { effect };
        }
        model.Add(new NamedComponent { Class = "ParticleEffectControl", Values = values });
    }

    private static void Dies(Node model, Node effect)
    {
        effect.SetParent(model);
        model.Add(Auras.Part("Player3DDieEffect", ("dieEffect", effect)));
    }
}
