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

    private readonly Dictionary<uint, (int Width, int Height, PixelKind Kind, TextureUse Use)> textures = [];
    private readonly uint white;

    /// <summary>Pictures that nobody has drawn yet: a start loads those of the whole game, and its first screen needs few.</summary>
    private readonly OrderedDictionary<uint, Image> waiting = [];

    private readonly HashSet<uint> withoutCopies = [];

    public Texture CreateTexture(int width, int height, PixelKind kind, ReadOnlySpan<byte> pixels, TextureUse use)
    {
        var size = width * height * (kind == PixelKind.Alpha ? 1 : 4);
        if (pixels.IsEmpty) pixels = new byte[size];
        if (pixels.Length < size) throw new ArgumentException($"{width} x {height} points need {size} bytes, not {pixels.Length}.");
        fixed (byte* data = pixels) return new Texture(Make(width, height, kind, data, use), width, height, Forget);
    }

    public Texture CreateTexture(Image image, TextureUse use)
    {
        // Room for it costs nearly as much as the picture itself.
        var point = 0u;
        var id = Make(1, 1, PixelKind.Rgba, &point, use);
        waiting[id] = image;
        return new Texture(id, image.Width, image.Height, Forget);
    }

    public void Update(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (waiting.TryGetValue(texture.Handle, out var image))
        {
            image.Place(new Image(width, height, pixels.ToArray()), x, y);
            return;
        }
        var (_, _, kind, use) = textures[texture.Handle];
        fixed (byte* data = pixels) Rlgl.UpdateTexture(texture.Handle, x, y, width, height, FormatOf(kind), data);
        if ((use & TextureUse.SmallerCopies) != 0) withoutCopies.Add(texture.Handle);
        Array.Fill(bound, 0u);
    }

    private uint Make(int width, int height, PixelKind kind, void* data, TextureUse use)
    {
        var id = Rlgl.LoadTexture(data, width, height, FormatOf(kind), 1);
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
        textures[id] = (width, height, kind, use);
        if ((use & TextureUse.SmallerCopies) != 0) withoutCopies.Add(id);
        Array.Fill(bound, 0u);
        return id;
    }

    /// <summary>What it needs before it can be drawn. Changes what is bound to the current slot.</summary>
    private void Complete(uint id)
    {
        if (waiting.Count > 0) Fill(id);
        if (withoutCopies.Count == 0 || !withoutCopies.Remove(id)) return;
        var (width, height, kind, _) = textures[id];
        int count;
        Rlgl.GenTextureMipmaps(id, width, height, FormatOf(kind), &count);
        Rlgl.TextureParameters(id, MinifyFilter, (int)TextureFilters.MipLinear);
    }

    private void Fill(uint id)
    {
        if (!waiting.Remove(id, out var image)) return;
        Rlgl.EnableTexture(id);
        fixed (byte* data = image.Pixels) gl.SetTextureImage(image.Width, image.Height, data);
        textures[id] = textures[id] with { Width = image.Width, Height = image.Height };
    }

    /// <summary>A page a frame, so that the first window of a player waits for none.</summary>
    internal void FillNext()
    {
        if (waiting.Count == 0) return;
        Fill(waiting.GetAt(0).Key);
        Array.Fill(bound, 0u);
    }

    private static PixelFormat FormatOf(PixelKind kind) =>
        kind == PixelKind.Alpha ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8;

    private void Unload(Texture texture)
    {
        textures.Remove(texture.Handle);
        waiting.Remove(texture.Handle);
        withoutCopies.Remove(texture.Handle);
        Rlgl.UnloadTexture(texture.Handle);
        // The driver may give the same number to the next one.
        Array.Fill(bound, 0u);
    }
}
