using EscortPrincess;

namespace Lantern;

// The result of an escort.
public sealed partial class WarEndPanelView
{
    public S_C_KillEnemyRank? princessResultInfo;
    public RankStu? princessMyRankInfo;

    private void ShowEscort(S_C_KillEnemyRank escort)
    {
        princessResultInfo = escort;
        var (left, right, nation) = (escort.offensiveInfo!, escort.defenderInfo!, My.Character.mNation);
        var isLeft = left.nCountryId == nation;
        CreatePrincessRankItem(left.list, lItem_tf, isLeft ? escort.nMyRank : 0);
        CreatePrincessRankItem(right.list, rItem_tf, isLeft ? 0 : escort.nMyRank);
        (lkillNum, rKillNum) = (left.nTotalKillNum, right.nTotalKillNum);
        ShowSides(left.nCountryId, right.nCountryId);
        downTip_lbl.Text = Global.GetTip("P&W_E_P&4");
        ShowTotals(escort.nWinCountry == nation ? Victory : Defeat, escort.nUseTime);
        CreateMyItem(own => own.SetPrincessInfo(princessMyRankInfo));
    }

    private void CreatePrincessRankItem(List<RankStu> list, Grid grid, int myRank)
    {
        list.Sort((one, other) => one.nRank.CompareTo(other.nRank));
        Rows.Fill<warEndRoleItemView, RankStu>(grid, item_pref, list, (row, entry) => row.SetPrincessInfo(entry));
        princessMyRankInfo ??= list.Find(entry => entry.nRank == myRank);
    }
}
