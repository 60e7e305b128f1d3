namespace Lantern.Engine;

/// <summary>Local files, by <c>file:///</c> address or bare path, answered like a web server would.</summary>
public sealed class FileTransport : IWebTransport
{
    private const string Scheme = "file:///";

    /// <summary>Reads inside the call that starts it: the same frames in every run.</summary>
    public bool AtOnce { get; init; }

    public static bool Serves(string address) =>
        address.StartsWith(Scheme, StringComparison.Ordinal) || !address.Contains("://", StringComparison.Ordinal);

    /// <summary>The file behind an address; what follows a question mark only names the version.</summary>
    public static string PathOf(string address)
    {
        var path = address.StartsWith(Scheme, StringComparison.Ordinal) ? address[Scheme.Length..] : address;
        var query = path.IndexOf('?');
        return query < 0 ? path : path[..query];
    }

    public void Start(WebRequest request)
    {
        if (AtOnce || request.AtOnce) Read(request);
        else Task.Run(() => Read(request));
    }

    private static void Read(WebRequest request)
    {
        try
        {
            var bytes = File.ReadAllBytes(PathOf(request.Address));
            request.Progress(bytes.Length);
            request.Finish(200, bytes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            request.Fail(error.Message);
        }
    }
}
