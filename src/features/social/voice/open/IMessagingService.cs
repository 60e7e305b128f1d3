namespace Lantern;

public enum RoomChat
{
    Private,
    Room,
}

/// <summary>
/// Chat rooms, gifts and recorded voice messages of an outside provider. Calls answer a code, 0 for success; what takes longer is
/// reported to the listener on the main thread.
/// </summary>
public interface IMessagingService
{
    IMessagingListener? Listener { set; }

    int Initialise(string appKey, string secret);

    int LogIn(string user, string password);

    int LogOut();

    int JoinRoom(string room);

    int LeaveRoom(string room);

    int LeaveAllRooms();

    int SendText(string receiver, RoomChat kind, string content, string attachParam);

    int SendGift(string anchor, string room, int gift, int count, GiftSender? sender);

    /// <summary>The text with bad words masked.</summary>
    string Filter(string text, int level = 0);

    int RecordMessage(string receiver, RoomChat kind, bool withText);

    int SendRecording(string param);

    int CancelRecording();

    /// <param name="request">Names the recording when it has arrived.</param>
    int StartSpeech(bool translate, out ulong request);

    int StopSpeech();

    int Download(ulong request);

    int Download(string url, string path);

    /// <summary>Whether an address is one of its own clips: any other may be a trap.</summary>
    bool Serves(string url);

    int Play(string path);

    int StopPlaying();

    bool IsPlaying { get; }

    float Volume { set; }

    string RecordingFolder { get; set; }

    bool ClearRecordings();

    int SetDownloadFolder(string path);

    int DownloadBySelf(bool on);
}

/// <summary>What the provider reports.</summary>
public interface IMessagingListener
{
    void OnLogin(int code, string user);

    void OnLogout();

    /// <summary>The same user has come from elsewhere.</summary>
    void OnKickOff();

    void OnSendMessageStatus(ulong request, int code);

    void OnRecvMessage(RoomMessage message);

    void OnSendAudioMessageStatus(int code, ulong request, string text, string path, int seconds);

    void OnStopAudioSpeechStatus(int code, ulong request, string url, int seconds, int size, string path, string text);

    void OnJoinRoom(int code, string room);

    void OnLeaveRoom(int code, string room);

    void OnLeaveAllRooms(int code);

    void OnDownload(int code, ulong request, string path);

    void OnDownloadByUrl(int code, string url, string path);

    void OnPlayCompletion(int code, string path);
}

/// <summary>In place of a provider where there is none: every call fails, texts stay as they are.</summary>
public sealed class NoMessaging : IMessagingService
{
    private const int NotThere = -1;

    public IMessagingListener? Listener { private get; set; }

    public bool IsPlaying => false;

    public float Volume { set { } }

    public string RecordingFolder { get; set; } = "";

    public int Initialise(string appKey, string secret) => NotThere;

    public int LogIn(string user, string password) => NotThere;

    public int LogOut() => NotThere;

    public int JoinRoom(string room) => NotThere;

    public int LeaveRoom(string room) => NotThere;

    public int LeaveAllRooms() => NotThere;

    public int SendText(string receiver, RoomChat kind, string content, string attachParam) => NotThere;

    public int SendGift(string anchor, string room, int gift, int count, GiftSender? sender) => NotThere;

    public string Filter(string text, int level = 0) => text;

    public int RecordMessage(string receiver, RoomChat kind, bool withText) => NotThere;

    public int SendRecording(string param) => NotThere;

    public int CancelRecording() => NotThere;

    public int StartSpeech(bool translate, out ulong request)
    {
        request = 0;
        return NotThere;
    }

    public int StopSpeech() => NotThere;

    public int Download(ulong request) => NotThere;

    public int Download(string url, string path) => NotThere;

    public bool Serves(string url) => false;

    public int Play(string path) => NotThere;

    public int StopPlaying() => NotThere;

    public bool ClearRecordings() => false;

    public int SetDownloadFolder(string path) => NotThere;

    public int DownloadBySelf(bool on) => NotThere;
}
