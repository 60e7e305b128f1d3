using AnswerQuestion;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class QuizPanelTests : MainScreen
{
    private const int Ranking = 131;

    private static AnswerPanelData Panel => Ui.Root.GetBelow<AnswerPanelData>(inactive: false)!;

    [Fact]
    public void OnlyTheFirstAnswerCountsAndWhoeverLeavesFindsHisPlaceAgain()
    {
        Command("/veteran");
        Command("/start quiz");
        Open();
        Assert.Contains("Question 1 of 30", Words);
        Sight.Is("""
            Scholar Bai Asks
            Question 1 of 30 | This week | Right answers
            …
            For each right answer | Scholar's Parcel | Scholar's Casket
            [Scholar's Parcel] | [Scholar's Casket] | Not listed
            (money-exp) | 2600 | 10 right answers 0 / 10 | 20 right answers 0 / 20
            2 | Rewards of the week
            """, Panel);
        var best = World.Server.World.Get<Charts>().Ranked(Ranking)[0];
        Assert.StartsWith($"(medal-1) |   | {best.name} | {best.paramRank}\n", Sight.Of(Panel.rank_grid.Node));
        Hands.Tap("Rewards of the week");
        Hands.Wait(0.5f);
        Sight.Is("""
            Rewards by Place
            (medal-1) | [Strengthening Stone 10] | [Gem Pouch 2] | [Bound jade 100]
            2 to 3 | [Strengthening Stone 6] | [Gem Pouch] | [Bound jade 60]
            4 to 10 | [Strengthening Stone 4] | [Bound jade 40]
            (button-grey) | Close
            """, Seen<RankAwardPanelData>());
        UIManager.GetInstance().Close(AnswerPanelData.rankawardPanelName);
        var insight = Player.Count(Money.Insight);
        Answer(Panel.rightId);
        ToServer.AnswerQuestion.Answer(new() { select = Panel.rightId });
        Hands.Wait(0.5f);
        Assert.Equal((insight + 2, 1), (Player.Count(Money.Insight), Panel.alreadyRightNum));
        Assert.Contains("1 / 10", Words);
        Assert.Contains($"""
            Your place: {World.Server.World.Get<Charts>().Ranked(Ranking).FindIndex(row => row.nUIID == Player.Role.Id) + 1}
            (money-exp) | 2600 | 10 right answers 1 / 10 | 20 right answers 1 / 20
            """, Sight.Of(Panel));

        Hands.Wait(3.5f);
        var (right, wrong) = (Panel.rightId, Panel.rightId % 4 + 1);
        Answer(wrong);
        Assert.Equal("img_duihao", Panel.answerItemList[right - 1].rightState_spr.SpriteName);
        Assert.Equal("img_cuowu1", Panel.answerItemList[wrong - 1].rightState_spr.SpriteName);
        Assert.Equal(2, Panel.answerItemList.Count(option => option.rightState_spr.Node.ActiveSelf));

        Panel.CloseClick();
        Hands.Wait(5);
        Open();
        Assert.Contains("Question 3 of 30", Words);
        var time = Panel.time_lbl.Text;
        Hands.Wait(2);
        Assert.NotEqual(time, Panel.time_lbl.Text);
        Assert.Equal((insight + 2, 1), (Player.Count(Money.Insight), Panel.alreadyRightNum));
    }

    [Fact]
    public void WhoeverWaitsForItsHourHasTheFirstQuestionThen()
    {
        Command("/veteran");
        Open();
        Assert.True(Panel.answerOverTip_go.ActiveSelf);
        Assert.Contains("No question is open. Scholar Bai asks thirty of them every hour", Words);
        Command("/start quiz");
        Assert.Contains("Question 1 of 30", Words);
        Command("/end quiz");
        Assert.Contains("No question is open. Scholar Bai asks thirty of them every hour", Words);
        World.Server.World.Get<Days>().Skip(TimeSpan.FromMinutes(50));
        Command("/start quiz");
        Answer(1);
        Hands.Wait(3.5f);
        Assert.StartsWith("00:0", Panel.time_lbl.Text);
        Tell(68, 1, new LeftDisplay { nQuestionId = 9999, nSurplusQuestion = 5 });
        Assert.False(Panel.title_go.ActiveSelf);
        Tell(68, 6, new AwardInfo { strRankCondition = "You knew 3 of 30." });
        Assert.Contains("Come back tomorrow!", Words);
        Hands.Wait(1);
        Assert.Contains("You knew 3 of 30. The prizes lie in your mail.", Words);
    }

    [Theory]
    [InlineData(1, 1, "1")]
    [InlineData(4, 9998, "4 to 9998")]
    [InlineData(11, 9999, "From 11 on")]
    public void ASpanOfPlacesHasItsWords(int min, int max, string text) => Assert.Equal(text, new FractureCaveData().GetRank(min, max));

    private void Open()
    {
        SystemOpenUtil.OpenPanel(Functions.Quiz);
        Hands.Wait(1);
    }

    private void Answer(int option)
    {
        Tap(Panel.answerItemList[option - 1].bg_spr.Node);
        Hands.Wait(0.5f);
    }
}

