using System.Collections;

namespace Lantern;

/// <summary>Single transfers past all queues, such as voice messages.</summary>
public sealed class GameWebRequest : Component
{
    private static GameWebRequest? single;

    public static GameWebRequest instance => single ? single : new Node(nameof(GameWebRequest)).Add<GameWebRequest>();

    /// <summary>Calls back with the bytes, or with nothing; the key comes along.</summary>
    public void DownloadFile(string url, LoadCallback? loadCompleted, string soundKey) =>
        StartRoutine(Transfer(new WebRequest(url) { TimeOut = 30 }, "Download Error:", request => request.Body, loadCompleted, soundKey));

    /// <summary>Calls back with "succeed", or with nothing; the address comes along.</summary>
    public void UploadFile(string url, LoadCallback? loadCompleted, byte[] data)
    {
        var request = new WebRequest(url, "PUT") { Content = data, Patience = 0 };
        StartRoutine(Transfer(request, "Upload Sound!", _ => "succeed", loadCompleted, url));
    }

    protected override void OnCreate() => single = this;

    private static IEnumerator Transfer(
        WebRequest request, string failure, Func<WebRequest, object> result, LoadCallback? loadCompleted, string param)
    {
        try
        {
            request.Send();
            while (!request.Done) yield return null;
            if (request.Error is { } error) LoggerHelper.Error(failure + error);
            loadCompleted?.Invoke(request.Error is null ? result(request) : null, param);
        }
        finally
        {
            if (!request.Done) request.Abort();
        }
    }
}

public static class WWWExt
{
    public static bool HasNoError(this WebRequest? www) => www is { Done: true, Error: null };
}
