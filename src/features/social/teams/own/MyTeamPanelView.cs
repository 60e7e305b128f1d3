namespace Lantern;

/// <summary>Eight cards: the members of the player's team, and the places that are free.</summary>
public sealed partial class MyTeamPanelView : CustomBehavior
{
    private const int Nobody = -1;

    public readonly List<MemberInfoView> membersItem_list = [];

    public S_C_Group_GET_SET_INFO? teamSet;

    /// <summary>Made when it is first asked for.</summary>
    public Node? memberinfo;

    private readonly HashSet<long> requestMemList = [];

    /// <summary>An empty place.</summary>
    public static InterGroupMember SetNullMeber() => new()
    {
        rollid = Nobody, type = Nobody, level = Nobody, status = Nobody, isFriend = Nobody,
    };

    /// <summary>What a team is good for.</summary>
    public void AddMemberClick()
    {
        PlaySound();
        if (memberinfo) memberinfo.SetActive(!memberinfo.ActiveSelf);
        else
        {
            memberinfo = Memberinfo_pre.Copy(Node);
            memberinfo.SetActive(true);
            CloseOutside.On(memberinfo, info_go, () => memberinfo.SetActive(false));
        }
    }

    public void Talk_Click()
    {
        if (RecruitCall.Send()) RecruitCall.Show(TalkBtn_spr, TalkButtonFont);
    }

    /// <summary>Whether whoever fits is taken without asking; the limits stay.</summary>
    public void IsInvite()
    {
        if (!InterGroupMember.mIsCommder()) Global.Alert("team_2", true);
        else if (teamSet is { } now)
        {
            duihaoSpr.Node.SetActive(!duihaoSpr.Node.ActiveSelf);
            My.Session.ChangeGroupSet(now.groupType, now.limitLevel, (int)now.limitCompat, duihaoSpr.Node.ActiveSelf ? 1 : 0);
        }
    }

    public void ReqList_Click()
    {
        PlaySound();
        if (!InterGroupMember.mIsCommder())
        {
            Global.Alert("mT_L_11047", true);
            return;
        }
        UIManager.OpenPanel(TeamReqListData.panelName);
        MsgDispatch.SendMsg("TeamIconIsShow", false, true);
    }

    public void LeaveTeam_Click()
    {
        PlaySound();
        Confirm.Show(new TipParam
        {
            Width = 580, Height = 347, Title = Global.GetTip("A_U_G_P_L_10119"), Text = Global.GetTip("mT_L_11048"),
            LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"), RCallBack = SureLeave,
        });
    }

    public void SureLeave() => My.Session.LeaveGroup();

    /// <summary>For scripts.</summary>
    public void GuanBibtn_click()
    {
        PlaySound();
        QxMenuControllerView.Instance.OrNull()?.Close();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.ListenToTeam(FreshMemberList);
        this.Listen(InterProtocol.S_C_Leave_Group, () => InterGroupMember.CloseTeam(TeamReqListData.panelName));
        this.Listen<S_C_Group_GET_SET_INFO?>(InterProtocol.S_C_Group_GET_SET_INFO, settings =>
        {
            teamSet = settings;
            duihaoSpr.Node.SetActive(settings?.autoAgree == 1);
        });
        this.Listen(InterProtocol.S_C_Someone_Want_To_Join_Group, () => ShenQingTip.SetActive(true));
        this.Listen<InterApplyGroupPlayerInfo[]>(InterProtocol.S_C_Want_To_Join_List_Group, Get_Join_List);
        this.Listen<long>(InterProtocol.S_C_Agree_Join_Group, Fresh_Join_List);
        this.Listen<bool>("MyTeamPanelShenQingTip", ShenQingTip.SetActive);
        var (money, amount) = RecruitCall.Cost;
        cost_go.SetActive(amount > 0);
        if (amount > 0) PriceTag.ShowCost(cost_go, money, amount);
        FreshMemberList();
        My.Session.ReqGroupMemberList();
    }

    protected override void OnEnable()
    {
        ShenQingTip.SetActive(requestMemList.Count > 0);
        My.Session.ReqGroupSet();
        RecruitCall.Show(TalkBtn_spr, TalkButtonFont);
    }

    private void FreshMemberList()
    {
        const int Places = 8;
        var members = My.Session.mGroupMemberList;
        teamMemberNum_lbl.Text = Global.GetTip("team_1", members.Count);
        // Whoever has handed over the lead has nobody to answer.
        if (!InterGroupMember.mIsCommder()) Get_Join_List([]);
        membersItem_list.Clear();
        Rows.Fill<MemberInfoView, InterGroupMember>(teamItem_grid, RoleItem_pre,
            members.Concat(Enumerable.Repeat(SetNullMeber(), Places)).Take(Places), (card, member) =>
            {
                card.Init(member, this);
                membersItem_list.Add(card);
            });
    }

    private void Get_Join_List(InterApplyGroupPlayerInfo[] players)
    {
        requestMemList.Clear();
        requestMemList.UnionWith(players.Select(player => player.rollid));
        ShenQingTip.SetActive(requestMemList.Count > 0);
    }

    private void Fresh_Join_List(long id)
    {
        requestMemList.Remove(id);
        ShenQingTip.SetActive(requestMemList.Count > 0);
        if (requestMemList.Count == 0) InterGroupMember.CloseTeam(TeamReqListData.panelName);
    }
}
