using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>All layouts of the game, wherever their features lie, with the styles and templates that they share.</summary>
internal sealed class LayoutFiles
{
    public const string Shared = "content/styles";

    private static readonly string[] Folders = ["src/game", "features", Shared];

    public LayoutFiles(SourceTree sources)
    {
        foreach (var path in Folders.SelectMany(folder => sources.Files(folder, "*.ui.xml")))
        {
            try
            {
                var layout = LayoutElement.Read(path, sources.Text(path));
                if (!Book.Add(layout)) Panels.Add((path, layout));
            }
            catch (LayoutException error)
            {
                Book.Problems.Add(error.Problem);
            }
        }
    }

    public LayoutBook Book { get; } = new();

    public List<(string Path, LayoutElement Layout)> Panels { get; } = [];
}
