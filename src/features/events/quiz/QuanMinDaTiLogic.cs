using AnswerQuestion;
using Lantern;

namespace LogicLibrary;

/// <summary>What the server says of the daily quiz. Its panel keeps what it needs.</summary>
public sealed partial class QuanMinDaTiLogic : ModelBase
{
    public const string QuanMinDaTiData_ShowLeftQuestion = "QuanMinDaTiData_ShowLeftQuestion";
    public const string QuanMinDaTiData_UpdateQuestionResult = "QuanMinDaTiData_UpdateQuestionResult";
    public const string QuanMinDaTiData_UpdateQuestionAnswer = "QuanMinDaTiData_UpdateQuestionAnswer";
    public const string QuanMinDaTiData_UpdateGift = "QuanMinDaTiData_UpdateGift";
    public const string QuanMinDaTiData_UpdateRightNum = "QuanMinDaTiData_UpdateRightNum";
    public const string QuanMinDaTiData_UpdateAwardInfo = "QuanMinDaTiData_UpdateAwardInfo";
    public const string QuanMinDaTiData_UpdateChoose = "QuanMinDaTiData_UpdateChoose";
    public const string QuanMinDaTiData_UpdateRank = "QuanMinDaTiData_UpdateRank";

    public void ShowLeftQuestion(LeftDisplay question) => MsgDispatch.SendMsg(QuanMinDaTiData_ShowLeftQuestion, question);

    public void UpdateQuestionResult(DisResult judgement) => MsgDispatch.SendMsg(QuanMinDaTiData_UpdateQuestionResult, judgement);

    public void UpdateQuestionAnswer(DisRight answer) => MsgDispatch.SendMsg(QuanMinDaTiData_UpdateQuestionAnswer, answer);

    public void UpdateGift(GiftInfo gifts) => MsgDispatch.SendMsg(QuanMinDaTiData_UpdateGift, gifts);

    public void UpdateRightNum(RightNum count) => MsgDispatch.SendMsg(QuanMinDaTiData_UpdateRightNum, count);

    public void UpdateAwardInfo(AwardInfo awards) => MsgDispatch.SendMsg(QuanMinDaTiData_UpdateAwardInfo, awards);

    public void UpdateChoose(dischoose choice) => MsgDispatch.SendMsg(QuanMinDaTiData_UpdateChoose, choice);

    /// <summary>The ranking has changed; the record says nothing more.</summary>
    public void UpdateRank(dischoose change) => MsgDispatch.SendMsg(QuanMinDaTiData_UpdateRank, change);
}
