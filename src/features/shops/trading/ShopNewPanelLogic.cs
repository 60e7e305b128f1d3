using Lantern;

namespace LogicLibrary;

public enum ShopType
{
    None,
    Shop,

    /// <summary>Goods for points and tokens.</summary>
    Change,

    /// <summary>A personal shop.</summary>
    pShop,
    GodPower,
    Score,
}

/// <summary>Shops that have a tab in the shop window.</summary>
public enum ShopIdType
{
    /// <summary>Jade, bound jade and gems.</summary>
    Shop_ReXiao = 1,
    Shop_QiangHua = 2,
    Shop_BaoShi = 3,

    /// <summary>The collector, the hunters and the treasury.</summary>
    Shop_DaoBi = 5,
    Shop_ShangHui = 6,
    Shop_GongXun = 7,

    /// <summary>Silver and gold.</summary>
    Shop_YinLiang = 20,
    Shop_RiChang = 21,

    /// <summary>The points of the gear hunt and of the jade hunt.</summary>
    Shop_ZhuangBeiXunBao = 23,
    Shop_XianYuXunBao = 24,
}

/// <summary>Of which kind a shop is, and the way from the tip of a thing to the buy dialog.</summary>
public sealed class ShopNewPanelLogic : ModelBase
{
    public const int Window = 101, Page = 0, Counts = 1;
    private const ShopIdType Packets = (ShopIdType)10;

    public static bool GetShopType(int shopId, ShopType shopType) => shopType != ShopType.None && KindOf(shopId) == shopType;

    public static ShopType GetItemShopType(int shopId) => KindOf(shopId) == ShopType.Change ? ShopType.Change : ShopType.Shop;

    public static shop_itemDB? GetShopItemDb_shopItemKey(int key) => JsonDB.Get_shop_itemDB(key);

    public static shopDB? ShopRow(int shopId) => JsonDB.shopDBDict.Values.FirstOrDefault(shop => shop._shopid == shopId);

    /// <summary>All goods by their shop and their key.</summary>
    public static Dictionary<int, Dictionary<int, shop_itemDB>> GoodsByShop() => JsonDB.shop_itemDBDict.Values
        .GroupBy(goods => goods._shopid)
        .ToDictionary(shop => shop.Key, shop => shop.DistinctBy(goods => goods._id).ToDictionary(goods => goods._id));

    public void GetItemBuyTimesInShop(shopsystem.S_C_GoodsRemainBuyTimes answer)
    {
        if (answer.nRemainBuyTimes == 0) Global.Alert(Global.GetTip("M_D_H_I_L_10796"));
        else BuyDialog.Open(answer.itemid, answer.shopid, answer.nRemainBuyTimes);
    }

    private static ShopType KindOf(int shopId) => (ShopIdType)shopId switch
    {
        ShopIdType.Shop_ReXiao or ShopIdType.Shop_QiangHua or ShopIdType.Shop_BaoShi
            or ShopIdType.Shop_YinLiang or ShopIdType.Shop_RiChang => ShopType.Shop,
        ShopIdType.Shop_DaoBi or ShopIdType.Shop_ShangHui or ShopIdType.Shop_GongXun or Packets
            or ShopIdType.Shop_ZhuangBeiXunBao or ShopIdType.Shop_XianYuXunBao => ShopType.Change,
        _ => ShopType.None,
    };
}
