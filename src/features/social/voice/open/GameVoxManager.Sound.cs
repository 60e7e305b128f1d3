using DataLibrary;

namespace Lantern;

public sealed partial class GameVoxManager
{
    public void SetMicrophoneMute(bool mute)
    {
        Service.MicrophoneMute = mute;
        isMicrophoneMute = GetMicrophoneMute();
    }

    public bool GetMicrophoneMute() => Service.MicrophoneMute;

    public void SetSpeakerMute(bool mute)
    {
        Service.SpeakerMute = mute;
        isSpeakerMute = GetSpeakerMute();
    }

    public bool GetSpeakerMute() => Service.SpeakerMute;

    /// <summary>0 to 100.</summary>
    public void SetVolume(uint val) => Service.Volume = val;

    public int GetVolume() => (int)Service.Volume;

    public void SetMicVolume(uint uiVolume) => Service.MicrophoneVolume = uiVolume;

    public int GetMicVolume() => (int)Service.MicrophoneVolume;

    public void SetBackgroundMusicVolume(int val) => Service.MusicVolume = val;

    public int GetBackgroundMusicVolume() => Service.MusicVolume;

    public void SetHeadsetMonitorOn(bool micEnabled, bool bgmEnabled) =>
        Succeeds("SetHeadsetMonitorOn", Service.Monitor(micEnabled, bgmEnabled));

    public void SetReverbEnabled(bool isOpen) => Succeeds("SetReverbEnabled", Service.Reverb(isOpen));

    public void CleanSpeakerRecordCache() => Succeeds("CleanSpeakerRecordCache", Service.CleanRecordCache());

    // Music that the speaker plays to the room

    public void PlayBackgroundMusic(string path)
    {
        Succeeds("PlayBackgroundMusic", Service.PlayMusic(path));
        AnchorSystemViewData.playIngMp3 = AnchorSystemViewData.ResetGrabMic = true;
    }

    public void PauseBackgroundMusic()
    {
        Succeeds("PauseBackgroundMusic", Service.PauseMusic());
        AnchorSystemViewData.playIngMp3 = AnchorSystemViewData.ResetGrabMic = false;
    }

    public void ResumeBackgroundMusic()
    {
        Succeeds("ResumeBackgroundMusic", Service.ResumeMusic());
        AnchorSystemViewData.playIngMp3 = true;
    }

    public void StopBackgroundMusic()
    {
        Succeeds("StopBackgroundMusic", Service.StopMusic());
        // Nothing is left that could go on, so it begins anew.
        (AnchorSystemViewData.playIngMp3, AnchorSystemViewData.ResetGrabMic) = (false, true);
    }
}
