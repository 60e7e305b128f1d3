/*
 * Shows one land on the page of a nation and opens its map on a click. InitMap dresses the view
 * for a row and keeps it in mMapData, which the mark and the click go by later, so a view can be
 * reused for another land. Click sends the map's id to the panel, or tells the level that is
 * needed.
 */
namespace Lantern;

/// <summary>A land on the page of its nation, with a little picture of it.</summary>
public sealed partial class WorldClickView : Component
{
    /// <summary>The share of the land's width around its middle.</summary>
    private const float Shown = 0.55f;

    private worldmapDB? mMapData;

    public worldmapDB? GetSelfMapData => mMapData;

    private static int Level => Global.mInterClient.OrNull()?.mMainCharacter?.mLevel ?? 0;

    public void InitMap(worldmapDB row)
    {
        mMapData = row;
        Node.LocalPosition = new(row._trans_x, row._trans_y, 0);
        Node.Name = $"{row._srcmapid}_{row._mapname}";
        mNameLab.Text = row._mapname;
        mIconSpr.SpriteName = row._cloud_range;
        ShowIconSprEff(row);
        var closed = Level < row._need_level;
        Global.SetGrey(ground_tex, closed);
        ground_tex.Colour = Colour.White.WithAlpha(closed ? 0.3f : 1);
        mLevelLab.Node.SetActive(closed);
        mLevelLab.Text = Global.GetTip("WorldClickView_1", row._need_level);
        // The height's share follows the widget's shape, so a square picture is not stretched: at
        // 200 by 100 the cut runs from 0.225 to 0.775 across and from 0.2825 to 0.5575 up.
        var (across, up) = (Shown / 2, Shown / 2 * ground_tex.Height / ground_tex.Width);
        ground_tex.Uv = new(0.5f - across, 0.42f - up, 0.5f + across, 0.42f + up);
        // Stays last, since a land without a picture leaves here and keeps the texture the view
        // has.
        if (JsonDB.Get_mapinfoDB(row._srcmapid) is not { _map_pic_name.Length: > 0 } map) return;
        var path = AssetsManager.data_mmPath + map._map_pic_name;
        UITextureManager.Instance.LoadTexture(new UITextureParam(ground_tex.Node) { texture = ground_tex, texturePath = path }, true);
    }

    public void ShowIconSprEff(worldmapDB row) => mIconEffSpr.SpriteName = row._cloud_rangeEff;

    public void ShowSelectEffect(string mapId) => mIconEffSpr.Node.SetActive(mMapData?._srcmapid == mapId);

    public void PlaySound() => Global.OpenCloseSound();

    public void Click()
    {
        PlaySound();
        if (mMapData is not { } city) return;
        // The level is read anew, so a land can open after a level gained since InitMap, even
        // while it is still drawn grey.
        if (Level >= city._need_level) MsgDispatch.SendMsg("npcMap_ClickCity", city._srcmapid);
        else Global.Alert(Global.GetTip("L_M_L_10821") + Global.GetTotalLevelString(city._need_level, true, false, false));
    }
}
