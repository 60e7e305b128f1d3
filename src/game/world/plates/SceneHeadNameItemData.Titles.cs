using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Pictures of titles and offices, and the rank of divine power.</summary>
public sealed partial class SceneHeadNameItemData
{
    private const int LentTitle = 11401;

    private bool titleShows;
    private bool officeShows;

    public static bool IsKingNpc(int npc) => npc is 10401 or 10421;

    public void UpdateTitle(InterGhost g, Player3D figure)
    {
        if (g.mID != currentUserTempID) return;
        var title = g.mUsedTitles[0];
        var hidden = Setting3DStatic.hideTitle || (figure.mIsMain ? Setting3DStatic.hideSelfTtile : Setting3DStatic.hideOtherTitle);
        titleShows = !hidden && title != 0 && (figure.ShowRoleTitle || title == LentTitle);
        title_go.SetActive(titleShows);
        title_lbl.Node.SetActive(false);
        title_tex.Node.SetActive(false);
        if (titleShows)
        {
            var row = JsonDB.Get_titleDB(title);
            // Some are a picture with words of their own upon it.
            if (row is { _ty_pic: not 0 }) Write(title_lbl, g.mCustomTitles[0] is { Length: > 0 } own ? own : row._t_title, 0xFFFFFF);
            Load(title_tex, row is { _ty_pic: not 0 } ? row._ty_pic.ToString() : title.ToString());
        }
        RecalculateHeadInfoRect();
    }

    public void SetOfficeTitle(int office)
    {
        var picture = JsonDB.Get_country_officeDB(office)?._playerTitle;
        officeShows = picture is not (null or "" or "0");
        office_tex.Node.SetActive(false);
        if (officeShows) Load(office_tex, picture!);
        RecalculateHeadInfoRect();
    }

    public void SetGodPowerName(int level)
    {
        Write(godPowerType_lbl, JsonDB.Get_GodPowerValueLevelDB(level)?._name ?? "", 0xFFFFFF);
        RecalculateHeadInfoRect();
    }

    private static int GodPowerOfOwn() => Me?.godPowerLevel ?? 0;

    private int OfficeOf(InterGhost g) => IsKingNpc(g.mUniqueID.QXToInt()) ? 1 : g.officeId;

    /// <summary>The plate may be somebody else's by the time that the picture is there.</summary>
    private void Load(TexturePicture target, string picture)
    {
        var owner = currentUserTempID;
        UITextureManager.Instance.LoadTexture(new UITextureParam(target.Node)
        {
            texture = target, texturePath = AssetsManager.data_TitleTexturePath + picture, isMakePixelPerfect = true,
            loadDoneAction = (_, _) =>
            {
                if (owner != currentUserTempID) return;
                target.Node.SetActive(true);
                RecalculateHeadInfoRect();
            },
        }, true);
    }
}
