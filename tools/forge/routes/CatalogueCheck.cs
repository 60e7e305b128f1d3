namespace Lantern.Forge;

/// <summary>No request and no record from the server takes the number of another, and what their catalogues name exists.</summary>
internal sealed class CatalogueCheck : SilenceCheck
{
    public const string Requests = "src/game/net/requests.csv";

    /// <summary>What may travel in place of a record.</summary>
    private static readonly string[] NoRecord = ["none", "blank", "text"];

    protected override IEnumerable<Finding> Find(SourceTree sources)
    {
        var (requests, routes) = (sources.Rows(Requests).Rows, sources.Rows(RouteCheck.Catalogue).Rows);
        var names = Names.Of(sources);
        var records =
            from row in requests.Concat(routes)
            from record in row["record"].Split(" or ").Except(NoRecord)
            from missing in names.Missing(row.Place, Named.Record, record)
            select missing;
        var addresses = routes.Select(Address).ToHashSet();
        var answers =
            from request in requests
            from answer in request["answer"].Split(' ', StringSplitOptions.RemoveEmptyEntries)
            let address = answer.TrimEnd('?')
            where !addresses.Contains(address)
            select new Finding(request.Place, $"no route has the address {address}");
        var taken = Taken(requests, row => $"{row["system"]} {row["id"]}", (_, _) => false).Concat(Taken(routes, Address, Share));
        return [.. taken, .. records, .. answers];
    }

    private static string Address(CsvRow route) => $"{route["window"]}/{route["talk"]}";

    /// <summary>Several classes may hear one record, in their order. Where views read one of several records, the notes say so.</summary>
    private static bool Share(CsvRow one, CsvRow other) => other["notes"].Contains("shared")
        || one["order"] != other["order"] && (one["record"] == other["record"] || one["record"] == "" || other["record"] == "");

    private static IEnumerable<Finding> Taken(List<CsvRow> rows, Func<CsvRow, string> number, Func<CsvRow, CsvRow, bool> share) =>
        from same in rows.GroupBy(number)
        let first = same.First()
        from row in same.Skip(1)
        where !share(first, row)
        select new Finding(row.Place, $"{same.Key} is taken by {first.Place}");
}
