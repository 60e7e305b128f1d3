namespace Lantern;

public sealed partial class TeamListItemData : Component
{
    public InterGroup? teamGroup;

    public void SetData(InterGroup team)
    {
        teamGroup = team;
        head.Show(team.leaderIconID, team.leaderSex, team.leaderJob, team.leaderFrameID);
        CaptName_lbl.Text = StringHelper.GetShortName(team.m_leaderName) ?? "";
        leaderLv_lbl.Text = LevelText(team.m_leaderLevel);
        level_lbl.Text = team.m_groupLv >= 2 ? LevelText(team.m_groupLv) : Global.GetTip("mT_L_11044");
        Zhanli_lbl.Text = team.m_gropupPower > 0 ? team.m_gropupPower.ToString() : Global.GetTip("m_5");
        if (JsonDB.Get_Group_configDB(team.m_groupType) is { } target)
        {
            targetName_lbl.Text = target._big_type_name;
            teamNum_lbl.Text = $"{team.m_memberCount}/{target._max_member}";
        }
        var asked = team.m_hadApply == 1;
        status_lbl.Text = Global.GetTip(asked ? "T_L_I_D_11729" : "u_35");
        Global.SetGrey(btnBG_spr, status_lbl, asked);
    }

    public void RequestClick()
    {
        if (teamGroup is not { m_groupId: > 0 }) return;
        LoggerHelper.Info("点击申请按钮");
        My.Session.JoinGroup(teamGroup.m_groupId);
    }

    public void PlaySound() => Global.OpenCloseSound();

    private static string LevelText(int level) => Global.GetTotalLevelString(level, true, false, false);
}
