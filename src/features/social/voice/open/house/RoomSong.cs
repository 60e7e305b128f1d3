using System.Collections;

namespace Lantern;

/// <summary>A song of a voice room: it keeps its time also while nobody hears it.</summary>
public sealed class RoomSong(HouseLine line)
{
    private AudioClip? clip;
    private Voice? voice;
    private float from, volume, loudness = 1;
    private double since;
    private int turn;

    public string Name { get; private set; } = "";

    public bool IsThere => clip is not null;

    public bool IsPlaying { get; private set; }

    /// <summary>How far it has come.</summary>
    public float Seconds => from + (IsPlaying ? (float)(Clock.RealNow - since) : 0);

    public bool HasEnded => IsPlaying && Seconds >= clip!.Seconds;

    /// <summary>How loud this player wants it.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            Apply();
        }
    }

    /// <summary>How loud the one who plays it wants it.</summary>
    public float Loudness
    {
        get => loudness;
        set
        {
            loudness = value;
            Apply();
        }
    }

    /// <param name="source">A file or an address.</param>
    public void Load(string name, string source, float at, bool plays, Action? ready = null, Action? damaged = null)
    {
        Stop();
        Name = name;
        line.Frames.StartRoutine(Read(source, at, plays, ready, damaged));
    }

    public void Go(float at, bool plays)
    {
        if (voice is not null) voice.Stopped = true;
        (from, since, IsPlaying, voice) = (at, Clock.RealNow, plays && clip is not null, null);
        if (IsPlaying) voice = Audio.Device?.Mixer.Start(clip!, loops: false, 0, 0, at);
        Apply();
    }

    public void Pause() => Go(Seconds, plays: false);

    public void Resume() => Go(Seconds, plays: true);

    public void Stop()
    {
        turn++;
        Go(0, plays: false);
        (clip, Name) = (null, "");
    }

    private IEnumerator Read(string source, float at, bool plays, Action? ready, Action? damaged)
    {
        var (mine, asked) = (turn, Clock.RealNow);
        var call = new WebRequest(source).Send();
        while (!call.Done) yield return null;
        var reading = Background.Run(() =>
        {
            using var file = new BinaryReader(new MemoryStream(call.Body));
            return call.Error is null ? AudioClip.Load(Name, file) : throw new InvalidDataException(call.Error);
        });
        while (!reading.IsCompleted) yield return null;
        if (mine != turn) yield break;
        if (!reading.IsCompletedSuccessfully)
        {
            LoggerHelper.Warning($"The song {Name} cannot be played: {reading.Exception!.InnerException!.Message}");
            Stop();
            damaged?.Invoke();
            yield break;
        }
        clip = reading.Result;
        // The room did not wait for it.
        Go(ready is null && plays ? at + (float)(Clock.RealNow - asked) : at, plays);
        ready?.Invoke();
    }

    private void Apply()
    {
        if (voice is not null) voice.Left = voice.Right = volume * loudness;
    }
}
