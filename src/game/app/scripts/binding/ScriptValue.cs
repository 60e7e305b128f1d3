/*
 * Converts values from Lua into the .NET types that client members and parameters ask for. TryFit
 * does the work and rates the match, so that a caller can compare candidates; Fit is the strict
 * form that throws instead of returning null. Number handles numeric conversion, while Collection
 * and Filled build arrays, lists and dictionaries from tables and call Fit again for each entry,
 * so nested tables are converted too.
 */
using System.Collections;
using System.Text;

namespace Lantern;

/// <summary>Fits what a script hands over to the type that the client wants.</summary>
internal static class ScriptValue
{
    /// <summary>Nothing becomes the default of the type. Throws when the value can't stand for it.</summary>
    public static object? Fit(object? value, Type wanted)
    {
        if (wanted == typeof(void)) return null;
        if (TryFit(value, wanted, out var fitted) is not null) return fitted;
        throw new ScriptError($"{value ?? "nil"} is no {wanted.Name}");
    }

    /// <summary>How far the value is from the type: 0 is the very same, null means that it doesn't fit.</summary>
    public static int? TryFit(object? value, Type wanted, out object? fitted)
    {
        fitted = value;
        var plain = Nullable.GetUnderlyingType(wanted) ?? wanted;
        // Nil for an int gives 0 at distance 3, as something had to be made up; for a string or an
        // int? it stays null at distance 0.
        if (value is null)
        {
            if (wanted.IsValueType && plain == wanted) fitted = Activator.CreateInstance(wanted);
            return wanted.IsValueType && plain == wanted ? 3 : 0;
        }
        if (wanted == typeof(object))
        {
            // Lua has one kind of whole number; listeners and panels that take anything look for an int.
            if (value is long whole and >= int.MinValue and <= int.MaxValue) fitted = (int)whole;
            // The largest distance given here, so a more specific type that fits is always nearer
            // than object.
            return 4;
        }
        if (plain.IsInstanceOfType(value)) return value.GetType() == plain ? 0 : 1;
        // A null from any of these arms means no fit, so Number and Collection refuse a value by
        // returning null.
        fitted = value switch
        {
            long or double when plain.IsEnum => Enum.ToObject(plain, Convert.ToInt64(value)),
            long or double when plain.IsPrimitive && plain != typeof(bool) && plain != typeof(char) => Number(value, plain),
            ulong or int or float when plain.IsPrimitive => Number(value, plain),
            string text when plain == typeof(byte[]) => Encoding.UTF8.GetBytes(text),
            string { Length: 1 } text when plain == typeof(char) => text[0],
            ScriptClass named when plain == typeof(Type) => named.Type,
            ScriptFunction function when typeof(Delegate).IsAssignableFrom(plain) => function.As(plain),
            ScriptFunction function when plain == typeof(IEnumerator) => new ScriptRoutine(function),
            ScriptTable table => Collection(table, plain),
            _ => null,
        };
        if (fitted is null) return null;
        // For a long, an int parameter is at distance 1 and a double at 2, so whole numbers lean
        // towards whole types. A double turned into an int is at 2.
        var isWhole = plain.IsPrimitive && plain != typeof(double) && plain != typeof(float);
        return value is long && isWhole ? 1 : 2;
    }

    private static object? Number(object value, Type wanted)
    {
        // Half a thing is no count: let another overload have it.
        if (value is double part && part != Math.Floor(part) && wanted != typeof(double) && wanted != typeof(float)) return null;
        // Keeps the bits of a negative number: -1 becomes 18446744073709551615, where ChangeType
        // would overflow.
        if (wanted == typeof(ulong) && value is long bits) return unchecked((ulong)bits);
        try
        {
            return Convert.ChangeType(value, wanted);
        }
        catch (OverflowException)
        {
            // Out of range counts as no fit, such as 300 for a byte.
            return null;
        }
    }

    private static object? Collection(ScriptTable table, Type wanted)
    {
        if (wanted.IsArray) return Filled(table, wanted.GetElementType()!);
        if (!wanted.IsGenericType) return null;
        var kinds = wanted.GetGenericArguments();
        // Also true for interfaces that List implements, such as IEnumerable of the same element
        // type. A Dictionary type fails here and goes on to the check below.
        if (wanted.IsAssignableFrom(typeof(List<>).MakeGenericType(kinds[0])))
        {
            // Filled is typed as Array, not object[], so the array is passed as one constructor
            // argument and isn't spread over several.
            return Activator.CreateInstance(typeof(List<>).MakeGenericType(kinds[0]), Filled(table, kinds[0]));
        }
        if (kinds.Length != 2 || !wanted.IsAssignableFrom(typeof(Dictionary<,>).MakeGenericType(kinds))) return null;
        var map = (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(kinds))!;
        foreach (var (key, value) in table.Entries) map[Fit(key, kinds[0])!] = Fit(value, kinds[1]);
        return map;
    }

    private static Array Filled(ScriptTable table, Type kind)
    {
        var items = new List<object?>();
        // Lua counts from 1, and the first nil ends the list: with entries at 1, 2 and 4 only two
        // items are taken.
        for (long i = 1; table[i] is { } item; i++) items.Add(Fit(item, kind));
        var array = Array.CreateInstance(kind, items.Count);
        for (var i = 0; i < items.Count; i++) array.SetValue(items[i], i);
        return array;
    }
}
