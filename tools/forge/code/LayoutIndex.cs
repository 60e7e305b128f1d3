using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>What the layouts name, with their templates written out. What is wrong in them is told by <see cref="LayoutCheck"/>.</summary>
internal sealed class LayoutIndex
{
    public LayoutIndex(SourceTree sources)
    {
        var files = new LayoutFolder(sources.Root);
        Panels = files.Panels.Where(panel => !panel.IsSheet).Select(panel => panel.Name).ToHashSet(StringComparer.OrdinalIgnoreCase);
        Resources = files.Panels.Select(panel => panel.Layout["resource"]).OfType<string>().ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var panel in files.Panels)
        {
            try
            {
                Add(files.Book.Expand(panel.Layout), []);
            }
            catch (LayoutException)
            {
                Add(panel.Layout, []);
            }
        }
    }

    public HashSet<string> Panels { get; }

    /// <summary>Paths of the blocks that come with the program.</summary>
    public HashSet<string> Resources { get; }

    /// <summary>Each with the views around it, its own included.</summary>
    public List<(LayoutElement Element, string[] Views)> Elements { get; } = [];

    public static LayoutIndex Of(SourceTree sources) => sources.Once(() => new LayoutIndex(sources));

    private void Add(LayoutElement element, string[] views)
    {
        if (element["view"] is { } view) views = [.. views, view];
        Elements.Add((element, views));
        foreach (var child in element.Children) Add(child, views);
    }
}
