using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>
/// Shows the team on the main screen, and asks what only the player can answer: whether he follows, and the server's tips.
/// </summary>
public sealed class miniTeamLogic
{
    private const string ListWindow = "1182";
    private const int TipWindow = 46, TipTalk = 1;
    private const int Leader = 1;
    private const float SlideSeconds = 0.2f;
    private const int Away = -1000;
    private const int Head = 10, RowHeight = 42, MostRows = 4, Note = 84;

    public InterGroupMember? selectMember;
    public miniTeamData miniTeam = null!;
    public Vector3 curObjV3;
    public readonly List<MiniMemberData> memberDataList = [];

    private bool setAside;

    /// <summary>The last tip of the server; it is shown when it is set.</summary>
    public GroupProto.ReqTeamTip? TipParam
    {
        get;
        set
        {
            field = value;
            if (value is not null) ShowTip(value);
        }
    }

    private static List<InterGroupMember> Team => My.HasSession ? My.Session.mGroupMemberList : [];

    public void Awake(miniTeamData host)
    {
        miniTeam = host;
        host.Listen<object?>("miniTeam_Show", Show);
        host.Listen("miniTeam_Hide", Hide);
        host.Listen<InterGroupMember?>("miniTeam_Select", Select);
        host.Listen("miniTeam_HideSelect", HideSelect);
        host.Listen("miniTeam_MoveLeft", MoveLeft);
        host.Listen("miniTeam_MoveRight", MoveRight);
        host.Listen<object?>("miniTeam_SetObjPos", SetObjPos);
        host.Listen<bool>("Activity_State", ActivityStateChange);
        host.Listen(InterProtocol.S_C_Get_Group_Member_List, S_C_Get_Group_Member_List);
        foreach (var change in new[] { InterProtocol.S_C_Add_Group_Member, InterProtocol.S_C_Update_Group_Member,
            InterProtocol.S_C_Del_Group_Member, InterProtocol.cNotifyCharacterLoad })
        {
            host.Listen(change, Get_Group_Member_List);
        }
        host.Listen(InterProtocol.S_C_Leave_Group, S_C_Leave_Group);
        host.Listen(InterProtocol.S_C_Group_Leader_Follow, Group_Leader_Follow);
        host.Listen<object?>(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
        foreach (var end in new EventId[] { LocalMsgType.BACKLOGIN, LocalMsgType.BACKSELECTCHAR,
            InterProtocol.cNotifySessionClosed, InterProtocol.cNotifyMapLeave })
        {
            host.Listen(end, CloseTeam);
        }
        host.Listen<int>(InterProtocol.cResConnetSta, DisConnect);
    }

    public void Show(object? place)
    {
        curObjV3 = place is Vector3 home ? home : Vector3.Zero;
        Motion.Kill(miniTeam.content_go);
        miniTeam.content_go.SetActive(true);
        miniTeam.content_go.LocalPosition = curObjV3;
        Get_Group_Member_List();
    }

    public void Hide()
    {
        setAside = false;
        HideSelect();
        miniTeam.content_go.SetActive(false);
        LoggerHelper.Debug("组队==111");
    }

    public void Select(InterGroupMember? member)
    {
        selectMember = member;
        SetSelectKuangPos();
    }

    public void HideSelect()
    {
        selectMember = null;
        SetSelectKuangPos();
    }

    public void MoveLeft() => Slide(new(Away, curObjV3.Y, 0));

    public void MoveRight() => Slide(curObjV3);

    public void SetObjPos(object? place)
    {
        if (place is Vector3 there) miniTeam.content_go.LocalPosition = there;
    }

    /// <summary>Sent by what takes this place or gives it back. Only a team that was shown comes back.</summary>
    public void ActivityStateChange(bool show)
    {
        LoggerHelper.Debug("组队==222");
        if (!show) setAside |= miniTeam.content_go.ActiveSelf;
        miniTeam.content_go.SetActive(show && (setAside || miniTeam.content_go.ActiveSelf));
        if (show) setAside = false;
    }

    public void S_C_Get_Group_Member_List()
    {
        Get_Group_Member_List();
        // He was looking for a team, and has one.
        if (QxWindowMgrView.Instance.OrNull()?.isOpen(ListWindow) == true) S_C_Create_Group();
    }

    public void S_C_Create_Group()
    {
        CloseTeam();
        InterGroupMember.OpenTeam();
    }

    public void Get_Group_Member_List()
    {
        var alone = Team.Count == 0;
        miniTeam.tip_lbl.Node.SetActive(alone);
        miniTeam.find_go.SetActive(alone);
        // Stable, so that members keep the order of the session.
        var members = Team.OrderByDescending(member => member.type).ToArray();
        Team.Clear();
        Team.AddRange(members);
        memberDataList.Clear();
        Rows.Fill<MiniMemberData, InterGroupMember>(miniTeam.teamItem_grid, miniTeam.MiniTeamItem_pref, members, (row, member) =>
        {
            row.SetMemberData(InterGroupMember.CopyTeamMember(member), memberDataList.Count);
            memberDataList.Add(row);
        });
        var height = alone ? Note : Math.Min(members.Length, MostRows) * RowHeight + Head;
        if (miniTeam.bg_go.Height != height)
        {
            miniTeam.bg_go.Height = height;
            miniTeam.teamItem_sv.ResetPosition();
        }
        SetSelectKuangPos();
    }

    public void S_C_Leave_Group()
    {
        Get_Group_Member_List();
        CloseTeam();
    }

    /// <summary>Where the map allows teams.</summary>
    public void BG_Click()
    {
        if (Global.MapRow?._special.Contains("cannotgroup") == false) InterGroupMember.OpenTeam();
    }

    public void Group_Leader_Follow()
    {
        var leader = Team.Find(member => member.type == Leader);
        Ask(330, StringHelper.GetShortName(leader?.name) + Global.GetTip("m_T_L_11041"), () => Follow(leader?.rollid));
    }

    public void CommonLuaMsg(object? message)
    {
        if (BusParam.Get<int>(message, "windowid") != TipWindow || BusParam.Get<int>(message, "talkid") != TipTalk) return;
        TipParam = Global.ProtoDeserialize<GroupProto.ReqTeamTip>(BusParam.Get<Stream>(message, "msg"));
    }

    public void LCallBack() => Answer(TipParam?.lbtevent);

    public void RCallBack() => Answer(TipParam?.rbtevent);

    public void CloseTeam() => InterGroupMember.CloseTeam();

    public void DisConnect(int state)
    {
        if (state != 0) CloseTeam();
    }

    /// <summary>The question may be older than the team's leader. A new leader would call everybody with his answer.</summary>
    private static void Follow(long? caller)
    {
        if (Team.Find(member => member.type == Leader)?.rollid == caller) My.Session.GroupReqFollow();
        else Global.Alert("WORLD_ANSWER_LATE", true);
    }

    private static void Answer(string? text) => ToServer.chatgroup.RunButtonTextOfTeamTip(text ?? "");

    private static void Ask(int height, string text, Action yes) => Confirm.Show(new TipParam
    {
        Width = 468, Height = height, Title = Global.GetTip("A_U_G_P_L_10119"), Text = text, LButtonFont = Global.GetTip("C_cancel2"),
        RButtonFont = Global.GetTip("Sure_tip2"), RCallBack = yes.Invoke,
    });

    private void ShowTip(GroupProto.ReqTeamTip tip)
    {
        LoggerHelper.Debug("组队提示==Content-->" + tip.text);
        Confirm.Show(new TipParam
        {
            Width = 468, Height = 360, Title = Global.GetTip("A_U_G_P_L_10119"), Text = tip.text ?? "", LButtonFont = tip.lbtfont,
            RButtonFont = tip.rbtfont, LCallBack = LCallBack, RCallBack = RCallBack,
        });
    }

    private void Slide(Vector3 there)
    {
        var content = miniTeam.content_go;
        Motion.Kill(content);
        if (content.Active) Motion.Move(content, there, SlideSeconds);
        else content.LocalPosition = there;
    }

    /// <summary>Beside the row of the member whose menu is open.</summary>
    private void SetSelectKuangPos()
    {
        foreach (var row in memberDataList) row.select_spr.Node.SetActive(false);
        miniTeam.select_go.SetActive(selectMember is not null && memberDataList.Count > 0);
        if (selectMember is null || memberDataList.Count == 0) return;
        var index = Math.Max(0, Team.FindIndex(member => member.name == selectMember.name));
        miniTeam.select_go.LocalPosition = new(151, 52 - RowHeight * index, 0);
        memberDataList[index].select_spr.Node.SetActive(true);
    }
}
