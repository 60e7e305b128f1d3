using System.Collections;

namespace Lantern.Practice;

/// <summary>Side quests: each comes at its level, and only once.</summary>
public sealed class SideQuests : QuestFamily
{
    /// <summary>A quest that was done stays in the character's book, so that it is not offered again.</summary>
    private const int Done = -1;

    /// <summary>The <c>t_task_type</c> of those that are told at length before he answers.</summary>
    private const string Told = "told";

    protected internal override int Kind => 2;

    protected override IDictionary Rows => JsonDB.taskbranchdefDBDict;

    protected override IEnumerable<int> Due(Player player) =>
        Ids.Where(id => !player.Role.Quests.ContainsKey(id) && Step(id, Offered) is { } step && step.Level <= player.Level);

    protected internal override void Chose(Player player, Person person, int choice)
    {
        var state = player.Role.Quests.GetValueOrDefault(choice)?.State;
        if (IsTold(choice) && state is Offered or Finished && Step(choice, state.Value) is { } step && step.Target == person.Spawn.Kind)
        {
            Dialogues.Tell(player, person, choice, step, isDone: state == Finished);
        }
        else base.Chose(player, person, choice);
    }

    protected internal override void Replied(Player player, Person person, string word)
    {
        if (Parse.Number(word) is var id && IsTold(id)) base.Chose(player, person, id);
    }

    protected override void Close(Player player, int id)
    {
        player.Role.Quests[id].State = Done;
        CountDone(player, id);
        Choices.Celebrate(player, id, finished: true);
        player.Tell(Choices.State(id, new Quest { State = Over }));
    }

    private static bool IsTold(int id) => JsonDB.Get_taskdefDB(id)?._t_task_type == Told;
}
