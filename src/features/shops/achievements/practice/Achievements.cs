using AchieveSystem;
using static Lantern.AchieveRules;

namespace Lantern.Practice;

/// <summary>Achievements count deeds; <c>achievements.csv</c> says which. Only the claims are kept here.</summary>
public sealed partial class Achievements : Service
{
    private const int OnRolePage = 1312;
    private const int PointsMoney = 19021;
    private const int Chart = 110;

    public override int Function => Functions.Goals;

    private Dictionary<int, Goal> Counted =>
        field ??= Starter.Rows("achievements.csv").ToDictionary(row => Parse.Number(row["id"]), row => Goal.Read(row["goal"]));

    protected internal override void Start() => World.Get<Charts>().Add(
        Chart, player => player.Keep<AchievementBook>().Points, player => player.Keep<AchievementBook>().Claimed.Count);

    protected internal override void Greet(Player player) => Track(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = points[OnRolePage] = Pages(player).Sum(page => Waiting(player, page));

    protected internal override void Furnish(Player player)
    {
        var book = player.Keep<AchievementBook>();
        var levels = All(player).Where(row => row._isLevelTarget == 1 && row._t_task_param1 <= player.Level).ToList();
        book.Announced.UnionWith(levels.Select(row => row._t_id));
        foreach (var row in levels.Take(2))
        {
            if (book.Claimed.Add(row._t_id)) book.Points += row._t_point;
        }
    }

    /// <summary>The company only gives the player's rank somebody to pass.</summary>
    protected internal override void Outfit(Player member, Companion part)
    {
        var (book, earned) = (member.Keep<AchievementBook>(), All(member).Take(member.Level / 4).ToList());
        (book.Claimed, book.Points) = ([.. earned.Select(row => row._t_id)], earned.Sum(row => row._t_point));
    }

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (player.IsCompany || !Counted.Values.Any(goal => goal.Counts(deed, of))) return;
        var announced = player.Keep<AchievementBook>().Announced;
        foreach (var row in All(player).Where(row => State(player, row) == Reached && announced.Add(row._t_id)).ToList())
        {
            if (Counted[row._t_id].Counts(deed, of)) player.Tell(Herald.Note(Starter.Say("ACHIEVE_REACHED", row._min_name)));
            TellChange(player, row);
        }
        Track(player);
    }

    [Answer("achieve", 300)]
    private void Claim(Player player, C_S_GetAchieveAward ask)
    {
        if (All(player).FirstOrDefault(row => row._t_id == ask.AchieveID) is not { } row || State(player, row) == Open)
        {
            player.Refuse("Schl_p_13");
        }
        else if (State(player, row) == Done) player.Refuse("TIP_TARGET_CLEARANCEBOSS");
        else
        {
            Pay(player, [row]);
            TellChange(player, row);
            TellPrize(player, row._t_page);
        }
    }

    [Answer("achieve", 700)]
    private void ClaimAll(Player player)
    {
        var reached = All(player).Where(row => State(player, row) == Reached).ToList();
        if (reached.Count == 0)
        {
            player.Refuse("ACHIEVE_NOTHING");
            return;
        }
        Pay(player, reached);
        TellOverview(player);
        foreach (var page in reached.Select(row => row._t_page).Distinct()) TellPage(player, page);
    }

    [Answer("achieve", 600)]
    private void ClaimPrize(Player player, C_S_GetPageAward ask)
    {
        var state = Pages(player).Contains(ask.pageid) ? PageState(player, ask.pageid) : PageOpen;
        if (state != PageReady)
        {
            player.Refuse(state == PageClaimed ? "TIP_TARGET_CLEARANCEBOSS" : "TIP_TARGET_CANNOTCHANLLENGBOSS");
            return;
        }
        var book = player.Keep<AchievementBook>();
        var prize = Previews.For(player, JsonDB.Get_achievement_attrDB(ask.pageid)!._awards_front);
        book.Prizes.Add(ask.pageid);
        book.Points += prize.Where(pile => pile.Item == PointsMoney).Sum(pile => (int)pile.Count);
        player.Reward(prize);
        TellOverview(player);
        TellPrize(player, ask.pageid);
    }

    private static IEnumerable<int> Pages(Player player) =>
        JsonDB.achievement_attrDBDict.Values.Where(page => page._need_level <= player.Level).Select(page => page._t_id);

    private static IEnumerable<achievementDB> All(Player player) => Pages(player).SelectMany(Of);

    private static int DoneOf(Player player, int page) => Of(page).Count(row => player.Keep<AchievementBook>().Claimed.Contains(row._t_id));

    private static int PageState(Player player, int page)
    {
        if (player.Keep<AchievementBook>().Prizes.Contains(page)) return PageClaimed;
        return DoneOf(player, page) == Of(page).Count() ? PageReady : PageOpen;
    }

    private long Progress(Player player, achievementDB row) => Math.Min(Deeds.Total(player, Counted[row._t_id]), row._t_task_param1);

    private int State(Player player, achievementDB row)
    {
        if (player.Keep<AchievementBook>().Claimed.Contains(row._t_id)) return Done;
        return Progress(player, row) == row._t_task_param1 ? Reached : Open;
    }

    private int ReachedOf(Player player, int page) => Of(page).Count(row => State(player, row) == Reached);

    /// <summary>How much of a page can be claimed, with its prize.</summary>
    private int Waiting(Player player, int page) => ReachedOf(player, page) + (PageState(player, page) == PageReady ? 1 : 0);

    private void Pay(Player player, List<achievementDB> rows)
    {
        var book = player.Keep<AchievementBook>();
        book.Claimed.UnionWith(rows.Select(row => row._t_id));
        book.Points += rows.Sum(row => row._t_point);
        player.Reward(Pile.Sum(rows.SelectMany(row => Parse.Piles(row._t_reward1))));
        player.Did(Deed.Reached, Function, book.Claimed.Count);
        Track(player);
    }

    public sealed class AchievementBook
    {
        public SortedSet<int> Claimed { get; set; } = [];

        /// <summary>Those of which he has heard that they are reached.</summary>
        public SortedSet<int> Announced { get; set; } = [];

        /// <summary>The pages whose prize he has.</summary>
        public SortedSet<int> Prizes { get; set; } = [];

        /// <summary>All that he has earned, whatever he has spent of them since.</summary>
        public int Points { get; set; }

        /// <summary>The one in his tracker.</summary>
        public int Tracked { get; set; }
    }
}
