using System.Numerics;
using Lantern;

namespace LogicLibrary;

public sealed class TeamMemberOperateLogic
{
    private const int FriendRelation = 100, BlacklistRelation = 20;
    private const int Leader = 1, Away = 1, Friend = 1;
    private const int EmptyHeight = 156, RowHeight = 45;

    /// <summary>Beside the figures of the team's window.</summary>
    private static readonly int[] Places = [-140, 80, 300, 96];

    /// <summary>0: from the main screen, 1: from the team's window.</summary>
    public int mType;

    public InterGroupMember? selectedMember;
    public TeamMemberOperateData TeamMemberOperate = null!;
    public MiniMemberData? miniMemberData;

    /// <summary>Asks about applications and invitations.</summary>
    public ShenQinPanelView? Data;

    private static List<InterGroupMember> Team => My.HasSession ? My.Session.mGroupMemberList : [];

    public bool inTeam => Team.Count > 0;

    public bool IsClickedSelf => selectedMember?.name == My.Character.mName;

    public bool IsClickedFriend => selectedMember?.isFriend == Friend;

    public bool IsClickedCommder => selectedMember?.type == Leader;

    public bool mIsCommder => InterGroupMember.mIsCommder();

    public int GetIndex => Math.Max(0, Team.FindIndex(member => member.name == selectedMember?.name));

    public void Awake(TeamMemberOperateData host)
    {
        (TeamMemberOperate, Data) = (host, host.popup);
        host.Listen<object?>("TeamMemberOperate_Show", Show);
        host.ListenToTeam(Refresh);
        foreach (var end in TeamMemberOperateData.Ends) host.Listen(end, Hide);
        host.Listen<long>(InterProtocol.S_C_Someone_Want_To_Join_Group, player => Data.OrNull()?.Ask(popup => popup.Init1(player)));
        host.Listen<S_C_Be_Invite_Group>(InterProtocol.S_C_Be_Invite_Group, invited =>
        {
            // Who accepts everything needs no question.
            if (Preferences.GetInt(Global.GetTeamSetKey()) == 0) Data.OrNull()?.Ask(popup => popup.Init2(invited.rollid, invited.groupId));
        });
        host.Listen<cResInfoPlayer>(InterProtocol.cResInfoPlayer, ShowMarriage);
    }

    public void Show(object? opening)
    {
        mType = BusParam.Get<int>(opening, "type");
        selectedMember = BusParam.Get<InterGroupMember>(opening, "info");
        if (BusParam.Get<MiniMemberData>(opening, "miniMemberData") is { Destroyed: false } row) miniMemberData = row;
        if (selectedMember is null) return;
        TeamMemberOperate.mMarryState.Text = "";
        My.Session.InfoPlayer(selectedMember.rollid, selectedMember.name);
        ShowMember(selectedMember);
        Open();
    }

    public void Hide()
    {
        if (!TeamMemberOperate.mObj.ActiveSelf) return;
        TeamMemberOperate.mObj.SetActive(false);
        UIManager.GetInstance().RemoveOtherPanelLayer(TeamMemberOperate.Node);
        (mType, selectedMember) = (0, null);
        MsgDispatch.SendMsg("miniTeam_HideSelect", null, true);
    }

    /// <summary>By its caption.</summary>
    public void Button_Click(Node? button)
    {
        Global.OpenCloseSound();
        if (selectedMember is { } member && button.OrNull()?.GetBelow<Label>() is { } caption) Do(caption.Text, member);
        Hide();
    }

    private static void Do(string caption, InterGroupMember member)
    {
        var session = My.Session;
        var actions = new (string Key, Action Action)[]
        {
            ("F_look", () => OpenPage(Functions.PlayerDetails, member, [])),
            ("F_pri_chat", () =>
            {
                InterGroupMember.CloseTeam();
                var about = About(member);
                (about["guildName"], about["isNear"]) = ("", false);
                ChatMessage.OpenPrivatePanel(about);
            }),
            ("T_M_O_L_11063", () => session.FriendChange(member.rollid, FriendRelation)),
            ("m_6", session.LeaveGroup),
            ("T_M_O_L_11061", () => session.GroupSetLeader(member.rollid)),
            ("T_M_O_L_11062", () => session.GroupKickMember(member.rollid)),
            ("m_10", session.GroupReqFollow),
            ("m_11", session.GroupCancelFollow),
            ("F_send_flowers", () =>
            {
                var about = About(member).ToDictionary(entry => (object)entry.Key, entry => entry.Value);
                (about["isNear"], about["isChat"]) = (false, false);
                OpenPage(Functions.Flowers, member, about);
            }),
            ("F_blacklist", () => session.FriendChange(member.rollid, BlacklistRelation)),
        };
        Array.Find(actions, action => Global.GetTip(action.Key) == caption).Action?.Invoke();
    }

