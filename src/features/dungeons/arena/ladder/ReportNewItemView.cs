using Arena;

namespace Lantern;

/// <summary>One duel: against whom, who won, and how far that moved him.</summary>
public sealed partial class ReportNewItemView : Component
{
    public const string stateBgName1 = "img_dzjl_gjf", stateBgName2 = "img_dzjl_fsf";
    public const string resultIconName1 = "img_gz_slxbq", resultIconName2 = "img_gz_sbxbq";
    public const string jianTouName1 = "img_jiantou3", jianTouName2 = "img_jiantou4";

    private const int Minute = 60, Hour = 3600, Day = 86400;

    /// <param name="t">Seconds since then.</param>
    public static string GetReportChallengeTime(int t) => t switch
    {
        >= Day => t / Day + Global.GetTip("T_F_H_10531"),
        >= Hour => t / Hour + Global.GetTip("T_F_H_10532"),
        >= Minute => t / Minute + Global.GetTip("T_F_H_10533"),
        < 1 => Global.GetTip("A_P_L_10551"),
        _ => t + Global.GetTip("A_P_L_10550"),
    };

    public void InitShowInfo(sArenaHisInfo data, ScrollView uIScrollView)
    {
        var self = My.Character.mName;
        var won = self == data.strWinerName;
        head.Show(data.nOpponentHeadID, data.nOpponentGender, data.nOpponentJob, data.nOpponentHeadBgID);
        countryIcon_spr.SpriteName = Global.GetCountryIconName(data.nOpponentCountry);
        stateBg_spr.SpriteName = self == data.strAttackName ? stateBgName1 : stateBgName2;
        resultIcon_spr.SpriteName = won ? resultIconName1 : resultIconName2;
        playerName_lbl.Text = StringHelper.GetShortName(won ? data.strLoserName : data.strWinerName) ?? "";
        level_lbl.Text = Global.GetTip("ArenaPanel_Tip_1", data.nOpponentLevel);
        time_lbl.Text = GetReportChallengeTime(data.nBattleTime);
        Node.Need<DragScroll>().ScrollView = uIScrollView;
        var swapped = data.nIsExchangeRank != 0;
        jianTou_spr.Node.SetActive(swapped);
        jianTou_spr.SpriteName = won ? jianTouName1 : jianTouName2;
        rank_lbl.Text = swapped ? Global.GetTip("ArenaPanel_Tip_2", Math.Abs(data.nWinerRank - data.nLoserRank)) : "";
    }
}
