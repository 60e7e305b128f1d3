namespace MarloEngine;

/// <summary>
/// A bus: events queued from any thread are delivered on the main thread at the start of the next frame, all of them,
/// also those that listeners queue on the way.
/// </summary>
public sealed class MsgModule : Component
{
    /// <summary>A listener holds its whole panel in memory, also after that was closed.</summary>
    private const double SecondsBetweenSweeps = 1;

    private readonly Queue<Message> msgQueue = new();
    private readonly Stack<Message> inserted = new();
    private EventSystem<EventId> eventSystem = new();
    private IDisposable? drain;
    private double swept;

    public int ListenerCount => eventSystem.ListenerCount;

    public static MsgModule Create(string? name = null) => new Node(name ?? "node").Add<MsgModule>();

    public static void Destroy(MsgModule msgModule) => msgModule.Node.Destroy();

    public void AddListener(EventId id, Action<object?> action) => eventSystem.AddListener(id, action);

    public void RemoveListener(EventId id, Action<object?> action) => eventSystem.RemoveListener(id, action);

    public void Sweep() => eventSystem.Sweep();

    public void SendMsg(EventId id, object? param, bool executeRightNow = false)
    {
        if (executeRightNow)
        {
            eventSystem.Trigger(id, param);
            return;
        }
        lock (msgQueue) msgQueue.Enqueue(new Message(id, param));
    }

    /// <summary>Delivered before everything that is queued already.</summary>
    public void InsertMsg(EventId id, object? param)
    {
        lock (msgQueue) inserted.Push(new Message(id, param));
    }

    public bool isMsgQueueEmpty()
    {
        lock (msgQueue) return msgQueue.Count == 0 && inserted.Count == 0;
    }

    public void ProcessOneMsg()
    {
        Message message;
        lock (msgQueue)
        {
            if (!inserted.TryPop(out message) && !msgQueue.TryDequeue(out message)) return;
        }
        eventSystem.Trigger(message.id, message.param);
    }

    public void ClearMsg()
    {
        lock (msgQueue)
        {
            msgQueue.Clear();
            inserted.Clear();
        }
    }

    public void ClearListener() => eventSystem = new EventSystem<EventId>();

    public void Clear()
    {
        ClearMsg();
        ClearListener();
    }

    // Behind the network, which has read what came in since the last frame.
    protected override void OnEnable() => drain = Scene.On(FramePhase.Receive, Drain, order: 100);

    protected override void OnDisable() => drain?.Dispose();

    protected override void OnDestroy() => Clear();

    private void Drain()
    {
        while (!isMsgQueueEmpty()) ProcessOneMsg();
        if (Clock.RealNow - swept < SecondsBetweenSweeps) return;
        swept = Clock.RealNow;
        Sweep();
    }

    public readonly record struct Message(EventId id, object? param);
}
