using System.Globalization;
using System.Net;
using System.Text;
using static Lantern.Practice.WebPaths;

namespace Lantern.Practice;

/// <summary>
/// Takes play money by three ways: the channel's window, a page of the web, soul jade. All end in <see cref="Service.Paid"/>;
/// whoever sells something hands it out there.
/// </summary>
public sealed class Payments : Service
{
    /// <summary>By the number that orders carry.</summary>
    public static RechargeGradeDB? GradeOf(int type) =>
        JsonDB.RechargeGradeDBDict.Values.FirstOrDefault(grade => grade._rechargeType == type);

    /// <summary>The channel has taken the money for an order.</summary>
    [Web("paid")]
    private WebAnswer Take(WebCall call)
    {
        var query = Queries.Read(call.Query);
        var signed = ChannelKeys.Signed("PayKey", $"{query["order"]}|{query["amount"]}", query["sign"], ChannelKeys.Seal);
        return Json(new { ret = signed && Credit(query["order"], query["amount"]) ? 0 : 1 });
    }

    /// <summary>Some servers want to hear of a payment first, and may send the player to a page in place of the channel.</summary>
    [Web("webpay", Told = "webpay_url")]
    private WebAnswer Announce(WebCall call)
    {
        var order = OrderIn(Queries.Read(call.Query)["data"]);
        if (World.Settings is not { WebPay: { } way } settings) return Json(new { ret = 1, msg = "The web takes no payments here." });
        if (Read(order) is null) return Json(new { ret = 2, msg = "Nobody knows this order." });
        var page = $"{settings.WebAddress}/cashier?order={Uri.EscapeDataString(order)}";
        return Json(new { ret = 0, msg = "", wptype = (int)way, data = page });
    }

    /// <summary>A page with one button. It asks for no sign: whoever opens it may pay for somebody else.</summary>
    [Web("cashier")]
    private WebAnswer Show(WebCall call)
    {
        var order = Queries.Read(call.Query)["order"];
        if (World.Settings?.WebPay != WebPayment.Page || Read(order) is not { } found) return Page("PAY_PAGE_UNKNOWN");
        var (player, payment) = found;
        if (call.Method != "POST") return Page("PAY_PAGE", payment.Grade._goodsName, PriceTag(payment), player.Name);
        return Page(Credit(order, payment.Price.ToString(CultureInfo.InvariantCulture)) ? "PAY_PAGE_DONE" : "PAY_PAGE_UNKNOWN");
    }

    [Answer("misc", 132)]
    private void TakeSoulJade(Player player, Misc.C_S_UseSubstituteMoneyRecharge ask)
    {
        var isBarred = Starter.Setting("CashOpenFlag") != "1"
            || Starter.Setting("NotUseCashPoint").Split('|').Contains($"{ask.nRechargeType}");
        if (isBarred || GradeOf(ask.nRechargeType) is not { } grade)
        {
            player.Refuse("PAY_NO_POINTS");
            return;
        }
        var payment = new Payment(grade) { BySoulJade = true };
        if (Allows(player, payment) && player.Pay(new Pile(Money.SoulJade, (int)Math.Ceiling(payment.Price)))) Finish(player, payment);
    }

    /// <summary>Once for each order, and only for what the grade costs.</summary>
    private bool Credit(string order, string amount)
    {
        if (Read(order) is not { } found || !IsPrice(amount, found.Payment)) return false;
        var (player, payment) = found;
        var orders = player.Keep<PaidOrders>().Orders;
        if (orders.Contains(order) || !Allows(player, payment)) return false;
        orders.Add(order);
        Finish(player, payment);
        player.Tell(new Misc.Msg_S_C_Recharge_Callback_Param { param = order });
        return true;
    }

    private bool Allows(Player player, Payment payment)
    {
        World.Each(service => service.Paying(player, payment));
        return payment.Refusal is not { } why || player.Refuse(why);
    }

    private void Finish(Player player, Payment payment)
    {
        World.Each(service => service.Paid(player, payment));
        player.Tell(new RechargePanelNamespace.S_C_RechargeSuccess { money = (int)Math.Ceiling(payment.Price) });
    }

    /// <summary>Zone, channel, recharge type, account, amount, character and time, as the client puts them together.</summary>
    private (Player Player, Payment Payment)? Read(string order)
    {
        if (order.Split('|') is not [_, _, var type, _, _, _, _, ..] parts) return null;
        if (!int.TryParse(type, out var number) || GradeOf(number) is not { } grade) return null;
        if (!long.TryParse(parts[^2], out var role) || World.Reach(role) is not { IsCompany: false } player) return null;
        // Nobody keeps a stroke out of the name of an account.
        if (player.Role.Account != string.Join('|', parts[3..^3])) return null;
        var payment = new Payment(grade);
        return IsPrice(parts[^3], payment) ? (player, payment) : null;
    }

    private static bool IsPrice(string amount, Payment payment) =>
        decimal.TryParse(amount, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && number == payment.Price;

    /// <summary>It looks like JSON but has no quotes, and the player's name at its end may hold anything.</summary>
    private static string OrderIn(string data)
    {
        var bytes = new byte[data.Length];
        var text = Convert.TryFromBase64String(data, bytes, out var length) ? Encoding.UTF8.GetString(bytes, 0, length) : "";
        const string Before = ",cpoid:", After = ",rolename:";
        var start = text.IndexOf(Before, StringComparison.Ordinal) + Before.Length;
        var end = text.IndexOf(After, StringComparison.Ordinal);
        return start >= Before.Length && end > start ? text[start..end] : "";
    }

    private static string PriceTag(Payment payment) => Starter.Setting("Money_Flag") + payment.Price.ToString(CultureInfo.InvariantCulture);

    private static WebAnswer Page(string text, params string[] values) =>
        WebPage.Make(Starter.Say(text, [.. values.Select(value => WebUtility.HtmlEncode(value))]));

    public sealed class PaidOrders
    {
        public HashSet<string> Orders { get; set; } = [];
    }
}
