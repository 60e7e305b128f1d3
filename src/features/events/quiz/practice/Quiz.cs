using AnswerQuestion;

namespace Lantern.Practice;

/// <summary>
/// Thirty questions a day for each, while the event runs. The first choice counts, and whoever leaves finds his place again.
/// </summary>
public sealed class Quiz : Service
{
    private const string Name = "quiz";
    private const int Window = 68, Chosen = 8, RankingChanged = 9;
    private const int Ranking = 131, Sunday = 6;
    private const int ForTakingPart = 10;

    /// <summary>What many right answers earn.</summary>
    private static readonly (int Right, int Item) First = (10, 4371), Second = (20, 4372);

    /// <summary>Whoever has the panel open.</summary>
    private readonly HashSet<Player> guests = [];

    public override int Function => Functions.Quiz;

    private static int Count => JsonDB.Get_answer_configDB(1)!._question_num;

    private TimedEvents Timetable => World.Get<TimedEvents>();

    private Days Days => World.Get<Days>();

    protected internal override void Start() => World.Get<Charts>().Add(Ranking, Score);

    protected internal override void Greet(Player player) => CloseOld(player);

    protected internal override void Left(Player player)
    {
        guests.Remove(player);
        player.Keep<QuizRound>().Since = 0;
    }

    /// <summary>Whoever waits on the page has the first question at once.</summary>
    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name == Name) AskGuests();
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name != Name) return;
        foreach (var player in World.Players.ToArray()) CloseOld(player);
        // Whoever has answered none reads when the next ones come.
        AskGuests();
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Timetable[Name].Runs && !IsDone(player) ? 1 : 0;

    [Answer("AnswerQuestion", 100)]
    private void Ask(Player player)
    {
        if (guests.Add(player)) player.Tell(GiftsOf(player));
        var round = player.Keep<QuizRound>();
        if (IsDone(player) || !Timetable[Name].Runs)
        {
            player.Tell(new LeftDisplay { nSurplusQuestion = 0, nTimeConsume = IsDone(player) ? round.Spent : 0 });
            // When the next ones come stands on the page, and waiting for them takes none of his time.
            if (!IsDone(player)) round.Since = 0;
            else if (round.Since == 0) player.Refuse("QUIZ_DONE");
            return;
        }
        if (round.Day != Days.Today)
        {
            round.Begin(Days.Today, DrawQuestions());
            // Whoever has waited for them still sees those of the last time.
            player.Tell(GiftsOf(player));
        }
        round.Until = World.Seconds + Timetable.SecondsLeft(Name);
        round.IsJudged = false;
        round.Count(World.Seconds);
        player.Tell(new LeftDisplay
        {
            nQuestionId = round.Questions.ElementAtOrDefault(round.Answered), nSurplusQuestion = round.Questions.Count - round.Answered,
            nQuestionIndex = round.Answered, nTimeConsume = round.Spent,
        });
        if (round.Answered == round.Questions.Count) Settle(player);
    }

    [Answer("AnswerQuestion", 400)]
    private void Choose(Player player, QuanMinDaTiSpace.C_S_Select_Answer choice)
    {
        var round = player.Keep<QuizRound>();
        if (!guests.Contains(player) || round.Day != Days.Today || choice.select is < 1 or > 4) return;
        if (round.IsSettled || round.IsJudged) return;
        if (!Timetable[Name].Runs)
        {
            player.Refuse("WORLD_ANSWER_LATE");
            return;
        }
        if (JsonDB.Get_question_databaseDB(round.Questions.ElementAtOrDefault(round.Answered)) is not { } question) return;
        round.Count(World.Seconds);
        round.Answered++;
        round.IsJudged = true;
        var isRight = choice.select == question._right_point;
        if (isRight) Reward(player, round);
        // He may be paid when the week is over.
        if (Days.Today % 7 == Sunday) round.Place = PlaceOf(player);
        player.Tell(Window, Chosen, new dischoose { nChoose = choice.select });
        player.Tell(new DisResult { nChooseResult = isRight ? 1 : 2, nRight = question._right_point });
        player.Tell(new DisRight { nRightAnswer = question._right_point });
    }

    [Answer("AnswerQuestion", 500)]
    private void Leave(Player player)
    {
        guests.Remove(player);
        var round = player.Keep<QuizRound>();
        round.Count(World.Seconds);
        round.Since = 0;
    }

    private void AskGuests()
    {
        foreach (var guest in guests.Where(guest => !IsDone(guest)).ToArray()) Ask(guest);
    }

    private List<int> DrawQuestions() =>
        [.. JsonDB.question_databaseDBDict.Keys.OrderBy(_ => World.Chance.Next()).Take(Count)];

    private bool IsDone(Player player) => player.Keep<QuizRound>() is { IsSettled: true } round && round.Day == Days.Today;

    private void Reward(Player player, QuizRound round)
    {
        round.Right++;
        player.Today<QuizWeek>()[Days.Today] = round.Right;
        player.Reward(Parse.Piles(LevelBands.FindWithin(JsonDB.Get_answer_configDB(1)!._right_award, player.Level) ?? ""));
        foreach (var gift in new[] { First, Second })
        {
            if (gift.Right == round.Right) player.Reward(new Pile(gift.Item, 1));
        }
        if (round.Right == First.Right || round.Right == Second.Right) player.Tell(GiftsOf(player));
        else player.Tell(new RightNum { nRight = round.Right });
        foreach (var other in guests.Where(other => other != player)) other.Tell(Window, RankingChanged, new dischoose());
    }

    private GiftInfo GiftsOf(Player player)
    {
        var round = player.Keep<QuizRound>();
        var right = round.Day == Days.Today ? round.Right : 0;
        return new()
        {
            nNeedRightOfKing = First.Right, nKingItem = First.Item, nStateOfKing = right >= First.Right ? 1 : 0,
            nNeedRightOfGod = Second.Right, nGodItem = Second.Item, nStateOfGod = right >= Second.Right ? 1 : 0,
            nAlreadyRight = new() { nRight = right },
        };
    }

    /// <summary>What was begun in an event that is over is paid as it stands.</summary>
    private void CloseOld(Player player)
    {
        var round = player.Keep<QuizRound>();
        if (round is not { Answered: > 0, IsSettled: false }) return;
        if (World.Seconds >= round.Until || !Timetable[Name].Runs) Settle(player);
    }

    /// <summary>All prizes come by mail. Whoever plays on a Sunday is paid for his place in the week as well.</summary>
    private void Settle(Player player)
    {
        var round = player.Keep<QuizRound>();
        round.IsSettled = true;
        Pile[] ofTheDay = [new(Money.Insight, ForTakingPart + round.Right)];
        World.Get<Letters>().Send(player.Role, Starter.Say("QUIZ_LETTER"), Starter.Say("QUIZ_LETTER_TEXT", round.Right), ofTheDay);
        var awards = new AwardInfo
        {
            strRankCondition = Starter.Say("QUIZ_DAY", round.Right, round.Questions.Count),
            listDAward = [.. ofTheDay.Select(pile => new EverydayAward { nItemId = pile.Item, nNum = pile.Count })],
        };
        if (round.Place > 0) PayWeek(player, round.Place, awards);
        // What was left open yesterday does not use up today's round.
        if (round.Day == Days.Today) player.Did(Deed.Played, Function);
        player.Tell(awards);
    }

    /// <summary>From 1 on; 0 for whoever is not listed.</summary>
    private int PlaceOf(Player player) => World.Get<Charts>().Ranked(Ranking).FindIndex(row => row.nUIID == player.Role.Id) + 1;

    private void PayWeek(Player player, int place, AwardInfo awards)
    {
        var band = JsonDB.question_sunday_awardDBDict.Values.FirstOrDefault(band => band._min_rank <= place && place <= band._max_rank);
        if (band is null) return;
        var prizes = Previews.For(player, band._award_item_front);
        awards.nRank = place;
        awards.listSAward.AddRange(prizes.Select(pile => new SundayAward { nItemId = pile.Item, nNum = pile.Count }));
        var text = place == 1 ? Starter.Say("QUIZ_LETTER_FIRST") : Starter.Say("QUIZ_LETTER_WEEK", place - 1);
        World.Get<Letters>().Send(player.Role, Starter.Say("QUIZ_LETTER"), text, prizes);
    }

    /// <summary>Right answers of this week. The company answers every day, each as well as he can.</summary>
    private long Score(Player player)
    {
        if (!player.IsCompany) return player.Today<QuizWeek>().Values.Sum();
        return player.HasOpen(Function) ? (Days.Today % 7 + 1) * (9 + player.Role.Id % 17) : 0;
    }

    public sealed class QuizRound
    {
        public int Day { get; set; }

        public List<int> Questions { get; set; } = [];

        public int Answered { get; set; }

        public int Right { get; set; }

        /// <summary>On a Sunday: his place in the week at his last answer.</summary>
        public int Place { get; set; }

        /// <summary>Seconds with the panel open.</summary>
        public int Spent { get; set; }

        /// <summary>When they were last counted; 0 while it is closed.</summary>
        public int Since { get; set; }

        /// <summary>When the event ends in which he last played.</summary>
        public int Until { get; set; }

        public bool IsJudged { get; set; }

        public bool IsSettled { get; set; }

        internal void Begin(int day, List<int> questions)
        {
            (Day, Questions) = (day, questions);
            (Answered, Right, Place, Spent, Since, IsJudged, IsSettled) = (0, 0, 0, 0, 0, false, false);
        }

        internal void Count(int now)
        {
            if (Since > 0) Spent += now - Since;
            Since = now;
        }
    }

    /// <summary>Right answers by day.</summary>
    public sealed class QuizWeek : Weekly;
}
