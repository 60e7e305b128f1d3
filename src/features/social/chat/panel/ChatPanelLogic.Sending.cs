using DataLibrary;
using Lantern;

namespace LogicLibrary;

public sealed partial class ChatPanelLogic
{
    /// <summary>How the anchor's room numbers a message of the chat.</summary>
    private const int RoomLine = 3;

    public void SendMsgButton()
    {
        if (mNowType == NewChatType.Normal) Button_Click(NewChatType.WORLD);
        if (mData.mInputMsg.Value.Trim().Length == 0) Global.Alert("C_P_L_10585", true);
        else if (writer.Compose((long)mNowType) is { } line) SendMsg(line, writer.Position);
        mData.mSmilepanel.CloseSmilePanel();
        mData.Follow(true);
    }

    /// <summary>The input is emptied by the echo, so that a line which the server refuses is not lost.</summary>
    public void SendMsg(string text, int pos)
    {
        text = ChatMarkUp.Mask(text);
        LoggerHelper.Debug($"消息发送数据==Content=={text}==Pos=={pos}");
        var session = My.Session;
        if (mNowType is NewChatType.ZHUBO) LoggerHelper.Debug($"主界面聊天==发送消息==主播频道=={pos}");
        else if (mNowType is NewChatType.Country) LoggerHelper.Debug($"主界面聊天==发送消息==国家频道=={pos}");
        else if (mNowType is NewChatType.CountryAlly) LoggerHelper.Debug($"主界面聊天==发送消息==盟国频道=={pos}");
        switch (mNowType)
        {
            case NewChatType.WORLD: session.WorldChat(text, pos); break;
            case NewChatType.GUILD when GuildUtil.IsInGuild(): session.GuildChat(text, pos); break;
            case NewChatType.GUILD: Global.Alert("UIM_R_10514", true); break;
            case NewChatType.TEAM when My.Character.mGroupID > 0: session.GroupChat(text, pos); break;
            case NewChatType.TEAM: Global.Alert("UIM_R_10515", true); break;
            case NewChatType.FUJIN: session.NormalChat(text, pos); break;
            case NewChatType.ZHUBO: SendToAnchor(text); break;
            case NewChatType.Country: session.CountryChat(text, pos); break;
            case NewChatType.CountryAlly: session.CountryAllyChat(text, pos); break;
        }
        GameHttpReportedManager.instance.OrNull()?.ChatLog(((int)mNowType).ToString(), text, "", "");
        writer.Sent();
        // A command for the server has no echo.
        if (text.StartsWith('/')) writer.Clear();
    }

    public void SendGPSPos()
    {
        if (mNowType == NewChatType.Normal) Button_Click(NewChatType.WORLD);
        if (ChatWriter.PositionLink(mNowType) is { } link) SendMsg(link, ChatMarkUp.NoPosition);
        mData.mSmilepanel.CloseSmilePanel();
    }

    /// <summary>The server shows nothing with the next line.</summary>
    public void ClearSelectPos() => writer.Position = ChatMarkUp.NoPosition;

    public void ChangeBagItemShowType(object? filter) => mData.mSmilepanel.ChangeBagItemType($"{filter}".QXToInt());

    public void SoundRecording()
    {
        if (mNowType == NewChatType.Normal) Button_Click(NewChatType.WORLD);
        // A finger that holds it wanders.
        var area = mData.mYuYinType.Need<TouchArea>();
        area.Size *= 2;
        talk.Begin(mNowType);
    }

    public void EndSoundRecording()
    {
        mData.mYuYinType.Need<TouchArea>().FitWidget();
        talk.End();
    }

    private void BindWriting()
    {
        if (Global.uiMsgReceive.OrNull() is { mChatInputContent.Length: > 0 } shell)
        {
            (mData.mInputMsg.Value, writer.Item, writer.Slave) = (shell.mChatInputContent, shell.mSelectItem, shell.mSelectSlave);
        }
        mData.mInputMsg.Desk = [mData.Buttons_grid.Node, mData.mDownPanel, mData.mSmilepanel.Node];
        mData.mInputMsg.Changed += InputValueChange;
        mData.mInputMsg.Submitted += SendMsgButton;
        mData.send_go.OnClick(SendMsgButton);
        mData.smile_go.OnClick(mData.mSmilepanel.SmilePanel);
        mData.mSmilepanel.PositionWanted = SendGPSPos;
        mData.mYuYinType.OnPress((_, down) => (down ? (Action)SoundRecording : EndSoundRecording)());
        TouchEvents.Of(mData.mYuYinType).DraggedOut = _ => talk.DragOut();
        mData.Listen<string>("ChatPanel_GetBiaoQingName", writer.GetBiaoQingName);
        mData.Listen<List<object>>("ChatPanel_GetIconName", writer.GetBagOrZhanChongName);
    }

    private void InputValueChange()
    {
        if (Global.uiMsgReceive.OrNull() is not { } shell) return;
        (shell.mChatInputContent, shell.mSelectItem, shell.mSelectSlave) = (mData.mInputMsg.Value, writer.Item, writer.Slave);
    }

    /// <summary>The room does not send a line back to who said it.</summary>
    private void SendToAnchor(string text)
    {
        var me = My.Character;
        var sender = Global.GetSendAnchorMsg(RoomLine, me.roleID, me.mName, me.mGender, me.mJob, me.GetAppearanceID(PlayerHead.FrameLook),
            me.GetAppearanceID(PlayerHead.BubbleLook), me.GetAppearanceID(PlayerHead.IconLook), me.mFromServerID);
        ModelManager.Instance.Get<AnchorSystemViewData>().Send_Msg(text, sender + "|0", RoomChat.Room);
        if (UtilGameHelper.CheckMessagesCanBeSent(false))
        {
            MsgDispatch.SendMsg(LocalMsgType.RECV_PR_MESSAGE, new RoomText(GameParlasdkConfig.mIMChannelID, "", text, sender + "|1"));
        }
        writer.ClearAfter(text);
    }
}
