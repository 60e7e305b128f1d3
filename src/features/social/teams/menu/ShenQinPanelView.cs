namespace Lantern;

/// <summary>Somebody wants to join the team, or a team wants the player. Whoever says nothing for a minute has refused.</summary>
public sealed partial class ShenQinPanelView : Component
{
    private const int Application = 0, Invitation = 1;
    private const int Pass = 0, Refuse = 1;

    public long roleId;
    public int groupId;
    public int panelType;
    public int RefreshCDTime = 60;

    /// <summary>Applicants, this one included.</summary>
    private int waiting;

    /// <summary>What the player reads and answers. The latest question is known before its names have come.</summary>
    private (int Type, long Player, int Team) shown;

    public void Init1(long roleId) => (this.roleId, panelType) = (roleId, Application);

    public void Init2(long roleId, int groupid) => (this.roleId, groupId, panelType) = (roleId, groupid, Invitation);

    /// <summary>The latest question takes the place of the one before. It shows itself when its names have come.</summary>
    internal void Ask(Action<ShenQinPanelView> about)
    {
        about(this);
        if (panelType == Application) My.Session.ReqGroupList();
        else My.Session.ReqGroupInviteList();
    }

    public void QueDiBtnClick()
    {
        Hide();
        if (shown.Type == Invitation) My.Session.AgreeInviteGroup(shown.Team);
        else My.Session.AgreeJoinGroup(shown.Player, Pass);
        HideIcon();
    }

    public void QuXiaoButnClick()
    {
        Hide();
        if (shown.Type == Invitation) My.Session.ClearGroupInviteList();
        else My.Session.AgreeJoinGroup(shown.Player, Refuse);
        HideIcon();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<InterApplyGroupPlayerInfo[]>(InterProtocol.S_C_Want_To_Join_List_Group, Get_Join_List);
        this.Listen<InterGroupInvitor[]>(InterProtocol.S_C_Group_Get_Invite_List, Get_Invite_List);
        this.Listen<long>(InterProtocol.S_C_Agree_Join_Group, player =>
        {
            if (--waiting <= 0) HideIcon();
            HideIf(shown.Type == Application && player == shown.Player);
        });
        this.Listen(InterProtocol.S_C_Agree_Invite_Group, () =>
        {
            HideIcon();
            HideIf(panelType == Invitation);
        });
        foreach (var end in TeamMemberOperateData.Ends) this.Listen(end, Hide);
    }

    private void Get_Join_List(InterApplyGroupPlayerInfo[] players)
    {
        waiting = players.Length;
        if (panelType != Application || IsListed(TeamReqListData.panelName)) return;
        if (Array.Find(players, player => player.rollid == roleId) is not { } applicant) return;
        Show(applicant.m_name, applicant.m_level, applicant.m_compat, "TEAM_ASK_APPLICANT");
    }

    private void Get_Invite_List(InterGroupInvitor[] teams)
    {
        if (panelType != Invitation || IsListed(TeamInvitorListData.panelName)) return;
        if (Array.Find(teams, team => team.groupId == groupId) is not { } team) return;
        Show(team.leaderName, team.leaderLevel, team.compat, "TEAM_ASK_INVITED");
    }

    private void Show(string name, int level, long power, string question)
    {
        var next = (panelType, roleId, groupId);
        if (content_go.ActiveSelf && next != shown) readFirst.Begin();
        shown = next;
        roleName_lbl.Text = StringHelper.GetShortName(name) ?? "";
        roleLevel_lbl.Text = Global.GetTotalLevelString(level, false);
        roleZhanLi_lbl.Text = power.ToString();
        tipslbl.Text = Global.GetTip(question);
        content_go.SetActive(true);
        UIManager.GetInstance().AddOtherPanelLayer(Node, false, 1000);
        Countdown.Start(timenum_lbl, RefreshCDTime, QuXiaoButnClick, seconds => seconds + Global.GetTip("P_S_10285"));
    }

    /// <summary>Then the list is the place to answer, and the question goes.</summary>
    private bool IsListed(string panel)
    {
        var open = UIManager.GetInstance().IsPanelDisplay(panel);
        if (open) Hide();
        return open;
    }

    private void HideIf(bool settled)
    {
        if (settled) Hide();
    }

    /// <summary>Unless others wait behind it.</summary>
    private void HideIcon()
    {
        if (panelType == Invitation || waiting <= 1) MsgDispatch.SendMsg("TeamIconIsShow", false, true);
    }

    private void Hide()
    {
        if (!content_go.ActiveSelf) return;
        UIManager.GetInstance().RemoveOtherPanelLayer(Node);
        timenum_lbl.Node.Get<Countdown>().OrNull()?.Stop();
        content_go.SetActive(false);
        // The next may come before the second tap of two.
        readFirst.Begin();
    }
}
