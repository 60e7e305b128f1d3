namespace Lantern.Practice;

/// <summary>The story: one step after the other, as <c>task150def</c> tells it. Its state is the number of the step.</summary>
public sealed class Story : Service
{
    public const int Id = 150;

    public void Begin(Role role)
    {
        if (JsonDB.task150defDBDict.Count > 0) role.Quests[Id] = new Quest { State = JsonDB.task150defDBDict.Keys.Min() };
    }

    public void Tell(Player player, bool waits = false)
    {
        if (!player.Role.Quests.TryGetValue(Id, out var quest)) return;
        var news = Choices.State(Id, quest, waits);
        news.mParam_4 = StoryChoices.Due(player);
        player.Tell(news);
    }

    /// <summary>Somebody who is greeted again, on a map, does not set out because of that.</summary>
    protected internal override void Greet(Player player) => Tell(player, waits: player.Place is not null);

    /// <summary>The steps of his level are left.</summary>
    protected internal override void Furnish(Player player)
    {
        var ahead = JsonDB.task150defDBDict.Where(step => step.Value._t_needlevel >= player.Level);
        var next = ahead.Select(step => step.Key).DefaultIfEmpty().Min();
        if (player.Role.Quests.TryGetValue(Id, out var quest) && quest.State < next) (quest.State, quest.Count) = (next, 0);
    }

    protected internal override void Slew(Player player, Monster monster) => Advance(player, monster.Spawn.Kind);

    protected internal override void Gathered(Player player, Plant plant) => Advance(player, plant.Spawn.Kind);

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person)
    {
        if (OpenStep(player, person.Spawn.Kind) is { } step) yield return Choices.Task(Id, step._t_name, Choices.Done);
    }

    protected internal override void Chose(Player player, Person person, int choice)
    {
        if (choice == Id && OpenStep(player, person.Spawn.Kind) is { _t_target_num: 0 } step) Finish(player, step);
    }

    /// <summary>Chapters that he has ended make him stronger.</summary>
    protected internal override void AddTraits(Player player, Traits traits)
    {
        if (!player.Role.Quests.ContainsKey(Id)) return;
        var ended = JsonDB.task150RewardDBDict.Values.Where(chapter => chapter._chapter_id < ChapterOf(player));
        foreach (var chapter in ended) traits.Add(chapter._attribute);
    }

    /// <summary>The client asks before it sets out for a quest: behind a leader one does not, and the story may have to wait.</summary>
    [Answer]
    private void Tap(Player player, cReqTaskClick ask)
    {
        if (World.Get<Teams>().IsFollowing(player)) player.Refuse("UIJ_11420");
        else if (ask.task_id == Id && Waits(player)) World.Get<StoryHelp>().Tell(player);
        else player.Tell(new cRes_Task_Forbit_Staus { TaskId = ask.task_id });
    }

    [Command("story")]
    private string? Turn(Player player, int step)
    {
        if (JsonDB.Get_task150defDB(step) is null) return $"{step}?";
        player.Role.Quests[Id] = new Quest { State = step };
        player.Renew();
        Tell(player, waits: true);
        return null;
    }

    private void Advance(Player player, int target)
    {
        if (OpenStep(player, target) is not { _t_target_num: > 0 } step) return;
        var quest = player.Role.Quests[Id];
        quest.Count = Math.Min(quest.Count + 1, step._t_target_num);
        if (quest.Count == step._t_target_num) Finish(player, step);
        else Tell(player);
    }

    private void Finish(Player player, task150defDB step)
    {
        var (quest, chapter) = (player.Role.Quests[Id], ChapterOf(player));
        // A full bag does not hold up the story: nobody is to slay a lord again for it.
        World.Get<QuestRewards>().Reward(player, step._t_award, step._dynamic_show);
        World.Get<StoryChoices>().Add(player, quest.State);
        (quest.State, quest.Count) = (quest.State + 1, 0);
        if (ChapterOf(player) != chapter) player.Renew();
        Tell(player);
        // The row of the new step says how great the moment is.
        Choices.Celebrate(player, Id, finished: true);
        if (Waits(player)) World.Get<StoryHelp>().Tell(player);
        player.Did(Deed.Finished, Id);
    }

    private static task150defDB? Step(Player player) =>
        player.Role.Quests.TryGetValue(Id, out var quest) ? JsonDB.Get_task150defDB(quest.State) : null;

    /// <summary>The last step asks for nothing: the story is told, and all chapters lie behind him.</summary>
    private static int ChapterOf(Player player) => Step(player) is { _t_target.Length: > 0 } step ? step._t_chapter_id : int.MaxValue;

    /// <summary>The step that he is at, if it is about that person, monster or plant and does not wait for his level.</summary>
    private static task150defDB? OpenStep(Player player, int target) =>
        Step(player) is { } step && Parse.Number(step._t_target) == target && !Waits(player) ? step : null;

    private static bool Waits(Player player) => Step(player) is { } step && player.Level < step._t_needlevel;
}
