using System.Runtime.CompilerServices;

namespace Lantern;

/// <summary>The package of the configuration tables: their files as they are written, and a list of them as the main asset.</summary>
internal static class ConfigurationPackage
{
    [ModuleInitializer]
    internal static void Register() => AssetReaders.Add(".tables", Read, static (_, tables) => tables.Asset);

    private static TableReader Read(AssetSource source)
    {
        var tables = new TableReader();
        foreach (var path in source.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            TableFiles.Add(tables, path, new CsvFile(path, source.Package.ReadText(path)));
        }
        foreach (var problem in tables.Problems) LoggerHelper.Error(problem);
        return tables;
    }
}
