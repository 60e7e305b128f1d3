/*
 * Gives birth to particles, moves them and takes out the dead, all in one array whose first Count
 * entries are alive. Simulate calls Move first, then advances time and calls Emit with the part of
 * the step after the start delay, so newcomers are not moved in the step that bears them. Emit
 * works out from bursts and rate how many are due, and Start makes one of them from a place and
 * direction that Birth draws.
 */
using System.Numerics;

namespace Lantern.Engine;

public sealed partial class ParticleSystem
{
    private const float FreeFall = 9.81f;

    // How particles spread is nothing that a game is decided by, so this chance needs no seed from outside.
    private uint chance = 0x9E3779B9;

    /// <summary>
    /// Three xor shifts step the state, which never becomes zero as long as it does not start
    /// there. The low 24 bits fit a float exactly, so the result can be 0 but never 1.
    /// </summary>
    private float Chance()
    {
        chance ^= chance << 13;
        chance ^= chance >> 17;
        chance ^= chance << 5;
        return (chance & 0xFFFFFF) / (float)0x1000000;
    }

    private void Emit(float seconds)
    {
        var since = time - StartDelay;
        if (Loops && Duration > 0 && since >= Duration)
        {
            // Carries the surplus into the new round: with a Duration of 1, a since of 1.1 goes on
            // at 0.1.
            time -= Duration;
            since -= Duration;
            burst = 0;
        }
        // Bursts must be sorted by Time, as one that is not yet due holds back those behind it.
        while (burst < Bursts.Length && Bursts[burst].Time <= since)
        {
            for (var i = 0; i < Bursts[burst].Count; i++) Start();
            burst++;
        }
        if (!Loops && since > Duration) return;
        // The fraction stays owed for later steps: Rate 10 over 0.25 seconds gives 2.5, so two
        // start and 0.5 waits.
        owed += Rate * seconds;
        for (; owed >= 1; owed--) Start();
    }

    private void Start()
    {
        if (Count >= MaxParticles) return;
        if (Count == particles.Length) Array.Resize(ref particles, Math.Min(Math.Max(particles.Length * 2, 8), MaxParticles));
        var share = Duration > 0 ? Math.Clamp((time - StartDelay) / Duration, 0, 1) : 0;
        var (place, way) = Birth();
        var speed = way * StartSpeed.At(share, Chance());
        if (InWorld)
        {
            place = Node.ToWorld(place);
            speed = Vector3.TransformNormal(speed, Node.WorldMatrix);
        }
        // Age divides by StartLifetime, so it must not be zero.
        var life = MathF.Max(0.01f, StartLifetime.At(share, Chance()));
        var mix = Chance();
        particles[Count++] = new Particle
        {
            Position = place,
            Velocity = speed,
            StartLifetime = life,
            RemainingLifetime = life,
            StartSize = StartSize.At(share, Chance()),
            Rotation = new Vector3(
                RotatesIn3D ? StartRotationX.At(share, Chance()) : 0, RotatesIn3D ? StartRotationY.At(share, Chance()) : 0,
                StartRotation.At(share, Chance())),
            Colour = Mix(StartColour, OtherColour, mix).ToBytes(),
            Chance = Chance(),
        };
    }

    private static Colour Mix(in Colour a, in Colour b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    private (Vector3 Place, Vector3 Way) Birth()
    {
        var (x, y) = MathF.SinCos(Chance() * MathF.Tau);
        var height = Chance() * 2 - 1;
        var ring = MathF.Sqrt(1 - height * height);
        // The root spreads points evenly over a disc, whose area grows with the square of the
        // radius: a draw of 0.25 lands halfway out.
        var out1 = FromSurface ? 1 : MathF.Sqrt(Chance());
        switch (Shape)
        {
            case EmitterShape.Sphere:
            case EmitterShape.Hemisphere:
                if (Shape == EmitterShape.Hemisphere) height = MathF.Abs(height);
                var way = new Vector3(x * ring, height, y * ring);
                return (way * (Radius * out1) * ShapeScale, way);
            case EmitterShape.Circle:
                return (new Vector3(x, 0, y) * (Radius * out1) * ShapeScale, new Vector3(x, 0, y));
            case EmitterShape.Cone:
                // With an Angle of 30, a draw of 0.25 leans the way 15 degrees off the z axis.
                var (aside, ahead) = MathF.SinCos(Angle * (MathF.PI / 180) * MathF.Sqrt(Chance()));
                return (new Vector3(x, y, 0) * (Radius * out1) * ShapeScale, new Vector3(x * aside, y * aside, ahead));
            case EmitterShape.Box:
                return (new Vector3(Chance() - 0.5f, Chance() - 0.5f, Chance() - 0.5f) * ShapeScale, Vector3.UnitZ);
            default:
                return (Vector3.Zero, Vector3.UnitZ);
        }
    }

    private void Move(float seconds)
    {
        // Dividing instead of subtracting keeps long steps from turning the speed around: Drag 2
        // over 0.5 seconds halves it.
        var slower = 1 / (1 + Drag * seconds);
        var drifts = !VelocityX.IsZero || !VelocityY.IsZero || !VelocityZ.IsZero;
        var pushed = !ForceX.IsZero || !ForceY.IsZero || !ForceZ.IsZero;
        var limited = !LimitX.IsZero || !LimitY.IsZero || !LimitZ.IsZero;
        var around = Orbit == 0 ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.UnitY, Orbit * seconds);
        // Runs from the end because a dead one is overwritten by the last one alive, which has
        // then already had its step. Running forward would skip it.
        for (var i = Count - 1; i >= 0; i--)
        {
            ref var particle = ref particles[i];
            particle.RemainingLifetime -= seconds;
            if (particle.RemainingLifetime <= 0)
            {
                particles[i] = particles[--Count];
                continue;
            }
            float age = particle.Age, own = particle.Chance;
            var speed = particle.Velocity;
            speed.Y -= Gravity.At(age, own) * FreeFall * seconds;
            if (pushed) speed += new Vector3(ForceX.At(age, own), ForceY.At(age, own), ForceZ.At(age, own)) * seconds;
            speed *= slower;
            if (limited)
            {
                var most = new Vector3(LimitX.At(age, own), LimitY.At(age, own), LimitZ.At(age, own));
                speed = Vector3.Clamp(speed, -most, most);
            }
            particle.Velocity = speed;
            // Added after Velocity is stored, so this drift neither piles up from step to step nor
            // falls under the limits.
            if (drifts) speed += new Vector3(VelocityX.At(age, own), VelocityY.At(age, own), VelocityZ.At(age, own));
            particle.Position += speed * seconds;
            if (Orbit != 0) particle.Position = Vector3.Transform(particle.Position, around);
            particle.Rotation.Z += Spin.At(age, own) * seconds;
        }
    }
}
