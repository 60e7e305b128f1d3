using DataLibrary;
using Lantern;

namespace LogicLibrary;

/// <summary>Which voice room the player is in, and who speaks there.</summary>
public sealed partial class LeftTopControllerLogic
{
    private const int NotChosen = -1;
    private const int Nation = 0;
    private const int Anchor = 1;
    private const int Guild = 2;
    private const int Closed = 3;
    private const int RowHeight = 37;

    // What the server calls the rooms

    private const int GuildRoom = 2;
    private const int NationRoom = 9;

    public int selectVoiceType = NotChosen;

    /// <summary>The player has the word.</summary>
    public bool isGraspMicorphone;

    private static NationSystemPanelViewData Rooms => ModelManager.Instance.Get<NationSystemPanelViewData>();

    public void SetVoiceControl()
    {
        SetVoiceItem();
        ShowMicrophone(false);
        if (selectVoiceType != NotChosen) return;
        RefreshTopUI(Preferences.GetInt("w5_little_chat_other1") == 1 ? Anchor : Closed);
    }

    /// <summary>The rooms of this edition: "0;Nation;1|1;Anchor;0"; without any, nothing of it is seen.</summary>
    public void SetVoiceItem()
    {
        var rows = data.voiceItem_tf.Children;
        var entries = Global.GetGlobalConfig("ANCHOR_ON_OFF").Split('|')
            .Select(entry => entry.Split(';')).Where(entry => entry.Length > 2).ToList();
        foreach (var (row, entry) in rows.Zip(entries))
        {
            row.Name = entry[0];
            if (row.GetBelow<Label>() is { } label) label.Text = entry[1];
            row.OnClick(SetVoiceDown);
            row.SetActive(entry[2] == "1");
        }
        var shown = rows.Count(row => row.ActiveSelf);
        data.voiceItem_grid.Reposition();
        data.voiceBg_spr.Height = shown * RowHeight + 17;
        data.voice_go.SetActive(entries.Any(entry => entry[2] == "1" && entry[0] != Closed.ToString()));
    }

    public void SetVoiceDown(Node row)
    {
        if (int.TryParse(row.Name, out var type) && type != selectVoiceType) RefreshTopUI(type);
    }

    public void RefreshTopUI(int id)
    {
        if (id == Guild && !GuildUtil.IsInGuild())
        {
            Global.Alert("NONE_GUILD", true);
            return;
        }
        selectVoiceType = id;
        NationSystemPanelViewData.channelId = GetGrabMicId();
        SetAnchorName("");
        // The game is silent while somebody speaks.
        MsgDispatch.SendMsg(LocalMsgType.SET_SOUND_VOLUME, id == Closed ? 1 : 0);
        data.laBa_go.SetActive(false);
        data.gift_go.SetActive(false);
        switch (id)
        {
            case Nation: Join(PrChannelMode.command, Rooms.IsCanGrabMicrophone(), NationSystemPanelViewData.NationMcName); break;
            case Guild:
                var mayCall = ModelManager.Instance.Get<GuildSystemViewData>().isCanGrabMicrophone();
                Join(PrChannelMode.guild, mayCall, NationSystemPanelViewData.GuildMcName);
                break;
            case Anchor: JoinAnchor(); break;
            default: GameVoxManager.instance.ChangeChannelMode(PrChannelMode.mute, true); break;
        }
        DownMicrophone();
        data.voiceControlName_lbl.Text = data.voiceItem_tf.Children.ElementAtOrDefault(id).OrNull()?.GetBelow<Label>().OrNull()?.Text ?? "";
        data.voiceDown_go.SetActive(false);
        ConcealSetting();
    }

    public int GetGrabMicId() => selectVoiceType switch
    {
        Guild => GuildRoom,
        Nation => NationRoom,
        Anchor => 1,
        _ => 0,
    };

    public void SetAnchorName(string name) => data.anchorName_lbl.Text = name.Length == 0
        ? ""
        : (NationSystemPanelViewData.channelId is GuildRoom or NationRoom ? "[ebce67]" : "[eb6767]") + StringHelper.GetShortName(name);

    /// <summary>Gives back the word in a room that the player has left. He may also have chosen the same one again.</summary>
    public void DownMicrophone()
    {
        var (own, room) = ((ulong)(Me?.roleID ?? 0), NationSystemPanelViewData.channelId);
        var speaksToGuild = own != 0 && own == NationSystemPanelViewData.GuildMcId;
        var speaksToNation = own != 0 && own == NationSystemPanelViewData.NationMcId;
        ShowMicrophone((speaksToGuild && room == GuildRoom) || (speaksToNation && room == NationRoom));
        if (speaksToGuild && room != GuildRoom) Rooms.Send_GrabMic(GuildRoom, 0);
        else if (speaksToNation && room != NationRoom) Rooms.Send_GrabMic(NationRoom, 0);
    }

