using System.Runtime.InteropServices;

namespace Lantern;

/// <summary>Records into a file, for scripts. The chat records through its messaging service.</summary>
public static class AudioRecorder
{
    private static Recording? audioRecorderClass;

    private static Recording GetAudioRecorder() =>
        audioRecorderClass.OrNull() ?? (audioRecorderClass = new Node(nameof(AudioRecorder)).Add<Recording>());

    /// <summary>False without a microphone.</summary>
    public static bool Start() => GetAudioRecorder().Begin();

    /// <summary>Gives the file; empty when nothing was recorded or could be kept.</summary>
    public static string Stop() => GetAudioRecorder().End();

    private sealed class Recording : Component
    {
        private readonly short[] piece = new short[AudioClip.Rate / 4];
        private readonly List<short> samples = [];
        private bool listens;

        public bool Begin()
        {
            samples.Clear();
            return listens = Audio.Microphone?.Start() == true;
        }

        public string End()
        {
            if (!listens) return "";
            Listen();
            listens = false;
            Audio.Microphone?.Stop();
            if (samples.Count == 0) return "";
            var path = Path.Combine(Application.Machine.PersistentFolder, "cache", "recorder.sound");
            using var bytes = new MemoryStream();
            using (var file = new BinaryWriter(bytes)) SoundEncoder.Encode("recorder", CollectionsMarshal.AsSpan(samples)).Save(file);
            return FileHelper.WriteBytes(path, bytes.ToArray()) ? path : "";
        }

        protected override void OnUpdate()
        {
            if (listens) Listen();
        }

        private void Listen()
        {
            int count;
            while ((count = Audio.Microphone?.Read(piece) ?? 0) > 0) samples.AddRange(piece.AsSpan(0, count));
        }
    }
}
