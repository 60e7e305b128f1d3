using WeddingParty;

namespace Lantern;

/// <summary>The stages of a wedding and the mood of its guests, which opens boxes for all of them.</summary>
public sealed partial class WeddingTopPanelData : Component, IStatusPanel<S_C_TopInfo>
{
    private const float progressTotalX = 304;
    private const int Ceremony = 100, BanquetSeconds = 5, UsualPetals = 20;

    /// <summary>Below the bar, so that both popups stay on the screen.</summary>
    private const float PopupY = -200;

    public S_C_TopInfo? S_C_TopInfo;

    /// <summary>The last one of the panel at the left.</summary>
    public S_C_LeftRankPanel? S_C_LeftRankPanel;

    public StageType currentStageType = StageType.None;

    private Node[] stages = [], boxes = [], opened = [];
    private Label[] needs = [];
    private double stageEnds;
    private Routine? ceremony;

    public enum StageType
    {
        None = 0,
        Stage1 = 1,
        Stage2 = 2,
        Stage3 = 3,
        Stage4 = 4,
    }

    private static wedding_bookDB? KindOf(S_C_TopInfo? info) => info is null ? null : JsonDB.Get_wedding_bookDB(info.nWeddingType);

    public void SetStatusData(S_C_TopInfo msg)
    {
        (S_C_TopInfo, stageEnds) = (msg, Clock.RealNow + msg.nCountDown);
        moodNum_lbl.Text = msg.nMood.ToString();
        if (KindOf(msg) is { } kind) ShowMood(kind, msg.nMood);
        var (before, now) = (currentStageType, (StageType)msg.nActState);
        currentStageType = now;
        if (before == now) return;
        select_go.SetActive(GetStageGo(now));
        if (GetStageGo(now) is { } stage) select_go.LocalPosition = select_go.Parent!.ToLocal(stage.Position);
        if (now == StageType.Stage1) ShowNotice("word_ksbt1", msg.nCountDown, withTime: true);
        if (now == StageType.Stage2)
        {
            notice_go.SetActive(false);
            ceremony = StoryManager._instance.PlayNow(Ceremony, PlayWeddingCallBack);
        }
    }

    public void DrinkClick() => PartyActions.Drink(S_C_LeftRankPanel, CupRest.LeftOn(cdTime_spr));

    public void FlowerClick() => PartyActions.GiveFlowers();

    public void RedPacketClick() => PartyActions.GivePacket();

    public void OnRefreshDrink(S_C_LeftRankPanel? ranking)
    {
        S_C_LeftRankPanel = ranking;
        if (ranking is { nPlantGap: > 0 }) CupRest.Begin(cdTime_spr, ranking.nPlantGap);
    }

    public void Box1Click() => ShowRewardData(0);

    public void Box2Click() => ShowRewardData(1);

    public void Box3Click() => ShowRewardData(2);

    public void ShowRewardData(int boxIndex)
    {
        if (KindOf(S_C_TopInfo) is not { } kind)
        {
            LoggerHelper.Debug($"WeddingTopPanelData.ShowRewardData，婚礼配置表找不到，nWeddingType:{S_C_TopInfo?.nWeddingType}");
            return;
        }
        if (kind._client_wedding_mood_award.ElementAtOrDefault(boxIndex) is not { _value: > 0 } box)
        {
            LoggerHelper.Debug($"WeddingTopPanelData.ShowRewardData，气氛值宝箱索引错误，boxIndex:{boxIndex}");
            return;
        }
        Open(rewards_go, rewardMask_go, boxes[boxIndex]);
        rewardTitle_lbl.Text = Global.GetTip("W_T_P_D_11798", box._key);
        ItemCell.Fill(rewardItem_grid, Global.ParseAwardMsg(box._value));
    }

    public void RewardMaskClick() => Close(rewards_go, rewardMask_go);

    public void Stage1Click() => ShowDescriptionData(StageType.Stage1);

    public void Stage2Click() => ShowDescriptionData(StageType.Stage2);

