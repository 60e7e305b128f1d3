namespace Lantern.Practice;

/// <summary>Bought with jade; for some days a letter brings back more in bound jade.</summary>
public sealed class Funds : Service
{
    private const int Window = 33, List = 0, Bought = 1;
    private const string AskForList = "100";

    public override int Function => 10079;

    private List<CsvRow> Rows => field ??= Starter.Rows("funds.csv");

    protected internal override void NewDay(Player player, int days)
    {
        var left = player.Keep<FundDays>().Left;
        foreach (var row in Rows.Where(row => left.GetValueOrDefault(Id(row)) > 0))
        {
            var due = Math.Min(days, left[Id(row)]);
            left[Id(row)] -= due;
            Send(player, row, due);
        }
    }

    protected internal override void Furnish(Player player) => player.Keep<FundDays>().Left[Id(Rows[0])] = Rows[0].Whole("days") / 2;

    /// <summary>What is asked for is the list, or the number of the fund that he buys.</summary>
    [IconTalk("foundation")]
    private void Answer(Player player, string asked)
    {
        if (asked == AskForList)
        {
            Say(player, List, string.Join('#', Rows.Select(row => Describe(player, row))));
            return;
        }
        if (Rows.Find(row => Id(row) == Parse.Number(asked)) is not { } fund) return;
        if (IsRunning(player, fund))
        {
            player.Refuse("FUND_RUNS");
            return;
        }
        if (!player.Pay(new Pile(Money.Jade, fund.Whole("price")))) return;
        player.Keep<FundDays>().Left[Id(fund)] = fund.Whole("days") - 1;
        Send(player, fund, 1);
        player.Did(Deed.Played, Function);
        Say(player, Bought, Id(fund).ToString());
    }

    /// <summary>Offered or bought, what it costs, what it brings, and what a purchase asks for.</summary>
    private static string Describe(Player player, CsvRow fund) =>
        $"{(IsRunning(player, fund) ? 'D' : 'E')}_{fund.Whole("price")}_{Sum(fund)}_{Id(fund)}";

    private void Send(Player player, CsvRow fund, int days) => World.Get<Letters>().Send(
        player.Role, Starter.Say("FUND_LETTER_TITLE"), Starter.Say("FUND_LETTER", player.Keep<FundDays>().Left[Id(fund)]),
        new Pile(Money.BoundJade, fund.Whole("daily") * days));

    private static void Say(Player player, int talk, string text) =>
        player.Tell(new cResNPCTalkWindow { windowid = Window, talkid = talk, msg = text + "?" });

    private static bool IsRunning(Player player, CsvRow fund) => player.Keep<FundDays>().Left.GetValueOrDefault(Id(fund)) > 0;

    private static int Sum(CsvRow fund) => fund.Whole("days") * fund.Whole("daily");

    private static int Id(CsvRow fund) => fund.Whole("fund");

    public sealed class FundDays
    {
        /// <summary>How often each fund still pays.</summary>
        public Dictionary<int, int> Left { get; set; } = [];
    }
}
