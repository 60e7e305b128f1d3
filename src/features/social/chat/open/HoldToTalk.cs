namespace Lantern;

/// <summary>A button that records while it is held. The voice controller records and sends; this tells it when and for whom.</summary>
/// <param name="posIndex">Where the controller shows that it records.</param>
public sealed class HoldToTalk(Component owner, int posIndex)
{
    private const float Longest = 30, Slip = 0.05f;

    /// <summary>Among the controller's channels.</summary>
    private const string Whisper = "7";

    private DelayedCall? autoStop;

    public bool mIsRecording { get; private set; }

    public void Begin(NewChatType channel)
    {
        if (ChatChannel.TakesVoice(channel)) Record(new() { ["type"] = ((int)channel).ToString() });
    }

    public void BeginWhisper(long partner, string name) =>
        Record(new() { ["type"] = Whisper, ["roleid"] = partner, ["rolename"] = name });

    public void End()
    {
        autoStop?.Cancel();
        if (!mIsRecording) return;
        mIsRecording = false;
        MsgDispatch.SendMsg("EndSoundRecording", null, true);
    }

    /// <summary>The finger has left the button: the controller throws the recording away when it ends.</summary>
    public void DragOut() => owner.After(Slip, () =>
    {
        if (mIsRecording) MsgDispatch.SendMsg("VoiceController_DragOut", null, true);
    });

    private void Record(Dictionary<string, object> recording)
    {
        mIsRecording = true;
        recording["posIndex"] = posIndex;
        MsgDispatch.SendMsg("SoundRecording", recording, true);
        autoStop?.Cancel();
        autoStop = owner.After(Longest, End);
    }
}
