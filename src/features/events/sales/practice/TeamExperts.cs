/*
 * Supplies the team version of the weekly tasks. The base class counts deeds and grants claims,
 * while this class says when deeds count and turns the tasks into the message for the panel. A
 * successful claim makes the base call Show, which sends the whole list again.
 */
using CommonSpace;
using GameActivity2;

namespace Lantern.Practice;

/// <summary>The tasks of <c>teamtasks.csv</c>. What a player does counts while he has company.</summary>
public sealed class TeamExperts() : ExpertTasks<TeamExperts.TeamDeeds, TeamExperts.TeamClaims>("teamtasks.csv")
{
    /// <summary>The prizes that the panel shows in its head.</summary>
    private static readonly int[] Best = [3052, 3054, 4201];

    public override int Function => 10083;

    /// <summary>
    /// A team of one is not company: at least two must be in it.
    /// </summary>
    protected override bool Counts(Player player) => World.Get<Teams>().Of(player).Count > 1;

    [Answer("GameActivity", 947)]
    protected override void Show(Player player)
    {
        player.Tell(new s_c_teamMan_base_data
        {
            remainTime = World.Get<EventHub>().SecondsOfWeek,
            disAwards = [.. Best.Select(item => new ItemNode { nItemID = item, nCount = 1 })],
            taskList = [.. Tasks.Select(task => Describe(player, task))],
        });
    }

    private TeamManNode Describe(Player player, CsvRow task) => new()
    {
        id = task.Whole("id"),
        finishNum = DoneOf(player, task),
        totalNum = task.Whole("needed"),
        state = StateOf(player, task),
        desc = task["text"],
        link = task.Whole("link"),
        awards = [.. AwardsOf(task)],
    };

    /// <summary>
    /// Takes only the id from the message; the base finds the task and refuses one that is
    /// unfinished or already claimed.
    /// </summary>
    [Answer("GameActivity", 948)]
    private void Claim(Player player, c_s_teamMan_get_award ask) => Claim(player, ask.id);

    public sealed class TeamDeeds : Weekly;

    public sealed class TeamClaims : Weekly;
}
