/*
 * Adds one clip's decoded samples to an interleaved stereo buffer, block by block. Each Mix call
 * goes on from the frame where the last one stopped and slides the volumes towards Left and Right,
 * or towards zero once Stopped is set. It returns false when the voice has ended.
 */
namespace Lantern.Engine;

/// <summary>One sound that is being heard. Its volumes may be changed at any time; they follow without a click.</summary>
public sealed class Voice : ISound
{
    private readonly AudioSamples samples;
    private readonly bool loops;
    private int place;
    private float nowLeft, nowRight;
    private bool started;

    internal Voice(AudioClip clip, bool loops, float left, float right, float from = 0)
    {
        samples = clip.Open();
        this.loops = loops;
        place = (int)(from * AudioClip.Rate);
        (Left, Right) = (left, right);
    }

    public float Left { get; set; }

    public float Right { get; set; }

    /// <summary>Fades out within a few milliseconds.</summary>
    public bool Stopped { get; set; }

    public bool Mix(Span<float> stereo)
    {
        if (!started) (nowLeft, nowRight, started) = (Left, Right, true);
        var frames = stereo.Length / 2;
        var (toLeft, toRight) = Stopped ? (0, 0) : (Left, Right);
        // Spread over the block: from 1 to 0 in 480 frames, each frame takes off 1/480.
        float stepLeft = (toLeft - nowLeft) / frames, stepRight = (toRight - nowRight) / frames;
        var values = samples.Values;
        var ready = samples.Ready;
        for (var i = 0; i < frames; i++)
        {
            if (place >= samples.Length)
            {
                // An empty clip ends even if it loops, as frame 0 would already be past its end.
                if (!loops || samples.Length == 0) return false;
                place = 0;
            }
            // Not decoded yet: it waits.
            if (place >= ready) return true;
            nowLeft += stepLeft;
            nowRight += stepRight;
            var at = place * samples.Channels;
            stereo[i * 2] += values[at] * nowLeft / 32768;
            // With one channel the offset is 0, so both sides read the same sample.
            stereo[i * 2 + 1] += values[at + samples.Channels - 1] * nowRight / 32768;
            place++;
        }
        return !Stopped;
    }
}
