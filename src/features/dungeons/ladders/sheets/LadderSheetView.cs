using LogicLibrary;

namespace Lantern;

/// <summary>Small pieces of the ladders: chests in their three states, a round, a ranking.</summary>
public sealed partial class LadderSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        for (var i = 0; i < chests.Count; i++)
        {
            chests[i].GetData($"{10 * (i + 1)}");
            chests[i].SetState(2 - i, new JingYanPanelData(), "");
        }
        round.Init(2);
        List<copy.RankRoleInfo> climbers =
        [
            new() { sRoleName = "Hua", nLayer = 15, nSex = 201, nCareer = 101 }, new() { sRoleName = "Lin Qingshan", nLayer = 9, nSex = 200, nCareer = 102 },
        ];
        ExperiencePanelLogic.Instance.SetRankItemList(
            rank_tb.Node.Get<UITableAdapter>()!, rankPlayerItem_pref, climbers, rank_go, ExperiencePanelLogic.UNIT_PALACE, false);
    }
}
