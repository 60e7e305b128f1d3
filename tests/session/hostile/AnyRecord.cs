using System.Collections;
using System.Reflection;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>
/// Records filled at random: ids with and without a row, numbers below 0 and of every size, lists longer than any window has cells,
/// texts with mark-up. The same seed gives the same records.
/// </summary>
internal sealed class AnyRecord(int seed)
{
    private const int Deepest = 4, ManyEntries = 60, LongText = 3000;

    private static readonly IDictionary[] Tables =
    [
        .. typeof(JsonDB).GetFields(BindingFlags.Static | BindingFlags.Public).Select(field => field.GetValue(null)).OfType<IDictionary>(),
        .. typeof(JsonDB).GetProperties(BindingFlags.Static | BindingFlags.Public).Where(property => property.GetIndexParameters().Length == 0)
            .Select(property => property.GetValue(null)).OfType<IDictionary>(),
    ];

    private static readonly long[] Odd =
        [-1, -1, -7, int.MinValue, int.MaxValue, int.MaxValue, 1 << 16, 1 << 30, 1_000_000_000, -1_000_000_000, long.MaxValue, long.MinValue, uint.MaxValue];

    private static readonly string[] Texts =
    [
        "", " ", "0", "-1", "|", "1|2|3", "1;2|3;4", "19008;1000", "a#b#c", "1,2", "[FF0000FF]red[-]", "[url=event:panel_1]x[/url]", "[", "]", "[/b][b", "<b>&",
        "{0}{9}", "{", "%s", "../../x", "' or 1=1", "\n\n\n", "\0", "\\", "#e99#", "event:local_goto_", "99999999999999999999", "1e9", "NaN", "水火",
    ];

    public Random Chance { get; } = new(seed);

    /// <summary>Numbers that mean something to whoever reads the record.</summary>
    public List<long> Known { get; } = [];

    public static Type? TypeOf(string name) => name.Length == 0 ? null : typeof(ProtoRecord).Assembly.GetType(name);

    public ProtoRecord Fill(Type type, int depth = 0)
    {
        var record = (ProtoRecord)Activator.CreateInstance(type)!;
        foreach (var field in FieldsOf(type))
        {
            if (Chance.Next(12) == 0) continue;
            if (field.PropertyType.IsGenericType && field.GetValue(record) is IList list)
            {
                var kind = field.PropertyType.GetGenericArguments()[0];
                var count = depth > 1 || Chance.Next(6) > 0 ? Chance.Next(4) : ManyEntries;
                for (; count > 0; count--) if (Value(kind, depth) is { } entry) list.Add(entry);
            }
            else if (field.CanWrite && Value(field.PropertyType, depth) is { } value) field.SetValue(record, value);
        }
        return record;
    }

    public string Text() => Chance.Next(4) switch
    {
        0 or 1 => Number().ToString(),
        2 when Chance.Next(10) == 0 => new string('x', LongText),
        _ => Texts[Chance.Next(Texts.Length)],
    };

    /// <summary>Keeps the numbers of a record. Some addresses serve more than one kind.</summary>
    public void Learn(Type type, ArraySegment<byte> bytes)
    {
        const int Most = 400;
        try
        {
            var record = (ProtoRecord)Activator.CreateInstance(type)!;
            record.Read(new ProtoReader(bytes));
            Gather(record, 0);
        }
        catch (InvalidDataException)
        {
        }
        if (Known.Count > Most) Known.RemoveRange(0, Known.Count - Most);
    }

    private static IEnumerable<PropertyInfo> FieldsOf(Type type) =>
        type.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(field => !field.Name.EndsWith("Specified", StringComparison.Ordinal));

    private void Gather(object? value, int depth)
    {
        const int Enough = 10;
        if (value is int or long or uint) Known.Add(Convert.ToInt64(value));
        else if (value is string text && long.TryParse(text, out var number)) Known.Add(number);
        else if (value is IList list) foreach (var entry in list.Cast<object>().Take(Enough)) Gather(entry, depth + 1);
        else if (value is ProtoRecord record && depth < Deepest) foreach (var field in FieldsOf(record.GetType())) Gather(field.GetValue(record), depth + 1);
    }

    private object? Value(Type type, int depth)
    {
        if (type.IsSubclassOf(typeof(ProtoRecord))) return depth < Deepest ? Fill(type, depth + 1) : null;
        if (type.IsEnum) return Enum.GetValues(type) is { Length: > 0 } members ? members.GetValue(Chance.Next(members.Length)) : null;
        if (type == typeof(string)) return Text();
        if (type == typeof(byte[])) return new byte[Chance.Next(9)];
        if (type == typeof(bool)) return Chance.Next(2) == 0;
        var number = Number();
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Int32 => (object)(int)number,
            TypeCode.UInt32 => (uint)number,
            TypeCode.Int64 => number,
            TypeCode.UInt64 => (ulong)number,
            TypeCode.Single => (float)number,
            TypeCode.Double => (double)number,
            _ => throw new NotSupportedException(type.FullName),
        };
    }

    private long Number() => Chance.Next(10) switch
    {
        < 4 => Chance.Next(12),
        < 7 when Known.Count > 0 => Known[Chance.Next(Known.Count)],
        < 8 => RowId(),
        _ => Odd[Chance.Next(Odd.Length)],
    };

    private long RowId()
    {
        var table = Tables[Chance.Next(Tables.Length)];
        var at = table.Count == 0 ? 0 : Chance.Next(table.Count);
        return table.Keys.Cast<object>().ElementAtOrDefault(at) is int id ? id : at;
    }
}
