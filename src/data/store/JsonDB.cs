namespace Lantern;

/// <summary>
/// The configuration tables. Each has a getter for one row, which answers null for a key that it does not hold, and a
/// dictionary in the order of the rows. Rows are shared: who changes a field changes it for everybody.
/// </summary>
public static partial class JsonDB
{
    /// <summary>Column names of <see cref="newJson"/> and their numbers.</summary>
    public static readonly OrderedDictionary<string, int> newJsonKeys = [];

    /// <summary>Tables without row classes: table, row, column number, text.</summary>
    public static ClientConfigDBDictSerializableDictionary newJson = [];

    /// <summary>Whether a key that was not found deserves a line in the log.</summary>
    public static Func<bool> ReportsMisses { get; set; } = static () => false;

    public static Action<string> Debug { get; set; } = static _ => { };

    public static Action<string> Error { get; set; } = Console.Error.WriteLine;

    /// <summary>Fills the tables in their order. A gap in the data ends it with an error; what came before the gap stays.</summary>
    public static void Init(ClientConfigDB date)
    {
        ArgumentNullException.ThrowIfNull(date);
        foreach (var table in Tables) table.Fill(date);
        foreach (var (i, name) in date.newJsonKeysList.Index()) newJsonKeys[name] = i;
        newJson = date.newJson ?? throw new InvalidDataException("The tables without row classes are missing.");
    }

    /// <summary>Empties the store. <see cref="Init"/> alone keeps every row that its data does not name.</summary>
    public static void Clear()
    {
        foreach (var table in Tables) table.Clear();
        newJsonKeys.Clear();
        newJson = [];
    }

    private static TRow? Find<TKey, TRow>(OrderedDictionary<TKey, TRow> rows, TKey key)
        where TKey : notnull
        where TRow : class
    {
        if (key is not null && rows.TryGetValue(key, out var row)) return row;
        if (ReportsMisses()) Debug($"{typeof(TRow).Name}表没有key: {key}");
        return null;
    }
}
