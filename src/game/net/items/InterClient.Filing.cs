/*
 * Sorts items into tables by position number: bag places, other places from 0 up, and negative
 * places for what is worn. AddToDic and RemoveFromDic take the same branches and share PlaceOf, so
 * a thing is looked for where it was filed. To change what lies at a position, remove first and
 * add afterwards, because the special bag tables depend on the type and would otherwise keep the
 * old entry.
 */
namespace Lantern;

/// <summary>Keeps the tables of items by place true: what comes is filed, what goes is taken out by the same rules.</summary>
public sealed partial class InterClient
{
    private const int BeautySkill = 59;
    private const int MountSkillBook = 58;
    private const int MountSkill = 57;

    /// <summary>
    /// Filing does not count. ChangeOwnItem raises the totals after this call, whereas
    /// RemoveFromDic lowers them itself.
    /// </summary>
    public void AddToDic(int position, InterItem it)
    {
        if (InterItemDef.IsBagPos(position))
        {
            // At most one of the special tables takes the thing, equipment before subtypes;
            // BagItemDic gets it in any case, and removal counts by that table.
            if (InterItemDef.IsEquip(it.mTypeID)) EquipInBag[position] = it;
            else if (it.mSubType == BeautySkill) MeiRenSkillItemDic[position] = it;
            else if (it.mSubType == MountSkillBook) MountSkillBookItemDic[position] = it;
            else if (it.mSubType == MountSkill) MountSkilItemDic[position] = it;
            BagItemDic[position] = it;
        }
        else if (position >= 0)
        {
            if (PlaceOf(position) is not { } place) return;
            if (place == ShenBing_BaGuaItemDic)
            {
                LoggerHelper.Debug($"神兵==炼灵==灵符数据==添加=={position}=={it.mBagType}=={it.mSubType}=={it.mSuitFlag}");
            }
            place[position] = it;
        }
        else
        {
            if (InterItemDef.IsEquip(it.mTypeID)) EquipInRole[position] = it;
            // Comes after filing, since the rebuild reads EquipInRole and has to find the new
            // piece there.
            if (JsonDB.Get_EquipUpgradeDB(it.mTypeID) is not null) FreshSJSPDic();
        }
    }

    /// <summary>
    /// The old type matters only for worn places; elsewhere type and amount are read from the item
    /// that is taken out.
    /// </summary>
    public void RemoveFromDic(int position, int oldID)
    {
        if (InterItemDef.IsBagPos(position))
        {
            // Which special table held the thing is not looked up: removing an absent key does
            // nothing. EquipInBag must be emptied before the count is reduced, because that may
            // rebuild the raising tables from it.
            EquipInBag.Remove(position);
            MeiRenSkillItemDic.Remove(position);
            MountSkillBookItemDic.Remove(position);
            MountSkilItemDic.Remove(position);
            if (BagItemDic.Remove(position, out var gone)) BagItemNumReduce(gone.mTypeID, gone.mZipNum);
        }
        else if (position >= 0)
        {
            if (PlaceOf(position) is not { } place || !place.Remove(position, out var gone)) return;
            if (place == CardBagItemDic) CardItemNumReduce(gone.mTypeID, gone.mZipNum);
            if (place == ShenBing_BaGuaItemDic) LoggerHelper.Debug("神兵==炼灵==灵符数据==移除==" + position);
        }
        else
        {
            EquipInRole.Remove(position);
            if (JsonDB.Get_EquipUpgradeDB(oldID) is not null) FreshSJSPDic();
        }
    }

    /// <summary>The table of a place outside the bag; null where nothing is kept.</summary>
    private Dictionary<int, InterItem>? PlaceOf(int position) => position switch
    {
        _ when InterItemDef.IsDepotPos(position) => DepotItemDic,
        _ when InterItemDef.IsTreasureDepotPos(position) => DigDepotItemDic,
        _ when InterItemDef.IsPetPos(position) => PetItemDic,
        _ when InterItemDef.IsGrowthEquipPos(position) => FourSysEquipInBag,
        _ when InterItemDef.IsCardItem(position) => CardBagItemDic,
        _ when InterItemDef.IsDragonBeadType(position) => DragonBeadBagItemDic,
        _ when InterItemDef.IsEquipDragBead(position) => EquipDragonBeadItemDic,
        _ when InterItemDef.IsBaGuaItem(position) => BaGuaItemDic,
        _ when InterItemDef.IsLingFuItem(position) => LingFuBagItemDic,
        _ when InterItemDef.ShenBing_IsBaGuaItem(position) => ShenBing_BaGuaItemDic,
        _ when InterItemDef.ShenBing_IsLingFuItem(position) => ShenBing_LingFuBagItemDic,
        _ => null,
    };

    /// <summary>A character has loaded: its items come anew.</summary>
    private void ClearItems()
    {
        Dictionary<int, InterItem>[] places =
        [
            BagItemDic, DepotItemDic, DigDepotItemDic, PetItemDic, EquipInRole, EquipInBag, FourSysEquipInBag, CardBagItemDic,
            DragonBeadBagItemDic, EquipDragonBeadItemDic, BaGuaItemDic, LingFuBagItemDic, ShenBing_BaGuaItemDic,
            ShenBing_LingFuBagItemDic, MountSkillBookItemDic, MountSkilItemDic, MeiRenSkillItemDic,
        ];
        foreach (var place in places) place.Clear();
        // Totals go together with the items, or those that come anew would be added to the old
        // sums.
        BagItemNumDic.Clear();
        CardBagNumDic.Clear();
        CurrencyNumDic.Clear();
    }
}
