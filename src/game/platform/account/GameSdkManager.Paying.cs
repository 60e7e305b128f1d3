/*
 * Takes a purchase from a recharge grade to the channel or to a web page. SDK_Pay with a key may
 * first offer cash points; StartSDKPay turns the grade into product, price and name; the other
 * SDK_Pay builds the user data and the order id. From there the order goes straight to the
 * channel, or first to the web service, whose answer in Web_Pay_Callback chooses between a page
 * and the channel. The details of a waiting purchase travel with its request in WebPayCallInfo,
 * not in fields.
 */
namespace Lantern;

/// <summary>Purchases for real money. Nobody reports back: the game server hands out the goods once they are paid.</summary>
public sealed partial class GameSdkManager
{
    private const int PaymentClosed = 100;
    private const int CashFontSize = 24;

    /// <summary>Buys a recharge grade; who has cash points is asked first whether he wants to spend those.</summary>
    public void SDK_Pay(int key, string product_name)
    {
        // An unknown grade ends the purchase silently here, whereas StartSDKPay logs it.
        if (JsonDB.Get_RechargeGradeDB(key) is not { } grade) return;
        if (Global.mInterClient.OrNull()?.mServerPayType == PaymentClosed) Global.Alert(Global.GetTip("G_S_M_10378"));
        else if (!TakesCashPoints(grade)) StartSDKPay(key, product_name);
        else
        {
            // The left button goes on with real money, the right one opens a second question about
            // the cash points.
            MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
            {
                Text = Global.GetTip("UseCashTips1"),
                TextFontSize = CashFontSize,
                LButtonFont = Global.GetTip("UseCashTips2"),
                LCallBack = () => StartSDKPay(key, product_name),
                RButtonFont = Global.GetTip("UseCashTips3"),
                RCallBack = () => AskForCashPoints(grade),
            });
        }
    }

    /// <summary>
    /// Also runs later from a dialog button, with only the key at hand, so it looks up the grade
    /// again. An empty product_name is replaced by the grade's own goods name.
    /// </summary>
    public void StartSDKPay(int key, string product_name)
    {
        if (JsonDB.Get_RechargeGradeDB(key) is not { } grade)
        {
            LoggerHelper.Error("RechargeGradeDB充值档位表不存在 key   -->  " + key);
            return;
        }
        var name = string.IsNullOrEmpty(product_name) ? grade._goodsName : product_name;
        SDK_Pay(grade._productId, GetRealAmount(grade._rechargePrice), grade._rechargeType, name);
    }

    public void SDK_Pay(string product_id, float amount, int RechargeType, string product_name)
    {
        var product = GetProductId(amount, product_id);
        var user = GetUserInfo(false);
        // The order of these steps matters: SetProductDesc takes the name set here, and
        // MakeOrderID writes RechargeType into the order id, so both must be filled in before they
        // are used.
        user.ProductName = string.IsNullOrEmpty(product_name) ? Global.GetTip("VIPW_I_3") : product_name;
        user.ProductDesc = SetProductDesc(product, amount, user.ProductName);
        user.RechargeType = RechargeType;
        var order = MakeOrderID(user, amount);
        PrintLog("[Pay]", user);
        if (!GameHttpManager.instance.PaysOnTheWeb)
        {
            PayChannel(user, order, product, GetAmount(amount));
            return;
        }
        var address = GetPayUrl(GetPayData(amount, order, user));
        LoggerHelper.Debug("[WebPay] url----->>" + address);
        // The purchase goes along as the request's context, so several can wait at once without
        // mixing up their orders.
        Global.netload.LoadUrl(address, Web_Pay_Callback, new WebPayCallInfo(address, user, order, product, amount));
    }

    /// <summary>
    /// The parts are told apart by position alone: zone, channel, recharge type, account, amount,
    /// role and time. Zone 3, channel "dev", type 1 and account "u7" begin the id with
    /// "3|dev|1|u7|". Without a character the role part is 0.
    /// </summary>
    public string MakeOrderID(ChannelUserInfo user_info, float amount) => string.Join('|',
        user_info.ZoneID, GetChannel(), user_info.RechargeType, login_user.user_id, Plain(amount), GetRoleID(),
        TimerManager.GetCurrentTime());

    /// <summary>It only looks like JSON: the service expects no quotes.</summary>
    public string GetPayData(float amount, string order_id, ChannelUserInfo user_info) =>
        $"{{amount:{Plain(amount)},uid:{login_user.user_id},roleid:{GetRoleID()},serverid:{GetPlatServerID()},"
        + $"cpoid:{order_id},rolename:{user_info.RoleName},userdata:}}";

    /// <summary>
    /// The address from the settings is a format with places {0} to {5}, and {0} is filled with
    /// nothing. The pay data in {4} comes from StringMiniB64 already encoded for an address;
    /// channel, agent and device id are escaped here.
    /// </summary>
    public string GetPayUrl(string data) => string.Format(
        config.GetWebPayUrl(), "", Uri.EscapeDataString(GetChannel()), Uri.EscapeDataString(ChannelAgent.GetAgentID()), GetVersion(),
        StringMiniB64(data), Uri.EscapeDataString(DeviceTool.GetDeviceID()));

    /// <summary>The service has a page of its own for the payment, or leaves it to the channel.</summary>
    public void Web_Pay_Callback(object? answer, object? info)
    {
        // The info must be the WebPayCallInfo that SDK_Pay sent with the request; another type
        // makes the cast throw.
        var call = (WebPayCallInfo)info!;
        if (answer is not string { Length: > 0 } text)
        {
            LoggerHelper.Error("Webpay request failed: " + call.payUrl);
            return;
        }
        var verdict = ParseWebPayInfo(text);
        // The refusal is checked first, so wptype and data count only when ret is 0. With ret 0, a
        // wptype of 0 leads to the channel and any other value opens the page in data.
        if (verdict.ret != 0) LoggerHelper.Error("Webpay request error: " + verdict.msg);
        else if (verdict.wptype != 0)
        {
            // What follows the page may let whoever reads the log pay or sign in as the player.
            LoggerHelper.Debug("[WebPay]: open url: " + verdict.data.Split('?', '#')[0]);
            WebView.Open(verdict.data);
        }
        else PayChannel(call.user_info, call.order_id, call.product_id, Exact(call.amount));
    }

    public WebPayInfo ParseWebPayInfo(string json)
    {
        // An answer without ret falls back to -1 and so counts as refused; wptype falls back to -1
        // as well, which is not the channel's 0.
        var answer = QXJsonUtil.ObjectOf(json);
        return new WebPayInfo(
            QXJsonUtil.GetInt(answer, "ret", -1), QXJsonUtil.GetString(answer, "msg"),
            QXJsonUtil.GetStringSafe(answer, "wptype", "-1").QXToInt(), QXJsonUtil.GetString(answer, "data"));
    }

    /// <summary>
    /// Both ways to the channel, direct or after the web service's answer, end here and leave the
    /// same log line.
    /// </summary>
    private static void PayChannel(ChannelUserInfo user, string order, string product, double amount)
    {
        LoggerHelper.Debug($"[SDKPay] orderID={order},product_id={product},amount={amount}");
        ChannelAgent.Pay(user, order, product, amount);
    }

    /// <summary>
    /// All three conditions must hold; without a character the comparison with null is false. The
    /// list is compared by whole entries: "2|5" shuts out types 2 and 5, but not 25.
    /// </summary>
    private static bool TakesCashPoints(RechargeGradeDB grade) =>
        Global.GetGlobalConfig("CashOpenFlag") == "1" && Character?.mCashPoint > 0
        && !Global.GetGlobalConfig("NotUseCashPoint").Split('|').Contains(grade._rechargeType.ToString());

    /// <summary>
    /// Shows the balance beside the price, and only the right button has an action. That action
    /// sends the grade's recharge type to the server; no points are deducted here.
    /// </summary>
    private void AskForCashPoints(RechargeGradeDB grade)
    {
        var price = grade._rechargePrice;
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Text = Global.GetTip("CashPointTips", Character?.mCashPoint ?? 0, GetRealAmount(price), GetAmountShow(price)),
            TextFontSize = CashFontSize,
            RCallBack = () => ToServer.misc.PayRechargeWithCashPoints(new() { nRechargeType = grade._rechargeType }),
        });
    }
}

/// <summary>A purchase that waits for the word of the web service.</summary>
public sealed record WebPayCallInfo(string payUrl, ChannelUserInfo user_info, string order_id, string product_id, float amount);

/// <param name="ret">0: accepted.</param>
/// <param name="wptype">0: the channel takes the money; else the page in <paramref name="data"/> does.</param>
public sealed record WebPayInfo(int ret, string msg, int wptype, string data);
