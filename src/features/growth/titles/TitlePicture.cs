namespace Lantern;

/// <summary>The pictures of titles, in their own size.</summary>
public static class TitlePicture
{
    public static void Load(TexturePicture target, int picture) => UITextureManager.Instance.LoadTexture(new UITextureParam(target.Node)
    {
        texture = target, texturePath = AssetsManager.data_TitleTexturePath + picture, isMakePixelPerfect = true,
    }, true);
}