public sealed class QuizRoundTests
{
    private const int Parcel = 4371, Casket = 4372;

    [Fact]
    public void ARoundADayPaysItsGiftsAndOnSundayThePlaceInTheWeek()
    {
        var server = Practising.Server();
        var (timetable, days) = (server.World.Get<TimedEvents>(), server.World.Get<Days>());
        timetable.OnlyOnCommand = true;
        var visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(visitor.Player, 20);
        while (days.Today % 7 != 5) days.Skip(TimeSpan.FromDays(1));
        timetable.Begin("quiz");
        Play(visitor);
        Assert.Equal((1, 1), (visitor.Player.Count(Parcel), visitor.Player.Count(Casket)));
        var saturday = Assert.Single(visitor.Records<AwardInfo>(68, 6));
        Assert.Equal((40, 0), (saturday.listDAward[0].nNum, saturday.listSAward.Count));
        var letters = Letters.Of(visitor.Player.Role).Count;

        visitor.Say("AnswerQuestion", 100);
        visitor.Wait();
        Assert.Equal(0, visitor.Records<LeftDisplay>(68, 1)[^1].nSurplusQuestion);
        Assert.Equal(letters, Letters.Of(visitor.Player.Role).Count);

        days.Skip(TimeSpan.FromDays(1));
        timetable.Begin("quiz");
        visitor.Wait();
        Assert.Equal(0, visitor.Records<GiftInfo>(68, 4)[^1].nStateOfGod);
        visitor.Say("AnswerQuestion", 500);
        visitor.Say("AnswerQuestion", 100);
        visitor.Wait();
        Assert.Equal(0, visitor.Records<GiftInfo>(68, 4)[^1].nAlreadyRight!.nRight);
        Play(visitor);
        var sunday = visitor.Records<AwardInfo>(68, 6)[^1];
        Assert.True(sunday is { nRank: > 10, listSAward: [{ nNum: 2 }, ..] });
        Assert.Equal(letters + 2, Letters.Of(visitor.Player.Role).Count);
        // Whoever has done with it is not called again.
        Assert.Empty(new Visitor(server).Enter("Lin").Records<BigEvent.BigEventList>(58, 1));
        var points = new Dictionary<int, int>();
        server.World.Get<Quiz>().AddRedPoints(visitor.Player, points);
        Assert.Equal(0, points[Functions.Quiz]);
    }

    [Fact]
    public void ARoundOutlastsALoginAndIsPaidWhenTheEventEnds()
    {
        var server = Practising.Server();
        var timetable = server.World.Get<TimedEvents>();
        timetable.OnlyOnCommand = true;
        var visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(visitor.Player, 20);
        timetable.Begin("quiz");
        Play(visitor, 2);
        visitor = new Visitor(server).Enter("Lin");
        Assert.Single(visitor.Records<BigEvent.BigEventList>(58, 1));
        Play(visitor, 1);
        Assert.Equal(2, visitor.Records<LeftDisplay>(68, 1)[^1].nQuestionIndex);
        var late = new Visitor(server).Enter("Mei");
        server.World.Get<Growth>().Raise(late.Player, 20);
        late.Say("AnswerQuestion", 100);
        late.Wait();
        timetable.End("quiz");
        visitor.Wait();
        Assert.Equal(13, Assert.Single(visitor.Records<AwardInfo>(68, 6)).listDAward[0].nNum);
        Answer(late);
        Assert.Empty(late.Records<DisResult>(68, 2));
    }

    [Fact]
    public void WhatWasLeftOpenYesterdayIsPaidAndDoesNotUseUpTodaysRound()
    {
        var server = Practising.Server();
        var (timetable, days) = (server.World.Get<TimedEvents>(), server.World.Get<Days>());
        timetable.OnlyOnCommand = true;
        var visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(visitor.Player, 20);
        while (days.Today % 7 != 6) days.Skip(TimeSpan.FromDays(1));
        timetable.Begin("quiz");
        Play(visitor, 2);
        server.World.Get<Travel>().Leave(visitor.Player);
        timetable.End("quiz");
        days.Skip(TimeSpan.FromDays(1));
        visitor = new Visitor(server).Enter("Lin");
        var sunday = Assert.Single(visitor.Records<AwardInfo>(68, 6));
        Assert.Equal((12, 2), (sunday.listDAward[0].nNum, sunday.listSAward.Count));
        timetable.Begin("quiz");
        visitor.Wait();
        Assert.Single(visitor.Records<BigEvent.BigEventList>(58, 1));
    }

    private static void Play(Visitor visitor, int questions = 30)
    {
        for (var i = 0; i < questions; i++)
        {
            visitor.Say("AnswerQuestion", 100);
            visitor.Wait();
            Answer(visitor);
        }
        if (questions < 30) return;
        visitor.Say("AnswerQuestion", 100);
        visitor.Wait();
    }

    private static void Answer(Visitor visitor)
    {
        var question = JsonDB.Get_question_databaseDB(visitor.Records<LeftDisplay>(68, 1)[^1].nQuestionId)!;
        visitor.Say("AnswerQuestion", 400, new QuanMinDaTiSpace.C_S_Select_Answer { select = question._right_point });
        visitor.Wait();
    }
}
