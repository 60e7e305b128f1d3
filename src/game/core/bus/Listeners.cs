namespace MarloEngine;

/// <summary>
/// The listeners of one event. A running delivery reads the array as it was: adding never touches its part, removing
/// moves to a new array first.
/// </summary>
internal sealed class Listeners
{
    private Delegate[] items = new Delegate[2];
    private int deliveries;
    private bool beingRead;

    public int Count { get; private set; }

    public Delegate First => items[0];

    public void Add(Delegate listener)
    {
        if (Count == items.Length)
        {
            Array.Resize(ref items, Count * 2);
            beingRead = false;
        }
        items[Count++] = listener;
    }

    public void Remove(Delegate listener)
    {
        var at = Array.IndexOf(items, listener, 0, Count);
        if (at >= 0) RemoveAt(at);
    }

    public void RemoveStale(Predicate<Delegate> stale)
    {
        for (var i = Count - 1; i >= 0; i--)
        {
            if (stale(items[i])) RemoveAt(i);
        }
    }

    public Delegate[] BeginDelivery(out int count)
    {
        deliveries++;
        beingRead = true;
        count = Count;
        return items;
    }

    public void EndDelivery()
    {
        if (--deliveries == 0) beingRead = false;
    }

    private void RemoveAt(int index)
    {
        if (beingRead)
        {
            items = (Delegate[])items.Clone();
            beingRead = false;
        }
        Count--;
        Array.Copy(items, index + 1, items, index, Count - index);
        items[Count] = null!;
    }
}
