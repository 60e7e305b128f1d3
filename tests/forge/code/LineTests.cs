using Lantern.Forge;

namespace Lantern.Tests;

public sealed class LineTests : IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("lantern").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Fact]
    public void Long_lines_are_named_but_in_tables_and_in_folders_that_wait()
    {
        Write(LineCheck.Waiting, "src/kites\n\nsrc/boats\n");
        Write("src/kites/Kite.cs", new string('x', 141));
        Write("src/kitesellers/Seller.cs", $"{new string('x', 140)}\n{new string('x', 141)}\n");
        Write("tools/forge/figures/Pose.cs", new string('x', 141));

        Assert.Equal(
            [
                "src/kitesellers/Seller.cs:2: 141 columns, 140 are the most",
                LineCheck.Waiting + ":3: src/boats has no long line any more; take it off this list",
            ],
            new LineCheck().Run(new SourceTree(root)));
    }

    private void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(root, path))!);
        File.WriteAllText(Path.Combine(root, path), text);
    }
}
