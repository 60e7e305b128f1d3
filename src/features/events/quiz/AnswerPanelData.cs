using AnswerQuestion;
using LogicLibrary;

namespace Lantern;

/// <summary>The daily quiz: a question with four answers, what they have brought so far, and who knows most this week.</summary>
public sealed partial class AnswerPanelData : Component
{
    public const string systemName = "AnswerQuestion";
    public const string panelName = "answerpanelnew";
    public const string rankawardPanelName = "rankawardpanelnew";

    private const int Scholar = 32009;
    private const int Options = 4, UsualCount = 30, SettlementSeconds = 5;

    /// <summary>The open question is judged, so no choice counts any more.</summary>
    public static bool selectAnswer;

    public readonly List<AnswerSelectItemData> answerItemList = [];
    public Dictionary<string, object> rankAwardDic = [];
    public LeftDisplay? lastQuestInfo;
    public string otherTip = "", downTip = "";
    public int rightId;
    public int nTimeConsume;
    public bool firstInfo = true;
    public bool startTimerCostTime, startRefreshNext;
    public float costTimer, refreshNextTimer, refreshNextTimeDis = 3;
    public Routine? countTimeBeforeBeginCor;
    public NotEnoughTipsData? notEnoughTipsData;

    private static answer_configDB? Settings => JsonDB.Get_answer_configDB(1);

    private bool HasQuestions => lastQuestInfo is { nSurplusQuestion: > 0 };

    public void ShowLeftQuestion(LeftDisplay question)
    {
        lastQuestInfo = question;
        if (firstInfo)
        {
            firstInfo = false;
            ShowTime(question.nTimeConsume);
        }
        selectAnswer = false;
        (titleIndex_lbl.Text, titleDesc_lbl.Text) = ("", "");
        beforeBegin_go.SetActive(false);
        time_lbl.Node.SetActive(true);
        if (answerItemList.Count == 0)
        {
            ShowRightAward();
            CreateOptions();
            AskRanking();
        }
        if (!HasQuestions || JsonDB.Get_question_databaseDB(question.nQuestionId) is not { } row)
        {
            startTimerCostTime = false;
            ShowQuestion(false);
            return;
        }
        ShowQuestion(true);
        rightId = row._right_point;
        titleIndex_lbl.Text = Global.GetTip("Asw_P_D_2", question.nQuestionIndex + 1, Settings?._question_num ?? UsualCount);
        titleDesc_lbl.Text = row._question_des;
        string[] answers = [row._result_A, row._result_B, row._result_C, row._result_D];
        foreach (var (i, option) in answerItemList.Index())
        {
            option.SetData(i, answers[i]);
            option.SetSelect(false);
            option.SetResult(false, 0, false);
        }
        answerItem_grid.Reposition();
        nTimeConsume = question.nTimeConsume;
        if (question.nQuestionIndex > 0) startTimerCostTime = true;
    }

    /// <summary>The right answer is always marked, and the next question comes by itself.</summary>
    public void UpdateQuestionResult(DisResult judgement)
    {
        foreach (var option in answerItemList) option.SetResult(true, rightId, judgement.nChooseResult == 1);
        AskRanking();
        selectAnswer = startTimerCostTime = startRefreshNext = true;
    }

    public void UpdateQuestionAnswer(DisRight answer) => LoggerHelper.Debug($"UpdateQuestionAnswer {answer.nRightAnswer}");

    public void UpdateChoose(dischoose choice)
    {
        if (choice.nChoose < 1) return;
        foreach (var option in answerItemList) option.SetSelect(option.questionIndex + 1 == choice.nChoose);
    }

    public void UpdateAwardInfo(AwardInfo awards)
    {
        var settlement = QuizSettlement.Of(awards);
        (otherTip, downTip) = (settlement.OtherTip, settlement.DownTip);
        settlement.Show(SettlementSeconds, ("clickLeaveNeedSendMsg", false), ("nCopyID", Functions.Quiz));
        CloseCountTimeBeforeBegin();
        title_go.SetActive(false);
        answerOverTip_go.SetActive(false);
        time_lbl.Node.SetActive(false);
        beforeBegin_go.SetActive(true);
        ShowTips($"{Global.GetTip("Asw_P_11")}\n{Global.GetTip("Asw_P_12")}");
    }

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    public void RankAwardClick() => UIManager.OpenPanel(rankawardPanelName, rankAwardDic);

    public void Close() => SystemOpenUtil.ClosePanel(Functions.Quiz);

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>For scripts: until a quiz begins.</summary>
    public System.Collections.IEnumerator CountTimeBeforeBegin(int time)
    {
        yield return null;
        for (; time >= 0; time--)
        {
            ShowTips($"{Global.GetTip("Asw_P_10")}\n[CB0A05]{TimeText(time)}");
            yield return DelayWaitCache.Delay_1;
        }
    }

    public void CloseCountTimeBeforeBegin() => countTimeBeforeBeginCor?.Stop();

