using System.Net.Http.Headers;

namespace Lantern.Engine;

/// <summary>HTTP, and files where the address is one.</summary>
public sealed class NetworkTransport : IWebTransport
{
    private static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        ConnectTimeout = TimeSpan.FromSeconds(10),
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly FileTransport files = new();

    public void Start(WebRequest request)
    {
        if (FileTransport.Serves(request.Address)) files.Start(request);
        else Task.Run(() => Transfer(request));
    }

    private static async Task Transfer(WebRequest request)
    {
        using var ending = CancellationTokenSource.CreateLinkedTokenSource(request.Cancelled);
        using var whole = new CancellationTokenSource();
        using var both = CancellationTokenSource.CreateLinkedTokenSource(ending.Token, whole.Token);
        if (request.TimeOut > 0) whole.CancelAfter(TimeSpan.FromSeconds(request.TimeOut));
        try
        {
            Wait(request, ending);
            using var message = MessageOf(request);
            using var answer = await Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, both.Token);
            foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers))
            {
                request.AnswerHeaders[name] = string.Join(", ", values);
            }
            var status = (int)answer.StatusCode;
            using var target = TargetFor(request, status);
            using var source = await answer.Content.ReadAsStreamAsync(both.Token);
            var block = new byte[64 * 1024];
            while (true)
            {
                Wait(request, ending);
                var count = await source.ReadAsync(block, both.Token);
                if (count == 0) break;
                target.Write(block, 0, count);
                request.Progress(count);
            }
            target.Flush();
            request.Finish(status, target is MemoryStream memory ? memory.ToArray() : []);
        }
        catch (OperationCanceledException)
        {
            request.Fail(request.Cancelled.IsCancellationRequested ? "cancelled" : "timed out");
        }
        catch (Exception error)
        {
            request.Fail(error.Message);
        }
    }

    private static void Wait(WebRequest request, CancellationTokenSource ending)
    {
        if (request.Patience > 0) ending.CancelAfter(TimeSpan.FromSeconds(request.Patience));
    }

    private static HttpRequestMessage MessageOf(WebRequest request)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), request.Address);
        if (request.Content is { } content)
        {
            message.Content = new ByteArrayContent(content);
            if (request.ContentType is { } type) message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
        }
        foreach (var (name, value) in request.Headers) message.Headers.TryAddWithoutValidation(name, value);
        if (request.Offset > 0) message.Headers.Range = new RangeHeaderValue(request.Offset, null);
        return message;
    }

    private static Stream TargetFor(WebRequest request, int status)
    {
        if (request.SaveTo is not { } path || status >= 400) return new MemoryStream();
        // A server that knows no ranges sends the whole file again: it must not land behind the part that is there.
        if (status != 206) request.Offset = 0;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write);
        file.SetLength(request.Offset);
        file.Seek(0, SeekOrigin.End);
        return file;
    }
}
