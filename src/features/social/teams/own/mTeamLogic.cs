using Lantern;

namespace LogicLibrary;

public sealed class mTeamLogic
{
    /// <summary>What a team can be for.</summary>
    private const int Anything = 1, Couple = 20;

    /// <summary>The functions that Go opens, if its target is no place.</summary>
    private const int DeepMine = 1003, Battles = 1015, HermitsIsles = 1172, CoupleDungeon = 1174;

    private const int Following = 2;

    public mTeamData mTeam = null!;
    public int mGroupType;

    /// <summary>The last settings, with which the leader opens their panel.</summary>
    public S_C_Group_GET_SET_INFO? teamSet;

    /// <summary>What the team was founded for; 0 when that is settled.</summary>
    public int changeType;

    public InterGroupMember? mySelfMember;

    private readonly HashSet<long> requestMemList = [];

    private static bool Leads => InterGroupMember.mIsCommder();

    public void Awake(mTeamData host)
    {
        mTeam = host;
        CloseOutside.On(host.ZhiLingKuang, host.ZhiLingButton, () => host.ZhiLingKuang.SetActive(false));
        host.ListenToTeam(Get_Group_Member_List);
        host.Listen<S_C_Group_GET_SET_INFO?>(InterProtocol.S_C_Group_GET_SET_INFO, Group_GET_SET_INFO);
        host.Listen(InterProtocol.S_C_Group_SET, Group_SET);
        host.Listen(InterProtocol.S_C_Someone_Want_To_Join_Group, () => host.ShenQingTip.SetActive(true));
        host.Listen<long>(InterProtocol.S_C_Agree_Join_Group, Fresh_Join_List);
        host.Listen<InterApplyGroupPlayerInfo[]>(InterProtocol.S_C_Want_To_Join_List_Group, Get_Join_List);
        host.Listen(InterProtocol.cNotifyMapLeave, Close);
    }

    public void QXUIInit(object? target)
    {
        var shell = Global.uiMsgReceive!;
        if (target is int given) changeType = given;
        else if (shell.mAutoGroupChangeType > 0) changeType = shell.mAutoGroupChangeType;
        shell.mAutoGroupChangeType = 0;
        InitDefault();
        Get_Group_Member_List();
        if (Leads)
        {
            if (changeType > 0) ChangeGroupType();
            My.Session.ReqGroupList();
        }
        Group_SET();
    }

    /// <summary>With the usual limits of its new target, and open to whoever fits.</summary>
    public void ChangeGroupType() =>
        My.Session.ChangeGroupSet(changeType, InterGroupMember.LimitLevel(changeType), InterGroupMember.LimitPower(changeType), 1);

    public void InitDefault()
    {
        mySelfMember = null;
        mTeam.TargetLabel.Text = "";
        Node[] forLeaders = [mTeam.ZhiLingKuang, mTeam.ShenQingButton, mTeam.ZhiLingButton, mTeam.ShenQingTip];
        foreach (var part in forLeaders) part.SetActive(false);
        Global.SetGrey(mTeam.QianWangButtonBG, mTeam.QianWangButtonFont, true);
        mTeam.QianWangButtonFont.Text = Global.GetTip("A_go_to");
    }

    public void Get_Group_Member_List()
    {
        if (My.Session.mGroupMemberList.Find(member => member.name == My.Character.mName) is not { } me) return;
        mySelfMember = InterGroupMember.CopyTeamMember(me);
        if (!Leads) mTeam.ZhiLingKuang.SetActive(false);
        mTeam.ShenQingButton.SetActive(Leads);
        mTeam.ZhiLingButton.SetActive(Leads);
        mTeam.QianWangButtonFont.Text = Global.GetTip(Leads ? "A_go_to" : me.status == Following ? "m_11" : "mT_L_11043");
        ShowGoTo();
    }

    public void Group_GET_SET_INFO(S_C_Group_GET_SET_INFO? settings)
    {
        teamSet = settings;
        if (settings is null) return;
        mGroupType = settings.groupType;
        mTeam.TargetLabel.Text = InterGroupMember.ActivityName(mGroupType, true);
        mTeam.levelLimit_lbl.Text = settings.limitLevel > 1
            ? Global.GetTotalLevelString(settings.limitLevel, true, false, false) : Global.GetTip("mT_L_11044");
        mTeam.powerLimit_lbl.Text = settings.limitCompat >= 1 ? settings.limitCompat.ToString() : Global.GetTip("m_5");
        ShowGoTo();
    }

