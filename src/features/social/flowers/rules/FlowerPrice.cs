namespace Lantern;

/// <summary>What a flower costs whoever has none.</summary>
internal static class FlowerPrice
{
    /// <summary>As the first shop that sells it says; a flower that no shop has costs what its own row says.</summary>
    public static (int Money, int Amount) Of(flower_systemDB flower) =>
        JsonDB.shop_itemDBDict.Values.FirstOrDefault(goods => goods._itemid == flower._item_id) is { } sold
            ? (sold._moneyid, sold._price)
            : (flower._price._key, flower._price._value);
}
