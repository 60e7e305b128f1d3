using System.Collections.Concurrent;
using System.Text.Json;

namespace Lantern.Practice;

/// <summary>Brings web calls to the methods marked <see cref="WebAttribute"/>, which may touch the world like any other answer.</summary>
public sealed class WebPaths : Service
{
    private const int Failed = 500, Unavailable = 503;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private readonly Dictionary<string, Func<WebCall, WebAnswer>> known = [];
    private readonly ConcurrentQueue<Task<WebAnswer>> waiting = [];

    /// <summary>The world is stepped by a thread of its own, so calls wait for its next step.</summary>
    public bool Waits { get; set; }

    /// <summary>Paths by their names in the start-up answer.</summary>
    public Dictionary<string, string> Told { get; } = [];

    public static WebAnswer Json(object value) => new(200, JsonSerializer.SerializeToUtf8Bytes(value), "application/json; charset=utf-8");

    /// <summary>None when no service has that path.</summary>
    public WebAnswer? Answer(string path, WebCall call)
    {
        if (!known.TryGetValue(path, out var answer)) return null;
        if (!Waits) return Run(answer, call);
        var turn = new Task<WebAnswer>(() => Run(answer, call));
        waiting.Enqueue(turn);
        return turn.Wait(Patience) ? turn.Result : new WebAnswer(Unavailable, []);
    }

    protected internal override void Start()
    {
        foreach (var (service, method, mark) in Marks.Of<WebAttribute>(World.Services))
        {
            known.Add(mark.Path.TrimEnd('/'), method.CreateDelegate<Func<WebCall, WebAnswer>>(service));
            if (mark.Told is { } name) Told.Add(name, mark.Path);
        }
    }

    protected internal override void Step()
    {
        while (waiting.TryDequeue(out var turn)) turn.RunSynchronously();
    }

    private static WebAnswer Run(Func<WebCall, WebAnswer> answer, WebCall call)
    {
        try
        {
            return answer(call);
        }
        catch (Exception error)
        {
            Log.Error(error);
            return new WebAnswer(Failed, []);
        }
    }
}
