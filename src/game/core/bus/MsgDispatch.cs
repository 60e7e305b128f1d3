namespace MarloEngine;

/// <summary>The event bus of the client. Only a queued <c>SendMsg</c> may come from another thread.</summary>
public static class MsgDispatch
{
    private static MsgModule? bus;

    /// <summary>Made on first use; none once the scene has ended.</summary>
    public static MsgModule? instance
    {
        get
        {
            if (bus) return bus;
            if (!Engine.Instance.IsInitialed) Engine.Instance.Init();
            var root = Engine.Instance.GetGameObject();
            return bus = root ? root.Add<MsgModule>() : null;
        }
    }

    public static void AddListener(EventId id, Action<object?> action) => instance.OrNull()?.AddListener(id, action);

    public static void RemoveListener(EventId id, Action<object?> action) => instance.OrNull()?.RemoveListener(id, action);

    /// <summary>Forgets all listeners whose owners are gone.</summary>
    public static void Sweep() => instance.OrNull()?.Sweep();

    /// <summary>Calls every listener before it returns, or queues the event for the start of the next frame.</summary>
    public static void SendMsg(EventId id, object? param = null, bool executeRightNow = false) =>
        instance.OrNull()?.SendMsg(id, param, executeRightNow);

    // For scripts, which know an id only as an object.

    public static void AddListener(object id, Action<object?> action) => AddListener(EventId.From(id), action);

    public static void RemoveListener(object id, Action<object?> action) => RemoveListener(EventId.From(id), action);

    public static void SendMsg(object id, object? param = null, bool executeRightNow = false) =>
        SendMsg(EventId.From(id), param, executeRightNow);
}
