using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Chat rooms, gifts to anchors and recorded voice messages.</summary>
public sealed partial class GameKeshManager : Component, IMessagingListener
{
    public static bool IsShowLog = true;

    private static GameKeshManager? single;

    public bool isInitSucceed;
    public bool isLoginSucceed;

    /// <summary>Who is to be logged in again after the next logout.</summary>
    public string nextLoginId = "";

    public static GameKeshManager instance => single ? single : new Node(nameof(GameKeshManager)).Add<GameKeshManager>();

    /// <summary>The provider; none by itself.</summary>
    public static IMessagingService Service { get; set; } = new NoMessaging();

    public void Init()
    {
        isInitSucceed = Succeeds("Init", Service.Initialise(GameParlasdkConfig.strAppKey, GameParlasdkConfig.strSecrect));
        SetDownloadDir(DownloadDir);
        SetAudioCachePath(AudioCachePath);
        Tell("AudioCachePath " + GetAudioCachePath());
    }

    /// <summary>When the provider refuses, it is tried again after a logout.</summary>
    public void Login()
    {
        var user = GameParlasdkConfig.GetUserID();
        var accepted = Succeeds("Login " + user, Service.LogIn(user, GameParlasdkConfig.Password));
        nextLoginId = accepted ? "" : user;
        if (!accepted) Logout();
    }

    public void Logout() => Succeeds("Logout", Service.LogOut());

    public void JoinChatRoom(string strRoomId) => Succeeds("JoinChatRoom " + strRoomId, Service.JoinRoom(strRoomId));

    public void LeaveChatRoom(string strRoomId) => Succeeds("LeaveChatRoom " + strRoomId, Service.LeaveRoom(strRoomId));

    public void LeaveAllChatRooms() => Succeeds("LeaveAllChatRooms", Service.LeaveAllRooms());

    public void JoinChatRooms() => JoinChatRoom(GameParlasdkConfig.mIMChannelID);

    /// <summary>Sends a text with who says it, as the anchor's own program shows it.</summary>
    public void SendTextMessage(string strRecvID, RoomChat chatType, string strContent, string strAttachParam)
    {
        var own = Global.mInterClient.OrNull()?.mMainCharacter ?? new InterCharacter();
        var content = new JsonObject
        {
            ["uname"] = own.mName,
            ["text"] = strContent,
            ["server"] = config.serverThisID.ToString(),
            ["local"] = Global.GetTip("NATION_" + own.mNation),
            ["vip"] = own.mVipLevel.ToString(),
            ["level"] = own.mLevel,
        };
        Succeeds("SendTextMessage", Service.SendText(strRecvID, chatType, content.ToJsonString(JsonParse.ByName), strAttachParam));
    }

    public int SendGift(string strAnchorId, string strChannel, int iGiftID, int iGiftCount)
    {
        var code = Service.SendGift(strAnchorId, strChannel, iGiftID, iGiftCount, GameParlasdkConfig.GetGifParam());
        Succeeds($"SendGift {iGiftID} x {iGiftCount}", code);
        return code;
    }

    public string GetFilterText(string strSource) => Service.Filter(strSource);

    public string GetFilterTextByLv(string strSource, int level) => Service.Filter(strSource, level);

    public void OnLogin(int code, string user)
    {
        if (!Succeeds("OnLogin " + user, code)) return;
        isLoginSucceed = true;
        nextLoginId = "";
        JoinChatRooms();
    }

    public void OnLogout()
    {
        isLoginSucceed = false;
        if (nextLoginId.Length > 0) Login();
    }

    protected override void OnCreate()
    {
        single = this;
        var folder = Application.Machine.PersistentFolder + "/";
        DownloadDir = folder + DownloadDir;
        AudioCachePath = folder + AudioCachePath;
        Service.Listener = this;
        Application.Quitting += Quit;
    }

    protected override void OnDestroy() => Application.Quitting -= Quit;

    private void Quit()
    {
        if (!AssetsManager.nowExite) VoiceController.DeleteAllSoundFile();
        LeaveAllChatRooms();
        nextLoginId = "";
        Logout();
    }

    private static bool Succeeds(string call, int code)
    {
        Tell($"{call} code={code}");
        return code == 0;
    }

    private static void Tell(string text)
    {
        if (IsShowLog) LoggerHelper.Debug("GameKeshManager--->>" + text);
    }
}
