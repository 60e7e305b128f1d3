namespace Lantern;

/// <summary>Plays a recorded file, for scripts.</summary>
public static class AudioPlayer
{
    private static readonly AudioPlayerListener audioPlayerListener = new();

    private static Player? audioPlayerClass;

    public static void Play(string uri, Action complete)
    {
        audioPlayerListener.CompleteDelegate = complete;
        GetAudioPlayer().Begin(uri);
    }

    public static void Stop() => GetAudioPlayer().End();

    private static Player GetAudioPlayer() => audioPlayerClass.OrNull() ?? (audioPlayerClass = new Node(nameof(AudioPlayer)).Add<Player>());

    /// <summary>May be told from any thread.</summary>
    public sealed class AudioPlayerListener
    {
        public Action? CompleteDelegate { get; set; }

        public void onComplete() => Scheduler.PostTask(() => CompleteDelegate?.Invoke());
    }

    private sealed class Player : Component
    {
        private AudioSource source = null!;
        private bool plays;

        public void Begin(string uri)
        {
            using var file = new BinaryReader(File.OpenRead(uri));
            source.Clip = AudioClip.Load(Path.GetFileName(uri), file);
            source.Play();
            plays = true;
        }

        public void End()
        {
            source.Stop();
            plays = false;
        }

        protected override void OnCreate() => source = Node.Add<AudioSource>();

        protected override void OnUpdate()
        {
            if (!plays || source.IsPlaying) return;
            plays = false;
            audioPlayerListener.onComplete();
        }
    }
}
