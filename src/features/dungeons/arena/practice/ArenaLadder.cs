using Arena;

namespace Lantern.Practice;

/// <summary>The arena's ladder. Whoever beats somebody above him takes his place; each place brings something every day.</summary>
public sealed partial class ArenaLadder : Service
{
    private const int Challenges = 10, MostBought = 10, Price = 20;

    /// <summary>From this level on the company stands on the ladder.</summary>
    private const int LowestLevel = 20;

    /// <summary>Cards on a page, and how many places away the nearer rivals and the farthest one stand.</summary>
    private const int Cards = 3, Near = 3, Reach = 8;

    private List<long> Order => World.Keep<ArenaStandings>().Order;

    public override int Function => Functions.Arena;

    /// <summary>1 is the first; 0 for somebody who does not stand on the ladder.</summary>
    public int RankOf(Role role) => Order.IndexOf(role.Id) + 1;

    protected internal override void CompanyArrived()
    {
        Order.RemoveAll(id => World.Characters.Find(id) is null);
        var missing = Starter.Company.Where(part => part.Level >= LowestLevel && !Order.Contains(part.Id));
        Order.AddRange(missing.OrderByDescending(part => part.Level).Select(part => (long)part.Id));
    }

    protected internal override void Deleted(Player player) => Order.Remove(player.Role.Id);

    protected internal override void Greet(Player player)
    {
        if (!player.IsCompany) Admit(player);
    }

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Remaining(player) > 0 || CanClaim(player) || player.Keep<ArenaRecord>().HasNews ? 1 : 0;

    protected internal override void Furnish(Player player)
    {
        const int rank = 14, hour = 3600;
        Admit(player);
        Order.Remove(player.Role.Id);
        Order.Insert(Math.Min(rank - 1, Order.Count), player.Role.Id);
        var record = player.Keep<ArenaRecord>();
        record.Best = rank;
        record.Reports =
        [
            Past(rank + 2, attacked: true, won: true, rank + 1, 26 * hour),
            Past(rank - 1, attacked: true, won: false, 0, 5 * hour),
            Past(rank + 1, attacked: false, won: true, 0, hour),
            Past(rank + 3, attacked: true, won: true, rank + 1, hour / 6),
        ];

        ArenaReport Past(int rival, bool attacked, bool won, int from, int ago) => new()
        {
            Rival = Order[Math.Min(rival, Order.Count) - 1], Attacked = attacked, Won = won, Swapped = from > 0, At = World.Seconds - ago,
            Rank = from > 0 ? from : rank, RivalRank = from > 0 ? rank : rival,
        };
    }

    [Answer("arena", 100)]
    private void Show(Player player)
    {
        var (today, rank) = (player.Today<ArenaDay>(), RankOf(player.Role));
        var bought = today.GetValueOrDefault(ArenaDay.Bought);
        player.Tell(new Msg_S_C_Arena_Answer_Main
        {
            nCurRank = rank, playerList = [.. Rivals(rank)], bCanGetAward = CanClaim(player) ? 1 : 0,
            nCurCount = today.GetValueOrDefault(ArenaDay.Fought), nMaxCount = Challenges,
            nBuyCount = bought, nRemainBuyCount = MostBought - bought,
        });
        TellPoints(player);
    }

    [Answer("arena", 101)]
    private void Change(Player player) =>
        player.Tell(new Msg_S_C_Arena_Answer_Change_Target { playerList = [.. Rivals(RankOf(player.Role))] });

    [Answer("arena", 102)]
    private void Fight(Player player, Msg_C_S_Arena_Notify_Fight ask)
    {
        if (!long.TryParse(ask.strTargetRoleID, out var id)) return;
        var rank = Order.IndexOf(id) + 1;
        if (rank == 0) return;
        var rival = World.Reach(id)!;
        if (rival.Role == player.Role) player.Refuse("ARENA_OWN_CARD");
        else if (rank != ask.nTargetRank)
        {
            player.Refuse("ARENA_RANK_CHANGED", rival.Name);
            Show(player);
        }
        else if (ask.nFightTimes < 1 || ask.nFightTimes > Remaining(player)) player.Refuse("ARENA_NONE_LEFT");
        else if (!rival.IsCompany || !World.Get<Company>().IsFree(rival)) player.Refuse("ARENA_RIVAL_BUSY", rival.Name);
        else Begin(player, rival, ask.nFightTimes);
    }

