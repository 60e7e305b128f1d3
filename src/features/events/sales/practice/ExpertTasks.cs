namespace Lantern.Practice;

/// <summary>Tasks that a player's deeds fill, each with something to claim. All begins anew on Monday.</summary>
/// <param name="list">Its rows have <c>id</c>, <c>goal</c>, <c>needed</c>, <c>awards</c> if it has any, and what the page shows.</param>
public abstract class ExpertTasks<TDeeds, TClaims>(string list) : Service where TDeeds : Weekly, new() where TClaims : Weekly, new()
{
    protected const int InProgress = 0, Claimable = 1, Claimed = 2;

    protected CsvRow[] Tasks => field ??= [.. Starter.Rows(list)];

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Tasks.Count(task => StateOf(player, task) == Claimable);

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (!Counts(player)) return;
        var done = player.Today<TDeeds>();
        foreach (var task in Tasks.Where(task => Goal.Read(task["goal"]).Counts(deed, of)))
        {
            var id = task.Whole("id");
            done[id] = (int)Math.Min(task.Whole("needed"), done.GetValueOrDefault(id) + count);
        }
    }

    protected internal override void Furnish(Player player)
    {
        foreach (var task in Tasks.Take(2)) player.Today<TDeeds>()[task.Whole("id")] = task.Whole("needed");
        player.Today<TClaims>()[Tasks[0].Whole("id")] = 1;
    }

    /// <summary>Whether what he does now counts.</summary>
    protected abstract bool Counts(Player player);

    protected abstract void Show(Player player);

    protected void Claim(Player player, int id)
    {
        if (Find(id) is not { } task || !TryClaim(player, task)) return;
        player.Reward(Parse.Piles(task["awards"]));
        player.Did(Deed.Played, Function);
        Show(player);
    }

    protected CsvRow? Find(int id) => Array.Find(Tasks, task => task.Whole("id") == id);

    /// <summary>Notes that he has had what the task brings; whoever may not have it is told why.</summary>
    protected bool TryClaim(Player player, CsvRow task)
    {
        if (!MayClaim(player, StateOf(player, task))) return false;
        player.Today<TClaims>()[task.Whole("id")] = 1;
        return true;
    }

    protected static bool MayClaim(Player player, int state) =>
        state == Claimable || player.Refuse(state == Claimed ? "EVENTHUB_CLAIMED" : "EVENTHUB_NOT_REACHED");

    /// <summary>No more than the task needs.</summary>
    protected virtual int DoneOf(Player player, CsvRow task) => player.Today<TDeeds>().GetValueOrDefault(task.Whole("id"));

    protected int StateOf(Player player, CsvRow task)
    {
        if (player.Today<TClaims>().ContainsKey(task.Whole("id"))) return Claimed;
        return DoneOf(player, task) >= task.Whole("needed") ? Claimable : InProgress;
    }

    protected static IEnumerable<CommonSpace.ItemNode> AwardsOf(CsvRow task) =>
        Parse.Piles(task["awards"]).Select(pile => new CommonSpace.ItemNode { nItemID = pile.Item, nCount = pile.Count });
}
