using System.Numerics;

namespace Lantern;

// The conversation with the chosen one.
public partial class FriendPanelView
{
    private const int MostFaces = 5;

    /// <summary>Where the voice controller shows that it records.</summary>
    private const int AtTheFriends = 2;

    /// <summary>0: with nobody.</summary>
    public long nowFriendID;
    public string nowFriendName = "";

    /// <summary>Where the next line of the conversation stands.</summary>
    public bool isFristChat = true;
    public float nowChatPositionY;

    private ChatWriter writer = null!;
    private HoldToTalk talk = null!;

    /// <summary>Whom the rows draw beside his lines.</summary>
    public cResFriendChange? Partner { get; private set; }

    public bool isKeyboard_Input => mKeyboard_InputPanel.ActiveSelf;

    /// <summary>Opens the conversation with somebody of the list.</summary>
    public void ShowNowFriendData(string name, long roleId)
    {
        GetPanelLogic().MyDebugLog($"显示当前好友信息=={roleId}=={nowFriendID}");
        if (roleId == nowFriendID) return;
        (nowFriendID, nowFriendName) = (roleId, name);
        Partner = mFriendItemList.Find(row => row.ullRoleID == roleId).OrNull()?.mParam;
        chatName_lbl.Text = Global.GetTip("p_10159", StringHelper.GetShortName(name) ?? "");
        ShowTalk(true);
        ClearTalk();
        var said = Global.FriendChatDic.GetValueOrDefault(roleId) ?? [];
        SetChatAlert(said.Count > 0);
        foreach (var line in said) CreateChatItem(line);
    }

    public void CreateChatItem(FriendChatParam line)
    {
        var row = mMsgItem.Copy(chatParent_tf);
        row.SetActive(true);
        row.Get<FriendChatItemData>()!.GetData(line, this);
    }

    /// <summary>The newest line comes into view.</summary>
    public void ResetChatListSvBar() => chatList_sv.ResetPosition();

    /// <summary>Somebody has written.</summary>
    public void AddMsg(long roleid, FriendChatParam line)
    {
        var partner = My.Character.mListPrivate.GetValueOrDefault(roleid);
        if (roleid == nowFriendID)
        {
            if (partner is not null) partner.isNew = false;
            CreateChatItem(line);
            SetChatAlert(true);
        }
        else if (IsWhispers && partner is not null)
        {
            listPrivateRole.RemoveAll(one => one.ullRoleID == roleid);
            listPrivateRole.Insert(0, partner);
            StopItemCreate();
            createFriendItemCor = StartRoutine(CreateFriendItem([.. listPrivateRole]));
        }
    }

    /// <summary>The server has passed a line on, and the chat has kept it. Another talk may be open by now.</summary>
    public void GetResPrivate(ChatLine echo)
    {
        if (!long.TryParse(echo.uid, out var to)) return;
        // Only this panel knows a stranger.
        if (RoleParam is { } newcomer && newcomer.ullRoleID == to) My.Character.mListPrivate.TryAdd(to, newcomer);
        writer.ClearAfter(echo.msg);
        if (to != nowFriendID) return;
        CreateChatItem(Global.FriendChatDic[to][^1]);
        SetChatAlert(true);
    }

    public void SendMsg()
    {
        mSmilepanel.CloseSmilePanel();
        if (!MaySpeak()) return;
        if (mInput.Value.Trim().Length == 0)
        {
            Global.Alert("F_D_11609", true);
            return;
        }
        if (writer.Compose(nowFriendID) is not { } line) return;
        Say(line, writer.Position);
        writer.Sent();
    }

    public void SendGPS()
    {
        mSmilepanel.CloseSmilePanel();
        if (MaySpeak() && ChatWriter.PositionLink(NewChatType.Social) is { } link) Say(link, ChatMarkUp.NoPosition);
    }

    public void ChangeInput()
    {
        if (Global.ChatYuYinIsOpen()) ShowKeyboard(!isKeyboard_Input);
        else Global.Alert("Function_OpenTip", true);
    }

    public void OpenSmilePanel() => mSmilepanel.SmilePanel();

