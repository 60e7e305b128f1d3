using System.Collections;
using GrabFlagWar;
using LogicLibrary;

namespace Lantern;

/// <summary>The flag war as a page of the battlefields.</summary>
public sealed partial class DuoQiPanelData : SignUpPageView
{
    private const string MatchEffect = "ui_effect_match";
    private const int Field = 1019, FlagModel = 40107;

    /// <summary>In the order of their columns.</summary>
    private static readonly (string Flag, string Ground, Colour Edge)[] Teams =
    [
        ("flag-red", "strip-red", ColorFormatHelper.CreateColor(150, 40, 32)),
        ("flag-blue", "strip-blue", MatchPlayerItemData.Blue),
        ("flag-green", "strip-jade", ColorFormatHelper.CreateColor(28, 104, 84)),
    ];

    public List<sSignUpPlayerInfo> PlayerInfoList = [];

    /// <summary>Of the last match.</summary>
    public int mStatus;

    public bool LoadMatchEffect;

    protected override int Help => 56;

    protected override int Activity => 9;

    protected override IEnumerable<(int Place, int Awards)> Prizes =>
        JsonDB.grab_flag_war_rank_awardDBDict.Values.Select(row => (row._rank, row._awards_front));

    public void UpdateSignUpStatus(Msg_S2C_SignUpStatus status) => ShowStatus(status.nStatus);

    public void UpdateSignUpPlayerInfo(Msg_S2C_GetSignUpPlayerInfo match)
    {
        ShowMatch(mEnterPanel);
        (mStatus, PlayerInfoList) = (match.nStatus, match.lstSignUpPlayerInfo);
        Grid[] columns = [left_tf, mid_tf, right_tf];
        foreach (var column in columns) column.Node.DestroyChildren();
        foreach (var (i, player) in PlayerInfoList.Index())
        {
            var (column, team) = (columns[i % Teams.Length], Teams[i % Teams.Length]);
            var entry = MatchPlayerItemData.Add(column, matchPlayerItem_pref);
            entry.Init(
                Global.GetPlayerHeadIconName(player.nHeadIcon, player.gender, player.nJob),
                Global.GetPlayerHeadIconBgName(player.nHeadBackground),
                player.strName ?? "", true, Global.GetJobString(player.nJob));
            entry.Wear(team.Flag, team.Ground, team.Edge);
            column.Reposition();
        }
    }

    /// <summary>For scripts.</summary>
    public void UpdateSignUpPercent(Msg_S2C_SiginUpPercent? param)
    {
        if (param is not null) mMacth.Text = param.strInfo ?? "";
    }

    public override void SetTime() => time_lbl.Text = Global.GetTip("F_C_D_11379") + OpeningTime;

    public void CreateReward(int rewardData) => ItemCell.Fill(ItemParent, Global.ParseAwardMsg(rewardData));

    public void LoadEffect() => Effects.Play(MatchEffect, matchEffect_tf);

    protected override void SignUp() => ToServer.grab_flag_war.LookForMatch(new());

    protected override void StopSearch() => ToServer.grab_flag_war.StopLookingForMatch(new());

    protected override void Invite() => ToServer.grab_flag_war.InviteOthers(new());

    protected override Routine CountSearch() => StartRoutine(MatchingCountDown(SearchSeconds));

    protected override void SearchEnded()
    {
        base.SearchEnded();
        UIManager.GetInstance().CloseAll();
    }

    protected override void Entered() => SystemOpenUtil.EnterActivity(Field);

    protected override void OnCreate()
    {
        this.Listen<Msg_S2C_GetSignUpPlayerInfo>(DuoQiPanelLogic.DuoQiPanelData_UpdateSignUpPlayerInfo, UpdateSignUpPlayerInfo);
        this.Listen<Msg_S2C_SignUpStatus>(DuoQiPanelLogic.DuoQiPanelData_UpdateSignUpStatus, UpdateSignUpStatus);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (JsonDB.Get_grab_flag_war_configDB(1) is { } row) CreateReward(row._awards_front);
        if (LoadMatchEffect) LoadEffect();
        UI3DModelMgr.Pool(flag_spr.Node).OrNull()?.LoadOtherModel(new PlayerSculptParam { instanceID = FlagModel });
    }

    private IEnumerator MatchingCountDown(int time)
    {
        for (; time >= 0; time--)
        {
            mMacth.Text = Global.GetTip("TIP_MATCHING_COUNTDOWN", time);
            yield return DelayWaitCache.Delay_1;
        }
    }
}
