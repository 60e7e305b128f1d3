using DataLibrary;

namespace Lantern;

/// <summary>A song of the voice console.</summary>
public sealed partial class VoiceListItemView : Component
{
    private const int Listed = 0, Here = 1, Offered = 2;
    private const int InOrder = 2;

    private const string Fetch = "btn_yykz_xiazai", Play = "btn_yykz_bofang11", Pause = "btn_yykz_zanting1", Add = "btn_yykz_tianjia";

    public bool isPlayIng;
    public int musicType;
    public PrMp3AssetsData? data;
    public int mIndex;
    public string musicName = "";

    /// <summary>It is the song that the room hears.</summary>
    public bool IsCurrent => musicType == Here && AnchorSystemViewData.playIngMp3 && AnchorSystemViewData.GetPlayName() == musicName;

    public void Show(PrMp3AssetsData song, int position)
    {
        (data, mIndex, musicType, musicName) = (song, position, song.s, song.n);
        name1_lbl.Text = musicName;
        delete_go.SetActive(musicType == Here);
        ShowFetching(false);
        Refresh();
    }

    public void ShowOffer(string name, int position)
    {
        (data, mIndex, musicType, musicName) = (null, position, Offered, name);
        name1_lbl.Text = name;
        delete_go.SetActive(false);
        ShowFetching(false);
        otherBtn_spr.SpriteName = Add;
    }

    public void Refresh()
    {
        isPlayIng = IsCurrent;
        otherBtn_spr.SpriteName = musicType != Here ? Fetch : isPlayIng ? Pause : Play;
    }

    public void Choose(bool chosen)
    {
        selectState_spr.Node.SetActive(chosen);
        if (data is not null) Refresh();
    }

    public void OtherBtnClick()
    {
        Global.OpenCloseSound();
        switch (musicType)
        {
            case Listed:
                GamePrMp3Manager._instance.DownloadMp3(musicName);
                ShowFetching(true);
                break;
            case Here when !AnchorSystemViewData.isMineGrabMic: Global.Alert("CANT_MIUSIC", true); break;
            case Here:
                if (IsCurrent) GameVoxManager.instance.PauseBackgroundMusic();
                else PlayOrResume();
                isPlayIng = IsCurrent;
                if (AnchorSystemViewData.GetPlayType() == InOrder) AnchorSystemViewData.playIndex = mIndex;
                ShowFetching(false);
                MsgDispatch.SendMsg(AnchorSystemViewData.Voice_PlayMusic, isPlayIng, true);
                break;
            case Offered:
                GamePrMp3Manager._instance.AddLocalCacheData(musicName);
                ShowFetching(false);
                break;
        }
    }

    /// <summary>A song that rests goes on where it was.</summary>
    public void PlayOrResume()
    {
        if (AnchorSystemViewData.ResetGrabMic || AnchorSystemViewData.GetPlayName() != musicName) PlayFromStart();
        else GameVoxManager.instance.ResumeBackgroundMusic();
    }

    public void PlayFromStart()
    {
        if (GamePrMp3Manager._instance.GetMp3Config(musicName) is not { } song) return;
        GameVoxManager.instance.PlayBackgroundMusic(song.GetCachePath());
        AnchorSystemViewData.SavePlayName(musicName);
    }

    // For scripts.

    public void SetState(int state)
    {
        otherBtn_spr.SpriteName = state != Listed ? Play : Fetch;
        delete_go.SetActive(state == Here);
    }

    public void SetSelect(string position) => selectState_spr.Node.SetActive(Node.SiblingIndex.ToString() == position);

    protected override void OnFirstFrame()
    {
        delete_go.OnClick(() =>
        {
            Global.OpenCloseSound();
            GamePrMp3Manager._instance.DeleteMp3(musicName);
        });
        dragSv.OnClick(() =>
        {
            MsgDispatch.SendMsg(AnchorSystemViewData.Voice_SelectItem, this, true);
            Global.OpenCloseSound();
        });
    }

    private void ShowFetching(bool fetching)
    {
        otherBtn_spr.Node.SetActive(!fetching);
        name2_lbl.Node.SetActive(fetching);
    }
}
