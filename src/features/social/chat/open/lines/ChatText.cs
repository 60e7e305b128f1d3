using System.Numerics;

namespace Lantern;

/// <summary>Whoever takes the taps on a line.</summary>
public interface ChatEventHandler
{
    void HadleLink(string? link, ChatText sender);

    SpriteAtlas? GetFaceAtlas();
}

/// <summary>One line of the chat outside its panel: the channel's mark, the text with faces and links, or a voice clip.</summary>
public partial class ChatText : Component
{
    /// <summary>A finger is thicker than a line.</summary>
    private const float Reach = 20;
    private const int Minute = 60;

    public enum Type
    {
        Trumpt,
        LittleChat,
        Chat,
    }

    /// <param name="type">The channel.</param>
    public sealed record InitDataParam(ChatItemParam? param, ChatEventHandler? handler, int type, string text, bool right);

    public Type type = Type.LittleChat;
    public InitDataParam? mInitParam;
    public VoiceClip? clip;

    public bool isSoundMsg => clip is not null;

    private Label label => Node.Need<Label>();

    public void init(ChatItemParam? param, ChatEventHandler? handler, int type, string text, bool right)
    {
        mInitParam = new InitDataParam(param, handler, type, ChatMarkUp.Restore(text), right);
        Node.Need<TouchArea>().Enabled = mInitParam.text.Contains("[url=");
        var shown = ChatChannel.Of(type).Prefix + ChatNames.Short(mInitParam.text);
        clip = ChatMarkUp.Voice(shown);
        RealDecodeEmo();
        mSoundPlayer.Node.SetActive(isSoundMsg);
        if (clip is { } voice) ShowVoice(voice);
        else label.Text = shown;
    }

    public void RealDecodeEmo() => label.ShowEmotionLabel();

    public int RealHeight() => label.Height;

    /// <summary>Puts this line on top of another.</summary>
    public void AttachChatTextTop(ChatText target) =>
        Node.LocalPosition = target.Node.LocalPosition + new Vector3(0, target.RealHeight() + label.SpacingY, 0);

    public void OnClick()
    {
        var point = Node.ToLocal(Touch.LastWorldPlace);
        var link = LinkAt(0) ?? (LinkAt(-Reach), LinkAt(Reach)) switch
        {
            ({ } below, { } above) => below == above ? below : null,
            var (below, above) => below ?? above,
        };
        if (link is not null && !ChatMarkUp.MayFollow(link, mInitParam?.param)) link = null;
        if (link is not null) mInitParam?.handler?.HadleLink(link, this);
        // Every line begins with a name, and a name leads nowhere but to the chat.
        if (type == Type.LittleChat && (link is null || link.StartsWith(ChatMessage.NameLink))) UIManager.OpenPanel(ChatMessage.PanelName);

        string? LinkAt(float lift) => label.GetUrlAtPosition(new Vector2(point.X, point.Y + lift));
    }

    public void PlaySound()
    {
        mSoundPlayer.Heard();
        var line = mInitParam?.param;
        if (clip is not { } voice) return;
        VoiceController.StopAudioPlayer();
        // In its turn a clip of the team plays only while it is unheard.
        if (line is not null && VoiceButton.PlaysInTurn(line)) return;
        if (line is not null) line.isNewSound = false;
        MsgDispatch.SendMsg("ChatMessage_SetPlayingChatSound", this, true);
        MsgDispatch.SendMsg("ChatItemData_SetPlaySoundItem", voice.Key);
        VoiceButton.Play(voice.Key, voice.Seconds);
        mSoundPlayer.Wave(voice.Seconds);
    }

    public void StopPlaySound() => mSoundPlayer.Stop();

    /// <summary>Somebody else plays a clip, which may be this line's.</summary>
    public void SetPlaySoundItem(string key)
    {
        mSoundPlayer.Rest();
        if (clip is not { Key.Length: > 0 } voice || voice.Key != key) return;
        mSoundPlayer.Wave(voice.Seconds);
        mSoundPlayer.Heard();
    }

    protected override void OnCreate() => this.Listen<string>("ChatText_SetPlaySoundItem", SetPlaySoundItem);

    private void ShowVoice(VoiceClip voice)
    {
        label.Text = voice.Before;
        var letters = label.LetterCount;
        label.Text = voice.Before + label.GetSpaceTextOutPic(mSoundPlayer.Node.Need<Sprite>().Width + label.FontSize) + voice.Caption;
        var gap = label.BoxOf(letters);
        mSoundPlayer.Node.LocalPosition = new Vector3(gap.Left, gap.Centre.Y, 0);
        var length = voice.Seconds > Minute ? $"{voice.Seconds / Minute}'{voice.Seconds % Minute}\"" : $"{voice.Seconds}\"";
        mSoundPlayer.Show(length, mInitParam?.param?.isNewSound == true);
    }
}
