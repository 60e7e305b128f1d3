using RechargePanelNamespace;

namespace Lantern.Practice;

/// <summary>Jade for play money.</summary>
public sealed class Recharges : Service
{
    /// <summary>Grades 1 to 6 are nothing but jade; of the larger ones the first brings as much again.</summary>
    private const int MostJade = 6, LeastDouble = 3;

    /// <summary>Members get a tenth of it in their own money, too.</summary>
    private const int BlueShare = 10;

    private static readonly string[] Pictures = ["money-jade", "31137", "31138", "31133", "31132", "30691"];

    protected internal override void Paid(Player player, Payment payment)
    {
        if (payment.Spent > 0) player.Did(Deed.Recharged, payment.Type, (int)Math.Ceiling(payment.Spent));
        if (payment.Type is < 1 or > MostJade) return;
        var jade = Jade(payment.Grade);
        player.Reward(new Pile(Money.Jade, jade + Bonus(player, payment.Grade)), new Pile(Money.BlueJade, jade / BlueShare));
        player.Keep<BoughtJade>().Grades.Add(payment.Type);
        player.Alert(Starter.Say(payment.Receipt));
        Show(player);
    }

    [Answer("vip", 200)]
    private void Show(Player player) => player.Tell(new RechargePanel
    {
        listDisplayInfo =
        [
            .. JsonDB.RechargeGradeDBDict.Values.Where(grade => grade._rechargeType <= MostJade).Select(grade => Describe(player, grade)),
        ],
    });

    private MoneyInfo Describe(Player player, RechargeGradeDB grade) => new()
    {
        nID = grade._rechargeType, nMoney = grade._rechargePrice, nAdd = Bonus(player, grade),
        strPic = Pictures[grade._rechargeType - 1],
    };

    private int Bonus(Player player, RechargeGradeDB grade)
    {
        var type = grade._rechargeType;
        return type < LeastDouble || player.Keep<BoughtJade>().Grades.Contains(type) ? 0 : Jade(grade);
    }

    private int Jade(RechargeGradeDB grade) => grade._rechargePrice * Parse.Number(Starter.Setting("RECHARGE_PROPORTION"));

    public sealed class BoughtJade
    {
        public HashSet<int> Grades { get; set; } = [];
    }
}
