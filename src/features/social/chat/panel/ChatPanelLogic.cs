using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Which channel the chat's panel shows, and what the player says there.</summary>
public sealed partial class ChatPanelLogic
{
    private const float SlideSeconds = 0.4f;
    private const int MostFaces = 5;
    private const int AtThePanel = 1;
    private const string GrabPacket = "redpacketpanel";

    private static readonly Vector3 Outside = new(-640, 0, 0);

    /// <summary>As the buttons stand, which is also how the setting that hides some of them counts.</summary>
    private static readonly NewChatType[] Tabs =
    [
        NewChatType.Normal, NewChatType.WORLD, NewChatType.CountryAlly, NewChatType.Country, NewChatType.GUILD, NewChatType.TEAM,
        NewChatType.FUJIN, NewChatType.ZHUBO, NewChatType.SYSTEM,
    ];

    public NewChatType mNowType = NewChatType.None;

    private ChatPanelData mData = null!;
    private ChatWriter writer = null!;
    private HoldToTalk talk = null!;

    /// <summary>Known from the opening on, since the character may be gone when the panel is.</summary>
    private string tabKey = "";

    private static bool HasMail => Global.uiMsgReceive.OrNull()?.mainPanelIconNotify.OrNull()?.showEmail == true;

    public void QXUIInit(ChatPanelData data, object? param)
    {
        if (!mData) Bind(data);
        LittleChatPanelData.Instance.OrNull()?.Show(false);
        var given = param as System.Collections.IDictionary;
        if (BusParam.Get(given, "text") is { } text) data.mInputMsg.Value = $"{text}";
        if (given?.Contains("way") != true) Button_Click((NewChatType)Preferences.GetString(tabKey).QXToInt());
        else Button_Click($"{given["way"]}".QXToInt() is >= 1 and <= 6 and var way ? (NewChatType)way : NewChatType.Normal);
        writer.Position = (writer.Slave ?? writer.Item)?.Position ?? ChatMarkUp.NoPosition;
        Motion.Kill(data.bgAndContent);
        data.bgAndContent.LocalPosition = Outside;
        Motion.Move(data.bgAndContent, Vector3.Zero, SlideSeconds);
    }

    public void Button_Click(NewChatType tab)
    {
        if (tab == mNowType) return;
        mNowType = Tabs.Contains(tab) ? tab : NewChatType.Normal;
        ShowTab();
    }

    /// <summary>An open picker goes first.</summary>
    public void ClosePanel()
    {
        if (mData.mSmilepanel.IsShown) mData.mSmilepanel.CloseSmilePanel();
        else SlideOut();
    }

    public void MaskClose() => ClosePanel();

    /// <summary>The new lines are wanted: the list is made anew and follows.</summary>
    public void Click_NumMsg() => ShowTab();

    /// <param name="go">The button: one grabs packets, the other sends them.</param>
    public void ShowRedPacketPanel(Node? go)
    {
        MoveDone();
        if (go == mData.grabPacket_go) UIManager.GetInstance().Open(GrabPacket);
        else SystemOpenUtil.OpenPanel(Functions.RedPackets);
    }

    public void SlideOut()
    {
        Preferences.SetString(tabKey, ((int)mNowType).ToString());
        Motion.Kill(mData.bgAndContent);
        Motion.Move(mData.bgAndContent, Outside, SlideSeconds).Then(MoveDone);
    }

    public void MoveDone() => UIManager.GetInstance().Close(ChatMessage.PanelName);

    public void OnDestroy()
    {
        talk.End();
        Global.mAutoChatSoundType = NewChatType.None;
        MsgDispatch.SendMsg("ChatMessage_StopAutoPlaySoundChat", null, true);
        if (!UIManager.GetInstance().IsPanelDisplay(ChatMessage.PanelName)) LittleChatPanelData.Instance.OrNull()?.Show(true);
    }

