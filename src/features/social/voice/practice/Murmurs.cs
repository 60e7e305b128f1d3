namespace Lantern.Practice;

/// <summary>The voices of server-led players.</summary>
internal static class Murmurs
{
    private const float Talk = 12;

    private static readonly Dictionary<long, Task<string[]>> Talks = [];

    public static byte[] Clip(long person, int seconds)
    {
        using var bytes = new MemoryStream();
        using (var file = new BinaryWriter(bytes)) SoundEncoder.Encode("clip", Murmur.Speak((int)(person % 1000), seconds)).Save(file);
        return bytes.ToArray();
    }

    /// <summary>What somebody says over and over, in pieces of a fiftieth of a second; nothing until he has made it up.</summary>
    public static string[] Of(long person)
    {
        lock (Talks)
        {
            if (!Talks.TryGetValue(person, out var talk)) Talks[person] = talk = Background.Run(() => Speak(person));
            return talk.IsCompletedSuccessfully ? talk.Result : [];
        }
    }

    private static string[] Speak(long person)
    {
        var mouth = new SoundEncoder.SpeechEncoder();
        var pieces = Murmur.Speak((int)(person % 1000), Talk).Chunk(SoundEncoder.SpeechPiece);
        return [.. pieces.Select(piece => Convert.ToBase64String(mouth.Encode(piece)))];
    }
}
