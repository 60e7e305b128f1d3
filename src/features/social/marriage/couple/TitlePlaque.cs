namespace Lantern;

/// <summary>A title as it stands over heads: a picture of its own, or a plaque with its name.</summary>
internal static class TitlePlaque
{
    /// <param name="panel">Whom the log names when there is no such title.</param>
    public static void Show(TexturePicture plaque, Label name, int titleID, string panel)
    {
        plaque.Node.SetActive(titleID > 0);
        name.Node.SetActive(false);
        if (JsonDB.Get_titleDB(titleID) is not { } title)
        {
            LoggerHelper.Debug($"{panel}.ShowTitleData，称号表key找不到，titleID:{titleID}");
            return;
        }
        var named = title._ty_pic >= 1;
        name.Node.SetActive(named);
        name.Text = named ? title._t_title : "";
        var picture = AssetsManager.data_TitleTexturePath + (named ? title._ty_pic : title._t_id);
        UITextureManager.Instance.LoadTexture(
            new UITextureParam(plaque.Node) { texture = plaque, texturePath = picture, isMakePixelPerfect = true }, true);
    }
}
