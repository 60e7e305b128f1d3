namespace Lantern.Forge;

/// <summary>What a row names exists. <c>columns.csv</c> beside this file says which columns name what.</summary>
internal sealed class RowNameCheck : SilenceCheck
{
    public const string Columns = "tools/forge/names/columns.csv";

    protected override IEnumerable<Finding> Find(SourceTree sources)
    {
        var names = Names.Of(sources);
        var columns = sources.Rows(Columns).Rows.ToLookup(row => $"tables/{row["table"]}.csv");
        return
            from path in TableFiles.Find(sources.Root)
            let naming = columns[string.Join('/', path.Split('/')[^2..])]
            where naming.Any()
            from row in sources.Rows(path).Rows
            from column in naming
            let kind = column.OneOf<Named>("names")
            from name in NamesIn(row[column["column"]], kind)
            from finding in names.Missing(row.Place, kind, name)
            select finding;
    }

    private static IEnumerable<string> NamesIn(string cell, Named kind) => kind switch
    {
        Named.Sprite or Named.Icon or Named.Painting or Named.Picture => cell.Split('|', ';'),
        // Each may be followed by what it opens with.
        Named.Function => cell.Split('|').Select(entry => entry.Split(';', '#')[0]),
        _ => FirstValues(cell),
    };

    /// <summary>Of each entry, also behind a band of levels: <c>1-50:1001;5|1002;1#51-100:1003;1</c>.</summary>
    private static IEnumerable<string> FirstValues(string cell) =>
        cell.Split('#', '|').Select(entry => entry.Split(';')[0].Split(':')[^1].Trim());
}