    public void Stage3Click() => ShowDescriptionData(StageType.Stage3);

    public void Stage4Click() => ShowDescriptionData(StageType.Stage4);

    public void ShowDescriptionData(StageType stage)
    {
        Open(description_go, descMask_go, GetStageGo(stage)!);
        (descTitle_lbl.Text, descContent_lbl.Text) =
            (Global.GetTip($"TIP_MARRY_WEDDING_TITLE_STAGE{(int)stage}"), Global.GetTip($"TIP_MARRY_WEDDING_CONTENT_STAGE{(int)stage}"));
        if (stage == currentStageType && stageEnds > Clock.RealNow)
        {
            Countdown.Start(descCountdown_lbl, stageEnds - Clock.RealNow, () => descCountdown_lbl.Text = "");
            return;
        }
        if (descCountdown_lbl.Node.Get<Countdown>() is { } running) running.Stop();
        descCountdown_lbl.Text = "";
    }

    public void DescMaskClick() => Close(description_go, descMask_go);

    public Node? GetStageGo(StageType stage) => stages.ElementAtOrDefault((int)stage - 1);

    public Node? GetBoxGo(int boxIndex) => boxes.ElementAtOrDefault(boxIndex);

    /// <summary>After the promise: petals for everybody, and on to the tables.</summary>
    public void PlayWeddingCallBack()
    {
        ShowNotice("word_hyksl1", BanquetSeconds, withTime: false);
        var seconds = Global.GetGlobalConfig("FLOWER_EFFECT_DURATION") is { Length: > 0 } set ? set.QXToInt() : UsualPetals;
        Global.ShowUIEffectPanel("flower_999_effect", seconds, 0, 0, false);
    }

    protected override void OnCreate()
    {
        (stages, boxes) = ([stage1_go, stage2_go, stage3_go, stage4_go], [box1_go, box2_go, box3_go]);
        (opened, needs) = ([boxSelect1_go, boxSelect2_go, boxSelect3_go], [btn1_lbl, btn2_lbl, btn3_lbl]);
        this.Listen<S_C_LeftRankPanel?>(WeddingLeftPanelData.Refreshed, OnRefreshDrink);
    }

    /// <summary>Whoever leaves the party sees no more of it, and nothing that was still on its way.</summary>
    protected override void OnDestroy()
    {
        ceremony?.Stop();
        if (StoryManager.instance is { Destroyed: false, currentStoryConfig._id: Ceremony } scenes) scenes.StopStory();
    }

    private void ShowMood(wedding_bookDB kind, int mood)
    {
        progress_spr.FillAmount = (float)mood / kind._wedding_mood_sum;
        var awards = kind._client_wedding_mood_award;
        if (awards.Length < boxes.Length)
        {
            LoggerHelper.Debug("WeddingTopPanelData.SetStatusData，气氛值宝箱奖励配置少于3个");
            return;
        }
        for (var i = 0; i < boxes.Length; i++)
        {
            needs[i].Text = awards[i]._key.ToString();
            boxes[i].QXSetX(progressTotalX * awards[i]._key / kind._wedding_mood_sum);
            if (mood >= awards[i]._key) opened[i].SetActive(true);
        }
    }

    private void ShowNotice(string words, int seconds, bool withTime)
    {
        notice_go.SetActive(seconds > 0);
        if (seconds < 1) return;
        stage_spr.SpriteName = words;
        stage_spr.MakePixelPerfect();
        stage_spr.Node.QXSetX(withTime ? -stage_spr.Width / 2f : 0);
        Countdown.Start(secNum_lbl, seconds, () => notice_go.SetActive(false), left => withTime ? Countdown.Clockwork(left) : "");
    }

    private static void Open(Node popup, Node mask, Node below)
    {
        popup.Position = below.Position;
        popup.QXSetY(PopupY);
        popup.SetActive(true);
        mask.SetActive(true);
    }

    private static void Close(Node popup, Node mask)
    {
        popup.SetActive(false);
        mask.SetActive(false);
    }
}
