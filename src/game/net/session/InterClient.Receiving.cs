namespace Lantern;

/// <summary>
/// The way in. A frame holds messages one after the other, each with an end tag. A message that its handler cannot take spoils no other;
/// one that cannot be read costs the rest of its frame.
/// </summary>
public sealed partial class InterClient
{
    private const int EndTag = 771;

    /// <summary>Reads one message and does what it says.</summary>
    public void ParseMsg(ByteArray msg)
    {
        var type = msg.readShort();
        try
        {
            if (!Take(type, msg)) S_C_OnNewMessageReceived(type, msg);
        }
        catch (Exception error)
        {
            LoggerHelper.Error($"Message {type}: {error}");
        }
        if (msg.Overread)
        {
            msg.Overread = false;
            LoggerHelper.Warning($"Message {type} ended too early, at byte {msg.rpos} of {msg.wpos}.");
        }
        mLastCommand = type;
    }

    /// <summary>A message that the client does not know. A script that takes it has to read it to its end.</summary>
    public void S_C_OnNewMessageReceived(int command, ByteArray msg) => GetNewMsgReceived(new Dictionary<int, object> { [command] = msg });

    public void GetNewMsgReceived(Dictionary<int, object> param)
    {
    }

    /// <summary>What no method takes goes to the bus as it came.</summary>
    private bool Take(int type, ByteArray msg)
    {
        if (TakeMarked(type, msg)) return true;
        if (BinaryMessage.CreateFromServer(type) is not { } message) return false;
        message.Read(msg);
        Pass(message);
        return true;
    }

    private void Receive()
    {
        while (socket.OrNull()?.msgBuffer is { } bodies && bodies.TryDequeue(out var body)) ReadFrame(body);
        if (socket.OrNull() is { Lost: true }) LoseConnection();
    }

    private void ReadFrame(ByteArray body)
    {
        while (body.wpos - body.rpos > 2)
        {
            ParseMsg(body);
            var tag = body.readShort();
            if (tag == EndTag) continue;
            LoggerHelper.Error($"endtag{new string('-', 65)}{mLastCommand}==endtag-->{tag}");
            return;
        }
    }

    /// <summary>The line has ended. When the server said why, or a request failed before, the player knows already.</summary>
    private void LoseConnection()
    {
        Closed();
        if (!_endTold) dispatchMsg(InterProtocol.cResConnetSta, ConnectionState.Lost);
    }
}
