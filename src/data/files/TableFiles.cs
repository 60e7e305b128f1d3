namespace Lantern;

/// <summary>
/// Finds the table files of the source tree: <c>tables/NAME.csv</c>, <c>untyped/NAME.csv</c> and texts in <c>words.csv</c> or
/// <c>words/*.csv</c>, <c>windows.csv</c> and <c>tabs.csv</c>, in <c>content</c>, in every feature and in the game itself.
/// </summary>
public static class TableFiles
{
    private static readonly string[] Folders = ["content", "src/features", "src/game"];

    /// <summary>The nearest folder above the running program that holds the content; null where there is only a package.</summary>
    public static string? Root
    {
        get
        {
            var folder = new DirectoryInfo(AppContext.BaseDirectory);
            while (folder is not null && !Directory.Exists(Path.Combine(folder.FullName, "content", "world"))) folder = folder.Parent;
            return folder?.FullName;
        }
    }

    /// <summary>Fills the store from the source tree, for the practice server and for tests.</summary>
    public static void Load()
    {
        var reader = Read(Root ?? throw new DirectoryNotFoundException("There is no content above this program."));
        foreach (var problem in reader.Problems) JsonDB.Error(problem);
        JsonDB.Init(reader.Asset);
    }

    public static TableReader Read(string root)
    {
        var reader = new TableReader();
        foreach (var path in Find(root))
        {
            var file = new CsvFile(path, File.ReadAllText(Path.Combine(root, path)));
            Add(reader, path, file);
        }
        return reader;
    }

    /// <summary>Paths below the root, in the order in which they are read.</summary>
    public static IEnumerable<string> Find(string root) =>
        from folder in Folders
        let start = Path.Combine(root, folder)
        where Directory.Exists(start)
        from file in Directory.EnumerateFiles(start, "*.csv", SearchOption.AllDirectories)
        let path = Path.GetRelativePath(root, file).Replace('\\', '/')
        where KindOf(path) != Kind.Other
        orderby path
        select path;

    /// <summary>Hands a file to the reader as what its folder and name say.</summary>
    public static void Add(TableReader reader, string path, CsvFile file)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        switch (KindOf(path))
        {
            case Kind.Table: reader.Add(name, file); break;
            case Kind.Untyped: reader.AddUntyped(name, file); break;
            case Kind.Texts: reader.AddTexts(file); break;
            case Kind.Windows: reader.AddWindows(file); break;
            case Kind.Tabs: reader.AddTabs(file); break;
        }
    }

    private static Kind KindOf(string path) => (Path.GetFileName(Path.GetDirectoryName(path)), Path.GetFileName(path)) switch
    {
        ("tables", _) => Kind.Table,
        ("untyped", _) => Kind.Untyped,
        ("words", _) or (_, "words.csv") => Kind.Texts,
        (_, "windows.csv") => Kind.Windows,
        (_, "tabs.csv") => Kind.Tabs,
        _ => Kind.Other,
    };

    private enum Kind
    {
        Other,
        Table,
        Untyped,
        Texts,
        Windows,
        Tabs,
    }
}
