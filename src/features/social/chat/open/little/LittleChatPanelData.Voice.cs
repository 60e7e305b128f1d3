namespace Lantern;

// A tap on the voice button chooses the channel; holding it records.
public partial class LittleChatPanelData
{
    private const string SoundTypeKey = "LittleChatPanel_SoundType";
    private const int AtTheLittleChat = 3;

    /// <summary>A shorter press is a tap.</summary>
    private const float HoldSeconds = 0.3f;

    /// <summary>In the order of <see cref="UtilMainUISoundType"/>.</summary>
    private static readonly (string Tip, NewChatType Channel)[] VoiceChannels =
    [
        ("P&L_C_P&1", NewChatType.WORLD), ("P&L_C_P&8", NewChatType.CountryAlly), ("P&L_C_P&9", NewChatType.Country),
        ("P&L_C_P&10", NewChatType.GUILD), ("P&L_C_P&11", NewChatType.TEAM), ("P&L_C_P&12", NewChatType.FUJIN),
    ];

    public UtilMainUISoundType soundType;

    private HoldToTalk talk = null!;
    private DelayedCall? holding;
    private bool wasHeld;

    public void SoundRecording()
    {
        wasHeld = true;
        if (Global.ChatYuYinIsOpen()) talk.Begin(VoiceChannels[(int)soundType].Channel);
        else Global.Alert("Function_OpenTip", true);
    }

    public void DragOut()
    {
        holding?.Cancel();
        talk.DragOut();
    }

    private void BeginVoice()
    {
        talk = new HoldToTalk(this, AtTheLittleChat);
        voice_go.SetActive(Global.ChatYuYinIsOpen());
        var stored = (UtilMainUISoundType)Preferences.GetInt(SoundTypeKey, (int)UtilMainUISoundType.Country);
        for (var i = 0; i < VoiceChannels.Length; i++) channels[i].GetBelow<Label>()!.Text = Global.GetTip(VoiceChannels[i].Tip);
        new Choice(channels, ChooseChannel).Choose((int)(Enum.IsDefined(stored) ? stored : UtilMainUISoundType.Country));
        CloseOutside.On(selector_go, voice_go, () => selector_go.SetActive(false));
    }

    private void ChooseChannel(int chosen)
    {
        soundType = (UtilMainUISoundType)chosen;
        Preferences.SetInt(SoundTypeKey, chosen);
        channel_lbl.Text = Global.GetTip(VoiceChannels[chosen].Tip);
        selector_go.SetActive(false);
    }

    private void PressVoice(bool down)
    {
        holding?.Cancel();
        if (down) (wasHeld, holding) = (false, After(HoldSeconds, SoundRecording));
        else talk.End();
    }

    private void ShowSelector()
    {
        if (!wasHeld) selector_go.SetActive(!selector_go.ActiveSelf);
    }
}
