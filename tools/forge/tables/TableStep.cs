namespace Lantern.Forge;

/// <summary>All tables and texts as one package, a file a table.</summary>
internal sealed class TableStep : IForgeStep
{
    public IEnumerable<string> Code => ["tools/forge/tables"];

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        var files = TableFiles.Find(sources.Root).ToList();
        yield return Job.Package("json/jsondb.assetbundle", files, package =>
        {
            // The list of the files is the main asset; whoever reads it makes the tables from the others.
            package.Add("config.tables", string.Join('\n', files));
            foreach (var file in files) package.Add(file, sources.Bytes(file));
        }, scrambled: false, atStart: true);
    }
}
