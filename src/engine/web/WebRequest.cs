using System.Net;
using System.Text;

namespace Lantern.Engine;

/// <summary>
/// One transfer: what is asked, and what came back. A routine sends it and waits while it is not <see cref="Done"/>.
/// </summary>
public sealed class WebRequest(string address, string method = "GET")
{
    private readonly CancellationTokenSource cancelled = new();
    private volatile bool finished;
    private int sentInFrame = -1;
    private long received;

    /// <summary><c>http(s)://</c>, <c>file:///</c> or a bare path.</summary>
    public string Address { get; } = address;

    public string Method { get; } = method;

    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    public byte[]? Content { get; init; }

    public string? ContentType { get; init; }

    /// <summary>The whole transfer may last this long, in real seconds; 0 is for ever.</summary>
    public float TimeOut { get; init; }

    /// <summary>It ends as failed when nothing moves for so many seconds; 0 waits for ever.</summary>
    public float Patience { get; init; } = 30;

    /// <summary>For small local files: read inside the call that sends it, and done in the same frame.</summary>
    public bool AtOnce { get; init; }

    /// <summary>The answer goes into this file instead of <see cref="Body"/>.</summary>
    public string? SaveTo { get; init; }

    /// <summary>
    /// The file to save to already holds so many bytes and only the rest is asked for. Falls back to 0 when the server sends
    /// the whole again.
    /// </summary>
    public long Offset { get; set; }

    // What came back

    /// <summary>
    /// Over, well or badly. Unless asked for <see cref="AtOnce"/>, never in the frame that sent it: callers need no case for that.
    /// </summary>
    public bool Done => finished && (AtOnce || Clock.Frame != sentInFrame);

    /// <summary>Bytes of this answer so far.</summary>
    public long Received => Interlocked.Read(ref received);

    public int Status { get; private set; }

    public Dictionary<string, string> AnswerHeaders { get; } = new(StringComparer.OrdinalIgnoreCase);

    public byte[] Body { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Body is [0xEF, 0xBB, 0xBF, .. var rest] ? rest : Body);

    /// <summary>No answer at all: no connection, no such file, too slow, cancelled.</summary>
    public string? ConnectionError { get; private set; }

    /// <summary>Why it can't be used, an error page included; none when all is well.</summary>
    public string? Error => ConnectionError ?? (Status >= 400 ? $"{Status} {(HttpStatusCode)Status}" : null);

    /// <summary>The answer came, but <see cref="SaveTo"/> did not take it: asking the server again is no help.</summary>
    public bool DiskFailed { get; private set; }

    public CancellationToken Cancelled => cancelled.Token;

    public static WebRequest Form(string address, IEnumerable<KeyValuePair<string, string>> fields) => new(address, "POST")
    {
        Content = new FormUrlEncodedContent(fields).ReadAsByteArrayAsync().Result,
        ContentType = "application/x-www-form-urlencoded",
    };

    public WebRequest Send()
    {
        if (sentInFrame >= 0) throw new InvalidOperationException("A request is sent once.");
        sentInFrame = Clock.Frame;
        Web.Transport.Start(this);
        return this;
    }

    public void Abort() => cancelled.Cancel();

    // For transports, from any thread

    public void Progress(int bytes) => Interlocked.Add(ref received, bytes);

    /// <summary>Adds the next bytes of the answer to the file. False, and the request has failed, when the disk refuses them.</summary>
    public bool Save(int status, ReadOnlySpan<byte> bytes)
    {
        // A server that knows no ranges sends the whole file again: it must not land behind the part that is there.
        if (status != (int)HttpStatusCode.PartialContent) Offset = 0;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(SaveTo!))!);
            using var file = File.OpenHandle(SaveTo!, FileMode.OpenOrCreate, FileAccess.Write);
            if (RandomAccess.GetLength(file) > Offset + Received) RandomAccess.SetLength(file, Offset + Received);
            RandomAccess.Write(file, bytes, Offset + Received);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            DiskFailed = true;
            Fail(error.Message);
            return false;
        }
        Progress(bytes.Length);
        return true;
    }

    public void Finish(int status, byte[] body)
    {
        Status = status;
        Body = body;
        finished = true;
    }

    public void Fail(string why)
    {
        ConnectionError = why;
        finished = true;
    }
}
