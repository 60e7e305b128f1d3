/*
 * Fills a grid with the first six goods of the personal shop, taken from config keys alone.
 */
using Lantern.Engine;

namespace Lantern;

public sealed partial class BeadGoodsSheetView : CustomBehavior
{
    public override void Init(object? param) => Rows.Fill<dragonSoulItemView, int>(
        goods_grid, goods_pref, JsonDB.personal_shop_itemDBDict.Keys.Take(6), (cell, key) => cell.SetInfo(new() { itemIndex = key }));
}
