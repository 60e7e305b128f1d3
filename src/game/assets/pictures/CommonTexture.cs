using Lantern.Engine;

namespace Lantern;

/// <summary>Loads one picture for the widgets of a panel, and gives it back when other panels have come and gone.</summary>
public sealed class CommonTexture : Component
{
    private const int MostKept = 8;

    /// <summary>The last that were given back, the oldest first. Unpacking a painting takes longer than all else in opening a page.</summary>
    private static readonly List<string> Kept = [];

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
            // Another one was asked for meanwhile; the next panel of that kind may begin with this one again.
            Keep(texParam.texturePath);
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
        Keep(url);
    }

    private static void Keep(string url)
    {
        if (Kept.Count == 0) Scene.Ended += GiveAllBack;
        // The use of this panel passes to the list, which needs one for each picture.
        if (Kept.Remove(url)) UITextureManager.Instance.ClearTexture(url);
        Kept.Add(url);
        if (Kept.Count <= MostKept) return;
        UITextureManager.Instance.ClearTexture(Kept[0]);
        Kept.RemoveAt(0);
    }

    private static void GiveAllBack()
    {
        Scene.Ended -= GiveAllBack;
        foreach (var url in Kept) UITextureManager.Instance.ClearTexture(url);
        Kept.Clear();
    }
}
