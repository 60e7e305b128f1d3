using Country;

namespace Lantern.Practice;

/// <summary>
/// Nine places lie between the attackers' camp and the defenders' banner. Whoever takes it, or holds it to the end, has won.
/// </summary>
public sealed class NationWars : NationalWar
{
    private const string Posts = "nationwar";
    private const int PageId = 131303;

    // The places, in the order of their rows; those of the three lines are numbered by line
    private const int Mound = 1, Gate = 2, Banner = 9;

    private const int Closed = 0, Fought = 1, Fallen = 2;
    private const int HeldByAttackers = 1, HeldByDefenders = 2;
    private const int FreeFlights = 3, PaidPerDay = 3;
    private const int Walk = 1, SecondsBetweenNews = 3, NoHealing = -1;

    /// <summary>What the reward of a war is: for a victory, or for having been there.</summary>
    private const int Won = 1, WasThere = 2;

    // What has become of the rewards
    private const int Claimable = 1, Claimed = 2;

    /// <summary>Rows of <c>common_front_award_show</c>.</summary>
    private const int VictoryAwards = 56007, OtherAwards = 56008;

    private static readonly (int Cell, int Line, int[][] After, bool IsCamp)[] Cells =
    [
        (1, 0, [], true), (2, 0, [[7, 8]], false),
        (3, 1, [[Mound]], true), (3, 2, [[Mound]], true),
        (4, 1, [[3]], false), (4, 2, [[4]], false),
        (5, 1, [[5]], true), (5, 2, [[6]], true),
        (6, 0, [[Gate]], false),
    ];

    private readonly Dictionary<long, (int Free, int Paid)> flights = [];

    /// <summary>Role ids of those who have been called to this one, and whether they were on the shared server when last seen.</summary>
    private readonly Dictionary<long, bool> called = [];

    private int healed;

    protected internal override string Event => "nationwar";

    protected internal override int Page => PageId;

    protected override string Map => Maps.NationWar;

    private static country_miscDB Terms => JsonDB.Get_country_miscDB(1)!;

    /// <summary>Crossing to the shared server or back brings him anew into the world, but he has answered.</summary>
    protected internal override void Greet(Player player)
    {
        var isAcross = Crossing.IsAcross(player);
        if (called.GetValueOrDefault(player.Role.Id, isAcross) == isAcross) base.Greet(player);
        else called[player.Role.Id] = isAcross;
    }

