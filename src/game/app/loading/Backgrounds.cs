using Lantern.Engine;

namespace Lantern;

/// <summary>The painted grounds of loading screens. A channel may bring its own.</summary>
internal static class Backgrounds
{
    /// <summary>One of the first so many.</summary>
    public static string Pick(int among) => LoginController.bgNames[Chance.Source.Next(Math.Max(1, among))];

    public static void Load(string name, TexturePicture target, Action<Texture?>? loaded = null, bool clearNow = true)
    {
        var own = AssetsManager.instance.GetChannelAssetsConfig(name);
        var wanted = new UITextureParam(target.Node)
        {
            texturePath = own?.GetPath() ?? AssetsManager.data_loginbjPath + name,
            texture = target,
            clearNow = clearNow,
            loadDoneAction = (texture, _) => loaded?.Invoke(texture),
        };
        UITextureManager.Instance.LoadTexture(wanted, own is null);
    }
}
