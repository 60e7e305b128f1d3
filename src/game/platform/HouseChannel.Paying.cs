using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Lantern;

/// <summary>Its till. The money is play money, and it says so.</summary>
public sealed partial class HouseChannel
{
    public void Pay(ChannelUserInfo userInfo, string order, string product, double amount)
    {
        var price = Global.GetGlobalConfig("Money_Flag") + Text(amount);
        var question = Global.GetTip("PAY_QUESTION", userInfo.ProductName, price);
        DialogManager.ShowConfirm(
            Global.GetTip("PAY_TITLE"), question,
            Global.GetTip("PAY_YES", price), () => Charge(order, amount),
            Global.GetTip("C_cancel2"), null);
    }

    /// <summary>The server says in the game what came of it; only when it does not answer is there something to say here.</summary>
    private void Charge(string order, double amount)
    {
        var seal = HMACSHA256.HashData(Encoding.UTF8.GetBytes(config.payKey), Encoding.UTF8.GetBytes($"{order}|{Text(amount)}"));
        var till = new Uri(new Uri(InitUrl.Split(',')[0]), "paid");
        var address = $"{till}?order={Uri.EscapeDataString(order)}&amount={Text(amount)}&sign={Convert.ToHexStringLower(seal)}";
        Global.netload.LoadUrl(address, (answer, _) =>
        {
            if (answer is string { Length: > 0 }) return;
            DialogManager.ShowMessage(Global.GetTip("PAY_TITLE"), Global.GetTip("PAY_FAILED"), Global.GetTip("Sure_tip2"), null);
        });
    }

    private static string Text(double amount) => amount.ToString(CultureInfo.InvariantCulture);
}
