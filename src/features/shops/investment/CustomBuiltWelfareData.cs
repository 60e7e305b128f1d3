using Lantern;

namespace DataLibrary;

/// <summary>What members are given and may buy.</summary>
public sealed partial class CustomBuiltWelfareData : ModelBase
{
    public static void Send_ShopBuyItem(int goodsId, int count) =>
        ToServer.BlueDiamond.BuyPrivilegeShopGoods(new() { nGoodsId = goodsId, nBuyTimes = count });
}
