/*
 * Puts the detail blocks of an item report onto the item they belong to and announces the change
 * by an event. Strength, washing and purifying find their item through OwnedItem, which also
 * compares the type; extra attributes use AnyItem directly and so reach consigned goods and the
 * things of a viewed player too. A block whose item is not found is dropped without an event.
 * Refinement is different: it goes into a table by position and sends nothing.
 */
namespace Lantern;

/// <summary>Details of items that come in blocks of their own.</summary>
public sealed partial class InterClient
{
    public void parseStrongData(int bagType, int typeId, int pos, item.StrongData block)
    {
        // A block for type 1100 does nothing if the place now holds 1101, so late details do not
        // land on another thing.
        if (OwnedItem(bagType, typeId, pos) is not { } thing) return;
        (thing.mUpgradeCount, thing.mSubUpgradeCount) = (block.upgradeCount, block.subUpgradeCount);
        thing.mStrongVitality = block.strongVitality;
        (thing.mStrongDef, thing.mStrongMDef, thing.mStrongPower) = (block.strongDef, block.strongMDef, block.strongPower);
        (thing.mStrongAccuracy, thing.mStrongDodge) = (block.strongAccuracy, block.strongDodge);
        (thing.mStrongCritRate, thing.mStrongAntiCritRate) = (block.strongCritRate, block.strongAntiCritRate);
        dispatchMsg(InterProtocol.cNotifyItemStrongChange, thing);
    }

    public void parseWashPrayData(int bagType, int typeId, int pos, item.WashPrayData block)
    {
        if (OwnedItem(bagType, typeId, pos) is not { } thing) return;
        thing.SetWashing(
        [
            (block.washPrayAdd1, block.washPrayflags1), (block.washPrayAdd2, block.washPrayflags2),
            (block.washPrayAdd3, block.washPrayflags3), (block.washPrayAdd4, block.washPrayflags4),
            (block.washPrayAdd5, block.washPrayflags5), (block.washPrayAdd6, block.washPrayflags6),
        ]);
        dispatchMsg(InterProtocol.cNotifyItemTalismanChange, thing);
    }

    public void parseRefineData(int bagType, int typeId, int pos, item.RefineData block)
    {
        // An empty list takes the entry out, so that a key in this table means there were
        // refinements. ChangeOwnItem drops the entry too when the place is emptied.
        if (block.refineIdList.Count == 0) mEquipRefineDataDic.Remove(pos);
        else mEquipRefineDataDic[pos] = block.refineIdList;
    }

    public void parsePurifyData(int bagType, int typeId, int pos, item.PurifyData block)
    {
        if (OwnedItem(bagType, typeId, pos) is not { } thing) return;
        thing.mPurifyLevel = block.purifyLevel;
        dispatchMsg(InterProtocol.S_C_Item_Spirit_Equip_Purify_Change_Ntfy, new PurifyChange(pos, typeId, bagType, block.purifyLevel));
    }

    public void parseExtraAttr(int bagType, int typeId, int pos, item.ExtraAttr block)
    {
        // The lists are emptied before reading, so a group that the block leaves out ends as empty
        // lists. mEquipExtraAttrDic is not among them: it is cleared only when group 10 comes.
        if (AnyItem(bagType, pos, block.ullZipConsignmentItemId, block.srcId) is not { } thing) return;
        (thing.mPetExtraAttributeKeyList, thing.mPetExtraAttributeValList) = ([], []);
        (thing.mFourSystemEquipAttributeKeyList, thing.mFourSystemEquipAttributeValueList) = ([], []);
        (thing.mExcellentAttriKeyList, thing.mExcellentAttriValList) = ([], []);
        foreach (var group in block.attrInfoList)
        {
            // Keys and values stay parallel by index: the pairs 3=50 and 4=70 become [3, 4] and
            // [50, 70].
            var keys = group.kvList.ConvertAll(pair => pair.subKey);
            var values = group.kvList.ConvertAll(pair => pair.value);
            switch (group.key)
            {
                case 3: (thing.mPetExtraAttributeKeyList, thing.mPetExtraAttributeValList) = (keys, values); break;
                case 5: (thing.mFourSystemEquipAttributeKeyList, thing.mFourSystemEquipAttributeValueList) = (keys, values); break;
                case 7: (thing.mExcellentAttriKeyList, thing.mExcellentAttriValList) = (keys, values); break;
                case 10:
                    // The dictionary is reused, hence the clearing. A subKey that comes twice
                    // keeps its last value here, while the lists above hold both.
                    thing.mEquipExtraAttrDic.Clear();
                    foreach (var pair in group.kvList) thing.mEquipExtraAttrDic[pair.subKey] = pair.value;
                    break;
            }
        }
        dispatchMsg(InterProtocol.S_C_Item_Extra_Attr_List_Change_Ntfy, thing);
    }

    /// <summary>An own thing, or one of the guild's depot, if it is still of that type.</summary>
    private InterItem? OwnedItem(int bagType, int typeId, int pos) =>
        bagType is OwnThings or GuildDepot && AnyItem(bagType, pos, 0, 0) is { } thing && thing.mTypeID == typeId ? thing : null;

    /// <summary>
    /// Own and guild things are found by position, consigned ones by their id, which must be above
    /// 0, and a viewed player's by player and position. An unknown player gives null, as does any
    /// other bagType.
    /// </summary>
    private InterItem? AnyItem(int bagType, int pos, long consignment, uint player) => bagType switch
    {
        OwnThings => mMainCharacter.mItems.GetValueOrDefault(pos),
        GuildDepot => UnionDepotItemDic.GetValueOrDefault(pos),
        Consigned when consignment > 0 => mConsignEquipInfoMsgTb.GetValueOrDefault(consignment),
        ViewedPlayer => mMap.mMiniGhosts.GetValueOrDefault(player)?.mInfoItems.GetValueOrDefault(pos),
        _ => null,
    };
}

/// <summary>What event 1000006 carries.</summary>
public sealed record PurifyChange(int position, int typeID, int bagType, int purifyLevel);
