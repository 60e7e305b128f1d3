using EscortPrincess;
using Lantern.Engine;

namespace Lantern;

/// <summary>How a war between two nations has ended, with those who fought in it.</summary>
public sealed partial class WarEndPanelView : CustomBehavior
{
    private const string Ours = "img_gzjs_bficon", Theirs = "img_gzjs_dficon";

    public S_C_KillEnemyRank? princessResultInfo;
    public RankStu? princessMyRankInfo;
    public int lkillNum, rKillNum;

    public override void Init(object? param)
    {
        if (param is S_C_KillEnemyRank { offensiveInfo: not null, defenderInfo: not null } escort) ShowEscort(escort);
    }

    /// <summary>Only the result of an escort closes by a touch.</summary>
    public void MaskClick()
    {
        if (princessResultInfo is null) return;
        UIManager.GetInstance().Close("warendpanel");
        ToServer.Country.NationWarPanel();
        Global.OpenCloseSound();
    }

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
        title_spr.SpriteName = escort.nWinCountry == nation ? "img_shengli" : "img_shibai";
        ShowTotals(escort.nUseTime);
        if (Global.AddWidget<warEndRoleItemView>(myRank_tf, item_pref) is not { } own) return;
        own.Node.SetActive(true);
        own.SetPrincessInfo(princessMyRankInfo);
    }

    private void CreatePrincessRankItem(List<RankStu> list, Grid grid, int myRank)
    {
        list.Sort((one, other) => one.nRank.CompareTo(other.nRank));
        Rows.Fill<warEndRoleItemView, RankStu>(grid, item_pref, list, (row, entry) => row.SetPrincessInfo(entry));
        princessMyRankInfo ??= list.Find(entry => entry.nRank == myRank);
    }

    private void ShowSides(int left, int right)
    {
        lNation_spr.SpriteName = Global.SetCardNationIcon(left);
        rNation_spr.SpriteName = Global.SetCardNationIcon(right);
        (lState_spr.SpriteName, rState_spr.SpriteName) = My.Character.mNation == left ? (Ours, Theirs) : (Theirs, Ours);
    }

    private void ShowTotals(int seconds)
    {
        time_lbl.Text = Global.GetTip("USETIME") + TimeFormatHelper.Second2Display(seconds);
        lKillNum_lbl.Text = "/" + Global.GetTip("N_K_N", lkillNum);
        rKillNum_lbl.Text = Global.GetTip("N_K_N", rKillNum) + "/";
    }
}
