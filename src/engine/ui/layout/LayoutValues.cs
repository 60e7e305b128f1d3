/*
 * Reads the words of a layout as typed values. ViewFields.Set hands the type of a field and its
 * text to Parse, which picks a reader by that type and leaves the types that it does not handle
 * itself to Classes.Parse. Numbers are read with the invariant culture, so the decimal sign is a
 * point on every machine. Text that Float, Vector, Pivot or Choice cannot read throws a
 * FormatException, while Yes takes any unknown word as false.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Lantern.Engine;

/// <summary>Texts of a layout as the values that they stand for.</summary>
internal static class LayoutValues
{
    /// <summary>
    /// The index of a name is cast to Pivot, so this order has to be that of the enum's values.
    /// </summary>
    private static readonly string[] Pivots = ["tl", "t", "tr", "l", "c", "r", "bl", "b", "br"];

    public static bool Yes(string? text) => text is "yes" or "true";

    /// <summary>
    /// Halves go to the even neighbour: "2.5" gives 2 and "3.5" gives 4.
    /// </summary>
    public static int Int(string text) => (int)MathF.Round(Float(text));

    public static float Float(string text)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return number;
        throw new FormatException($"'{text}' is no number.");
    }

    /// <summary>One number stands for all of them.</summary>
    public static Vector3 Vector(string text, float rest = 0)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // "5" gives (5, 5, rest) and "5 8" gives (5, 8, rest); with three numbers, rest is not
        // used.
        return parts.Length switch
        {
            1 => new Vector3(Float(parts[0]), Float(parts[0]), rest),
            2 => new Vector3(Float(parts[0]), Float(parts[1]), rest),
            3 => new Vector3(Float(parts[0]), Float(parts[1]), Float(parts[2])),
            _ => throw new FormatException($"'{text}' is no place."),
        };
    }

    public static Pivot Pivot(string text)
    {
        var found = Array.IndexOf(Pivots, text);
        return found >= 0 ? (Pivot)found : throw new FormatException($"'{text}' is no side; write one of {string.Join(' ', Pivots)}.");
    }

    public static T Choice<T>(string text, params (string Name, T Value)[] choices)
    {
        foreach (var (name, value) in choices)
        {
            if (name == text) return value;
        }
        throw new FormatException($"'{text}' is none of {string.Join(", ", choices.Select(choice => choice.Name))}.");
    }

    /// <summary>For the fields of any component. Lists are written with commas between their parts.</summary>
    public static object? Parse(Type type, string text)
    {
        if (type == typeof(Colour)) return Colour.Parse(text);
        if (type == typeof(Vector2)) return new Vector2(Vector(text).X, Vector(text).Y);
        if (type == typeof(Vector3)) return Vector(text);
        if (type == typeof(bool)) return Yes(text);
        // Reflection sets an array field only from an array of a fitting type, so the list is
        // copied into one.
        if (type.IsArray) return ParseList(type.GetElementType()!, text).ToArray(type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)) return ParseList(type.GetGenericArguments()[0], text);
        return Classes.Parse(Nullable.GetUnderlyingType(type) ?? type, text);
    }

    private static IList ParseList(Type element, string text)
    {
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;
        // Each part goes back through Parse, so "1 2, 3 4" for a list of Vector2 gives two
        // entries.
        foreach (var part in text.Split(',', StringSplitOptions.TrimEntries)) list.Add(Parse(element, part));
        return list;
    }

    private static Array ToArray(this IList list, Type element)
    {
        var array = Array.CreateInstance(element, list.Count);
        list.CopyTo(array, 0);
        return array;
    }
}
