namespace Lantern;

/// <summary>The picture behind everything until the world is there.</summary>
public partial class LoginController
{
    private static string UpdatePicture => GameConfigManager.STREAM_PATH_D + AssetsManager.channelassets_dir + "update.jpg";

    /// <summary>0 the update's picture, 1 any of the first three, true that of the login; false leaves the one that is there.</summary>
    public void ShowStaticBG(object? param)
    {
        LoggerHelper.Debug("--ShowStaticBG" + Clock.RealNow);
        Resources.ReleaseUnused(wait: false);
        switch (param)
        {
            case 0: Global.netload.LoadTextureNoBytes(UpdatePicture, LoadDone); break;
            case 1: Paint(Backgrounds.Pick(bgNames.Length - 1)); break;
            case true: Paint(bgNames[0]); break;
        }
        if (param is bool or 0 or 1) PlayLoginEffect(param is true);
        StaticBG.Node.LocalPosition = default;
        mBg.Node.QXShow();
        Global.SetUICameraSize(1);
    }

    public void HideStaticBG(object? param)
    {
        LoggerHelper.Debug("--HideStaticBG");
        mBg.Node.QXHide();
        PutBackground(UILayerType.Background);
        PlayLoginEffect(false);
        Global.GC_Unload();
        Shell._GamePanelController.OrNull()?.QuitMapLoading(param);
    }

    public void LoadDone(object? picture, object? param)
    {
        if (picture is not Texture texture) return;
        StaticBG.MainTexture = texture;
        Backgrounds.Cover(StaticBG);
    }

    private void Paint(string name) => Backgrounds.Load(name, StaticBG, texture => LoadDone(texture, null), clearNow: false);

    private void OnUpdateCheckComplete(object? param)
    {
        isCheckUpdate = true;
        ShowStaticBG(true);
    }
}
