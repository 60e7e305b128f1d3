namespace Lantern.Practice;

/// <summary>
/// Quests that are done in rings, from a page: taken there, exchanged for another, and finished there, for money also twice as well or
/// at once. Each ring has its reward, and the last one of a day adds another.
/// </summary>
public abstract class RingQuests : QuestFamily
{
    private const int PanelWindow = 1002;

    /// <summary>The talk that shows its page.</summary>
    protected abstract int Page { get; }

    protected abstract RingPrices Prices { get; }

    protected internal override int PerDay => Prices.Rings;

    public void Show(Player player)
    {
        var done = DoneToday(player);
        var isOver = done >= PerDay;
        var page = new TaskInfo.TaskInfo { iTaskType = Kind, iTaskState = isOver ? 1 : 0, iTaskFinNum = done, iTaskMaxNum = PerDay };
        if (isOver)
        {
            page.iItems.AddRange(Previews.For(player, AwardsOf(Ids[0], PerDay).Last)
                .Select(pile => new TaskInfo.ItemInfo { iItemid = pile.Item, iNum = pile.Count }));
        }
        player.Tell(PanelWindow, Page, page);
    }

    public void Exchange(Player player, int id)
    {
        if (!player.Role.Quests.TryGetValue(id, out var quest)) return;
        if (quest.State != Offered)
        {
            player.Refuse("WORLD_QUEST_TAKEN");
            return;
        }
        if (Draw(player, except: id) is not { } other || other == id || !player.Pay(Prices.Exchange)) return;
        player.Role.Quests.Remove(id);
        var fresh = player.Role.Quests[other] = Begin(player, other);
        // The new one first: a page without any quest would ask whether the day is over.
        Tell(player, other, fresh, waits: true);
        player.Tell(Choices.State(id, new Quest { State = Over }));
    }

    public void Finish(Player player, int id, bool twice)
    {
        if (!twice)
        {
            HandIn(player, id);
            return;
        }
        var quest = player.Role.Quests.GetValueOrDefault(id);
        if (quest?.State == Finished) Buy(player, id, quest, [Prices.Double], times: 2);
    }

    public void FinishAtOnce(Player player, int id)
    {
        // Nobody pays for what he has done himself.
        if (player.Role.Quests.TryGetValue(id, out var quest) && !HandIn(player, id)) Buy(player, id, quest, [Prices.AtOnce], times: 1);
    }

    /// <summary>All rings that the day has left, each with a double reward.</summary>
    public void FinishAll(Player player, int id)
    {
        if (!player.Role.Quests.TryGetValue(id, out var quest)) return;
        var rings = Enumerable.Range(quest.Ring, Math.Max(0, PerDay - quest.Ring + 1)).ToArray();
        var price = Pile.Sum([Prices.AtOnce * rings.Length, Prices.Double * rings.Length]);
        if (!World.Get<Costs>().Trade(player, price, Pile.Sum(rings.SelectMany(ring => RewardOf(player, id, ring, times: 2))))) return;
        for (var ring = 1; ring < rings.Length; ring++) CountDone(player, id);
        Close(player, id);
    }

    /// <summary>The preview of a quest's reward, and of what the last ring of the day adds.</summary>
    protected virtual (int Usual, int Last) AwardsOf(int id, int ring) =>
        JsonDB.Get_taskringrewardDB(Kind * 1000 + ring) is { } row ? (row._t_reward_front, row._t_exreward_show) : default;

    /// <summary>What he has kept over night is the first ring of the new day.</summary>
    protected internal override void NewDay(Player player, int days)
    {
        foreach (var (id, quest) in Mine(player))
        {
            quest.Ring = DoneToday(player) + 1;
            Tell(player, id, quest, waits: true);
        }
        base.NewDay(player, days);
        // All rings are open again, and so much dearer to buy at once.
        Show(player);
    }

    /// <summary>The veteran has done two rings.</summary>
    protected internal override void Furnish(Player player)
    {
        for (var ring = 1; ring <= 2; ring++) CountDone(player, Ids[0]);
        foreach (var (_, quest) in Mine(player)) quest.Ring = 3;
    }

    protected override Quest Begin(Player player, int id) => new() { State = Offered, Ring = DoneToday(player) + 1 };

    protected override bool Pay(Player player, int id, Quest quest) =>
        World.Get<Bags>().Give(player, [.. RewardOf(player, id, quest.Ring)]);

    private void Buy(Player player, int id, Quest quest, Pile[] price, int times)
    {
        if (World.Get<Costs>().Trade(player, price, Pile.Sum(RewardOf(player, id, quest.Ring, times)))) Close(player, id);
    }

    private IEnumerable<Pile> RewardOf(Player player, int id, int ring, int times = 1)
    {
        var (usual, last) = AwardsOf(id, ring);
        var gifts = Previews.For(player, usual).Select(pile => pile * times);
        return ring < PerDay ? gifts : gifts.Concat(Previews.For(player, last));
    }
}

/// <param name="AtOnce">For finishing a quest without doing it.</param>
/// <param name="Exchange">For another quest.</param>
/// <param name="Double">For twice the reward.</param>
public sealed record RingPrices(int Rings, Pile AtOnce, Pile Exchange, Pile Double);
