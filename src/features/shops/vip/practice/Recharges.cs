using RechargePanelNamespace;

namespace Lantern.Practice;

/// <summary>Jade for play money.</summary>
public sealed class Recharges : Service
{
    private const int Window = 65, Tiers = 1;

    /// <summary>Grades 1 to 6 are nothing but jade; of the larger ones the first brings as much again.</summary>
    private const int MostJade = 6, LeastDouble = 3;

    /// <summary>Members get a tenth of it in their own money, too.</summary>
    private const int BlueJade = 19041, BlueShare = 10;

    private static readonly string[] Pictures = ["money-jade", "31137", "31138", "31133", "31132", "30691"];

    protected internal override void Paid(Player player, Payment payment)
    {
        if (payment.Spent > 0) player.Did(Deed.Recharged, payment.Type, (int)Math.Ceiling(payment.Spent));
        if (payment.Type is < 1 or > MostJade) return;
        var jade = Jade(payment.Grade);
        player.Reward(new Pile(Money.Jade, jade + Bonus(player, payment.Grade)), new Pile(BlueJade, jade / BlueShare));
        player.Keep<BoughtJade>().Grades.Add(payment.Type);
        player.Alert(Starter.Say(payment.Receipt));
        Show(player);
    }

    [Answer("vip", 200)]
    private void Show(Player player)
    {
        var tiers = new RechargePanel();
        tiers.listDisplayInfo.AddRange(JsonDB.RechargeGradeDBDict.Where(grade => grade.Key <= MostJade).Select(grade => new MoneyInfo
        {
            nID = grade.Key, nMoney = grade.Value._rechargePrice, strPic = Pictures[grade.Key - 1],
            nAdd = Bonus(player, grade.Value),
        }));
        player.Tell(Window, Tiers, tiers);
    }

    private int Bonus(Player player, RechargeGradeDB grade) =>
        grade._rechargeType < LeastDouble || player.Keep<BoughtJade>().Grades.Contains(grade._rechargeType) ? 0 : Jade(grade);

    private int Jade(RechargeGradeDB grade) => grade._rechargePrice * Parse.Number(Starter.Setting("RECHARGE_PROPORTION"));

    public sealed class BoughtJade
    {
        public HashSet<int> Grades { get; set; } = [];
    }
}
