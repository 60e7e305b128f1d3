using DataLibrary;

namespace Lantern;

public sealed partial class VoiceControllerPanelView
{
    private const string PlaySprite = "btn_yykz_bofang2", PauseSprite = "btn_yykz_zanting1";

    /// <summary>Whose row is to be chosen when the list has been built anew.</summary>
    private string chosen = "";

    /// <summary>What the server offers, with what lies here in front.</summary>
    public void GetMusicList() => Library.SearchServerMp3File(songs =>
    {
        if (!this) return;
        foreach (var song in songs.Where(song => Library.GetMp3Config(song.name) is null)) Library.AddLocalCacheData(song.name);
        dic1_SortedByKey = new(Library.GetAllLocalMp3Info().OrderByDescending(song => song.Value.s == 1));
        Fill(dic1_SortedByKey, Searches ? findName : "");
        RefreshPlayState();
    });

    public void Fill(OrderedDictionary<string, PrMp3AssetsData> songs, string filter)
    {
        var here = AnchorSystemViewData.DownloadMicList ??= [];
        here.Clear();
        var shown = songs.Values.Where(song => song.n.Contains(filter, StringComparison.OrdinalIgnoreCase)).ToList();
        foreach (var (i, song) in shown.Index())
        {
            var row = Row(i);
            localMicDic[song.n] = row;
            row.Show(song, i);
            if (song.s == 1 && !here.Contains(song.n)) here.Add(song.n);
        }
        maxCount = songs.Count;
        Finish(shown.Count);
        none_tf.SetActive(shown.Count == 0);
    }

    /// <summary>Offers songs by name alone, for scripts.</summary>
    public void FillServerList(IReadOnlyList<PrMp3ServerData> songs)
    {
        for (var i = 0; i < songs.Count; i++) Row(i).ShowOffer(songs[i].name, i);
        Finish(songs.Count);
    }

    public void SelectItem(VoiceListItemView row)
    {
        if (selectItem) selectItem!.Choose(false);
        selectItem = row;
        row.Choose(true);
        isPlay = row.IsCurrent;
        ShowPlaying();
    }

    public void PlayMusic(bool playing)
    {
        isPlay = playing;
        ShowPlaying();
        foreach (var row in itemList.Where(row => row.data is not null))
        {
            row.Refresh();
            if (!row.isPlayIng || selectItem.OrNull()?.musicName == row.musicName) continue;
            selectItem.OrNull()?.Choose(false);
            selectItem = row;
            row.Choose(true);
        }
    }

    public void DownloadSucc(PrMp3AssetsData song)
    {
        if (!localMicDic.ContainsKey(song.n)) return;
        chosen = song.n;
        GetMusicList();
    }

    public void DeleteMusic(string name)
    {
        var isHeard = AnchorSystemViewData.isMineGrabMic && name == AnchorSystemViewData.GetPlayName();
        if (localMicDic.Remove(name) && isHeard) Room.StopBackgroundMusic();
        GetMusicList();
    }

    // Transport

    public void PlayClick()
    {
        if (!MayPlay()) return;
        if (selectItem.OrNull()?.IsCurrent == true) Room.PauseBackgroundMusic();
        else if (selectItem is { data.s: 1 } row) row.PlayOrResume();
        else if (selectItem) Global.Alert("P_DL_M", true);
        PlayMusic(AnchorSystemViewData.playIngMp3);
    }

    public void SkipClick()
    {
        if (MayPlay()) MsgDispatch.SendMsg(LocalMsgType.PLAY_MP3_FINISH, "1");
    }

    /// <summary>There is nothing before the first song and behind the last.</summary>
    public void Step(int by)
    {
        if (!MayPlay()) return;
        if (selectItem) playIndex = selectItem!.mIndex;
        if (playIndex + by < 0 || playIndex + by >= maxCount)
        {
            playIndex = by < 0 ? 0 : maxCount;
            Global.Alert("N_DL_M", true);
            StopMusic();
            return;
        }
        playIndex += by;
        if (itemList.ElementAtOrDefault(playIndex) is not { } row) return;
        if (row.data is { s: 1 }) row.PlayFromStart();
        else
        {
            Global.Alert("P_DL_M", true);
            StopMusic();
        }
        SelectItem(row);
    }

    public void PlayModeClick()
    {
        Global.OpenCloseSound();
        downMenuList_go.SetActive(true);
        ShowPlayType();
    }

    public void ChoosePlayType(Node mode)
    {
        if (int.TryParse(mode.Name, out var type) && type != playType)
        {
            AnchorSystemViewData.SavePlayType(playType = type);
            AnchorSystemViewData.playIndex = 0;
            AnchorSystemViewData.resultIndex.Clear();
            ShowPlayType();
        }
        downMenuList_go.SetActive(false);
        Global.OpenCloseSound();
    }

    // Search

    public void SouSuoClick()
    {
        Global.OpenCloseSound();
        findName = souSuo_lbl.Value;
        if (findName.Length == 0 || findName == Global.GetTip("P&V_C_P&5"))
        {
            Global.Alert("P_INPUT_NAME", true);
            return;
        }
        Search(true);
        Fill(dic1_SortedByKey, findName);
    }

    public void BackClick()
    {
        if (!Searches) return;
        Global.OpenCloseSound();
        Search(false);
        GetMusicList();
    }

    // For scripts: what lies under the pointer, and the top of the list.

    public void ShowHover(Node icon) => icon.SetActive(true);

    public void HideHover(Node icon) => icon.SetActive(false);

    public void ResetBar() => listItem_sv.ResetPosition();

    private void Search(bool on)
    {
        downMenu_go.SetActive(!on);
        backBtn_go.SetActive(on);
    }

    private void RefreshPlayState()
    {
        playType = AnchorSystemViewData.GetPlayType();
        playMicName = AnchorSystemViewData.GetPlayName();
        isPlay = AnchorSystemViewData.playIngMp3;
        ShowPlayType();
        var name = chosen.Length > 0 ? chosen : playMicName;
        chosen = "";
        var row = localMicDic.GetValueOrDefault(name, itemList.FirstOrDefault()!);
        if (row) SelectItem(row);
    }

    private void ShowPlayType()
    {
        for (var i = 0; i < allXiaStateIcons.Count; i++) allXiaStateIcons[i].Node.SetActive(i == playType);
        playMode_lbl.Text = Global.GetTip($"VOICE_MODE_{playType}");
    }

    private void ShowPlaying() => play_go.Need<Sprite>().SpriteName = isPlay ? PauseSprite : PlaySprite;

    private void StopMusic()
    {
        Room.StopBackgroundMusic();
        PlayMusic(false);
    }

    private VoiceListItemView Row(int place)
    {
        if (place == itemList.Count) itemList.Add(Global.AddWidget<VoiceListItemView>(listItem_grid.Node, listItemPrefab)!);
        itemList[place].Node.SetActive(true);
        return itemList[place];
    }

    private void Finish(int shown)
    {
        foreach (var surplus in itemList.Skip(shown)) surplus.Node.SetActive(false);
        listItem_grid.Reposition();
        listItem_sv.ResetPosition();
    }

    /// <summary>Only who holds the microphone plays to the others.</summary>
    private static bool MayPlay()
    {
        Global.OpenCloseSound();
        if (!AnchorSystemViewData.isMineGrabMic) Global.Alert("CANT_MIUSIC", true);
        return AnchorSystemViewData.isMineGrabMic;
    }
}
