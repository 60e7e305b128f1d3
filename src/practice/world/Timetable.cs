namespace Lantern.Practice;

/// <summary>What is to happen later, in milliseconds of the world's time.</summary>
public sealed class Timetable
{
    private readonly PriorityQueue<Action, (long, long)> waiting = new();
    private long order;

    public long Now { get; private set; }

    public void After(long milliseconds, Action action) => waiting.Enqueue(action, (Now + milliseconds, order++));

    /// <summary>Runs everything that falls due until the given moment, each at its own time.</summary>
    public void RunUntil(long moment, Action<Exception> failed)
    {
        while (waiting.TryPeek(out var action, out var due) && due.Item1 <= moment)
        {
            waiting.Dequeue();
            Now = Math.Max(Now, due.Item1);
            try
            {
                action();
            }
            catch (Exception error)
            {
                failed(error);
            }
        }
        Now = moment;
    }
}
