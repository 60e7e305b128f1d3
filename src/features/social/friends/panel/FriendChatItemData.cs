using System.Numerics;

namespace Lantern;

/// <summary>A line of a conversation: a bubble beside a head, on the left the other's, on the right one's own.</summary>
public sealed partial class FriendChatItemData : Component
{
    private const int mMsg_BgDefaultWidth = 54, mMsg_BgDefaultHeightAdd = 25, mMsgWidthOther = 440, bgMaxWidth = 494;
    private const int PadX = mMsg_BgDefaultWidth / 2, PadY = 12;
    private const int HeadSide = 28, LeftBubble = 50, RightBubble = 492, LeftHead = 5, RightHead = 535;
    private const int Middle = (LeftHead + RightHead) / 2, Gap = 30, VoiceGap = 8;

    public FriendChatParam Chatparam = new();

    private VoiceClip? clip;

    public void GetData(FriendChatParam param, FriendPanelView target)
    {
        Chatparam = param;
        clip = ChatMarkUp.Voice(param.msg);
        if (param.right) head.ShowOwn();
        else if (target.Partner is { } partner) head.Show(partner.headIconID, partner.gender, partner.job, partner.frameID);
        head.Node.LocalPosition = new Vector3((param.right ? RightHead : LeftHead) - Middle, -HeadSide, 0);

        var button = ShowVoice();
        mMsg.Width = (clip is null ? mMsgWidthOther : bgMaxWidth - mMsg_BgDefaultWidth) - button;
        mMsg.Text = clip is { } spoken ? spoken.Caption : ChatMarkUp.Restore(param.msg);
        var width = (int)MathF.Ceiling(mMsg.PrintedSize.X);
        mMsg.Node.Need<TouchArea>().Enabled = clip is null && mMsg.Text.Contains("event:");
        mMsg_Bg.Node.Need<TouchArea>().Enabled = clip is not null;
        mMsg_Bg.SpriteName = param.right ? "bubble-own" : "img_duihua_di";
        mMsg_Bg.Flip = param.right ? Flip.Horizontal : Flip.None;
        mMsg_Bg.Width = button + width + mMsg_BgDefaultWidth;
        mMsg_Bg.Height = Math.Max(mMsg.Height, mMsg.FontSize) + mMsg_BgDefaultHeightAdd;
        var left = (param.right ? RightBubble - mMsg_Bg.Width : LeftBubble) - Middle;
        mMsg_Bg.Node.LocalPosition = new Vector3(left, 0, 0);
        voice.Node.LocalPosition = new Vector3(left + PadX, -mMsg_Bg.Height / 2f, 0);
        mMsg.Node.LocalPosition = new Vector3(left + PadX + button, -PadY, 0);

        Node.LocalPosition = new Vector3(0, target.isFristChat ? 0 : target.nowChatPositionY - Gap, 0);
        target.isFristChat = false;
        target.nowChatPositionY = Node.LocalPosition.Y - Math.Max(mMsg_Bg.Height, HeadSide * 2);
        target.ResetChatListSvBar();
    }

    /// <summary>Anybody may have typed the link.</summary>
    public void Label_Event()
    {
        if (mMsg.GetUrlAtPosition(Touch.LastWorldPlace) is not { } link || !ChatMarkUp.MayFollow(link, line: null)) return;
        if (!link.Contains("event:local_goodsTips")) QxWindowMgrView.Instance.OrNull()?.CloseAllQxWindow();
        LoggerHelper.Debug("消息寻路==社交-->" + link);
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
    }

    public void PlayVoice()
    {
        if (clip is not { } spoken) return;
        voice.Heard();
        Chatparam.isNewSound = false;
        if (voice.IsPlaying)
        {
            voice.Stop();
            return;
        }
        VoiceController.StopAudioPlayer();
        VoiceButton.Play(spoken.Key, spoken.Seconds);
        voice.Wave(spoken.Seconds);
    }

    protected override void OnDestroy()
    {
        if (voice && voice.IsPlaying) voice.Stop();
    }

    /// <summary>The room that its button takes.</summary>
    private int ShowVoice()
    {
        voice.Node.SetActive(clip is not null);
        if (clip is not { } spoken) return 0;
        voice.Show($"{spoken.Seconds}\"", Chatparam.isNewSound);
        return voice.Node.Need<Sprite>().Width + (spoken.Caption.Length > 0 ? VoiceGap : 0);
    }
}
