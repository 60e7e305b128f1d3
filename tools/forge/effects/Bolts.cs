/*
 * Builds a projectile effect in three parts of one EffectBuilder: the caster part that the builder
 * opens by itself, then flight and hit. Begin sends whatever follows into the new part, so the
 * order of the calls decides what belongs where. Tier and Delay are shared state of the builder
 * and are set back before the method returns.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>What leaves the hand, flies, and bursts at its goal: three parts, which the game places and moves.</summary>
internal static class Bolts
{
    public static void Build(EffectBuilder effect, EffectLook look)
    {
        // Grows gently with the look and stops at 5: a Size of 2 gives 0.94, and 5 or more gives
        // 1.3.
        var size = 0.7f + MathF.Min(look.Size, 5) * 0.12f;
        // At the hand; only the staff draws signs.
        var drawn = look.School == School.Staff ? EffectPicture.Rune : EffectPicture.Wave;
        effect.One(drawn, size * 1.5f, 0.5f, look.Deep).At(0, 0, 0.25f).With(sign =>
            (sign.Form, sign.Spin, sign.SizeOverLife, sign.Colours) = (ParticleForm.Flat, 3, Curves.Grow, Curves.InAndOut));
        effect.One(EffectPicture.Burst, size * 1.8f, 0.2f, look.Light).At(0, 0, 0.35f).SizeOverLife = Curves.Flash;

        effect.Begin("flight");
        // The blow's delay is kept for the end. The flight starts at 0, without waiting for the
        // gesture, and its pictures live for 0.4 seconds.
        var (delay, flight) = (effect.Delay, 0.4f);
        effect.Delay = 0;
        effect.One(EffectPicture.Ball, size * 0.7f, flight, look.Deep).SizeOverLife = 1;
        effect.One(EffectPicture.Glow, size * 2, flight, look.Deep).SizeOverLife = 1;
        // Swords fly straight.
        effect.One(look.Sign, size * 1.5f, flight, look.Light).With(core =>
            (core.SizeOverLife, core.Spin) = (1, look.Sign == EffectPicture.Sword ? 0 : 12));
        // The burst set up by Many is emptied and the trail comes from Rate: 140 a second over 0.4
        // seconds is 56 particles, within the limit of 60. If Rate or flight grows, MaxParticles
        // must grow too.
        effect.Many(EffectPicture.Glow, 1, size, 0.35f, look.Deep, 0.2f).With(tail =>
            (tail.InWorld, tail.Rate, tail.Duration, tail.MaxParticles, tail.Bursts) = (true, 140, flight, 60, []));
        effect.Tier = 1;
        // The same kind of trail made of signs: 50 a second gives 20, within 30.
        effect.Many(look.Sign, 1, size * 0.5f, 0.5f, look.Light, 1.2f).With(tail =>
            (tail.InWorld, tail.Rate, tail.Duration, tail.MaxParticles, tail.Bursts, tail.Spin) = (true, 50, flight, 30, [], 5));
        effect.Tier = 0;

        effect.Begin("hit");
        effect.Delay = 0.1f;
        effect.One(EffectPicture.Burst, size * 1.9f, 0.26f, look.Colour, 1.1f).SizeOverLife = Curves.Flash;
        var wave = effect.One(EffectPicture.Wave, size * 1.8f, 0.36f, look.Deep, 1.1f);
        wave.SizeOverLife = Curves.Burst;
        effect.One(EffectPicture.Glow, size * 2.4f, 0.36f, look.Deep, 1.1f).SizeOverLife = Curves.Flash;
        effect.Many(look.Sign, 14, size * 0.6f, 0.6f, look.Colour, 5.5f, 1.1f).With(pieces =>
            (pieces.Drag, pieces.Gravity, pieces.Spin, pieces.StartRotation) = (3, 0.3f, MinMaxCurve.Between(-8, 8), Curves.AnyAngle));
        effect.Delay = delay;
    }
}
