namespace Lantern;

/// <summary>The way out: every request is one message in a frame of its own. Without a connection it is dropped.</summary>
public sealed partial class InterClient
{
    public static ByteArray BuildByteArray(int msgid)
    {
        var message = new ByteArray();
        message.writeShort(msgid);
        return message;
    }

    public ByteArray BuildBA(int msgtype) => BuildByteArray(msgtype);

    public void writeString(ByteArray ba, string? str) => ba.writeString(str);

    public string readString(ByteArray ba) => ba.readString();

    public void SendByteArrayMsg(ByteArray ba) => SendMsg(ba);

    public void SendMsg(ByteArray ba)
    {
        if (socket.OrNull() is not { Connected: true } open) return;
        if (ba.wpos > FrameCodec.LongestBody)
        {
            LoggerHelper.Error($"A message of {ba.wpos} bytes is too long to be sent.");
            return;
        }
        var frame = new byte[ba.wpos + FrameCodec.HeaderSize];
        FrameCodec.Write(ba.bytes.AsSpan(0, ba.wpos), frame, toServer: true, FrameKeys.Current);
        try
        {
            open.WriteBytes(frame);
        }
        catch (Exception error) when (error is IOException or System.Net.Sockets.SocketException or ObjectDisposedException)
        {
            if (_endTold || UIMsgReceive.instance is { mIsSessionClosed: true }) return;
            _endTold = true;
            LoggerHelper.Debug("gamenet--->>inter SendMsg cResConnetSta 3");
            dispatchMsg(InterProtocol.cResConnetSta, ConnectionState.SendFailed);
        }
    }

    /// <summary>A record to one of the server's systems.</summary>
    public void ByteLuaMsg(string sysname, int msgid, byte[] array)
    {
        if (!string.IsNullOrEmpty(sysname)) Send(new cReqCommonLuaMsg { sysname = sysname, msgid = msgid, payload = array, end = true });
    }

    /// <summary>A text to one of the server's systems.</summary>
    public void LuaMsg(string sysname, int msgid, string? data)
    {
        if (string.IsNullOrEmpty(sysname)) return;
        Send(new cReqCommonLuaMsg { sysname = sysname, msgid = msgid, payload = System.Text.Encoding.UTF8.GetBytes(data ?? "") });
    }

    private void Send(BinaryMessage request)
    {
        var message = new ByteArray();
        request.Write(message);
        SendMsg(message);
    }
}
