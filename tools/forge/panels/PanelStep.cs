using System.Xml.Linq;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// A package for every panel, named like it, with all styles and templates written out. A layout whose root names a
/// <c>resource</c> comes with the program instead.
/// </summary>
internal sealed class PanelStep : IForgeStep
{
    /// <summary>Nobody could ask for these a second time, so the start brings them; the others come when they are opened.</summary>
    private static readonly string[] AtStart = ["login", "serverlistpanel", "bullentinpanel", "termsofusepanel", "mainpanel"];

    public IEnumerable<string> Code => ["tools/forge/panels", "src/engine/ui/layout/source"];

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        var files = new LayoutFolder(sources.Root);
        foreach (var (path, name, layout) in files.Panels.Where(panel => !panel.IsSheet))
        {
            if (name.Length == 0) throw new InvalidDataException($"{path}: the root needs a name.");
            var target = layout.Take("resource") is { } resource ? $"resources/{resource.ToLowerInvariant()}" : $"ab/{name}";
            yield return Job.Package($"{target}.assetbundle", [path, LayoutFolder.Shared, .. files.Templates], package =>
            {
                var written = files.Book.Expand(layout).ToXml();
                package.Add(name + LayoutReader.Extension, written.ToString(SaveOptions.DisableFormatting));
            }, scrambled: false, atStart: AtStart.Contains(name));
        }
        // A layout that cannot be read is no panel that has gone.
        if (files.Book.Problems.Count > 0) throw new InvalidDataException(string.Join('\n', files.Book.Problems));
    }
}
