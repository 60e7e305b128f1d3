namespace Lantern;

/// <summary>What a purchase costs in real money, and under which name the channel sells it.</summary>
public sealed partial class GameSdkManager
{
    /// <summary>The table of prices counts in hundredths; a price without a row is its own amount.</summary>
    public float GetRealAmount(int price) =>
        long.TryParse(Global.Get_newJsondb_value_byConfigName("RechargeNewPriceDB", price.ToString(), "rechargePrice"), out var hundredths)
            ? hundredths / 100f
            : price;

    public string GetAmountShow(int price)
    {
        var amount = GetRealAmount(price);
        return Global.GetGlobalConfig("Money_Flag") + (amount % 1 > 0 ? amount.ToString("F2") : Plain(amount));
    }

    /// <summary>What the channel charges, which may be in another currency.</summary>
    public double GetAmount(float amount) => PayInfo("amount_" + Plain(amount)).QXToDouble(Exact(amount));

    public string GetProductId(float amount, string product_id) => PayInfo(Plain(amount)) is { Length: > 0 } own ? own : product_id;

    public string SetProductDesc(string product_id, float amount, string product_name) =>
        Global.GetTip("Game_Pay_Product_Des_" + product_id) is { Length: > 0 } text
            ? text
            : Plain(Global.GetGlobalConfig("RECHARGE_PROPORTION").QXToInt() * amount) + product_name;

    private static string PayInfo(string key) => QXJsonUtil.GetString(GameHttpManager.instance.pay_infoJson, key);

    private static string Plain(float amount) => amount.ToString("G7");

    /// <summary>A plain conversion would ask for 0.99000001 in place of 0.99.</summary>
    private static double Exact(float amount) => (double)(decimal)amount;
}
