/*
 * Invents records by reflection for requests that no service answers. Make looks up the type name
 * for a window and talk, and Fill creates the record and sets its properties with what Value picks
 * for their type and name. Value calls Fill again for nested records, so a whole tree gets filled.
 */
using System.Reflection;

namespace Lantern.Practice;

/// <summary>Makes records full of likely values, so that a panel whose feature has no answers yet still has something to show.</summary>
public sealed class Samples
{
    private const int ListLength = 3;

    /// <summary>Words in field names and what stands in such a field.</summary>
    private static readonly (string Word, int Value)[] Numbers =
    [
        ("item", 1217), ("typeid", 1217), ("time", 3600), ("cd", 3600), ("count_down", 3600), ("level", 10), ("lv", 10), ("job", 100),
        ("gender", 200), ("sex", 200), ("country", 1), ("nation", 1), ("max", 10), ("num", 3), ("count", 3), ("power", 1200), ("score", 50),
    ];

    /// <summary>
    /// When several records share a window and talk, the row that stands first in the file wins.
    /// </summary>
    private readonly Dictionary<(int, int), string> records = Catalogue("routes.csv")
        .Where(row => row["record"].Length > 0)
        .DistinctBy(row => (row["window"], row["talk"]))
        .ToDictionary(row => (Parse.Number(row["window"]), Parse.Number(row["talk"])), row => row["record"]);

    /// <summary>The record that belongs to a window and talk; none when nobody knows it.</summary>
    public ProtoRecord? Make(int window, int talk) =>
        records.TryGetValue((window, talk), out var name) && typeof(ProtoRecord).Assembly.GetType(name) is { } type ? Fill(type, 0) : null;

    /// <summary>
    /// Without a content root there are no rows, so lookups built on this find nothing instead of
    /// failing.
    /// </summary>
    internal static IEnumerable<CsvRow> Catalogue(string name) =>
        TableFiles.Root is { } root ? CsvFile.Load(Path.Combine(root, "src", "game", "net", name)).Rows : [];

    private static ProtoRecord Fill(Type type, int place)
    {
        var record = (ProtoRecord)Activator.CreateInstance(type)!;
        foreach (var field in type.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
        {
            // These flags only tell whether the field beside them is set, so they are left alone.
            if (field.Name.EndsWith("Specified", StringComparison.Ordinal)) continue;
            var kind = field.PropertyType;
            // A list is filled in place, which also works where the property has no setter.
            if (kind.IsGenericType && field.GetValue(record) is System.Collections.IList list)
            {
                // The index becomes the place of the entry, so unmatched numbers run 1, 2, 3
                // through the list.
                for (var i = 0; i < ListLength; i++) if (Value(kind.GetGenericArguments()[0], field.Name, i) is { } entry) list.Add(entry);
            }
            else if (field.CanWrite && Value(kind, field.Name, place) is { } value) field.SetValue(record, value);
        }
        return record;
    }

    private static object? Value(Type type, string name, int place)
    {
        if (type.IsSubclassOf(typeof(ProtoRecord))) return Fill(type, place);
        if (type == typeof(string)) return name.Contains("name", StringComparison.OrdinalIgnoreCase) ? "Lin Wan" : (place + 1).ToString();
        if (type == typeof(bool)) return true;
        if (!type.IsPrimitive) return null;
        // The first word that fits wins, so order in Numbers matters: "country" also contains
        // "count" but stands before it and gives 1, not 3. With no match the default pair has a
        // null Word.
        var known = Numbers.FirstOrDefault(pair => name.Contains(pair.Word, StringComparison.OrdinalIgnoreCase));
        return Convert.ChangeType(known.Word is null ? place + 1 : known.Value, type);
    }
}
