using System.Collections;
using System.Reflection;

namespace Lantern;

/// <summary>
/// What the static fields of a class held when it was first used, to put it back: a test, or a client that starts anew in
/// the same process, finds everything as at the beginning. Lists and maps keep their identity and get their first content.
/// </summary>
public sealed class StaticState
{
    private readonly List<Action> restores = [];

    public StaticState(Type type)
    {
        const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var field in type.GetFields(Own))
        {
            if (field.IsLiteral || typeof(StaticState).IsAssignableFrom(field.FieldType)) continue;
            var start = field.GetValue(null);
            if (!field.IsInitOnly) restores.Add(() => field.SetValue(null, start));
            if (ContentOf(start) is { } refill) restores.Add(refill);
        }
    }

    public void Restore()
    {
        foreach (var restore in restores) restore();
    }

    private static Action? ContentOf(object? container)
    {
        switch (container)
        {
            case Array array:
                var copy = (Array)array.Clone();
                return () => Array.Copy(copy, array, copy.Length);
            case IDictionary { IsReadOnly: false } map:
                var entries = map.Keys.Cast<object>().Select(key => (key, map[key])).ToArray();
                return () =>
                {
                    map.Clear();
                    foreach (var (key, value) in entries) map.Add(key, value);
                };
            case IList { IsReadOnly: false } list:
                var items = list.Cast<object?>().ToArray();
                return () =>
                {
                    list.Clear();
                    foreach (var item in items) list.Add(item);
                };
            default:
                return null;
        }
    }
}
