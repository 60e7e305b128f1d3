using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>Does the work of one view, and hears it over the bus, where scripts can hear it too. It ends with the view.</summary>
/// <param name="prefix">Of the events, each named like the operation of the view.</param>
public abstract class HostedLogic<TView>(string prefix) where TView : Component
{
    private readonly List<(string Id, Action<object?> Heard)> events = [];

    protected TView? View { get; private set; }

    /// <summary>The view comes as the parameter, or in a map as <c>this</c>.</summary>
    protected void Hear(string operation, Action<object?> perform)
    {
        events.Add((prefix + operation, param =>
        {
            if (View && ReferenceEquals(param as TView ?? BusParam.Get<TView>(param, "this"), View)) perform(param);
        }
        ));
        MsgDispatch.AddListener(events[^1].Id, events[^1].Heard);
    }

    /// <summary>The first view that appears from now on is its own.</summary>
    protected void Begin()
    {
        MsgDispatch.AddListener(prefix + "Awake", Awake);
        Hear("OnDestroy", _ =>
        {
            MsgDispatch.RemoveListener(prefix + "Awake", Awake);
            foreach (var (id, heard) in events) MsgDispatch.RemoveListener(id, heard);
        });
    }

    private void Awake(object? view) => View ??= view as TView;
}
