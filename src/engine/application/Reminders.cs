namespace Lantern.Engine;

/// <summary>Messages that come at their times, again and again, for as long as the program runs.</summary>
public sealed class Reminders(Action<string, string> show)
{
    private readonly Dictionary<int, ITimer> waiting = [];

    /// <param name="id">An earlier one of the same number is forgotten.</param>
    /// <param name="first">Milliseconds since 1970.</param>
    /// <param name="every">Milliseconds.</param>
    public void Set(int id, long first, long every, string title, string text)
    {
        Cancel(id);
        var wait = TimeSpan.FromMilliseconds(Math.Max(0, first - Clock.Wall.GetUtcNow().ToUnixTimeMilliseconds()));
        waiting[id] = Clock.Wall.CreateTimer(_ => show(title, text), null, wait, TimeSpan.FromMilliseconds(every));
    }

    public void Cancel(int id)
    {
        if (waiting.Remove(id, out var timer)) timer.Dispose();
    }
}
