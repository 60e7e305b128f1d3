namespace Lantern.Practice;

/// <summary>Side quests: offered at a level, taken from one person, counted, and brought back.</summary>
public sealed class SideQuests : Service
{
    private const int Over = 0, Offered = 1, Running = 2, Finished = 3;

    /// <summary>A quest that was done stays in the character's book, so that it is not offered again.</summary>
    private const int Done = -1;

    protected internal override void Greet(Player player)
    {
        Unlock(player, tell: false);
        foreach (var (id, quest) in Mine(player)) player.Tell(Choices.State(id, quest, waits: player.Place is not null));
    }

    protected internal override void Levelled(Player player) => Unlock(player, tell: true);

    protected internal override void Slew(Player player, Monster monster) => Count(player, monster.Spawn.Kind);

    protected internal override void Gathered(Player player, Plant plant) => Count(player, plant.Spawn.Kind);

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person) =>
        from entry in Mine(player)
        where entry.Value.State is Offered or Finished && Row(entry.Key, entry.Value.State) is { } row && Parse.Number(row._t_target) == person.Spawn.Kind
        select Choices.Task(entry.Key, Row(entry.Key, entry.Value.State)!._t_name, entry.Value.State == Offered ? Choices.Accept : Choices.Done);

    protected internal override void Chose(Player player, Person person, int choice)
    {
        if (!player.Role.Quests.TryGetValue(choice, out var quest) || Row(choice, quest.State) is not { } row) return;
        if (Parse.Number(row._t_target) != person.Spawn.Kind) return;
        if (quest.State == Offered)
        {
            quest.State = Running;
            Choices.Celebrate(player, choice, finished: false);
            Talks.Say(player, person, row._t_word);
            player.Tell(Choices.State(choice, quest));
        }
        else if (quest.State == Finished && World.Get<QuestRewards>().Pay(player, row._t_award, row._dynamic_show))
        {
            quest.State = Done;
            Choices.Celebrate(player, choice, finished: true);
            Talks.Say(player, person, row._t_word);
            player.Tell(Choices.State(choice, new Quest { State = Over }));
            player.Did(Deed.Finished, choice);
        }
    }

    [Answer]
    private void GiveUp(Player player, cReqCancelTask ask)
    {
        if (!player.Role.Quests.TryGetValue(ask.task_id, out var quest) || quest.State is not (Running or Finished)) return;
        (quest.State, quest.Count) = (Offered, 0);
        player.Tell(Choices.State(ask.task_id, quest, waits: true));
    }

    private static void Count(Player player, int target)
    {
        foreach (var (id, quest) in Mine(player))
        {
            if (quest.State != Running || Row(id, Running) is not { } row || Parse.Number(row._t_target) != target) continue;
            quest.Count++;
            if (quest.Count >= Parse.Number(row._t_target_num)) quest.State = Finished;
            player.Tell(Choices.State(id, quest));
        }
    }

    private static void Unlock(Player player, bool tell)
    {
        foreach (var id in JsonDB.taskbranchdefDBDict.Keys.Select(key => key / 100).Distinct())
        {
            if (player.Role.Quests.ContainsKey(id) || Row(id, Offered) is not { } row || row._t_needlevel > player.Level) continue;
            var quest = player.Role.Quests[id] = new Quest { State = Offered };
            if (tell) player.Tell(Choices.State(id, quest, waits: true));
        }
    }

    private static KeyValuePair<int, Quest>[] Mine(Player player) =>
        [.. player.Role.Quests.Where(quest => quest.Value.State != Done && Row(quest.Key, Offered) is not null)];

    private static taskbranchdefDB? Row(int id, int state) => JsonDB.Get_taskbranchdefDB(id * 100 + state);
}
