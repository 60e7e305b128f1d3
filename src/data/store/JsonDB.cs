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

    /// <summary>Fills the tables. Either everything arrives or, when the data has gaps, nothing changes.</summary>
    public static void Init(ClientConfigDB date)
    {
        ArgumentNullException.ThrowIfNull(date);
        foreach (var table in Tables) table.Check(date);
        if (date.newJson is null || date.newJsonKeysList is null || date.newJsonKeysList.Contains(null!))
        {
            throw new InvalidDataException("The tables without row classes have a gap.");
        }
        foreach (var table in Tables) table.Fill(date);
        for (var i = 0; i < date.newJsonKeysList.Count; i++) newJsonKeys[date.newJsonKeysList[i]] = i;
        newJson = date.newJson;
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
