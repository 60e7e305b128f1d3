using System.Collections;
using System.Runtime.CompilerServices;

namespace Lantern;

/// <summary>Listeners that end together, for whoever outlives what it listens for. A view takes <see cref="Listening"/> instead.</summary>
public sealed class ListenerSet : IEnumerable
{
    private readonly List<(EventId Id, Action<object?> Heard)> all = [];

    /// <summary>Of a method that exists in both forms, this one listens.</summary>
    [OverloadResolutionPriority(1)]
    public void Add(EventId id, Action<object?> heard)
    {
        all.Add((id, heard));
        MsgDispatch.AddListener(id, heard);
    }

    public void Add(EventId id, Action heard) => Add(id, _ => heard());

    public void End()
    {
        foreach (var (id, heard) in all) MsgDispatch.RemoveListener(id, heard);
        all.Clear();
    }

    IEnumerator IEnumerable.GetEnumerator() => all.GetEnumerator();
}
