/*
 * Requests every sound listed in the preload_audio table from the shared loader.
 */
using static InterSource.StaticData;

namespace Lantern;

public partial class AudioManager
{
    private const string Prefix = "audio_";

    /// <summary>Keeps the sounds in memory that are heard everywhere.</summary>
    public void PreLoadAudio()
    {
        foreach (var row in JsonDB.preload_audioDBDict.Values)
        {
            // Rows may carry the prefix or not: "hit" and "audio_hit" both ask for "audio_hit".
            // Case counts.
            var name = row._audio_name.StartsWith(Prefix, StringComparison.Ordinal) ? row._audio_name : Prefix + row._audio_name;
            Global.netload.LoadGameAudioAsset(name, null, null, "audio", true, true, SourceLoderType.STREAM);
        }
    }
}
