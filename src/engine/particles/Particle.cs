using System.Numerics;

namespace Lantern.Engine;

public struct Particle
{
    /// <summary>In the space of the system, or of the world if it says so.</summary>
    public Vector3 Position;
    public Vector3 Velocity;
    public float RemainingLifetime;
    public float StartLifetime;
    public float StartSize;
    /// <summary>Radians about its three axes; a flat picture turns about the third.</summary>
    public Vector3 Rotation;
    public uint Colour;
    /// <summary>Its own place between all least and most values.</summary>
    public float Chance;

    public readonly float Age => 1 - RemainingLifetime / StartLifetime;
}

public enum EmitterShape
{
    Point,
    /// <summary>Out of a ball, in all directions.</summary>
    Sphere,
    Hemisphere,
    /// <summary>Around in the x-z plane, outward.</summary>
    Circle,
    /// <summary>Forward, spread by the angle.</summary>
    Cone,
    /// <summary>Anywhere in a box, forward.</summary>
    Box,
}

public enum ParticleForm
{
    /// <summary>Turned to the eye.</summary>
    Billboard,
    /// <summary>Turned to the eye and drawn out along its way.</summary>
    Stretched,
    /// <summary>Lies in the x-y plane of its node: cuts through the air, rings on the ground.</summary>
    Flat,
    /// <summary>Upright, turned to the eye about the y axis only: beams, flames.</summary>
    Upright,
}

/// <summary>So many at once, at a moment of the system's time.</summary>
public struct Burst
{
    public float Time;
    public int Count;
}
