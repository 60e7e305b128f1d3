using CampWar;

namespace Lantern.Practice;

/// <summary>
/// Two camps with a captain and a warden on each of two ways, and a standard bearer. Whose standard falls has lost; nobody, when both
/// stand at the end.
/// </summary>
public sealed class CampWars : NationalWar
{
    private const string Ground = "zyz", Posts = "campwar";
    private const int PageId = 222001, WaveOfAttackers = 0;

    // The places of a side's guards
    private const int Captain = 1, Warden = 2, OtherCaptain = 3, OtherWarden = 4, Bearer = 5, PerSide = 5;

    // Today's rewards, and what has become of them
    private const int TakePart = 1, Win = 2, Claimable = 1, Claimed = 2;
    private const int PaidPerDay = 3, Whole = 10_000;

    /// <summary>Its icon on the main screen, a row of <c>bigdeal</c>.</summary>
    private const int Icon = 48;

    protected internal override string Event => "campwar";

    protected internal override int Page => PageId;

    protected override string Map => Ground;

    private static CampWarPublicCfgDB Terms => JsonDB.Get_CampWarPublicCfgDB(1)!;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (player.HasOpen(PageId)) points[PageId] = Awards(player).Count(award => award.nState == Claimable);
    }

    protected internal override IEnumerable<Guard> Post(WarBattle battle, int level)
    {
        var sides = World.Get<Instances>().Waves(Posts, level);
        for (var side = 0; side < sides.Count; side++)
        {
            for (var i = 0; i < sides[side].Foes.Count; i++)
            {
                var who = battle.Add(sides[side].Foes[i]);
                who.Side = side == WaveOfAttackers ? WarBattle.Attackers : WarBattle.Defenders;
                var first = side * PerSide;
                int[][] after = (i + 1) switch
                {
                    Warden => [[first + Captain]],
                    OtherWarden => [[first + OtherCaptain]],
                    Bearer => [[first + Warden, first + OtherWarden]],
                    _ => [],
                };
                yield return new(who, first + i + 1, after);
            }
        }
    }

    protected internal override void Lost(WarBattle battle, Guard guard)
    {
        if (guard.Place % PerSide == 0) battle.End(guard.Who.Side == WarBattle.Attackers ? WarBattle.Defenders : WarBattle.Attackers);
    }

    protected internal override int WinnerByTime(WarBattle battle) => 0;

    protected internal override ProtoRecord Panel(WarBattle battle, Player player)
    {
        var panel = new S_C_LeftPanel { nDeclareCountryId = battle.Declared.Attacker };
        foreach (var (side, nation) in battle.Sides)
        {
            var guards = battle.Guards.FindAll(guard => guard.Who.Side == side).ConvertAll(Describe);
            if (guards.Count < PerSide) continue;
            panel.info.Add(new()
            {
                nCountryId = nation,
                nAllyCountryId = Offices.AllyOf(nation),
                ARouteBoss = guards[..2],
                BRouteBoss = guards[2..4],
                finalBoss = guards[^1],
            });
        }
        return panel;
    }

    /// <summary>The event's icon asks for the window that leads there.</summary>
    protected override void Announce(Player player, Declaration war)
    {
    }

    protected internal override void TellEnd(WarBattle battle, Player player)
    {
        var war = battle.Declared;
        var end = new S_C_EndDisplay { nDeclareCountryId = war.Attacker, nWinCountry = battle.WinningNation, nCostTime = battle.Elapsed };
        foreach (var (side, nation) in battle.Sides)
        {
            var ranked = battle.Ranked(side);
            var rows = ranked.Select((one, i) => Row(one.Role, one.Kills, i + 1)).ToList();
            end.rankList.Add(new()
            {
                nCountryId = nation, nAllyCountryId = Offices.AllyOf(nation), nTotalKillNum = ranked.Sum(one => one.Kills), plyList = rows,
            });
            end.selfRank ??= rows.Find(row => row.sRoleID == player.Role.Id.ToString());
        }
        player.Tell(end);
    }

    protected override void Pay(Player player, bool won, bool drawn)
    {
        var today = player.Today<CampWarDay>();
        if (today.GetValueOrDefault(TakePart) == 0) today[TakePart] = Claimable;
        if (won && today.GetValueOrDefault(Win) == 0) today[Win] = Claimable;
        var paid = player.Today<CampWarsPaid>();
        if (paid.GetValueOrDefault(PageId) >= PaidPerDay)
        {
            // The result shows prizes all the same.
            player.Refuse("WAR_PAID_ENOUGH", PaidPerDay);
            return;
        }
        paid[PageId] = paid.GetValueOrDefault(PageId) + 1;
        var victory = Book.Past[0].Winner == player.Role.Nation ? Terms._campWar_win_show : Terms._campWar_ally_show;
        player.Reward(Previews.For(player, drawn ? Terms._campWar_dogfall_show : won ? victory : Terms._campWar_fail_show));
    }

    /// <summary>Whoever stands has something left, however little.</summary>
    private static BossData Describe(Guard guard) => new()
    {
        nBossDefId = guard.Who.Spawn.Kind, nRemainHpPer = (int)Math.Ceiling((double)guard.Left * Whole / guard.Who.MostLife),
    };

    private static RankPlayerNode Row(Role role, int kills, int place) => new()
    {
        sRoleID = role.Id.ToString(), nRank = place, sName = role.Name, nCountryId = role.Nation, nKillNum = kills,
    };

    private static IEnumerable<DailyAward> Awards(Player player)
    {
        var today = player.Today<CampWarDay>();
        return new[] { TakePart, Win }.Select(type => new DailyAward { nType = type, nState = today.GetValueOrDefault(type) });
    }

    [Answer("CampWar", 101)]
    protected override void Show(Player player)
    {
        Readers.Add(player);
        player.Tell(new S_C_SendCampWarPanel
        {
            countryList = [.. Offices.All.Select(Describe)],
            announceList = Book.Next is { } war
                ? [new() { nAttackCountryId = war.Attacker, nDefenseCountryId = war.Defender, nWarTime = war.Time }]
                : [],
            awardList = [.. Awards(player)],
        });
    }

    private CountryInfo Describe(Nation nation) => new()
    {
        nCountryId = nation.Id,
        nState = (int)Offices.StateOf(nation.Id),
        nAllyCountryId = nation.Ally,
        nRemainBeDeclareNum = Remaining(nation.Id),
    };

    [Answer("CampWar", 102)]
    private void ShowPast(Player player) => player.Tell(new S_C_CampWarHistory
    {
        recordList =
        [
            .. Book.Past.Select(war => new CampWarHistory
            {
                nAttackCountryId = war.Attacker,
                nDefenseCountryId = war.Defender,
                nWinCountryId = war.Winner,
                nWarTime = war.Time,
                nCostTime = war.Seconds,
            }),
        ],
    });

    [Answer("CampWar", 103)]
    private void Declare(Player player, C_S_CountryDeclareWar ask)
    {
        if (Declare(player, ask.nTargetCountryId)) player.Tell(new S_C_CountryDeclareWar { nTargetCountryId = ask.nTargetCountryId });
    }

    [Answer("CampWar", 104)]
    private void Enter(Player player) => GoThere(player);

    /// <summary>Only who has a part in it is shown the way; the others lose the icon that asks for it.</summary>
    [Answer("CampWar", 105)]
    private void ShowWay(Player player)
    {
        var side = SideOf(player.Role.Nation);
        if (side == 0)
        {
            player.Tell(new BigEvent.CloseBigEvent { nCloseFlag = Icon });
            return;
        }
        // It would cover a fight in a dungeon. Whoever is back taps the icon.
        if (player.Place is not { IsPrivate: false }) return;
        if (!player.HasOpen(PageId) || Battle is not { IsOver: false, Declared: var war }) return;
        var (ours, theirs) = side == WarBattle.Attackers ? (war.Attacker, war.Defender) : (war.Defender, war.Attacker);
        player.Tell(new S_C_FightStartPanel { nMyCountryId = ours, nEnemyCountryId = theirs });
    }

    [Answer("CampWar", 106)]
    private void Claim(Player player, C_S_ReceiveDailyAward ask)
    {
        var today = player.Today<CampWarDay>();
        if (ask.nType is not (TakePart or Win) || today.GetValueOrDefault(ask.nType) != Claimable)
        {
            player.Refuse("WAR_NO_GIFT");
            return;
        }
        today[ask.nType] = Claimed;
        player.Reward(Previews.For(player, ask.nType == TakePart ? Terms._joinAwards_show : Terms._victoryAwards_show));
        player.Tell(new S_C_ReceiveDailyAward { nType = ask.nType, nState = Claimed });
    }

    /// <summary>What today's wars have earned, by the kind of reward.</summary>
    public sealed class CampWarDay : Daily;

    public sealed class CampWarsPaid : Daily;
}
