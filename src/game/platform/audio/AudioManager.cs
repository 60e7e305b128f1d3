namespace Lantern;

/// <summary>
/// Music and sounds of the game. Features never hold it: they post the name of a sound on the bus. Each sound is loaded when it
/// is first asked for and stays.
/// </summary>
public sealed partial class AudioManager : Component
{
    public static AudioManager? instance;

    public readonly List<AudioSource> audioSourceList = [];
    public readonly Dictionary<string, AudioClip> audioDic = [];
    public readonly List<string> hasLoadAudioIDList = [];

    public AudioSource loginSource = null!;
    public AudioSource backgroundSource = null!;
    public AudioSource npcSource = null!;

    /// <summary>What its channel waits for.</summary>
    public string curLoginAudioID = "";
    public string curBgAudioID = "";
    public string curNpcAudioID = "";

    public Routine? npcCor;
    public bool reduceLoginMusic;

    public static AudioManager _instance => instance ? instance : new Node(nameof(AudioManager)).Add<AudioManager>();

    protected override void OnCreate()
    {
        instance = this;
        loginSource = NewAudioSource(nameof(loginSource));
        backgroundSource = NewAudioSource(nameof(backgroundSource));
        npcSource = NewAudioSource(nameof(npcSource));
        loginSource.Loop = backgroundSource.Loop = true;
        this.Listen(1071, cNotifyMapEnter);
        this.Listen(LocalMsgType.STOP_MAP_MUSIC, STOP_MAP_MUSIC);
        this.Listen<object?>(LocalMsgType.PLAY_SOUND, PlaySound);
        this.Listen<object?>(LocalMsgType.KILLING_SOUND, PlaySound);
        this.Listen<object?>(LocalMsgType.STOP_SOUND, StopSound);
        this.Listen<object?>(LocalMsgType.PLAY_BACKGROUND_SOUND, PlayBackgroundMusic);
        this.Listen(LocalMsgType.STOP_BACKGROUND_SOUND, StopBackgroundMusic);
        this.Listen<int>(LocalMsgType.SET_SOUND_VOLUME, SetSoundVolume);
        this.Listen<object?>(LocalMsgType.PLAY_LOGIN_SOUND, PlayLoginMusic);
        this.Listen<object?>(LocalMsgType.PLAY_NPC_SOUND, PlayNPCTalkVoice);
        this.Listen(LocalMsgType.STOP_NPC_SOUND, StopNPCTalkVoice);
    }

    protected override void OnUpdate()
    {
        if (!reduceLoginMusic || !loginSource.IsPlaying || loginSource.Volume <= 0) return;
        loginSource.Volume = MathF.Max(0, loginSource.Volume - 0.5f * Clock.Delta);
        if (loginSource.Volume > 0) return;
        reduceLoginMusic = false;
        loginSource.Stop();
        loginSource.Volume = 1;
    }

    /// <summary>One more that sounds can be played on.</summary>
    public AudioSource NewAudioSource() => NewAudioSource("audioSource");

    public void PlayLoginMusic(object? id)
    {
        curLoginAudioID = KeyOf(id);
        if (Find(curLoginAudioID) is not { } clip) return;
        curLoginAudioID = "";
        if (Setting3DStatic.openMusic) Change(loginSource, clip, Setting3DStatic.musicValue);
    }

    public void PlayBackgroundMusic(object? id)
    {
        curBgAudioID = KeyOf(id);
        if (Find(curBgAudioID) is not { } clip) return;
        curBgAudioID = "";
        if (Setting3DStatic.openMusic) Change(backgroundSource, clip, MusicVolume);
    }

    public void PlayNPCTalkVoice(object? id)
    {
        curNpcAudioID = KeyOf(id);
        if (Find(curNpcAudioID) is not { } clip) return;
        curNpcAudioID = "";
        if (!Setting3DStatic.openMusic || !Change(npcSource, clip, Setting3DStatic.musicValue)) return;
        npcCor?.Stop();
        npcCor = StartRoutine(PlayNpcSetBgVolume());
    }

    public void PlaySound(object? id)
    {
        var key = KeyOf(id);
        if (Find(key) is { } clip) PlayEffect(clip);
        else awaited.Add(key);
    }

    public void StopSound(object? id)
    {
        if (!audioDic.TryGetValue(KeyOf(id), out var clip)) return;
        foreach (var source in audioSourceList.Where(source => source.Clip == clip)) source.Stop();
    }

    public void StopBackgroundMusic() => backgroundSource.Stop();

    public void StopNPCTalkVoice() => npcSource.Stop();

    public void STOP_MAP_MUSIC() => backgroundSource.Stop();

    public void cNotifyMapEnter()
    {
        if (Global.MapRow is { } map) MsgDispatch.SendMsg(LocalMsgType.PLAY_BACKGROUND_SOUND, map._musicid);
    }

    private AudioSource NewAudioSource(string name) => new Node(name, Node).Add<AudioSource>();

    /// <summary>False when it plays that already.</summary>
    private static bool Change(AudioSource source, AudioClip clip, float volume)
    {
        if (source.IsPlaying && source.Clip == clip) return false;
        (source.Clip, source.Volume) = (clip, volume);
        source.Play();
        return true;
    }

    /// <summary>Anew on the source that plays it already, else on one that is free.</summary>
    private void PlayEffect(AudioClip clip)
    {
        if (!Setting3DStatic.openSound) return;
        var place = audioSourceList.FindLastIndex(source => source.IsPlaying && source.Clip == clip);
        if (place < 0) place = audioSourceList.FindIndex(source => !source.IsPlaying);
        if (place < 0)
        {
            place = audioSourceList.Count;
            audioSourceList.Add(NewAudioSource());
        }
        var source = audioSourceList[place];
        (source.Clip, source.Volume) = (clip, Setting3DStatic.soundValue);
        source.Play();
    }
}
