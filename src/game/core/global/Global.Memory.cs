namespace Lantern;

/// <summary>Pictures that are no longer needed, and memory.</summary>
public static partial class Global
{
    /// <summary>A loaded picture may still be shown elsewhere: it goes when nobody holds it. Others go at once.</summary>
    public static void RemoveTexResoure(Texture? tex, bool asset)
    {
        if (!asset) tex?.Dispose();
    }

    public static void DestroyTextureList(List<Texture>? textures)
    {
        textures?.ForEach(texture => texture.Dispose());
        textures?.Clear();
    }

    /// <summary>Takes the picture from a widget and ends it, unless it is the one to keep.</summary>
    public static void DestroyMainTexture(TexturePicture? uiTexture, Texture? targetObj = null)
    {
        if (!uiTexture || uiTexture.MainTexture is not { } shown || shown == targetObj) return;
        uiTexture.MainTexture = null;
        shown.Dispose();
    }

    /// <summary>A PNG or JPEG file as a picture.</summary>
    public static Texture? byte2texture(byte[]? bytes)
    {
        if (bytes is null) return null;
        var image = Image.Decode(bytes);
        return Graphics.Device.CreateTexture(image.Width, image.Height, PixelKind.Rgba, image.Pixels);
    }

    /// <summary>The same from what the program brings along.</summary>
    public static Texture? TextAssetToTexture(string path) => byte2texture(Resources.Load<byte[]>(path));

    /// <summary>Collects everything that nobody holds any more; takes a moment, so it belongs behind a loading screen.</summary>
    public static void GC_Unload()
    {
        MsgDispatch.Sweep();
        PoolManager.Instance().Sweep();
        Resources.ReleaseUnused();
    }

    public static bool IsIPhoneX() => Ui.Pixels is { X: 2436, Y: 1125 } or { X: 1792, Y: 828 } or { X: 2688, Y: 1242 };

    /// <summary>Nearly square, as tablets are.</summary>
    public static bool IsIpadScreen() => (Ui.Pixels.Y / Ui.Pixels.X) is (> 0.73f and < 0.78f) or (> 0.62f and < 0.63f);
}
