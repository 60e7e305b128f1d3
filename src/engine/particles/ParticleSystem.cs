using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// Many small pictures with a life of their own. All settings are public fields, so effects are data. It begins anew
/// whenever its node is switched on.
/// </summary>
public sealed partial class ParticleSystem : Renderer
{
    public float Duration = 1;
    public bool Loops;
    /// <summary>An endless one looks from the first picture on as if it had run for long.</summary>
    public bool Prewarmed;
    public float StartDelay;
    public int MaxParticles = 200;
    /// <summary>Particles stay where they are when the node moves on.</summary>
    public bool InWorld;

    public MinMaxCurve StartLifetime = 1;
    public MinMaxCurve StartSpeed = 0;
    public MinMaxCurve StartSize = 1;
    /// <summary>Radians, about z; with <see cref="RotatesIn3D"/> about all three.</summary>
    public MinMaxCurve StartRotation = 0, StartRotationX = 0, StartRotationY = 0;
    public bool RotatesIn3D;
    public MinMaxCurve Gravity = 0;
    public Colour StartColour = Colour.White;
    public Colour OtherColour = Colour.White;

    public float Rate;
    public Burst[] Bursts = [];

    public EmitterShape Shape;
    public float Radius;
    public float Angle;
    public Vector3 ShapeScale = Vector3.One;
    /// <summary>Particles start on the surface of the shape only.</summary>
    public bool FromSurface;

    public MinMaxCurve VelocityX = 0, VelocityY = 0, VelocityZ = 0;
    public MinMaxCurve ForceX = 0, ForceY = 0, ForceZ = 0;
    /// <summary>Nobody gets faster than this; 0 for no limit.</summary>
    public MinMaxCurve LimitX = 0, LimitY = 0, LimitZ = 0;
    /// <summary>How much the air slows them down, per second.</summary>
    public float Drag;
    /// <summary>Radians a second around the y axis of the node.</summary>
    public float Orbit;
    /// <summary>Radians a second about themselves.</summary>
    public MinMaxCurve Spin = 0;
    public MinMaxCurve SizeOverLife = 1;
    public ColourPoint[] Colours = [];

    private Particle[] particles = [];
    private float time;
    private float owed;
    private int burst;

    public int Count { get; private set; }

    public bool IsPlaying { get; private set; }

    public float Time => time;

    public void Play()
    {
        Stop();
        IsPlaying = true;
        // What starts at once is there in the first picture.
        if (StartDelay <= 0) Emit(0);
        if (!Prewarmed || !Loops) return;
        var step = MathF.Max(Duration, StartLifetime.At(0, 1)) / 16;
        for (var i = 0; i < 24; i++) Simulate(step);
    }

    public void Stop()
    {
        (time, owed, burst, Count) = (0, 0, 0, 0);
        IsPlaying = false;
    }

    /// <summary>Copies the living ones; answers how many there are.</summary>
    public int GetParticles(Particle[] into)
    {
        var count = Math.Min(Count, into.Length);
        Array.Copy(particles, into, count);
        return count;
    }

    public void SetParticles(Particle[] from, int count)
    {
        count = Math.Min(count, MaxParticles);
        if (particles.Length < count) Array.Resize(ref particles, count);
        Array.Copy(from, particles, count);
        Count = count;
    }

    /// <summary>Lets time pass, also faster than the clock.</summary>
    public void Simulate(float seconds)
    {
        if (!IsPlaying) return;
        Move(seconds);
        var before = time;
        time += seconds;
        if (time < StartDelay) return;
        Emit(time - MathF.Max(before, StartDelay));
        if (!Loops && Count == 0 && time > StartDelay + Duration) IsPlaying = false;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Play();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Stop();
    }

    protected override void OnLateUpdate() => Simulate(Clock.Delta);
}