    private static void OpenPage(int function, InterGroupMember member, Dictionary<object, object> data)
    {
        InterGroupMember.CloseTeam();
        SystemOpenUtil.OpenPanel(function, new Ranking3DDetailData.OpenParam
        {
            roleid = member.rollid, rank = -1, playerName = member.name, mainData = data,
        });
    }

    private static Dictionary<string, object> About(InterGroupMember member) => new()
    {
        ["job"] = member.job, ["level"] = member.level, ["name"] = member.name, ["ullRoleID"] = member.rollid, ["title"] = 0,
        ["gender"] = member.sex, ["head_icon"] = member.headIconID, ["head_bg_id"] = member.frameID, ["countryId"] = member.country,
    };

    private void ShowMember(InterGroupMember member)
    {
        var host = TeamMemberOperate;
        host.head.Show(member.headIconID, member.sex, member.job, member.frameID, member.status == Away);
        host.RoleName.Text = StringHelper.GetShortName(member.name) ?? "";
        host.level_lbl.Text = Global.WithUnit(member.level, "G_10437");
        var stage = Global.GetRebornLevel(member.level);
        host.RoleLevel.Text = stage.ToString();
        host.awakened_spr.Node.SetActive(stage > 0);
        host.RoleCountry.SpriteName = Global.SetCardNationIcon(member.country);
        var guild = member.guildName.Split('】')[^1];
        host.bangPai_lbl.Text = Global.GetTip("F_union") + (guild.Length > 0 ? guild : Global.GetTip("A_H_11413"));
        host.RoleState.Node.SetActive(member.status == Away);
    }

    private void ShowMarriage(cResInfoPlayer player)
    {
        if (player.role_id != selectedMember?.rollid) return;
        TeamMemberOperate.mMarryState.Text = Global.GetTip(player.ullMateRoleId > 0 ? "F_A_P_L_10961" : "F_A_P_L_10962");
    }

    /// <summary>Who leads and who is a friend can change while it is open.</summary>
    private void Refresh()
    {
        if (!inTeam) Hide();
        else if (selectedMember is not null && Team.Find(member => member.name == selectedMember.name) is { } known)
        {
            selectedMember = InterGroupMember.CopyTeamMember(known);
            ShowButtons();
        }
    }

    private void Open()
    {
        TeamMemberOperate.mObj.SetActive(true);
        UIManager.GetInstance().AddOtherPanelLayer(TeamMemberOperate.Node, false, 1000);
        ShowButtons();
        var place = TeamMemberOperate.mObj.LocalPosition;
        if (mType != 0)
        {
            if (GetIndex < Places.Length) place = new(Places[GetIndex], -30, -900);
        }
        else if (miniMemberData && Global.mRTAnchor is { Destroyed: false } corner)
        {
            place = new(436 - corner.Node.LocalPosition.X, corner.Node.LocalPosition.Y - 307, -900);
        }
        TeamMemberOperate.mObj.LocalPosition = place;
    }

    private void ShowButtons()
    {
        string[] captions = IsClickedSelf ? ["m_6"] :
        [
            "F_look", "F_pri_chat", "F_send_flowers", .. IsClickedFriend ? Array.Empty<string>() : ["T_M_O_L_11063"], "F_blacklist",
            .. mIsCommder ? ["T_M_O_L_11061", "T_M_O_L_11062"] : Array.Empty<string>(),
        ];
        var labels = TeamMemberOperate.ButtonFonts;
        for (var i = 0; i < labels.Count; i++)
        {
            labels[i].Text = i < captions.Length ? Global.GetTip(captions[i]) : "";
            labels[i].Node.Parent!.SetActive(i < captions.Length);
        }
        TeamMemberOperate.mGrid.Reposition();
        TeamMemberOperate.BG.Height = EmptyHeight + (captions.Length + 1) / 2 * RowHeight;
    }
}
