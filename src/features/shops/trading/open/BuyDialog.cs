namespace Lantern;

/// <summary>The one dialog in which the player says how many he buys.</summary>
public static class BuyDialog
{
    public const int NoLimit = -1;

    /// <summary>For goods of the table <c>shop_item</c>.</summary>
    /// <param name="exchange">The button says so in place of "Buy".</param>
    public static void Open(int item, int shop, int left = NoLimit, bool exchange = false) =>
        Open($"{item}_{shop}_{left}{(exchange ? "_true" : "")}");

    /// <summary>For the goods of a page: what is sold out says so and opens nothing.</summary>
    public static void Offer(int item, int shop, int left, int limit, bool exchange = false)
    {
        if (limit != 0 && left == 0) Global.Alert(Global.GetTip("M_D_H_I_L_10796"));
        else Open(item, shop, left, exchange);
    }

    /// <summary>For every other kind of goods; docs/shops.md lists them.</summary>
    public static void Open(object goods) => MsgDispatch.SendMsg(LocalMsgType.BUYSELLITEM, goods, true);

    /// <summary>Tells that money is lacking and offers the way to more.</summary>
    public static void OfferRecharge(string text, Action recharge) => Confirm.Show(new TipParam
    {
        Text = text, LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("B_S_P_3"), RCallBack = () => recharge(),
    });
}
