using JinJieProto;

namespace Lantern.Practice;

/// <summary>The Steep Path: three dungeons, each free once a day. More runs cost jade, and VIPs may have more of them.</summary>
public sealed class Advancement : Service
{
    private const int Type = 105, CloseIt = 1;
    private const int Price = 40, FirstPrice = 20, MostVip = 3;
    private const int AskNothing = 0, AskForMoney = 2, AskForReset = 3;
    private const int BadgeOfRecharge = 2, BadgeOfFirstRecharge = 3;

    /// <summary>The questions that name the first, second and third VIP level.</summary>
    private static readonly int[] AskForVip = [4, 1, 5];

    public override int Function => 1001;

    private static IEnumerable<jinjie_fb_configDB> Rows => JsonDB.jinjie_fb_configDBDict.Values.OrderBy(row => row._id);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Rows.Count(row => player.Level >= row._need_level && player.Power >= row._recommend_power && Runs(player, row) == 0);

    [Answer("jinjiefb", 100)]
    private void Show(Player player)
    {
        var panel = new Panel_info();
        foreach (var row in Rows)
        {
            var (runs, cost) = (Runs(player, row), Cost(player, row));
            var ended = runs > MostVip + 1;
            var canPay = cost == 0 || player.Has(Costs.InJade(player, cost));
            panel.mConsume.Add(cost);
            panel.mButton.Add(Starter.Say(runs == 0 ? "Challenge_tip" : ended ? "ADVANCE_DONE" : "J_J_I_1"));
            panel.mButtonState.Add(ended ? 0 : 1);
            panel.mTipWindId.Add(runs == 0 || ended ? AskNothing
                : runs > Vip(player) + 1 ? AskForVip[Vip(player)] : canPay ? AskForReset : AskForMoney);
            panel.mDouble.Add(canPay ? 0 : Deeds.Total(player, new Goal(Deed.Recharged)) > 0 ? BadgeOfRecharge : BadgeOfFirstRecharge);
            panel.strLable.Add(runs == 0 ? Starter.Say("D_D_U_P_L_10133") : Starter.Say("ADVANCE_LEFT", Math.Max(0, Vip(player) + 2 - runs)));
            panel.bNeedDisPrice.Add(runs == 1);
        }
        player.Tell(panel);
    }

    [Answer("jinjiefb", 200)]
    private void Enter(Player player, string id)
    {
        if (Rows.FirstOrDefault(row => row._id.ToString() == id) is not { } row || !player.Needs(Function) || !player.NeedsLevel(row._need_level)) return;
        if (Runs(player, row) > Vip(player) + 1)
        {
            player.Refuse("DUNGEON_NO_ENTRIES");
            return;
        }
        var (cost, instances) = (Cost(player, row), World.Get<Instances>());
        if (!instances.Enter(player, new Instance
        {
            Map = "climb", Type = Type, Id = row._id, Function = Function, Waves = instances.Waves("climb" + row._id, Math.Max(row._need_level, player.Level)),
            Cost = cost > 0 ? [Costs.InJade(player, cost)] : [], Rewards = Previews.For(player, row._front_awards),
        })) return;
        var runs = player.Today<Advances>();
        runs[row._id] = runs.GetValueOrDefault(row._id) + 1;
        player.Tell(new CloseWindowFlag { mCloseFlag = CloseIt });
    }

    /// <summary>Each level allows one run more.</summary>
    private static int Vip(Player player) => Math.Min(player.Role.VipLevel, MostVip);

    private static int Runs(Player player, jinjie_fb_configDB row) => player.Today<Advances>().GetValueOrDefault(row._id);

    private static int Cost(Player player, jinjie_fb_configDB row) => Runs(player, row) switch { 0 => 0, 1 => FirstPrice, _ => Price };

    public sealed class Advances : Daily;
}
