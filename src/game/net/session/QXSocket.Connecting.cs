using System.Net;

namespace Lantern;

public sealed partial class QXSocket
{
    private static bool SessionClosePending => UIMsgReceive.instance is { mIsSessionClosed: true };

    private void TryAddresses(IPAddress[] candidates)
    {
        // Who looks up a name while the line is closed asks for nobody any more.
        if (_closed) return;
        (_candidates, _candidate) = (candidates, -1);
        if (candidates.Length == 0) Fail("InitSocket");
        else ConnectNextIp();
    }

    /// <summary>Tries the next address, or reports that there is none left.</summary>
    private void ConnectNextIp()
    {
        if (_closed) return;
        if (_byName) Tell($"!!! ipIndex = {_candidate}, lenght = {_candidates.Length}");
        if (++_candidate >= _candidates.Length)
        {
            Fail(_byName ? "ConnectNextIp" : "connectCallback");
            return;
        }
        var address = _candidates[_candidate];
        if (_byName) Tell($"!!! 使用{address}连接");
        Network.Connect(address, _port, link =>
        {
            if (!Later(() => ConnectCallback(link))) link?.Close();
        });
    }

    private void ConnectCallback(ILink? link)
    {
        if (_closed) link?.Close();
        else if (link is null) ConnectNextIp();
        else Succeed(link);
    }

    private void Succeed(ILink link)
    {
        _link = link;
        Connected = true;
        if (SessionClosePending)
        {
            // Only a try whether the server can be reached again.
            UIMsgReceive.instance!.mIsSessionClosed = false;
            MsgDispatch.SendMsg(LocalMsgType.CONNECT_AGAIN);
            return;
        }
        LoggerHelper.Debug("gamenet--->>qx connectCallback cResConnetSta 0");
        MsgDispatch.SendMsg(InterProtocol.cResConnetSta, ConnectionState.Connected);
        MsgDispatch.SendMsg(LocalMsgType.CONNECTCALLBACK);
    }

    private static void Fail(string step)
    {
        if (SessionClosePending)
        {
            LoggerHelper.Debug($"gamenet--->>qx {step} cNotifySessionClosed");
            MsgDispatch.SendMsg(InterProtocol.cNotifySessionClosed, UIMsgReceive.instance!.mSessionCloseDesp);
            return;
        }
        LoggerHelper.Debug($"gamenet--->>qx {step} cResConnetSta 1");
        MsgDispatch.SendMsg(InterProtocol.cResConnetSta, ConnectionState.ConnectFailed);
    }

    private static void Tell(string text) => MsgDispatch.SendMsg(InterProtocol.cReqDebug, text);
}

/// <summary>What the event <c>cResConnetSta</c> carries.</summary>
public static class ConnectionState
{
    public const int Connected = 0;
    public const int ConnectFailed = 1;

    /// <summary>Nothing has been heard from the server for too long, or it has ended the connection without a word.</summary>
    public const int Lost = 2;
    public const int SendFailed = 3;
}
