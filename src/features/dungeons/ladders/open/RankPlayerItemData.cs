namespace Lantern;

/// <summary>One player in the ranking of a ladder.</summary>
public sealed partial class RankPlayerItemData : Component
{
    /// <summary>In half widths: a Chinese character is two.</summary>
    private const int LongName = 12, Shown = 6;

    public void Init(copy.RankRoleInfo info, string layerStr)
    {
        floorLabel_lbl.Text = Global.Counted(info.nLayer, layerStr);
        headIconBg_spr.SpriteName = Global.GetPlayerHeadIconBgName(info.nHeadBackgroundID);
        headIcon_spr.SpriteName = Global.GetPlayerHeadIconName(info.nHeadID, info.nSex, info.nCareer, false);
        var name = StringHelper.GetShortName(info.sRoleName) ?? "";
        playerName_lbl.Text = StringHelper.GetCharNum(name) < LongName ? name : StringHelper.SubCNstring(name, Shown) + "...";
    }
}
