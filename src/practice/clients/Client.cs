namespace Lantern.Practice;

/// <summary>One program that is connected: its requests come in, messages go out to it.</summary>
public sealed class Client(ILink link)
{
    public const int EndTag = 771;

    /// <summary>One damaged message costs a client the rest of its frame, so frames do not grow without need.</summary>
    private const int LongFrame = 60000;

    /// <summary>Bytes that one client is listened to in one step; the rest waits, so that everybody gets a turn.</summary>
    private const int Turn = 65536;

    /// <summary>A client can make up kinds of request without end.</summary>
    private const int MostComplaints = 500;

    private readonly HashSet<string> complaints = [];
    private readonly FrameReader reader = new(toServer: true);
    private readonly byte[] buffer = new byte[16384];
    private ByteArray body = new(4096);

    /// <summary>Some of what it has sent is still to be answered.</summary>
    private bool waits;

    private bool isSentAway;

    /// <summary>Empty until it has logged in.</summary>
    public string Account { get; set; } = "";

    /// <summary>The server that it chose from the list.</summary>
    public int ServerId { get; set; }

    public Player? Player { get; set; }

    public bool IsOpen => link.IsOpen;

    /// <summary>Its line has ended, and all that came over it is answered.</summary>
    public bool IsOver => !link.IsOpen && !waits;

    public void Tell(BinaryMessage message)
    {
        var start = body.wpos;
        message.Write(body);
        body.writeShort(EndTag);
        if (body.wpos - start > FrameCodec.LongestBody)
        {
            // One message that fits no frame must not keep all others from theirs.
            Log.Warning($"{message.GetType().Name} is too long to be sent.");
            body.wpos = start;
            return;
        }
        if (body.wpos <= LongFrame || start == 0) return;
        // What no longer fits begins the next frame.
        var rest = body.bytes.AsSpan(start, body.wpos - start).ToArray();
        body.wpos = start;
        Flush();
        body.writeBytes(rest);
    }

    /// <summary>Sends a record to the window that shows it.</summary>
    public void Tell(int window, int talk, ProtoRecord record) => Tell(Routes.Message(window, talk, record));

    /// <summary>A line in the log about this client, once however often it gives cause.</summary>
    public void Complain(string text)
    {
        const int Longest = 200;
        if (text.Length > Longest) text = text[..Longest];
        if (IsNews(text)) Log.Warning(text);
    }

    /// <summary>Whether this kind of trouble is still worth a line in the log.</summary>
    internal bool IsNews(string kind) => complaints.Count < MostComplaints && complaints.Add(kind);

    /// <summary>Sends everything said since the last time in one piece.</summary>
    public void Flush()
    {
        if (body.wpos == 0) return;
        var frame = new byte[body.wpos + FrameCodec.HeaderSize];
        FrameCodec.Write(body.bytes.AsSpan(0, body.wpos), frame, toServer: false, FrameKeys.Current);
        body.wpos = 0;
        if (link.IsOpen) link.Send(frame);
    }

    /// <summary>The requests that have arrived. Whoever stops before the end gets the rest first, next time.</summary>
    public IEnumerable<BinaryMessage> Receive()
    {
        waits = true;
        foreach (var message in Arrived()) yield return message;
        for (int left = Turn, count; left > 0 && (count = link.Receive(buffer)) > 0; left -= count) reader.Append(buffer.AsSpan(0, count));
        foreach (var message in Arrived()) yield return message;
        waits = false;
    }

    private IEnumerable<BinaryMessage> Arrived()
    {
        while (!isSentAway && reader.Read() is { } request)
        {
            if (Read(request) is { } message) yield return message;
        }
    }

    /// <summary>A request that cannot be read is passed over; the next one stands in a frame of its own.</summary>
    private BinaryMessage? Read(ByteArray request)
    {
        var number = request.readShort();
        var message = BinaryMessage.Create(number);
        try
        {
            message?.Read(request);
        }
        catch (InvalidDataException error)
        {
            if (IsNews($"damaged {number}")) Log.Warning($"{message!.GetType().Name}: {error.Message}");
            return null;
        }
        if (message is null) Complain($"A request of an unknown kind: {number}.");
        else if (request.Overread) Complain($"{message.GetType().Name} ended too early.");
        return message;
    }

    /// <summary>
    /// Ends the connection and says why. "1#" before the text leads back to the login, "2#" offers to connect again.
    /// </summary>
    public void Close(string? reason = null)
    {
        if (reason is not null) Tell(new cNotifySessionClosed { reason = reason });
        Flush();
        link.Close();
        // Whoever is sent away asks for nothing more.
        (isSentAway, waits) = (true, false);
    }
}
