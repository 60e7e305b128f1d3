namespace Lantern;

/// <summary>A rank in the list of its line.</summary>
public sealed partial class GongMingItemView : Component
{
    public const string selectBgName = "img_gwsj_gwd_xz", unLockName = "img_gwsj_gwd2", lockName = "img_gwsj_gwd";

    public int curKey;

    /// <summary>The line and the level, for scripts.</summary>
    public string curKeyStr = "";

    public void InitInfo(bool unLockIs, achieve_amuletDB row, string keyTypeStr, bool curShowIs)
    {
        (curKey, curKeyStr) = (row._level, $"{keyTypeStr}={row._level}");
        SettingIcon(row);
        name_lbl.Text = row._name;
        name_lbl.Colour = ColorFormatHelper.GetRBGColorByQuality(row._quality, false, true);
        need_lbl.Text = row._need_ach_point < 1 ? Global.GetTip("RANKS_FIRST")
            : $"{row._need_ach_point} {JsonDB.Get_itemdefDB(row._cost_item_id)?._name}";
        UpdateClickState(unLockIs && curShowIs, unLockIs);
        Global.SetGrey(img_gmzfp_spr, !unLockIs);
        curShowObj.SetActive(curShowIs);
    }

    public void SettingIcon(achieve_amuletDB? row) => Icon.Set(img_gmzfp_spr, row?._icon ?? "");

    public void UpdateClickState(bool curIsClick, bool unLockIs)
    {
        select_spr.SpriteName = curIsClick ? selectBgName : "";
        bg_spr.SpriteName = unLockIs ? unLockName : lockName;
    }

    private void FreshPanle() => Node.GetAbove<GongMingPanelData>()!.RefreshGuanZhiShowInfo(curKey);
}
