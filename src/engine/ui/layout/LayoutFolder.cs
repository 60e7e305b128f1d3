namespace Lantern.Engine;

/// <summary>All layouts as they are written, wherever their features lie: for the forge, the checks and the preview.</summary>
public sealed class LayoutFolder
{
    /// <summary>Styles and templates that all share.</summary>
    public const string Shared = "content/styles";

    private static readonly string[] Folders = ["src", Shared];

    private readonly string root;
    private readonly DateTime read;

    public LayoutFolder(string root)
    {
        this.root = root;
        read = LastSaved;
        foreach (var file in Files())
        {
            var path = Path.GetRelativePath(root, file).Replace('\\', '/');
            try
            {
                var layout = LayoutElement.Read(path, File.ReadAllText(file));
                if (!Book.Add(layout)) Panels.Add(new LayoutSource(path, layout["name"] ?? "", layout));
                else if (!path.StartsWith(Shared)) Templates.Add(path);
            }
            catch (LayoutException error)
            {
                Book.Problems.Add(error.Problem);
            }
        }
    }

    public LayoutBook Book { get; } = new();

    public List<LayoutSource> Panels { get; } = [];

    /// <summary>Files of templates that lie beside the code that they belong to.</summary>
    public List<string> Templates { get; } = [];

    /// <summary>Somebody has saved one of them since they were read.</summary>
    public bool IsOutdated => LastSaved != read;

    private DateTime LastSaved => Files().Select(File.GetLastWriteTimeUtc).DefaultIfEmpty().Max();

    /// <summary>The sleeping panel; none when there is no layout of that name. What is wrong in it goes to the log.</summary>
    public Node? Build(string name)
    {
        if (Panels.Find(panel => panel.Name == name) is not { } source) return null;
        try
        {
            var written = Book.Expand(source.Layout);
            foreach (var problem in Book.Problems) Log.Error(problem.ToString());
            Book.Problems.Clear();
            return LayoutReader.Build(written);
        }
        catch (LayoutException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    private IEnumerable<string> Files() =>
        from folder in Folders
        let path = Path.Combine(root, folder)
        where Directory.Exists(path)
        from file in Directory.EnumerateFiles(path, "*.ui.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        select file;
}

/// <param name="Path">From the root of the project, for messages.</param>
public sealed record LayoutSource(string Path, string Name, LayoutElement Layout)
{
    /// <summary>Lies in a folder <c>sheets</c>, of the start program or of a feature: for developers, and no part of the game.</summary>
    public bool IsSheet => Path.Contains("/sheets/");
}
