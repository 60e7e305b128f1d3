using DreamDungeon;
using JingYanFuBen;

namespace Lantern.Practice;

/// <summary>The Long Dream: a ladder with chests, where VIPs and jade earn more.</summary>
public sealed class Dream() : Ladder(1004, 103, "dream", "dream", guardians: 4)
{
    private const int SweepLevel = 30, SweepVip = 1;
    private const int MoreVip = 1, MoreTenths = 15;
    private const int Closed = 0, Ready = 1, Claimed = 2;
    private const int FloorsOfACard = 10;

    /// <summary>The ways to sweep: jade for each floor, and the rate in tenths.</summary>
    private static readonly (int Price, int Tenths)[] Ways = [(0, Single), (3, 15), (6, 20)];

    private List<(int Floor, List<Pile> Things)> chests = [];

    protected internal override void Start() =>
        chests = [.. Starter.Rows("dreamchests.csv").Select(row => (row.Whole("floor"), Parse.Piles(row["things"]).ToList()))];

    /// <summary>The whole page.</summary>
    public void Show(Player player)
    {
        if (!Serves(player)) return;
        player.Tell(new Msg_S2C_Dream
        {
            nowPass = Best(player), todayPass = Today(player), sweepParam = SweepState(player),
            sweepNeedLevel = SweepLevel, sweepNeedVip = SweepVip, scaleVip = MoreVip, scaleTenths = MoreTenths,
            rewards = [.. chests.Select(chest => string.Join('#', chest.Things.Select(pile => $"{pile.Item},{pile.Count}")))],
            checks = [.. chests.Select(chest => chest.Floor.ToString())],
            chestStates = [.. chests.Select(chest => StateOf(player, chest.Floor))],
            cardStates = [.. chests.Select((_, card) => Best(player) >= FloorsOfACard * (card + 1) ? 1 : 0)],
            rank = [.. Highest()],
        });
    }

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        base.AddRedPoints(player, points);
        if (chests.Exists(chest => StateOf(player, chest.Floor) == Ready)) points[Function] = 1;
    }

    protected internal override void Furnish(Player player) => player.Keep<FloorsClimbed>().Best[Type] = 12;

    protected override int? PriceOf(Player player, int tenths) =>
        Ways.Where(way => way.Tenths == tenths).Select(way => (int?)(way.Price * Unswept(player))).FirstOrDefault();

    protected override List<Pile> Paid(Player player, IEnumerable<Pile> gains, int tenths) =>
        base.Paid(player, gains, player.Role.VipLevel >= MoreVip ? tenths * MoreTenths / Single : tenths);

    protected internal override void Sweep(Player player, int type, int tenths)
    {
        if (MaySweep(player)) base.Sweep(player, type, tenths);
    }

    protected override void Swept(Player player) => Show(player);

    private int StateOf(Player player, int floor) =>
        Best(player) < floor ? Closed : player.Keep<DreamChests>().Claimed.Contains(floor) ? Claimed : Ready;

    private bool MaySweep(Player player) =>
        player.Level >= SweepLevel || player.Role.VipLevel >= SweepVip || player.Refuse("WORLD_NEEDS_LEVEL", SweepLevel);

    [Answer("jyfb", 300)]
    private void Challenge(Player player) => Enter(player, Type, 1);

    [Answer("jyfb", 800)]
    private void OfferSweep(Player player)
    {
        if (!MaySweep(player)) return;
        if (SweepState(player) <= 0)
        {
            player.Refuse("TIP_COMMON_SWEEP_RESULT_-3");
            return;
        }
        player.Tell(new Msg_S2C_SweepOffer { ways = [.. Ways.SelectMany(way => new[] { way.Price * Unswept(player), way.Tenths })] });
    }

    [Answer("jyfb", 400)]
    private void SweepIn(Player player, string way)
    {
        if (Ways.ElementAtOrDefault(Parse.Number(way) - 1) is { Tenths: > 0 and var tenths }) Sweep(player, Type, tenths);
    }

    [Answer("jyfb", 500)]
    private void Claim(Player player, string floors)
    {
        var chest = chests.Find(chest => chest.Floor.ToString() == floors);
        if (chest.Floor == 0) return;
        var state = StateOf(player, chest.Floor);
        if (state == Closed) player.Refuse("DREAM_CHEST_CLOSED", chest.Floor);
        else if (state == Ready)
        {
            player.Keep<DreamChests>().Claimed.Add(chest.Floor);
            player.Reward(chest.Things);
            Show(player);
        }
    }

    public sealed class DreamChests
    {
        /// <summary>By their floors.</summary>
        public HashSet<int> Claimed { get; set; } = [];
    }
}
