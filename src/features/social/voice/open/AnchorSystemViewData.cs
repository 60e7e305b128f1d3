using Lantern.Engine;

namespace Lantern;

/// <summary>Who sings to the voice room, and what.</summary>
public static partial class AnchorSystemViewData
{
    public static bool playIngMp3;
    public static int playIndex;
    public static List<int> resultIndex = [];
    public static bool isMineGrabMic;
    public static bool ResetGrabMic;

    /// <summary>The voice channel that the player has joined; 0 is none.</summary>
    public static int channelId;

    // Whoever is on duty
    public static string anchorName = "";
    public static string anchorId = "";
    public static DateTime AnchorEndTime;

    public static long AnchorGiftScore;

    public const string Anchor_InfoChange = "Anchor_InfoChange";

    /// <summary>Of the microphone and the room's music, while they are muted.</summary>
    private static (int Microphone, int Music)? volumes;

    private const int AnchorChannel = 1;
    private const int Grace = 60;

    private static string Player => $"{DisplayMap.mServerId}_{GameSdkManager.GetRoleID()}";

    /// <summary>1 when the game's own music may be heard: nobody speaks.</summary>
    public static int IsGetPlayMusic() => channelId == 0 ? 1 : 0;

    public static void SetMute(bool isTrue)
    {
        var room = GameVoxManager.Service;
        var (microphone, music) = volumes ?? ((int)room.MicrophoneVolume, room.MusicVolume);
        volumes = isTrue ? (microphone, music) : null;
        (room.MicrophoneVolume, room.MusicVolume) = isTrue ? (0u, 0) : ((uint)microphone, music);
    }

    public static void Send_Msg(string msg, string info, RoomChat type)
    {
        if (!UtilGameHelper.CheckMessagesCanBeSent(true)) return;
        GameKeshManager.instance.SendTextMessage(GameParlasdkConfig.mIMChannelID, type, msg, info);
    }

    /// <summary>1 when the speaker wants to hear his own music.</summary>
    public static int GetMonitor() => Preferences.GetInt(Player + "Voice_Monitor");

    /// <summary>Asks who comes next when the duty of the last one has ended a while ago.</summary>
    public static void SetAnchorName()
    {
        if (channelId != AnchorChannel || AnchorEndTime == default || Clock.Wall.GetLocalNow().DateTime < AnchorEndTime.AddSeconds(Grace)) return;
        AnchorEndTime = default;
        MsgDispatch.SendMsg("Voice_CallChange", AnchorChannel);
    }

    /// <summary>Songs that lie on this computer, each once.</summary>
    public static List<string> GetDownloadMp3List() => GamePrMp3Manager.instance.OrNull()?.Names ?? [];

    /// <summary>0 repeats one, 1 shuffles, 2 keeps the order.</summary>
    public static int GetPlayType() => Preferences.GetInt(Player + "Voice_PlayType");

    public static string GetPlayName() => Preferences.GetString(Player + "Voice_PlayMicName");

    public static void SavePlayName(string name) => Preferences.SetString(Player + "Voice_PlayMicName", name);
}

/// <summary>The songs that were loaded for the voice room.</summary>
public partial class GamePrMp3Manager : Component
{
    public static GamePrMp3Manager? instance;

    public List<string> Names => [];

    public void Init() { }

    public Mp3Config? GetMp3Config(string name) => null;
}

public partial class Mp3Config
{
    public string GetCachePath() => "";
}
