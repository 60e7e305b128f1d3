namespace LogicLibrary;

/// <summary>Goods of the god-power shop, as the buy dialog takes them.</summary>
public sealed class BuySellItemData
{
    public int typeID;

    /// <summary>Purchases left; -1: no limit.</summary>
    public int buyTimes;

    /// <summary>The most that the player can afford and may buy.</summary>
    public int limitNum;
    public int price;
    public int initNum;
    public int consumeItemId;

    /// <summary>The first is the id of the goods.</summary>
    public object[] param = [];

    /// <param name="left">Counts only where <paramref name="limit"/> is above 0.</param>
    public static BuySellItemData Of(Lantern.GodPowerShopDB goods, int left, int limit)
    {
        const int Unlimited = 1;
        var affordable = goods._consumeNum == 0 ? 0 : InterItemDef.GetItemNumInBag(goods._consumeItemId) / goods._consumeNum;
        return new BuySellItemData
        {
            typeID = goods._itemId,
            limitNum = limit < 1 ? affordable : Math.Min(affordable, left),
            price = goods._consumeNum,
            consumeItemId = goods._consumeItemId,
            buyTimes = goods._limitBuyType == Unlimited ? -1 : limit < 1 ? goods._limitNum : left,
            initNum = 1,
            param = [goods._goodsId],
        };
    }
}
