namespace Lantern;

/// <summary>Shows one thing after another, the first at once and each a while after the one before.</summary>
internal sealed class PacedQueue<T>(float seconds, Action<T> show)
{
    private readonly Queue<T> waiting = [];
    private bool busy;

    public void Add(Component owner, T thing)
    {
        waiting.Enqueue(thing);
        if (!busy) Next(owner);
    }

    private void Next(Component owner)
    {
        busy = waiting.TryDequeue(out var thing);
        if (!busy) return;
        owner.After(seconds, () => Next(owner));
        show(thing!);
    }
}
