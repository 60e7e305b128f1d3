using CommonSpace;
using GameActivity;
using GameActivity2;

namespace Lantern.Practice;

/// <summary>Packs for money, new every Monday. All of a sale together cost less, for whoever has bought none of it.</summary>
public sealed class PackSales : Service
{
    private const int Unbought = 0, Ready = 1, Claimed = 2;

    public override int Function => 10078;

    private List<CsvRow> Sales => field ??= Starter.Rows("packsales.csv");

    private ILookup<int, CsvRow> Packs => field ??= Starter.Rows("packs.csv").ToLookup(row => Parse.Number(row["sale"]));

    protected internal override void AddIcons(Player player, IDictionary<int, IconPic> icons)
    {
        foreach (var sale in Sales.Select(Id).Where(player.HasOpen))
        {
            var name = JsonDB.Get_system_openDB(sale)!._t_system_name;
            icons[sale] = new() { nID = sale, nPic = "", nPos = 1, nEnterIconID = Function.ToString(), nActType = sale, sActName = name };
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        foreach (var sale in Sales.Select(Id)) points[sale] = Packs[sale].Count(pack => StateOf(player, Grade(pack)) == Ready);
    }

    protected internal override void Paying(Player player, Payment payment)
    {
        if (Find(payment.Type) is not { } sale) return;
        if (payment.Type != Grade(sale)) payment.Refusal ??= RefusalOf(StateOf(player, payment.Type));
        else if (HasAny(player, sale)) payment.Refusal = "P&C_P&34";
    }

    protected internal override void Paid(Player player, Payment payment)
    {
        if (Find(payment.Type) is not { } sale) return;
        var isAll = payment.Type == Grade(sale);
        foreach (var grade in isAll ? Packs[Id(sale)].Select(Grade) : [payment.Type])
        {
            player.Today<PacksOfWeek>()[grade] = Claimed;
            player.Keep<PaidPacks>().Grades.Add(grade);
        }
        if (isAll) player.Reward(Parse.Piles(sale["things"]));
        player.Alert(Starter.Say(payment.Receipt));
        Tell(player, sale);
    }

    [Answer("GameActivity", 1072)]
    private void Show(Player player, C_S_GetSuperValueSpeicalPurchasingPanel ask)
    {
        if (Sales.Find(sale => Id(sale) == ask.nIconId) is { } sale && player.Needs(ask.nIconId)) Tell(player, sale);
    }

    [Answer("GameActivity", 1073)]
    private void Claim(Player player, C_S_ReceiveSuperValueSpeicalPurchasingAward ask)
    {
        if (Sales.Find(sale => Id(sale) == ask.nIconId) is not { } sale) return;
        if (Packs[ask.nIconId].FirstOrDefault(row => Grade(row) == ask.nId) is not { } pack) return;
        var state = StateOf(player, ask.nId);
        if (state == Ready)
        {
            player.Keep<PaidPacks>().Grades.Remove(ask.nId);
            player.Reward(Parse.Piles(pack["things"]));
            player.Did(Deed.Played, Function);
        }
        else player.Refuse(state == Claimed ? "OFFER_CLAIMED" : "OFFER_BUY_FIRST");
        Tell(player, sale);
    }

    private void Tell(Player player, CsvRow sale) => player.Tell(new S_C_SendSuperValueSpeicalPurchasingPanel
    {
        nCountdown = World.Get<EventHub>().SecondsOfWeek, sBgPicId = sale["picture"], nActType = Id(sale),
        giftList = [.. Packs[Id(sale)].Select(pack => Describe(player, pack))],
        nOneKeyBuyRcgId = Grade(sale), sOneKeyBuyDesc = Starter.Say("PACKS_MORE"), oneKeyBuyAwards = [.. Nodes(sale)],
    });

    private static SuperValueSpeicalPurchasingGiftNode Describe(Player player, CsvRow pack)
    {
        var grade = Grade(pack);
        return new()
        {
            nId = grade, nRechargeType = grade, nState = StateOf(player, grade), sName = JsonDB.Get_RechargeGradeDB(grade)?._goodsName,
            awards = [.. Nodes(pack)],
        };
    }

    private static string? RefusalOf(int state) => state switch
    {
        Ready => "OFFER_CLAIM_FIRST",
        Claimed => "PACKS_SOLD",
        _ => null,
    };

    private CsvRow? Find(int grade) => Sales.Find(sale => Grade(sale) == grade || Packs[Id(sale)].Any(pack => Grade(pack) == grade));

    private bool HasAny(Player player, CsvRow sale) => Packs[Id(sale)].Any(pack => StateOf(player, Grade(pack)) != Unbought);

    private static int StateOf(Player player, int grade)
    {
        if (player.Keep<PaidPacks>().Grades.Contains(grade)) return Ready;
        return player.Today<PacksOfWeek>().ContainsKey(grade) ? Claimed : Unbought;
    }

    private static IEnumerable<ItemNode> Nodes(CsvRow row) =>
        Parse.Piles(row["things"]).Select(pile => new ItemNode { nItemID = pile.Item, nCount = pile.Count });

    private static int Id(CsvRow sale) => Parse.Number(sale["sale"]);

    private static int Grade(CsvRow row) => Parse.Number(row["grade"]);

    /// <summary>What was bought in this week, by its grade.</summary>
    public sealed class PacksOfWeek : Weekly;

    /// <summary>What nobody has claimed yet: it was paid, so it also waits beyond Monday.</summary>
    public sealed class PaidPacks
    {
        public HashSet<int> Grades { get; set; } = [];
    }
}
