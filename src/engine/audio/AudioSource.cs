using System.Numerics;

namespace Lantern.Engine;

/// <summary>Plays one sound at a time, everywhere alike or from where its node stands.</summary>
public sealed class AudioSource : Component
{
    public AudioClip? Clip;
    public float Volume = 1;
    public bool Loop;

    /// <summary>Starts by itself whenever its node is switched on.</summary>
    public bool PlayOnEnable;

    /// <summary>How far away it can be heard; 0 is everywhere.</summary>
    public float Distance;

    /// <summary>Belongs to the place, and follows <see cref="Audio.Ambience"/>.</summary>
    public bool IsAmbience;

    private Voice? voice;
    private double end;

    public bool IsPlaying => end > Clock.RealNow;

    public void Play()
    {
        Stop();
        if (Clip is null || !Node.Active) return;
        end = Loop ? double.PositiveInfinity : Clock.RealNow + Clip.Seconds;
        var (left, right) = Loudness();
        voice = Audio.Device?.Mixer.Start(Clip, Loop, left, right);
    }

    public void Stop()
    {
        end = 0;
        if (voice is not null) voice.Stopped = true;
        voice = null;
    }

    protected override void OnEnable()
    {
        if (PlayOnEnable) Play();
    }

    protected override void OnDisable() => Stop();

    protected override void OnLateUpdate()
    {
        if (voice is null) return;
        (voice.Left, voice.Right) = Loudness();
        if (!IsPlaying) voice = null;
    }

    private (float Left, float Right) Loudness()
    {
        var volume = Volume * (IsAmbience ? Audio.Ambience : 1);
        if (Distance <= 0 || !Audio.Listener) return (volume, volume);
        var ears = Audio.Listener!;
        var way = Node.Position - ears.Position;
        var away = way.Length();
        var near = Math.Clamp(1 - away / Distance, 0, 1);
        volume *= near * near;
        // Close by it is on both sides.
        var side = Vector3.Dot(way, ears.Right) / MathF.Max(away, 1) * 0.7f;
        return (volume * MathF.Min(1, 1 - side), volume * MathF.Min(1, 1 + side));
    }
}
