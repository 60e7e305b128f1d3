namespace MarloEngine;

/// <summary>
/// Who listens to what. A delivery works on the listeners that were there when it began, also when some come and go on
/// the way or the same event is posted again by one of them.
/// </summary>
public sealed class EventSystem<TId> where TId : notnull
{
    private readonly Dictionary<TId, Listeners> table = [];

    /// <summary>Where errors of listeners go; none means the error log.</summary>
    public static Action<string>? Logger { get; set; }

    public int ListenerCount => table.Values.Sum(listeners => listeners.Count);

    /// <summary>A listener added twice is called twice. All listeners of an id take the same type.</summary>
    public void AddListener<T>(TId id, Action<T> listener)
    {
        if (!table.TryGetValue(id, out var listeners)) table[id] = listeners = new Listeners();
        else if (listeners.First is not Action<T>)
        {
            throw new InvalidOperationException(
                $"Add event failed, Event is {id}. Type is {listeners.First.GetType()}, Type added is {listener.GetType()}.");
        }
        // Every item cell listens to events that hardly ever come; those that are gone must not pile up.
        if (listeners.Count >= 2 && int.IsPow2(listeners.Count)) listeners.RemoveStale(IsStale);
        listeners.Add(listener);
    }

    /// <summary>Takes away one registration; a delivery that is running still reaches it.</summary>
    public void RemoveListener<T>(TId id, Action<T> listener)
    {
        if (!table.TryGetValue(id, out var listeners)) return;
        listeners.Remove(listener);
        if (listeners.Count == 0) table.Remove(id);
    }

    public void Trigger<T>(TId id, T param)
    {
        if (!table.TryGetValue(id, out var listeners)) return;
        var stale = false;
        var view = listeners.BeginDelivery(out var count);
        try
        {
            for (var i = 0; i < count; i++)
            {
                if (view[i] is not Action<T> listener)
                {
                    throw new InvalidOperationException("wrong paramter, the type should be" + view[i].GetType());
                }
                if (IsStale(listener)) stale = true;
                else Call(listener, param);
            }
        }
        finally
        {
            listeners.EndDelivery();
        }
        if (!stale) return;
        listeners.RemoveStale(IsStale);
        // The id may have got a new list since.
        if (listeners.Count == 0 && table.TryGetValue(id, out var current) && current == listeners) table.Remove(id);
    }

    /// <summary>Forgets all whose owners are gone; events that are never sent would keep them for ever.</summary>
    public void Sweep()
    {
        // Removing does not disturb the walk.
        foreach (var (id, listeners) in table)
        {
            listeners.RemoveStale(IsStale);
            if (listeners.Count == 0) table.Remove(id);
        }
    }

    public static void LogOut(string text)
    {
        if (Logger is { } logger) logger(text);
        else QXUtil.LoggerHelper2.Error(text);
    }

    private static void Call<T>(Action<T> listener, T param)
    {
        try
        {
            listener(param);
        }
        catch (Exception error)
        {
            LogOut(error.Message + "\n" + error.StackTrace);
        }
    }

    private static bool IsStale(Delegate listener) => listener.Target switch
    {
        EngineObject thing => thing.Destroyed,
        IEndingListener subscription => subscription.Ended,
        _ => false,
    };
}

/// <summary>The target of a listener that can tell by itself that nobody needs it any more.</summary>
internal interface IEndingListener
{
    bool Ended { get; }
}
