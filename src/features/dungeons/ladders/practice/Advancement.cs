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
        points[Function] = Rows.Count(row =>
            Runs(player, row) == 0 && player.Level >= row._need_level && player.Power >= row._recommend_power);

    [Answer("jinjiefb", 100)]
    private void Show(Player player)
    {
        var panel = new Panel_info();
        var hasRecharged = Deeds.Total(player, new Goal(Deed.Recharged)) > 0;
        foreach (var row in Rows)
        {
            var (runs, cost) = (Runs(player, row), Cost(player, row));
            var canPay = cost == 0 || player.Has(Costs.InJade(player, cost));
            panel.mConsume.Add(cost);
            panel.mButton.Add(Starter.Say(runs == 0 ? "Challenge_tip" : HasEnded(runs) ? "ADVANCE_DONE" : "J_J_I_1"));
            panel.mButtonState.Add(HasEnded(runs) ? 0 : 1);
            panel.mTipWindId.Add(QuestionBefore(player, runs, canPay));
            panel.mDouble.Add(canPay ? 0 : hasRecharged ? BadgeOfRecharge : BadgeOfFirstRecharge);
            panel.strLable.Add(
                runs == 0 ? Starter.Say("D_D_U_P_L_10133") : Starter.Say("ADVANCE_LEFT", Math.Max(0, Allowed(player) - runs)));
            panel.bNeedDisPrice.Add(runs == 1);
        }
        player.Tell(panel);
    }

    [Answer("jinjiefb", 200)]
    private void Enter(Player player, string id)
    {
        if (Rows.FirstOrDefault(row => row._id.ToString() == id) is not { } row) return;
        if (!player.NeedsLevel(row._need_level)) return;
        if (Runs(player, row) >= Allowed(player))
        {
            player.Refuse("DUNGEON_NO_ENTRIES");
            return;
        }
        var (cost, instances) = (Cost(player, row), World.Get<Instances>());
        var run = new Instance
        {
            Map = "climb", Type = Type, Id = row._id, Function = Function, TakesBack = true, Name = row._name,
            Rewards = Previews.For(player, row._front_awards),
            Waves = instances.Waves("climb" + row._id, Math.Max(row._need_level, player.Level)),
            Cost = cost > 0 ? [Costs.InJade(player, cost)] : [],
        };
        if (!instances.Enter(player, run)) return;
        player.Today<Advances>()[row._id] = Runs(player, row) + 1;
        player.Tell(new CloseWindowFlag { mCloseFlag = CloseIt });
    }

    private static int QuestionBefore(Player player, int runs, bool canPay)
    {
        if (runs == 0 || HasEnded(runs)) return AskNothing;
        if (runs >= Allowed(player)) return AskForVip[Vip(player)];
        return canPay ? AskForReset : AskForMoney;
    }

    /// <summary>No VIP level allows more.</summary>
    private static bool HasEnded(int runs) => runs >= AllowedAt(MostVip);

    private static int Allowed(Player player) => AllowedAt(Vip(player));

    /// <summary>The free run and one for jade; each VIP level allows one more.</summary>
    private static int AllowedAt(int vip) => 2 + vip;

    private static int Vip(Player player) => Math.Min(player.Role.VipLevel, MostVip);

    private static int Runs(Player player, jinjie_fb_configDB row) => player.Today<Advances>().GetValueOrDefault(row._id);

    private static int Cost(Player player, jinjie_fb_configDB row) => Runs(player, row) switch { 0 => 0, 1 => FirstPrice, _ => Price };

    public sealed class Advances : Daily;
}
