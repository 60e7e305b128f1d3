namespace Lantern.Practice;

/// <summary>Gives the jade that somebody has paid for.</summary>
public sealed class Recharges : Service
{
    /// <summary>Grades 1 to 6 are nothing but jade.</summary>
    private const int MostJade = 6;

    protected internal override void Paid(Player player, Payment payment)
    {
        if (payment.Type is < 1 or > MostJade) return;
        player.Reward(new Pile(Purse.Jade, (int)(payment.Price * Parse.Number(Starter.Setting("RECHARGE_PROPORTION")))));
    }
}
