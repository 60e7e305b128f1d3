using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>
/// Leads the client from screen to screen and answers the events that belong to no single feature. One for the whole run,
/// on the root of the interface.
/// </summary>
public sealed partial class UIMsgReceive : Component
{
    public static UIMsgReceive? instance;

    /// <summary>The server has let the character into the world.</summary>
    public static bool InGameScene;

    // Places of the interface, from its template.

    public Node? outputPanel;

    /// <summary>Where login, role and connection screens hang.</summary>
    public Node? Login;
    public Node? longstandingWindow;

    /// <summary>Where panels hang unless they are told another place.</summary>
    public Node? Windows;

    /// <summary>Shown while the client waits for the network.</summary>
    public Node? mNetLoadingIcon;

    // What outlives a session

    /// <summary>The server ended the session and a reconnection is on offer; the socket asks for it too.</summary>
    public bool mIsSessionClosed;
    public string mSessionCloseDesp = "";

    /// <summary>Private talk and id of the character that left last.</summary>
    public Dictionary<long, cResFriendChange> mListPrivate = [];
    public long mPlayerRoleId;

    /// <summary>Panels opened since unused memory was given back last, and how often.</summary>
    public Dictionary<string, int> panelDic = [];
    public int openTimes;

    // What the server told of itself

    /// <summary>The server that the characters live on.</summary>
    public int mCurServerId;

    /// <summary>Level of the whole server, and the experience that it adds in per cent.</summary>
    public int worldLevel;
    public int worldLevelExpAddPec;

    protected override void OnCreate() => instance = this;
}
