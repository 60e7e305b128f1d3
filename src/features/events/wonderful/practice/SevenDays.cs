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

    private readonly Dictionary<Player, List<TaskDataNode>> shown = [];

    public override int Function => Functions.SevenDays;

    private static IEnumerable<QiTianLeDB> Tasks => JsonDB.QiTianLeDBDict.Values;

    protected internal override void Greet(Player player)
    {
        shown.Remove(player);
        ShowOnMap(player);
        ShowIcon(player);
    }

    protected internal override void Left(Player player) => shown.Remove(player);

    protected internal override void NewDay(Player player, int days)
    {
        ShowOnMap(player);
        ShowIcon(player);
        if (player.Client is not null && !IsOver(player)) OpenPanel(player);
    }

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (player.Client is null || IsOver(player)) return;
        if (Tasks.Any(task => GoalOf(task).Counts(deed, of))) ShowOnMap(player);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = IsOver(player) ? 0 : Due(player).Count(task => StateOf(player, task) == Ready) + ReadyPrizes(player).Length;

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
        player.Tell(new S_C_PublicData
        {
            nCountdown = (int)(end - World.Time).TotalSeconds, nProgress = Progress(player), nCurDay = DayOf(player),
            nOpenTime = (int)end.AddDays(-Length).ToUnixTimeSeconds(), nEndTime = (int)end.ToUnixTimeSeconds(),
            proList = [.. Prizes(player)], nDayRedPoint = [.. RedPoints(player)],
            dayTaskState = [.. Enumerable.Range(1, Length).Select(day => Finished(player, day))],
        });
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
        var tasks = Tasks.Where(task => task._day == ask.nDay);
        player.Tell(new S_C_RecDailyData { list = [.. tasks.Select(task => Describe(player, task))] });
    }

    [Answer("QiTianLe", 102)]
    private void ClaimPrizes(Player player)
    {
        if (!IsStillOn(player)) return;
        var ready = ReadyPrizes(player);
        if (ready.Length == 0)
        {
            player.Refuse("EVENTHUB_NOT_REACHED");
            return;
        }
        player.Keep<SevenDayBook>().Prizes.UnionWith(ready);
        var awards = ready.SelectMany(id => JsonDB.Get_QiTianLeProgressAwardsDB(id)!._awards);
        player.Reward(awards.Select(award => new Pile((int)award.X, (int)award.Y)));
        player.Tell(new S_C_GetProgressAwardsSucc { proList = [.. Prizes(player)] });
    }

    [Answer("QiTianLe", 103)]
    private void Claim(Player player, C_S_GetTaskAwards ask)
    {
        if (!IsStillOn(player) || JsonDB.Get_QiTianLeDB(ask.nId) is not { } task) return;
        if (task._day > DayOf(player))
        {
            player.Refuse("SEVENDAYS_TOMORROW");
            return;
        }
        var state = StateOf(player, task);
        if (state != Ready)
        {
            player.Refuse(state == Claimed ? "EVENTHUB_CLAIMED" : "EVENTHUB_NOT_REACHED");
            return;
        }
        player.Keep<SevenDayBook>().Claimed.Add(task._id);
        player.Reward(task._awawrds.Select(award => new Pile(award._value_x, award._value_y)));
        player.Did(Deed.Played, Function);
        player.Tell(new S_C_GetTaskAwardsSucc
        {
            nId = task._id, nState = Claimed, dayTaskState = Finished(player, task._day), nDayRedPoint = [.. RedPoints(player)],
        });
        // The bar has grown.
        OpenPanel(player);
        ShowOnMap(player);
    }

    /// <summary>Clients bring this icon along: it only goes when they hear that its function is closed.</summary>
    private void ShowIcon(Player player) => OfferIcons.Show(player, Function, !IsOver(player));

    private static Goal GoalOf(QiTianLeDB task) => Goal.Read(task._extraParam);

    private static TaskDataNode Describe(Player player, QiTianLeDB task)
    {
        var state = StateOf(player, task);
        var done = state == Claimed ? task._param1 : Math.Min(Deeds.Total(player, GoalOf(task)), task._param1);
        return new() { nId = task._id, nProgress = (int)done, nState = state };
    }

    private static int StateOf(Player player, QiTianLeDB task)
    {
        if (player.Keep<SevenDayBook>().Claimed.Contains(task._id)) return Claimed;
        return Deeds.Total(player, GoalOf(task)) >= task._param1 ? Ready : Open;
    }

    private static int Progress(Player player) => Tasks.Where(task => StateOf(player, task) == Claimed).Sum(task => task._getProgress);

    private static IEnumerable<ProgressAwardsState> Prizes(Player player)
    {
        var (progress, taken) = (Progress(player), player.Keep<SevenDayBook>().Prizes);
        return JsonDB.QiTianLeProgressAwardsDBDict.Select(row => new ProgressAwardsState
        {
            nProgressId = row.Key, nState = taken.Contains(row.Key) ? Claimed : progress >= row.Value._progress ? Ready : Open,
        });
    }

    private static int[] ReadyPrizes(Player player) =>
        [.. Prizes(player).Where(prize => prize.nState == Ready).Select(prize => prize.nProgressId)];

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
        var open = IsOver(player) ? [] : Due(player).Select(task => Describe(player, task)).Where(task => task.nState != Claimed);
        List<TaskDataNode> tasks = [.. open.OrderByDescending(task => task.nState).Take(ShownOnMap)];
        var before = shown.GetValueOrDefault(player);
        shown[player] = tasks;
        if (before is null || !before.Select(task => task.nId).SequenceEqual(tasks.Select(task => task.nId)))
        {
            player.Tell(new S_C_MainPanelDisPlay { nCurDay = DayOf(player), taskList = tasks });
            return;
        }
        foreach (var (old, task) in before.Zip(tasks))
        {
            if ((old.nProgress, old.nState) == (task.nProgress, task.nState)) continue;
            player.Tell(new S_C_UpdateMainPanelDisPlay { taskList = task });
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
