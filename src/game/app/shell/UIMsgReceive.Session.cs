namespace Lantern;

/// <summary>What outlives a session, and what the server told of itself.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>The server has let the character into the world.</summary>
    public static bool InGameScene;

    /// <summary>The server ended the session and a reconnection is on offer; the socket asks for it too.</summary>
    public bool mIsSessionClosed;
    public string mSessionCloseDesp = "";

    /// <summary>Notices come up by themselves once a run.</summary>
    public bool needPushBullentinPanel = true;

    /// <summary>Private talk and id of the character that left last.</summary>
    public Dictionary<long, cResFriendChange> mListPrivate = [];
    public long mPlayerRoleId;

    /// <summary>Panels opened since unused memory was given back last, and how often.</summary>
    public Dictionary<string, int> panelDic = [];
    public int openTimes;

    /// <summary>The server that the characters live on.</summary>
    public int mCurServerId;

    /// <summary>Level of the whole server, and the experience that it adds in per cent.</summary>
    public int worldLevel;
    public int worldLevelExpAddPec;
}
