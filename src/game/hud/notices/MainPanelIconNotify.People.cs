namespace Lantern;

/// <summary>Friends, teams, guilds, letters and trade.</summary>
public sealed partial class MainPanelIconNotify
{
    private const int NoTeam = -1;
    private const int Invitation = 0;
    private const int JoinRequest = 1;
    private const float TradeSeconds = 15;

    public static readonly List<Dictionary<string, object>> FriendApplys = [];

    /// <summary>Somebody invites the player, or wants to join him.</summary>
    public int TeamTipType = NoTeam;

    private object? mPrivateChatParam;
    private guildpack.S_C_UpdateInviteJoinGuildData? invitation;
    private DelayedCall? tradeOver;

    /// <summary>Letters are unread, also after a tap has taken their icon away.</summary>
    public bool showEmail { get; private set; }

    public void ShowFriendIcon(bool show) => Show(FriendIcon, show);

    public void OpenFriend()
    {
        Global.OpenCloseSound();
        UIManager.OpenPanel("friendapplypanel", "");
    }

    public void OpenPrivatePanel() => Open(mPrivateMessageIcon, () => SystemOpenUtil.OpenPanel(Functions.Whispers, mPrivateChatParam));

    public void OpenEmail() => Open(mEmailIcon, () => SystemOpenUtil.OpenPanel(Functions.Mail));

    public void ShowTeamIcon(int type)
    {
        TeamTipType = type;
        Show(mTeamIcon, true);
    }

    public void HideTeamIcon()
    {
        TeamTipType = NoTeam;
        Show(mTeamIcon, false);
    }

    public void OpenTeamInvitor()
    {
        Global.OpenCloseSound();
        if (TeamTipType != NoTeam) UIManager.OpenPanel(TeamTipType == JoinRequest ? "teamreqlist" : "teaminvitorlist");
        HideTeamIcon();
    }

    public void ShowTransactionIcon()
    {
        ShowTransaction(true);
        tradeOver?.Cancel();
        tradeOver = After(TradeSeconds, DelayCloseTransactionIcon);
    }

    public void OnTransactionClick() => Open(mTransactionIcon, () => Global.uiMsgReceive.OrNull()?.OtherPlayerTradeInvite());

    public void OnClickJoinGuildBtn() => SystemOpenUtil.OpenPanel(Functions.Guild);

    /// <summary>The icon stays until every invitation is answered.</summary>
    public void OnClickInviteJoinGuildBtn()
    {
        Global.OpenCloseSound();
        UIManager.OpenPanel("invitejoinguildpanel", invitation);
    }

    public void ShowTransaction(bool show) => Show(mTransactionIcon, show);

    public void ColseFriendTipOrNot()
    {
        if (FriendApplys.Count == 0) ShowFriendIcon(Global.uiMsgReceive is { Destroyed: false, mAllReqFriendInfoDic.Count: > 0 });
    }

    /// <param name="message">Who has written; none: look who still waits for an answer.</param>
    public void ShowPrivateMessageIcon(object? message)
    {
        message ??= Global.mInterClient.OrNull()?.mMainCharacter.mListPrivate.Values.FirstOrDefault(partner => partner.isNew);
        if (message is not null) mPrivateChatParam = message;
        Show(mPrivateMessageIcon, BusParam.Get<bool>(message, "isNew"));
    }

    public void UpdateEmailTips(int count)
    {
        mEmailCount.Text = count > 0 ? count.ToString() : "";
        showEmail = count > 0 && SystemOpenUtil.CheckUIDOpen($"{Functions.Mail}");
        Show(mEmailIcon, showEmail);
        MsgDispatch.SendMsg("ChatPanel_ChangeEmailState", showEmail, true);
    }

    public void IsShowTeamIcon(bool show) => Show(mTeamIcon, show);

    public void JoinGuildBtnChange(object? news)
    {
        invitation = news as guildpack.S_C_UpdateInviteJoinGuildData;
        Show(mGuildInvite, invitation is { list.Count: > 0 });
        var guilds = SystemOpenUtil.CheckUIDOpen($"{Functions.Guild}") && SystemOpenUtil.Exists(Functions.Guild);
        Show(mJoinGuild, guilds && !GuildUtil.IsInGuild());
    }

    private void ListenForPeople()
    {
        this.Listen<S_C_Been_Friend_By>(InterProtocol.S_C_Been_Friend_By, FriendNode);
        this.Listen(LocalMsgType.UPDATE_FRIEND_TIP, ColseFriendTipOrNot);
        this.Listen<object?>(LocalMsgType.PRIVATEMESSAGE, ShowPrivateMessageIcon);
        this.Listen<int>(LocalMsgType.UPDATE_EMAIL_NUM, UpdateEmailTips);
        this.Listen<S_C_Be_Invite_Group>(InterProtocol.S_C_Be_Invite_Group, invited =>
        {
            // Some say yes to everybody.
            if (Preferences.GetInt(Global.GetTeamSetKey()) != 0) Global.mInterClient.OrNull()?.AgreeInviteGroup(invited.groupId);
            else ShowTeamIcon(Invitation);
        });
        this.Listen(InterProtocol.S_C_Someone_Want_To_Join_Group, () =>
        {
            ShowTeamIcon(JoinRequest);
            MsgDispatch.SendMsg("MyTeamPanelShenQingTip", true, true);
        });
        this.Listen(InterProtocol.S_C_Get_Group_Member_List, ForgetJoinRequests);
        this.Listen(InterProtocol.S_C_Leave_Group, ForgetJoinRequests);
        this.Listen<bool>("TeamIconIsShow", IsShowTeamIcon);
        this.Listen<object?>("JoinGuildBtnChange", JoinGuildBtnChange);
    }

    /// <summary>Whoever leads no more has nobody to answer.</summary>
    private void ForgetJoinRequests()
    {
        if (TeamTipType == JoinRequest && !InterGroupMember.mIsCommder()) HideTeamIcon();
    }

    private void FriendNode(S_C_Been_Friend_By who)
    {
        if (Global.uiMsgReceive is not { Destroyed: false } shell) return;
        var role = who.ullRoleID.ToString();
        shell.mAllReqFriendInfoDic[role] = new CommonSpace.PlayerFacadeInfo
        {
            strRoleID = role, strRoleName = who.name, nJob = who.job, nGender = who.gender, nLevel = who.level,
            nCE = who.combat_effectiveness, nHeadId = who.head_icon, nHeadBgId = who.head_bg_id,
        };
        ShowFriendIcon(true);
    }

    private void DelayCloseTransactionIcon() => ShowTransaction(false);
}
