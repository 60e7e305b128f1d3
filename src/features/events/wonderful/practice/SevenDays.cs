using QiTianLe;

namespace Lantern.Practice;

/// <summary>
/// Tasks for the first seven days of a character, and prizes for all of them together. The deed of a task stands in its row,
/// and what was done before its day counts too.
/// </summary>
public sealed class SevenDays : Service
{
    private const int Length = 7, ShownOnMap = 2;
    private const int Open = 0, Ready = 1, Claimed = 2;

    private readonly Dictionary<Player, S_C_MainPanelDisPlay> shown = [];

    public override int Function => 133102;

    private static IEnumerable<QiTianLeDB> Tasks => JsonDB.QiTianLeDBDict.Values;

    protected internal override void Greet(Player player)
    {
        shown.Remove(player);
        ShowOnMap(player);
    }

    protected internal override void Left(Player player) => shown.Remove(player);

    protected internal override void NewDay(Player player, int days)
    {
        ShowOnMap(player);
        if (player.Client is not null && !IsOver(player)) OpenPanel(player);
    }

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (player.Client is not null && !IsOver(player) && Tasks.Any(task => Goal.Read(task._extraParam).Counts(deed, of))) ShowOnMap(player);
    }

    protected internal override void AddIcons(Player player, IDictionary<int, GameActivity.IconPic> icons)
    {
        if (IsOver(player)) icons.Remove(Function);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = IsOver(player) ? 0 : Due(player).Count(task => StateOf(player, task) == Ready) + Prizes(player).Count(prize => prize.nState == Ready);

    /// <summary>In the middle of the third day.</summary>
    protected internal override void Furnish(Player player)
    {
        var book = player.Keep<SevenDayBook>();
        book.DaysAhead = 2;
        book.Claimed.UnionWith(Due(player).Where(task => task._day == 1).Select(task => task._id));
    }

    [Answer("QiTianLe", 100)]
    private void OpenPanel(Player player)
    {
        if (!IsStillOn(player)) return;
        var days = World.Get<Days>();
        var end = days.NextTurn.AddDays(Length - DayOf(player));
        var news = new S_C_PublicData
        {
            nCountdown = (int)(end - World.Time).TotalSeconds, nProgress = Progress(player), nCurDay = DayOf(player),
            nOpenTime = (int)end.AddDays(-Length).ToUnixTimeSeconds(), nEndTime = (int)end.ToUnixTimeSeconds(),
        };
        news.proList.AddRange(Prizes(player));
        news.nDayRedPoint.AddRange(RedPoints(player));
        news.dayTaskState.AddRange(Enumerable.Range(1, Length).Select(day => Finished(player, day)));
        player.Tell(news);
    }

    [Answer("QiTianLe", 101)]
    private void ShowDay(Player player, C_S_GetDailyData ask)
    {
        if (!IsStillOn(player)) return;
        if (ask.nDay > DayOf(player))
        {
            player.Refuse("SEVENDAYS_TOMORROW");
            return;
        }
        var news = new S_C_RecDailyData();
        news.list.AddRange(Tasks.Where(task => task._day == ask.nDay).Select(task => Describe(player, task)));
        player.Tell(news);
    }

    [Answer("QiTianLe", 102)]
    private void ClaimPrizes(Player player)
    {
        if (!IsStillOn(player)) return;
        var ready = Prizes(player).Where(prize => prize.nState == Ready).Select(prize => prize.nProgressId).ToArray();
        if (ready.Length == 0)
        {
            player.Refuse("EVENTHUB_NOT_REACHED");
            return;
        }
        player.Keep<SevenDayBook>().Prizes.UnionWith(ready);
        player.Reward(ready.SelectMany(id => JsonDB.Get_QiTianLeProgressAwardsDB(id)!._awards).Select(award => new Pile((int)award.X, (int)award.Y)));
        var news = new S_C_GetProgressAwardsSucc();
        news.proList.AddRange(Prizes(player));
        player.Tell(news);
    }

    [Answer("QiTianLe", 103)]
    private void Claim(Player player, C_S_GetTaskAwards ask)
    {
        if (!IsStillOn(player) || JsonDB.Get_QiTianLeDB(ask.nId) is not { } task) return;
        if (task._day > DayOf(player)) player.Refuse("SEVENDAYS_TOMORROW");
        else if (StateOf(player, task) != Ready) player.Refuse(StateOf(player, task) == Claimed ? "EVENTHUB_CLAIMED" : "EVENTHUB_NOT_REACHED");
        else
        {
            player.Keep<SevenDayBook>().Claimed.Add(task._id);
            player.Reward(task._awawrds.Select(award => new Pile(award._value_x, award._value_y)));
            player.Did(Deed.Played, Function);
            var news = new S_C_GetTaskAwardsSucc { nId = task._id, nState = Claimed, dayTaskState = Finished(player, task._day) };
            news.nDayRedPoint.AddRange(RedPoints(player));
            player.Tell(news);
            // The bar has grown.
            OpenPanel(player);
            ShowOnMap(player);
        }
    }

    private static TaskDataNode Describe(Player player, QiTianLeDB task)
    {
        var state = StateOf(player, task);
        var done = state == Claimed ? task._param1 : Math.Min(Deeds.Total(player, Goal.Read(task._extraParam)), task._param1);
        return new() { nId = task._id, nProgress = (int)done, nState = state };
    }

    private static int StateOf(Player player, QiTianLeDB task) =>
        player.Keep<SevenDayBook>().Claimed.Contains(task._id) ? Claimed
        : Deeds.Total(player, Goal.Read(task._extraParam)) >= task._param1 ? Ready : Open;

    private static int Progress(Player player) => Tasks.Where(task => StateOf(player, task) == Claimed).Sum(task => task._getProgress);

    private static IEnumerable<ProgressAwardsState> Prizes(Player player)
    {
        var (progress, taken) = (Progress(player), player.Keep<SevenDayBook>().Prizes);
        return JsonDB.QiTianLeProgressAwardsDBDict.Select(row => new ProgressAwardsState
        {
            nProgressId = row.Key, nState = taken.Contains(row.Key) ? Claimed : progress >= row.Value._progress ? Ready : Open,
        });
    }

    private static DayTaskState Finished(Player player, int day) =>
        new() { nDay = day, nState = Tasks.Where(task => task._day == day).All(task => StateOf(player, task) == Claimed) ? 1 : 0 };

    private int DayOf(Player player) => World.Get<Days>().Age(player.Role) + player.Keep<SevenDayBook>().DaysAhead;

    private bool IsOver(Player player) => DayOf(player) > Length;

    private bool IsStillOn(Player player) => !IsOver(player) || player.Refuse("SEVENDAYS_OVER");

    private IEnumerable<QiTianLeDB> Due(Player player) => Tasks.Where(task => task._day <= DayOf(player));

    private IEnumerable<int> RedPoints(Player player) => Enumerable.Range(1, Length)
        .Select(day => day <= DayOf(player) && Tasks.Any(task => task._day == day && StateOf(player, task) == Ready) ? 1 : 0);

    /// <summary>Two tasks stand below the little map: what can be claimed, then what is due. Only changes are sent.</summary>
    private void ShowOnMap(Player player)
    {
        if (player.Client is null) return;
        var news = new S_C_MainPanelDisPlay { nCurDay = DayOf(player) };
        if (!IsOver(player))
        {
            news.taskList.AddRange(Due(player).Select(task => Describe(player, task)).Where(task => task.nState != Claimed)
                .OrderByDescending(task => task.nState).Take(ShownOnMap));
        }
        var before = shown.GetValueOrDefault(player);
        shown[player] = news;
        if (before is null || !before.taskList.Select(task => task.nId).SequenceEqual(news.taskList.Select(task => task.nId)))
        {
            player.Tell(news);
            return;
        }
        foreach (var (old, task) in before.taskList.Zip(news.taskList))
        {
            if ((old.nProgress, old.nState) != (task.nProgress, task.nState)) player.Tell(new S_C_UpdateMainPanelDisPlay { taskList = task });
        }
    }

    public sealed class SevenDayBook
    {
        public HashSet<int> Claimed { get; set; } = [];

        public HashSet<int> Prizes { get; set; } = [];

        /// <summary>Of a character that was not made on the day of his first login.</summary>
        public int DaysAhead { get; set; }
    }
}