    /// <summary>For scripts.</summary>
    public void SendPosClick() => SendGPS();

    public void ChangeSmalieType(string type) => mSmilepanel.ChangeSmalieType(type);

    public void ChangeBagItemType(string type) => mSmilepanel.ChangeBagItemType(type.QXToInt());

    public void GetBiaoQingName(string code) => writer.GetBiaoQingName(code);

    public void GetBagOrZhanChongName(List<object> chosen) => writer.GetBagOrZhanChongName(chosen);

    public void SoundRecording()
    {
        if (!MaySpeak()) return;
        mSoundBtnLab.Text = Global.GetTip("F_D_11610");
        // A finger that holds it wanders.
        mSoundBtn.Need<TouchArea>().Size *= 2;
        talk.BeginWhisper(nowFriendID, nowFriendName);
    }

    public void EndSoundRecording()
    {
        mSoundBtnLab.Text = Global.GetTip("F_at_speed_talk");
        mSoundBtn.Need<TouchArea>().FitWidget();
        talk.End();
    }

    public void DragOut()
    {
        mSoundBtn.Need<TouchArea>().FitWidget();
        talk.DragOut();
    }

    private void ListenForTalk()
    {
        (writer, talk) = (new ChatWriter(mInput, MostFaces), new HoldToTalk(this, AtTheFriends));
        mInput.Desk = [write_go, mSmilepanel.Node];
        (mSmilepanel.Owner, mSmilepanel.PositionWanted) = (ChatOwner.Friends, SendGPS);
        CloseOutside.On(mSmilepanel.Node, smile_go, mSmilepanel.CloseSmilePanel);
        mSoundBtn.OnPress((_, down) => (down ? (Action)SoundRecording : EndSoundRecording)());
        TouchEvents.Of(mSoundBtn).DraggedOut = _ => DragOut();
        switch_go.SetActive(Global.ChatYuYinIsOpen());
        pen_go.SetActive(!Global.ChatYuYinIsOpen());
        ShowTalk(false);
        this.Listen<ChatLine>(InterProtocol.cResPrivateChat, GetResPrivate);
        this.Listen<object?>("sendFriendMsg", said =>
            AddMsg(BusParam.Get<long>(said, "roleid"), BusParam.Get<FriendChatParam>(said, "friendChatParam")!));
        this.Listen<string>("FriendData_GetBiaoQingName", GetBiaoQingName);
        this.Listen<List<object>>("FriendData_GetIconName", GetBagOrZhanChongName);
    }

    private bool MaySpeak()
    {
        var refusal = nowFriendID == 0 ? "F_D_11607" : !IsWhispers && Pages[mNowPage] == BLACKLIST ? "F_D_11608" : null;
        if (refusal is not null) Global.Alert(refusal, true);
        return refusal is null;
    }

    /// <summary>Sent as it was written. The echo empties the input, so that a line which the server refuses is not lost.</summary>
    private void Say(string text, int position)
    {
        LoggerHelper.Debug($"社交消息==Pos-->{position}");
        GameHttpReportedManager.instance.OrNull()?.ChatLog("5", text, $"{nowFriendID}", nowFriendName);
        My.Session.PrivateChat(nowFriendID, text, position);
    }

    private void ShowKeyboard(bool keyboard)
    {
        mKeyboard_InputPanel.SetActive(keyboard);
        mVoice_InputPanel.SetActive(!keyboard);
        mLoge.SpriteName = keyboard ? "btn_yuyin" : "btn_wenzi";
    }

    private void SetChatAlert(bool show) => alert_spr.Node.SetActive(show);

    private void CloseTalk()
    {
        (nowFriendID, nowFriendName, Partner) = (0, "", null);
        ShowTalk(false);
        SetChatAlert(false);
        ClearTalk();
    }

    private void ShowTalk(bool show)
    {
        title_go.SetActive(show);
        write_go.SetActive(show);
    }

    private void ClearTalk()
    {
        foreach (var line in chatParent_tf.Children.ToArray()) line.Destroy();
        (isFristChat, nowChatPositionY) = (true, 0);
    }
}
