using Raylib_cs;

namespace Lantern.Engine.Raylib;

public sealed unsafe partial class RaylibDevice
{
    private const int MagnifyFilter = 0x2800;
    private const int MinifyFilter = 0x2801;
    private const int WrapAcross = 0x2802;
    private const int WrapDown = 0x2803;
    private const int Repeat = 0x2901;
    private const int ClampToEdge = 0x812F;

    private readonly Dictionary<uint, (PixelKind Kind, TextureUse Use)> textures = [];
    private readonly uint white;

    public Texture CreateTexture(int width, int height, PixelKind kind, ReadOnlySpan<byte> pixels, TextureUse use)
    {
        var size = width * height * (kind == PixelKind.Alpha ? 1 : 4);
        if (pixels.IsEmpty) pixels = new byte[size];
        if (pixels.Length < size) throw new ArgumentException($"{width} x {height} points need {size} bytes, not {pixels.Length}.");
        uint id;
        fixed (byte* data = pixels) id = Rlgl.LoadTexture(data, width, height, FormatOf(kind), 1);
        Rlgl.EnableTexture(id);
        if (kind == PixelKind.Alpha)
        {
            for (uint channel = 0; channel < 3; channel++) gl.SetTextureParameter(Gl.SwizzleRed + channel, Gl.One);
            gl.SetTextureParameter(Gl.SwizzleRed + 3, Gl.Red);
        }
        Rlgl.DisableTexture();
        var wrap = (use & TextureUse.Repeat) != 0 ? Repeat : ClampToEdge;
        Rlgl.TextureParameters(id, WrapAcross, wrap);
        Rlgl.TextureParameters(id, WrapDown, wrap);
        var smooth = (use & TextureUse.Smooth) != 0;
        Rlgl.TextureParameters(id, MagnifyFilter, (int)(smooth ? TextureFilters.Linear : TextureFilters.Nearest));
        Rlgl.TextureParameters(id, MinifyFilter, (int)(smooth ? TextureFilters.Linear : TextureFilters.Nearest));
        textures[id] = (kind, use);
        var texture = new Texture(id, width, height, Forget);
        MakeSmallerCopies(texture, kind, use);
        Array.Fill(bound, 0u);
        return texture;
    }

    public void Update(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        var (kind, use) = textures[texture.Handle];
        fixed (byte* data = pixels) Rlgl.UpdateTexture(texture.Handle, x, y, width, height, FormatOf(kind), data);
        MakeSmallerCopies(texture, kind, use);
        Array.Fill(bound, 0u);
    }

    private static void MakeSmallerCopies(Texture texture, PixelKind kind, TextureUse use)
    {
        if ((use & TextureUse.SmallerCopies) == 0) return;
        int count;
        Rlgl.GenTextureMipmaps(texture.Handle, texture.Width, texture.Height, FormatOf(kind), &count);
        Rlgl.TextureParameters(texture.Handle, MinifyFilter, (int)TextureFilters.MipLinear);
    }

    private static PixelFormat FormatOf(PixelKind kind) =>
        kind == PixelKind.Alpha ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8;

    private void Unload(Texture texture)
    {
        textures.Remove(texture.Handle);
        Rlgl.UnloadTexture(texture.Handle);
        // The driver may give the same number to the next one.
        Array.Fill(bound, 0u);
    }
}
