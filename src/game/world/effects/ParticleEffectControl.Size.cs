/*
 * Turns and resizes the particle systems in MyParticleEffects, each entry's flags deciding whether
 * it takes part. SetRotate writes absolute start angles, so calling it again with the same angle
 * changes nothing. SetScale multiplies what the systems hold now, and lastScale keeps the scale
 * already applied so that just the difference is added. ScaleSystem does the multiplying, also for
 * the static Scale, which leaves lastScale alone.
 */
using System.Numerics;

namespace Lantern;

/// <summary>A particle system of an effect, and which wishes of its owner it follows.</summary>
[Serializable]
public sealed class MyParticleEffectParameter
{
    public ParticleSystem? _particleSystem;
    public bool _controlRotate;

    /// <summary>Its own angles, in degrees; added to those of its owner.</summary>
    public Vector3 _startRotationAngle;
    public bool _controlScale;
}

public partial class ParticleEffectControl
{
    private float lastScale = 1;

    /// <param name="angle">Degrees.</param>
    public void SetRotate(Vector3 angle)
    {
        foreach (var entry in MyParticleEffects)
        {
            if (!entry._controlRotate || entry._particleSystem is not { Destroyed: false } particles) continue;
            // Particle angles are in radians: 60 degrees from the owner and 30 of its own make 90,
            // about 1.571.
            var turn = (angle + entry._startRotationAngle) * (MathF.PI / 180);
            if (particles.RotatesIn3D)
            {
                particles.StartRotationX = turn.X;
                particles.StartRotationY = turn.Y;
                particles.StartRotation = turn.Z;
            }
            else
            {
                // With a single angle to set, the turn about Y is used and X and Z are dropped.
                particles.StartRotation = turn.Y;
            }
        }
    }

    /// <summary>Against the size that the effect was made for.</summary>
    public void SetScale(float scale)
    {
        // A last scale of 0 would make the division below infinite or NaN.
        if (scale == lastScale || lastScale == 0) return;
        // From 1 to 2 the factor is 2, from 2 on to 3 it is 1.5, together 3.
        var factor = scale / lastScale;
        lastScale = scale;
        foreach (var entry in MyParticleEffects)
        {
            if (entry._controlScale && entry._particleSystem) ScaleSystem(entry._particleSystem, factor, true);
        }
    }

    public static void Scale(ParticleSystem particles, float scale, bool includeChildren)
    {
        ScaleSystem(particles, scale, false);
        if (!includeChildren) return;
        foreach (var child in particles.Node.GetAllBelow<ParticleSystem>(inactive: false))
        {
            // The root was scaled above and kept its position; children also move, so that their
            // spacing grows with them.
            if (child != particles) ScaleSystem(child, scale, true);
        }
    }

    /// <summary>
    /// Multiplies the current values in place, so calls add up: 2 and then 3 make 6.
    /// </summary>
    public static void ScaleSystem(ParticleSystem particles, float scale, bool scalePosition)
    {
        if (scalePosition) particles.Node.LocalPosition *= scale;
        particles.StartSize = particles.StartSize.Scaled(scale);
        particles.Gravity = particles.Gravity.Scaled(scale);
        particles.StartSpeed = particles.StartSpeed.Scaled(scale);
        particles.Radius *= scale;
        particles.ShapeScale *= scale;
        particles.VelocityX = particles.VelocityX.Scaled(scale);
        particles.VelocityY = particles.VelocityY.Scaled(scale);
        particles.VelocityZ = particles.VelocityZ.Scaled(scale);
        particles.LimitX = particles.LimitX.Scaled(scale);
        particles.LimitY = particles.LimitY.Scaled(scale);
        particles.LimitZ = particles.LimitZ.Scaled(scale);
        particles.ForceX = particles.ForceX.Scaled(scale);
        particles.ForceY = particles.ForceY.Scaled(scale);
        particles.ForceZ = particles.ForceZ.Scaled(scale);
    }

    public static MinMaxCurve ScaleMinMaxCurve(MinMaxCurve curve, float scale) => curve.Scaled(scale);
}
