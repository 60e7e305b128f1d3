/*
 * Looks up what the things in one place of the bag break into and keeps the counts by item type.
 * QuickSellLogic makes one for a marked place, calls Appraise, and adds up the dictionaries of the
 * marked places for display.
 */
using Lantern;

namespace LogicLibrary;

/// <summary>A place of the bag that is marked for sale, and what its things would yield.</summary>
public sealed class BrokenItemInfo
{
    public int pos;
    public int itemID;
    public Dictionary<int, int> mTypeID_num_dic = [];

    public void Appraise(InterItem item, int count)
    {
        mTypeID_num_dic.Clear();
        if (item._DB is not { } row) return;
        if (InterItemDef.IsSpiritEquip(item.mTypeID))
        {
            // The key joins phase and upgrades: phase 3 with 5 upgrades reads 3005. Without such a
            // row the yield stays empty.
            Add(JsonDB.Get_spirit_equip_purify_consumeDB(row._phase * 1000 + item.mUpgradeCount)?._decompose ?? "", 1);
            return;
        }
        if (InterItemDef.IsNormalEquip(item.mTypeID))
        {
            // Stars add to the base yield below; type 1234 with 3 stars gives the key 12340301.
            if (item.mExcellentStar > 0) Add(item.mTypeID * 10000 + item.mExcellentStar * 100 + 1, count);
            // Keyed by where the piece is worn, not by where it lies now.
            if (item.mSpiritLevel > 0) Add(-InterItemDef.WornPlaceOf(item.mTypeID) * 1000000 + item.mSpiritLevel * 100 + 2, count);
        }
        Add(row._decompose, count);
    }

    private void Add(int decomposeKey, int times)
    {
        foreach (var pair in JsonDB.Get_DecomposeDB(decomposeKey)?._decompose ?? []) Add(pair._key, pair._value, times);
    }

    /// <summary>
    /// Reads pairs of type and count: "101;2:102;5" taken 3 times adds 6 of 101 and 15 of 102. A
    /// piece without a semicolon is skipped.
    /// </summary>
    private void Add(string pairs, int times)
    {
        foreach (var pair in pairs.Split(':'))
        {
            if (pair.Split(';') is [var type, var count, ..]) Add(type.QXToInt(), count.QXToInt(), times);
        }
    }

    private void Add(int type, int count, int times) => mTypeID_num_dic[type] = mTypeID_num_dic.GetValueOrDefault(type) + count * times;
}
