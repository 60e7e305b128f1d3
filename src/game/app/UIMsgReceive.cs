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
    public Dictionary<object, object> mListPrivate = [];
    public long mPlayerRoleId;

    /// <summary>Panels opened since unused memory was given back last, and how often.</summary>
    public Dictionary<string, int> panelDic = [];
    public int openTimes;

    protected override void OnCreate() => instance = this;
}
