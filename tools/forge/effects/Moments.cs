/*
 * Builds short effects that no skill owns, each as a finished prefab node from a fixed recipe. The
 * methods work alike and share no state beyond three colours: each makes an EffectBuilder without
 * delay, adds pictures that live for a second or two at most, and ends in Lasting.Shown with the
 * kind "Default". Hit and Tap also put a named component on the root for the game to find.
 * Gathering is the exception in time, as it uses Endless and runs until it is taken away.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Short effects that belong to no skill: a level gained, a blow taken, a landing, a tap on the ground.</summary>
internal static class Moments
{
    private static readonly Colour Gold = Colour.Parse("FFCF5A"), Jade = Colour.Parse("5FE3A8"), Sky = Colour.Parse("6FC0FF");

    public static Node LevelUp()
    {
        var effect = new EffectBuilder("effect3dlevelup", 0);
        effect.One(EffectPicture.Rune, 3.6f, 1.8f, Gold, 0.05f).Level().With(sign =>
            (sign.Spin, sign.SizeOverLife, sign.Colours) = (1, Curves.Grow, Curves.InAndOut));
        effect.One(EffectPicture.Beam, 5.5f, 1.5f, Gold.WithAlpha(0.8f), 2.4f).Upright(0.55f).Colours = Curves.InAndOut;
        // The rings start at 0, 0.22 and 0.44 seconds. Each climbs 2.3 metres a second for 0.9
        // seconds, about 2.1 metres, while it narrows to 0.55 of its size. The last is gone after
        // 1.34 seconds, before the sign on the ground fades at 1.8.
        for (var i = 0; i < 3; i++)
        {
            var ring = effect.One(EffectPicture.Ring, 2, 0.9f, Gold, 0.1f).Level().Later(i * 0.22f);
            (ring.VelocityY, ring.SizeOverLife) = (2.3f, MinMaxCurve.Along(Curve.Of((0, 1), (1, 0.55f))));
        }
        effect.Many(EffectPicture.Star, 34, 0.4f, 1.5f, Gold, 0.4f, 0.1f).From(EmitterShape.Circle, 1).With(stars =>
            (stars.VelocityY, stars.Orbit, stars.Spin) = (MinMaxCurve.Between(0.8f, 2.8f), 2.6f, 2));
        return Lasting.Shown(effect, "Default");
    }

    /// <summary>The star of a hit: paper and ink have it, so why not we.</summary>
    public static Node Hit(string name, Colour colour, string component = "")
    {
        // Everything is placed at a height of 1.15, around the body and not at the feet, so the
        // root belongs on the ground where the one who is hit stands.
        var effect = new EffectBuilder(name, 0);
        effect.One(EffectPicture.Burst, 1.25f, 0.2f, colour, 1.15f).With(star =>
            (star.SizeOverLife, star.StartRotation) = (Curves.Flash, Curves.AnyAngle));
        effect.One(EffectPicture.Wave, 0.95f, 0.24f, colour, 1.15f).SizeOverLife = Curves.Burst;
        // The sparks leave fast, at 7, but a drag of 5 stops them almost at once, which keeps the
        // star small. Their stretched form follows the speed, so they shorten as they slow down.
        effect.Many(EffectPicture.Spark, 12, 0.34f, 0.32f, colour, 7, 1.15f).With(sparks =>
            (sparks.Form, sparks.Stretch, sparks.Aspect, sparks.Drag, sparks.Gravity) = (ParticleForm.Stretched, 0.05f, 0.25f, 5, 0.6f));
        // An empty name means that no component is added, and the effect is then a plain picture
        // with its control.
        if (component.Length > 0) effect.Root.Add(new NamedComponent { Class = component });
        return Lasting.Shown(effect, "Default");
    }

    public static Node Tap()
    {
        var effect = new EffectBuilder("clickscreen", 0);
        // The rings close in on the spot instead of spreading: from 1.1 of their size down to
        // 0.25, one after another at 0, 0.28 and 0.56 seconds. The first is gold and the other two
        // jade.
        for (var ring = 0; ring < 3; ring++)
        {
            effect.One(EffectPicture.Ring, 1.1f, 0.75f, ring == 0 ? Gold : Jade, 0.05f).Level().Later(ring * 0.28f)
                .SizeOverLife = MinMaxCurve.Along(Curve.Of((0, 1.1f), (1, 0.25f)));
        }
        effect.One(EffectPicture.Star, 0.6f, 0.6f, Gold, 0.25f).With(star => (star.SizeOverLife, star.Spin) = (Curves.Flash, 2));
        effect.Root.Add(new NamedComponent { Class = "TargetPointer" });
        return Lasting.Shown(effect, "Default");
    }

    /// <summary>
    /// One number scales the whole landing. A size of 1 gives a wave of 1.8, a crack of 1.1 and
    /// dust that leaves at 2.2, because Dust takes the same size as its reach.
    /// </summary>
    public static Node Landing(string name, float size)
    {
        var effect = new EffectBuilder(name, 0);
        effect.One(EffectPicture.Wave, size * 1.8f, 0.4f, Colour.Parse("FFF2D0"), 0.05f).Level().SizeOverLife = Curves.Burst;
        effect.One(EffectPicture.Crack, size * 1.1f, 0.7f, new Colour(0.12f, 0.1f, 0.08f, 0.7f), 0.035f).Level().Painted();
        Ground.Dust(effect, size, 16);
        return Lasting.Shown(effect, "Default");
    }

    /// <summary>Something that draws together and is gone, or comes out of nothing.</summary>
    /// <param name="beside">Where the game puts it, from the feet of whom it is about; it is made so far the other way.</param>
    public static Node Vanish(string name, Colour colour, bool outward, Vector3 beside = default)
    {
        var effect = new EffectBuilder(name, 0);
        effect.One(EffectPicture.Rune, 2.6f, 1.2f, colour, 0.05f).Level().With(sign =>
            (sign.Spin, sign.SizeOverLife, sign.Colours) = (3, Curves.Grow, Curves.InAndOut));
        effect.One(EffectPicture.Beam, 5, 0.9f, colour, 2.2f).Upright(0.45f).With(light =>
            (light.Colours, light.SizeOverLife) = (Curves.InAndOut, 1));
        // The sign of the speed makes the difference. Outward, the lights start close together at
        // 0.3 and fly off at 3.4, slowed by drag. Inward, they start 1.6 away and come back at 2
        // without drag, so they meet in the middle after 0.8 of their one second.
        effect.Many(EffectPicture.Glow, 36, 0.3f, 1, colour, outward ? 3.4f : -2, 1)
            .From(EmitterShape.Sphere, outward ? 0.3f : 1.6f, surface: true)
            .With(lights => (lights.Drag, lights.Orbit) = (outward ? 2 : 0, 2));
        // This has to come after all the parts are added, as it moves only the children that
        // exist. The children are moved and not the root, because the game sets the root's place:
        // if it puts it 1 to the side, the children stand at -1 and the effect is seen at the
        // feet. The default of zero changes nothing.
        foreach (var part in effect.Root.Children) part.LocalPosition -= beside;
        return Lasting.Shown(effect, "Default");
    }

    /// <summary>Nothing is left of it but pieces.</summary>
    public static Node BurstOpen()
    {
        var effect = new EffectBuilder("baokai", 0);
        Colour red = Colour.Parse("E8503A"), bone = Colour.Parse("F2E0C0");
        effect.One(EffectPicture.Burst, 3, 0.3f, red, 0.8f).SizeOverLife = Curves.Flash;
        effect.One(EffectPicture.Wave, 3.4f, 0.45f, red, 0.06f).Level().SizeOverLife = Curves.Burst;
        // Pieces fly out at 6 and gravity pulls them down, while the smoke below leaves more
        // slowly and is braked, so it stays where the thing was.
        effect.Many(EffectPicture.Ball, 26, 0.26f, 1.1f, bone, 6, 0.8f).Painted().With(pieces =>
            (pieces.Gravity, pieces.Spin) = (1.2f, MinMaxCurve.Between(-9, 9)));
        effect.Many(EffectPicture.Smoke, 14, 1.5f, 1, red.WithAlpha(0.55f), 2.4f, 0.8f).Painted().With(smoke =>
            (smoke.Drag, smoke.SizeOverLife) = (2, Curves.Grow));
        return Lasting.Shown(effect, "Default");
    }

    /// <summary>Hands that gather something.</summary>
    public static Node Gathering(string name, Colour colour)
    {
        var effect = new EffectBuilder(name, 0);
        // The count of 1 is only there because Many asks for it; Endless clears it and lets 12
        // leaves a second through, each living one second, within the limit of 14.
        effect.Many(EffectPicture.Leaf, 1, 0.24f, 1, colour, 0.05f).Endless(12, 14).From(EmitterShape.Circle, 0.34f, surface: true)
            .With(leaves => (leaves.Orbit, leaves.VelocityY, leaves.Spin) = (5, 0.4f, 3));
        effect.Many(EffectPicture.Glow, 1, 0.5f, 0.8f, colour.WithAlpha(0.7f), 0).Endless(3, 4);
        return Lasting.Shown(effect, "Default");
    }
}
