/*
 * Writes two source files into a temporary folder and checks that LineCheck names a line of 141
 * columns by path and number, while it passes one of 140.
 */
using Lantern.Forge;

namespace Lantern.Tests;

public sealed class LineTests : IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("lantern").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Fact]
    public void Long_lines_are_named_but_in_tables()
    {
        Write("src/kites/Seller.cs", $"{new string('x', 140)}\n{new string('x', 141)}\n");
        // As long as the line that is named above; its folder is what spares it.
        Write("tools/forge/figures/Pose.cs", new string('x', 141));

        Assert.Equal(["src/kites/Seller.cs:2: 141 columns, 140 are the most"], new LineCheck().Run(new SourceTree(root)));
    }

    private void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(root, path))!);
        File.WriteAllText(Path.Combine(root, path), text);
    }
}
