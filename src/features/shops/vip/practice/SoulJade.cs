using RechargePanelNamespace;

namespace Lantern.Practice;

/// <summary>Soul jade for play money; it pays for whatever else costs money.</summary>
public sealed class SoulJade : Service
{
    private const int Window = 65, OnSale = 6;

    /// <summary>Not the function of this service: a client keeps the tab until it ends, and shows it to a younger character, too.</summary>
    private const int Tab = 2230;

    protected internal override void Greet(Player player)
    {
        if (player.HasOpen(Tab)) player.Tell(Window, OnSale);
    }

    protected internal override void Opened(Player player, int function)
    {
        if (function == Tab) Greet(player);
    }

    protected internal override void Paid(Player player, Payment payment)
    {
        if (JsonDB.Get_substitute_rechargeDB(payment.Type) is not { } row) return;
        var bought = player.Keep<BoughtSoulJade>().Grades;
        var jade = row._step * Parse.Number(Starter.Setting("RECHARGE_PROPORTION_SOULJADE"));
        player.Reward([new Pile(Money.SoulJade, jade), .. Parse.Piles(bought.Contains(payment.Type) ? row._back : row._add)]);
        bought.Add(payment.Type);
        player.Alert(Starter.Say(payment.Receipt));
        player.Tell(Window, OnSale);
        Show(player);
    }

    [Answer("vip", 300)]
    private void Show(Player player)
    {
        var bought = player.Keep<BoughtSoulJade>().Grades;
        player.Tell(new SubstitutePanel
        {
            listDisplayInfo = [.. JsonDB.substitute_rechargeDBDict.Values.Select(row => new MoneyInfo
            {
                nID = row._id, nMoney = row._step, nFirstFlag = bought.Contains(row._id) ? 0 : 1,
            })],
        });
    }

    public sealed class BoughtSoulJade
    {
        public HashSet<int> Grades { get; set; } = [];
    }
}
