using AnswerQuestion;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>The quizzes in the middle of a question, and what a week brings.</summary>
public sealed partial class QuizSheetView : CustomBehavior
{
    private const int Parcel = 4371, Casket = 4372, Stone = 1217;

    public string Kind = "";

    private string shown = "";

    public override void Init(object? param) => After(0.1f, () =>
    {
        if (Kind == "everyone") Everyone();
        else Daily();
    });

    protected override void OnDestroy() => UIManager.GetInstance().Close(shown);

    private void Daily()
    {
        UIManager.OpenPanel(shown = AnswerPanelData.panelName);
        var hub = ModelManager.Instance.Get<QuanMinDaTiLogic>();
        After(0.4f, () =>
        {
            hub.UpdateGift(new()
            {
                nNeedRightOfKing = 10, nNeedRightOfGod = 20, nStateOfKing = 1, nKingItem = Parcel, nGodItem = Casket,
                nAlreadyRight = new() { nRight = 12 },
            });
            hub.ShowLeftQuestion(new() { nQuestionId = 15, nSurplusQuestion = 14, nQuestionIndex = 16, nTimeConsume = 95 });
        });
        if (Kind == "judged")
        {
            After(0.7f, () =>
            {
                hub.UpdateChoose(new() { nChoose = 3 });
                hub.UpdateQuestionResult(new() { nChooseResult = 2 });
            });
        }
        if (Kind != "week") return;
        var week = new AwardInfo
        {
            nRank = 3, listDAward = [new() { nItemId = Money.Insight, nNum = 34 }], listSAward = [new() { nItemId = Stone, nNum = 6 }],
        };
        After(0.7f, () => hub.UpdateAwardInfo(week));
    }

    private void Everyone()
    {
        var question = new QuanMinDaTiSpace.LeftDisplay { nQuestionId = 19, nSurplusQuestion = 8, nQuestionIndex = 3, nCountDown = 20 };
        UIManager.GetInstance().Open(shown = "quanmindatipanel", question, callback: (panel, _) =>
        {
            if (panel.OrNull()?.Get<QuanMinDaTiData>() is not { } quiz) return;
            quiz.UpdateGift(new()
            {
                nNeedRightOfKing = 10, nNeedRightOfGod = 20, nStateOfKing = 1, nKingItem = Parcel, nGodItem = Casket,
                nAlreadyRight = new() { nRight = 12 },
            });
            quiz.HandleTalk8(new() { nChoose = 2 });
            quiz.HandleTalk2(new() { nChooseResult = 1 });
        });
    }
}
