using DataLibrary;

namespace Lantern;

/// <summary>Keeps the player in at most one voice room: the anchor's, his nation's or his guild's.</summary>
public sealed partial class GameVoxManager : Component, IVoiceTarget
{
    public static bool IsShowLog = true;

    private static GameVoxManager? single;

    private ChannelState state = ChannelState.Left;

    public PrChannelMode currentChannelMode = PrChannelMode.mute;

    /// <summary>Hears only.</summary>
    public bool iSaudience = true;
    public bool isInitSucceed;
    public bool isMicrophoneMute = true;
    public bool isSpeakerMute = true;

    private enum ChannelState
    {
        Joining,
        Joined,
        Left,
    }

    public static GameVoxManager instance => single ? single : new Node(nameof(GameVoxManager)).Add<GameVoxManager>();

    /// <summary>The provider; none by itself.</summary>
    public static IVoiceService Service { get; set; } = new NoVoice();

    public void Init()
    {
        Service.Target = this;
        isInitSucceed = Succeeds("Init", Service.Initialise(GameParlasdkConfig.strAppKey, GameParlasdkConfig.strSecrect));
        if (isInitSucceed) Succeeds("ReleaseMicrophoneWhenMuted", Service.ReleaseMicrophoneWhenMuted());
    }

    /// <summary>Leaves the room before; the new one is joined when that is done.</summary>
    public void ChangeChannelMode(PrChannelMode mode, bool audience)
    {
        if (mode == currentChannelMode && state == ChannelState.Joined)
        {
            Tell("Already in " + mode);
            return;
        }
        AnchorSystemViewData.playIngMp3 = false;
        (iSaudience, currentChannelMode) = (audience, mode);
        if (state == ChannelState.Left) JoinChannelMode();
        else LeaveChannelAll();
    }

    /// <summary>Takes the word or gives it back. The anchor's room is for listening.</summary>
    public void ChangeIdentity(bool _iSaudience)
    {
        if (_iSaudience != iSaudience && currentChannelMode is PrChannelMode.command or PrChannelMode.guild)
        {
            iSaudience = _iSaudience;
            JoinChannelMode();
        }
        Tell($"ChangeIdentity {currentChannelMode} audience={iSaudience}");
    }

    public void JoinChannelMode()
    {
        var user = GameParlasdkConfig.GetUserID();
        switch (currentChannelMode)
        {
            case PrChannelMode.anchor: JoinChannelSingleMode(user, GameParlasdkConfig.GetJoinAnchorChannelID(), false); break;
            case PrChannelMode.command: JoinChannelSingleMode(user, GameParlasdkConfig.GetJoinCommandChannelID(), !iSaudience); break;
            case PrChannelMode.guild: JoinChannelSingleMode(user, GameParlasdkConfig.GetJoinGuildChannelID(), !iSaudience); break;
            default: LeaveChannelAll(); break;
        }
    }

    public void JoinChannelSingleMode(string strUserID, string strChannelID, bool speaks)
    {
        if (Succeeds($"Join {strChannelID} as {strUserID}, speaks={speaks}", Service.Join(strUserID, strChannelID, speaks)))
        {
            state = ChannelState.Joining;
        }
    }

    public void JoinChannelSucceed()
    {
        SetVolume(100);
        SetMicrophoneMute(iSaudience);
        SetSpeakerMute(false);
    }

    public void LeaveChannelAll() => Succeeds("LeaveChannelAll", Service.LeaveAll());

    public void OnEvent(string strParam)
    {
        var fields = strParam.Split(',', 4);
        switch (fields[0].QXToInt(-1))
        {
            case 2:
                state = ChannelState.Joined;
                JoinChannelSucceed();
                break;
            case 5:
                state = ChannelState.Left;
                if (currentChannelMode != PrChannelMode.mute) JoinChannelMode();
                break;
            // The song is over, or cannot be played.
            case 13: MsgDispatch.SendMsg(LocalMsgType.PLAY_MP3_FINISH, "1"); break;
            case 14: MsgDispatch.SendMsg(LocalMsgType.PLAY_MP3_FINISH, "0"); break;
            default: Tell("OnEvent " + strParam); break;
        }
    }

    protected override void OnCreate()
    {
        single = this;
        Application.Paused += Pause;
        Application.Quitting += Quit;
    }

    protected override void OnDestroy()
    {
        Application.Paused -= Pause;
        Application.Quitting -= Quit;
    }

    private void Pause(bool paused)
    {
        if (!isMicrophoneMute) Succeeds("Pause " + paused, paused ? Service.Pause() : Service.Resume());
        if (!isSpeakerMute) Service.SpeakerMute = paused;
    }

    private void Quit()
    {
        LeaveChannelAll();
        Service.ShutDown();
    }

    private static bool Succeeds(string call, int code)
    {
        Tell($"{call} code={code}");
        return code == 0;
    }

    private static void Tell(string text)
    {
        if (IsShowLog) LoggerHelper.Debug("GameVoxManager--->>" + text);
    }
}
