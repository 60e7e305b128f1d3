using amulet;

namespace Lantern.Practice;

/// <summary>The civil and the military rank of a character. Both cost points, give values and pay each day.</summary>
public sealed class Ranks : Service
{
    private const int Tab = 116800, MilitaryTab = 116801;
    private const int Civil = 1, Military = 2;
    private const int Claimable = 1, Claimed = 2;
    private const int CivilChart = 108, MilitaryChart = 109;

    /// <summary>From rank to rank, for the company.</summary>
    private const int UsualLevels = 8;

    public override int Function => 1168;

    protected internal override void Start()
    {
        World.Get<Charts>().Add(CivilChart, player => Talisman(player), player => player.Power);
        World.Get<Charts>().Add(MilitaryChart, player => Serves(player) ? LevelIn(player, Military) : 0, player => player.Power);
    }

    /// <summary>The level of the talisman that he wears beside his gear; 0 before his first rank.</summary>
    public int Talisman(Player player) => Serves(player) ? LevelIn(player, Civil) : 0;

    protected internal override void Greet(Player player)
    {
        var held = player.Keep<OfficialRanks>();
        player.Tell(new S_C_SendAmuletLevel { cultureLevel = held.Civil, forceLevel = held.Military });
    }

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var line in new[] { Civil, Military }) traits.Add(Row(player, line)?._attribute ?? []);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        points[MilitaryTab] = ThereIsMore(player, Military) ? 1 : 0;
        points[Tab] = points[MilitaryTab] > 0 || ThereIsMore(player, Civil) ? 1 : 0;
    }

    protected internal override void Furnish(Player player)
    {
        var held = player.Keep<OfficialRanks>();
        (held.Civil, held.Military) = (Math.Max(held.Civil, 3), Math.Max(held.Military, 2));
    }

    protected internal override void Outfit(Player member, Companion part)
    {
        var (held, scholar) = (member.Keep<OfficialRanks>(), part.Id % 2 == 0);
        var usual = 1 + (member.Level - World.Get<Openings>().LevelOf(Function) ?? 0) / UsualLevels;
        held.Civil = Math.Clamp(usual + (scholar ? 1 : 0), 1, 5);
        held.Military = Math.Clamp(usual + (scholar ? 0 : 1), 1, 5);
    }

    [Answer("achieveAmulet", 100)]
    private void Show(Player player) => player.Tell(new S_C_Amuletpreview
    {
        cultureLevel = LevelIn(player, Civil), cultureExp = Points(player, Civil), cultureAwardState = Salary(player, Civil),
        forceLevel = LevelIn(player, Military), forceExp = Points(player, Military), forceAwardState = Salary(player, Military),
    });

    [Answer("achieveAmulet", 200)]
    private void Promote(Player player, c_s_amulet_upgrade ask)
    {
        if (Row(player, ask.type) is { } row && Next(player, ask.type) is { } next
            && player.Pay(new Pile(row._cost_item_id, next._need_ach_point)))
        {
            var held = player.Keep<OfficialRanks>();
            if (ask.type == Civil) held.Civil++;
            else held.Military++;
            if (Salary(player, ask.type) == Claimed) PayRest(player, row, next);
            player.Renew();
            player.Did(Deed.Played, Function);
            player.Did(Deed.Reached, Function, next._level);
            Greet(player);
        }
        Show(player);
    }

    [Answer("achieveAmulet", 300)]
    private void PaySalary(Player player, c_s_amulet_get_dailyAward ask)
    {
        if (Row(player, ask.type) is { } row)
        {
            if (Salary(player, ask.type) == Claimable)
            {
                player.Today<RankSalaries>()[ask.type] = 1;
                player.Reward(Parse.Piles(row._daily_award));
            }
            else
            {
                player.Refuse("T_P_D_10353");
            }
        }
        Show(player);
    }

    /// <summary>Whoever rises after he was paid gets what the new rank pays more today. All ranks of a line pay in one money.</summary>
    private static void PayRest(Player player, achieve_amuletDB before, achieve_amuletDB now)
    {
        var (paid, due) = (Parse.Piles(before._daily_award).Single(), Parse.Piles(now._daily_award).Single());
        player.Reward(due with { Count = due.Count - paid.Count });
    }

    /// <summary>What is bought is spent at once: it is worth so many points.</summary>
    [Answer("achieveAmulet", 400)]
    private void Sell(Player player, c_s_amulet_buy_use_cost_item ask)
    {
        if (JsonDB.Get_buy_achieve_pointDB(ask.key) is { } offer && player.Pay(new Pile(Money.Silver, offer._price)))
        {
            player.Reward(Parse.Piles(JsonDB.Get_itemdefDB(offer._item_id)!._use));
        }
        Show(player);
    }

    private static int LevelIn(Player player, int line)
    {
        var held = player.Keep<OfficialRanks>();
        return line == Civil ? held.Civil : held.Military;
    }

    private static achieve_amuletDB? Row(Player player, int line, int above = 0) =>
        line is Civil or Military ? JsonDB.Get_achieve_amuletDB(line * 1000 + LevelIn(player, line) + above) : null;

    private static achieve_amuletDB? Next(Player player, int line) => Row(player, line, 1);

    private static int Points(Player player, int line) => player.Count(Row(player, line)?._cost_item_id ?? 0);

    private static int Salary(Player player, int line) => player.Today<RankSalaries>().ContainsKey(line) ? Claimed : Claimable;

    private static bool ThereIsMore(Player player, int line) =>
        Salary(player, line) == Claimable || (Next(player, line) is { } next && Points(player, line) >= next._need_ach_point);

    public sealed class OfficialRanks
    {
        public int Civil { get; set; } = 1;

        public int Military { get; set; } = 1;
    }

    public sealed class RankSalaries : Daily;
}
