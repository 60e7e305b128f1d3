using Lantern;

namespace LogicLibrary;

public sealed class TeamInvitorListLogic
{
    private const int Width = 756, Height = 515;
    private const int ManyMembers = 5;

    public int minItemNum = 5;

    /// <summary>The latest first; the last ones stand for empty rows.</summary>
    public List<InterGroupInvitor> mPlayerList = [];

    public TeamInvitorListData TeamInvitorList = null!;

    private SteppedRows<InterGroupInvitor> rows = null!;

    public void Awake(TeamInvitorListData host)
    {
        TeamInvitorList = host;
        rows = new(host, host.mScroll, host.item_grid, host.playerPrefab, SetTeamObj);
        CheckPlayerPrefs();
        host.Listen<InterGroupInvitor[]>(InterProtocol.S_C_Group_Get_Invite_List, Get_Invite_List);
        host.Listen(InterProtocol.S_C_Agree_Invite_Group, Joined);
        PopupFrame.Show(host.mBG, Global.GetTip("F_invited_team"), Close, Width, Height);
        My.Session.ReqGroupInviteList();
    }

    public void CheckPlayerPrefs() => TeamInvitorList.Gou.SetActive(Preferences.GetInt(Global.GetTeamSetKey()) == 1);

    public void SetPlayerPrefs() => Preferences.SetInt(Global.GetTeamSetKey(), TeamInvitorList.Gou.ActiveSelf ? 1 : 0);

    public void Get_Invite_List(InterGroupInvitor[] invitations)
    {
        if (invitations.Length == 0)
        {
            Global.Alert("ALERT_TEAM_INVITOR_NOT_ONLINE", true);
            Close();
            return;
        }
        mPlayerList = [.. invitations.OrderByDescending(team => team.createTime)];
        for (var filler = 0; mPlayerList.Count < minItemNum; filler++) mPlayerList.Add(new InterGroupInvitor { groupId = -filler });
        rows.Show(mPlayerList);
    }

    public void SetTeamObj(Node row, InterGroupInvitor team, int index)
    {
        var (view, real) = (row.Get<TeamPlayerRow>()!, team.groupId > 0);
        row.Name = team.groupId.ToString();
        row.Find("6_Operation")!.SetActive(real);
        if (!real)
        {
            view.ShowEmpty(index);
            return;
        }
        var level = InterGroupMember.LimitLevel(team.groupType);
        var target = InterGroupMember.ActivityName(team.groupType, true) + (level > 1 ? Global.GetTip("T_I_L_L_11054", level) : "");
        var members = $"{(team.memberCount < ManyMembers ? "[FF8A70]" : "[8FDC9A]")}{team.memberCount}[-]/8";
        view.Show(team.leaderName, target, members, $"{team.compat}", index);
        view.ShowHead(team.headIconID, team.sex, team.leaderJob, team.frameID);
    }

    /// <summary>He stays asked until the server has taken him in.</summary>
    public void Operation_Click(Node? row)
    {
        Global.OpenCloseSound();
        if (row && row.Name.QXToInt() is > 0 and var team) My.Session.AgreeInviteGroup(team);
    }

    public void Gou_Click()
    {
        Global.OpenCloseSound();
        TeamInvitorList.Gou.SetActive(!TeamInvitorList.Gou.ActiveSelf);
        SetPlayerPrefs();
    }

    public void Button_Click()
    {
        Global.OpenCloseSound();
        Joined();
    }

    public void Close_Click()
    {
        Global.CloseButtonSound();
        Close();
    }

    public void Close() => UIManager.GetInstance().Close(TeamInvitorListData.panelName);

    /// <summary>The others need no answer any more.</summary>
    private void Joined()
    {
        My.Session.ClearGroupInviteList();
        Close();
    }
}