    public void AddMsg(ChatItemParam entry)
    {
        if (entry.isRight && entry.type != (int)NewChatType.HORN)
        {
            writer.ClearAfter(entry.msg);
            InputValueChange();
        }
        if (entry.showTypes.Contains((int)mNowType)) mData.AddMsgToList(entry);
        ReadGuild();
    }

    public void ChangeEmailState() => mData.emailObj.SetActive(HasMail);

    public void ClickFriendBtn() => SystemOpenUtil.OpenPanel(HasMail ? Functions.Mail : Functions.Friends);

    private void Bind(ChatPanelData data)
    {
        mData = data;
        (writer, talk) = (new ChatWriter(data.mInputMsg, MostFaces), new HoldToTalk(data, AtThePanel));
        tabKey = GameSdkManager.instance.GetChannel() + My.Character.mName + "chatPanelOpenChanel";
        for (var i = 0; i < Tabs.Length; i++)
        {
            var tab = Tabs[i];
            data.Button_gos[i].SetActive(Global.ChatPanelTypeIsShow(i));
            data.Button_gos[i].OnClick(() => Button_Click(tab));
        }
        data.Buttons_grid.Reposition();
        data.friend_go.SetActive(SystemOpenUtil.Exists(Functions.Friends));
        data.friend_go.OnClick(ClickFriendBtn);
        data.mask_go.OnClick(MaskClose);
        data.close_go.OnClick(ClosePanel);
        data.badge_go.OnClick(Click_NumMsg);
        data.grabPacket_go.SetActive(PanelTemplates.Has(GrabPacket));
        data.sendPacket_go.SetActive(SystemOpenUtil.Exists(Functions.RedPackets));
        data.grabPacket_go.OnClick(ShowRedPacketPanel);
        data.sendPacket_go.OnClick(ShowRedPacketPanel);
        BindWriting();
        BindAnchor();
        data.Listen<ChatItemParam>(ChatMessage.NewEntry, AddMsg);
        data.Listen("ChatPanel_ChangeEmailState", ChangeEmailState);
        data.Listen(ChatPanelData.chatPanelClose, MoveDone);
    }

    private void ShowTab()
    {
        var (anchor, costs) = (mNowType == NewChatType.ZHUBO, mNowType is NewChatType.WORLD or NewChatType.Country);
        var writes = mNowType is not (NewChatType.Normal or NewChatType.SYSTEM);
        mData.CreateChatItems(ChatChannel.Of((int)mNowType).History!, header: anchor || costs);
        if (writes) mData.OpenInputType();
        else
        {
            mData.CloseInputType();
            mData.mSmilepanel.CloseSmilePanel();
        }
        SettingTitleParentOtherInfo(costs, anchor);
        if (anchor) WatchAnchor();
        ReadGuild();
        mData.ChangeButtonEffet(Array.IndexOf(Tabs, mNowType));
        ChangeEmailState();
    }

    private void ReadGuild()
    {
        if (mNowType == NewChatType.GUILD) LittleChatPanelData.Instance.OrNull()?.ReadGuild();
    }

    /// <summary>The header tells what a line costs, or who speaks.</summary>
    private void SettingTitleParentOtherInfo(bool costs, bool anchor)
    {
        mData.mTitleObj1.SetActive(costs);
        mData.mTitleObj2.SetActive(anchor);
        RefreshChannelTitleInfo();
    }

    private void RefreshChannelTitleInfo()
    {
        if (Global.chatLimitInfos.GetValueOrDefault(Global.GetMainChatChannelType(mNowType)) is [_, _, _, var money, var cost, ..])
        {
            Icon.Set(mData.mTitleCostGoldIcon, money);
            mData.mTitleCostGoldLab.Text = cost;
        }
        var speaks = mNowType != NewChatType.ZHUBO && Global.ChatYuYinIsOpen();
        mData.inputType_go.SetActive(speaks);
        mData.pen_go.SetActive(!speaks);
        if (!speaks) mData.ShowKeyboard(true);
    }
}
