using DataLibrary;
using Lantern;

namespace LogicLibrary;

/// <summary>Opens the prompt with the leader's call and sends the answer. Only the server closes it, or the end of the team.</summary>
public sealed class TeamInFBTipLogic
{
    private const int MineWindow = 28, RaidWindow = 1018;
    private const int Refuse = 1, Enter = 2, Buy = 3;
    private const int Connected = 0, Away = 1;
    private const string Tick = "img_duihao", Blank = "null";
    private const float Dim = 150 / 255f;

    public TeamInFBTipData? TeamInFBTip;

    /// <summary>0: the mine, with entries for sale; 1: any other.</summary>
    public int fbType;

    /// <summary>Role ids of those who have agreed.</summary>
    public readonly List<string> hasGouMember = [];

    private bool sellsEntry;
    private readonly ListenerSet listeners;

    public TeamInFBTipLogic() => listeners = new()
    {
        { "TeamInFBTip_Awake", Awake }, { "TeamInFBTip_OnDestroy", () => listeners!.End() },
        { "MiniMember_Button1_Click", Button1_Click }, { "MiniMember_BuyClick", BuyClick }, { "MiniMember_Button3_Click", Button3_Click },
        { InterProtocol.S_C_Get_Group_Member_List, FreshMemberList }, { InterProtocol.S_C_Add_Group_Member, FreshMemberList },
        { InterProtocol.S_C_Update_Group_Member, FreshMemberList }, { InterProtocol.S_C_Del_Group_Member, FreshMemberList },
        { InterProtocol.S_C_Leave_Group, Close }, { InterProtocol.cResCommonLuaMsg, CommonLuaMsg },
        { InterProtocol.cNotifySessionClosed, Close }, { InterProtocol.cResConnetSta, DisConnect },
        { LocalMsgType.BACKLOGIN, Close }, { LocalMsgType.BACKSELECTCHAR, Close },
    };

    private static List<InterGroupMember> Team => My.HasSession ? My.Session.mGroupMemberList : [];

    public void Button1_Click(object? param) => SendLuaMsg(Refuse);

    public void Button3_Click(object? param) => SendLuaMsg(Enter);

    public void BuyClick(object? param)
    {
        if (sellsEntry) SendLuaMsg(Buy);
    }

    public void SendLuaMsg(int nAnswer)
    {
        if (fbType != 0) InstanceDungeonViewData.Instance.Send_TeameMemberAnswer(nAnswer);
        else ToServer.zdfb.AnswerLeaderCall(new() { nAnswer = nAnswer });
    }

    public void CommonLuaMsg(object? param)
    {
        if (!TeamInFBTip) return;
        switch (BusParam.Get<int>(param, "windowid"), BusParam.Get<int>(param, "talkid"))
        {
            case (MineWindow, 100): Show(Read<Zdfb.S2CLeaderWantEnter>(param)); break;
            case (RaidWindow, 200): Show(Read<GroupCopy.S2CLeaderWantEnter>(param)); break;
            case (RaidWindow, 300):
                hasGouMember.Add(Read<GroupCopy.S2CMemberAnswer>(param)?.strMemberRoleID ?? "");
                ChangeGou();
                break;
            case (MineWindow, 201) or (RaidWindow, 201 or 400): Close(); break;
        }
    }

    public void Show(Zdfb.S2CLeaderWantEnter? info)
    {
        if (info is null || TeamInFBTip is not { } host) return;
        Show(0, info.strCopyName, info.nLeftTime);
        sellsEntry = info.bCanBuy;
        Global.SetGreyRecursively(host.buy_go, !sellsEntry);
        host.Tip1.Text = Global.GetTip("T_I_FBT_L_11052") + info.strFreeNum;
        host.Tip2.Text = info.bCanBuy ? Global.GetTip("T_I_FBT_L_11053") + info.strHelpNum : "";
    }

    public void Show(GroupCopy.S2CLeaderWantEnter? info)
    {
        if (info is null || TeamInFBTip is not { } host) return;
        Show(1, info.strCopyName, info.nLeftTime);
        (host.Tip1.Text, host.Tip2.Text) = ("", "");
    }

