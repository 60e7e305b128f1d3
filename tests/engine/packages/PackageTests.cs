using Lantern.Engine;

namespace Lantern.Tests;

public sealed class PackageTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_packed_comes_out_again(bool scrambled)
    {
        var noise = new byte[20_000];
        new Random(3).NextBytes(noise);
        var writer = new PackageWriter { Main = "b.txt" };
        writer.Add("a.bin", noise);
        writer.Add("b.txt", "Übung");
        var bytes = writer.ToArray(scrambled);
        Assert.Equal(scrambled, Scrambling.IsScrambled(bytes));

        using var package = Package.Open(bytes);
        Assert.Equal(["a.bin", "b.txt"], package.Names);
        Assert.Equal("Übung", package.Main);
        Assert.Equal(noise, package.Load("a.bin"));
        Assert.Same(package.Load("a.bin"), package.Load("a.bin"));
    }

    [Fact]
    public void Large_assets_that_unpack_side_by_side_stay_whole()
    {
        AssetReaders.Add(".large", static source => source.Bytes, static (_, bytes) => bytes);
        var pages = Enumerable.Range(0, 6).ToDictionary(page => page + ".large", _ => new byte[1_200_000]);
        var writer = new PackageWriter();
        foreach (var (name, bytes) in pages)
        {
            new Random(name[0]).NextBytes(bytes);
            writer.Add(name, bytes);
        }
        var package = Package.Open(writer.ToArray(scrambled: true));
        package.Unpack();
        // Closed, so that nothing can be read a second time.
        package.Dispose();
        Assert.All(pages, page => Assert.True(page.Value.SequenceEqual(package.Load<byte[]>(page.Key))));
    }

    [Fact]
    public void Scrambling_is_undone_for_every_key()
    {
        var plain = new PackageWriter();
        plain.Add("a.bin", new byte[9000]);
        var expected = plain.ToArray();
        for (var key = 0; key < 256; key++)
        {
            var bytes = expected.ToArray();
            Scrambling.Apply(bytes, (byte)key);
            Scrambling.Restore(bytes);
            Assert.Equal(expected, bytes);
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("PK")]
    [InlineData("<html>Please log in to this network</html>")]
    public void Anything_else_is_refused(string text) =>
        Assert.Throws<InvalidDataException>(() => Package.Open(System.Text.Encoding.ASCII.GetBytes(text)));
}
