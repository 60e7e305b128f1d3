using System.Collections;
using QuanMinDaTiSpace;

namespace Lantern;

/// <summary>
/// A quiz for everybody on a map, who answer by where they stand. Scripts open it and hand it what the server says.
/// </summary>
public sealed partial class QuanMinDaTiData : CustomBehavior
{
    private const string rightStr = "btn_queren", wrongStr = "btn_jujue";
    private const int First = 1, Second = 2, Right = 1, Wrong = 2;
    private const int BannerSeconds = 3, SettlementSeconds = 30;

    public bool showBegin = true;
    public string otherTip = "", downTip = "";
    public Routine? corDelayToCloseBegin;
    public Routine? corAutoRemainTile;

    public override void Init(object? param)
    {
        if (param is LeftDisplay question) ShowLeftQuestion(question);
    }

    public void ShowLeftQuestion(LeftDisplay info)
    {
        foreach (var mark in new[] { false_go, true_go, selectA_go, optionA_spr.Node, selectB_go, optionB_spr.Node }) mark.SetActive(false);
        var row = JsonDB.Get_question_databaseDB(info.nQuestionId);
        foreach (var part in new[] { a_go, b_go, titleBg_spr.Node }) part.SetActive(row is not null);
        tip_lbl.Text = row is null ? Global.GetTip("I_B_D_11485") : "";
        if (row is null)
        {
            title_lbl.Text = "";
            return;
        }
        title_lbl.Text = Global.GetTip("Q_M_D_T_D_11662", info.nQuestionIndex);
        content_lbl.Text = row._question_des;
        (optionA_lbl.Text, optionB_lbl.Text) = ("A." + row._result_A, "B." + row._result_B);
        var green = ColorFormatHelper.GetPanelColorStr(PanelColor.green_dark_23, false);
        leftnum_lbl.Text = Global.GetTip("Q_M_D_T_D_11663", green, info.nSurplusQuestion);
        if (showBegin)
        {
            showBegin = false;
            Play(begin_go);
            corDelayToCloseBegin?.Stop();
            corDelayToCloseBegin = StartRoutine(HideBegin());
        }
        corAutoRemainTile?.Stop();
        corAutoRemainTile = StartRoutine(CountDown(info.nCountDown));
    }

    /// <summary>What he has chosen.</summary>
    public void HandleTalk8(dischoose info)
    {
        selectA_go.SetActive(info.nChoose == First);
        selectB_go.SetActive(info.nChoose == Second);
    }

    /// <summary>Whether it was right.</summary>
    public void HandleTalk2(DisResult info)
    {
        if (info.nChooseResult is not (Right or Wrong)) return;
        var isRight = info.nChooseResult == Right;
        MarkChoice(isRight);
        Play(isRight ? true_go : false_go);
    }

    /// <summary>Crosses out what is not right.</summary>
    public void HandleTalk3(DisRight info)
    {
        if (info.nRightAnswer == Second) selectA_go.SetActive(true);
        else if (info.nRightAnswer == First) selectB_go.SetActive(true);
        MarkChoice(false);
    }

    public void HandleTalk6(AwardInfo info)
    {
        var settlement = QuizSettlement.Of(info);
        (otherTip, downTip) = (settlement.OtherTip, settlement.DownTip);
        settlement.Show(SettlementSeconds);
    }

    public void SetLeftParent(Node parent)
    {
        questionLeft_tf.SetParent(parent);
        questionLeft_tf.LocalPosition = default;
    }

    public void ClickBtnGoA() => Go(JsonDB.Get_answer_configDB(1)?._client_event_a_pos);

    public void ClickBtnGoB() => Go(JsonDB.Get_answer_configDB(1)?._client_event_b_pos);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        ShowMainScreen(false);
        this.Listen<bool>(LocalMsgType.SWITCH_RIGHT_DOWN, hides => rightTopAnchor.SetActive(!hides));
    }

    protected override void OnDestroy()
    {
        ShowMainScreen(true);
        MsgDispatch.SendMsg("TopTips_Close");
        if (Global.uiMsgReceive.OrNull()?.littleMap is { Destroyed: false } map) map.iconsManagerData.mObjParent_tf.SetActive(true);
    }

    private static void ShowMainScreen(bool show)
    {
        MsgDispatch.SendMsg(LocalMsgType.SET_HOOK_BUTTON_ACTIVE, show);
        MsgDispatch.SendMsg(LocalMsgType.SET_BECOME_STRONG_BUTTON_ACTIVE, show);
        MsgDispatch.SendMsg(LocalMsgType.SET_FUNCTION_PREVIEW_ACTIVE, show);
    }

    private static void Go(string? link)
    {
        if (link is not null) XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
    }

    private static void Play(Node banner)
    {
        banner.SetActive(true);
        if (banner.Get<TweenPosition>() is not { } tween) return;
        tween.ResetToBeginning();
        tween.PlayForward();
    }

    private void MarkChoice(bool isRight)
    {
        foreach (var (choice, mark) in new[] { (selectA_go, optionA_spr), (selectB_go, optionB_spr) })
        {
            if (!choice.ActiveSelf) continue;
            mark.SpriteName = isRight ? rightStr : wrongStr;
            mark.Node.SetActive(true);
        }
    }

    private IEnumerator HideBegin()
    {
        yield return Wait.RealSeconds(BannerSeconds);
        begin_go.SetActive(false);
    }

    private IEnumerator CountDown(int second)
    {
        for (; second >= 0; second--)
        {
            leftTime_lbl.Text = Global.GetTip("Q_M_D_T_D_11664", second);
            leftTime_lbl.Node.QXSetX(leftnum_lbl.Node.LocalPosition.X + leftnum_lbl.Width);
            yield return Wait.RealSeconds(1);
        }
    }
}
