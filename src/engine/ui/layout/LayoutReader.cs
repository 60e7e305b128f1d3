using System.Runtime.CompilerServices;

namespace Lantern.Engine;

/// <summary>Panels in packages: layouts with everything written out.</summary>
public static class LayoutReader
{
    public const string Extension = ".ui";

    [ModuleInitializer]
    internal static void Register() => AssetReaders.Add(
        Extension,
        static source => LayoutElement.Read(source.Name, source.Text),
        static (source, layout) => Build(layout));

    /// <summary>Everything that is wrong goes to the log, a line each; the rest of the layout can be used.</summary>
    public static Node Build(LayoutElement layout)
    {
        var builder = new LayoutBuilder();
        var node = builder.Build(layout);
        foreach (var problem in builder.Problems) Log.Error(problem.ToString());
        return node;
    }
}
