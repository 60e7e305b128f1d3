namespace Lantern;

/// <summary>
/// The session with the game server, from one connection to its end: it sends every request, reads every message, and keeps what the
/// server has told. The one in use is <see cref="Global.mInterClient"/>.
/// </summary>
public sealed partial class InterClient : Component
{
    public delegate void DispatchMsgCb(object id, object? param, bool executeRightNow);

    private const int TimeOut = 16;

    public QXSocket? socket;

    /// <summary>Where events of the session go: the event bus.</summary>
    public DispatchMsgCb? fdispatchmsg;

    public string? mSessionID;
    public int mLastCommand;

    /// <summary>When the character entered the game.</summary>
    public DateTime startdt;
    public uint mPingTick;

    /// <summary>Pings without an answer.</summary>
    public uint mPingWatchDog;

    private IDisposable? _receiving;
    private double _started = Clock.RealNow;
    private bool _ended;

    /// <summary>The player has been told that the connection is over, or will be.</summary>
    private bool _endTold;

    /// <summary>Milliseconds that the last ping took, there and back.</summary>
    public int Delay { get; private set; }

    /// <summary>
    /// Ends the session before, if there is one, and begins a new one on the same node. Messages of the session then come over the bus.
    /// </summary>
    public static InterClient Connect(Node home, string ip, int port)
    {
        if (Global.mInterClient is { Destroyed: false } before)
        {
            before.DestroyTheEnd();
            before.fdispatchmsg = null;
        }
        if (home.Get<QXSocket>() is { } oldSocket) home.Remove(oldSocket);
        if (home.Get<InterClient>() is { } oldSession) home.Remove(oldSession);
        var session = new InterClient { socket = home.Add<QXSocket>(), fdispatchmsg = MsgDispatch.SendMsg };
        Global.mInterClient = session;
        home.Add(session);
        session.socket.OnStartConnect_Click(ip, port);
        return session;
    }

    public string? SessionID() => mSessionID;

    public void SetSocket(QXSocket socket) => this.socket = socket;

    public void dispatchMsg(int msgid, object? param, bool executeRightNow = false) => fdispatchmsg?.Invoke(msgid, param, executeRightNow);

    /// <summary>The session's clock: milliseconds in the game.</summary>
    public uint getcurtime() => (uint)((Clock.RealNow - _started) * 1000);

    /// <summary>Tells the server that the client is there. After too many without an answer the connection counts as lost.</summary>
    public void Ping(object? source, object? e)
    {
        mPingTick = getcurtime();
        if (++mPingWatchDog < TimeOut)
        {
            SetNeedCheckNetword();
        }
        else
        {
            LoggerHelper.Debug("gamenet--->>inter Ping cResConnetSta 2");
            dispatchMsg(InterProtocol.cResConnetSta, ConnectionState.Lost, true);
        }
        Send(new cReqPing());
    }

    /// <summary>For scripts: called at every ping that is in time.</summary>
    public void SetNeedCheckNetword()
    {
    }

    public void Closed()
    {
        socket.OrNull()?.Close();
        socket = null;
    }

    /// <summary>Ends the session for good. Private talk and the id of the character live on outside it.</summary>
    public void DestroyTheEnd()
    {
        if (_ended) return;
        _ended = true;
        Closed();
        _delayed?.Cancel();
        // A try that never got as far as a character has nothing to hand on.
        if (UIMsgReceive.instance is { Destroyed: false } shell && mMainCharacter.roleID != 0)
        {
            shell.mPlayerRoleId = mMainCharacter.roleID;
            shell.mListPrivate = new(mMainCharacter.mListPrivate);
        }
        mMainCharacter = new InterCharacter();
        mMap = new InterMap();
        // Says whose: it is heard a frame later, when a new connection may be there already.
        MsgDispatch.SendMsg(LocalMsgType.CLEARSOCKET, this);
    }

    protected override void OnEnable()
    {
        MsgDispatch.AddListener(LocalMsgType.CONNECTCALLBACK, OnConnectHandler);
        // Behind the socket, before the bus.
        _receiving = Scene.On(FramePhase.Receive, Receive, order: 10);
    }

    protected override void OnDisable()
    {
        MsgDispatch.RemoveListener(LocalMsgType.CONNECTCALLBACK, OnConnectHandler);
        _receiving?.Dispose();
    }
}
