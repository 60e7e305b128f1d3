using GameActivity2;

namespace Lantern.Practice;

/// <summary>The tasks of <c>guildtasks.csv</c>, for whoever is in a guild.</summary>
public sealed class GuildExperts() : ExpertTasks<GuildExperts.GuildDeeds, GuildExperts.GuildClaims>("guildtasks.csv")
{
    public override int Function => 10084;

    protected override bool Counts(Player player) => World.Get<Guilds>().Of(player) is not null;

    [Answer("GameActivity", 949)]
    protected override void Show(Player player)
    {
        player.Tell(new s_c_guildMan_base_data
        {
            remainTime = World.Get<EventHub>().SecondsOfWeek,
            taskList = [.. Tasks.Select(task => new GuildManNode
            {
                id = task.Whole("id"), desc = task["text"], link = task.Whole("link"), state = StateOf(player, task),
                finishNum = DoneOf(player, task), totalNum = task.Whole("needed"), awards = [.. AwardsOf(task)],
            })],
        });
    }

    [Answer("GameActivity", 950)]
    private void Claim(Player player, c_s_guildMan_get_award ask) => Claim(player, ask.id);

    public sealed class GuildDeeds : Weekly;

    public sealed class GuildClaims : Weekly;
}
