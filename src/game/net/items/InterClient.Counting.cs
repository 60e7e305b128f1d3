/*
 * Keeps a running total of each item type in the bag and in the card bag, and rebuilds the two
 * tables of equipment that can be raised. When a bag total changes, FreshIfNeeded decides whether
 * that type matters for raising and, if so, has FreshSJSPDic build both tables anew from
 * EquipInRole and EquipInBag. Card totals change without such a rebuild.
 */
namespace Lantern;

/// <summary>How many of each kind there are, and which equipment can be raised with them.</summary>
public sealed partial class InterClient
{
    public void BagItemNumAdd(int mTypeID, int mZipNum)
    {
        BagItemNumDic[mTypeID] = BagItemNumDic.GetValueOrDefault(mTypeID) + mZipNum;
        FreshIfNeeded(mTypeID);
    }

    public void BagItemNumReduce(int mTypeID, int mZipNum)
    {
        if (Reduce(BagItemNumDic, mTypeID, mZipNum)) FreshIfNeeded(mTypeID);
    }

    public void CardItemNumAdd(int mTypeID, int mZipNum) => CardBagNumDic[mTypeID] = CardBagNumDic.GetValueOrDefault(mTypeID) + mZipNum;

    public void CardItemNumReduce(int mTypeID, int mZipNum) => Reduce(CardBagNumDic, mTypeID, mZipNum);

    public bool shengjieNeed(int typeid) => shengjie1Need(typeid) || shengjie2Need(typeid) || shengjie3Need(typeid);

    public bool shengjie1Need(int typeid) => typeid is 1100 or 1101;

    public bool shengjie2Need(int typeid) => typeid == 1110;

    public bool shengjie3Need(int typeid) => typeid == 1280;

    public bool shengpinNeed(int typeid) => typeid == 1110;

    public void FreshSJSPDic()
    {
        ShengJieDic.Clear();
        ShengPinDic.Clear();
        foreach (var worn in EquipInRole.Values)
        {
            // The position picks the growth system: a piece at -142 is checked under 401, one at
            // -141 under 0, as odd positions have none.
            if (RedPointTipsData.ShengJiePoint(worn, Pos2SyatemType(worn.mPosition))) ShengJieDic[worn.mPosition] = worn;
            if (RedPointTipsData.ShengPinPoint(worn)) ShengPinDic[worn.mPosition] = worn;
        }
        foreach (var kept in EquipInBag.Values)
        {
            // Bag pieces are checked with system 0 and for ShengJieDic only.
            if (RedPointTipsData.ShengJiePoint(kept, 0)) ShengJieDic[kept.mPosition] = kept;
        }
    }

    /// <summary>The growth system of a worn position; 0 for ordinary equipment.</summary>
    public int Pos2SyatemType(int position) => position % 2 != 0 ? 0 : position switch
    {
        >= -146 and <= -140 => 401,
        >= -126 and <= -120 => 400,
        >= -106 and <= -100 => 300,
        >= -86 and <= -80 => 200,
        >= -66 and <= -60 => 100,
        _ => 0,
    };

    /// <summary>
    /// Gives false for a type that is not counted, which spares the caller a rebuild. Of 5 held,
    /// taking 3 leaves 2, while taking 5 or 8 removes the entry, so no zero or negative total stays
    /// behind.
    /// </summary>
    private static bool Reduce(Dictionary<int, int> amounts, int type, int amount)
    {
        if (!amounts.TryGetValue(type, out var held)) return false;
        if (held > amount) amounts[type] = held - amount;
        else amounts.Remove(type);
        return true;
    }

    private void FreshIfNeeded(int type)
    {
        if (shengjieNeed(type) || shengpinNeed(type)
            || JsonDB.Get_EquipImproveDB(type) is not null || JsonDB.Get_EquipUpgradeDB(type) is not null)
        {
            FreshSJSPDic();
        }
    }
}
