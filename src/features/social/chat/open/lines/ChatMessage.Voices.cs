using System.Collections;
using DataLibrary;

namespace Lantern;

// The clips of one channel play by themselves, and the music makes way for any clip.
public partial class ChatMessage
{
    // Both run on the shell, since windows hide the main screen.
    private Routine? mDownSoundCor;
    private Routine? mUpSoundCor;

    private ChatText? mLastPlayerSoundChatText;

    /// <summary>The player is in a voice room.</summary>
    public static bool isVoicechannel() => NationSystemPanelViewData.channelId != 0;

    /// <summary>Every incoming line asks for this, so it breaks off a clip only for a line that was tapped.</summary>
    public void StartAutoPlaySoundChat(object? tapped)
    {
        if (Global.mAutoChatSoundType == NewChatType.None || (tapped is null && mDownSoundCor is not null)) return;
        mDownSoundCor?.Stop();
        mDownSoundCor = Global.uiMsgReceive.OrNull()?.StartRoutine(PlayInTurn(tapped as ChatItemParam));
    }

    /// <summary>Asked for as often; a clip that the player started by hand goes on.</summary>
    public void StopAutoPlaySoundChat()
    {
        if (Global.mAutoChatSoundType != NewChatType.None || mDownSoundCor is null) return;
        VoiceController.StopAudioPlayer();
        mDownSoundCor.Stop();
        mDownSoundCor = null;
        MsgDispatch.SendMsg(LocalMsgType.SET_SOUND_VOLUME, AnchorSystemViewData.IsGetPlayMusic());
    }

    public void SetPlayingChatSound(ChatText line)
    {
        mLastPlayerSoundChatText.OrNull()?.StopPlaySound();
        mLastPlayerSoundChatText = line;
    }

    public void DownBgSound()
    {
        mUpSoundCor?.Stop();
        AnchorSystemViewData.SetMute(true);
        MsgDispatch.SendMsg(LocalMsgType.SET_SOUND_VOLUME, 0);
    }

    public void UpBgSound(float seconds)
    {
        mUpSoundCor?.Stop();
        mUpSoundCor = Global.uiMsgReceive.OrNull()?.StartRoutine(Raise());

        IEnumerator Raise()
        {
            yield return Wait.RealSeconds(Math.Max(1, seconds));
            MsgDispatch.SendMsg(LocalMsgType.SET_SOUND_VOLUME, AnchorSystemViewData.IsGetPlayMusic());
            AnchorSystemViewData.SetMute(false);
        }
    }

    protected override void OnDestroy() => mDownSoundCor?.Stop();

    private void ListenForVoices()
    {
        this.Listen<object?>("ChatMessage_StartAutoPlaySoundChat", StartAutoPlaySoundChat);
        this.Listen("ChatMessage_StopAutoPlaySoundChat", StopAutoPlaySoundChat);
        this.Listen<ChatText>("ChatMessage_SetPlayingChatSound", SetPlayingChatSound);
        this.Listen("ChatMessage_DownBgSound", DownBgSound);
        this.Listen<float?>("ChatMessage_UpBgSound", seconds =>
        {
            if (seconds is { } given) UpBgSound(given);
        });
    }

    /// <param name="tapped">Plays though it was heard, except in the team's channel.</param>
    private IEnumerator PlayInTurn(ChatItemParam? tapped)
    {
        var channel = Global.mAutoChatSoundType;
        if (channel == NewChatType.TEAM) tapped = null;
        while (true)
        {
            var history = ChatChannel.Of((int)Global.mAutoChatSoundType).History ?? [];
            // The place may be one in the history of another channel.
            if (channel != Global.mAutoChatSoundType || Global.mAutoSoundChatIndex > history.Count) Global.mAutoSoundChatIndex = 0;
            channel = Global.mAutoChatSoundType;
            var at = history.FindIndex(Global.mAutoSoundChatIndex, line => line.isNewSound || line == tapped);
            if (at < 0)
            {
                yield return Wait.RealSeconds(1);
                continue;
            }
            var clip = history[at];
            (Global.mAutoSoundChatIndex, clip.isNewSound, tapped) = (at + 1, false, null);
            MsgDispatch.SendMsg("ChatItemData_SetPlaySoundItem", clip.soundKey);
            MsgDispatch.SendMsg("ChatText_SetPlaySoundItem", clip.soundKey);
            VoiceButton.Play(clip.soundKey, clip.soundTime);
            MsgDispatch.SendMsg("ChatMessage_UpBgSound", clip.soundTime + 1f);
            yield return Wait.RealSeconds(clip.soundTime + 1);
        }
    }
}