    /// <summary>Ticks, and no second answer for whoever has given his.</summary>
    public void ChangeGou()
    {
        if (TeamInFBTip is not { } host) return;
        for (var i = 0; i < host.Member.Count; i++) host.Gou[i].SpriteName = hasGouMember.Contains(host.Member[i].Name) ? Tick : Blank;
        var answered = hasGouMember.Contains(My.Character.roleID.ToString());
        Global.SetGrey(host.Button1BG, host.Button1Font, answered);
        Global.SetGrey(host.Button2BG, host.Button2Font, answered);
    }

    public void FreshMemberList(object? param)
    {
        if (TeamInFBTip is not { } host) return;
        for (var i = 0; i < host.Member.Count; i++)
        {
            var member = Team.ElementAtOrDefault(i);
            host.Member[i].Name = member?.rollid.ToString() ?? Blank;
            host.Name[i].Text = member is null ? "" : StringHelper.GetShortName(member.name) ?? "";
            host.Photo[i].SpriteName =
                member is null ? Blank : Global.GetPlayerHeadIconName(member.headIconID, member.sex, member.job, false);
            host.State[i].Node.SetActive(member?.status == Away);
            SettingHeadBgState(i, member is not null);
            SettingHeadKuangIcon(i, member);
        }
        ChangeGou();
    }

    public void SettingHeadKuangIcon(int index, InterGroupMember? member)
    {
        if (TeamInFBTip is not { } host) return;
        host.HeadKuangSprList[index].Node.SetActive(member is not null);
        if (member is not null) host.HeadKuangSprList[index].SpriteName = Global.GetPlayerHeadIconBgName(member.frameID);
    }

    public void SettingHeadBgState(int index, bool bgState)
    {
        if (TeamInFBTip is not { } host) return;
        host.PhotoBg[index].Alpha = bgState ? 1 : Dim;
        host.NoMemberTip[index].SetActive(!bgState);
    }

    /// <summary>For scripts: all places as if they were free.</summary>
    public void InitHeadBgState()
    {
        for (var i = 0; i < TeamInFBTip!.Member.Count; i++) SettingHeadBgState(i, false);
    }

    /// <summary>Refuses, and hides.</summary>
    public void Close()
    {
        SendLuaMsg(Refuse);
        Close(null);
    }

    public void Close(object? param)
    {
        if (TeamInFBTip is not { Destroyed: false } host) return;
        host.mObj.SetActive(false);
        StopBar(host);
    }

    public void DisConnect(object? state)
    {
        if (state is not Connected) Close(null);
    }

    private static void StopBar(TeamInFBTipData host)
    {
        if (host.Bar.Node.Get<TweenFill>() is { } tween) tween.Enabled = false;
    }

    private static T? Read<T>(object? param) where T : ProtoRecord, new() => Global.ProtoDeserialize<T>(BusParam.Get<Stream>(param, "msg"));

    private void Awake(object? param)
    {
        if (TeamInFBTip || param is not TeamInFBTipData host) return;
        TeamInFBTip = host;
        Close(null);
        FreshMemberList(null);
    }

    private void Show(int type, string? dungeon, int seconds)
    {
        var host = TeamInFBTip!;
        // Whoever is writing keeps his words; the call stands over them.
        UIManager.GetInstance().CloseAll(ChatMessage.PanelName);
        UIManager.GetInstance().ChangeSpecificLayer(host.Node, UILayerType.Foreground);
        if (QxWindowMgrView.Instance is { Destroyed: false } window) window.Close();
        // A question left open would hide the call until its time is up.
        Confirm.Close();
        fbType = type;
        // Of a team's dungeon only the call tells the name.
        InstanceDungeonViewData.InstanceDungeonName = dungeon ?? "";
        hasGouMember.Clear();
        host.mObj.SetActive(true);
        host.buy_go.SetActive(type == 0);
        host.btn_grid.Reposition();
        host.Title.Text = Global.GetTip("T_I_FBT_L_11051", dungeon ?? "");
        StopBar(host);
        host.Bar.FillAmount = 1;
        TweenFill.Begin(host.Bar.Node, seconds, 0);
        FreshMemberList(null);
    }
}
