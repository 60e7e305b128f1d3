using Activitywindow;

namespace Lantern.Practice;

/// <summary>
/// What there is to do today, and how often it was done. A feature lists its activities in a <c>calendar.csv</c>: the page and the row
/// that shows it, the deed that counts, how often a day, what each time adds to the bar, and what gives it back when it was missed.
/// </summary>
public sealed class Calendar : Service
{
    private const int Window = 5, Row = 7;
    private const int Over = 0, Closed = 1, Runs = 2, Soon = 3;
    private const int NotReached = 0, Ready = 1, Claimed = 2;
    private const int Errands = 1320;
    private const string RowsOfThePages = "200", Chests = "300", Missed = "400";

    /// <summary>What the veteran has done today: guard rounds, beacons, and for the nation. No other page counts them.</summary>
    private static readonly int[] Rounds = [11, 12, 25];

    /// <summary>An event that begins within these is being prepared.</summary>
    private static readonly TimeSpan Preparation = TimeSpan.FromMinutes(5);

    public override int Function => 1072;

    /// <summary>Events of the timetable by their row of <c>bigdeal</c>.</summary>
    private Dictionary<int, string> Announced => field ??= Starter.Rows("announced.csv")
        .DistinctBy(line => line["bigdeal"]).ToDictionary(line => line.Whole("bigdeal"), line => line["event"]);

    internal Activity[] Activities => field ??= [.. Starter.Rows("calendar.csv").Select(row => new Activity(row))];

    /// <summary>How often he did it on a day that is over.</summary>
    internal static int Undone(Player player, Activity activity) =>
        player.Level < activity.Level ? 0 : Math.Max(0, activity.Times - (int)Deeds.Yesterday(player, activity.Goal));

    /// <summary>He has done it as often as it counts today.</summary>
    /// <param name="deal">A row of <c>bigdeal</c>.</param>
    internal bool IsThrough(Player player, int deal)
    {
        var activity = Array.Find(Activities, activity => activity.IsTimed && activity.Row == deal);
        return activity is { Times: > 0 } && Done(player, activity) >= activity.Times;
    }

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override void Began(TimedEvent timed) => ShowTimed();

