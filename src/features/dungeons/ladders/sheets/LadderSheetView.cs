using LogicLibrary;

namespace Lantern;

/// <summary>Small pieces of the ladders: floors in their three states, a round, a ranking, a tower half climbed.</summary>
public sealed partial class LadderSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        for (var i = 0; i < floors.Count; i++) floors[i].Init(i + 1, 2 - i);
        number._Label.Text = "12";
        progress.ShowSpriteTower(0, "0_0_25_Half of the way is done?");
        round.Init(2);
        List<copy.RankRoleInfo> climbers =
        [
            new() { sRoleName = "Hua", nLayer = 15, nSex = 201, nCareer = 101 },
            new() { sRoleName = "Lin Qingshan", nLayer = 9, nSex = 200, nCareer = 102 },
        ];
        ExperiencePanelLogic.Instance.SetRankItemList(
            rank_tb.Node.Get<UITableAdapter>()!, rankPlayerItem_pref, climbers, rank_go, ExperiencePanelLogic.UNIT_PALACE, false);
    }
}
