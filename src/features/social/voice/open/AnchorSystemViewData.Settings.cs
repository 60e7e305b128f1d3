using Lantern;

namespace DataLibrary;

// Each character's own, on this computer. What concerns the room takes effect while he holds the microphone.
public sealed partial class AnchorSystemViewData
{
    private const string Volume = "Voice_Volume";
    private const string MicrophoneVolume = "Voice_Volume_Vioce";
    private const string Monitor = "Voice_Monitor";
    private const string Speaker = "Voice_isSpeak";
    private const string PlayType = "Voice_PlayType";
    private const string PlayName = "Voice_PlayMicName";
    private const string GoToAnchor = "Voice_AutoGoToAnchorChanel";

    private const int Loudest = 100;

    private static GameVoxManager Room => GameVoxManager.instance;

    public static string GetIDAndServer(string type) => $"{My.Character.mFromServerID}_{My.Character.roleID}_{type}";

    /// <summary>Silences microphone and song for a moment, for a clip of the chat.</summary>
    public static void SetMute(bool isTrue)
    {
        if (!Global.mInterClient) return;
        Room.SetMicVolume(isTrue ? 0 : (uint)GetVoiceVolume());
        Room.SetBackgroundMusicVolume(isTrue ? 0 : GetVolume());
    }

    /// <summary>Of the songs that he plays to the room, 0 to 100.</summary>
    public static int GetVolume() => Read(Volume, Loudest, SaveVolume);

    public static void SaveVolume(int num)
    {
        num = Write(Volume, Math.Clamp(num, 0, Loudest));
        if (isMineGrabMic) Room.SetBackgroundMusicVolume(num);
    }

    public static int GetVoiceVolume() => Read(MicrophoneVolume, Loudest, SaveVoiceVolume);

    public static void SaveVoiceVolume(int num)
    {
        num = Write(MicrophoneVolume, Math.Clamp(num, 0, Loudest));
        if (isMineGrabMic) Room.SetMicVolume((uint)num);
    }

    /// <summary>1 when the speaker wants to hear his own songs.</summary>
    public static int GetMonitor() => Read(Monitor, 0, SaveMonitor);

    public static void SaveMonitor(int monitor)
    {
        Write(Monitor, monitor);
        if (isMineGrabMic) Room.SetHeadsetMonitorOn(false, monitor == 1);
    }

    public static bool GetSpeak() => Read(Speaker, 1, SaveSpeak) == 1;

    public static void SaveSpeak(int speak)
    {
        Write(Speaker, speak);
        if (isMineGrabMic) Room.SetSpeakerMute(speak != 1);
    }

    /// <summary>0 repeats one, 1 shuffles, 2 keeps the order.</summary>
    public static int GetPlayType() => Read(PlayType, 0, SavePlayType);

    public static void SavePlayType(int type) => Write(PlayType, type);

    public static string GetPlayName() => Preferences.GetString(GetIDAndServer(PlayName));

    public static void SavePlayName(string name) => Preferences.SetString(GetIDAndServer(PlayName), name);

    public static bool Get_AntoGotoAnchorChanel() => Read(GoToAnchor, 1, on => Save_AutoGotoAnchorChanel(on == 1)) == 1;

    public static void Save_AutoGotoAnchorChanel(bool anto) => Write(GoToAnchor, anto ? 1 : 0);

    private static int Read(string setting, int standard, Action<int> save)
    {
        var key = GetIDAndServer(setting);
        if (!Preferences.HasKey(key)) save(standard);
        return Preferences.GetInt(key, standard);
    }

    private static int Write(string setting, int value)
    {
        Preferences.SetInt(GetIDAndServer(setting), value);
        return value;
    }
}
