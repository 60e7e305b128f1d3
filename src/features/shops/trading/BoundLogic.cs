namespace Lantern;

/// <summary>The logic of one view: it listens from the first view of its class on until that one is gone, whatever others do.</summary>
public abstract class BoundLogic<TView> where TView : Component
{
    private readonly HostMessages<TView> messages;

    /// <param name="prefix">What the events of the view begin with.</param>
    protected BoundLogic(string prefix) => messages = new(prefix, _ => Bind());

    public TView DataClass => messages.Host!;

    /// <summary>The view is there: the time to listen.</summary>
    protected abstract void Bind();

    protected void End() => messages.End();

    protected void Hear(EventId id, Action<object?> action) => messages.Until(id, action);

    protected void Hear(EventId id, Action action) => messages.Until(id, _ => action());

    /// <summary>An event that carries the own view, by itself or as "this".</summary>
    protected void HearOwn(string name, Action<object?> action) => messages.Hear(name, action);
}
