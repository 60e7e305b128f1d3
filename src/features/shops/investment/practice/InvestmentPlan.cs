using GameActivity;

namespace Lantern.Practice;

/// <summary>Paid for once, and something on each of its days. When all is claimed, it is for sale again from the next day on.</summary>
internal sealed class InvestmentPlan(World world, CsvRow plan, IEnumerable<CsvRow> rows) : EventPage(plan.Whole("activity"))
{
    private const int Sale = 0;
    private const int NotYet = 0, Ready = 1, Claimed = 2, ForSale = 15;

    private readonly Day[] days = [.. rows.Select(row => new Day(row))];

    public int Grade { get; } = plan.Whole("grade");

    public string Picture { get; } = plan["picture"];

    private int Price => JsonDB.Get_RechargeGradeDB(Grade)?._rechargePrice ?? 0;

    private int Today => world.Get<Days>().Today;

    public override NotifyPanelInfo Show(Player player) => new()
    {
        nInfo = new NotifyActivityInfo { nID = Id, nLeftTime = SecondsLeft(player), coinString = Starter.Say("PLAN_BUY", Price) },
        rewardInfo = [.. days.Select(day => Row(player, day)), Row(Sale, Of(player) is null ? ForSale : NotYet)],
    };

    public override void Press(Player player, int row)
    {
        if (Array.Find(days, known => known.Number == row) is not { } day) return;
        switch (StateOf(player, day))
        {
            case Ready:
                Of(player)!.Claimed[row] = Today;
                player.Reward(day.Things);
                player.Did(Deed.Played, Function);
                EventHub.Tell(player, new NotifyActivityChange { nSubID = row, nState = Claimed });
                break;
            case Claimed: player.Refuse("OFFER_CLAIMED"); break;
            default: player.Refuse(Of(player) is null ? "PLAN_BUY_FIRST" : "OFFER_LATER"); break;
        }
    }

    public override int Waiting(Player player) => days.Count(day => StateOf(player, day) == Ready);

    /// <summary>False while one is running: nothing is paid twice.</summary>
    public bool CanBegin(Player player) => Of(player) is null;

    public void Begin(Player player, int daysAgo = 0) => player.Keep<BoughtPlans>().Plans[Id] = new BoughtPlan { Since = Today - daysAgo };

    private BoughtPlan? Of(Player player) =>
        player.Keep<BoughtPlans>().Plans.GetValueOrDefault(Id) is { } bought && !IsOver(bought) ? bought : null;

    private bool IsOver(BoughtPlan bought) => bought.Claimed.Count >= days.Length && bought.Claimed.Values.Max() < Today;

    private int StateOf(Player player, Day day)
    {
        if (Of(player) is not { } bought) return NotYet;
        if (bought.Claimed.ContainsKey(day.Number)) return Claimed;
        return Today - bought.Since >= day.Number - 1 ? Ready : NotYet;
    }

    /// <summary>Until the last of its days has come.</summary>
    private int SecondsLeft(Player player)
    {
        if (Of(player) is not { } bought) return 0;
        var turns = bought.Since + days[^1].Number - 1 - Today;
        return turns < 1 ? 0 : (int)(world.Get<Days>().NextTurn.AddDays(turns - 1) - world.Time).TotalSeconds;
    }

    private NotifyRewardInfo Row(Player player, Day day)
    {
        var row = Row(day.Number, StateOf(player, day));
        row.despText = Starter.Say("PLAN_DAY", day.Number) + (day.Text.Length > 0 ? "," + day.Text : "");
        row.rewardList.AddRange(day.Things.Select(pile => new NotifyItemInfo { nTypeid = pile.Item, zipNum = pile.Count }));
        return row;
    }

    /// <summary>Panels read grade and price from whichever row comes first.</summary>
    private NotifyRewardInfo Row(int number, int state) => new()
    {
        coinType = Grade.ToString(), coinNum = Price.ToString(), changeInfo = new NotifyActivityChange { nSubID = number, nState = state },
    };

    private sealed class Day(CsvRow row)
    {
        public int Number { get; } = row.Whole("day");

        public string Text { get; } = row["text"];

        public Pile[] Things { get; } = [.. Parse.Piles(row["things"])];
    }
}

/// <summary>The plans that somebody has paid for, by activity.</summary>
public sealed class BoughtPlans
{
    public Dictionary<int, BoughtPlan> Plans { get; set; } = [];
}

public sealed class BoughtPlan
{
    public int Since { get; set; }

    /// <summary>The days of the plan, and when each was claimed.</summary>
    public Dictionary<int, int> Claimed { get; set; } = [];
}
