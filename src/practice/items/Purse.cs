namespace Lantern.Practice;

/// <summary>What is counted and never carried: gold, jade, potential.</summary>
public sealed class Purse : Service
{
    /// <summary>Money that others hold for a character, and who takes what he gains or pays of it.</summary>
    private readonly Dictionary<int, Action<Player, int>> elsewhere = [];

    public static bool IsMoney(int item) => item is >= 19000 and < 19100;

    public static int Has(Player player, int money) => player.Role.Money.GetValueOrDefault(money);

    /// <summary>Whoever holds that money writes the balance into the purses and tells it.</summary>
    public void KeepElsewhere(int money, Action<Player, int> give) => elsewhere[money] = give;

    /// <summary>Gives money, or takes it when the amount is below 0. Nobody can owe.</summary>
    /// <param name="untold">Without the line that names a gain.</param>
    public void Give(Player player, int money, int amount, bool untold = false)
    {
        if (amount == 0) return;
        if (elsewhere.TryGetValue(money, out var give))
        {
            give(player, amount);
            return;
        }
        var balance = (int)Math.Clamp((long)Has(player, money) + amount, 0, int.MaxValue);
        player.Role.Money[money] = balance;
        player.Tell(new cNotifyGameMoneyChange
        {
            currencies = [new() { currencyId = money, balance = balance, change = untold ? 0 : amount }],
        });
    }

    /// <summary>Much of the everyday kinds, and enough of whatever else a shop takes.</summary>
    protected internal override void Furnish(Player player)
    {
        const int Much = 1_000_000, Enough = 20_000;
        int[] everyday = [Money.Gold, Money.Silver, Money.Potential];
        var others = JsonDB.shop_itemDBDict.Values.Select(goods => goods._moneyid).Where(IsMoney).Union([Money.Jade, Money.BoundJade]);
        foreach (var money in others.Union(everyday)) Give(player, money, everyday.Contains(money) ? Much : Enough);
    }

    protected internal override void Greet(Player player)
    {
        var all = JsonDB.itemdefDBDict.Keys.Where(item => IsMoney(item) && item != Money.Experience);
        player.Tell(new cNotifyGameMoneyChange
        {
            currencies = [.. all.Select(money => new cNotifyGameMoneyChange.Currency { currencyId = money, balance = Has(player, money) })],
        });
    }
}
