namespace Lantern.Practice;

/// <summary>Purchases that bring a letter with gifts: large ones, and many in a week.</summary>
public sealed class RechargeActivities : Service
{
    private const int Window = 40, List = 0, Content = 1;
    private const int Spent = 0;
    private const string AtOnce = "once";

    public override int Function => 10081;

    private ILookup<int, CsvRow> Activities => field ??= Starter.Rows("recharges.csv").ToLookup(row => Parse.Number(row["activity"]));

    protected internal override void Paid(Player player, Payment payment)
    {
        if (!player.HasOpen(Function)) return;
        var week = player.Today<RechargesOfWeek>();
        week[Spent] = week.GetValueOrDefault(Spent) + (int)Math.Ceiling(payment.Spent);
        foreach (var row in Activities.SelectMany(rows => rows).Where(row => !week.ContainsKey(Id(row))))
        {
            var spent = row["counts"] == AtOnce ? payment.Spent : week[Spent];
            if (spent < Amount(row)) continue;
            week[Id(row)] = 1;
            var (title, text) = (Starter.Say("REBATES_LETTER_TITLE"), Starter.Say("REBATES_LETTER", player.Name));
            World.Get<Letters>().Send(player.Role, title, text, Parse.Piles(row["things"]));
        }
    }

    /// <summary>Without a number it is the list.</summary>
    [IconTalk("czhd")]
    private void Tell(Player player, string activity)
    {
        if (activity.Length == 0)
        {
            Say(player, List, "list", Activities.Select(rows => $"{Starter.Say("REBATES_NAME_" + rows.Key)}|{rows.Key}"));
            return;
        }
        var id = Parse.Number(activity);
        var lines = Activities[id].Select(row => Line(player, row));
        if (Activities.Contains(id)) Say(player, Content, Starter.Say("REBATES_TEXT_" + id), lines);
    }

    /// <summary>One text for all: its signs $ # * | &amp; and ? part it, so no word in it may have them, prices included.</summary>
    private static void Say(Player player, int talk, string heading, IEnumerable<string> entries) =>
        player.Tell(new cResNPCTalkWindow { windowid = Window, talkid = talk, msg = $"{heading}${string.Join('#', entries)}" });

    private string Line(Player player, CsvRow row)
    {
        var week = player.Today<RechargesOfWeek>();
        var text = week.ContainsKey(Id(row)) ? "REBATES_SENT" : row["counts"] == AtOnce ? "REBATES_ONCE" : "REBATES_WEEK";
        var things = Parse.Piles(row["things"]).Select(pile => $"{pile.Item}&{pile.Count}");
        return $"{Starter.Say(text, Amount(row), week.GetValueOrDefault(Spent))}*{string.Join('|', things)}";
    }

    private static int Id(CsvRow row) => Parse.Number(row["id"]);

    private static int Amount(CsvRow row) => Parse.Number(row["spent"]);

    /// <summary>Under 0 what was spent, and each row that was paid.</summary>
    public sealed class RechargesOfWeek : Weekly;
}
