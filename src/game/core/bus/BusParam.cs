using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Lantern;

/// <summary>
/// Reads what an event carries by name: an entry of a map, a field of a message or of a parameter class, or the value
/// itself when it travels bare.
/// </summary>
public static class BusParam
{
    private static readonly ConcurrentDictionary<(Type, string), Func<object, object?>?> Readers = new();

    /// <summary>Null when there is nothing of that name.</summary>
    public static object? Get(object? param, string name) => param switch
    {
        null => null,
        string or ValueType => param,
        IDictionary map => map.Contains(name) ? map[name] : null,
        _ => Readers.GetOrAdd((param.GetType(), name), static key => FindReader(key.Item1, key.Item2))?.Invoke(param),
    };

    /// <summary>A value of another type is logged with both names and counts as missing.</summary>
    public static T? Get<T>(object? param, string name)
    {
        var value = Get(param, name);
        if (value is null) return default;
        if (TryRead<T>(value, out var read)) return read;
        Log.Warning($"The event's '{name}' is a {value.GetType().Name}, but {typeof(T).Name} was asked for.");
        return default;
    }

    /// <summary>The value as that type; numbers of another width are fitted, since scripts know only one kind.</summary>
    internal static bool TryRead<T>(object value, out T? read)
    {
        read = default;
        if (value is T same)
        {
            read = same;
            return true;
        }
        var wanted = Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T);
        if (!wanted.IsPrimitive || value is not (int or long or double or float or short or byte or uint or ulong)) return false;
        try
        {
            read = (T)Convert.ChangeType(value, wanted);
            return true;
        }
        catch (Exception error) when (error is OverflowException or InvalidCastException)
        {
            return false;
        }
    }

    private static Func<object, object?>? FindReader(Type type, string name)
    {
        if (type.GetProperty(name, BindingFlags.Instance | BindingFlags.Public) is { CanRead: true } property
            && property.GetIndexParameters().Length == 0)
        {
            return property.GetValue;
        }
        return type.GetField(name, BindingFlags.Instance | BindingFlags.Public) is { } field ? field.GetValue : null;
    }
}
