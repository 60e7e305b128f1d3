using System.Security.Cryptography;
using System.Text;

namespace Lantern.Practice;

/// <summary>Keeps voice clips for a while. A server-led player answers a clip with a clip.</summary>
public sealed class VoiceClips : Service
{
    private const int LargestClip = 256 * 1024, MostClips = 500;
    private const int AnswerSeconds = 3;

    private readonly OrderedDictionary<string, byte[]> clips = [];

    public WebAnswer Take(byte[] clip)
    {
        if (clip.Length is 0 or > LargestClip || !IsSound(clip)) return new WebAnswer(413, []);
        return new WebAnswer(200, Encoding.UTF8.GetBytes(Keep(clip)));
    }

    public WebAnswer Hand(string file) =>
        clips.TryGetValue(file, out var clip) ? new WebAnswer(200, clip, "application/octet-stream") : new WebAnswer(404, []);

    protected internal override void Whispered(Player from, Player to, string text)
    {
        if (!to.IsCompany || !text.Contains(Speech.ClipMark)) return;
        World.After(2000, () =>
        {
            var clip = Keep(Murmurs.Clip(to.Role.Id, AnswerSeconds));
            World.Get<Chat>().ToOne(to, from, Speech.Clip(AnswerSeconds, clip));
        });
    }

    /// <summary>The question mark stands where clients look for the end of a clip's name.</summary>
    private string Keep(byte[] clip)
    {
        var file = RandomNumberGenerator.GetHexString(24, lowercase: true) + ".amr";
        clips[file] = clip;
        if (clips.Count > MostClips) clips.RemoveAt(0);
        return $"{World.Settings?.WebAddress}/voice/clip/{file}?v=1";
    }

    private static bool IsSound(byte[] clip)
    {
        try
        {
            using var file = new BinaryReader(new MemoryStream(clip));
            return AudioClip.Load("clip", file).Length > 0;
        }
        catch (Exception error) when (error is InvalidDataException or EndOfStreamException)
        {
            return false;
        }
    }
}