    protected override void OnCreate()
    {
        this.Listen<LeftDisplay>(QuanMinDaTiLogic.QuanMinDaTiData_ShowLeftQuestion, ShowLeftQuestion);
        this.Listen<DisResult>(QuanMinDaTiLogic.QuanMinDaTiData_UpdateQuestionResult, UpdateQuestionResult);
        this.Listen<DisRight>(QuanMinDaTiLogic.QuanMinDaTiData_UpdateQuestionAnswer, UpdateQuestionAnswer);
        this.Listen<GiftInfo>(QuanMinDaTiLogic.QuanMinDaTiData_UpdateGift, UpdateGift);
        this.Listen<RightNum>(QuanMinDaTiLogic.QuanMinDaTiData_UpdateRightNum, UpdateRightNum);
        this.Listen<AwardInfo>(QuanMinDaTiLogic.QuanMinDaTiData_UpdateAwardInfo, UpdateAwardInfo);
        this.Listen<dischoose>(QuanMinDaTiLogic.QuanMinDaTiData_UpdateChoose, UpdateChoose);
        this.Listen<dischoose>(QuanMinDaTiLogic.QuanMinDaTiData_UpdateRank, UpdateRank);
        this.Listen<List<ChartRow>>(InterProtocol.cResGetChartInfo, OnGetChartInfo);
        close_go.OnClick(CloseClick);
        rankAward_go.OnClick(RankAwardClick);
        selectAnswer = false;
        var bands = JsonDB.question_sunday_awardDBDict.Values;
        rankAwardDic = new()
        {
            ["rankNameList"] = bands.Select(band => RankRange.Text(band._min_rank, band._max_rank)).ToList(),
            ["rankAwardList"] = bands.Select(band => band._award_item_front).ToList(),
        };
        UI3DModelMgr.Pool(scholar_spr.Node).OrNull()?.LoadOtherModel(new PlayerSculptParam { instanceID = Scholar });
    }

    protected override void OnFirstFrame() => ToServer.AnswerQuestion.StateOfDailyQuiz();

    protected override void OnUpdate()
    {
        CountTime();
        AwaitNext();
    }

    protected override void OnDisable() => startTimerCostTime = startRefreshNext = false;

    protected override void OnDestroy()
    {
        if (Global.mInterClient is { Destroyed: false }) ToServer.AnswerQuestion.LeaveQuiz();
    }

    private static string TimeText(int seconds) => TimeFormatHelper.Second2Display(seconds, false);

    private void CountTime()
    {
        if (lastQuestInfo is null) return;
        if (!HasQuestions) startTimerCostTime = false;
        costTimer = startTimerCostTime ? costTimer + Clock.Delta : 0;
        if (costTimer < 1) return;
        costTimer = 0;
        ShowTime(++nTimeConsume);
    }

    private void AwaitNext()
    {
        if (lastQuestInfo is null) return;
        if (startRefreshNext && !HasQuestions)
        {
            startRefreshNext = false;
            ShowQuestion(false);
        }
        refreshNextTimer = startRefreshNext ? refreshNextTimer + Clock.Delta : 0;
        if (refreshNextTimer < refreshNextTimeDis) return;
        (startRefreshNext, refreshNextTimer) = (false, 0);
        ShowQuestion(true);
        ToServer.AnswerQuestion.StateOfDailyQuiz();
    }

    private void ShowQuestion(bool open)
    {
        title_go.SetActive(open);
        answerOverTip_go.SetActive(!open);
        foreach (var option in answerItemList) option.Node.SetActive(open);
    }

    private void ShowTime(int seconds) => time_lbl.Text = TimeText(seconds);

    private void ShowTips(string text)
    {
        if (notEnoughTipsData)
        {
            notEnoughTipsData.SetTips(text, "");
            return;
        }
        notEnoughTipsData = Global.uiMsgReceive.OrNull()?.AddNotEnoughTips(text, beforeBegin_go).OrNull()?.Get<NotEnoughTipsData>();
        if (notEnoughTipsData) (notEnoughTipsData.tips_lbl.Ground, notEnoughTipsData.tips_lbl.EffectStyle) = (Ground.Paper, TextEdge.None);
    }

    private void CreateOptions()
    {
        for (var number = 1; number <= Options; number++)
        {
            if (Global.AddWidget<AnswerSelectItemData>(answerItem_grid.Node, answerSelectItem) is not { } option) return;
            option.Node.Name = number.ToString();
            answerItemList.Add(option);
        }
        answerItem_grid.Reposition();
    }

    /// <summary>Experience first, then the money, whose number is that of its picture.</summary>
    private void ShowRightAward()
    {
        var awards = CellPair.AllOf(LevelBands.FindWithin(Settings?._right_award ?? "", My.Character.mLevel)).ToArray();
        if (awards is [{ Amount: > 0 } experience, ..]) epx_lbl.Text = StringHelper.GetShortNum(experience.Amount);
        if (awards is not [_, { Id: > 0, Amount: > 0 } money, ..]) return;
        money_lbl.Text = StringHelper.GetShortNum(money.Amount);
        Icon.Set(moneyIcon_spr, moneyIcon_tex, money.Id.ToString(), AssetsManager.data_GoodIconPath);
    }
}
