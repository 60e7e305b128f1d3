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

    public Texture ToTexture(TextureUse use = TextureUse.Smooth) =>
        Graphics.Device.CreateTexture(Width, Height, PixelKind.Rgba, Pixels, use);

    public byte[] ToPng() => Png.Write(this);

    /// <summary>Copies a whole picture into this one, its transparency included.</summary>
    public void Place(Image other, int x, int y)
    {
        for (var row = 0; row < other.Height; row++)
        {
            other.Pixels.AsSpan(row * other.Width * 4, other.Width * 4).CopyTo(Pixels.AsSpan(((y + row) * Width + x) * 4));
        }
    }
}
