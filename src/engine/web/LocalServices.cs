namespace Lantern.Engine;

/// <summary>What a web service gets to see of a request.</summary>
public sealed record WebCall(string Method, string Path, string Query, IReadOnlyDictionary<string, string> Headers, byte[] Content);

public sealed record WebAnswer(int Status, byte[] Body, string ContentType = "text/plain; charset=utf-8");

public delegate WebAnswer WebService(WebCall call);

/// <summary>
/// Web services in this process, by the start of their addresses: client and server share one clock and every run is alike.
/// Files are read as ever; whatever else is asked for has no connection.
/// </summary>
public sealed class LocalServices : IWebTransport
{
    private readonly Dictionary<string, WebService> services = [];
    private readonly FileTransport files = new() { AtOnce = true };

    /// <summary><paramref name="origin"/> is scheme, host and port, such as <c>http://localhost:8090</c>.</summary>
    public LocalServices Add(string origin, WebService service)
    {
        services[origin] = service;
        return this;
    }

    /// <summary>To put another service before one, which may change or refuse its answers.</summary>
    public WebService this[string origin] => services[origin];

    public void Start(WebRequest request)
    {
        if (FileTransport.Serves(request.Address))
        {
            files.Start(request);
            return;
        }
        var address = new Uri(request.Address);
        if (!services.TryGetValue(address.GetLeftPart(UriPartial.Authority), out var service))
        {
            request.Fail($"nobody answers at {address.Authority}");
            return;
        }
        var headers = new Dictionary<string, string>(request.Headers, StringComparer.OrdinalIgnoreCase);
        if (request.ContentType is { } type) headers["Content-Type"] = type;
        if (request.Offset > 0) headers["Range"] = $"bytes={request.Offset}-";
        var answer = service(new(request.Method, Uri.UnescapeDataString(address.AbsolutePath), address.Query.TrimStart('?'),
            headers, request.Content ?? []));
        Deliver(request, answer);
    }

    private static void Deliver(WebRequest request, WebAnswer answer)
    {
        request.AnswerHeaders["Content-Type"] = answer.ContentType;
        request.AnswerHeaders["Content-Length"] = answer.Body.Length.ToString();
        if (request.SaveTo is not null && answer.Status < 400)
        {
            if (request.Save(answer.Status, answer.Body)) request.Finish(answer.Status, []);
            return;
        }
        request.Progress(answer.Body.Length);
        request.Finish(answer.Status, answer.Body);
    }
}
