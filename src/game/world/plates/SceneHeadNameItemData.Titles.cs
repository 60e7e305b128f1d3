namespace Lantern;

/// <summary>Pictures of titles and offices, and the rank of divine power.</summary>
public sealed partial class SceneHeadNameItemData
{
    private const int LentTitle = 11401;

    // There is one, and its picture has come.
    private bool isShowTitle;
    private bool isShowOffice;

    public static bool IsKingNpc(int npc) => GameMsgReceive.IsKingNpc(npc);

    public void UpdateTitle(InterGhost g, Player3D figure)
    {
        if (g.mID != currentUserTempID || !IsPlayer) return;
        isShowTitle = false;
        UITextureManager.Instance.ClearTexture(title_tex);
        var title = g.mUsedTitles[0];
        var hidden = Setting3DStatic.hideTitle || (figure.mIsMain ? Setting3DStatic.hideSelfTtile : Setting3DStatic.hideOtherTitle);
        if (!hidden && title != 0 && (figure.ShowRoleTitle || title == LentTitle))
        {
            // Some are a picture with words of their own upon it.
            var framed = JsonDB.Get_titleDB(title) is { _ty_pic: not 0 } row ? row : null;
            Write(title_lbl, framed is null ? "" : g.mCustomTitles[0] is { Length: > 0 } own ? own : framed._t_title, 0xFFFFFF);
            Load(title_tex, (framed?._ty_pic ?? title).ToString(), LoadCompleted);
        }
        ShowByDistance();
    }

    public void LoadCompleted(Texture texture, UITextureParam request)
    {
        isShowTitle = true;
        ShowByDistance();
    }

    public void SetOfficeTitle(int office)
    {
        isShowOffice = false;
        UITextureManager.Instance.ClearTexture(office_tex);
        var picture = JsonDB.Get_country_officeDB(office)?._playerTitle;
        if (picture is not (null or "" or "0")) Load(office_tex, picture, LoadOfficeCompleted);
        ShowByDistance();
    }

    public void LoadOfficeCompleted(Texture texture, UITextureParam request)
    {
        isShowOffice = true;
        ShowByDistance();
    }

    public void SetGodPowerName(int level)
    {
        godPowerType_lbl.Text = JsonDB.Get_GodPowerValueLevelDB(level)?._name ?? "";
        godPowerType_lbl.Node.SetActive(godPowerType_lbl.Text.Length > 0);
        RecalculateHeadInfoRect();
    }

    private static int OfficeOf(InterGhost g) => IsKingNpc(g.mUniqueID.QXToInt()) ? 1 : g.officeId;

    private static void Load(TexturePicture target, string picture, Action<Texture, UITextureParam> done) =>
        UITextureManager.Instance.LoadTexture(new UITextureParam(target.Node)
        {
            texture = target, texturePath = AssetsManager.data_TitleTexturePath + picture, isMakePixelPerfect = true, loadDoneAction = done,
        }, true);
}
