using EscortPrincess;

namespace Lantern.Practice;

/// <summary>
/// A nation sends its princess through the fields of another one. That one's defenders go for her; her own people keep them off, and
/// their officers help her up. She has won when she reaches the northern gate.
/// </summary>
public sealed partial class PrincessEscort : Service
{
    private const string Name = "princess";
    private const int Activity = 47, Level = 26;

    /// <summary>How often a day a nation can be passed through, and how often a player is paid.</summary>
    private const int PerDay = 3, PaidPerDay = 3;

    /// <summary>The row of <c>CountryMap</c> with the fields of all nations.</summary>
    private const int Fields = 2;

    /// <summary>Until he sees where he is, and can read what to do there.</summary>
    private const int Flight = 3000;

    private const int Window = 1027, Declared = 2, Result = 6;

    /// <summary>Milliseconds after which her page is closed again: while it is open, it asks every three seconds.</summary>
    private const int Reading = 4000;

    private readonly Dictionary<long, Fighting> fighters = [];

    /// <summary>When the page of each last asked.</summary>
    private readonly Dictionary<Player, long> readers = [];
    private Princess? princess;
    private long beganAt;
    private int healed;

    private TimedEvents Timetable => World.Get<TimedEvents>();

    private Offices Offices => World.Get<Offices>();

    private static EscortPrincessPublicDB Terms => JsonDB.Get_EscortPrincessPublicDB(1)!;

    private Declaration Plan => World.Keep<Declaration>();

    protected internal override void Start() => World.Get<Openings>().Add(Activity, Level);

    /// <summary>She sets out anew when a restart has broken off her way: the treasury has paid for it.</summary>
    protected internal override void CompanyArrived()
    {
        if (Plan.By > 0) Timetable.Declare(Name);
    }

    protected internal override void Greet(Player player)
    {
        if (player.HasOpen(Activity)) Call(player);
    }

