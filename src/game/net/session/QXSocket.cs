using System.Collections.Concurrent;
using System.Net;
using System.Text.RegularExpressions;

namespace Lantern;

/// <summary>
/// The connection to the game server. One object serves one connection: it tries the addresses of the server in turn, and from then
/// on puts what arrives into <see cref="msgBuffer"/>, one entry a frame, for the session to read.
/// </summary>
public sealed partial class QXSocket : Component
{
    private const int MostBytesAtOnce = 1 << 20;

    private static readonly byte[] Arriving = new byte[64 * 1024];

    private readonly ConcurrentQueue<Action> _answers = new();
    private readonly FrameReader _frames = new(toServer: false);
    private ILink? _link;
    private IPAddress[] _candidates = [];
    private int _candidate = -1;
    private int _port;
    private bool _byName;
    private bool _closed;
    private IDisposable? _polling;

    public static INetwork Network { get; set; } = new TcpNetwork();

    /// <summary>Bodies of frames that the session has not read yet; none after <see cref="Close"/>.</summary>
    public Queue<ByteArray>? msgBuffer { get; private set; } = new();

    public bool Connected { get; private set; }

    /// <summary>The connection was there and has ended from the other side.</summary>
    public bool Lost { get; private set; }

    /// <summary>A dotted address; anything else is a name.</summary>
    public static bool IsCorrectIP(string ip) => DottedAddress().IsMatch(ip);

    public void OnStartConnect_Click(string _ip, int _port)
    {
        this._port = _port;
        if (IsCorrectIP(_ip))
        {
            // Leading zeros are decimal here, not octal.
            var parts = _ip.Split('.').Select(byte.Parse).ToArray();
            TryAddresses([new IPAddress(parts)]);
            return;
        }
        _byName = true;
        Network.Resolve(_ip, addresses => Later(() => TryAddresses(addresses)));
    }

    /// <summary>Sends a whole frame at once; an error goes to the caller.</summary>
    public void WriteBytes(byte[] param)
    {
        if (_link is not { } link) return;
        link.Send(param);
        if (!link.IsOpen) throw new IOException("The line broke while sending.");
    }

    public void Close()
    {
        lock (_answers) _closed = true;
        // A line that has just been opened is closed by its answer.
        while (_answers.TryDequeue(out var answer)) answer();
        _link?.Close();
        _link = null;
        Connected = false;
        msgBuffer = null;
    }

    /// <summary>Closes, and ends the session together with this component; a parameter names the session that is meant.</summary>
    public void DestoryToEnd(object? param)
    {
        var session = Node.Get<InterClient>();
        if (param is InterClient && !ReferenceEquals(param, session)) return;
        Close();
        if (Destroyed) return;
        if (session) Node.Remove(session);
        Node.Remove(this);
    }

    protected override void OnEnable()
    {
        MsgDispatch.AddListener(LocalMsgType.CLEARSOCKET, DestoryToEnd);
        _polling = Scene.On(FramePhase.Receive, Poll);
    }

    protected override void OnDisable()
    {
        MsgDispatch.RemoveListener(LocalMsgType.CLEARSOCKET, DestoryToEnd);
        _polling?.Dispose();
    }

    protected override void OnDestroy() => Close();

    /// <summary>Answers of the network are taken up here, on the main thread. False when it comes too late for that.</summary>
    private bool Later(Action answer)
    {
        lock (_answers)
        {
            if (!_closed) _answers.Enqueue(answer);
            return !_closed;
        }
    }

    private void Poll()
    {
        while (_answers.TryDequeue(out var answer)) answer();
        if (Connected) QueueRev();
    }

    /// <summary>Reads what has arrived and queues every frame that is complete now.</summary>
    private void QueueRev()
    {
        try
        {
            for (var left = MostBytesAtOnce; left > 0;)
            {
                var count = _link!.Receive(Arriving);
                if (count == 0) break;
                _frames.Append(Arriving.AsSpan(0, count));
                left -= count;
            }
            while (_frames.Read() is { } body) msgBuffer!.Enqueue(body);
        }
        catch (InvalidDataException error)
        {
            LoggerHelper.Error("gamenet--->>" + error.Message);
            _link!.Close();
        }
        if (_link!.IsOpen) return;
        Connected = false;
        Lost = true;
    }

    [GeneratedRegex(@"^((2[0-4]\d|25[0-5]|[01]?\d\d?)\.){3}(2[0-4]\d|25[0-5]|[01]?\d\d?)$")]
    private static partial Regex DottedAddress();
}
