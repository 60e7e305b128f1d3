using System.Collections;

namespace Lantern.Practice;

/// <summary>
/// One kind of quests with a table of its own: offered, taken, counted and brought back. A row of the table is a quest in one of
/// its states, with the key id x 100 + state. Who is the target of a row is spoken to, a monster is slain, a plant gathered.
/// </summary>
/// <remarks>A kind says what is its own: its rows, how many a day allows, what it pays.</remarks>
public abstract class QuestFamily : Service
{
    public const int Over = 0, Offered = 1, Running = 2, Finished = 3;

    /// <summary>Quests of many levels lie in one table; he is offered those near his own.</summary>
    private const int Span = 12;
    private const int LastActivity = 992;

    private readonly Dictionary<int, QuestStep?> steps = [];
    private int[]? ids;

    /// <summary>The number of the kind in the lists of the client, which starts it from its calendar.</summary>
    protected internal abstract int Kind { get; }

    /// <summary>More functions that count a quest as played, such as its row of the calendar.</summary>
    protected virtual int[] AlsoPlayed => [];

    /// <summary>How often in a day.</summary>
    protected internal virtual int PerDay => int.MaxValue;

    protected abstract IDictionary Rows { get; }

    protected int[] Ids => ids ??= [.. Rows.Keys.Cast<int>().Select(key => key / 100).Distinct()];

    public bool Has(int id) => Array.IndexOf(Ids, id) >= 0;

    public int DoneToday(Player player) => player.Today<QuestCounts>().GetValueOrDefault(Kind);

    /// <summary>None for a state that the quest does not have.</summary>
    public QuestStep? Step(int id, int state)
    {
        var key = id * 100 + state;
        if (!steps.TryGetValue(key, out var step)) steps[key] = step = Rows[key] is { } row ? QuestStep.Read(row) : null;
        return step;
    }

    /// <summary>Ends a quest that is done, and pays it; false when it is not, or when he has no room for the reward.</summary>
    public bool HandIn(Player player, int id)
    {
        if (!player.Role.Quests.TryGetValue(id, out var quest) || quest.State != Finished || !Pay(player, id, quest)) return false;
        Close(player, id);
        return true;
    }

    public void Take(Player player, int id)
    {
        if (!player.Role.Quests.TryGetValue(id, out var quest) || quest.State != Offered) return;
        quest.State = Running;
        Choices.Celebrate(player, id, finished: false);
        Tell(player, id, quest);
    }

    public virtual void GiveUp(Player player, int id)
    {
        if (!player.Role.Quests.TryGetValue(id, out var quest) || quest.State is not (Running or Finished)) return;
        (quest.State, quest.Count) = (Offered, 0);
        Tell(player, id, quest, waits: true);
    }

    /// <summary>An activity has no row of its own that opens it: it comes with the first of its quests.</summary>
    protected internal override void Start()
    {
        if (Function is <= 0 or >= LastActivity || Ids.Length == 0) return;
        World.Get<Openings>().Add(Function, Ids.Min(id => LevelOf(id) ?? int.MaxValue));
    }

    protected internal override void Greet(Player player)
    {
        Refill(player, tell: false);
        foreach (var (id, quest) in Mine(player)) Tell(player, id, quest, waits: player.Place is not null);
    }

    protected internal override void Levelled(Player player) => Refill(player);

    protected internal override void NewDay(Player player, int days) => Refill(player);

    protected internal override void Slew(Player player, Monster monster) => Count(player, monster.Spawn.Kind);

