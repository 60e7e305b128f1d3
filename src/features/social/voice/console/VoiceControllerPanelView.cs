using DataLibrary;

namespace Lantern;

/// <summary>The console of whoever may speak for his nation or his guild: the microphone, how loud it is, and the songs.</summary>
public sealed partial class VoiceControllerPanelView : CustomBehavior
{
    private const int GuildChannel = 2;
    private static readonly string[] Holding = ["0", "1"];

    public Colour maiLabColor1, maiLabColor2;

    public string findName = "";
    public bool isPlay;

    /// <summary>The row that next and previous start from.</summary>
    public int playIndex;

    /// <summary>All songs that are known, also those that a search hides.</summary>
    public int maxCount;

    /// <summary>What calls the others into this room.</summary>
    public int callType;
    public string playMicName = "";
    public bool grabMic;
    public int volume = 1;
    public int monitor;
    public int playType;
    public int voiceVolume = 1;
    public readonly List<VoiceListItemView> itemList = [];
    public readonly Dictionary<string, VoiceListItemView> localMicDic = [];
    public VoiceListItemView? selectItem;
    public OrderedDictionary<string, PrMp3AssetsData> dic1_SortedByKey = [];
    public LeftTopControllerView? data;

    private static GamePrMp3Manager Library => GamePrMp3Manager._instance;

    private static GameVoxManager Room => GameVoxManager.instance;

    private static int Channel => NationSystemPanelViewData.channelId;

    private bool Searches => backBtn_go.ActiveSelf;

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<PrMp3AssetsData>(AnchorSystemViewData.Voice_DownloadSucc, DownloadSucc);
        this.Listen<string>(AnchorSystemViewData.Voice_DeleteMusic, DeleteMusic);
        this.Listen<VoiceListItemView>(AnchorSystemViewData.Voice_SelectItem, SelectItem);
        this.Listen<bool>(AnchorSystemViewData.Voice_PlayMusic, PlayMusic);
        this.Listen(InterProtocol.cNotifyItemChange, CountCallItem);
        monitor = AnchorSystemViewData.GetMonitor();
        volume = AnchorSystemViewData.GetVolume();
        voiceVolume = AnchorSystemViewData.GetVoiceVolume();
        (soundSlider.Value, voideSlider.Value) = (volume / 100f, voiceVolume / 100f);
        jianTingGou_go.SetActive(monitor == 1);
        callType = Channel == GuildChannel ? CallItems.GuildBell : CallItems.NationsBugle;
        Global.SetPrice(callType.ToString(), "", icon_spr, icon_tex, haveCount_lbl);
        CountCallItem();
    }

    protected override void OnFirstFrame()
    {
        GetMusicList();
        foreach (var mode in menuList_tf.Children) mode.OnClick(ChoosePlayType);
        data = LeftTopControllerView.Instance;
        SetMicState(Room.GetMicrophoneMute() || !AnchorSystemViewData.isMineGrabMic ? Holding[1] : Holding[0]);
        back_go.OnClick(BackClick);
        souSuo_go.OnClick(SouSuoClick);
        sound_go.OnClick(SkipClick);
        playMode_go.OnClick(PlayModeClick);
        down_go.OnClick(() => Step(1));
        up_go.OnClick(() => Step(-1));
        play_go.OnClick(PlayClick);
        downMaiLab_go.OnClick(DownMai);
        upMaiLab_go.OnClick(UpMai);
        jianTing_go.OnClick(JianTingClick);
        downMenuClose_go.OnClick(() => downMenuList_go.SetActive(false));
        maskClose_go.OnClick(CloseClick);
        microphone_go.OnClick(MicrophoneClick);
        use_go.OnClick(UseClick);
    }

    public void CloseClick() => UIManager.GetInstance().Close("voicecontrollerpanel");

    // The microphone

    /// <summary>"0" when the player holds it, "1" when not.</summary>
    public void SetMicState(string state)
    {
        if (!int.TryParse(state, out var chosen)) return;
        for (var i = 0; i < maiButtonSprs.Count; i++)
        {
            maiButtonSprs[i].Node.SetActive(i == chosen);
            maiButtonLables[i].Colour = i == chosen ? maiLabColor1 : maiLabColor2;
        }
        grabMic = state == Holding[0];
    }

    public void MicrophoneClick()
    {
        if (!grabMic)
        {
            UpMai();
            return;
        }
        DownMai();
        PlayMusic(false);
    }

    /// <summary>Somebody else's word is only taken on purpose.</summary>
    public void UpMai()
    {
        Global.OpenCloseSound();
        var speaker = data.OrNull()?.anchorName_lbl.Text ?? "";
        if (speaker.Length == 0)
        {
            Take();
            return;
        }
        Confirm.Show(new TipParam
        {
            Text = Global.GetTip("Anchor_grabMicroTip", speaker + "[-]"), RButtonFont = Global.GetTip("P&V_C_P&11"), RCallBack = Take,
        });

        void Take()
        {
            ModelManager.Instance.Get<NationSystemPanelViewData>().Send_GrabMic(Channel, 1);
            if (this) SetMicState(Holding[0]);
        }
    }

    public void DownMai()
    {
        Global.OpenCloseSound();
        ModelManager.Instance.Get<NationSystemPanelViewData>().Send_GrabMic(Channel, 0);
        SetMicState(Holding[1]);
    }

    public void OnSoundChange() => AnchorSystemViewData.SaveVolume(volume = (int)MathF.Round(soundSlider.Value * 100));

    public void OnVoiceChange() => AnchorSystemViewData.SaveVoiceVolume(voiceVolume = (int)MathF.Round(voideSlider.Value * 100));

    public void JianTingClick()
    {
        Global.OpenCloseSound();
        jianTingGou_go.SetActive(!jianTingGou_go.ActiveSelf);
        AnchorSystemViewData.SaveMonitor(monitor = jianTingGou_go.ActiveSelf ? 1 : 0);
    }

    // Calling the others

    public void CountCallItem()
    {
        var count = InterItemDef.GetItemNumInBag(callType);
        haveCount_lbl.Colour = ColorFormatHelper.GetUIColor(count < 1 ? UtilUIColor.Red : UtilUIColor.Green);
        haveCount_lbl.Text = count.ToString();
    }

    public void UseClick()
    {
        Global.OpenCloseSound();
        if (haveCount_lbl.Text == "0")
        {
            Global.ShowItemTips(callType);
            return;
        }
        var places = My.Session.BagItemDic.Where(entry => entry.Value.mTypeID == callType).Select(entry => entry.Key).ToArray();
        if (places.Length == 0) return;
        // The second tap of two would spend another one on the same call.
        readFirst.Begin(ReadFirst.UntilAnswered);
        My.Session.BagUseItem(places[^1], callType, 1, 0, 0);
    }
}
