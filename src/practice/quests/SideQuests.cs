using System.Collections;

namespace Lantern.Practice;

/// <summary>Side quests: each comes at its level, and only once.</summary>
public sealed class SideQuests : QuestFamily
{
    /// <summary>A quest that was done stays in the character's book, so that it is not offered again.</summary>
    private const int Done = -1;

    protected internal override int Kind => 2;

    protected override IDictionary Rows => JsonDB.taskbranchdefDBDict;

    protected override IEnumerable<int> Due(Player player) =>
        Ids.Where(id => !player.Role.Quests.ContainsKey(id) && Step(id, Offered) is { } step && step.Level <= player.Level);

    protected override void Close(Player player, int id)
    {
        player.Role.Quests[id].State = Done;
        CountDone(player, id);
        Choices.Celebrate(player, id, finished: true);
        player.Tell(Choices.State(id, new Quest { State = Over }));
    }
}
