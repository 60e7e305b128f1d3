using FirstRecharge;

namespace Lantern.Practice;

/// <summary>What somebody spends in a day brings gifts from tier to tier.</summary>
public sealed class DailyPurchases : Service
{
    private const int Closed = 0, Ready = 1, Claimed = 2;
    private const int Spent = 0;

    public override int Function => 10000;

    private List<CsvRow> Rows => field ??= Starter.Rows("dailybuy.csv");

    /// <summary>The first thing of the tiers that can be shown as a model, and what it takes.</summary>
    private string Prize => field ??= Rows.SelectMany(ModelsOf).FirstOrDefault("");

    protected internal override void Paid(Player player, Payment payment)
    {
        var before = SpentBy(player);
        var spent = player.Today<SpentToday>()[Spent] = before + (int)Math.Ceiling(payment.Spent);
        player.Keep<ReachedTiers>().Unclaimed.AddRange(Rows.Select(Key).Where(tier => before < tier && tier <= spent));
        if (player.HasOpen(Function)) Tell(player);
    }

    /// <summary>He has paid for them, so gifts that he left lying come by letter.</summary>
    protected internal override void NewDay(Player player, int days)
    {
        var left = player.Keep<ReachedTiers>().Unclaimed;
        foreach (var row in left.SelectMany(tier => Rows.Where(row => Key(row) == tier)))
        {
            var (title, text) = (Starter.Say("DAILY_BUY_TITLE"), Starter.Say("DAILY_BUY_LETTER", Key(row)));
            World.Get<Letters>().Send(player.Role, title, text, Parse.Piles(row["things"]));
        }
        left.Clear();
        Tell(player);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Rows.Count(row => StateOf(player, Key(row)) == Ready);

    protected internal override void Furnish(Player player)
    {
        player.Today<SpentToday>()[Spent] = Key(Rows[0]);
        player.Keep<ReachedTiers>().Unclaimed = [Key(Rows[0])];
    }

    [Answer("FirstRecharge", 100)]
    private void Tell(Player player) => player.Tell(new DisplayInfo
    {
        nCurrMoney = SpentBy(player), ModelParam = Prize,
        listDisplay = [.. Rows.Select(row => Describe(player, row))],
    });

    [Answer("FirstRecharge", 200)]
    private void Claim(Player player, string tier)
    {
        var key = Parse.Number(tier);
        if (Rows.Find(row => Key(row) == key) is not { } row) return;
        var state = StateOf(player, key);
        if (state == Ready)
        {
            player.Keep<ReachedTiers>().Unclaimed.Remove(key);
            player.Reward(Parse.Piles(row["things"]));
            player.Did(Deed.Played, Function);
        }
        else player.Refuse(state == Claimed ? "OFFER_CLAIMED" : "OFFER_SPEND_MORE");
        Tell(player);
    }

    private static FirstRechargeInfo Describe(Player player, CsvRow row) => new()
    {
        JsonKey = Key(row), nButton = StateOf(player, Key(row)),
        listAwardInfo = [.. Parse.Piles(row["things"]).Select(pile => new AwardInfo { nItem = pile.Item, nNum = pile.Count })],
    };

    private static IEnumerable<string> ModelsOf(CsvRow tier) =>
        from pile in Parse.Piles(tier["things"])
        let thing = JsonDB.Get_itemdefDB(pile.Item)
        where thing is { _avatar_id: > 0 }
        select $"0;{Starter.Say("DAILY_BUY_PRIZE", thing!._name, Key(tier))};1;{thing._avatar_id};100;0;0;0;0;140;0";

    private static int StateOf(Player player, int key)
    {
        if (SpentBy(player) < key) return Closed;
        return player.Keep<ReachedTiers>().Unclaimed.Contains(key) ? Ready : Claimed;
    }

    private static int SpentBy(Player player) => player.Today<SpentToday>().GetValueOrDefault(Spent);

    private static int Key(CsvRow row) => Parse.Number(row["spent"]);

    /// <summary>Under 0 the amount.</summary>
    public sealed class SpentToday : Daily;

    public sealed class ReachedTiers
    {
        public List<int> Unclaimed { get; set; } = [];
    }
}
