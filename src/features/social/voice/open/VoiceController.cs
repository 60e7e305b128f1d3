using System.Collections;
using System.Text;
using DataLibrary;

namespace Lantern;

/// <summary>Records the voice clips of the chat, sends them as lines, and plays those of others.</summary>
public partial class VoiceController : Component
{
    private const float BarTime = 0.2f;
    private static readonly int LongestLine = InterClient.chatMaxLength;

    /// <summary>Of the latest recording. What it was meant for is kept with it, since an upload takes its time.</summary>
    public int type;
    public string friendID = "";
    public string friendName = "";

    public bool mIsRecording;
    public Routine? effectCor;

    /// <summary>The clip that was asked for last, by its address.</summary>
    public string currentPlaySoundKey = "";
    public Routine? currentPlayAudio;

    private readonly Dictionary<ulong, (int Type, string Friend, string Name)> purposes = [];

    private static GameKeshManager Provider => GameKeshManager.instance;

    public static void StopAudioPlayer() => Provider.StopPlayAudio();

    /// <summary>For scripts.</summary>
    public static void DeleteAllSoundFile() { }

    protected override void OnCreate()
    {
        this.Listen<object?>("SoundRecording", SoundRecording);
        this.Listen("EndSoundRecording", EndSoundRecording);
        this.Listen("VoiceController_DragOut", DragOut);
        this.Listen<string>(LocalMsgType.SEND_VOIDE_MAG_TO_SERVER, SendSoundMsg);
        this.Listen<object?>("GetSoundMsg_Key", GetSoundMsg);
        this.Listen<string>(LocalMsgType.DOWN_VOIDE_FINIDH, DownloadEnd);
    }

    public void SoundRecording(object? param)
    {
        if (param is null) return;
        Place(Text(param, "posIndex").QXToInt());
        MsgDispatch.SendMsg("ChatMessage_DownBgSound");
        (type, friendID, friendName) = (Text(param, "type").QXToInt(), Text(param, "roleid"), Text(param, "rolename"));
        if (!Provider.StartAudioSpeech(true))
        {
            Global.Alert("V_C_3", true);
            return;
        }
        purposes[Provider.SpeechRequest] = (type, friendID, friendName);
        mIsRecording = true;
        UIManager.GetInstance().AddOtherPanelLayer(mLuYunLoge, false, 1000);
        mLuYunLoge.SetActive(true);
        effectCor?.Stop();
        effectCor = StartRoutine(PlayBars());
        ShowCancel(false);
    }

    public void DragOut()
    {
        mIsRecording = false;
        ShowCancel(true);
        purposes.Remove(Provider.SpeechRequest);
        Provider.CancleAudioMessage();
    }

    /// <summary>Also without a recording it lets the game be heard again.</summary>
    public void EndSoundRecording()
    {
        if (mIsRecording)
        {
            mIsRecording = false;
            Provider.StopAudioSpeech();
        }
        MsgDispatch.SendMsg(LocalMsgType.SET_SOUND_VOLUME, AnchorSystemViewData.IsGetPlayMusic());
        AnchorSystemViewData.SetMute(false);
        mLuYunLoge.SetActive(false);
        UIManager.GetInstance().RemoveOtherPanelLayer(mLuYunLoge);
        ShowCancel(false);
    }

    public void SendSoundMsg(string url)
    {
        if (Provider.GetAudioToCache(url) is not { } clip) return;
        if (!purposes.Remove(clip.reqid, out var purpose)) purpose = (type, friendID, friendName);
        var text = $"{ChatMarkUp.VoiceMark}{clip.time}#{Base64.EncodeBase64(Encoding.UTF8, clip.serverpath)}#{clip.strText}#";
        if (text.Length >= LongestLine)
        {
            LoggerHelper.Debug(text);
            text = text[..(LongestLine - 1)] + "#";
        }
        Send(purpose.Type, purpose.Friend, text);
        GameHttpReportedManager.instance.OrNull()?.ChatLog(purpose.Type.ToString(), text, purpose.Friend, purpose.Name);
    }

    public void GetSoundMsg(object? param)
    {
        var key = Text(param, "sounekey");
        if (key.Length == 0 || !System.Buffers.Text.Base64.IsValid(key)) return;
        StopAudioPlayer();
        LoadAndPlay(Encoding.UTF8.GetString(Convert.FromBase64String(key)), Text(param, "time").QXToInt());
    }

    public void DownloadEnd(string url)
    {
        if (url.Length > 0 && url == currentPlaySoundKey) Play(url);
        else LoggerHelper.Debug("Another clip is wanted by now: " + url);
    }

    private static string Text(object? param, string name) => BusParam.Get(param, name)?.ToString() ?? "";

    private static void Send(int type, string friend, string text)
    {
        const int nowhere = ChatMarkUp.NoPosition;
        var session = My.Session;
        switch (type)
        {
            case 0 or 1 or 5: session.WorldChat(text, nowhere); break;
            case 2: session.GuildChat(text, nowhere); break;
            case 3: session.GroupChat(text, nowhere); break;
            case 4: session.NormalChat(text, nowhere); break;
            case 7 when friend.Length > 0: session.PrivateChat(friend.QXToInt64(), text, nowhere); break;
            case 9: session.CountryChat(text, nowhere); break;
            case 10: session.CountryAllyChat(text, nowhere); break;
        }
    }

    /// <summary>One whose download has failed is fetched again.</summary>
    private void LoadAndPlay(string url, int seconds)
    {
        currentPlaySoundKey = url;
        if (Provider.GetAudioToCache(url) is { state: 1 }) Play(url);
        else Provider.DownloadAudioFileUrl(url, seconds);
    }

    private void Play(string url)
    {
        currentPlayAudio?.Stop();
        currentPlayAudio = StartRoutine(PlayClip(url));
    }

    private static IEnumerator PlayClip(string url)
    {
        if (Provider.GetAudioToCache(url) is { } clip)
        {
            Provider.StartPlayAudio(clip.path);
            yield return Wait.RealSeconds(clip.time);
        }
        StopAudioPlayer();
    }

    private IEnumerator PlayBars()
    {
        while (mIsRecording && mTiaoList.Count > 0)
        {
            foreach (var bar in mTiaoList)
            {
                bar.Node.SetActive(true);
                yield return Wait.RealSeconds(BarTime);
            }
            foreach (var bar in mTiaoList) bar.Node.SetActive(false);
        }
    }

    /// <summary>Beside the button that is held.</summary>
    private void Place(int position)
    {
        if (position is not (1 or 2 or 3)) return;
        mLuYunLoge.LocalPosition = mLuYunLoge.LocalPosition with { X = position == 2 ? 140 : 0 };
        maskBg.Node.SetActive(false);
    }

    private void ShowCancel(bool cancels)
    {
        mMai.Node.SetActive(!cancels);
        mTiaos.SetActive(!cancels);
        mFanHui.Node.SetActive(cancels);
        mTile.Text = Global.GetTip(cancels ? "audio_finger_out_tip2" : "audio_finger_out_tip1");
    }
}
