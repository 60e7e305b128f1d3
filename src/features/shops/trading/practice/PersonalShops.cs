using shopsystem;

namespace Lantern.Practice;

/// <summary>
/// Each character's own shops. A row of <c>personal_shop_base</c> makes one, and each draws its places from its rows of
/// <c>personal_shop_item</c>: anew at every full hour, or at once for a fee.
/// </summary>
public sealed class PersonalShops : Service
{
    private const int Window = 101, Contents = 21, Purchase = 22;
    private const int Places = 8, Hour = 3600, Fee = 5, NoRefresh = -1;
    private const int Cards = 6;

    /// <summary>The page of the cards counts down to the hour and waits. Those of the other shops ask again by themselves.</summary>
    protected internal override void EverySecond(Player player)
    {
        if (player.Client is null || player.Keep<PersonalShelves>() is not { LastAsked: Cards } kept) return;
        if (!kept.Shelves.TryGetValue(Cards, out var shelf) || World.Seconds < shelf.Until) return;
        if (JsonDB.Get_personal_shop_baseDB(Cards) is { } shop) Tell(player, shop);
    }

    [Answer("shop", 201)]
    private void Open(Player player, c_s_pShop_get_base_data ask)
    {
        var kept = player.Keep<PersonalShelves>();
        var named = ask.shopType != 0;
        if (named) kept.LastAsked = ask.shopType;
        if (JsonDB.Get_personal_shop_baseDB(kept.LastAsked) is { } shop
            && (named ? player.Needs(shop._system_id) : player.HasOpen(shop._system_id)))
        {
            Tell(player, shop);
        }
        else player.Tell(Window, Contents, new s_c_pShop_base_data { shopType = kept.LastAsked, refreshCostNum = NoRefresh });
    }

    [Answer("shop", 202)]
    private void Buy(Player player, c_s_pShop_buy ask)
    {
        if (Entered(player, ask.shopType) is not { } shop) return;
        var shelf = ShelfOf(player, shop);
        if (!shelf.Goods.Contains(ask.itemIndex) || JsonDB.Get_personal_shop_itemDB(ask.itemIndex) is not { } goods)
        {
            // The hour has struck since he looked.
            player.Refuse("SHOP_NOT_SOLD");
            Tell(player, shop);
            return;
        }
        if (shelf.Bought.Contains(ask.itemIndex))
        {
            player.Refuse("M_D_H_I_L_10796");
            return;
        }
        var bill = Shops.Bill(player, new Pile(goods._buy_cost_item_id, goods._buy_cost_item_num));
        if (!World.Get<Costs>().Trade(player, bill, new Pile(goods._item_id, goods._item_num))) return;
        shelf.Bought.Add(ask.itemIndex);
        player.Tell(Window, Purchase, new s_c_pShop_buy { shopType = ask.shopType, item = Slot(player, shelf, ask.itemIndex) });
        player.Did(Deed.Played, shop._system_id);
    }

    [Answer("shop", 203)]
    private void Refresh(Player player, c_s_pShop_refresh ask)
    {
        if (Entered(player, ask.shopType) is not { } shop || !player.Pay(Shops.Bill(player, new Pile(shop._refresh_cost_id, Fee)))) return;
        player.Keep<PersonalShelves>().Shelves.Remove(shop._shop_type);
        Tell(player, shop);
    }

    private static personal_shop_baseDB? Entered(Player player, int type) =>
        JsonDB.Get_personal_shop_baseDB(type) is { } shop && player.Needs(shop._system_id) ? shop : null;

    private static pShopItemNode Slot(Player player, Shelf shelf, int key)
    {
        var slot = new pShopItemNode { itemIndex = key, state = shelf.Bought.Contains(key) ? 1 : 0 };
        if (slot.state == 0 && IsNewCard(player, JsonDB.Get_personal_shop_itemDB(key)?._item_id ?? 0)) slot.extState = 1;
        return slot;
    }

    /// <summary>Whoever collects cards is shown which of them he lacks.</summary>
    private static bool IsNewCard(Player player, int item) => JsonDB.Get_card_itemDB(item) is not null && player.Count(item) == 0;

    private Shelf ShelfOf(Player player, personal_shop_baseDB shop)
    {
        var shelves = player.Keep<PersonalShelves>().Shelves;
        if (shelves.TryGetValue(shop._shop_type, out var shelf) && World.Seconds < shelf.Until) return shelf;
        var keys = JsonDB.personal_shop_itemDBDict.Where(row => row.Value._shop_type == shop._shop_type).Select(row => row.Key).ToArray();
        World.Chance.Shuffle(keys);
        // By the clock on the wall: some countries are half an hour off.
        var left = Hour - (int)World.Time.TimeOfDay.TotalSeconds % Hour;
        return shelves[shop._shop_type] = new Shelf { Goods = [.. keys.Take(Places)], Until = World.Seconds + left };
    }

    private void Tell(Player player, personal_shop_baseDB shop)
    {
        var shelf = ShelfOf(player, shop);
        player.Tell(Window, Contents, new s_c_pShop_base_data
        {
            shopType = shop._shop_type, refreshCostNum = Fee, nextRefreshTm = shelf.Until - World.Seconds,
            itemList = [.. shelf.Goods.Select(key => Slot(player, shelf, key))],
            costItemIdList = [shop._show_cost_id, shop._refresh_cost_id],
        });
    }

    public sealed class PersonalShelves
    {
        /// <summary>What a request without a shop is answered with.</summary>
        public int LastAsked { get; set; } = 1;

        public Dictionary<int, Shelf> Shelves { get; set; } = [];
    }

    public sealed class Shelf
    {
        public List<int> Goods { get; set; } = [];

        public HashSet<int> Bought { get; set; } = [];

        /// <summary>Seconds since 1970.</summary>
        public int Until { get; set; }
    }
}
