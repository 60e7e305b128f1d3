using System.Collections;

namespace Lantern.Practice;

/// <summary>
/// Trader Qiao's errands: a handful a day, all at once. One that is done waits to be handed in, and stays on the board until the day
/// turns. Whoever lacks goods calls for aid.
/// </summary>
public sealed partial class TradeErrands : QuestFamily
{
    private const int Ready = 1, HandedIn = 2;
    private const int Deliveries = 4;
    private const int NotYet = 0, Claimable = 1, Claimed = 2;

    public override int Function => 1272;

    protected internal override int Kind => 6;

    protected internal override int PerDay => Terms._runBusinessCnt;

    protected override IDictionary Rows => JsonDB.taskRunBusinessDBDict;

    private static taskpublicdefDB Terms => JsonDB.Get_taskpublicdefDB(1)!;

    /// <summary>What stands on the board stays there.</summary>
    public override void GiveUp(Player player, int id) { }

    /// <summary>The market marks the categories of the goods that he still has to get.</summary>
    protected internal override void Start()
    {
        base.Start();
        World.Get<AuctionHouse>().Wanted.Add(player => Mine(player).Select(errand =>
            Delivery(player, errand.Key) is var (_, goods) && !player.Has(goods) ? goods.Item : 0));
    }

    protected internal override void Greet(Player player)
    {
        base.Greet(player);
        TellRings(player);
    }

    protected internal override void NewDay(Player player, int days)
    {
        foreach (var (id, quest) in Mine(player))
        {
            // The work was done; he only forgot to come for his pay.
            if (quest.Mark == Ready) player.Reward(RewardOf(player, id));
            Drop(player, id);
        }
        base.NewDay(player, days);
        TellRings(player);
        Show(player);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var claimed = player.Today<ClaimedRings>();
        var rings = JsonDB.taskRunBusinessExtraAwardDBDict.Keys.Any(ring => ring <= DoneToday(player) && !claimed.ContainsKey(ring));
        points[Function] = rings || Mine(player).Any(quest => quest.Value.Mark == Ready) ? 1 : 0;
    }

    /// <summary>One of each kind, and deliveries for the rest.</summary>
    protected override IEnumerable<int> Due(Player player)
    {
        if (Mine(player).Length > 0 || DoneToday(player) > 0) yield break;
        var kinds = Enumerable.Range(1, PerDay).Select(kind => Math.Min(kind, Deliveries));
        foreach (var kind in kinds)
        {
            if (Draw(player, Ids.Where(id => KindOf(id) == kind)) is { } id && !player.Role.Quests.ContainsKey(id)) yield return id;
        }
    }

    protected override Quest Begin(Player player, int id) => new() { State = Running };

    protected override void Complete(Quest quest) => (quest.State, quest.Mark) = (Finished, Ready);

    protected override bool Pay(Player player, int id, Quest quest) =>
        quest.Mark == Ready && World.Get<Bags>().Give(player, RewardOf(player, id));

    protected override void Close(Player player, int id)
    {
        var quest = player.Role.Quests[id];
        quest.Mark = HandedIn;
        CountDone(player, id);
        Choices.Celebrate(player, id, finished: true);
        Tell(player, id, quest);
        TellRings(player);
        Show(player);
    }

    private static Pile[] RewardOf(Player player, int id) => JsonDB.Get_taskRunBusinessDB(id * 100 + Finished) is { } row
        ? [.. Previews.For(player, KindOf(id) == Deliveries ? row._t_single_award_front : row._t_award_front)] : [];

    private static int KindOf(int id) => JsonDB.Get_taskRunBusinessRateDB(id)?._task_type ?? 0;

    [Answer("TaskRunBusiness", 100)]
    private void Open(Player player)
    {
        Show(player);
        CallOfTheCompany(player);
    }

    private void Show(Player player)
    {
        var (done, claimed, calls) = (DoneToday(player), player.Today<ClaimedRings>(), player.Keep<AidCalls>());
        var rings = JsonDB.taskRunBusinessExtraAwardDBDict.Keys.Select(ring => new TaskRunBusiness.ExtraAwardInfo
        {
            nRing = ring, nState = claimed.ContainsKey(ring) ? Claimed : done >= ring ? Claimable : NotYet,
        });
        player.Tell(new TaskRunBusiness.S_C_OpenPanel
        {
            nFinishCnt = done, nHelpCnt = calls.On(World.Time).Count, nLastHelpTm = calls.Last, ExtraAward = [.. rings],
        });
    }

    private void TellRings(Player player) => player.Tell(new TaskRunBusiness.S_C_FinishRing { nFinishRing = DoneToday(player) });

    [Answer("TaskRunBusiness", 103)]
    private void Deliver(Player player, TaskRunBusiness.C_S_Shipment ask)
    {
        if (Delivery(player, ask.nTaskId) is not var (quest, goods) || !player.Pay(goods)) return;
        Complete(quest);
        Tell(player, ask.nTaskId, quest);
        Show(player);
    }

    [Answer("TaskRunBusiness", 105)]
    private void Finish(Player player, TaskRunBusiness.C_S_FinishTask ask)
    {
        if (Has(ask.nTaskId)) HandIn(player, ask.nTaskId);
    }

    [Answer("TaskRunBusiness", 104)]
    private void ClaimRing(Player player, TaskRunBusiness.C_S_GetExtraAward ask)
    {
        if (JsonDB.Get_taskRunBusinessExtraAwardDB(ask.nRing) is not { } row) return;
        if (DoneToday(player) < ask.nRing) player.Refuse("TRADE_RING_NOT_DONE", ask.nRing);
        else if (player.Today<ClaimedRings>().ContainsKey(ask.nRing)) player.Refuse("TRADE_RING_CLAIMED");
        else if (World.Get<Bags>().Give(player, [.. Previews.For(player, row._awards_front)])) player.Today<ClaimedRings>()[ask.nRing] = 1;
        Show(player);
    }

    /// <summary>A delivery that still waits for its goods.</summary>
    private (Quest Quest, Pile Goods)? Delivery(Player player, int id)
    {
        if (KindOf(id) != Deliveries || !player.Role.Quests.TryGetValue(id, out var quest) || quest.State != Running) return null;
        return Step(id, Running) is { } step ? (quest, new Pile(step.Target, step.Needed)) : null;
    }

    public sealed class ClaimedRings : Daily;
}
