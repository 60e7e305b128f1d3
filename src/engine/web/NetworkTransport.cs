/*
 * Sends web requests over one shared HTTP client and hands file addresses to a FileTransport.
 * Start returns at once for HTTP; Transfer then runs on the thread pool, builds the message,
 * copies the answer's headers and reads the body block by block into memory or into the request's
 * file. Each transfer ends with one Finish or Fail on the request, which is what the waiting side
 * looks at.
 */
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
        // Limits come from each request's TimeOut and Patience; the client's default of 100
        // seconds would cut off a longer wait for headers.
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
        // Three sources end a transfer: the caller's cancelling and the idle limit, both through
        // ending, and the total limit through whole.
        using var both = CancellationTokenSource.CreateLinkedTokenSource(ending.Token, whole.Token);
        if (request.TimeOut > 0) whole.CancelAfter(TimeSpan.FromSeconds(request.TimeOut));
        try
        {
            Wait(request, ending);
            using var message = MessageOf(request);
            // Returning at the headers lets the body be read in blocks, so the idle limit can
            // start anew for each.
            using var answer = await Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, both.Token);
            foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers))
            {
                request.AnswerHeaders[name] = string.Join(", ", values);
            }
            var status = (int)answer.StatusCode;
            // An error page goes to the body in memory, never into the file being saved.
            var toFile = request.SaveTo is not null && status < 400;
            using var body = new MemoryStream();
            using var source = await answer.Content.ReadAsStreamAsync(both.Token);
            var block = new byte[64 * 1024];
            int count;
            do
            {
                Wait(request, ending);
                count = await source.ReadAsync(block, both.Token);
                if (toFile)
                {
                    // Save has already failed the request when it returns false. The last, empty
                    // block is saved too, so an empty answer still creates the file.
                    if (!request.Save(status, block.AsSpan(0, count))) return;
                    continue;
                }
                body.Write(block, 0, count);
                request.Progress(count);
            }
            while (count > 0);
            request.Finish(status, body.ToArray());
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
        // CancelAfter replaces the earlier deadline: with a Patience of 30, a block arriving after
        // 29 seconds gives the next one 30 more.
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
        // An Offset of 500 asks for "bytes=500-", everything from that byte on.
        if (request.Offset > 0) message.Headers.Range = new RangeHeaderValue(request.Offset, null);
        return message;
    }
}
