/*
 * Rewrites the velocities of live particles after each frame's updates. Motion along the axis is
 * kept; all other motion is replaced by the swirl, so particles do not keep a drift outwards.
 */
using System.Numerics;

namespace Lantern;

/// <summary>Swirls the particles of its system around an axis.</summary>
public sealed class Vortex : Component
{
    public Vector3 direction = Vector3.UnitZ;
    public float strength = 1;

    /// <summary>Over the life of each particle.</summary>
    public bool useCurve;
    public Curve vortexOverLifetime = Curve.Straight;

    private ParticleSystem? system;
    private Particle[] particles = [];

    protected override void OnFirstFrame() => system = Node.Get<ParticleSystem>();

    protected override void OnLateUpdate()
    {
        if (!system || !system.IsPlaying || strength == 0) return;
        // Grows when needed and is then reused, so most frames allocate nothing.
        if (particles.Length < system.Count) particles = new Particle[system.Count];
        var count = system.GetParticles(particles);
        var axis = Vector3.Normalize(direction);
        foreach (ref var particle in particles.AsSpan(0, count))
        {
            var around = Vector3.Cross(particle.Position, axis);
            // On the axis there is no way around it.
            if (around.LengthSquared() < 1e-12f) continue;
            // Speed follows the distance from the origin, not from the axis. With axis Z and
            // strength 1, a particle at (2, 0, 0) gets (0, -2, 0).
            var swirl = Vector3.Normalize(around) * (strength * particle.Position.Length());
            if (useCurve) swirl *= vortexOverLifetime.Evaluate(particle.Age);
            particle.Velocity = axis * Vector3.Dot(axis, particle.Velocity) + swirl;
        }
        system.SetParticles(particles, count);
    }
}
