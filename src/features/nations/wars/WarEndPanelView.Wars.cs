using CampWar;
using Country;

namespace Lantern;

// The results of the wars.
public sealed partial class WarEndPanelView
{
    private const int LeaveSeconds = 30;

    /// <summary>The way of flying that leads out of a battle.</summary>
    private const int Home = 10;

    public s_c_country_war_end_panel? Info;
    public RoleInfo? mInfo;
    public S_C_EndDisplay? campWarInfo;
    public RankPlayerNode? myCampWarInfo;
    public int mMyRank;
    public DelayedCall? countTimeCor;

    /// <summary>Out of the battle: the map takes the panel along.</summary>
    public void ExitClick()
    {
        countTimeCor?.Cancel();
        DisplayMap.mContinuFindRoud = "";
        DisplayMap.lastEnermyCountryLoadData.Reset();
        DisplayMap.mIsCrossAuto = false;
        DisplayMap.mTarget.OrNull()?.StopMove();
        My.Session.Fly("any", 0, 0, 1, "", Home);
    }

    private void ShowNations(s_c_country_war_end_panel war)
    {
        Info = war;
        lkillNum = CreateItem(war.atkCountryRank, lItem_tf);
        rKillNum = CreateItem(war.defCountryRank, rItem_tf);
        ShowSides(war.atkCid, war.defCid);
        downTip_lbl.Text = Global.GetTip("P&W_E_P&2");
        var loser = war.winCid == war.atkCid ? war.defCid : war.atkCid;
        ShowTotals(WarSides.IsOurs(war.winCid, loser) ? Victory : Defeat, war.useTime);
        CreateMyItem(own => own.SetInfo(mInfo, mMyRank));
    }

    private int CreateItem(List<RoleInfo> list, Grid grid)
    {
        Rows.Fill(grid, item_pref, list.Take(MostRows), (row, role, i) => row.Get<warEndRoleItemView>()!.SetInfo(role, i));
        var own = list.FindIndex(role => role.roleId == (ulong)My.Character.roleID);
        if (mInfo is null && own >= 0) (mInfo, mMyRank) = (list[own], own);
        return list.Sum(role => role.killNum);
    }

    private void ShowCamps(S_C_EndDisplay war)
    {
        campWarInfo = war;
        myCampWarInfo = war.selfRank;
        mMyRank = war.selfRank?.nRank ?? 0;
        var (left, right) = (war.nDeclareCountryId, 0);
        foreach (var side in war.rankList)
        {
            var declared = side.nCountryId == left;
            var (rows, fighters) = (declared ? lItem_tf : rItem_tf, side.plyList.Take(MostRows));
            Rows.Fill(rows, item_pref, fighters, (row, player, i) => row.Get<warEndRoleItemView>()!.SetCampWarInfo(player, i));
            if (declared) lkillNum = side.nTotalKillNum;
            else (rKillNum, right) = (side.nTotalKillNum, side.nCountryId);
        }
        ShowSides(left, right);
        downTip_lbl.Text = Global.GetTip("P&W_E_P&2");
        var terms = JsonDB.Get_CampWarPublicCfgDB(1);
        var (title, award) = war.nWinCountry switch
        {
            0 => (Draw, terms?._campWar_dogfall_show),
            var winner when winner == My.Character.mNation => (Victory, terms?._campWar_win_show),
            var winner when winner == My.Character.mAllyNation => (Victory, terms?._campWar_ally_show),
            _ => (Defeat, terms?._campWar_fail_show),
        };
        ShowTotals(title, war.nCostTime);
        ItemCell.Fill(reward_grid, Global.ParseAwardMsg(award ?? 0).Select(one => new UtilItemParam
        {
            mTypeID = one.typeId, mZipNum = one.num, mAlwaysShowNum = true,
        }));
        reward_sv.ResetPosition();
        CreateMyItem(own => own.SetCampWarInfo(myCampWarInfo, mMyRank - 1));
        CountDown(LeaveSeconds);
    }

    private void CountDown(int seconds)
    {
        if (seconds < 1)
        {
            ExitClick();
            return;
        }
        countTime_lbl.Text = $"[D32F1D]{seconds}[F1F0D6]{Global.GetTip("P&G_I_E&1")}";
        countTimeCor = this.After(1, () => CountDown(seconds - 1));
    }
}
