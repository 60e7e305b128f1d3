using CommonSpace;
using GameActivity2;

namespace Lantern.Practice;

/// <summary>The tasks of <c>teamtasks.csv</c>. What a player does counts while he has company; all begins anew on Monday.</summary>
public sealed class TeamExperts : Service
{
    private const int InProgress = 0, Claimable = 1, Claimed = 2;

    /// <summary>The prizes that the panel shows in its head.</summary>
    private static readonly int[] Best = [3052, 3054, 4201];

    private CsvRow[] Tasks => field ??= [.. Starter.Rows("teamtasks.csv")];

    public override int Function => 10083;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Tasks.Count(task => StateOf(player, task) == Claimable);

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (World.Get<Teams>().Of(player).Count < 2) return;
        var done = player.Today<TeamDeeds>();
        foreach (var task in Tasks.Where(task => Goal.Read(task["goal"]).Counts(deed, of)))
        {
            var id = task.Whole("id");
            done[id] = (int)Math.Min(task.Whole("needed"), done.GetValueOrDefault(id) + count);
        }
    }

    protected internal override void Furnish(Player player)
    {
        foreach (var task in Tasks.Take(2)) player.Today<TeamDeeds>()[task.Whole("id")] = task.Whole("needed");
        player.Today<TeamClaims>()[Tasks[0].Whole("id")] = 1;
    }

    [Answer("GameActivity", 947)]
    private void Show(Player player)
    {
        var page = new s_c_teamMan_base_data { remainTime = World.Get<EventHub>().SecondsOfWeek };
        page.disAwards.AddRange(Best.Select(item => new ItemNode { nItemID = item, nCount = 1 }));
        foreach (var task in Tasks)
        {
            var shown = new TeamManNode
            {
                id = task.Whole("id"), finishNum = player.Today<TeamDeeds>().GetValueOrDefault(task.Whole("id")), totalNum = task.Whole("needed"),
                state = StateOf(player, task), desc = task["text"], link = task.Whole("link"),
            };
            shown.awards.AddRange(Parse.Piles(task["awards"]).Select(pile => new ItemNode { nItemID = pile.Item, nCount = pile.Count }));
            page.taskList.Add(shown);
        }
        player.Tell(page);
    }

    [Answer("GameActivity", 948)]
    private void Claim(Player player, c_s_teamMan_get_award ask)
    {
        if (Array.Find(Tasks, task => task.Whole("id") == ask.id) is not { } task) return;
        if (StateOf(player, task) != Claimable)
        {
            player.Refuse(StateOf(player, task) == Claimed ? "EVENTHUB_CLAIMED" : "EVENTHUB_NOT_REACHED");
            return;
        }
        player.Today<TeamClaims>()[ask.id] = 1;
        player.Reward(Parse.Piles(task["awards"]));
        player.Did(Deed.Played, Function);
        Show(player);
    }

    private static int StateOf(Player player, CsvRow task) =>
        player.Today<TeamClaims>().ContainsKey(task.Whole("id")) ? Claimed
        : player.Today<TeamDeeds>().GetValueOrDefault(task.Whole("id")) >= task.Whole("needed") ? Claimable : InProgress;

    public sealed class TeamDeeds : Weekly;

    public sealed class TeamClaims : Weekly;
}
