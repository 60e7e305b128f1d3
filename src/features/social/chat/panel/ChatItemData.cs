using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>A row of the chat's panel: a bubble beside a head, a voice clip, a red packet, or the system's plain words.</summary>
/// <remarks>The middle of its upper edge is its place. Places are those of another's row; the player's own is their mirror.</remarks>
public sealed partial class ChatItemData : Component
{
    private const int HeadX = -174, BubbleX = -140, SystemX = -200;
    private const int TitleHeight = 34, SystemTop = 6, RowGap = 10;
    private const int PadX = 16, PadY = 10, TagPad = 18, Gap = 8;
    private const int mMsgWidthOther = 300, mMsgWidthSystem = 316;
    private const string OwnBubble = "bubble-own";

    public int redPacketId;

    private ChatPanelData mTarget = null!;
    private VoiceClip? clip;

    public ChatItemParam mCurChatParam { get; private set; } = new();

    public int Height { get; private set; }

    /// <summary>1 from the left, -1 from the right.</summary>
    private int Side => mCurChatParam.isRight ? -1 : 1;

    public bool IsSystemMsg() => mCurChatParam.IsSystem;

    public void GetData(ChatPanelData target, ChatItemParam param)
    {
        (mTarget, mCurChatParam) = (target, param);
        var text = ChatMarkUp.Restore(ChatNames.Short(param.msg));
        var packet = ChatMarkUp.Packet(text);
        clip = packet is null ? ChatMarkUp.Voice(text) : null;
        var tagEnd = ShowTag();
        mIcon.Node.SetActive(!IsSystemMsg());
        title_go.SetActive(!IsSystemMsg());
        if (!IsSystemMsg()) ShowSpeaker(tagEnd + Gap);

        var (left, top) = IsSystemMsg() ? (tagEnd + Gap, SystemTop) : (BubbleX, TitleHeight);
        mMsg.Node.SetActive(packet is null);
        mMsg_Bg.Node.SetActive(packet is null && !IsSystemMsg());
        mRedPacket.Node.SetActive(packet is not null);
        voice.Node.SetActive(clip is not null);
        redPacketId = packet?.Id ?? 0;
        var height = packet is { } link ? ShowPacket(link, left, top) : ShowWords(clip?.Caption ?? text, left, top);
        Height = top + height + RowGap;
        // The list measures itself by this, so the gap belongs to it.
        bgBoxCollider_spr.Height = Height;
    }

    public void Label_Event()
    {
        if (mMsg.GetUrlAtPosition(Touch.LastWorldPlace) is not { } link || !ChatMarkUp.MayFollow(link, mCurChatParam)) return;
        LoggerHelper.Debug("消息寻路==主界面聊天-->" + link);
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
        if (mTarget && !link.Contains("event:local_goodsTips")) mTarget.Logic?.SlideOut();
    }

    public void playSound()
    {
        voice.Heard();
        if (clip is not { } spoken) return;
        if (voice.IsPlaying)
        {
            StopPlaySound();
            return;
        }
        VoiceController.StopAudioPlayer();
        // In its turn a clip of the team plays only while it is unheard.
        if (VoiceButton.PlaysInTurn(mCurChatParam)) return;
        mCurChatParam.isNewSound = false;
        MsgDispatch.SendMsg("ChatPanel_SetNowPlayingSoundChat", this);
        MsgDispatch.SendMsg("ChatText_SetPlaySoundItem", spoken.Key);
        VoiceButton.Play(spoken.Key, spoken.Seconds);
        voice.Wave(spoken.Seconds);
    }

    public void StopPlaySound() => voice.Stop();

    public void SetMsgBgName(string bubble) => mMsg_Bg.SpriteName = bubble;

    /// <summary>The mark of a VIP.</summary>
    public void SetChengHao()
    {
        mVipIcon.Node.SetActive(mCurChatParam.vipLv > 0);
        if (mCurChatParam.vipLv > 0) mVipIcon.SpriteName = "img_hhslVIP" + mCurChatParam.vipLv;
    }

    public void ResetScrollBar() => mTarget.OrNull()?.ChatListScrollViewAutoMoveDown();

    public void GrabRedPacket()
    {
        My.Session.GrabRedPacket(redPacketId);
        if (mCurChatParam.redPacketState == 1) ToServer.red_packet.WhoGrabbedRedPacket(new() { nPacketID = redPacketId });
    }

    public void ChangeRedPacketState()
    {
        mCurChatParam.redPacketState = 1;
        ShowGrabbed(true, Global.GetTip("TIP_REDPACKAGE_EMPTY"));
    }

    public void ClickPlayerIcon()
    {
        var (line, shell) = (mCurChatParam, Global.uiMsgReceive.OrNull());
        if (!shell || line.name.Length == 0 || line.name == My.Character.mName) return;
        if (shell._PlayerAttributePanel.OrNull()?.Node is { ActiveSelf: true } popup)
        {
            popup.SetActive(false);
            return;
        }
        var about = new Dictionary<string, object>
        {
            ["job"] = line.job, ["level"] = line.level, ["name"] = line.name, ["ullRoleID"] = line.roleid, ["isNear"] = false,
            ["title"] = 0, ["isChat"] = true, ["gender"] = line.sex,
            ["head_icon"] = line.headIconID, ["head_bg_id"] = line.headBackgroundID, ["countryId"] = line.countryId,
        };
        // The line may be old, and a loudspeaker does not tell his nation.
        if (My.Character.mFriends.TryGetValue(line.roleid, out var known))
        {
            (about["title"], about["level"], about["online_state"]) = (known.title, known.level, known.online_state);
            about["guildName"] = known.guildName;
            if (known.countryId != 0) about["countryId"] = known.countryId;
        }
        shell.ShowPlayerAttribute(about, 0, null, true);
    }

