using System.Diagnostics.CodeAnalysis;
using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests.Net;

/// <summary>A session that is connected to a server which says only what the test tells it to.</summary>
public abstract class SessionFixture : IDisposable
{
    private readonly FrameReader received = new(toServer: true);

    protected SessionFixture()
    {
        QXSocket.Network = new LocalNetwork().Listen(7001, end => Server = end);
        Log.Written += Note;
        Log.Output = null;
        Connect();
    }

    protected InterClient Session { get; private set; } = null!;

    protected ILink Server { get; private set; } = null!;

    protected List<string> Errors { get; } = [];

    public void Dispose()
    {
        Log.Written -= Note;
        Log.Output = Console.Error;
        Scene.Clear();
        QXSocket.Network = new TcpNetwork();
    }

    /// <summary>A new session in the place of the old one.</summary>
    [MemberNotNull(nameof(Session))]
    protected void Connect()
    {
        Session = InterClient.Connect(Scene.Find("QX_Recieve").OrNull() ?? new Node("QX_Recieve"), "127.0.0.1", 7001);
        Scene.Frame(0.02f);
        Scene.Frame(0.02f);
    }

    /// <summary>One frame with all these messages, and one frame of the client.</summary>
    protected void Say(params BinaryMessage[] messages)
    {
        Server.Send(Frame(messages));
        Scene.Frame(0.02f);
    }

    internal static byte[] Frame(params BinaryMessage[] messages)
    {
        var body = new ByteArray();
        foreach (var message in messages)
        {
            message.Write(body);
            body.writeShort(771);
        }
        return Frame(body.bytes.AsSpan(0, body.wpos));
    }

    private protected static byte[] Frame(ReadOnlySpan<byte> body)
    {
        var frame = new byte[body.Length + FrameCodec.HeaderSize];
        FrameCodec.Write(body, frame, toServer: false, FrameKeys.Current);
        return frame;
    }

    /// <summary>What the client has asked since the last time.</summary>
    protected List<BinaryMessage> Asked()
    {
        Span<byte> bytes = stackalloc byte[4096];
        for (int count; (count = Server.Receive(bytes)) > 0;) received.Append(bytes[..count]);
        var messages = new List<BinaryMessage>();
        while (received.Read() is { } body)
        {
            var message = BinaryMessage.CreateFromClient(body.readShort())!;
            message.Read(body);
            messages.Add(message);
        }
        return messages;
    }

    /// <summary>Everything that these events carry from now on, in order.</summary>
    protected static List<object?> Hear(params int[] events)
    {
        var heard = new List<object?>();
        foreach (var id in events) MsgDispatch.AddListener(id, heard.Add);
        return heard;
    }

    protected void MeetMonster(uint id, long hp) => Say(new cNotifyMapMeet { mID = id, mType = InterGhost.GHOST_TYPE_MONSTER, mHp = hp, mMaxHp = hp });

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error) Errors.Add(text);
    }
}
