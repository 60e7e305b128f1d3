using GodPowerEquip;

namespace Lantern.Practice;

/// <summary>The two shops of god power. Their tabs open by level.</summary>
public sealed class GodPowerShops : Service
{
    private const int Daily = 2, Weekly = 3, Ever = 4;

    public override int Function => Functions.GodPowerShop;

    /// <summary>Pages take only the shop that they show.</summary>
    protected internal override void NewDay(Player player, int days)
    {
        foreach (var shop in JsonDB.GodPowerShopDBDict.Values.Select(goods => goods._shopId).Distinct()) Tell(player, shop);
    }

    [Answer("GodPowerEquip", 106)]
    private void Open(Player player, C_S_GodPowerShopPanel ask) => Tell(player, ask.nShopId);

    [Answer("GodPowerEquip", 107)]
    private void Buy(Player player, C_S_BuyShopGoods ask)
    {
        if (JsonDB.Get_GodPowerShopDB(ask.nGoodsId) is not { } goods)
        {
            player.Refuse("SHOP_NOT_SOLD");
            return;
        }
        if (!player.NeedsLevel(LevelOf(goods._shopId)) || !MayBuy(player, goods, ask.nBuyNum)) return;
        var price = new Pile(goods._consumeItemId, goods._consumeNum) * ask.nBuyNum;
        if (!World.Get<Costs>().Trade(player, [price], new Pile(goods._itemId, Math.Max(1, goods._count)) * ask.nBuyNum)) return;
        if (Counts(player, goods) is { } counts) counts[goods._goodsId] = counts.GetValueOrDefault(goods._goodsId) + ask.nBuyNum;
        player.Did(Deed.Bought, Function, ask.nBuyNum);
        Tell(player, goods._shopId);
    }

    private static bool MayBuy(Player player, GodPowerShopDB goods, int count)
    {
        if (count < 1) return player.Refuse("B_S_L_10998");
        if (Counts(player, goods) is not { } counts) return true;
        var left = Left(goods, counts);
        if (left == 0) return player.Refuse("M_D_H_I_L_10796");
        return count <= left || player.Refuse("SHOP_ONLY_LEFT", left);
    }

    private static int LevelOf(int shop)
    {
        var tabs = Parse.Groups(JsonDB.Get_GodPowerEquipPublicDB(1)?._shopOpen ?? "");
        return Array.Find(tabs, tab => tab[0] == shop)?[1] ?? 0;
    }

    /// <summary>What he has bought of limited goods; none for the others.</summary>
    private static Dictionary<int, int>? Counts(Player player, GodPowerShopDB goods) => goods._limitBuyType switch
    {
        Daily => player.Today<GodPowerPurchases>(),
        Weekly => player.Today<GodPowerWeek>(),
        Ever => player.Keep<GodPowerLastingPurchases>().Times,
        _ => null,
    };

    private static int Left(GodPowerShopDB goods, Dictionary<int, int> counts) =>
        Math.Max(0, goods._limitNum - counts.GetValueOrDefault(goods._goodsId));

    private static void Tell(Player player, int shop)
    {
        var sold = JsonDB.GodPowerShopDBDict.Values.Where(goods => goods._shopId == shop);
        player.Tell(new S_C_GodPowerShopPanel { nShopId = shop, shopList = [.. sold.Select(goods => Entry(player, goods))] });
    }

    private static ShopBuyRecordNode Entry(Player player, GodPowerShopDB goods) => Counts(player, goods) is { } counts
        ? new() { nGoodsId = goods._goodsId, nRemainBuyCount = Left(goods, counts), nTotalBuyCount = goods._limitNum }
        : new() { nGoodsId = goods._goodsId };

    public sealed class GodPowerPurchases : Daily;

    public sealed class GodPowerWeek : Weekly;

    public sealed class GodPowerLastingPurchases
    {
        public Dictionary<int, int> Times { get; set; } = [];
    }
}
