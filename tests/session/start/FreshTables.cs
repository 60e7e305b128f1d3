using System.Reflection;
using Lantern.Tests;
using Xunit.Sdk;

[assembly: FreshTables]

namespace Lantern.Tests;

/// <summary>A test may add, change and remove rows as it likes: the next one finds the tables as their files have them.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class FreshTablesAttribute : BeforeAfterTestAttribute
{
    /// <summary>Read once, while the rows are made anew each time.</summary>
    private static readonly List<CsvFile> Files =
        [.. TableFiles.Find(TableFiles.Root!).Select(path => new CsvFile(path, File.ReadAllText(Path.Combine(TableFiles.Root!, path))))];

    public override void After(MethodInfo methodUnderTest)
    {
        var reader = new TableReader();
        Files.ForEach(file => TableFiles.Add(reader, file.Name, file));
        JsonDB.Clear();
        JsonDB.Init(reader.Asset);
    }
}
