/*
 * Runs a pipeline with a single small step over notes in a temporary folder, and checks what is
 * made, kept, taken from the cache or refused. xUnit builds a new instance for each test, so each
 * starts with its own folder, an empty cache and an empty list of what was made. Within a test the
 * step object and the disk carry over from run to run, while the pipeline and the source tree are
 * new each time.
 */
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Tests;

public sealed class PipelineTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lantern").FullName;
    private readonly NotesStep step = new();

    /// <summary>
    /// The variable holds for the whole process, so it has to be set before the first run looks for
    /// its cache.
    /// </summary>
    public PipelineTests()
    {
        Environment.SetEnvironmentVariable("XDG_CACHE_HOME", folder + "/cache");
        Write("notes/a.txt", "one");
        Write("notes/b.txt", "two");
    }

    public void Dispose()
    {
        Environment.SetEnvironmentVariable("XDG_CACHE_HOME", null);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Only_what_changed_is_made_again()
    {
        Assert.Equal(2, Run("first"));
        Assert.Equal(0, Run("first"));
        var version = Version("first");

        Write("notes/b.txt", "three");
        Assert.Equal(1, Run("first"));
        // The list is sorted because jobs may finish in any order. Both notes were made once, and
        // b again after its change.
        Assert.Equal(["a", "b", "b"], step.Made.Order());
        Assert.Equal("three", Package.Open($"{folder}/first/and/ab/b.assetbundle").Main);
        Assert.NotEqual(version, Version("first"));

        File.Delete(folder + "/notes/a.txt");
        Run("first");
        Assert.False(File.Exists(folder + "/first/and/ab/a.assetbundle"));
    }

    [Fact]
    public void A_file_that_was_damaged_afterwards_is_put_right()
    {
        Run("first");
        var file = folder + "/first/and/ab/b.assetbundle";
        // The zeros have the length of the good file, so a comparison of sizes alone would not
        // notice them.
        File.WriteAllBytes(file, new byte[new FileInfo(file).Length]);

        Assert.Equal(1, Run("first"));
        Assert.Equal("two", Package.Open(file).Main);
    }

    [Fact]
    public void The_same_content_gives_the_same_bytes_and_comes_from_the_cache()
    {
        Run("first");
        Run("second");
        // The step saw two notes in two runs, so the second folder was filled without making
        // anything again.
        Assert.Equal(2, step.Made.Count);
        Assert.Equal(Version("first"), Version("second"));
        Assert.Matches("^[0-9]{12}00$", Version("first"));
        // With the cache gone the third run has to make the packages anew, so equal bytes show
        // that making them is repeatable.
        Directory.Delete(folder + "/cache", recursive: true);
        Run("third");
        Assert.Equal(File.ReadAllBytes(folder + "/first/and/unpack.json"), File.ReadAllBytes(folder + "/third/and/unpack.json"));
    }

    [Theory]
    [InlineData("notes/A.txt")] // a name that differs only in case
    [InlineData("notes/deep/a.txt")]
    public void Two_sources_for_one_file_are_refused(string path)
    {
        Write(path, "x");
        // Both paths come down to the name "a", and so to ab/a.assetbundle.
        Assert.Throws<InvalidDataException>(() => Run("first"));
    }

    [Fact]
    public void A_damaged_row_gives_one_line_and_the_rest_is_made()
    {
        Write("notes/c.csv", "size\n1");
        Run("first");
        Write("notes/c.csv", "size\n1\nlarge");
        Write("notes/b.txt", "three");

        var fault = Assert.Throws<InvalidDataException>(() => Run("first"));

        Assert.Equal("notes/c.csv:3: size is 'large'; write a number.", fault.Message);
        Assert.Equal("three", Package.Open($"{folder}/first/and/ab/b.assetbundle").Main);
        // The row that fails leaves the package of the earlier run in place.
        Assert.Equal("size\n1", Package.Open($"{folder}/first/and/ab/c.assetbundle").Main);
        // A failed job does not count as done: the same fault comes again although nothing has
        // changed since.
        Assert.Throws<InvalidDataException>(() => Run("first"));
    }

    private int Run(string target) => new Pipeline(new SourceTree(folder), $"{folder}/{target}").Run([step]);

    private string Version(string target) => File.ReadAllText($"{folder}/{target}/and/version.txt");

    private void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName($"{folder}/{path}")!);
        File.WriteAllText($"{folder}/{path}", text);
    }

    /// <summary>Each note becomes a package.</summary>
    private sealed class NotesStep : IForgeStep
    {
        public List<string> Made { get; } = [];

        public IEnumerable<string> Code => [];

        public IEnumerable<Job> Plan(SourceTree sources) => sources.Files("notes").Select(file =>
        {
            var name = Path.GetFileNameWithoutExtension(file).ToLowerInvariant();
            return Job.Package($"ab/{name}.assetbundle", [file], package =>
            {
                // Jobs may run side by side, and List is not made for that.
                lock (Made) Made.Add(name);
                // The numbers are thrown away; reading them is what raises the fault for a cell
                // such as "large".
                if (file.EndsWith(".csv")) sources.Rows(file).Rows.ForEach(row => row.Number("size"));
                package.Add(name + ".txt", sources.Bytes(file));
            });
        });
    }
}
