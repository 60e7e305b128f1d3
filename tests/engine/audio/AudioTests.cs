using Concentus;
using Concentus.Enums;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class AudioTests : IDisposable
{
    private const int Packet = AudioClip.Rate / 50;

    private readonly Speaker speaker = new();

    public AudioTests() => Audio.Device = speaker;

    public void Dispose()
    {
        Audio.Device = null;
        Audio.Listener = null;
        Scene.Clear();
    }

    [Fact]
    public void A_sound_comes_back_at_its_place_and_a_loop_begins_anew_without_a_gap()
    {
        // Whole waves only: the end flows into the beginning.
        var clip = Record(AudioClip.Rate / 5, 100);
        var heard = Hear(clip, loops: true, AudioClip.Rate / 2);
        for (var i = 200; i < heard.Length; i++) Assert.Equal(0.4f * MathF.Sin(MathF.Tau * 100 * i / AudioClip.Rate), heard[i], 0.04f);
    }

    [Fact]
    public void A_sound_ends_by_itself_and_a_stopped_one_fades_within_one_piece()
    {
        var clip = Record(Packet * 3, 200);
        Hear(clip, loops: false, Packet * 5);
        Assert.Equal(0, speaker.Mixer.Playing);

        var source = new Node().Add<AudioSource>();
        (source.Clip, source.Loop) = (clip, true);
        source.Play();
        WaitFor(clip);
        Fill(Packet * 2);
        source.Stop();
        var last = Fill(Packet);
        Assert.True(last.Take(60).Max(MathF.Abs) > 0.01f && last.TakeLast(20).Max(MathF.Abs) < 0.02f);
        Assert.Equal(0, speaker.Mixer.Playing);
    }

    [Fact]
    public void Many_loud_sounds_together_stay_below_the_limit()
    {
        var clip = Record(Packet * 4, 100);
        for (var i = 0; i < 12; i++) speaker.Mixer.Start(clip, loops: true, 1, 1);
        WaitFor(clip);
        Assert.InRange(Fill(Packet * 6).Max(MathF.Abs), 0.8f, 1);
    }

    [Fact]
    public void Without_a_device_a_source_plays_as_long_as_its_sound()
    {
        Audio.Device = null;
        var source = new Node().Add<AudioSource>();
        source.Clip = Record(AudioClip.Rate, 100);
        source.Play();
        Scene.Frame(0.9f);
        Assert.True(source.IsPlaying);
        Scene.Frame(0.2f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void What_stands_to_the_right_is_heard_there_and_what_is_far_is_not()
    {
        Audio.Listener = new Node("ears");
        var source = new Node { LocalPosition = new(5, 0, 0) }.Add<AudioSource>();
        (source.Clip, source.Loop, source.Distance) = (Record(AudioClip.Rate / 5, 20), true, 20);
        source.Play();
        WaitFor(source.Clip);
        var stereo = new float[AudioClip.Rate / 5 * 2];
        speaker.Mixer.Fill(stereo);
        float left = stereo.Where((_, i) => i % 2 == 0).Max(), right = stereo.Where((_, i) => i % 2 == 1).Max();
        Assert.InRange(left / right, 0.05f, 0.6f);
        source.Node.Position = new(25, 0, 0);
        Scene.Frame(0.02f);
        Fill(Packet);
        Assert.Equal(0, Fill(Packet).Max(MathF.Abs), 0.001f);
    }

    private static AudioClip Record(int length, float pitch)
    {
        var encoder = OpusCodecFactory.CreateEncoder(AudioClip.Rate, 1, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = 128000;
        var (warmUp, sound) = (Packet * 4, new float[Packet]);
        var packets = new List<byte[]>();
        for (var place = -warmUp; place < length + Packet; place += Packet)
        {
            for (var i = 0; i < Packet; i++) sound[i] = 0.4f * MathF.Sin(MathF.Tau * pitch * (place + i) / AudioClip.Rate);
            var buffer = new byte[1275];
            packets.Add(buffer[..encoder.Encode(sound, Packet, buffer, buffer.Length)]);
        }
        var clip = new AudioClip("tone", 1, length, warmUp + encoder.Lookahead, [.. packets]);
        var file = new MemoryStream();
        clip.Save(new BinaryWriter(file));
        file.Position = 0;
        return AudioClip.Load("tone", new BinaryReader(file));
    }

    /// <summary>Sounds are decoded in the background.</summary>
    private static void WaitFor(AudioClip clip)
    {
        var samples = clip.Open();
        Assert.True(SpinWait.SpinUntil(() => samples.Ready == clip.Length, 10000));
    }

    private float[] Hear(AudioClip clip, bool loops, int length)
    {
        speaker.Mixer.Start(clip, loops, 1, 1);
        WaitFor(clip);
        return Fill(length);
    }

    /// <summary>The left side of what comes next.</summary>
    private float[] Fill(int length)
    {
        var stereo = new float[length * 2];
        speaker.Mixer.Fill(stereo);
        return [.. stereo.Where((_, i) => i % 2 == 0)];
    }

    private sealed class Speaker : IAudioDevice
    {
        public Mixer Mixer { get; } = new();

        public void Dispose() { }
    }
}
