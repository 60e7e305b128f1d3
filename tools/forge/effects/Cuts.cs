/*
 * Builds the close-combat effects: Arc and DoubleArc lay one or two Cuts and add Sparks, Thrust
 * sets Streaks and a row of rings ahead, and Ring whirls around the bearer. Systems go into the
 * part that the builder has open and start from its Delay. The methods expect Tier to be 0 when
 * they are called; they raise it for the finer layers and set it back to 0.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Effects of an edge: one cut, two crossing ones, a thrust, a whirl.</summary>
internal static class Cuts
{
    /// <summary>
    /// The roll comes from the code of the name's last character, so the name must not be empty.
    /// Names that end in 1, 2, 3 and 4 give 38, -12, 68 and -42 degrees. A Size over 2 replaces
    /// this with a nearly level -10.
    /// </summary>
    public static void Arc(EffectBuilder effect, EffectLook look)
    {
        // Every blow of a combo lies differently in the air.
        var roll = (look.Name[^1] % 4) switch { 0 => -42, 1 => 38, 2 => -12, _ => 68 };
        // A large one would cut into the ground.
        if (look.Size > 2) roll = -10;
        Cut(effect, look, look.Size, roll, 0);
        Sparks(effect, look, look.Size);
    }

    /// <summary>
    /// Both cuts are a little shorter than the look's Size and mirror each other at 44 degrees; the
    /// second comes 0.07 seconds later. Sparks fly only once, at the full reach.
    /// </summary>
    public static void DoubleArc(EffectBuilder effect, EffectLook look)
    {
        Cut(effect, look, look.Size * 0.92f, 44, 0);
        Cut(effect, look, look.Size * 0.92f, -44, 0.07f);
        Sparks(effect, look, look.Size);
    }

    /// <summary>
    /// Turns a reach into the width of the picture: reach 2 gives (2 + 0.9) * 2 = 5.8, and 7.83 for
    /// the Great school. The roll is in degrees, and later is added to the builder's Delay.
    /// </summary>
    public static void Cut(EffectBuilder effect, EffectLook look, float reach, float roll, float later)
    {
        var heavy = look.School == School.Great ? 1.35f : 1;
        // It is drawn around its bearer: the picture's radius is the reach.
        var size = (reach + 0.9f) * 2 * heavy;
        // The spin starts at -13 and falls to about a third of that by 35 percent of the life, so
        // the stroke whips round and then nearly stands, while its size creeps from 0.86 to 1.06.
        ParticleSystem Stroke(float scale, float life, Colour colour) => effect.One(EffectPicture.Slash, size * scale, life, colour, 1.05f)
            .Level(roll: roll).Later(later).With(stroke =>
            {
                (stroke.StartRotation, stroke.Spin) = (0.9f, MinMaxCurve.Along(Curve.Of((0, 1), (0.35f, 0.35f), (1, 0.05f)), -13));
                stroke.SizeOverLife = MinMaxCurve.Along(Curve.Of((0, 0.86f), (0.3f, 1), (1, 1.06f)));
            });
        // The painted stroke outlives the two of light that cover it. Only the narrowest, in the
        // look's main colour, is left out at low quality.
        Stroke(1, 0.34f, look.Deep).Painted();
        Stroke(1, 0.28f, look.Deep);
        effect.Tier = 1;
        Stroke(0.97f, 0.2f, look.Colour);
        effect.Tier = 0;
    }

    public static void Thrust(EffectBuilder effect, EffectLook look)
    {
        var reach = look.Size + 1.3f;
        // Blades strike with both hands: two thin streaks, one high and one low on opposite sides,
        // the lower a bit shorter. The other schools get one thicker streak in the middle.
        if (look.School == School.Blades)
        {
            Streak(effect, look, reach, new Vector2(-0.22f, 1.42f), 0.11f);
            Streak(effect, look, reach * 0.85f, new Vector2(0.22f, 0.82f), 0.11f);
        }
        else Streak(effect, look, reach, new Vector2(0, 1.15f), 0.2f);
        if (look.School == School.Great) Ground.Broken(effect, 1.7f, ahead: 1.4f);
        // Only the first ring is shown at every quality. With a Size of 2 the reach is 3.3, and
        // the rings stand about 1.69, 2.61 and 3.54 ahead, each wider and 0.035 seconds later than
        // the last.
        for (var ring = 0; ring < 3; ring++)
        {
            effect.Tier = Math.Min(ring, 1);
            var ahead = 0.7f + reach * (0.3f + 0.28f * ring);
            // Level is not called, so the flat picture is not laid down but stands across the way
            // ahead.
            var wave = effect.One(EffectPicture.Wave, 0.6f + ring * 0.34f, 0.3f, look.Light).Later(ring * 0.035f).At(0, 1.15f, ahead);
            (wave.Form, wave.SizeOverLife) = (ParticleForm.Flat, Curves.Burst);
        }
        effect.Tier = 1;
        effect.Many(look.Sign, 14, 0.3f, 0.5f, look.Colour, reach * 4, 1.15f).With(signs =>
        {
            (signs.Shape, signs.Angle, signs.Drag, signs.Spin) = (EmitterShape.Cone, 14, 5, MinMaxCurve.Between(-6, 6));
            signs.StartRotation = Curves.AnyAngle;
        });
        effect.Tier = 0;
    }

    private static void Streak(EffectBuilder effect, EffectLook look, float reach, Vector2 from, float thickness)
    {
        // Two crossed sheets of light look solid from every side.
        for (var side = 0; side < 2; side++)
        {
            // Centre and length both grow with the reach, so the streak stretches forward from the
            // bearer.
            var streak = effect.One(EffectPicture.Spark, reach * 1.5f, 0.32f, side == 0 ? look.Deep : look.Colour).Level(roll: side * 90)
                .At(from.X, from.Y, 0.3f + reach * 0.62f);
            (streak.Aspect, streak.SizeOverLife) = (thickness, Curves.Burst);
        }
        // One painted sheet is enough as backing; it is thicker and lives slightly longer than the
        // light.
        effect.One(EffectPicture.Spark, reach * 1.4f, 0.36f, look.Deep).Level().At(from.X, from.Y, 0.3f + reach * 0.6f).Painted()
            .Aspect = thickness * 1.3f;
    }

    /// <summary>Once around, at the height of the belt, with the air thrown outward on the ground.</summary>
    public static void Ring(EffectBuilder effect, EffectLook look)
    {
        // Size is a radius here, so the picture is twice as wide.
        var size = look.Size * 2;
        for (var turn = 0; turn < 2; turn++)
        {
            // The second whirl is higher, 0.1 seconds later and leans 3 degrees where the first
            // leans -4, so the two don't lie in one plane.
            effect.One(EffectPicture.Whirl, size, 0.5f, turn == 0 ? look.Deep : look.Colour, 1 + turn * 0.12f)
                .Level(lean: turn * 7 - 4).Later(turn * 0.1f).With(Turn);
        }
        effect.One(EffectPicture.Whirl, size, 0.5f, look.Deep, 0.98f).Level().Painted().With(Turn);
        effect.One(EffectPicture.Wave, size * 1.1f, 0.45f, look.Deep, 0.06f).Level().SizeOverLife = Curves.Burst;
        Ground.Around(effect, look, look.Size * 0.6f);
        effect.Tier = 1;
        // The signs start on the edge of a circle and not inside it; Orbit carries them around
        // while Drag slows them.
        effect.Many(look.Sign, 22, 0.34f, 0.7f, look.Light, look.Size * 3.4f, 0.9f)
            .From(EmitterShape.Circle, look.Size * 0.35f, surface: true)
            .With(signs => (signs.Orbit, signs.Drag, signs.StartRotation, signs.Spin) = (-5, 3, Curves.AnyAngle, 5));
        effect.Tier = 2;
        Ground.Dust(effect, look.Size, 12);
        effect.Tier = 0;

        static void Turn(ParticleSystem whirl) => (whirl.Spin, whirl.SizeOverLife) = (-15, Curves.Grow);
    }

    /// <summary>What flies off the edge.</summary>
    private static void Sparks(EffectBuilder effect, EffectLook look, float reach)
    {
        // Both showers begin at medium quality, so a low setting shows the bare cut.
        effect.Tier = 1;
        var count = look.School == School.Great ? 10 : 14;
        effect.Many(EffectPicture.Spark, count, 0.3f, 0.34f, look.Light, 6, 1.1f).At(0, 1.1f, reach * 0.7f + 0.5f).With(sparks =>
            (sparks.Form, sparks.Stretch, sparks.Aspect, sparks.Drag) = (ParticleForm.Stretched, 0.05f, 0.3f, 4));
        // With Spark as its own sign, the look would only repeat the shower it already has.
        if (look.Sign != EffectPicture.Spark)
        {
            effect.Many(look.Sign, 9, 0.26f, 0.6f, look.Colour, 3.2f).At(0, 1.1f, reach * 0.6f + 0.4f).With(signs =>
                (signs.StartRotation, signs.Spin, signs.Drag, signs.Gravity) = (Curves.AnyAngle, MinMaxCurve.Between(-7, 7), 3, 0.12f));
        }
        effect.Tier = 0;
    }
}
