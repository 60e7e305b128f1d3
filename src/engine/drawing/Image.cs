using StbImageSharp;

namespace Lantern.Engine;

/// <summary>A picture in memory: RGBA, top row first.</summary>
public sealed class Image(int width, int height, byte[] pixels)
{
    public Image(int width, int height) : this(width, height, new byte[width * height * 4]) { }

    public int Width { get; } = width;

    public int Height { get; } = height;

    public byte[] Pixels { get; } = pixels;

    /// <summary>PNG or JPEG. Throws <see cref="InvalidDataException"/> for anything else.</summary>
    public static Image Decode(byte[] file)
    {
        try
        {
            var result = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
            return new Image(result.Width, result.Height, result.Data);
        }
        // The decoder answers a broken file with whatever went wrong inside it.
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            throw new InvalidDataException("This is no picture.", error);
        }
    }

    /// <summary>Must not be changed afterwards.</summary>
    public Texture ToTexture(TextureUse use = TextureUse.Smooth) => Graphics.Device.CreateTexture(this, use);

    public byte[] ToPng() => Png.Write(this);

    /// <summary>A smaller copy; each of its points is the mean of those that it covers.</summary>
    public Image Shrunk(int width, int height)
    {
        var small = new Image(width, height);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var (left, top) = ((float)x * Width / width, (float)y * Height / height);
                var (right, bottom) = ((x + 1f) * Width / width, (y + 1f) * Height / height);
                Mean(left, top, right, bottom, small.Pixels.AsSpan((y * width + x) * 4, 4));
            }
        }
        return small;
    }

    /// <summary>Copies a whole picture into this one, its transparency included.</summary>
    public void Place(Image other, int x, int y)
    {
        for (var row = 0; row < other.Height; row++)
        {
            other.Pixels.AsSpan(row * other.Width * 4, other.Width * 4).CopyTo(Pixels.AsSpan(((y + row) * Width + x) * 4));
        }
    }

    private void Mean(float left, float top, float right, float bottom, Span<byte> result)
    {
        float red = 0, green = 0, blue = 0, alpha = 0, all = 0;
        for (var y = (int)top; y < bottom && y < Height; y++)
        {
            for (var x = (int)left; x < right && x < Width; x++)
            {
                var share = (Math.Min(x + 1, right) - Math.Max(x, left)) * (Math.Min(y + 1, bottom) - Math.Max(y, top));
                var point = Pixels.AsSpan((y * Width + x) * 4, 4);
                // A clear point has no say in the colour.
                var seen = share * point[3];
                red += seen * point[0];
                green += seen * point[1];
                blue += seen * point[2];
                alpha += seen;
                all += share;
            }
        }
        if (alpha <= 0) return;
        result[0] = (byte)(red / alpha + 0.5f);
        result[1] = (byte)(green / alpha + 0.5f);
        result[2] = (byte)(blue / alpha + 0.5f);
        result[3] = (byte)(alpha / all + 0.5f);
    }
}
