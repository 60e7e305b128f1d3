using Lantern.Engine;

namespace Lantern;

/// <summary>One player in the ranking of a ladder.</summary>
public sealed partial class RankPlayerItemData : Component
{
    private const int LongName = 6, Shown = 3;

    public void Init(copy.RankRoleInfo info, string layerStr)
    {
        floorLabel_lbl.Text = info.nLayer + layerStr;
        headIconBg_spr.SpriteName = Global.GetPlayerHeadIconBgName(info.nHeadBackgroundID);
        headIcon_spr.SpriteName = Global.GetPlayerHeadIconName(info.nHeadID, info.nSex, info.nCareer, false);
        var name = StringHelper.GetShortName(info.sRoleName) ?? "";
        playerName_lbl.Text = name.Length < LongName ? name : name[..Shown] + "...";
    }
}
