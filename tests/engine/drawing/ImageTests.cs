using Lantern.Engine;

namespace Lantern.Tests;

public sealed class ImageTests
{
    [Fact]
    public void A_written_picture_reads_the_same()
    {
        var image = new Image(37, 21);
        new Random(1).NextBytes(image.Pixels);
        var read = Image.Decode(image.ToPng());
        Assert.Equal((37, 21), (read.Width, read.Height));
        Assert.Equal(image.Pixels, read.Pixels);
    }

    [Fact]
    public void A_broken_file_is_refused()
    {
        var file = new Image(8, 8).ToPng();
        Assert.Throws<InvalidDataException>(() => Image.Decode(file[..40]));
        Assert.Throws<InvalidDataException>(() => Image.Decode([]));
    }
}
