/*
 * Turns a record into the message that carries it to a window. The one-argument Message finds the
 * address by the record's full type name in a table read once, at first use, and hands over to the
 * other overload, which serializes. It refuses a record with no address or several, as it could
 * not choose.
 */
namespace Lantern.Practice;

/// <summary>Wraps records for the windows that show them.</summary>
public static class Routes
{
    /// <summary>
    /// Repeated rows collapse, so a record listed twice with the same window and talk still counts
    /// as one address.
    /// </summary>
    private static readonly Lazy<ILookup<string, (int Window, int Talk)>> Addresses = new(() => Samples.Catalogue("routes.csv")
        .Select(row => (Record: row["record"], Address: (Parse.Number(row["window"]), Parse.Number(row["talk"]))))
        .Distinct().ToLookup(route => route.Record, route => route.Address));

    /// <summary>For a record that has one address in <c>routes.csv</c>.</summary>
    public static cResCommonLuaMsg Message(ProtoRecord record)
    {
        var name = record.GetType().FullName!;
        var found = Addresses.Value[name].ToArray();
        if (found is [var only]) return Message(only.Window, only.Talk, record);
        if (found.Length == 0) throw new InvalidOperationException($"{name} has no line in routes.csv.");
        var known = string.Join(", ", found.Select(address => $"{address.Window}/{address.Talk}"));
        throw new InvalidOperationException($"{name} has {known} in routes.csv: say window and talk.");
    }

    public static cResCommonLuaMsg Message(int window, int talk, ProtoRecord? record = null) =>
        new() { windowid = window, talkid = talk, record = record is null ? [] : ModelSerializer.ToBytes(record) };
}
