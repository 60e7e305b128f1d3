/*
 * Fills an EffectBuilder with particle systems for skills that strike the ground, scaled and
 * coloured by an EffectLook. Crack, Lotus, Vortex, Blades and Beam draw whole effects, while
 * Around, Broken, Dust and Sign add pieces to them. The builder carries state from call to call:
 * Delay and Tier hold for what is added after they are set, so the order of the lines matters. The
 * whole effects put Tier back to 0 when they end. Blades and Sign also give Delay back as they
 * found it, but Lotus and Vortex leave it lowered.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Effects that stand on the ground: cracks, flowers, vortices, and what comes down from above.</summary>
internal static class Ground
{
    private static readonly Colour Depth = new(0.08f, 0.05f, 0.05f, 0.9f), Sand = new(0.78f, 0.7f, 0.58f, 0.5f);

    /// <summary>
    /// Everything here is measured from the capped reach and moved forward by the same distance, so
    /// that the layers stay over one another. A look of size 10 counts as 2.8, which gives a slit
    /// 6.8 wide, 1.96 ahead of the origin.
    /// </summary>
    public static void Crack(EffectBuilder effect, EffectLook look)
    {
        // The table says how far it is thrown; the crack itself does not split the country.
        var reach = MathF.Min(look.Size, 2.8f);
        var size = reach * 2 + 1.2f;
        var ahead = reach * 0.45f + 0.7f;
        if (look.School == School.Staff)
        {
            effect.One(EffectPicture.Rune, size * 1.05f, 0.8f, look.Deep).Level().At(0, 0.06f, ahead).Spin = 0.7f;
        }
        // The dark slit lies lowest, at 0.035, and the coloured layers follow at 0.05 and 0.08, so
        // that no two of them share a plane. It opens from 0.4 of its size to the whole within the
        // first 6 percent of its life, about 0.07 seconds, and then only fades.
        var slit = effect.One(EffectPicture.Crack, size, 1.1f, Depth).Level().Painted().At(0, 0.035f, ahead);
        (slit.SizeOverLife, slit.Colours) = (MinMaxCurve.Along(Curve.Of((0, 0.4f), (0.06f, 1), (1, 1))), Curves.FadeOut);
        // It borrows the slit's growth so that glow and crack open alike. Its life is half as
        // long, though, so the same curve runs twice as fast here, and the dark crack remains when
        // the glow has gone.
        effect.One(EffectPicture.Crack, size * 0.97f, 0.55f, look.Deep).Level().At(0, 0.05f, ahead).SizeOverLife = slit.SizeOverLife;
        effect.One(EffectPicture.Wave, size * 1.15f, 0.4f, look.Deep).Level().At(0, 0.08f, ahead).SizeOverLife = Curves.Burst;
        effect.One(EffectPicture.Burst, size * 0.45f, 0.22f, look.Colour).At(0, 0.5f, ahead).SizeOverLife = Curves.Flash;
        effect.Many(EffectPicture.Flame, 9, 1.3f, 0.5f, look.Deep, 0.4f).At(0, 0, ahead).From(EmitterShape.Circle, reach * 0.55f)
            .Upright(0.55f).With(flames => (flames.Pivot, flames.SizeOverLife) = (-1, Curves.Flash));
        // From here on the parts belong to tier 1, and the dust to tier 2. What must be there for
        // the effect to be read stays above this line, in tier 0.
        effect.Tier = 1;
        effect.Many(look.Sign, 16, 0.3f, 0.8f, look.Light, 7).At(0, 0.1f, ahead).From(EmitterShape.Hemisphere, reach * 0.4f).With(stones =>
            (stones.Gravity, stones.StartRotation, stones.Spin) = (1.3f, Curves.AnyAngle, MinMaxCurve.Between(-9, 9)));
        effect.Tier = 2;
        Dust(effect, reach, 14, ahead);
        effect.Tier = 0;
    }

    /// <summary>A flower of light opens, and its petals rise.</summary>
    public static void Lotus(EffectBuilder effect, EffectLook look)
    {
        // The bounds keep the flower between 2.8 and 5.2 across, whatever the table says: a size
        // of 1 gives 2.8, a size of 5 gives 5.2.
        var size = Math.Clamp(look.Size, 1.4f, 2.6f) * 2;
        // Those who rely on iron call no flowers.
        var flower = look.School == School.Great ? EffectPicture.Burst : EffectPicture.Lotus;
        // It has opened when the gesture is complete.
        effect.Delay = MathF.Max(0, effect.Delay - 0.3f);
        // The lead must be taken off Delay before this first part is added. A delay of 0.5 becomes
        // 0.2, and one of 0.1 becomes 0, never less. It is not given back, so anything added to
        // the builder later starts early as well.
        effect.One(flower, size, 0.95f, look.Deep, 0.04f).Level().Painted().With(Open);
        effect.One(flower, size, 0.9f, look.Deep, 0.06f).Level().With(Open);
        effect.One(flower, size * 0.6f, 0.8f, look.Colour, 0.3f).Level().Later(0.08f).With(inner =>
        {
            // Open sets a spin of its own, so the turn the other way has to come after it or it
            // would be lost.
            Open(inner);
            inner.Spin = -1.4f;
        });
        effect.One(EffectPicture.Ring, size * 1.05f, 0.85f, look.Deep, 0.07f).Level().With(Open);
        // Blades and staff get nothing more here, although Around has a case for Blades. A third
        // of the flower's size, roughly, becomes the radius: 4 gives 1.2.
        if (look.School is School.Sword or School.Great) Around(effect, look, size * 0.3f);
        effect.One(EffectPicture.Beam, 3.4f, 0.75f, look.Deep.WithAlpha(0.6f), 1.4f).Upright(0.75f).Colours = Curves.InAndOut;
        effect.Tier = 1;
        effect.Many(look.Sign, 22, 0.28f, 0.95f, look.Colour, 0.3f, 0.1f).From(EmitterShape.Circle, size * 0.36f).With(petals =>
        {
            (petals.VelocityY, petals.Orbit) = (MinMaxCurve.Between(0.9f, 2.4f), 1.6f);
            (petals.StartRotation, petals.Spin) = (Curves.AnyAngle, MinMaxCurve.Between(-3, 3));
        });
        effect.Tier = 0;

        static void Open(ParticleSystem system) =>
            (system.SizeOverLife, system.Spin, system.Colours) = (Curves.Grow, 0.9f, Curves.InAndOut);
    }

    public static void Vortex(EffectBuilder effect, EffectLook look)
    {
        var reach = Math.Clamp(look.Size, 1.6f, 2.8f);
        var size = reach * 2;
        effect.Delay = MathF.Max(0, effect.Delay - 0.2f);
        // Three swirls stand one above the other like a funnel turned over: at heights 0.05, 0.35
        // and 0.65 they have 1, 0.84 and 0.68 of the size, and spin at 9, 11 and 13. Only the top
        // one has the plain colour of the look.
        for (var layer = 0; layer < 3; layer++)
        {
            // A lambda captures the variable of a for loop itself and not its value, so each turn
            // hands its own copy to the one below.
            var level = layer;
            effect.One(EffectPicture.Swirl, size * (1 - layer * 0.16f), 0.9f, layer < 2 ? look.Deep : look.Colour, 0.05f + layer * 0.3f)
                .Level().With(swirl =>
                {
                    (swirl.Spin, swirl.Colours, swirl.SizeOverLife) = (9 + level * 2, Curves.InAndOut, Curves.Grow);
                    if (level == 0) swirl.Painted();
                });
        }
        if (look.Sign == EffectPicture.Bird) Phoenix(effect, look);
        if (look.School == School.Great) Around(effect, look, reach * 0.6f);
        // Duration and MaxParticles set at the end bound how many signs there are, so a larger
        // count here needs a look at the limit of 40 too.
        effect.Many(look.Sign, 26, 0.36f, 0.9f, look.Colour, 0.1f).From(EmitterShape.Circle, reach * 0.62f, surface: true).With(signs =>
        {
            (signs.VelocityY, signs.Orbit) = (MinMaxCurve.Between(0.8f, 3.6f), 7);
            (signs.StartRotation, signs.Spin) = (Curves.AnyAngle, MinMaxCurve.Between(-6, 6));
            (signs.Duration, signs.MaxParticles) = (0.4f, 40);
        });
        effect.Tier = 1;
        effect.Many(EffectPicture.Spark, 18, 0.55f, 0.6f, look.Light, 0.2f).From(EmitterShape.Circle, reach * 0.5f).Upright(0.12f)
            .With(sparks => (sparks.Orbit, sparks.VelocityY) = (9, 2.4f));
        effect.Tier = 0;
    }

    /// <summary>Rises out of the fire with open wings.</summary>
    private static void Phoenix(EffectBuilder effect, EffectLook look)
    {
        // Two birds of nearly the same size lie over each other. The larger one, in the deep tone,
        // is the painted one, and the test against 5 below tells them apart, so changing these
        // sizes can change which is painted.
        foreach (var (size, colour) in new[] { (5.2f, look.Deep), (4.9f, look.Colour.WithAlpha(0.6f)) })
        {
            var bird = effect.One(EffectPicture.Bird, size, 1.1f, colour, 1.1f);
            (bird.VelocityY, bird.SizeOverLife, bird.Colours) = (1.6f, Curves.Grow, Curves.InAndOut);
            if (size > 5) bird.Painted();
        }
    }

    /// <summary>Blades fall from the sky into a sign on the ground.</summary>
    public static void Blades(EffectBuilder effect, EffectLook look)
    {
        // Sizes up to 3 give 1.8, a size of 4 gives 2.4, and from about 4.7 on it stays at 2.8.
        var size = Math.Clamp(look.Size * 0.6f, 1.8f, 2.8f);
        Sign(effect, look, size * 2, 0.9f);
        const float height = 6, fall = 0.24f;
        // The swords must set out before the blow so that they land on it. The sign above and the
        // hits below keep the delay of the blow itself, which is why the fall is taken off only
        // for the swords and added again after them.
        effect.Delay -= fall;
        // Speed, life and curve belong together. At 6 / 0.24 = 25 metres a second, full speed
        // lasts for 0.38 of a life of 0.62 seconds, about 0.24 seconds and 5.9 metres; the short
        // braking adds 0.3. After that a sword stands still for the rest of its life. Whoever
        // changes the lifetime must move the points of the curve, or the swords stop in the air or
        // sink into the ground.
        var blades = effect.Many(EffectPicture.Sword, 15, 1.5f, 0.62f, look.Light, 0, height).Upright()
            .FromBox(size * 1.5f, 2.4f, size * 1.5f);
        // Down to the ground, where they stick.
        blades.VelocityY = MinMaxCurve.Along(Curve.Of((0, 1), (0.38f, 1), (0.42f, 0), (1, 0)), -height / 0.24f);
        (blades.StartRotation, blades.StartLifetime, blades.SizeOverLife) = (MathF.PI, 0.62f, 1);
        (blades.Rate, blades.Duration, blades.MaxParticles) = (60, 0.22f, 26);
        effect.Delay += fall;
        // The flashes go on for 0.25 seconds, because the swords are let go over 0.22 seconds and
        // do not all land together.
        effect.Many(EffectPicture.Burst, 9, 1.3f, 0.3f, look.Colour, 0.1f, 0.25f).From(EmitterShape.Circle, size * 0.7f).With(hits =>
            (hits.Rate, hits.Duration, hits.MaxParticles, hits.SizeOverLife) = (40, 0.25f, 20, Curves.Flash));
        effect.One(EffectPicture.Wave, size * 2.3f, 0.4f, look.Deep, 0.07f).Level().SizeOverLife = Curves.Burst;
        effect.Tier = 1;
        effect.Many(look.Sign, 14, 0.3f, 0.7f, look.Colour, 4, 0.3f).From(EmitterShape.Hemisphere, size * 0.5f).With(signs =>
            (signs.Gravity, signs.Spin) = (0.6f, MinMaxCurve.Between(-8, 8)));
        effect.Tier = 0;
    }

    /// <summary>A pillar out of the clouds.</summary>
    public static void Beam(EffectBuilder effect, EffectLook look)
    {
        const float high = 8.5f;
        // The table's size hardly widens the pillar: 3 gives 0.9, and 10 gives 1.25.
        var wide = 0.75f + look.Size * 0.05f;
        Sign(effect, look, wide * 2.6f, 1);
        // From the outside in: a wide painted layer, a narrower one and a pale core. The inner the
        // layer, the shorter its life, so the pillar goes out from the middle.
        foreach (var (scale, colour, life) in new[] { (1.7f, look.Deep, 0.62f), (1.25f, look.Deep, 0.56f), (0.5f, look.Light, 0.46f) })
        {
            // A swordsman's has a sword for its core.
            if (look.School == School.Sword && scale < 1.5f) continue;
            // Upright takes the width as a share of the height, so the wanted width is divided by
            // the height: with wide at 0.9 and a scale of 1.7 that is 0.36, or about 3.1 metres of
            // 8.5.
            var pillar = effect.One(EffectPicture.Beam, high, life, colour, high * 0.46f).Upright(wide * scale / high * 2);
            pillar.SizeOverLife = 1;
            if (scale > 1.5f) pillar.Painted();
        }
        var bolt = look.Sign is EffectPicture.Flame or EffectPicture.Bird ? EffectPicture.Spark : EffectPicture.Lightning;
        // The strikes follow at 0, 0.11 and 0.22 seconds, and the second one is mirrored by its
        // negative width so that it does not look like the first. Only the first is in tier 0.
        for (var strike = 0; strike < 3; strike++)
        {
            effect.Tier = Math.Min(strike, 1);
            effect.One(bolt, 7, 0.16f, look.Light, 3.3f).Later(strike * 0.11f).Upright(strike % 2 == 0 ? 0.5f : -0.5f).SizeOverLife = 1;
        }
        effect.Tier = 0;
        if (look.School == School.Sword)
        {
            var sword = effect.One(EffectPicture.Sword, 5, 0.7f, look.Light, 1.7f).Upright();
            (sword.StartRotation, sword.SizeOverLife) = (MathF.PI, 1);
        }
        if (look.School == School.Great) Around(effect, look, wide * 1.4f);
        effect.One(EffectPicture.Burst, wide * 2.6f, 0.3f, look.Colour, 0.5f).SizeOverLife = Curves.Flash;
        effect.One(EffectPicture.Wave, wide * 4.2f, 0.45f, look.Deep, 0.08f).Level().SizeOverLife = Curves.Burst;
        effect.Tier = 1;
        effect.Many(look.Sign, 18, 0.42f, 0.8f, look.Colour, 5, 0.3f).From(EmitterShape.Hemisphere, wide * 0.5f).With(signs =>
        {
            (signs.Gravity, signs.Drag) = (0.3f, 1.5f);
            (signs.StartRotation, signs.Spin) = (Curves.AnyAngle, MinMaxCurve.Between(-5, 5));
        });
        effect.Tier = 0;
    }

    /// <summary>What tells the school of a skill that goes all around: standing swords, two crossing cuts, or burning ground.</summary>
    public static void Around(EffectBuilder effect, EffectLook look, float radius)
    {
        // Staff has no case and so adds nothing; its sign on the ground is drawn elsewhere.
        switch (look.School)
        {
            case School.Sword:
                effect.Many(EffectPicture.Sword, 8, 1.5f, 0.8f, look.Light, 0, 1).From(EmitterShape.Circle, radius, surface: true).Upright()
                    .With(swords => (swords.Orbit, swords.StartSize, swords.SizeOverLife) = (-3, 1.4f, 1));
                break;
            case School.Blades:
                Cuts.Cut(effect, look, radius * 0.6f, 24, 0);
                Cuts.Cut(effect, look, radius * 0.6f, -24, 0.05f);
                break;
            case School.Great:
                Broken(effect, radius * 1.5f);
                break;
        }
    }

    /// <summary>The ground gives way under a great blade, and fire comes out of it.</summary>
    public static void Broken(EffectBuilder effect, float radius, float ahead = 0)
    {
        // The ember colour is fixed and not taken from the look, so broken ground burns alike
        // under every skill that calls this.
        var ember = new Colour(1, 0.42f, 0.12f);
        effect.One(EffectPicture.Crack, radius * 2.1f, 0.9f, Depth).Level().Painted().At(0, 0.03f, ahead);
        effect.One(EffectPicture.Crack, radius * 2, 0.6f, ember).Level().At(0, 0.045f, ahead);
        effect.Many(EffectPicture.Flame, 10, 1.2f, 0.6f, ember, 0.3f).At(0, 0, ahead)
            .From(EmitterShape.Circle, radius * 0.65f, surface: true)
            .Upright(0.55f).With(flames => (flames.Pivot, flames.SizeOverLife) = (-1, Curves.Flash));
    }

    /// <summary>
    /// The reach sets both how wide the ring of smoke starts and how fast it flies, so a larger
    /// effect throws its dust further. With a reach of 2.8 it starts 1.12 from the middle at a
    /// speed of about 6.2, and the drag soon slows it.
    /// </summary>
    public static void Dust(EffectBuilder effect, float reach, int count, float ahead = 0) =>
        effect.Many(EffectPicture.Smoke, count, 1.3f, 0.8f, Sand, reach * 2.2f, 0.2f).Painted().At(0, 0.25f, ahead)
            .From(EmitterShape.Circle, reach * 0.4f, surface: true)
            .With(dust => (dust.Drag, dust.SizeOverLife, dust.StartRotation) = (3, Curves.Grow, Curves.AnyAngle));

    /// <summary>The circle of the eight signs, which only masters of the staff and the sword can draw.</summary>
    private static void Sign(EffectBuilder effect, EffectLook look, float size, float life)
    {
        var picture = look.School switch
        {
            School.Staff or School.Sword => EffectPicture.Rune,
            School.Great => EffectPicture.Crack,
            _ => EffectPicture.Lotus,
        };
        // The sign appears up to a quarter of a second before the rest, but no earlier than the
        // delay allows: 0.5 gives a lead of 0.25, 0.1 gives 0.1. The same amount is added again
        // below, so the caller's delay is unchanged.
        var early = MathF.Min(0.25f, effect.Delay);
        effect.Delay -= early;
        effect.One(picture, size, life, look.Deep, 0.04f).Level().Painted().With(Turn);
        effect.One(picture, size, life, look.Deep, 0.05f).Level().With(Turn);
        effect.Delay += early;

        static void Turn(ParticleSystem sign) => (sign.Spin, sign.Colours, sign.SizeOverLife) = (0.7f, Curves.InAndOut, Curves.Grow);
    }
}
