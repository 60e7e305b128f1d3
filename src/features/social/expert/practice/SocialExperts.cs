using CommonSpace;
using GameActivity2;

namespace Lantern.Practice;

/// <summary>The tasks of <c>expertasks.csv</c> bring points, and these the prizes of <c>expertprizes.csv</c>.</summary>
public sealed class SocialExperts() : ExpertTasks<SocialExperts.ExpertDeeds, SocialExperts.ExpertTasks>("expertasks.csv")
{
    private CsvRow[] Prizes => field ??= [.. Starter.Rows("expertprizes.csv")];

    public override int Function => 10082;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        base.AddRedPoints(player, points);
        points[Function] += Prizes.Count(prize => StateOfPrize(player, prize) == Claimable);
    }

    protected override bool Counts(Player player) => true;

    /// <summary>What he does counts from Monday on; what he has reached, like his friends, is still his in the next week.</summary>
    protected override int DoneOf(Player player, CsvRow task)
    {
        var goal = Goal.Read(task["goal"]);
        return goal.Deed == Deed.Reached ? (int)Math.Min(task.Whole("needed"), Deeds.Total(player, goal)) : base.DoneOf(player, task);
    }

    [Answer("GameActivity", 951)]
    protected override void Show(Player player)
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
        if (Find(ask.nId) is not { } task || !TryClaim(player, task)) return;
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

    private SocialTalentSingleTask Describe(Player player, CsvRow task) => new()
    {
        nId = task.Whole("id"), nState = StateOf(player, task), sDesc = task["text"], nGetPoint = task.Whole("points"),
        nSchedule = DoneOf(player, task), nTotalNum = task.Whole("needed"),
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
        awards = [.. AwardsOf(prize)],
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
