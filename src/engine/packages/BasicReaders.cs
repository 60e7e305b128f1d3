/*
 * Registers the readers for texts, pictures, atlases, shader lists and fonts when the module is
 * initialized, and defines the plain picture format that WritePixels writes and ReadPixels reads.
 * Readers given as two functions do the decoding in the first, which Package.Unpack can run ahead
 * on another thread; the second makes the asset when it is loaded.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Lantern.Engine;

/// <summary>Assets that need nothing but the engine's own kinds.</summary>
public static class BasicReaders
{
    /// <summary>Unpacked pictures: several times quicker to load than PNG, and no larger within a package.</summary>
    public const string Pixels = ".pixels";

    [ModuleInitializer]
    internal static void Register()
    {
        AssetReaders.Add(".txt", static source => source.Text);
        AssetReaders.Add(".png", static source => Image.Decode(source.Bytes), static (_, image) => image.ToTexture());
        AssetReaders.Add(".jpg", static source => Image.Decode(source.Bytes), static (_, image) => image.ToTexture());
        AssetReaders.Add(Pixels, ReadPixels, static (_, image) => image.ToTexture());
        // Names ending in .common.atlas arrive here too, since only the last extension is looked
        // up.
        AssetReaders.Add(AtlasFile.Extension, AtlasFile.Read);
        // Made now, so that nothing stutters when one is first needed.
        AssetReaders.Add(".shaders", static source => source.Text.Split('\n').ToDictionary(name => name, Graphics.Shader));
        AssetReaders.Add(".ttf", static source => new TrueTypeFont(NameOf(source), source.Bytes), static (_, font) => font);
        AssetReaders.Add(".fnt", static source =>
        {
            var name = NameOf(source);
            // Unpacked pixels win over a PNG of the same name. The name has lost its folder, so
            // the page is looked up without one.
            var kind = source.Package.Names.Contains(name + Pixels) ? Pixels : ".png";
            return new SpriteFont(name, source.Text, source.Load<Texture>(name + kind));
        });

        static string NameOf(AssetSource source) => Path.GetFileNameWithoutExtension(source.Name);
    }

    public static byte[] WritePixels(Image image)
    {
        // Width and height as little-endian 32-bit numbers, then the pixels. ReadPixels relies on
        // this same order.
        var bytes = new byte[8 + image.Pixels.Length];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, image.Width);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(4), image.Height);
        image.Pixels.CopyTo(bytes, 8);
        return bytes;
    }

    private static Image ReadPixels(AssetSource source)
    {
        using var stream = source.Package.OpenStream(source.Name);
        Span<byte> size = stackalloc byte[8];
        stream.ReadExactly(size);
        var image = new Image(BinaryPrimitives.ReadInt32LittleEndian(size), BinaryPrimitives.ReadInt32LittleEndian(size[4..]));
        // The size just read decides how many bytes are expected; a shorter entry throws.
        stream.ReadExactly(image.Pixels);
        return image;
    }
}
