using Arena;

namespace Lantern.Practice;

// What a place brings, and what he is told of his duels.
public sealed partial class ArenaLadder
{
    private const int MostReports = 20;

    /// <summary>Seconds between two challenges by others, and in how many of a hundred somebody as strong as he is wins.</summary>
    private const int Peace = 900, Upset = 35;

    private const int Ready = 0, Taken = 2;

    private List<(int From, int To, Pile[] Things)> brackets = [];

    protected internal override void Start() => brackets =
        [.. Starter.Rows("arenaranks.csv").Select(row => (row.Whole("from"), row.Whole("to"), Parse.Piles(row["things"]).ToArray()))];

    protected internal override void EverySecond()
    {
        foreach (var player in World.Players.Where(player => player is { Client: not null, IsCompany: false } && Serves(player)).ToArray())
        {
            var record = player.Keep<ArenaRecord>();
            if (record.NextChallenge == 0) record.NextChallenge = World.Seconds + Peace;
            else if (World.Seconds >= record.NextChallenge) Challenge(player);
        }
    }

    /// <summary>Somebody right below him wants his place. It is fought without him, and he reads of it.</summary>
    [Command("rival")]
    private string Challenge(Player player)
    {
        var (record, rank) = (player.Keep<ArenaRecord>(), RankOf(player.Role));
        record.NextChallenge = World.Seconds + Peace;
        if (rank == 0 || Order.Count < 2) return Starter.Say("ARENA_NO_RIVAL");
        var place = rank < Order.Count ? rank + 1 : rank - 1;
        var rival = World.Reach(Order[place - 1])!;
        if (!rival.IsCompany) return Starter.Say("ARENA_NO_RIVAL");
        var won = !World.Happens((double)Upset * rival.Power / Math.Max(1, player.Power));
        Report(player, rival.Role, attacked: false, won);
        record.HasNews = true;
        TellPoints(player);
        return Starter.Say(won ? "ARENA_DEFENDED" : "ARENA_BEATEN", rival.Name);
    }

    [Answer("arena", 104)]
    private void ListReports(Player player)
    {
        var record = player.Keep<ArenaRecord>();
        player.Tell(new Msg_S_C_Arena_Answer_History
        {
            hisList = [.. record.Reports.Select(report => Describe(player.Role, report)).OfType<sArenaHisInfo>()],
        });
        record.HasNews = false;
        TellPoints(player);
    }

    [Answer("arena", 106)]
    private void ListAwards(Player player)
    {
        var own = BracketOf(player);
        var lines = brackets.Select(bracket => new sArenaAwardInfo
        {
            strRank = Words(bracket.From, bracket.To), bSelf = bracket == own, itemList = [.. bracket.Things.Select(Item)],
        });
        player.Tell(new Msg_S_C_Arena_Update_Award_Info { nAwardState = CanClaim(player) ? Ready : Taken, awardList = [.. lines] });
    }

    [Answer("arena", 107)]
    private void Claim(Player player)
    {
        if (CanClaim(player))
        {
            player.Today<ArenaDay>()[ArenaDay.Claimed] = 1;
            player.Reward(BracketOf(player).Things);
        }
        else player.Refuse("ARENA_CLAIMED");
        ListAwards(player);
        TellPoints(player);
    }

    /// <summary>What he earned by a new best rank was paid with the duel; this only shows it.</summary>
    [Answer("arena", 108)]
    private void ShowBest(Player player)
    {
        var record = player.Keep<ArenaRecord>();
        if (record.ShownBest == 0) return;
        player.Tell(new S_C_HistoryMaxRankAwardPanel
        {
            nOldRank = record.ShownBest, nNewRank = record.Best, awardList = [.. ForRise(record.ShownBest - record.Best).Select(Item)],
        });
        record.ShownBest = 0;
    }

    private static Pile Honour(int count) => new(Money.Honour, count);

    private static Pile[] ForRise(int places) => [Honour(10 * places), new(Money.BoundJade, places)];

    private static sArenaAwardItemInfo Item(Pile pile) => new() { nItemID = pile.Item, nCount = pile.Count };

    /// <summary>The last bracket has no end.</summary>
    private static string Words(int from, int to) => to == 0 ? $"{from}~0" : from == to ? $"{from}" : $"{from}-{to}";

    private bool CanClaim(Player player) => RankOf(player.Role) > 0 && !player.Today<ArenaDay>().ContainsKey(ArenaDay.Claimed);

    /// <summary>They follow one another, and the last has no end.</summary>
    private (int From, int To, Pile[] Things) BracketOf(Player player)
    {
        var rank = RankOf(player.Role);
        return rank == 0 ? brackets[^1] : brackets.Last(bracket => bracket.From <= rank);
    }

    private void TellPoints(Player player) => player.Tell(new Msg_S_C_Arena_Update_RedPoint_Info
    {
        bHisPoint = player.Keep<ArenaRecord>().HasNews, bAwardPoint = CanClaim(player),
    });

    private void Settle(Player player, Role rival, bool won)
    {
        var record = player.Keep<ArenaRecord>();
        var before = record.Best > 0 ? record.Best : RankOf(player.Role);
        Report(player, rival, attacked: true, won);
        record.Best = Math.Min(before, RankOf(player.Role));
        if (record.Best == before) return;
        player.Reward(ForRise(before - record.Best));
        if (record.ShownBest == 0) record.ShownBest = before;
    }

    /// <summary>Whoever attacked and won has the better of both ranks now.</summary>
    private void Report(Player player, Role rival, bool attacked, bool won)
    {
        var (rank, other) = (RankOf(player.Role), RankOf(rival));
        var (attacker, defender) = attacked ? (rank, other) : (other, rank);
        var swapped = attacked == won && defender < attacker;
        if (swapped) (Order[rank - 1], Order[other - 1]) = (Order[other - 1], Order[rank - 1]);
        var reports = player.Keep<ArenaRecord>().Reports;
        reports.Add(new()
        {
            Rival = rival.Id, Attacked = attacked, Won = won, Rank = rank, RivalRank = other, Swapped = swapped, At = World.Seconds,
        });
        if (reports.Count > MostReports) reports.RemoveAt(0);
    }

    /// <summary>None when the rival is no more.</summary>
    private sArenaHisInfo? Describe(Role own, ArenaReport report)
    {
        if (World.Reach(report.Rival) is not { } member) return null;
        var rival = member.Role;
        return new()
        {
            nWinerRank = report.Won ? report.Rank : report.RivalRank, nLoserRank = report.Won ? report.RivalRank : report.Rank,
            nIsExchangeRank = report.Swapped ? 1 : 0, nBattleTime = Math.Max(0, World.Seconds - report.At),
            strWinerName = report.Won ? own.Name : rival.Name, strLoserName = report.Won ? rival.Name : own.Name,
            strAttackName = report.Attacked ? own.Name : rival.Name, strOpponentName = rival.Name, nOpponentCountry = rival.Nation,
            nOpponentLevel = rival.Level, nOpponentJob = rival.Job, nOpponentGender = rival.Gender,
            nOpponentHeadID = HeadIcons.Worn(rival), nOpponentHeadBgID = Looks.Of(member).GetValueOrDefault(Looks.Frame),
        };
    }
}