    protected internal override void EverySecond()
    {
        if (Battle is not { IsOver: false } || World.Seconds % SecondsBetweenNews != 0) return;
        foreach (var player in Readers) ShowBattle(player);
    }

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        flights.Clear();
        called.Clear();
        healed = 0;
        base.Began(timed);
    }

    /// <summary>On command the next guard falls, so that one can see all of it.</summary>
    protected internal override void Advanced(TimedEvent timed)
    {
        if (timed.Name != Event || Battle?.Guards.Find(Battle.IsOpen) is not { Who: var next }) return;
        var attacker = Battle.Players.FirstOrDefault(player => player.Side == WarBattle.Attackers);
        if (attacker is not null) World.Get<Wounds>().Strike(attacker, next, next.Life);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (player.HasOpen(PageId)) points[PageId] = Waiting(player) > 0 ? 1 : 0;
    }

    protected internal override IEnumerable<Guard> Post(WarBattle battle, int level)
    {
        var foes = World.Get<Instances>().Waves(Posts, level)[0].Foes;
        for (var i = 0; i < foes.Count; i++)
        {
            var who = battle.Add(foes[i]);
            who.Side = WarBattle.Defenders;
            yield return new(who, i + 1, Cells[i].After);
        }
    }

    /// <summary>Attackers rise again in the foremost camp that they have taken.</summary>
    protected internal override void Lost(WarBattle battle, Guard guard)
    {
        World.Tell(Herald.Note(Starter.Say("WAR_CELL_FELL", NameOf(guard))));
        if (guard.Place == Banner) battle.End(WarBattle.Attackers);
        else if (Cells[guard.Place - 1].IsCamp) battle.Move(WarBattle.Attackers, guard.Who.Spawn.X, guard.Who.Spawn.Y);
    }

    protected internal override int WinnerByTime(WarBattle battle) => WarBattle.Defenders;

    protected internal override ProtoRecord Panel(WarBattle battle, Player player)
    {
        var goals = battle.Guards.FindAll(guard => battle.IsOpen(guard) || guard is { Place: Banner, Who.Dead: true })
            .Select(guard => Starter.Say("WAR_GOAL", NameOf(guard), guard.Left * 100 / guard.Who.MostLife));
        var title = Starter.Say(player.Side == WarBattle.Attackers ? "WAR_TAKE" : "WAR_HOLD");
        return new FuBenDisplayInfo.S_C_CopyLeftDisplayCommon
        {
            infoList = [new() { nType = 1, sTitle = title, sDesc = string.Join('\n', goals) }],
        };
    }

    /// <summary>The call covers the screen and leads away, so whoever is in a dungeon gets it when he is back.</summary>
    protected override void Announce(Player player, Declaration war)
    {
        if (Battle is not { IsOver: false } battle || battle.Declared != war) return;
        if (!World.Players.Contains(player) || player.Place == battle.Place) return;
        if (player.Place is { IsPrivate: true })
        {
            World.After(1000, () => Announce(player, war));
            return;
        }
        called[player.Role.Id] = Crossing.IsAcross(player);
        player.Tell(new s_c_country_war_start { atkCid = war.Attacker, defCid = war.Defender, remainTime = Timetable.SecondsLeft(Event) });
    }

    protected internal override void TellEnd(WarBattle battle, Player player)
    {
        player.Tell(new s_c_country_war_end_panel
        {
            useTime = battle.Elapsed,
            atkCid = battle.Declared.Attacker,
            defCid = battle.Declared.Defender,
            winCid = battle.WinningNation,
            atkCountryRank = [.. Ranking(battle, WarBattle.Attackers)],
            defCountryRank = [.. Ranking(battle, WarBattle.Defenders)],
        });
    }

    /// <summary>He claims it on the page of the wars, where several can wait.</summary>
    protected override void Pay(Player player, bool won, bool drawn)
    {
        var (today, kind) = (player.Today<NationWarRewards>(), won ? Won : WasThere);
        var wars = today.GetValueOrDefault(PageId);
        if (wars >= PaidPerDay)
        {
            player.Refuse("WAR_PAID_ENOUGH", PaidPerDay);
            return;
        }
        (today[PageId], today[kind]) = (wars + 1, today.GetValueOrDefault(kind) + 1);
    }

    /// <summary>What he can claim next, a victory first; 0 for nothing.</summary>
    private static int Waiting(Player player) =>
        Array.Find([Won, WasThere], kind => player.Today<NationWarRewards>().GetValueOrDefault(kind) > 0);

    private static int StateOf(Player player) =>
        Waiting(player) > 0 ? Claimable : player.Today<NationWarRewards>().ContainsKey(PageId) ? Claimed : 0;

    private static IEnumerable<RoleInfo> Ranking(WarBattle battle, int side) =>
        battle.Ranked(side).Select(one => new RoleInfo { roleId = (ulong)one.Role.Id, name = one.Role.Name, killNum = one.Kills });

    private string NameOf(Guard guard)
    {
        var (cell, line, _, _) = Cells[guard.Place - 1];
        return Starter.Say($"WAR_N_{cell}{(line > 0 ? line : "")}");
    }

    /// <summary>While a war is fought, its field is the answer.</summary>
    [Answer("Country", 109)]
    protected override void Show(Player player)
    {
        Readers.Add(player);
        if (Battle is { IsOver: false })
        {
            ShowBattle(player);
            return;
        }
        player.Tell(new s_c_country_war_data
        {
            countryList = [.. Offices.All.Select(Describe)],
            announceList = Book.Next is { } war
                ? [new() { attackCountryId = war.Attacker, defenseCountryId = war.Defender, warTime = war.Time }]
                : [],
            warAwardType = Waiting(player),
            warAwardState = StateOf(player),
        });
    }

    private CountryInfo Describe(Nation nation) => new()
    {
        countryId = nation.Id, state = Offices.StateOf(nation.Id), allyCountryId = nation.Ally, remainBeDeclareNum = Remaining(nation.Id),
    };

    private void ShowBattle(Player player)
    {
        if (Battle is not { } battle) return;
        var (attacker, defender) = (battle.Declared.Attacker, battle.Declared.Defender);
        var (free, paid) = FlightsOf(player);
        player.Tell(new s_c_country_war_data_extra
        {
            remainTime = Timetable.SecondsLeft(Event),
            atkCid = attacker,
            atkAllyCid = Offices.AllyOf(attacker),
            defCid = defender,
            defAllyCid = Offices.AllyOf(defender),
            remainFreeFlyNum = free,
            usePayFlyNum = paid,
            remainAddHpNum = player.Role.Nation == defender ? Terms._war_addhp_num - healed : NoHealing,
            office = Offices.Of(player),
            cellList = battle.Guards.ConvertAll(guard => Describe(battle, guard)),
        });
    }

    private static CellInfo Describe(WarBattle battle, Guard guard)
    {
        var (cell, line, _, isCamp) = Cells[guard.Place - 1];
        var fallen = guard.Who.Dead;
        return new()
        {
            cellId = cell,
            line = line,
            mondefId = guard.Who.Spawn.Kind,
            relive = isCamp,
            ownerType = fallen ? HeldByAttackers : HeldByDefenders,
            state = fallen ? Fallen : battle.IsOpen(guard) ? Fought : Closed,
            curHp = guard.Left,
            maxHp = guard.Who.MostLife,
        };
    }

    [Answer("Country", 110)]
    private void ShowPast(Player player) => player.Tell(new s_c_country_war_record
    {
        recordList =
        [
            .. Book.Past.Select(war => new WarRecord
            {
                attackCountryId = war.Attacker,
                defenseCountryId = war.Defender,
                winCountryId = war.Winner,
                warTime = war.Time,
                costTime = war.Seconds,
            }),
        ],
    });

    [Answer("Country", 112)]
    private void Declare(Player player, c_s_country_declareWar ask)
    {
        if (Declare(player, ask.targetCountryId)) player.Tell(new s_c_country_declareWar { targetCountryId = ask.targetCountryId });
    }

    [Answer("Country", 113)]
    private void Claim(Player player)
    {
        var kind = Waiting(player);
        if (kind == 0)
        {
            player.Refuse("WAR_NO_GIFT");
            return;
        }
        player.Today<NationWarRewards>()[kind]--;
        player.Reward(Previews.For(player, kind == Won ? VictoryAwards : OtherAwards));
        player.Tell(new s_c_country_get_war_award { warAwardType = kind, warAwardState = StateOf(player) });
    }

    [Answer("Country", 151)]
    private void Enter(Player player) => GoThere(player);

    /// <summary>The treasury and the officer pay for it together.</summary>
    [Answer("Country", 152)]
    private void Restore(Player player)
    {
        var treasury = Offices.FundsOf(player.Role.Nation);
        if (Battle is not { IsOver: false } battle || player.Role.Nation != battle.Declared.Defender) player.Refuse("WAR_NOT_RUNNING");
        else if (!Offices.May(player, rights => rights._war_addhp_ctl == 1)) return;
        else if (battle.Guards.Find(guard => guard.Place == Banner) is not { } banner || !battle.IsOpen(banner)) player.Refuse("ADDHP_T1");
        else if (healed >= Terms._war_addhp_num) player.Refuse("ADDHP_T2");
        else if (banner.Who.Life >= banner.Who.MostLife) player.Refuse("WAR_WELL");
        else if (Parse.Numbers(Terms._way_addhp_cost) is not [var funds, var jade]) return;
        else if (treasury < funds) player.Refuse("WAR_NO_FUNDS", treasury);
        else if (player.Pay(new Pile(Money.BoundJade, jade)))
        {
            Offices.Spend(player.Role.Nation, funds);
            healed++;
            World.Get<Healing>().Give(banner.Who, banner.Who.MostLife * Terms._war_addhp_scale / 10_000);
            var (cell, line, _, _) = Cells[Banner - 1];
            player.Tell(new s_c_country_war_addHp
            {
                remainAddHpNum = Terms._war_addhp_num - healed, cellId = cell, line = line, curHp = banner.Left,
            });
        }
    }

    [Answer("Country", 153)]
    private void Travel(Player player, c_s_country_war_convey ask)
    {
        if (Battle is not { IsOver: false } battle) return;
        if (battle.Guards.Find(guard => guard.Who.Spawn.Kind == ask.mondefId) is not { } guard) return;
        var (x, y) = (guard.Who.Spawn.X, guard.Who.Spawn.Y);
        if (ask.tp == Walk)
        {
            if (GoThere(player)) player.Tell(new cNotifyFindRoadGotoNotify { map = Maps.NationWar, x = x, y = y, target = "", walk = 1 });
            return;
        }
        // Whoever cannot pay stays where he is.
        if (!MayFly(player, guard) || !PayFlight(player) || !GoThere(player)) return;
        var (landX, landY) = battle.Place.Footing.Stop(x, y, player.Side == WarBattle.Attackers ? x - 4 : x + 4, y);
        World.Get<Walking>().Put(player, landX, landY);
        var (free, paid) = FlightsOf(player);
        player.Tell(new s_c_country_war_convey { remainFreeFlyNum = free, usePayFlyNum = paid });
    }

    /// <summary>Attackers to the camps that they have taken, defenders to what they still hold.</summary>
    private bool MayFly(Player player, Guard guard)
    {
        if (player.Dead) return player.Refuse("INSTANCE_DEAD");
        if (!MayGoThere(player)) return false;
        var fallen = guard.Who.Dead;
        if (SideOf(player.Role.Nation) != WarBattle.Attackers) return !fallen || player.Refuse("WAR_CELL_FELL", NameOf(guard));
        return (fallen && Cells[guard.Place - 1].IsCamp) || player.Refuse("WAR_FLY_NOT_TAKEN");
    }

    /// <summary>Defenders pay for each.</summary>
    private (int Free, int Paid) FlightsOf(Player player) =>
        flights.GetValueOrDefault(player.Role.Id, (SideOf(player.Role.Nation) == WarBattle.Attackers ? FreeFlights : 0, 0));

    private bool PayFlight(Player player)
    {
        if (SideOf(player.Role.Nation) == WarBattle.Defenders) return PayAsDefender(player);
        var (free, paid) = FlightsOf(player);
        if (free > 0) free--;
        else
        {
            if (paid >= WarTerms.PaidFlights(Terms)) return player.Refuse("P&M_B_P&5");
            if (!player.Pay(new Pile(Money.Silver, WarTerms.FareAfter(Terms, paid)))) return false;
            paid++;
        }
        flights[player.Role.Id] = (free, paid);
        return true;
    }

    /// <summary>With an officer's thing, with everybody's, or with the silver that this costs.</summary>
    private bool PayAsDefender(Player player)
    {
        if (Parse.Numbers(Terms._way_fly_def_cost) is not [var officers, var everybodys]) return false;
        if (Offices.Of(player) > 0 && player.Has(new Pile(officers, 1))) return player.Pay(new Pile(officers, 1));
        if (player.Has(new Pile(everybodys, 1))) return player.Pay(new Pile(everybodys, 1));
        var offer = JsonDB.shop_itemDBDict.Values.FirstOrDefault(goods => goods._itemid == everybodys && goods._moneyid == Money.Silver);
        return offer is not null && player.Pay(new Pile(Money.Silver, offer._price));
    }

    /// <summary>What today's wars have earned.</summary>
    public sealed class NationWarRewards : Daily;
}
