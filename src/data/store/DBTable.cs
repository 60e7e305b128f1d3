namespace Lantern;

/// <summary>A row under its key, as the data asset lists it.</summary>
public abstract class DBPair<TKey, TRow>
    where TKey : notnull
    where TRow : class
{
    public TKey Key = default!;
    public TRow Value = null!;
}

/// <summary>One configuration table: its list in the data asset and its dictionary in the store.</summary>
public abstract class DBTable(string name, Type key, Type row)
{
    public string Name { get; } = name;

    public Type Key { get; } = key;

    public Type Row { get; } = row;

    public abstract string PairName { get; }

    /// <summary>Appends a pair of exactly this table's kind.</summary>
    public abstract void Append(ClientConfigDB asset, object pair);

    /// <summary>Appends a row under a key of this table's kind.</summary>
    public abstract void Append(ClientConfigDB asset, object key, object row);

    internal abstract void Fill(ClientConfigDB asset);

    internal abstract void Clear();
}

internal sealed class DBTable<TKey, TRow, TPair>(
    string name, OrderedDictionary<TKey, TRow> rows, Func<ClientConfigDB, List<TPair>> list)
    : DBTable(name, typeof(TKey), typeof(TRow))
    where TKey : notnull
    where TRow : class
    where TPair : DBPair<TKey, TRow>, new()
{
    public override string PairName => typeof(TPair).Name;

    public override void Append(ClientConfigDB asset, object pair)
    {
        ArgumentNullException.ThrowIfNull(pair);
        list(asset).Add((TPair)pair);
    }

    public override void Append(ClientConfigDB asset, object key, object row) =>
        list(asset).Add(new TPair { Key = (TKey)key, Value = (TRow)row });

    internal override void Fill(ClientConfigDB asset)
    {
        if (list(asset) is not { } pairs) throw new InvalidDataException($"The table {Name} is missing.");
        foreach (var pair in pairs)
        {
            if (pair is not { Key: { } key, Value: { } row }) throw new InvalidDataException($"The table {Name} has a gap.");
            // A repeated key takes the new row in its old place.
            rows[key] = row;
        }
    }

    internal override void Clear() => rows.Clear();
}