    [Answer("arena", 103)]
    private void List(Player player) => player.Tell(new Msg_S_C_Arena_Answer_Rank
    {
        nCurRank = RankOf(player.Role), rankList = [.. Enumerable.Range(1, Math.Min(Cards, Order.Count)).Select(Card)],
    });

    [Answer("arena", 105)]
    private void Buy(Player player, Msg_C_S_Arena_Answer_Enter_Count ask)
    {
        var today = player.Today<ArenaDay>();
        var bought = today.GetValueOrDefault(ArenaDay.Bought);
        if (Remaining(player) > 0) player.Refuse("ARENA_SOME_LEFT");
        else if (bought >= MostBought) player.Refuse("ARENA_NONE_FOR_SALE");
        else if (player.Pay(Costs.InJade(player, Price)))
        {
            today[ArenaDay.Bought] = bought + 1;
            today[ArenaDay.Fought] = Challenges - 1;
            player.Tell(new Msg_S_C_Arena_Answer_Enter_Count
            {
                nCurCount = today[ArenaDay.Fought], nBuyCount = bought + 1, nMaxCount = Challenges,
                bCanGetAward = CanClaim(player) ? 1 : 0, nFlag = ask.nFlag,
            });
        }
    }

    private static int Remaining(Player player) => Challenges - player.Today<ArenaDay>().GetValueOrDefault(ArenaDay.Fought);

    private void Admit(Player player)
    {
        if (!Order.Contains(player.Role.Id)) Order.Add(player.Role.Id);
    }

    private void Begin(Player player, Player rival, int times)
    {
        var duel = new Duel(player, rival, [Honour(30 * times)], won => Settle(player, rival.Role, won));
        if (!duel.Begin(player)) return;
        var today = player.Today<ArenaDay>();
        today[ArenaDay.Fought] = today.GetValueOrDefault(ArenaDay.Fought) + times;
        // Coming in has reported the first.
        if (times > 1) player.Did(Deed.Played, Function, times - 1);
        duel.Present();
    }

    /// <summary>
    /// One whom he may pass next, one farther up, and one below, whom he beats for the honour alone. At the ends of the ladder his
    /// neighbours fill up.
    /// </summary>
    private IEnumerable<sArenaPlayerInfo> Rivals(int rank)
    {
        var others = Enumerable.Range(1, Order.Count).Where(place => place != rank && World.Reach(Order[place - 1])!.IsCompany).ToList();
        List<int> drawn = [];
        foreach (var (from, to) in new[] { (rank - Near, rank - 1), (rank - Reach, rank - Near - 1), (rank + 1, rank + Near) })
        {
            var there = others.FindAll(place => place >= from && place <= to);
            // Whoever has no time would refuse.
            if (there.FindAll(place => World.Get<Company>().IsFree(World.Reach(Order[place - 1])!)) is { Count: > 0 } free) there = free;
            if (there.Count > 0) drawn.Add(there[World.Chance.Next(there.Count)]);
        }
        drawn.AddRange(others.Except(drawn).OrderBy(place => Math.Abs(place - rank)).Take(Cards - drawn.Count).ToArray());
        return drawn.Order().Select(Card);
    }

    private sArenaPlayerInfo Card(int rank)
    {
        var member = World.Reach(Order[rank - 1])!;
        var role = member.Role;
        return new()
        {
            ullRoleID = (ulong)role.Id, strName = role.Name, nRank = rank, nFightPower = role.Power, nCountry = role.Nation,
            nJob = role.Job, nGender = role.Gender,
            nCloth = Looks.Cloth(role), nWeapon = Looks.Weapon(role), nWing = Looks.Of(member).GetValueOrDefault(Looks.Wings),
        };
    }
}