    protected internal override void Ended(TimedEvent timed) => ShowTimed();

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (player.Client is null) return;
        var counting = Array.FindAll(Activities, activity => activity.Goal.Counts(deed, of));
        if (counting.Length == 0) return;
        foreach (var activity in counting.Where(activity => !activity.IsTimed)) player.Tell(Window, Row, Describe(player, activity));
        player.Tell(PointsOf(player));
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Functions.DailyPage] = JsonDB.Activity_rewardDBDict.Values.Count(chest => StateOf(player, chest) == Ready);

    protected internal override void Furnish(Player player)
    {
        foreach (var activity in Activities.Where(activity => Rounds.Contains(activity.Goal.Of))) Finish(player, activity, activity.Times);
        player.Today<OpenedChests>()[JsonDB.Activity_rewardDBDict.Keys.First()] = 1;
    }

    [Answer("activitywindow", 100)]
    private void Open(Player player, string part)
    {
        if (part == RowsOfThePages) ShowRows(player);
        else if (part == Chests) player.Tell(PointsOf(player));
        else if (part == Missed) World.Get<Retrieval>().ShowPage(player);
    }

    [Answer("activitywindow", 600)]
    private void Refresh(Player player) => Show(player);

    [Answer("activitywindow", 300)]
    private void OpenChest(Player player, string id)
    {
        if (JsonDB.Get_Activity_rewardDB(Parse.Number(id)) is not { } chest) return;
        var state = StateOf(player, chest);
        if (state != Ready)
        {
            player.Refuse(state == Claimed ? "RiChang_GetReward" : "RiChang_HuoYueBuZu");
            return;
        }
        player.Today<OpenedChests>()[chest._id] = 1;
        player.Reward(Parse.Piles(chest._reward_id.Replace('#', ';')));
        player.Did(Deed.Played, Functions.DailyPage);
        player.Tell(PointsOf(player));
    }

    /// <summary>Errand tokens do what is left of it today. It counts as done, and pays as much as what is bought back in full.</summary>
    [Answer("activitywindow", 500)]
    private void RunErrands(Player player, C_S_ClickMiaoTask ask)
    {
        var activity = Array.Find(Activities, activity => activity.Row == ask.nActivityId && activity.IsTimed == (ask.nIsLimitTask == 1));
        if (activity is not { Errand: { } token } || !player.Needs(Errands) || !player.NeedsLevel(activity.Level)) return;
        var left = activity.Times > 0 ? activity.Times - Done(player, activity) : 1;
        if (left < 1)
        {
            player.Refuse("CALENDAR_DONE");
            return;
        }
        if (!player.Pay(token * left)) return;
        player.Reward(Retrieval.RewardOf(player, activity.Back).Select(pile => pile * left));
        Finish(player, activity, left);
    }

    private void Finish(Player player, Activity activity, int times)
    {
        World.Each(player, service => service.RanErrands(player, activity.Goal.Of, times));
        player.Did(activity.Goal.Deed, activity.Goal.Of, times);
    }

    private static int Done(Player player, Activity activity)
    {
        var done = (int)Math.Min(int.MaxValue, Deeds.Today(player, activity.Goal));
        return activity.Times > 0 ? Math.Min(done, activity.Times) : done;
    }

    private static int Points(Player player, Activity activity) => Math.Min(Done(player, activity), activity.PaidTimes) * activity.Points;

    private int Points(Player player) =>
        Activities.Where(activity => player.Level >= activity.Level).Sum(activity => Points(player, activity));

    private int StateOf(Player player, Activity_rewardDB chest) =>
        player.Today<OpenedChests>().ContainsKey(chest._id) ? Claimed : Points(player) >= chest._need_point ? Ready : NotReached;

    private void Show(Player player)
    {
        if (player.Client is null) return;
        ShowRows(player);
        player.Tell(PointsOf(player));
    }

    /// <summary>The daily ones first: with each page the errands drop what is done, and what they know may be of yesterday.</summary>
    private void ShowRows(Player player)
    {
        ShowPage(player, timed: false);
        ShowPage(player, timed: true);
    }

    /// <summary>Whoever waits on the page for an event can go there as soon as it begins.</summary>
    private void ShowTimed()
    {
        foreach (var player in World.Players.Where(player => player.Client is not null && Serves(player))) ShowPage(player, timed: true);
    }

    private void ShowPage(Player player, bool timed) => player.Tell(new Display_panel
    {
        npageState = timed ? 1 : 0,
        listDisplayInfo = [.. Activities.Where(activity => activity.IsTimed == timed).Select(activity => Describe(player, activity))],
    });

    private HuoYueDu PointsOf(Player player) => new()
    {
        nPoint = Points(player), nState = [.. JsonDB.Activity_rewardDBDict.Values.Select(chest => StateOf(player, chest))],
    };

    private DisplayInfo Describe(Player player, Activity activity) => new()
    {
        nFbId = activity.Row, nLevel = activity.Level, nDisState = activity.IsTimed ? StateOf(activity.Row) : 0,
        strLeftText = activity.Times > 0 ? $"{Done(player, activity)}/{activity.Times}" : Starter.Say("F_no_limit"),
        strRightText = $"{Points(player, activity)}/{activity.PaidTimes * activity.Points}",
    };

    /// <summary>
    /// What the timetable runs may also have been begun by hand; everything else keeps the hours of its row. A war can be declared at any
    /// hour, so the way to its page is never closed.
    /// </summary>
    private int StateOf(int row)
    {
        var hours = JsonDB.Get_bigdealDB(row) is { } timed ? Schedule.Read(timed._open_time, timed._end_time) : null;
        if (hours is { Slots: [{ IsAllDay: true }] }) return Runs;
        if (Announced.TryGetValue(row, out var name))
        {
            var timetable = World.Get<TimedEvents>();
            return timetable[name].Runs ? Runs : timetable.NextStart(name) - World.Time < Preparation ? Soon : Closed;
        }
        if (hours is null) return Closed;
        var now = TimeOnly.FromDateTime(World.Time.DateTime);
        return hours.Runs(now) ? Runs : hours.Next(now) > now.Hour * 60 + now.Minute ? Closed : Over;
    }

    internal sealed class Activity(CsvRow row)
    {
        public bool IsTimed { get; } = row["page"] == "timed";

        /// <summary>Its row of <c>bigdeal</c> when it is timed, else of <c>Activitywindow</c>.</summary>
        public int Row { get; } = row.Whole("row");

        public Goal Goal { get; } = Goal.Read(row["goal"]);

        /// <summary>0: as often as he likes.</summary>
        public int Times { get; } = row.Whole("times");

        public int Points { get; } = row.Whole("points");

        /// <summary>How often it adds to the bar: whatever has no limit does so once.</summary>
        public int PaidTimes => Math.Max(1, Times);

        /// <summary>The row of <c>Activitywindow</c> and of <c>resource_recover</c> that gives it back; 0 for none.</summary>
        public int Back { get; } = row["back"].Length > 0 ? row.Whole("back") : 0;

        public int Level => IsTimed ? TimedRow?._level ?? int.MaxValue : Parse.Number(DailyRow?._level ?? "");

        /// <summary>What an errand costs for each time; none where nobody runs any.</summary>
        public Pile? Errand => Parse.Piles(ErrandCell).Select(pile => (Pile?)pile).FirstOrDefault();

        private bigdealDB? TimedRow => IsTimed ? JsonDB.Get_bigdealDB(Row) : null;

        private ActivitywindowDB? DailyRow => IsTimed ? null : JsonDB.Get_ActivitywindowDB(Row);

        private string ErrandCell
        {
            get
            {
                if (TimedRow is { _miaotask: 1 } timed) return timed._miaotask_item;
                return DailyRow is { _miaotask: not 0 } daily ? daily._miaotask_item : "";
            }
        }
    }

    public sealed class OpenedChests : Daily;
}