    protected internal override void Gathered(Player player, Plant plant) => Count(player, plant.Spawn.Kind);

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person) =>
        from entry in Mine(player)
        let step = Step(entry.Key, entry.Value.State)
        where step is not null && step.Target == person.Spawn.Kind
        select Choices.Task(entry.Key, step.Name, entry.Value.State == Offered ? Choices.Accept : Choices.Done);

    protected internal override void Chose(Player player, Person person, int choice)
    {
        if (!Has(choice) || !player.Role.Quests.TryGetValue(choice, out var quest)) return;
        if (Step(choice, quest.State) is not { } step || step.Target != person.Spawn.Kind) return;
        if (quest.State == Offered) Take(player, choice);
        else if (quest.State == Running) Count(player, step.Target);
        else if (!HandIn(player, choice)) return;
        Talks.Say(player, person, step.Word);
    }

    protected internal override void RanErrands(Player player, int function, int times)
    {
        if (function != Function) return;
        player.Today<QuestCounts>()[Kind] = DoneToday(player) + times;
        Withdraw(player);
    }

    /// <summary>Something waits to be claimed.</summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (Function != 0) points[Function] = Mine(player).Any(quest => quest.Value.State == Finished) ? 1 : 0;
    }

    /// <summary>The quests of this kind that he has, offered ones too.</summary>
    protected KeyValuePair<int, Quest>[] Mine(Player player) =>
        [.. player.Role.Quests.Where(quest => quest.Value.State >= Offered && Has(quest.Key))];

    /// <summary>He has none of this kind any more, whether he took them or not.</summary>
    protected void Withdraw(Player player)
    {
        foreach (var (id, _) in Mine(player)) Drop(player, id);
    }

    /// <summary>He has it no more, without having done it.</summary>
    protected static void Drop(Player player, int id)
    {
        player.Role.Quests.Remove(id);
        player.Tell(Choices.State(id, new Quest { State = Over }));
    }

    /// <summary>
    /// Which ones he is offered now: for most kinds one at a time, until the day's are done. Each is his before the next is asked for.
    /// </summary>
    protected virtual IEnumerable<int> Due(Player player) =>
        Mine(player).Length == 0 && DoneToday(player) < PerDay && Draw(player) is { } id ? [id] : [];

    protected virtual Quest Begin(Player player, int id) => new() { State = Offered };

    /// <summary>Gives what the row promises; false when it finds no room.</summary>
    protected virtual bool Pay(Player player, int id, Quest quest) =>
        Step(id, Finished) is { } step && World.Get<QuestRewards>().Pay(player, step);

    /// <summary>The quest is done and paid. Another one may follow.</summary>
    protected virtual void Close(Player player, int id)
    {
        player.Role.Quests.Remove(id);
        CountDone(player, id);
        Choices.Celebrate(player, id, finished: true);
        player.Tell(Choices.State(id, new Quest { State = Over }));
        Refill(player);
    }

    /// <summary>One more of those that it asks for.</summary>
    protected void Advance(Player player, int id, Quest quest)
    {
        quest.Count++;
        if (quest.Count >= Needed(id, quest)) Complete(quest);
        Tell(player, id, quest);
    }

    protected virtual void Complete(Quest quest) => quest.State = Finished;

    protected void CountDone(Player player, int id)
    {
        var today = player.Today<QuestCounts>();
        today[Kind] = today.GetValueOrDefault(Kind) + 1;
        player.Did(Deed.Finished, id);
        if (Function != 0) player.Did(Deed.Played, Function);
        foreach (var function in AlsoPlayed) player.Did(Deed.Played, function);
    }

    /// <summary>One of those near his level, and not the last one again if there are others.</summary>
    protected int? Draw(Player player, int except = 0) => Draw(player, Ids, except);

    protected int? Draw(Player player, IEnumerable<int> among, int except = 0)
    {
        var open = among.Where(id => LevelOf(id) <= player.Level && Suits(player, id)).OrderByDescending(LevelOf).ToArray();
        if (open.Length == 0) return null;
        var near = open.Where(id => LevelOf(id) > LevelOf(open[0]) - Span).ToArray();
        var others = near.Where(id => id != except && !player.Role.Quests.ContainsKey(id)).ToArray();
        return others.Length > 0 ? others[World.Chance.Next(others.Length)] : near[0];
    }

    /// <summary>Whether it may be offered to him at all, whatever his level.</summary>
    protected virtual bool Suits(Player player, int id) => true;

    protected int? LevelOf(int id) => (Step(id, Offered) ?? Step(id, Running))?.Level;

    protected virtual int Needed(int id, Quest quest) => Step(id, Running)?.Needed ?? 0;

    protected void Refill(Player player, bool tell = true)
    {
        if (player.IsCompany || !Serves(player)) return;
        foreach (var id in Due(player))
        {
            var quest = player.Role.Quests[id] = Begin(player, id);
            if (tell) Tell(player, id, quest, waits: true);
        }
    }

    /// <param name="waits">The character does not set out for it by itself.</param>
    protected static void Tell(Player player, int id, Quest quest, bool waits = false) => player.Tell(Choices.State(id, quest, waits));

    protected virtual void Count(Player player, int target)
    {
        foreach (var (id, quest) in Mine(player))
        {
            if (quest.State == Running && Step(id, Running)?.Target == target) Advance(player, id, quest);
        }
    }

    /// <summary>How many quests of each kind were done today.</summary>
    public sealed class QuestCounts : Daily;
}