    protected override void OnCreate() => this.Listen<string>("ChatItemData_SetPlaySoundItem", key =>
    {
        voice.Rest();
        if (clip is not { } spoken || spoken.Key != key) return;
        voice.Heard();
        voice.Wave(spoken.Seconds);
    });

    private static SendRedPacketPanelLogic Packets => ModelManager.Instance.Get<SendRedPacketPanelLogic>();

    /// <summary>Puts something whose pivot is its left edge, on this row's side.</summary>
    private void Put(Node node, int left, int width, float y) => node.LocalPosition = new Vector3(Side > 0 ? left : -left - width, y, 0);

    /// <summary>Answers where the tag ends.</summary>
    private int ShowTag()
    {
        var channel = ChatChannel.Of(mCurChatParam.type) is { Tag.Length: > 0 } known ? known : ChatChannel.Of((int)NewChatType.SYSTEM);
        (mType.SpriteName, mTypeLabel.Text) = (channel.Tag, Global.GetTip(channel.TagTip));
        mType.Width = mTypeLabel.Width + TagPad;
        mTypeLabel.Node.QXSetX(mType.Width / 2f);
        var left = IsSystemMsg() ? SystemX : BubbleX + Gap / 2;
        Put(mType.Node, left, mType.Width, mType.Node.LocalPosition.Y);
        return left + mType.Width;
    }

    private void ShowSpeaker(int left)
    {
        var line = mCurChatParam;
        if (line.isRight) mIcon.ShowOwn();
        else mIcon.Show(line.headIconID, line.sex, line.job, line.headBackgroundID);
        mIcon.Node.QXSetX(HeadX * Side);
        var name = Global.GetTip(line.isRight ? "CHAT_OWN_NAME" : "Chat_Name_1", ChatNames.Short(line.name));
        string[] parts = (NewChatType)line.type switch
        {
            NewChatType.Normal or NewChatType.ZHUBO => [name],
            NewChatType.GUILD => [name, ChatNames.GuildTitle(line.bangPai_officeId)],
            NewChatType.Country => [name, ChatNames.Office(line.country_officeId)],
            _ => [name, ChatNames.Office(line.country_officeId), ChatNames.Nation(line.countryId)],
        };
        if (line.isRight) Array.Reverse(parts);
        mNameLabel.Text = string.Concat(parts);
        Put(mNameLabel.Node, left, mNameLabel.Width, 0);
        SetChengHao();
        Put(mVipIcon.Node, left + mNameLabel.Width + Gap, mVipIcon.Width, 0);
    }

    private int ShowWords(string text, int left, int top)
    {
        var (padX, padY) = IsSystemMsg() ? (0, 0) : (PadX, PadY);
        var button = 0;
        if (clip is { } spoken)
        {
            var plate = voice.Node.Need<Sprite>();
            voice.Show($"{spoken.Seconds}\"", mCurChatParam.isNewSound);
            Put(voice.Node, left + padX, plate.Width, -top - padY - plate.Height / 2f);
            button = plate.Width + (text.Length > 0 ? Gap : 0);
        }
        mMsg.Width = (IsSystemMsg() ? mMsgWidthSystem : mMsgWidthOther) - button;
        mMsg.Text = text;
        mMsg.Node.Need<TouchArea>().Enabled = text.Contains("event:");
        var width = (int)MathF.Ceiling(mMsg.PrintedSize.X);
        Put(mMsg.Node, left + padX + button, width, -top - padY);
        var chosen = Global.GetPlayerChatBubbleName(mCurChatParam.chatBubbleID);
        var plain = chosen == Global.liaotkuangDefaultName || !SpriteAtlas.Common.Has(chosen);
        SetMsgBgName(!plain ? chosen : mCurChatParam.isRight ? OwnBubble : Global.liaotkuangDefaultName);
        mMsg_Bg.Flip = mCurChatParam.isRight ? Flip.Horizontal : Flip.None;
        (mMsg_Bg.Width, mMsg_Bg.Height) = (button + width + 2 * padX, Math.Max(mMsg.Height, mMsg.FontSize) + 2 * padY);
        mMsg_Bg.Node.Need<TouchArea>().Enabled = clip is not null;
        Put(mMsg_Bg.Node, left, mMsg_Bg.Width, -top);
        return mMsg_Bg.Height;
    }

    private int ShowPacket(PacketLink link, int left, int top)
    {
        if (link.State == 1 || mCurChatParam.redPacketState == 1 || Packets.allRobRedPacketIds.ContainsKey(link.Id)) ChangeRedPacketState();
        else ShowGrabbed(false, Packets.GetChatRedPacketName(link.Config, link.Type));
        Put(mRedPacket.Node, left, mRedPacket.Width, -top);
        return mRedPacket.Height;
    }

    private void ShowGrabbed(bool grabbed, string words)
    {
        packet_spr.SpriteName = grabbed ? "img_lt_hbd2" : "img_lt_hbd1";
        mRedpacketStateIcon.SetActive(grabbed);
        mRedLabel2.Text = words;
    }
}

/// <summary>A line of a list with the mark of a channel.</summary>
public sealed partial class characterChatItemData : QXBaseData
{
    private static readonly string[] Marks = ["icon_xi", "icon_shi", "icon_meng", "icon_dui", "icon_jin"];

    public void InitData(int channel, string text)
    {
        label_lbl.Text = text;
        if (Marks.ElementAtOrDefault(channel - 1) is { } mark) channel_spr.SpriteName = mark;
    }
}
