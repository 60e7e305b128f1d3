namespace Lantern;

/// <summary>
/// Rooms in which people talk, of an outside provider. Calls answer a code, 0 for success; what happens later arrives at the
/// target on the main thread.
/// </summary>
public interface IVoiceService
{
    IVoiceTarget? Target { set; }

    int Initialise(string appKey, string secret);

    void ShutDown();

    int ReleaseMicrophoneWhenMuted();

    int Join(string user, string channel, bool speaks);

    int LeaveAll();

    int Pause();

    int Resume();

    bool MicrophoneMute { get; set; }

    bool SpeakerMute { get; set; }

    uint Volume { get; set; }

    uint MicrophoneVolume { get; set; }

    int MusicVolume { get; set; }

    int PlayMusic(string path);

    int PauseMusic();

    int ResumeMusic();

    int StopMusic();

    int Monitor(bool microphone, bool music);

    int Reverb(bool on);

    int CleanRecordCache();

    /// <summary>Lends the microphone to a recording, and takes it back.</summary>
    void ReleaseMicrophone();

    void ResumeMicrophone();

    /// <summary>A question about anchors and gifts; the answer names the command.</summary>
    int Ask(string command, string body);
}

public interface IVoiceTarget
{
    /// <param name="strParam">Event, error, channel and a parameter, with commas between.</param>
    void OnEvent(string strParam);

    void OnRequestRestApi(string strResult);
}

/// <summary>In place of a provider where there is none: every call fails.</summary>
public sealed class NoVoice : IVoiceService
{
    private const int NotThere = -1;

    public IVoiceTarget? Target { private get; set; }

    public bool MicrophoneMute { get; set; } = true;

    public bool SpeakerMute { get; set; } = true;

    public uint Volume { get; set; }

    public uint MicrophoneVolume { get; set; }

    public int MusicVolume { get; set; }

    public int Initialise(string appKey, string secret) => NotThere;

    public void ShutDown() { }

    public int ReleaseMicrophoneWhenMuted() => NotThere;

    public int Join(string user, string channel, bool speaks) => NotThere;

    public int LeaveAll() => NotThere;

    public int Pause() => NotThere;

    public int Resume() => NotThere;

    public int PlayMusic(string path) => NotThere;

    public int PauseMusic() => NotThere;

    public int ResumeMusic() => NotThere;

    public int StopMusic() => NotThere;

    public int Monitor(bool microphone, bool music) => NotThere;

    public int Reverb(bool on) => NotThere;

    public int CleanRecordCache() => NotThere;

    public void ReleaseMicrophone() { }

    public void ResumeMicrophone() { }

    public int Ask(string command, string body) => NotThere;
}