    public void Group_SET() => My.Session.ReqGroupSet();

    public void Get_Join_List(InterApplyGroupPlayerInfo[] players)
    {
        requestMemList.Clear();
        requestMemList.UnionWith(players.Select(player => player.rollid));
        mTeam.ShenQingTip.SetActive(requestMemList.Count > 0);
    }

    public void Fresh_Join_List(long id)
    {
        requestMemList.Remove(id);
        mTeam.ShenQingTip.SetActive(requestMemList.Count > 0);
    }

    public void TeamSet_Click() => ForLeader(() => UIManager.OpenPanel(TeamSetData.panelName, teamSet));

    public void LeaveTeam_Click() => Ask("mT_L_11048", SureLeave);

    public void Dissolve_Click() => Ask("mT_L_11049", SureDissolve);

    public void SureLeave() => My.Session.LeaveGroup();

    public void SureDissolve()
    {
        My.Session.GroupDisband();
        mTeam.ZhiLingKuang.SetActive(false);
    }

    public void OneKeyTalk_Click()
    {
        if (RecruitCall.Send()) RecruitCall.Show(mTeam.TalkBtn_spr, mTeam.TalkButtonFont);
    }

    public void ReqList_Click() => ForLeader(() => UIManager.OpenPanel(TeamReqListData.panelName));

    public void Order_Click() => ForLeader(() => mTeam.ZhiLingKuang.SetActive(!mTeam.ZhiLingKuang.ActiveSelf));

    public void StartFollow_Click()
    {
        ButtonSound();
        My.Session.GroupReqFollow();
        mTeam.ZhiLingKuang.SetActive(false);
    }

    public void StopFollow_Click()
    {
        ButtonSound();
        My.Session.GroupCancelFollow();
        mTeam.ZhiLingKuang.SetActive(false);
    }

    /// <summary>The leader goes to where the team wants to be, anybody else behind the leader.</summary>
    public void GoTo_Click()
    {
        const int Hunting = 1, Expedition = 2, Battle = 3, Immortals = 4, Lairs = 6;
        ButtonSound();
        if (mGroupType == Couple)
        {
            if (Leads) SystemOpenUtil.OpenPanel(CoupleDungeon);
            return;
        }
        if (!Leads)
        {
            if (mySelfMember?.status == Following) My.Session.GroupCancelFollow();
            else if (mySelfMember is not null) My.Session.GroupReqFollow();
            return;
        }
        switch (InterGroupMember.SmallTypeToBigType(mGroupType))
        {
            case Hunting: ToServer.group.GoToPlaceOfTeamTarget(); break;
            case Expedition:
                Close_Click();
                SystemOpenUtil.OpenPanel(DeepMine);
                break;
            case Battle when My.Session.mGroupMemberList.Count > 0:
                Close_Click();
                SystemOpenUtil.OpenPanel(Battles); // may be absent
                break;
            case Battle: Global.Alert("mT_L_11050", true); break;
            case Immortals: SystemOpenUtil.OpenPanel(HermitsIsles); break;
            case Lairs: SystemOpenUtil.OpenPanel(Functions.SecretBosses); break;
        }
    }

    public void Close_Click()
    {
        Global.CloseButtonSound();
        Close();
    }

    public void Close() => UIManager.GetInstance().Close(UIManager.WindowName);

    public void ButtonSound() => Global.OpenCloseSound();

    /// <summary>The leader of a team for anything has nowhere to go.</summary>
    private void ShowGoTo() => Global.SetGrey(mTeam.QianWangButtonBG, mTeam.QianWangButtonFont, mGroupType == Anything && Leads);

    private void ForLeader(Action action)
    {
        ButtonSound();
        if (Leads) action();
        else Global.Alert("mT_L_11047", true);
    }

    private void Ask(string question, Action yes)
    {
        ButtonSound();
        Confirm.Show(new TipParam
        {
            Width = 468, Height = 330, Title = Global.GetTip("A_U_G_P_L_10119"), Text = Global.GetTip(question),
            LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"), RCallBack = yes.Invoke,
        });
    }
}
