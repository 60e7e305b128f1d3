using System.Text;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>Play money on its way from the player's hand to his goods.</summary>
public sealed class PaymentTests : MainScreen
{
    private const int Jades = 300;

    private static GameSdkManager Account => GameSdkManager.instance;

    private int Jade => Player.Count(Money.Jade);

    [Fact]
    public void WhatIsPaidArrivesOnceAndWhatIsCancelledDoesNot()
    {
        var before = Jade;
        Buy("Cancel");
        Assert.Equal(before, Jade);
        Buy("Pay $30");
        Assert.Equal(before + Jades, Jade);
        Assert.Equal(Jade, Session.mMainCharacter.mDiamond);
    }

    [Fact]
    public void SoulJadePaysInPlaceOfMoney()
    {
        var before = Jade;
        Player.Reward(new Pile(Money.SoulJade, 50));
        Hands.Wait(0.3f);
        Buy("Use soul jade", "OK");
        Assert.Contains("Paid with soul jade.", Words);
        Assert.Equal((before + Jades, 20), (Jade, Player.Count(Money.SoulJade)));
        Buy("Use soul jade", "OK");
        Assert.Equal((before + Jades, 20), (Jade, Player.Count(Money.SoulJade)));
    }

    [Fact]
    public void AnOrderIsTakenOnceAndOnlyAsItWasMade()
    {
        var order = $"1|lantern|2|{Player.Role.Account}|30|{Player.Role.Id}|1700000000";
        var before = Jade;
        (string Order, string Amount, string Key)[] wrong =
        [
            (order, "30", "another key"), (order, "1", config.payKey), (order.Replace("|30|", "|1|"), "1", config.payKey),
            (order.Replace(Player.Role.Account, "somebody"), "30", config.payKey), (order.Replace("|2|", "|999|"), "30", config.payKey), ("", "", config.payKey),
        ];
        Assert.All(wrong, each => Assert.Contains("1", Pay(each.Order, each.Amount, each.Key)));
        Assert.Equal(before, Jade);
        Assert.Equal(["{\"ret\":0}", "{\"ret\":1}"], [Pay(order, "30", config.payKey), Pay(order, "30", config.payKey)]);
        Assert.Equal(before + Jades, Jade);
    }

    [Fact]
    public void ThePageOfTheWebTakesTheMoneyInPlaceOfTheChannel()
    {
        var machine = new NotedMachine(Application.Machine);
        Application.Machine = machine;
        World.Server.World.Settings = World.Settings with { WebPay = WebPayment.Page };
        GameHttpManager.instance.switch_listJson!["gamewp"] = true;
        var before = Jade;
        Account.SDK_Pay(2, "");
        Hands.Wait(0.5f);
        var page = new Uri(Assert.Single(machine.Notes));
        Assert.Contains("300 Jade", Open("GET"));
        Assert.Equal(before, Jade);
        Assert.Contains("Thank you", Open("POST"));
        Assert.Contains("Nothing to pay", Open("POST"));
        Assert.Equal(before + Jades, Jade);

        string Open(string method) => Ask("cashier", method, page.Query[1..]);
    }

    private string Ask(string path, string method, string query) =>
        Encoding.UTF8.GetString(World.Server.World.Get<WebPaths>().Answer(path, new WebCall(method, "/" + path, query, new Dictionary<string, string>(), []))!.Body);

    private string Pay(string order, string amount, string key)
    {
        var sign = Convert.ToHexStringLower(System.Security.Cryptography.HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes($"{order}|{amount}")));
        return Ask("paid", "GET", $"order={Uri.EscapeDataString(order)}&amount={amount}&sign={sign}");
    }

    private void Buy(params string[] buttons)
    {
        Account.SDK_Pay(2, "");
        foreach (var button in buttons)
        {
            Hands.Wait(1);
            Hands.Tap(button);
        }
        Hands.Wait(1);
    }
}
