namespace Lantern;

public sealed partial class GameKeshManager
{
    public string DownloadDir = "cache/downAudio/";
    public string AudioCachePath = "cache/recordAudio/";

    /// <summary>Voice messages by their address.</summary>
    public Dictionary<string, GamePrVoideMsg> cacheAudioPath = [];

    // The microphone belongs to one of the two: a recording borrows it from the voice room.

    public bool SendAudioMessage(string strRecvID, RoomChat chatType, bool needParseText)
    {
        GameVoxManager.Service.ReleaseMicrophone();
        return Succeeds("SendAudioMessage", Service.RecordMessage(strRecvID, chatType, needParseText));
    }

    public void StopAudioMessage(string strParam)
    {
        Succeeds("StopAudioMessage", Service.SendRecording(strParam));
        GameVoxManager.Service.ResumeMicrophone();
    }

    public void CancleAudioMessage()
    {
        Succeeds("CancleAudioMessage", Service.CancelRecording());
        GameVoxManager.Service.ResumeMicrophone();
    }

    /// <summary>The recording that was started last, as <see cref="GamePrVoideMsg.reqid"/> names it.</summary>
    public ulong SpeechRequest { get; private set; }

    public bool StartAudioSpeech(bool translate)
    {
        GameVoxManager.Service.ReleaseMicrophone();
        var started = Succeeds("StartAudioSpeech", Service.StartSpeech(translate, out var request));
        if (started) SpeechRequest = request;
        else GameVoxManager.Service.ResumeMicrophone();
        return started;
    }

    public void StopAudioSpeech()
    {
        Succeeds("StopAudioSpeech", Service.StopSpeech());
        GameVoxManager.Service.ResumeMicrophone();
    }

    public void DownloadAudioFile(ulong requestID) => Succeeds("DownloadAudioFile", Service.Download(requestID));

    /// <summary>The address stood in somebody's line, so only the provider's own clips are fetched.</summary>
    public void DownloadAudioFileUrl(string strFromUrl, int time)
    {
        if (!Service.Serves(strFromUrl))
        {
            Tell("DownloadAudioFileUrl: no clip of the provider: " + strFromUrl);
            return;
        }
        var path = DownloadDir + FileNameOf(strFromUrl);
        AddAudioToCache(strFromUrl, new GamePrVoideMsg { path = path, serverpath = strFromUrl, time = time });
        Succeeds("DownloadAudioFileUrl", Service.Download(strFromUrl, path));
    }

    public void StartPlayAudio(string path) => Succeeds("StartPlayAudio", Service.Play(path));

    public void StopPlayAudio() => Succeeds("StopPlayAudio", Service.StopPlaying());

    public bool IsPlaying() => Service.IsPlaying;

    public void SetVolume(float volume) => Service.Volume = volume;

    public void SetAudioCachePath(string path) => Service.RecordingFolder = path;

    public string GetAudioCachePath() => Service.RecordingFolder;

    public void ClearAudioCachePath() => Tell("ClearAudioCachePath " + Service.ClearRecordings());

    public void SetDownloadDir(string path) => Succeeds("SetDownloadDir", Service.SetDownloadFolder(path));

    public void SetDownloadAudioMessageSwitch(bool download) =>
        Succeeds("SetDownloadAudioMessageSwitch", Service.DownloadBySelf(download));

    public void AddAudioToCache(string downurl, GamePrVoideMsg data) => cacheAudioPath.TryAdd(downurl, data);

    public GamePrVoideMsg? GetAudioToCache(string downurl) => cacheAudioPath.GetValueOrDefault(downurl);

    /// <summary>Less than a second is no message; the player is told.</summary>
    public bool canSendAudio(float iDuration)
    {
        if (iDuration >= 1) return true;
        Global.Alert("PrCanSendAudio", true);
        return false;
    }

    public void OnSendAudioMessageStatus(int code, ulong request, string text, string path, int seconds)
    {
        if (!Succeeds($"OnSendAudioMessageStatus {request} {path} {seconds} s", code)) Global.Alert("V_C_4", true);
    }

    public void OnStopAudioSpeechStatus(int code, ulong request, string url, int seconds, int size, string path, string text)
    {
        Tell($"OnStopAudioSpeechStatus code={code} {url} {seconds} s, {size} bytes");
        if (!canSendAudio(seconds)) return;
        if (code != 0)
        {
            Global.Alert("V_C_4", true);
            return;
        }
        AddAudioToCache(url, new GamePrVoideMsg
        {
            serverpath = url, reqid = request, path = path, time = seconds, state = 1, strText = text,
        });
        MsgDispatch.SendMsg(LocalMsgType.SEND_VOIDE_MAG_TO_SERVER, url);
    }

    public void OnDownloadByUrl(int code, string url, string path)
    {
        var known = Succeeds("OnDownloadByUrl " + url, code) ? GetAudioToCache(url) : null;
        if (known is not null) (known.path, known.state) = (path, 1);
        MsgDispatch.SendMsg(LocalMsgType.DOWN_VOIDE_FINIDH, known is null ? "" : url);
    }

    /// <summary>The last part of the address, and nothing that could lead out of the folder.</summary>
    private static string FileNameOf(string url) => Path.GetFileName(url.Split('?')[0].Replace('\\', '/'));
}
