using System.Numerics;

namespace Lantern;

/// <summary>The painted grounds of loading screens. A channel may bring its own.</summary>
public static class Backgrounds
{
    /// <summary>One of the first so many.</summary>
    public static string Pick(int among) => LoginController.bgNames[Chance.Source.Next(Math.Max(1, among))];

    /// <summary>Lets the picture cover the screen, whatever its shape.</summary>
    public static void Cover(TexturePicture ground)
    {
        if (ground.MainTexture is not { } picture) return;
        ground.Node.Need<Refit>();
        (ground.Width, ground.Height) = (picture.Width, picture.Height);
        var byHeight = Ui.Pixels.X / Ui.Pixels.Y <= (float)picture.Width / picture.Height;
        Global.ComputeAndSetUIScale(ground.Node, byHeight, picture.Width, picture.Height);
    }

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

    /// <summary>The window may change its shape while the picture is shown.</summary>
    private sealed class Refit : Component
    {
        private Vector2 lastSize;

        protected override void OnLateUpdate()
        {
            if (lastSize == Ui.Size) return;
            lastSize = Ui.Size;
            Cover(Node.Need<TexturePicture>());
        }
    }
}
