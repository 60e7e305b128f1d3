using CommonSpace;
using GameActivity2;

namespace Lantern.Practice;

/// <summary>The tasks of <c>expertasks.csv</c> and the prizes of <c>expertprizes.csv</c>. All begins anew on Monday.</summary>
public sealed class SocialExperts : Service
{
    private const int InProgress = 0, Claimable = 1, Claimed = 2;

    private CsvRow[] Tasks => field ??= [.. Starter.Rows("expertasks.csv")];

    private CsvRow[] Prizes => field ??= [.. Starter.Rows("expertprizes.csv")];

    public override int Function => 10082;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var tasks = Tasks.Count(task => StateOf(player, task) == Claimable);
        points[Function] = tasks + Prizes.Count(prize => StateOfPrize(player, prize) == Claimable);
    }

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (deed == Deed.Reached) return;
        var done = player.Today<ExpertDeeds>();
        foreach (var task in Tasks.Where(task => Goal.Read(task["goal"]).Counts(deed, of)))
        {
            var id = task.Whole("id");
            done[id] = (int)Math.Min(task.Whole("needed"), done.GetValueOrDefault(id) + count);
        }
    }

    protected internal override void Furnish(Player player)
    {
        foreach (var task in Tasks.Take(3)) player.Today<ExpertDeeds>()[task.Whole("id")] = task.Whole("needed");
        player.Today<ExpertTasks>()[1] = 1;
    }

    [Answer("GameActivity", 951)]
    private void ShowTasks(Player player)
    {
        player.Tell(new S_C_SocialTalentTaskPanel
        {
            remainTime = World.Get<EventHub>().SecondsOfWeek, nTotalPoint = PointsOf(player),
            list = [.. Tasks.Select(task => Describe(player, task))],
        });
        TellRedPoints(player);
    }

    [Answer("GameActivity", 953)]
    private void ShowPrizes(Player player)
    {
        player.Tell(new S_C_SocialTalentAwardsPanel
        {
            remainTime = World.Get<EventHub>().SecondsOfWeek, nTotalPoint = PointsOf(player),
            list = [.. Prizes.Select(prize => DescribePrize(player, prize))],
        });
        TellRedPoints(player);
    }

    [Answer("GameActivity", 952)]
    private void Finish(Player player, C_S_SocialTalentFinishTask ask)
    {
        if (Array.Find(Tasks, task => task.Whole("id") == ask.nId) is not { } task) return;
        if (!MayClaim(player, StateOf(player, task))) return;
        player.Today<ExpertTasks>()[ask.nId] = 1;
        player.Tell(new S_C_SocialTalentFinishTask { nId = ask.nId, nState = Claimed });
        TellRedPoints(player);
    }

    [Answer("GameActivity", 954)]
    private void Reward(Player player, C_S_SocialTalentGetAwards ask)
    {
        if (Array.Find(Prizes, prize => prize.Whole("id") == ask.nId) is not { } prize) return;
        if (!MayClaim(player, StateOfPrize(player, prize))) return;
        player.Today<ExpertPrizes>()[ask.nId] = 1;
        player.Reward(Parse.Piles(prize["awards"]));
        player.Did(Deed.Played, Function);
        player.Tell(new S_C_SocialTalentGetAwardsResult { nId = ask.nId, nState = Claimed });
        TellRedPoints(player);
    }

    private static bool MayClaim(Player player, int state) =>
        state == Claimable || player.Refuse(state == Claimed ? "EVENTHUB_CLAIMED" : "EVENTHUB_NOT_REACHED");

    /// <summary>What he does counts from Monday on; what he has reached, like his friends, is still his in the next week.</summary>
    private static long DoneOf(Player player, CsvRow task)
    {
        var goal = Goal.Read(task["goal"]);
        return goal.Deed == Deed.Reached ? Deeds.Total(player, goal) : player.Today<ExpertDeeds>().GetValueOrDefault(task.Whole("id"));
    }

    private static int StateOf(Player player, CsvRow task)
    {
        if (player.Today<ExpertTasks>().ContainsKey(task.Whole("id"))) return Claimed;
        return DoneOf(player, task) >= task.Whole("needed") ? Claimable : InProgress;
    }

    private static SocialTalentSingleTask Describe(Player player, CsvRow task) => new()
    {
        nId = task.Whole("id"), nState = StateOf(player, task), sDesc = task["text"], nGetPoint = task.Whole("points"),
        nSchedule = (int)Math.Min(task.Whole("needed"), DoneOf(player, task)), nTotalNum = task.Whole("needed"),
        sJump = task["link"], sJumpSendDaufInfo = task["words"],
    };

    private int StateOfPrize(Player player, CsvRow prize)
    {
        if (player.Today<ExpertPrizes>().ContainsKey(prize.Whole("id"))) return Claimed;
        return PointsOf(player) >= prize.Whole("points") ? Claimable : InProgress;
    }

    private SocialTalentAwardNode DescribePrize(Player player, CsvRow prize) => new()
    {
        nId = prize.Whole("id"), nState = StateOfPrize(player, prize), sDesc = Starter.Say("EXPERT_POINTS", prize.Whole("points")),
        awards = [.. Parse.Piles(prize["awards"]).Select(pile => new ItemNode { nItemID = pile.Item, nCount = pile.Count })],
    };

    private int PointsOf(Player player) => Tasks.Where(task => StateOf(player, task) == Claimed).Sum(task => task.Whole("points"));

    private void TellRedPoints(Player player) => player.Tell(new S_C_SocialTalentPanelRedPoint
    {
        nTaskRedPoint = Tasks.Any(task => StateOf(player, task) == Claimable) ? 1 : 0,
        nPointAwardsRedPoint = Prizes.Any(prize => StateOfPrize(player, prize) == Claimable) ? 1 : 0,
    });

    public sealed class ExpertDeeds : Weekly;

    public sealed class ExpertTasks : Weekly;

    public sealed class ExpertPrizes : Weekly;
}
