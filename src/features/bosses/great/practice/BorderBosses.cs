using BorderBoss;
using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>
/// Once an hour a boss stands in the marches of each nation. It pays everybody who fought, by place, and its blessing goes to the
/// nation that hurt it most.
/// </summary>
public sealed class BorderBosses : BossKind
{
    private const string Event = "border";
    private const int Up = 1, Fallen = 0, Awaited = -1;
    private const int Medal = 1114, Blessing = 123603, BlessedSeconds = 50 * 60;

    public override int Function => 123603;

    protected internal override string Kind => "border";

    protected internal override bool DrawsHunters => true;

    protected override bool AreCalled => true;

    protected override bool HasRanking => true;

    private Dictionary<int, Fall> Falls => World.Keep<BorderFalls>().Of;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Bosses.Any(boss => boss.IsUp) ? 1 : 0;

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        // Those that fell before a restart in this very hour have been paid for.
        var begins = (timed.Ends - timed.Length).ToUnixTimeSeconds();
        foreach (var (key, fall) in Falls.ToArray())
        {
            var fell = fall.Until - BlessedSeconds;
            // One of a time to come was kept while the machine's clock was wrong.
            if (fell <= begins || fell > World.Seconds) Falls.Remove(key);
        }
        foreach (var boss in Bosses.Where(boss => !Falls.ContainsKey(boss.Key))) boss.Appear();
        ShowAll();
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        foreach (var boss in Bosses.Where(boss => boss.IsUp)) boss.Vanish();
        ShowAll();
    }

    /// <summary>Whoever comes later has the blessing of his nation too.</summary>
    protected internal override void Greet(Player player)
    {
        foreach (var fall in Falls.Values.Where(fall => fall.Blessed == player.Role.Nation)) Bless(player, fall);
    }

    /// <summary>Death takes the blessing, and the dead get none: he has it as soon as he lives.</summary>
    protected internal override void EverySecond(Player player)
    {
        if (!player.Dead && !player.Buffs.Exists(buff => buff.Row._id == Blessing)) Greet(player);
    }

    protected internal override void EverySecond()
    {
        base.EverySecond();
        foreach (var boss in Bosses.Where(boss => boss.IsUp && boss.Harm.Count > 0))
        {
            var nations = ByNation(boss)
                .Select((nation, place) => new InjuryRankingNode { nId = nation.Nation, nRank = place + 1, nDamage = nation.Harm });
            var ranking = new S_C_InjuryRanking { nType = 1, nId = (int)boss.Id, list = [.. nations] };
            foreach (var player in boss.Fighters.Where(player => !player.IsCompany)) player.Tell(ranking);
        }
    }

    protected override bool LeadsOn => false;

    protected override bool Admits(Player player, Boss boss) =>
        boss.IsUp || player.Refuse(Falls.ContainsKey(boss.Key) ? "BianJBoss_Tip_15" : "BianJBoss_Tip_13");

    protected override void Fell(Boss boss)
    {
        if (JsonDB.Get_BorderBossDB(boss.Key) is not { } row) return;
        var fall = Falls[boss.Key] = new Fall
        {
            Killer = boss.Striker?.Name ?? "", Nation = boss.Striker?.Role.Nation ?? 0, Blessed = ByNation(boss).FirstOrDefault().Nation,
            Until = World.Seconds + BlessedSeconds,
        };
        var ranking = boss.Harm.OrderByDescending(harm => harm.Value).Select(harm => harm.Key).ToList();
        // Also who has lost his line meanwhile, but nobody who has gone elsewhere.
        var fighters = ranking.Select(role => World.Reach(role.Id)).OfType<Player>()
            .Where(player => !player.IsCompany && (player.Place?.Id ?? player.Role.Map) == boss.Home.Id);
        foreach (var player in fighters.ToArray())
        {
            var place = ranking.IndexOf(player.Role);
            var prizes = Parse.Piles(place switch { 0 => row._first_reward, 1 => row._second_reward, _ => row._third_reward });
            player.Reward(place == 0 ? prizes.Append(new Pile(Medal, 1)) : prizes);
            if (player == boss.Striker) player.Reward(Parse.Piles(row._kill_reward));
        }
        foreach (var player in World.Players.Where(player => player.Role.Nation == fall.Blessed)) Bless(player, fall);
        ShowAll();
    }

    /// <summary>Clients ask only when they open the page, and lead nobody to a boss that was not there then.</summary>
    private void ShowAll()
    {
        foreach (var player in World.Players.Where(player => player.Client is not null && Serves(player)).ToArray()) Show(player);
    }

    private static IEnumerable<(int Nation, long Harm)> ByNation(Boss boss) => boss.Harm.GroupBy(harm => harm.Key.Nation)
        .Select(nation => (Nation: nation.Key, Harm: nation.Sum(harm => harm.Value))).OrderByDescending(nation => nation.Harm);

    private void Bless(Player player, Fall fall)
    {
        if (fall.Until > World.Seconds) World.Get<Blessings>().Give(player, Blessing, 0, (fall.Until - World.Seconds) * 1000L);
    }

    [Answer("BorderBoss", 100)]
    private void Show(Player player) =>
        player.Tell(new Msg_S2C_Notify_BroderBossInfo { BroderBossInfo = [.. Bosses.Select(State)] });

    private sBorderBossInfo State(Boss boss)
    {
        var fall = Falls.GetValueOrDefault(boss.Key);
        var now = boss.IsUp ? Up : fall is null ? Awaited : Fallen;
        var state = new sBorderBossInfo { nId = boss.Key, nBorderBossID = boss.Key, nState = now };
        if (fall is null) return state;
        state.sKillCountryName = Nations.NameOf(fall.Nation);
        (state.sKillPlayerName, state.sKillPlayerCountryId) = (fall.Killer, fall.Nation);
        if (fall.Until > World.Seconds) (state.nBuffId, state.nGetBuffCountryId) = (Blessing, fall.Blessed);
        return state;
    }

    [Answer("BorderBoss", 101)]
    private void Go(Player player, Msg_C2S_BorderBoss_Notify_EnterScene ask) => Enter(player, Find(ask.nBorderBossID));

    /// <summary>By boss, until they come again.</summary>
    public sealed class BorderFalls
    {
        public Dictionary<int, Fall> Of { get; set; } = [];
    }

    public sealed class Fall
    {
        public string Killer { get; set; } = "";

        public int Nation { get; set; }

        /// <summary>The nation that hurt it most, and until when it is blessed, in seconds since 1970.</summary>
        public int Blessed { get; set; }

        public int Until { get; set; }
    }
}
