namespace Lantern.Practice;

/// <summary>What is counted and never carried: gold, jade, potential.</summary>
public sealed class Purse : Service
{
    public const int Experience = 19001, Jade = 19008, Potential = 19010, Gold = 19011, Silver = 19017;

    public static bool IsMoney(int item) => item is >= 19000 and < 19100;

    public static int Has(Player player, int money) => player.Role.Money.GetValueOrDefault(money);

    /// <summary>Gives money, or takes it when the amount is below 0. Nobody can owe.</summary>
    public void Give(Player player, int money, int amount)
    {
        if (amount == 0) return;
        var balance = (int)Math.Clamp((long)Has(player, money) + amount, 0, int.MaxValue);
        player.Role.Money[money] = balance;
        player.Tell(new cNotifyGameMoneyChange { currencies = [new() { currencyId = money, balance = balance, change = amount }] });
    }

    protected internal override void Greet(Player player)
    {
        var all = JsonDB.itemdefDBDict.Keys.Where(item => IsMoney(item) && item != Experience);
        player.Tell(new cNotifyGameMoneyChange
        {
            currencies = [.. all.Select(money => new cNotifyGameMoneyChange.Currency { currencyId = money, balance = Has(player, money) })],
        });
    }
}