    protected internal override void DayTurned(int days) => Plan.Received.Clear();

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Name) return;
        if (Plan.By == 0) (Plan.By, Plan.Through) = Anybody();
        (beganAt, healed) = (World.Now, 0);
        fighters.Clear();
        readers.Clear();
        SetOut();
        foreach (var player in World.Players.Where(player => player.HasOpen(Activity))) Call(player);
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name != Name || princess is not { } lady) return;
        if (lady is { Dead: false, HasArrived: false }) World.Tell(Herald.Note(Starter.Say("PRINCESS_LATE")));
        var concerned = readers.Where(reader => World.Now - reader.Value < Reading).Select(reader => reader.Key)
            .Where(reader => reader.Role.Nation == Plan.By || reader.Role.Nation == Plan.Through).ToHashSet();
        // Whoever of another nation came by has not lost anything.
        foreach (var fighting in fighters.Values.Where(one => !one.IsCompany && Rank(one) > 0).ToArray())
        {
            if (World.Reach(fighting.Role) is not { } player) continue;
            Pay(player, Rank(fighting));
            concerned.Add(player);
        }
        var winner = lady is { Dead: false, HasArrived: true } ? Plan.By : Plan.Through;
        // It covers the fight of whoever has gone into a dungeon since.
        foreach (var player in concerned.Where(player => player.Place is { IsPrivate: false }))
        {
            var ranking = Ranking(player);
            (ranking.nUseTime, ranking.nWinCountry) = ((int)((World.Now - beganAt) / 1000), winner);
            player.Tell(Window, Result, ranking);
        }
        GoAway();
        (Plan.By, Plan.Through) = (0, 0);
    }

    [Answer("EscortPrincess", 100)]
    private void TellNations(Player player) => player.Tell(new S_C_EscortPrincessPanel { countryList = [.. Offices.All.Select(Describe)] });

    [Answer("EscortPrincess", 101)]
    private void Declare(Player player, C_S_ReqEscortPrincess ask)
    {
        var (own, through) = (player.Role.Nation, ask.nCountry);
        if (!player.NeedsLevel(Level) || !MaySendHer(player, through)) return;
        if (!Offices.Spend(own, Terms._declareConsume))
        {
            player.Refuse("PRINCESS_NO_FUNDS", Offices.FundsOf(own));
            return;
        }
        (Plan.By, Plan.Through) = (own, through);
        Plan.Received[through] = Plan.Received.GetValueOrDefault(through) + 1;
        Timetable.Declare(Name);
        World.Get<WarNews>().Tell();
        player.Tell(Window, Declared);
        var minutes = (int)Timetable[Name].Notice.TotalMinutes;
        World.Tell(Herald.Note(Starter.Say("PRINCESS_DECLARED", Nations.NameOf(own), Nations.NameOf(through), minutes)));
    }

    private bool MaySendHer(Player player, int through)
    {
        var own = player.Role.Nation;
        if (Offices.RightsOf(player) is not { _escortPrincessDrclare: 1 }) return player.Refuse("P&E_P_M_P&16");
        if (through == own || !Offices.All.Any(nation => nation.Id == through)) return player.Refuse("P&W_A_N_I&10");
        if (through == Offices.AllyOf(own)) return player.Refuse("P&W_A_N_I&11");
        if (Timetable[Name].Runs || Timetable.NextStart(Name) is not null) return player.Refuse("PRINCESS_IS_AWAY");
        return LeftToday(through) > 0 || player.Refuse("PRINCESS_DAY_IS_OVER", Nations.NameOf(through));
    }

    [Answer("EscortPrincess", 102)]
    private void TellPrincess(Player player)
    {
        if (princess is null) return;
        readers[player] = World.Now;
        player.Tell(new S_C_PrincessDataPanel
        {
            offensiveCountryId = Plan.By, defenderCountryId = Plan.Through, countdown = Timetable.SecondsLeft(Name), mapId = princess.Map,
            princessRemainHpPer = (int)(Math.Max(0, princess.Life) * 10000 / princess.MostLife),
            nRemainAddHpTimes = Terms._addPrincessHpTimes - healed,
        });
    }

    [Answer("EscortPrincess", 103)]
    private void TellRanking(Player player)
    {
        if (princess is null) return;
        readers[player] = World.Now;
        player.Tell(Window, 5, Ranking(player));
    }

    [Answer("EscortPrincess", 104), Answer("EscortPrincess", 106)]
    private void GoToHer(Player player)
    {
        if (!player.NeedsLevel(Level)) return;
        if (princess is not { Place: { } place } lady)
        {
            player.Refuse("P&W_E_P&4");
            return;
        }
        if (player.Dead || World.Get<Instances>().Of(player) is not null)
        {
            player.Refuse("INSTANCE_INSIDE");
            return;
        }
        var (x, y) = place.Footing.Stop(lady.X, lady.Y, lady.X + 3, lady.Y);
        World.Get<Travel>().Go(player, place, x, y, anew: true, Travel.Towards(x, y, lady.X, lady.Y));
        World.After(Flight, () => Advise(player));
    }

    private void Advise(Player player)
    {
        if (princess is null || player.Place != princess.Place) return;
        if (player.Role.Nation == Plan.By) player.Alert(Starter.Say("PRINCESS_GUARD"));
        else if (player.Role.Nation == Plan.Through) player.Alert(Starter.Say("PRINCESS_STOP"));
    }

    [Answer("EscortPrincess", 105)]
    private void Heal(Player player)
    {
        if (princess is not { Dead: false } lady)
        {
            player.Refuse("P&W_E_P&4");
            return;
        }
        if (!MayHeal(player, lady) || !player.Pay(Parse.Piles(Terms._addHpConsumeItem))) return;
        Offices.Spend(Plan.By, Terms._addHpConsumeCountryMoney);
        healed++;
        World.Get<Healing>().Give(lady, lady.MostLife * Terms._addPrincessHpPer / 10000);
        TellPrincess(player);
    }

    private bool MayHeal(Player player, Princess lady)
    {
        var isOurs = player.Role.Nation == Plan.By;
        if (!isOurs || Offices.RightsOf(player) is not { _escortPrincessAddHp: 1 }) return player.Refuse("P&E_P_M_P&16");
        if (healed >= Terms._addPrincessHpTimes) return player.Refuse("P&E_P_M_P&14");
        if (lady.Life >= lady.MostLife) return player.Refuse("PRINCESS_IS_WELL");
        var funds = Offices.FundsOf(Plan.By);
        return funds >= Terms._addHpConsumeCountryMoney || player.Refuse("PRINCESS_NO_FUNDS", funds);
    }

    private void Pay(Player player, int rank)
    {
        var paid = player.Today<PrincessPrizes>();
        if (paid.GetValueOrDefault(Activity) >= PaidPerDay) return;
        paid[Activity] = paid.GetValueOrDefault(Activity) + 1;
        player.Reward(Prizes(rank));
        player.Did(Deed.Played, Activity);
    }

    private CountryInfo Describe(Nation nation) => new()
    {
        countryId = nation.Id, state = (int)Offices.StateOf(nation.Id), allyCountryId = nation.Ally,
        remainBeDeclareNum = LeftToday(nation.Id),
    };

    /// <summary>How often she can still be sent through a nation.</summary>
    private int LeftToday(int nation) => Math.Max(0, PerDay - Plan.Received.GetValueOrDefault(nation));

    /// <summary>The call covers the screen, so whoever is in a dungeon gets it when he is back.</summary>
    private void Call(Player player)
    {
        if (princess is null || !World.Players.Contains(player)) return;
        var isInside = player.Place is { IsPrivate: true } || World.Get<Instances>().Awaiting(player) is not null;
        if (isInside) World.After(1000, () => Call(player));
        else player.Tell(new S_C_BeginFight { offensiveCountryId = Plan.By, defenderCountryId = Plan.Through });
    }

    /// <summary>Begun by command, without a declaration: by the nation of whoever is here.</summary>
    private (int By, int Through) Anybody()
    {
        var shown = Offices.All.Select(nation => nation.Id).ToList();
        var by = World.Players.Find(player => !player.IsCompany && shown.Contains(player.Role.Nation))?.Role.Nation ?? shown[0];
        return (by, shown.First(nation => nation != by && nation != Offices.AllyOf(by)));
    }

    private S_C_KillEnemyRank Ranking(Player player)
    {
        var own = fighters.GetValueOrDefault(player.Role.Id);
        return new()
        {
            offensiveInfo = Side(Plan.By), defenderInfo = Side(Plan.Through),
            nMyRank = own is null ? 0 : Rank(own), nMyKillNum = own?.Kills ?? 0,
        };
    }

    private KillEnemyRankStu Side(int nation)
    {
        var side = Ranked(nation);
        return new() { nCountryId = nation, nTotalKillNum = side.Sum(one => one.Kills), list = [.. side.Select(RowOf)] };
    }

    private static RankStu RowOf(Fighting one, int above) =>
        new() { nRank = above + 1, sRoleId = one.Role.ToString(), sName = one.Name, nKillNum = one.Kills };

    private List<Fighting> Ranked(int nation) =>
        [.. fighters.Values.Where(one => one.Nation == nation).OrderByDescending(one => one.Kills)];

    /// <summary>From 1 on; 0 for whoever belongs to neither side.</summary>
    private int Rank(Fighting one) =>
        one.Nation == Plan.By || one.Nation == Plan.Through ? Ranked(one.Nation).IndexOf(one) + 1 : 0;

    private static IEnumerable<Pile> Prizes(int rank)
    {
        var row = JsonDB.EscortPrincessRankAwardsDBDict.Values.FirstOrDefault(row => Holds(row._rank, rank));
        return row?._awards.Select(award => new Pile(award._value_x, award._value_y)) ?? [];
    }

    /// <param name="span">As <c>4-10</c>, or one place alone.</param>
    private static bool Holds(string span, int rank) =>
        Parse.Numbers(span, '-') is [var first, ..] and [.., var last] && first <= rank && rank <= last;

    public sealed class Declaration
    {
        public int By { get; set; }

        public int Through { get; set; }

        /// <summary>How often each nation was passed through today.</summary>
        public Dictionary<int, int> Received { get; set; } = [];
    }

    public sealed class PrincessPrizes : Daily;

    private sealed record Fighting(long Role, string Name, int Nation, bool IsCompany)
    {
        public int Kills { get; set; }
    }
}
