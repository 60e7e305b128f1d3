using System.Collections;

namespace Lantern;

/// <summary>The play button of a spoken line, with its length, its mark while unheard, and waves while it plays.</summary>
public sealed partial class VoiceButton : Component
{
    private const float FrameSeconds = 0.2f;

    private Routine? waves;

    public bool IsPlaying { get; private set; }

    public void Show(string length, bool unheard)
    {
        Rest();
        mSoundTimeLab.Text = length;
        mNewSoundRedPoint.SetActive(unheard);
    }

    public void Heard() => mNewSoundRedPoint.SetActive(false);

    public void Wave(int seconds)
    {
        Rest();
        if (!Node.Active) return;
        IsPlaying = true;
        waves = StartRoutine(PlaySoundEffect(seconds));
    }

    public void Stop()
    {
        if (!IsPlaying) return;
        Rest();
        VoiceController.StopAudioPlayer();
    }

    public void Rest()
    {
        waves?.Stop();
        IsPlaying = false;
        ShowFrames(mSoundEffect_Icons.Count);
    }

    /// <summary>Has the voice player fetch and play a clip, with the music lowered meanwhile.</summary>
    public static void Play(string key, int seconds)
    {
        MsgDispatch.SendMsg("GetSoundMsg_Key", new Dictionary<string, object> { ["sounekey"] = key, ["time"] = seconds });
        MsgDispatch.SendMsg("ChatMessage_DownBgSound");
        MsgDispatch.SendMsg("ChatMessage_UpBgSound", (float)seconds);
    }

    /// <summary>True when the line's channel plays by itself: that now goes on from this line.</summary>
    public static bool PlaysInTurn(ChatItemParam line)
    {
        if (line.itemType != (int)Global.mAutoChatSoundType) return false;
        Global.mAutoSoundChatIndex = Math.Max(0, ChatChannel.Of(line.itemType).History?.IndexOf(line) ?? 0);
        MsgDispatch.SendMsg("ChatMessage_StartAutoPlaySoundChat", line, true);
        return true;
    }

    protected override void OnDisable() => Rest();

    private IEnumerator PlaySoundEffect(float remaining)
    {
        while (remaining > 0)
        {
            for (var frames = 1; frames <= mSoundEffect_Icons.Count; frames++, remaining -= FrameSeconds)
            {
                ShowFrames(frames);
                yield return Wait.RealSeconds(FrameSeconds);
            }
        }
        IsPlaying = false;
    }

    private void ShowFrames(int count)
    {
        for (var i = 0; i < mSoundEffect_Icons.Count; i++) mSoundEffect_Icons[i].Node.SetActive(i < count);
    }
}
