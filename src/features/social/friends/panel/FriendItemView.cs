namespace Lantern;

/// <summary>Somebody of the friends' list. A tap opens the conversation, his button what else one can do with him.</summary>
public partial class FriendItemView : Component
{
    private const int AfterLevel = 10;

    public FriendPanelView mTarget = null!;
    public cResFriendChange mParam = new();
    public int mIndex;
    public string thisName = "";

    public long ullRoleID => mParam.ullRoleID;

    public virtual void GetData(FriendPanelView target, cResFriendChange param, int index, ScrollView? uIScrollView)
    {
        (mTarget, mIndex) = (target, index);
        mRedPoint.SetActive(param.isNew);
        Show(param);
        // The first opens its conversation by itself.
        if (target.nowFriendID == 0 && index == 0) SeleteFriend();
        else ShowSelected(ullRoleID == target.nowFriendID);
        if (ullRoleID == target.nowFriendID) MarkRead();
        RequestOnlineState();
    }

    public virtual void ChangeInfo(cResFriendChange param)
    {
        Show(param);
        RequestOnlineState();
    }

    public virtual void SeleteFriend()
    {
        foreach (var row in mTarget.mFriendItemList) row.ShowSelected(ReferenceEquals(row, this));
        MarkRead();
        mTarget.ShowNowFriendData(thisName, ullRoleID);
    }

    public void SeleteFriendClick()
    {
        LoggerHelper.Debug("社交===查看好友");
        SeleteFriend();
    }

    public virtual void ShowAttributePanel() => Global.uiMsgReceive.OrNull()?.ShowPlayerAttribute(mParam, null, null, true);

    public void AddBtnClick() => ShowAttributePanel();

    /// <summary>For a button of an own layout.</summary>
    public virtual void AddFriend() => My.Session.FriendChange(ullRoleID, FriendPanelView.FRIENDS);

    /// <summary>The state of a friend comes by itself.</summary>
    public virtual void RequestOnlineState()
    {
        if (mParam.title == FriendPanelView.FRIENDS) return;
        var ask = new FriendProto.C_S_ReqStrangerData();
        ask.sRoleIdList.Add($"{ullRoleID}");
        ToServer.FriendSystem.DataOfStrangers(ask);
    }

    public void SettingRedPointState(long writer)
    {
        if (writer == ullRoleID) mRedPoint.SetActive(writer != mTarget.nowFriendID);
    }

    protected override void OnCreate()
    {
        this.Listen<ChatLine>("RedPointState", line => SettingRedPointState(line.ullRoleID));
        this.ListenRecord<FriendProto.S_C_SendStrangerData>(106, 2, answer =>
        {
            if (answer.list.Find(one => one.sRoleId == $"{ullRoleID}") is not { } state) return;
            mParam.online_state = state.nOnlineState;
            ShowOnline(state.nOnlineState != 0);
        });
    }

    protected virtual void ShowSelected(bool selected) => select_spr.Node.SetActive(selected);

    protected virtual void Show(cResFriendChange param)
    {
        (mParam, thisName) = (param, param.name);
        name_lbl.Text = StringHelper.GetShortName(thisName) ?? "";
        level_lbl.Text = Global.GetTip("HUD_LEVEL", Global.GetTotalLevelString(param.level, false));
        jobName_lbl.Text = StringHelper.GetRoleJobName(param.job);
        contryIcon_spr.SpriteName = Global.GetCountryIconName(param.countryId);
        if (param.countryId == 0) LoggerHelper.Debug("私聊消息通知==不存在国家Id");
        jobName_lbl.Node.QXSetX(level_lbl.Width + AfterLevel);
        friendIntimacy_lbl.Text = Global.GetTip("FlowerSystem_Tip3", param.intimacy);
        friendIntimacy_lbl.Node.SetActive(param.title > 0);
        friendInfo_grid.Reposition();
        ShowOnline(param.online_state != 0);
    }

    protected virtual void ShowOnline(bool online)
    {
        upLine_spr.Node.SetActive(!online);
        head.Show(mParam.headIconID, mParam.gender, mParam.job, mParam.frameID, away: !online);
    }

    private void MarkRead()
    {
        mRedPoint.SetActive(false);
        mParam.isNew = false;
        if (My.Character.mListPrivate.TryGetValue(ullRoleID, out var partner)) partner.isNew = false;
        ChatMessage.CountUnread();
    }
}
