using DataLibrary;

namespace Lantern;

/// <summary>Songs of whoever holds the microphone of a voice room, one after the other.</summary>
public sealed partial class UIMsgReceive
{
    private const int RepeatOne = 0;
    private const int Shuffled = 1;
    private const int InOrder = 2;

    /// <summary>"1" when a song has ended, "0" when it could not be played.</summary>
    public void PlayEndMusic(object? param)
    {
        AnchorSystemViewData.playIngMp3 = param is "1";
        // A file that is gone or damaged would be tried again for ever. It has to be fetched anew.
        if (param is "0" && AnchorSystemViewData.isMineGrabMic) GamePrMp3Manager._instance.DeleteMp3(AnchorSystemViewData.GetPlayName());
        ChangePlayMusicState(true, true);
    }

    public void ChangePlayMusicState(bool theorder, bool end)
    {
        if (!AnchorSystemViewData.isMineGrabMic) return;
        var songs = ModelManager.Instance.Get<AnchorSystemViewData>().GetDownloadMp3List();
        if (songs.Count == 0) return;
        if (ChooseSong(songs, theorder, end) is { } song) AnchorSystemViewData.SavePlayName(song);
        if (GamePrMp3Manager._instance.GetMp3Config(AnchorSystemViewData.GetPlayName()) is not { } record) return;
        GameVoxManager.instance.PlayBackgroundMusic(record.GetCachePath());
        MsgDispatch.SendMsg("Voice_PlayMusic", true, true);
    }

    /// <summary>All numbers below the given one, in any order.</summary>
    public List<int> Generate2(int ran)
    {
        AnchorSystemViewData.playIndex = 0;
        AnchorSystemViewData.resultIndex = [.. Enumerable.Range(0, ran).OrderBy(_ => Chance.Source.Next())];
        return AnchorSystemViewData.resultIndex;
    }

    public void LoginMusicSlowDown() => AudioManager.instance.OrNull()?.ReduceLoginMusic();

    public void CloseWelcomeSound() => AudioManager.instance.OrNull()?.StopSound("welcome");

    // For scripts to fill.

    public void PLAY_ZHIYIN_SOUND(object? param) { }

    public void GetRondomMusicIndex() { }

    public void PlayMusicControl(object? param) { }

    public void PlayWelcomeSound() { }

    private string? ChooseSong(List<string> songs, bool forward, bool ended)
    {
        Step(forward ? 1 : -1);
        switch (AnchorSystemViewData.GetPlayType())
        {
            case InOrder: return songs[AnchorSystemViewData.playIndex];
            case RepeatOne: return ended ? null : songs[AnchorSystemViewData.playIndex];
            case Shuffled:
                if (AnchorSystemViewData.resultIndex.Count != songs.Count) Generate2(songs.Count);
                if (songs[Place()] == AnchorSystemViewData.GetPlayName()) Step(1);
                return songs[Place()];
            default: return null;
        }

        int Place() => AnchorSystemViewData.resultIndex[AnchorSystemViewData.playIndex];

        void Step(int by) => AnchorSystemViewData.playIndex = (AnchorSystemViewData.playIndex + by + songs.Count) % songs.Count;
    }
}
