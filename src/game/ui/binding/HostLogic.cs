using Lantern.Engine;

namespace Lantern;

/// <summary>
/// The logic of a panel that hears its host over the bus: <c>prefix_Awake</c> binds it to the one that made it, every other
/// message counts only when it comes from there, and <c>prefix_OnDestroy</c> ends it.
/// </summary>
public abstract class HostLogic<THost> where THost : Component
{
    private readonly string prefix;
    private readonly List<(string Id, Action<object?> Heard)> listeners = [];

    protected HostLogic(string prefix)
    {
        this.prefix = prefix;
        Listen("Awake", host => Host ??= host as THost);
        Hear("OnDestroy", _ => End());
    }

    protected THost? Host { get; private set; }

    /// <summary>The host itself is the parameter, or it stands under "this" beside a value under "param".</summary>
    protected void Hear(string what, Action<object?> heard) => Listen(what, message =>
    {
        var map = message as IDictionary<string, object>;
        if (Host is not null && ReferenceEquals(map is null ? message : map["this"], Host)) heard(map?["param"]);
    });

    /// <summary>From anybody.</summary>
    protected void Listen(string what, Action<object?> heard)
    {
        listeners.Add((prefix + "_" + what, heard));
        MsgDispatch.AddListener(prefix + "_" + what, heard);
    }

    private void End()
    {
        foreach (var (id, heard) in listeners) MsgDispatch.RemoveListener(id, heard);
    }
}