    public void LaBaClick(Node go)
    {
        Global.OpenCloseSound();
        ChangeLabaState();
    }

    /// <summary>Somebody else's word is only taken on purpose.</summary>
    public void ChangeLabaState()
    {
        var speaker = data.anchorName_lbl.Text;
        if (isGraspMicorphone) Grab(0);
        else if (speaker.Length == 0) Grab(1);
        else
        {
            Confirm.Show(new TipParam
            {
                Text = Global.GetTip("Anchor_grabMicroTip", speaker), RButtonFont = Global.GetTip("P&V_C_P&11"), RCallBack = () => Grab(1),
            });
        }

        static void Grab(int take) => Rooms.Send_GrabMic(NationSystemPanelViewData.channelId, take);
    }

    public void UpdateGrabMicrophone(Country.s_c_open_microphone_broadcast news)
    {
        LoggerHelper.Debug("是否下麦：   " + GameVoxManager.instance.GetMicrophoneMute());
        if (news.channel != NationSystemPanelViewData.channelId) return;
        SetAnchorName(news.name ?? "");
        ShowMicrophone(news.roleId == (ulong)(Me?.roleID ?? 0) && news.tp == 1);
    }

    /// <summary>With his office the player may have got the right to speak, or lost it.</summary>
    public void ChangeOffice()
    {
        if (selectVoiceType != NotChosen) RefreshTopUI(selectVoiceType);
    }

    public void UpdateAnchorName() => SetAnchorName(AnchorSystemViewData.anchorName);

    private void ListenForVoice()
    {
        data.laBa_go.OnClick(LaBaClick);
        data.Listen<Country.s_c_open_microphone_broadcast>("Nation_GrabMicrophone", UpdateGrabMicrophone);
        data.Listen("Nation_ChangOffice", ChangeOffice);
        data.Listen("Voice_UpdateAnchorName", UpdateAnchorName);
        data.Listen<int>("Voice_CallChange", RefreshTopUI);
    }

    private void ShowMicrophone(bool speaks)
    {
        isGraspMicorphone = speaks;
        if (data.laBa_go.Get<Sprite>() is { } sprite) sprite.SpriteName = speaks ? "img_zjm_yysy1" : "img_zjm_yysy2";
    }

    private void Join(PrChannelMode mode, bool maySpeak, string speaker)
    {
        data.laBa_go.SetActive(maySpeak);
        GameVoxManager.instance.ChangeChannelMode(mode, !maySpeak);
        SetAnchorName(speaker);
        SetMonitor(maySpeak);
    }

    private static void SetMonitor(bool permitted) =>
        GameVoxManager.instance.SetHeadsetMonitorOn(false, permitted && AnchorSystemViewData.GetMonitor() == 1);

    /// <summary>Only who may speak has anything to set.</summary>
    private void ConcealSetting()
    {
        const int besideMicrophone = 82, besideSetting = 114;
        data.setting_go.SetActive(data.laBa_go.ActiveSelf);
        var name = data.anchorName_lbl.Node;
        name.LocalPosition = name.LocalPosition with { X = data.setting_go.ActiveSelf ? besideSetting : besideMicrophone };
    }

    private void JoinAnchor()
    {
        var voices = GameVoxManager.instance;
        voices.ChangeChannelMode(PrChannelMode.anchor, true);
        voices.GetAnchor(duty =>
        {
            if (duty is null) return;
            if (DateTime.TryParse(duty.EndTime, out var end)) AnchorSystemViewData.AnchorEndTime = end;
            LoggerHelper.Debug($"当前上麦主播AnchorEndTime-->{AnchorSystemViewData.AnchorEndTime:yyyy-MM-dd H:mm:ss}");
            AnchorSystemViewData.anchorId = duty.GameID;
            voices.GetAnchorInfo(duty.GameID, duty.AnchorID, anchor =>
            {
                // The player may have gone elsewhere since.
                if (NationSystemPanelViewData.channelId != 1 || !data) return;
                AnchorSystemViewData.anchorName = anchor.Nickname;
                data.gift_go.SetActive(true);
                SetAnchorName(anchor.Nickname);
            });
        });
    }
}
