namespace Lantern;

/// <summary>Loads one picture for the widgets of a panel, and gives it back in the end.</summary>
public sealed class CommonTexture : Component
{
    public string name = "";

    /// <summary>Folder below <c>data/</c>.</summary>
    public string path = "CommonTex";
    public bool MakePixelPerfect;
    public bool NormalizeUV = true;
    public List<TexturePicture> textures = [];
    public string url = "";

    private bool delivered;

    /// <summary>Another picture in the place of one that came with the layout. The old one stays until the new one is there.</summary>
    public static void Change(TexturePicture widget, string name)
    {
        if (widget.Node.Get<CommonTexture>() is not { } picture || picture.name == name || name.Length == 0) return;
        picture.GiveBack();
        picture.name = name;
        picture.LoadTex();
    }

    public void LoadTex()
    {
        url = $"data/{path}/{name}";
        // The name of the game depends on who publishes it.
        if (path == "Logo" && name.Contains("LOGO"))
        {
            var logo = Global.ProductName.GetValueOrDefault(Application.ProductName)
                ?? AssetsManager.instance.GetChannelAssetsConfig("ProductLogo")?.path;
            if (string.IsNullOrEmpty(logo))
            {
                LoggerHelper.Error("找不到Logo图片");
                return;
            }
            url = "data/Logo/" + logo;
        }
        UITextureManager.Instance.LoadTexture(new UITextureParam(Node) { texturePath = url, loadDoneAction = LoadDone }, true);
    }

    public void LoadDone(Texture tex, UITextureParam texParam)
    {
        if (texParam.texturePath != url)
        {
            // Another one was asked for meanwhile.
            UITextureManager.Instance.ClearTexture(texParam.texturePath);
            return;
        }
        delivered = true;
        foreach (var widget in textures)
        {
            if (!widget) continue;
            widget.MainTexture = tex;
            if (MakePixelPerfect) widget.MakePixelPerfect();
        }
    }

    protected override void OnCreate() => LoadTex();

    protected override void OnDestroy() => GiveBack();

    private void GiveBack()
    {
        if (!delivered) return;
        delivered = false;
        UITextureManager.Instance.ClearTexture(url);
    }
}
