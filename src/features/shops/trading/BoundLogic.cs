namespace Lantern;

/// <summary>
/// The logic of one view. It takes the first view that tells of its creation; its listeners end with that view, whatever other views of
/// the class do.
/// </summary>
public abstract class BoundLogic<TView> where TView : Component
{
    private readonly List<IDisposable> listeners = [];
    private readonly string prefix;

    /// <param name="prefix">What the events of the view begin with.</param>
    protected BoundLogic(string prefix)
    {
        this.prefix = prefix;
        MsgDispatch.AddListener(prefix + "Awake", Awake);
    }

    public TView DataClass { get; private set; } = null!;

    /// <summary>The view is there: the time to listen.</summary>
    protected abstract void Bind();

    protected virtual void End()
    {
        listeners.ForEach(listener => listener.Dispose());
        listeners.Clear();
    }

    protected void Hear(EventId id, Action<object?> action) => listeners.Add(DataClass.Listen(id, action));

    protected void Hear(EventId id, Action action) => listeners.Add(DataClass.Listen(id, action));

    protected void Keep(IDisposable listener) => listeners.Add(listener);

    /// <summary>An event that carries the own view, by itself or as "this".</summary>
    protected void HearOwn(string name, Action<object?> action) => Hear(prefix + name, param =>
    {
        if (ReferenceEquals(param is TView ? param : BusParam.Get(param, "this"), DataClass)) action(param);
    });

    private void Awake(object? view)
    {
        if (view is not TView own || DataClass is not null) return;
        DataClass = own;
        MsgDispatch.RemoveListener(prefix + "Awake", Awake);
        HearOwn("OnDestroy", _ => End());
        Bind();
    }
}
