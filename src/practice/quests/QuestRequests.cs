namespace Lantern.Practice;

/// <summary>Deals what the client asks about quests to the kind that has them.</summary>
public sealed class QuestRequests : Service
{
    private const int DailyWindow = 1002, DailyTalk = 25;
    private const int Exchange = 1, Take = 2, Twice = 2;
    private const int Bounties = 3, Guilds = 4;

    protected internal override void NewDay(Player player, int days) => ShowDay(player);

    [Answer]
    private void GiveUp(Player player, cReqCancelTask ask) => Of(player, ask.task_id)?.GiveUp(player, ask.task_id);

    [Answer("task", 200)]
    private void HandIn(Player player, TaskInfo.C_S_ClickTaskGetReward ask) => Claim(player, ask.nTaskId);

    [Answer("task", 202)]
    private void HandInDaily(Player player, TaskInfo.C_S_GetDailyTaskReward ask) => Claim(player, ask.nTaskId);

    [Answer("task", 201)]
    private void ShowDay(Player player)
    {
        var daily = World.Services.OfType<QuestFamily>().Where(family => family.PerDay < int.MaxValue).Select(family =>
            new TaskInfo.TaskInfo { iTaskType = family.Kind, iTaskFinNum = family.DoneToday(player), iTaskMaxNum = family.PerDay });
        player.Tell(DailyWindow, DailyTalk, new TaskInfo.S_C_OpenDailyPanel { taskList = [.. daily] });
    }

    [Answer("task", 102)]
    private void ShowBounties(Player player) => Rings(player, Bounties)?.Show(player);

    [Answer("task", 103)]
    private void ShowGuildQuests(Player player) => Rings(player, Guilds)?.Show(player);

    [Answer("task", 114)]
    private void ExchangeOrTake(Player player, TaskInfo.C_S_Refresh_Receive_Task ask)
    {
        if (Of(player, ask.nTaskID) is not RingQuests rings) return;
        if (ask.nType == Exchange) rings.Exchange(player, ask.nTaskID);
        else if (ask.nType == Take) rings.Take(player, ask.nTaskID);
    }

    [Answer("task", 115)]
    private void Finish(Player player, TaskInfo.C_S_Finish_Task ask) =>
        (Of(player, ask.nTaskID) as RingQuests)?.Finish(player, ask.nTaskID, ask.nType == Twice);

    [Answer("task", 101)]
    private void FinishAtOnce(Player player, TaskInfo.C_S_OneKeyFinish_SingleTask ask) =>
        (Of(player, ask.nTaskID) as RingQuests)?.FinishAtOnce(player, ask.nTaskID);

    [Answer("task", 104)]
    [Answer("task", 105)]
    private void FinishAll(Player player, string id) => (Of(player, Parse.Number(id)) as RingQuests)?.FinishAll(player, Parse.Number(id));

    /// <summary>Without going there, but only where nobody waits for him.</summary>
    private void Claim(Player player, int id)
    {
        if (Of(player, id) is not { } family || family.Step(id, QuestFamily.Finished) is not { } step) return;
        if (step.Target == 0 || IsBeside(player, step.Target)) family.HandIn(player, id);
        else player.Refuse("WORLD_QUEST_FAR");
    }

    private bool IsBeside(Player player, int kind) =>
        player.Place?.Things.OfType<Person>().FirstOrDefault(person => person.Spawn.Kind == kind) is { } waiting
        && player.Distance(waiting) <= Rules.TalkReach;

    private QuestFamily? Of(Player player, int id) =>
        World.Services.OfType<QuestFamily>().FirstOrDefault(family => family.Has(id) && family.Serves(player));

    private RingQuests? Rings(Player player, int kind) =>
        World.Services.OfType<RingQuests>().FirstOrDefault(family => family.Kind == kind && family.Serves(player));
}
