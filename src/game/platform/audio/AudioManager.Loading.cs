using static InterSource.StaticData;

namespace Lantern;

public sealed partial class AudioManager
{
    private const string Prefix = "audio_";

    /// <summary>Sounds that are to be played as soon as they arrive.</summary>
    private readonly HashSet<string> awaited = [];

    /// <summary>Keeps the sounds in memory that are heard everywhere.</summary>
    public void PreLoadAudio()
    {
        foreach (var row in JsonDB.preload_audioDBDict.Values) Find(KeyOf(row._audio_name));
    }

    /// <summary>A channel takes what it waits for now; what it wanted before stays unheard.</summary>
    public void LoadAudioDone(object? clip, object? param)
    {
        if (clip is not AudioClip sound) return;
        var key = sound.Name.ToLowerInvariant();
        audioDic.TryAdd(key, sound);
        if (key == curLoginAudioID) PlayLoginMusic(key);
        if (key == curBgAudioID) PlayBackgroundMusic(key);
        if (key == curNpcAudioID) PlayNPCTalkVoice(key);
        if (awaited.Remove(key)) PlayEffect(sound);
    }

    /// <summary>The sound, or none while it is loaded.</summary>
    private AudioClip? Find(string key)
    {
        if (audioDic.TryGetValue(key, out var clip)) return clip;
        if (hasLoadAudioIDList.Contains(key)) return null;
        hasLoadAudioIDList.Add(key);
        Global.netload.LoadGameAudioAsset(key, LoadAudioDone, null, "audio", true, true, SourceLoderType.STREAM);
        return audioDic.GetValueOrDefault(key);
    }

    private static string KeyOf(object? id)
    {
        var text = id?.ToString() ?? "";
        return (text.StartsWith(Prefix, StringComparison.Ordinal) ? text : Prefix + text).ToLowerInvariant();
    }
}
