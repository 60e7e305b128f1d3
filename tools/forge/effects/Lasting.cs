/*
 * Builds the effects that run until the game takes them away: buffs, the target ring, portals,
 * sparkles, boss warnings and meditation. Each method makes an EffectBuilder without delay, adds
 * parts, and bends them with Steady, for one lasting picture, or Endless, for a stream of
 * particles. Both overwrite settings that the builder made, so whatever differs has to be set
 * after them. Most methods end in Shown, which switches on the parts and adds the control;
 * TargetRing and Portal instead hand their parts to a component that holds them by name.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Effects that stay as long as their reason does; they turn, rise and glow without an end.</summary>
internal static class Lasting
{
    /// <summary>
    /// Emptying the bursts drops the count that was given to Many or One, so only the rate brings
    /// particles. In the long run rate times lifetime are alive at once, and the limit should lie
    /// above that: 9 a second living 1.3 seconds make about 12, under a limit of 16. Prewarmed lets
    /// the stream begin as if it had been running already.
    /// </summary>
    public static ParticleSystem Endless(this ParticleSystem system, float rate, int most)
    {
        (system.Loops, system.Prewarmed, system.StartDelay, system.Duration) = (true, true, 0, 1);
        (system.Bursts, system.Rate, system.MaxParticles) = ([], rate, most);
        // This replaces any fade set before, so a recipe that wants other colours over life must
        // set them after the call.
        system.Colours = Curves.InAndOut;
        return system;
    }

    /// <summary>One picture that stays for hours, turning if it is told to.</summary>
    public static ParticleSystem Steady(this ParticleSystem system, float spin = 0)
    {
        (system.StartLifetime, system.StartDelay, system.Spin, system.Colours) = (10_000, 0, spin, []);
        // The lifetime given to One no longer counts after this; 10,000 seconds are about two and
        // three quarter hours. The empty colours take away the fade, which would otherwise be
        // stretched over all that time.
        return system;
    }

    /// <summary>An ailment or a blessing: something on the ground, and signs that rise around the body.</summary>
    public static Node Buff(string name, string family, Colour colour, EffectPicture sign)
    {
        // The ground picture is chosen by family, with the rune for any that is not named, while
        // the rising signs are nearly the same for all. The tone on the ground is the square of
        // the colour, as in EffectLook.Deep: 0.5 becomes 0.25, and 1 stays.
        var effect = new EffectBuilder(name, 0);
        var deep = new Colour(colour.R * colour.R, colour.G * colour.G, colour.B * colour.B);
        var ground = family switch { "lotus" => EffectPicture.Lotus, "vortex" => EffectPicture.Swirl, _ => EffectPicture.Rune };
        effect.One(ground, 1.7f, 2, deep.WithAlpha(0.75f), 0.05f).Level().Steady(family == "vortex" ? 2.5f : 0.6f);
        effect.Many(sign, 1, family == "ring" ? 0.26f : 0.3f, 1.3f, colour, 0.05f, 0.2f).Endless(9, 16)
            .From(EmitterShape.Circle, 0.5f, surface: true)
            .With(signs =>
            {
                (signs.VelocityY, signs.Orbit) = (MinMaxCurve.Between(0.5f, 1.3f), 1.8f);
                (signs.StartRotation, signs.Spin) = (Curves.AnyAngle, 1.5f);
            });
        // What was thrown at him ties him to whoever threw it.
        if (family == "bolt")
        {
            // Both points of the line start at the origin, since the two ends are not known when
            // the prefab is built. The component added below gets the line in its list under a
            // fixed field name, which must be kept.
            var tether = Node.Template("tether", effect.Root).Add<Line>();
            (tether.Points, tether.Width, tether.Colour, tether.SharedMaterials) = (new Vector3[2], 0.3f, colour, [EffectMaterials.Light]);
            effect.Root.Add(Auras.Part("Player3DBuff", ("needMoveLineRenderList", new[] { tether })));
        }
        // Who is stunned sees stars; they circle his head.
        if (name.Contains("stun"))
        {
            // Chosen by the name and not by the family, so a buff shows stars only if "stun" in
            // small letters is part of its name.
            effect.Many(EffectPicture.Star, 1, 0.34f, 1.2f, colour, 0, 1.95f).Endless(5, 6).From(EmitterShape.Circle, 0.32f, surface: true)
                .With(stars => (stars.Orbit, stars.SizeOverLife) = (4.5f, 1));
        }
        return Shown(effect, "SelfEffect");
    }

    /// <summary>A ring on the ground around whom the player has chosen.</summary>
    public static Node TargetRing()
    {
        var root = new EffectBuilder("targetring", 0);
        var values = new Dictionary<string, object>();
        foreach (var (field, colour) in new[] { ("objRed", Colour.Parse("FF5A46")), ("objBlue", Colour.Parse("52B4FF")) })
        {
            // Begin opens a new part and returns its node, and the two pictures after it go into
            // that part. The field name serves as the name of the part and as the key for the
            // component, so the two cannot drift apart. No part is switched on here, as red and
            // blue are not meant to be seen together.
            values[field] = root.Begin(field);
            root.One(EffectPicture.Ring, 1.9f, 1.6f, colour, 0.05f).Level().Steady();
            root.One(EffectPicture.Whirl, 1.65f, 1.6f, colour.WithAlpha(0.8f), 0.06f).Level().Steady(-2.6f);
        }
        root.Root.Add(new NamedComponent { Class = "SelectTargetRing", Values = values });
        return root.Root;
    }

    /// <summary>A way to another map, or a place to leap from.</summary>
    public static Node Portal()
    {
        var effect = new EffectBuilder("mapconn", 0);
        Colour jade = Colour.Parse("4FE0B0"), sky = Colour.Parse("5AA8FF");
        // The order of this list matters below: the builder has a part of its own at index 0, so
        // the door becomes part 1 and the jump part 2.
        foreach (var (part, colour) in new[] { ("door", jade), ("jump", sky) })
        {
            effect.Begin(part);
            effect.One(EffectPicture.Rune, 3.4f, 3, colour, 0.06f).Level().Steady(0.5f);
            effect.One(EffectPicture.Swirl, 2.6f, 2, colour.WithAlpha(0.7f), 0.1f).Level().Steady(2.4f);
            effect.One(EffectPicture.Beam, 3.6f, 2, colour.WithAlpha(0.4f), 1.6f).Steady().Upright(0.95f);
            effect.Many(EffectPicture.Glow, 1, 0.2f, 2, Colour.White, 0.05f, 0.1f).Endless(14, 30).From(EmitterShape.Circle, 1.3f)
                .With(lights => (lights.VelocityY, lights.Orbit) = (MinMaxCurve.Between(0.5f, 1.4f), 0.9f));
        }
        // Only the door is switched on in the prefab. The component holds both parts, so that
        // either can be shown.
        effect.Parts[1].SetActive(true);
        effect.Root.Add(new NamedComponent
        {
            Class = "DisplayObjectConn", Values = new() { ["_mapFlyEffect"] = effect.Parts[1], ["_jumpEffect"] = effect.Parts[2] },
        });
        return effect.Root;
    }

    /// <summary>Sparkles over something that may be taken.</summary>
    public static Node Sparkle(string name, Colour colour, float height)
    {
        var effect = new EffectBuilder(name, 0);
        effect.One(EffectPicture.Ring, 1.2f, 2, colour.WithAlpha(0.8f), 0.05f).Level().Steady();
        // The middle of the beam lies at 0.45 of its height, a little under half, so its foot
        // reaches slightly into the ground: a height of 2 puts the middle at 0.9.
        effect.One(EffectPicture.Beam, height, 2, colour.WithAlpha(0.35f), height * 0.45f).Steady().Upright(0.4f);
        effect.Many(EffectPicture.Star, 1, 0.32f, 1.2f, colour, 0.02f, 0.1f).Endless(5, 9).From(EmitterShape.Circle, 0.4f)
            .With(stars => (stars.VelocityY, stars.SizeOverLife) = (MinMaxCurve.Between(0.2f, 0.6f), Curves.Flash));
        return Shown(effect, "Default");
    }

    /// <summary>Under a boss who is about to do something.</summary>
    public static Node BossCircle()
    {
        var effect = new EffectBuilder("bossfootcircle", 0);
        var red = Colour.Parse("FF4A30");
        effect.One(EffectPicture.Rune, 3.8f, 2.4f, red, 0.05f).Level().Steady(-0.7f);
        // At 0.7 a second a new wave starts about every 1.4 seconds and lives 1.6, so one is
        // nearly always on its way. SizeOverLife can be set at any point, as Endless leaves it
        // alone.
        effect.One(EffectPicture.Wave, 4.1f, 1.6f, red.WithAlpha(0.7f), 0.06f).Level().Endless(0.7f, 3).SizeOverLife = Curves.Grow;
        effect.Many(EffectPicture.Flame, 1, 0.8f, 0.8f, Colour.Parse("FF8A4A"), 0).Endless(16, 20)
            .From(EmitterShape.Circle, 1.75f, surface: true).Upright(0.5f).Pivot = -1;
        return Shown(effect, "Default");
    }

    /// <summary>Where a boss is about to strike: the ground glows as far as the blow will reach.</summary>
    public static Node BigSkill()
    {
        var effect = new EffectBuilder("bossbigskill", 0);
        var fire = Colour.Parse("FF3A1E");
        // The node of this part is kept because the component below refers to it. All the pictures
        // that follow belong to it, so a further Begin between them would take them out of what
        // mEffect points to.
        var ground = effect.Begin("ground");
        effect.One(EffectPicture.Glow, 7.4f, 2, fire.WithAlpha(0.55f), 0.05f).Level().Steady();
        effect.One(EffectPicture.Ring, 7, 2, fire, 0.07f).Level().Steady();
        effect.One(EffectPicture.Rune, 6, 2, Colour.Parse("FFB04A"), 0.08f).Level().Steady(1.2f);
        // A wave lives 0.8 seconds and the next starts after about 0.83, so they follow one
        // another without overlapping.
        effect.One(EffectPicture.Wave, 7, 0.8f, fire, 0.09f).Level().Endless(1.2f, 3).SizeOverLife = Curves.Grow;
        effect.Root.Add(new NamedComponent { Class = "bossbigskilleffectData", Values = new() { ["mEffect"] = ground } });
        return Shown(effect, "Default");
    }

    /// <summary>Deep breath: light gathers around somebody who sits.</summary>
    public static Node Meditation()
    {
        var effect = new EffectBuilder("dazuo_effect", 0);
        Colour gold = Colour.Parse("FFD97A"), jade = Colour.Parse("7AE0C0");
        effect.One(EffectPicture.Lotus, 2.2f, 3, jade.WithAlpha(0.7f), 0.05f).Level().Steady(0.25f);
        effect.One(EffectPicture.Ring, 1.7f, 2.4f, gold.WithAlpha(0.6f), 0.75f).Steady();
        // The negative speed draws the lights inward from the surface of the sphere. In 2 seconds
        // at 0.5 they cover 1 of the 1.1 metres, and so fade just before they reach the middle.
        effect.Many(EffectPicture.Glow, 1, 0.17f, 2, gold, -0.5f, 0.7f).Endless(12, 26).From(EmitterShape.Sphere, 1.1f, surface: true)
            .VelocityY = 0.15f;
        return Shown(effect, "SelfEffect");
    }

    /// <summary>All parts at once, since nobody says when.</summary>
    public static Node Shown(EffectBuilder effect, string kind)
    {
        foreach (var part in effect.Parts) part.SetActive(true);
        effect.AddControl(kind);
        return effect.Root;
    }
}
