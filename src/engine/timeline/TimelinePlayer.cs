namespace Lantern.Engine;

/// <summary>
/// Plays a scene that was written down: several tracks side by side, each with clips that begin and end at their times. Every
/// playing makes its own behaviours, so that the same scene can be played again.
/// </summary>
public sealed class TimelinePlayer : Component
{
    public List<TimelineTrack> Tracks = [];

    private readonly List<(TimelineTrack Track, TimelineClip Clip, ClipBehaviour Behaviour)> clips = [];

    public event Action? Ended;

    public bool Playing { get; private set; }

    /// <summary>Seconds since its beginning.</summary>
    public float Time { get; private set; }

    public float Length => Tracks.SelectMany(track => track.Clips).Select(clip => clip.Start + clip.Length).DefaultIfEmpty().Max();

    public void Play()
    {
        Stop();
        foreach (var track in Tracks)
        {
            foreach (var clip in track.Clips)
            {
                var behaviour = clip.Asset.Create();
                behaviour.Length = clip.Length;
                clips.Add((track, clip, behaviour));
            }
        }
        (Playing, Time) = (true, 0);
        Show();
    }

    /// <summary>Whatever has begun is told its end.</summary>
    public void Stop()
    {
        Playing = false;
        foreach (var (_, _, behaviour) in clips) behaviour.Run(false);
        clips.Clear();
    }

    protected override void OnUpdate()
    {
        if (!Playing) return;
        Time += Clock.Delta;
        Show();
        if (Time < Length) return;
        Stop();
        Ended?.Invoke();
    }

    protected override void OnDisable() => Stop();

    private void Show()
    {
        // Whoever listens may stop it in between.
        foreach (var (track, clip, behaviour) in clips.ToArray())
        {
            if (!Playing) return;
            behaviour.Run(Time >= clip.Start && Time < clip.Start + clip.Length);
            if (behaviour.Running) behaviour.OnFrame(track.Bound);
        }
    }
}

/// <summary>Clips that follow one another, and whom they are about.</summary>
[Serializable]
public class TimelineTrack
{
    public string Name = "";
    public Node? Bound;
    public List<TimelineClip> Clips = [];
}

[Serializable]
public sealed class TimelineClip
{
    public float Start;
    public float Length = 1;
    public required ClipAsset Asset;
}

/// <summary>What a clip does, with its settings.</summary>
[Serializable]
public abstract class ClipAsset
{
    public abstract ClipBehaviour Create();
}

/// <summary>A clip while it is played.</summary>
public abstract class ClipBehaviour
{
    /// <summary>Seconds.</summary>
    public float Length { get; internal set; }

    internal bool Running { get; private set; }

    protected internal virtual void OnBegin() { }

    protected internal virtual void OnFrame(Node? bound) { }

    protected internal virtual void OnEnd() { }

    internal void Run(bool on)
    {
        if (on == Running) return;
        Running = on;
        if (on) OnBegin();
        else OnEnd();
    }
}
