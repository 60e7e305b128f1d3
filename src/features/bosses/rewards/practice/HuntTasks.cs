using BossTarget;

namespace Lantern.Practice;

/// <summary>The tasks of the boss hunters: so many bosses of a kind in a day, for trail marks and a gift.</summary>
public sealed class HuntTasks : Service
{
    private const int Running = 0, Ready = 1, Claimed = 2;

    /// <summary>Personal bosses are a dungeon and have no <see cref="BossKind"/>.</summary>
    private const int PersonalBosses = 1179;

    private HashSet<int> kinds = [];

    public override int Function => Functions.BossHunt;

    protected internal override void Start() =>
        kinds = [.. World.Services.OfType<BossKind>().Select(kind => kind.Function), PersonalBosses];

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        HuntTrack.Light(points, HuntTrack.TaskBit, TasksOf(player).Any(task => StateOf(player, task.Key) == Ready));

    /// <summary>One task of each page is done, the others are half done.</summary>
    protected internal override void Furnish(Player player)
    {
        var hunted = player.Today<BossesHunted>();
        foreach (var page in TasksOf(player).GroupBy(task => task.Value._belongType))
        {
            foreach (var (i, (id, task)) in page.Index()) hunted[id] = i == 0 ? task._targetNum : task._targetNum / 2;
        }
    }

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        // A run is played as soon as he comes in, and its boss has fallen only when it is won, wherever he is by then. A sweep is both.
        var hasFallen = deed == Deed.Won || deed == Deed.Played && of != PersonalBosses && player.Place is { IsPrivate: false };
        if (!hasFallen || player.IsCompany || !kinds.Contains(of)) return;
        var hunted = player.Today<BossesHunted>();
        var news = new S_C_UpdateBossTargetTask();
        foreach (var (id, task) in TasksOf(player).Where(task => task.Value._taskType == 0 || task.Value._taskType == of))
        {
            if (hunted.GetValueOrDefault(id) >= task._targetNum) continue;
            hunted[id] = (int)Math.Min(task._targetNum, hunted.GetValueOrDefault(id) + count);
            news.list.Add(Tell(player, id));
        }
        if (news.list.Count > 0) player.Tell(news);
    }

    private static IEnumerable<KeyValuePair<int, BossTargetTaskDB>> TasksOf(Player player) =>
        JsonDB.BossTargetTaskDBDict.Where(task => task.Value._level <= player.Level);

    private static int StateOf(Player player, int task) =>
        player.Today<TasksClaimed>().ContainsKey(task) ? Claimed
            : player.Today<BossesHunted>().GetValueOrDefault(task) >= JsonDB.Get_BossTargetTaskDB(task)!._targetNum ? Ready : Running;

    private static BossTargetNode Tell(Player player, int task) =>
        new() { nTaskId = task, nSchedule = player.Today<BossesHunted>().GetValueOrDefault(task), nState = StateOf(player, task) };

    [Answer("BossTarget", 102)]
    private void Show(Player player)
    {
        var (level, marks) = HuntTrack.Standing(player);
        player.Tell(new S_C_BossTargetPanel
        {
            nPrivilegeId = player.Keep<HuntPath>().Track, nLevel = level, nExp = marks,
            list = [.. TasksOf(player).Select(task => Tell(player, task.Key))],
        });
    }

    [Answer("BossTarget", 103)]
    private void Claim(Player player, C_S_GetBossTargetAward ask)
    {
        if (TasksOf(player).FirstOrDefault(task => task.Key == ask.nTaskId).Value is not { } task) return;
        if (StateOf(player, ask.nTaskId) != Ready)
        {
            player.Refuse("HUNT_NOTHING");
            return;
        }
        player.Today<TasksClaimed>()[ask.nTaskId] = 1;
        player.Reward(Parse.Piles(task._awards).Select(pile => pile with { Bound = true }));
        var (level, marks) = HuntTrack.Standing(player);
        player.Tell(new S_C_GetBossTargetAwardResult
        {
            nPrivilegeId = player.Keep<HuntPath>().Track, nLevel = level, nExp = marks, list = [Tell(player, ask.nTaskId)],
        });
    }

    /// <summary>By task.</summary>
    public sealed class BossesHunted : Daily;

    public sealed class TasksClaimed : Daily;
}
