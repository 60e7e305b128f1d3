using Vipwindow;

namespace Lantern.Practice;

/// <summary>The VIP rank: whatever is paid lifts it, and each rank brings a gift and offers another.</summary>
public sealed class VipRanks : Service
{
    private const int TakeFree = 1, Buy = 2;
    private const int NotYet = 0, Ready = 1, Taken = 2;

    /// <summary>Shown values are a tenth of those that count.</summary>
    private const int Tenths = 10;

    private const int Life = 30, RanksForAttack = 2;

    public override int Function => Functions.Recharge;

    /// <summary>Lifts him to the rank that his experience is worth; nobody falls.</summary>
    public void Gain(Player player, int experience)
    {
        var progress = player.Keep<VipProgress>();
        progress.Experience = (int)Math.Min(int.MaxValue, Experience(player) + (long)experience);
        Lift(player, VipRows.Levels.LastOrDefault(rank => Need(rank) <= progress.Experience));
    }

    /// <summary>All money counts as the jade that it would buy.</summary>
    protected internal override void Paid(Player player, Payment payment) =>
        Gain(player, (int)(payment.Spent * Parse.Number(Starter.Setting("RECHARGE_PROPORTION")) * Tenths));

    protected internal override void Greet(Player player)
    {
        player.Tell(new cNotifyVipChange { vipLevel = player.Role.VipLevel });
        TellState(player);
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        var rank = player.Role.VipLevel;
        if (rank < 1 || player.IsCompany) return;
        traits.Add((int)Trait.Life, Life * rank);
        traits.Add((int)Trait.Attack, (rank + 1) / RanksForAttack);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = VipRows.Levels.Count(rank => Gifts(player, rank).freeState == Ready);

    protected internal override void Furnish(Player player)
    {
        const int Modest = 3;
        Gain(player, Need(Modest) - Experience(player));
        player.Keep<VipProgress>().Taken.Add(1);
    }

    [Answer("vip", 100)]
    private void TellState(Player player) => player.Tell(new s_c_vip_info_res
    {
        level = player.Role.VipLevel, curExp = Experience(player), stateList = [.. VipRows.Levels.Select(rank => Gifts(player, rank))],
    });

    [Answer("vip", 101)]
    private void Take(Player player, c_s_vip_get_level_award ask)
    {
        if (VipRows.Of(ask.level) is not { } row || ask.tp is not (TakeFree or Buy)) return;
        var free = ask.tp == TakeFree;
        var (gifts, progress) = (Gifts(player, ask.level), player.Keep<VipProgress>());
        var state = free ? gifts.freeState : gifts.buyState;
        if (state != Ready)
        {
            player.Refuse(state == NotYet ? "TIP_VIPLEGEND_TIP1" : free ? "TIP_VIPLEGEND_TIP2" : "L_P_L_11135");
            return;
        }
        var price = free ? [] : Parse.Piles(row._buy_cost);
        if (!World.Get<Costs>().Trade(player, price, Previews.For(player, free ? row._awards_show : row._buy_awards_show))) return;
        (free ? progress.Taken : progress.Bought).Add(ask.level);
        player.Tell(new s_c_vip_get_level_award { level = ask.level, tp = ask.tp, newInfo = Gifts(player, ask.level) });
    }

    [Command("vip")]
    private void Reach(Player player, int rank)
    {
        var needed = Need(Math.Clamp(rank, 0, VipRows.Levels.Last()));
        Gain(player, Math.Max(0, needed - Experience(player)));
    }

    private void Lift(Player player, int rank)
    {
        if (rank > player.Role.VipLevel)
        {
            player.Role.VipLevel = rank;
            player.Renew();
            World.Get<Bags>().TellSizes(player);
            player.Tell(new S_C_VIP_Panel_Info { strContent = Starter.Say("VIP_RISEN", rank) });
        }
        Greet(player);
    }

    private static int Need(int rank) => VipRows.Of(rank)?._need_exp ?? 0;

    /// <summary>Never less than his rank is worth, however he came by it.</summary>
    private static int Experience(Player player) => Math.Max(player.Keep<VipProgress>().Experience, Need(player.Role.VipLevel));

    private static LevelAwardState Gifts(Player player, int rank)
    {
        var progress = player.Keep<VipProgress>();
        return new LevelAwardState { level = rank, freeState = Of(progress.Taken), buyState = Of(progress.Bought) };

        int Of(HashSet<int> had) => player.Role.VipLevel < rank ? NotYet : had.Contains(rank) ? Taken : Ready;
    }

    public sealed class VipProgress
    {
        public int Experience { get; set; }

        public HashSet<int> Taken { get; set; } = [];

        public HashSet<int> Bought { get; set; } = [];
    }
}
