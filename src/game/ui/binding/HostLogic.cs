namespace Lantern;

/// <summary>
/// The logic of a panel that hears its host over the bus: <c>prefix_Awake</c> binds it to the one that made it, every other
/// message counts only when it comes from there, and <c>prefix_OnDestroy</c> ends it.
/// </summary>
public abstract class HostLogic<THost>(string prefix) where THost : Component
{
    private readonly HostMessages<THost> messages = new(prefix);

    protected THost? Host => messages.Host;

    /// <summary>Takes what stands under "param".</summary>
    protected void Hear(string what, Action<object?> heard) =>
        messages.Hear(what, message => heard((message as IDictionary<string, object>)?["param"]));

    /// <summary>From anybody.</summary>
    protected void Listen(string what, Action<object?> heard) => messages.Listen(what, heard);
}

/// <summary>The same for a logic that has another base class.</summary>
public sealed class HostMessages<THost> where THost : Component
{
    private readonly string prefix;
    private readonly ListenerSet listeners = new();

    public HostMessages(string prefix, Action<THost>? bound = null)
    {
        this.prefix = prefix;
        Listen("Awake", host =>
        {
            if (Host is not null || (Host = host as THost) is null) return;
            bound?.Invoke(Host);
        });
        Hear("OnDestroy", _ => End());
    }

    public THost? Host { get; private set; }

    /// <summary>The host itself is the message, or it stands in there under "this".</summary>
    public void Hear(string what, Action<object?> heard) => Listen(what, message =>
    {
        if (Host is not null && ReferenceEquals(message as THost ?? BusParam.Get(message, "this"), Host)) heard(message);
    });

    public void Listen(string what, Action<object?> heard) => Until(prefix + "_" + what, heard);

    /// <summary>Hears any other event until the host is gone.</summary>
    public void Until(EventId id, Action<object?> heard) => listeners.Add(id, heard);

    /// <summary>Hears nothing more, as if the host were gone.</summary>
    public void End() => listeners.End();
}
