using System.Collections;
using DataLibrary;

namespace Lantern;

public sealed partial class AudioManager
{
    private const float WarmUpStep = 0.15f;
    private const float LowBackground = 0.15f;

    private static readonly Wait Pause = Wait.Seconds(0.5f);

    /// <summary>None in a voice room, where people want to hear each other.</summary>
    private static float MusicVolume => Setting3DStatic.openMusic ? Setting3DStatic.musicValue * AnchorSystemViewData.IsGetPlayMusic() : 0;

    private static float SoundVolume => Setting3DStatic.openSound ? Setting3DStatic.soundValue : 0;

    /// <summary>The player has changed his settings.</summary>
    public void InitUserConfig()
    {
        // While music was off, no map has begun its own.
        if (Setting3DStatic.openMusic && (!backgroundSource.IsPlaying || backgroundSource.Volume == 0)) cNotifyMapEnter();
        backgroundSource.Volume = MusicVolume;
        foreach (var source in audioSourceList) source.Volume = SoundVolume;
        Audio.Ambience = SoundVolume;
    }

    /// <summary>The login music fades away while the world appears, even if it arrives only then. Later maps find none.</summary>
    public void ReduceLoginMusic() => reduceLoginMusic = loginSource.IsPlaying || curLoginAudioID.Length > 0;

    /// <summary>0 makes the game silent, as while somebody speaks; anything else lets it come back slowly.</summary>
    public void SetSoundVolume(int value)
    {
        StopRoutines();
        if (value == 0)
        {
            backgroundSource.Volume = 0;
            foreach (var source in audioSourceList) source.Volume = 0;
            Audio.Ambience = 0;
            return;
        }
        Audio.Ambience = SoundVolume;
        if (Setting3DStatic.openMusic) StartRoutine(WarmingUpMusicGradually());
        if (!Setting3DStatic.openSound) return;
        foreach (var source in audioSourceList) StartRoutine(WarmingUpSoundGradually(source));
    }

    public IEnumerator WarmingUpMusicGradually() => WarmUp(backgroundSource, () => MusicVolume);

    public IEnumerator WarmingUpSoundGradually(AudioSource source) => WarmUp(source, () => Setting3DStatic.soundValue);

    /// <summary>Music steps back while somebody talks.</summary>
    public IEnumerator PlayNpcSetBgVolume()
    {
        backgroundSource.Volume = MathF.Min(LowBackground, MusicVolume);
        do yield return Pause;
        while (npcSource.IsPlaying);
        while (MathF.Abs(MusicVolume - backgroundSource.Volume) >= 0.1f)
        {
            backgroundSource.Volume = float.Lerp(backgroundSource.Volume, MusicVolume, 0.3f);
            yield return Pause;
        }
        backgroundSource.Volume = MusicVolume;
    }

    private static IEnumerator WarmUp(AudioSource source, Func<float> target)
    {
        while (source.Volume < target())
        {
            source.Volume = MathF.Min(source.Volume + WarmUpStep, target());
            if (source.Volume < target()) yield return Pause;
        }
    }
}
